#pragma once
#include "common/players/Thumbs.h"

#include <functional>

// An evening of a player of grade 10, with nothing but touches. He begins a chapter, loses, gets up again and leaves in the middle. After a new
// start of the game he goes on with it, passes it and gives up in the next one; he wins a ranked series with a help and takes a division's reward;
// and he fights team battles of four and of three. `page` hears the name of each page when it stands. Whatever leads into a dead end throws.
class LaterEvening {
public:
    LaterEvening(App& app, std::function<void(const std::string&)> page)
        : _thumbs(app), _page(std::move(page)) {}

    // Each in a run of the game of its own, over the same saved values.
    void playUntilBreak();
    void playOn();
    void show(const std::string& page);  // as soon as its pieces have come to rest

private:
    void comeHome();
    void lookAtChapters();
    void pickWeapon();
    void winLevel();
    void loseLevel();
    void passChapter();
    void giveUp();
    void playRanked();
    bool winsSeries();
    void takeDivisionReward();
    void playInTeams();
    void seat(const std::string& place, size_t option);
    void fightInTeams(const std::string& name);

    void go(const std::string& button);
    void answerHowToSteer();
    void watchVideo(const std::string& button);
    void leaveMatch();

    Thumbs _thumbs;
    std::function<void(const std::string&)> _page;
};
