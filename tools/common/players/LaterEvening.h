#pragma once
#include "common/players/Evening.h"

// An evening of a player of grade 10, with nothing but touches. He begins a chapter, loses, gets up again and leaves in the middle. After a new
// start of the game he goes on with it, passes it and gives up in the next one; he wins a ranked series with a help and takes a division's reward;
// and he fights team battles of four and of three.
class LaterEvening : public Evening {
public:
    using Evening::Evening;

    // Each in a run of the game of its own, over the same saved values.
    void playUntilBreak();
    void playOn();

private:
    void comeHome();
    void lookAtChapters();
    void pickWeapon();
    void winLevel();
    void loseLevel();
    void passChapter();
    void giveUp();
    void playRanked();
    bool winsSeries(int attempt);
    void takeDivisionReward();
    void playInTeams();
    void seat(const std::string& place, size_t option);
    void fightInTeams(const std::string& name);
};
