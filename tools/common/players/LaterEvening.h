#pragma once
#include "common/players/Evening.h"

// An evening of a player of grade 10, with nothing but touches. He begins a chapter, loses, gets up again and
// leaves in the middle. After a new start of the game he goes on with it, passes it and gives up in the next
// one; he wins a ranked series with a help and takes a division's reward; and he fights team battles of four
// and of three.
class LaterEvening : public Evening {
public:
    using Evening::Evening;

    // Each in a run of the game of its own, over the same saved values.
    void playUntilBreak();
    void playOn();

    // What he does on other days too.
    void resumeChapter();
    void loseLevel();
    void getUpForGold();
    void getUpForVideo();
    void giveUp();  // each after a lost level
    void winLevel();
    bool isLevelPaid() const;  // by the page of a level, not that of the chapter's reward
    void goOnAfterLevel(bool takesBonus);
    void takeChapterReward(bool isDoubled);
    void leavePassedChapter();
    void getHelp();
    void startSeries();
    // `round` fights one of them, or loses it. Answers whether the series is won.
    bool playSeries(const std::function<void()>& round);
    void leaveSeries();
    void takeDivisionRewards();
    void fightInTeams(const std::string& name);

    static inline const std::string chapters = "Canvas/LevelPatternPage/safe/",
                                    ranked = "Canvas/RankPatternPage/";

private:
    void comeHome();
    void lookAtChapters();
    void pickWeapon();
    void passChapter();
    void playRanked();
    void playInTeams();
    void seat(const std::string& place, size_t option);
};
