#pragma once
#include <optional>

// A player who is not there: fights some rounds a day, wins part of them, and owns, earns and buys by the
// real rules and tables. He does the daily task first; then he plays chapters, on every third day team
// battles, and ranked series on every second one. Needs a running App, which is his whole game.
class SimulatedPlayer {
public:
    struct Habits {
        int rounds = 6;          // a day
        int wins = 7;            // of ten rounds
        int videos = 0;          // a day
        bool isThrifty = false;  // keeps some gold for days that bring nothing new
    };
    explicit SimulatedPlayer(const Habits& habits);

    void playDay();

    int things() const;  // weapons, suits and maps that he owns

private:
    bool wins();
    void fight();
    bool fightForTask();
    void fightInTeams();
    void fightInChapter();
    void fightRanked();
    void watchVideo();
    void takeRewards();
    struct Offer {
        int price, id;
        bool isWeapon;
    };
    std::optional<Offer> cheapest() const;
    void goShopping(int rest);

    const Habits _habits;
    int _day = 0;
    int _level = 0;  // passed in the running chapter
    bool _isInSeries = false;
};
