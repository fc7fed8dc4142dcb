#pragma once
#include "engine/prelude.h"

#include "common/fights/Beginners.h"
#include "common/fights/Contender.h"
#include "match/state/GameManager.h"
#include "profile/progression/FunPatternDuelData.h"

#include <array>
#include <optional>

class PlayerRoot;

// The scene of all duels with a computer in each place, without a window. What is left open is drawn anew for
// each round, by the seed, from everything that the tables have switched on, whether a player would own it or
// not. It runs a game of its own, so several threads can each have one.
class ComputerDuel {
public:
    struct Switches {
        bool noGravity = false, rebound = false, noDamage = false;
        bool any() const { return noGravity || rebound || noDamage; }
    };
    struct Settings {
        uint64_t seed = 1;
        int map = 0;                            // 0: a random one
        std::array<int, 4> weapons{};           // 0: a random one
        std::array<int, 4> levels{5, 5, 5, 5};  // 1 to 9; 0 does nothing but charge
        size_t fighters = 2;
        Switches switches{};        // only team battles know them
        size_t beginners = 0;       // so many of the first ones, at most two, are people at the controls
        bool hasContender = false;  // in a duel of two: the first one is somebody who plays to win
        std::array<bool, 2> keepsSkill{};  // in a duel of two: he never uses it
        std::array<int, 2> suits{};        // in a duel of two; 0: the newcomer's
        bool isTeamBattle() const { return fighters > 2 || switches.any(); }
        size_t people() const { return hasContender ? 1 : beginners; }
    };
    enum class Until { setUp, go };
    explicit ComputerDuel(const Settings& settings, Until until = Until::go);

    void step();
    void goOn();  // after a round's end, until the next one is set up

    GameManager& match() const { return *_match; }
    PlayerRoot& fighter(size_t i) const;
    int weapon(size_t fighter) const;
    int team(size_t fighter) const;
    Handling handling() const { return _beginners ? _beginners->handling() : Handling(); }

    // Ids of what is switched on, in the running game.
    static std::vector<int> allWeapons();
    static std::vector<int> allMaps();

private:
    void seatTeams();
    void choose();
    ControllerType drawnControls();
    void letComputersSteer();
    void nudge();
    void keepSkills();
    void seatPeople();
    void stepInPictures();

    Settings _settings;
    App _app;
    Random _dice;
    Duel::FunPatternDuelData _chosen;
    std::optional<Beginners> _beginners;
    std::optional<Contender> _contender;
    Ref<GameManager> _match;
};
