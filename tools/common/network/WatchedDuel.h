#pragma once
#include "common/network/DuelProcess.h"

#include <array>
#include <string>
#include <vector>

// A duel between two processes, watched from a third: it starts both players, hears what each of them sees,
// and finds what differs. Nothing of the game runs here, so it can be made as often as one likes.
class WatchedDuel {
public:
    struct Settings {
        int number = 0, rounds = 1;
        uint64_t seed = 1;
        std::array<int, 2> weapons{};
        int map = 0;
        BadLine::Quality line;
        float silence = 0;                    // seconds in each round
        std::array<std::string, 2> networks;  // namespaces of host and joiner
        std::string pictures;                 // begins the names of their files
        Duellist::Leaving leaving;
    };
    explicit WatchedDuel(const Settings& settings);
    WatchedDuel(const WatchedDuel&) = delete;
    WatchedDuel& operator=(const WatchedDuel&) = delete;
    ~WatchedDuel();

    bool isOver() const { return _isOver; }
    void watch();  // takes what has come, and never waits

    struct Measured {
        int rounds = 0;
        double toHost = 0, fromHost = 0;             // bytes a second, the worst round
        double lag = 0, apart = 0;                   // seconds, units
        std::array<std::vector<double>, 2> answers;  // milliseconds from touch to movement, on each device
        std::vector<double> backs;  // milliseconds from the end of a silence to the next ordered message
    };
    Measured measured() const;
    std::vector<std::string> wrong;  // whatever must not be
    std::string ended;               // where who is left over ended up
    const Settings& settings() const { return _settings; }

private:
    struct Places {
        double second = 0;
        std::array<float, 8> at{};
    };
    struct Player {
        const char* name = "";
        int process = 0, orders = -1, report = -1;
        std::string unread{};
        std::vector<std::string> rounds{};
        std::vector<Places> places{};
        std::vector<double> answers{}, backs{}, toHost{}, fromHost{};
        bool isFree = false, isStuck = false, isGone = false, hasSaved = false;
    };
    void start(size_t player);
    void read(Player& player);
    void take(Player& player, const std::string& what, const std::string& told);
    void takePictures();
    void compare();
    void finish();
    bool isAllSaid() const;
    void order(char letter);
    double lag(double& apart) const;

    Settings _settings;
    std::array<Player, 2> _players;
    double _lastNews, _nextPicture = 0;
    int _pictures = 0;
    bool _isOver = false;
};
