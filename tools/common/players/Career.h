#pragma once
#include "common/players/Evening.h"
#include "common/players/Ledger.h"

#include <filesystem>
#include <optional>
#include <set>

class CareerDay;

// One player's whole way, by touches alone: the first evening, then day after day by the wall clock until he
// has reached his goals, with a duel over the network among them. He closes the game on most nights, once on
// every page that he meets, and now and then in the middle of something; over the last days he leaves it
// running, which shows whether its memory stays level. A `Ledger` keeps his accounts. Nothing is given to him
// but rounds, by the referee.
class Career {
public:
    struct Goals {
        int chapters = 1, division = 2, passLevel = 10;  // passed; reached; taken up to it on both tracks
        float roundLimit = 0;                            // seconds until the referee steps in
        int daysRunning = 2;                             // at the end, without a new start
    };
    static Goals all();  // one chapter more than the table has, the highest division, the whole pass

    struct Around {
        AppSettings settings;           // of each run; `store` must name a file that isn't there yet
        std::function<void()> started;  // before a run's first scene
        Evening::Page page;
    };
    Career(const Goals& goals, Around around);
    ~Career();

    // Answers what has ended it early: a dead end, a line in the log, a fault in the accounts.
    std::vector<std::string> play();

    struct Memory {
        size_t bytes = 0, objects = 0;
    };
    int days = 1, starts = 0, interruptions = 0;
    std::vector<Memory> memory;  // at home, after each of the last days
    Ledger ledger;

    std::string figures() const;

private:
    struct Closed {};  // he closes the game now
    using Errand = void (CareerDay::*)();

    AppSettings nextStart();
    void start();
    void quit();
    void setClock() const;
    void frame();
    void check() const;
    template <class Kind> Kind evening();

    void reachGoals();
    void leaveRunning();
    void playDay();
    void run(Errand errand);
    void playOverNetwork(bool isHost);
    bool hasReachedGoals() const;

    const Goals _goals;
    const Around _around;
    Random _chance;  // of his own, as the game's begins anew with each start
    std::optional<App> _app;
    double _secondsToday = 0;
    bool _mayClose = false;
    int _movements = 0, _framesToClose = -1;
    std::string _lastPage, _standing;
    std::set<std::string> _closedOn;  // pages
    std::vector<std::string> _troubles;
};
