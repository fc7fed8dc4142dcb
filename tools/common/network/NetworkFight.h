#pragma once
#include "common/network/TwoGames.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/state/GameManager.h"

#include <array>

class PlayerRoot;
class ToolStick;

// A duel between two devices, in one program: two games on a simulated line go through the room into the
// match, up to the moment after "Go". It comes out the same each time.
class NetworkFight {
public:
    struct Settings {
        uint64_t seed = 1;
        int map = 3;
        std::array<int, 2> weapons{8, 8};
        std::array<int, 2> levels{};  // of the computers that fight; 0: the sticks steer
        SimulatedLine::Quality line{};
        bool hasButtons = true;       // for skill, jump and shield; else the sticks do everything
        std::array<bool, 3> rules{};  // that the host has switched on: no gravity, bouncy edges, no damage
        // What stands between a device and its line: of the host, of the joiner.
        using Around = std::function<std::unique_ptr<Transport>(std::unique_ptr<Transport>)>;
        std::array<Around, 2> around{};
    };
    explicit NetworkFight(const Settings& settings);

    // Frames until it is so on both devices; answers whether it came to that.
    template <class Is> bool untilBoth(Is is, int most = 1000) {
        return games.until(games.hostThread(), is, most) && games.until(games.joinerThread(), is, most);
    }
    bool untilGo();
    void choose(size_t player, int weapon, int map);  // for the next round; the map only counts on the host
    bool nextRound();                                 // the host goes on from the result, until "Go"
    void join();                                      // after the joiner has left
    void startMatch();                                // from the room, until "Go"

    // ---- on the device that asks
    static GameManager& match() { return *GameManager::Instance(); }
    static GamingPlayerManager& players();
    static PlayerRoot& fighter(size_t i) { return *players().playerRoots.at(i); }
    static ToolStick& stick();  // of its player

    TwoGames games;

private:
    void letComputersFight();
    std::array<int, 2> _levels;
};
