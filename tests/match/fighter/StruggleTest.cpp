#include "match/fighter/Struggle.h"
#include "common/fights/ComputerDuel.h"
#include "common/fights/Ring.h"
#include "common/running/onAllCores.h"
#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/barre.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// What he does in one call after the other: > presses on, < backs off, ^ jumps, . what he likes.
struct StruggleTest : testing::Test {
    Struggle struggle;
    Vec2 at;

    std::string live(int calls, int way, float headway = 0, bool fights = false) {
        std::string did;
        for (int i = 0; i < calls; ++i) {
            at.x += headway;
            did += ".><^"[static_cast<size_t>(struggle.next(at, way, fights))];
        }
        return did;
    }
};

TEST_F(StruggleTest, HeJumpsOverWhatHoldsHimAndThenTriesWithARun) {
    EXPECT_EQ(live(9, 1, 2), ".........") << "while he gets on";
    EXPECT_EQ(live(4, 1), ".^>>");
    EXPECT_EQ(live(7, 1), ".<<^>>.");
    EXPECT_EQ(struggle.way(), 1);
}

TEST_F(StruggleTest, WhoIsPushedBackAgainAndAgainIsStuckToo) {
    live(1, 1);
    std::string did;
    for (int i = 0; i < 4; ++i) did += live(1, 1, i % 2 ? 2.0f : -2.0f);
    EXPECT_EQ(did, ".^>>");
}

TEST_F(StruggleTest, WhoStaysOrTurnsRoundIsNotStuck) {
    live(1, 1);
    EXPECT_EQ(live(9, 0), ".........") << "he dawdles";
    for (int i = 0; i < 9; ++i)
        EXPECT_EQ(live(1, i % 2 ? 1 : -1), ".") << "he looks for his enemy in the middle";
}

TEST_F(StruggleTest, InAFightHeHasMorePatienceAndGoesOnFighting) {
    EXPECT_EQ(live(10, -1, 0, true), ".......^>>");
    live(1, -1, -4);
    EXPECT_EQ(live(2, -1), ".<");
    EXPECT_EQ(live(3, -1, 0, true), "...") << "his enemy has come within reach";
}

// ---- on the maps

// A computer on one side, and his enemy, who waits somewhere and does nothing.
struct Errand {
    uint64_t seed;
    int map, level;
    size_t side;
    float enemyAt;
};

std::string nameOf(const Errand& e) {
    return fmt::format("map {}, level {}, from the {}, enemy at {}", e.map, e.level,
                       e.side ? "right" : "left", e.enemyAt);
}

bool putOnFloor(PlayerRoot& fighter, float x) {
    const RayHit floor = the<Physics>().ray({x, 14}, {0, -1}, 30, the<Layers>().mask("map"));
    if (!floor || !floor.object()->hasTag("sol")) return false;
    fighter.corpsDeAutreStick->teleportGroup(
        {x - fighter.corpsDeAutreStick->position().x, floor.point.y + 0.1f - heightOfSoles(fighter)});
    return true;
}

// The longest time in seconds in which he got nowhere, from his first try of half a second on.
float longestInOnePlace(const Errand& errand) {
    constexpr float headway = 1.5f, reach = 4.5f;  // units
    constexpr int aTry = 25, watched = 500;        // steps
    std::array<int, 4> levels{};
    levels[errand.side] = errand.level;
    ComputerDuel duel({.seed = errand.seed, .map = errand.map, .weapons = {8, 8}, .levels = levels});
    PlayerRoot &he = duel.fighter(errand.side), &enemy = duel.fighter(1 - errand.side);
    enemy.playerDirection->letSteer(enemy.object().add<ToolStick>());
    if (!putOnFloor(enemy, errand.enemyAt)) return 0;
    Vec2 place;
    int tried = 0, stuck = 0, longest = 0;  // steps
    for (int step = 0; step < watched && !duel.match().IsGameEnd; ++step) {
        duel.step();
        he.barre->Hp = enemy.barre->Hp = 1;
        const Vec2 at = he.corpsDeAutreStick->position();
        if (distance(at, place) > headway || distance(at, enemy.corpsDeAutreStick->position()) < reach) {
            place = at;
            tried = stuck = 0;
        }
        const PlayerDirection& driver = *he.playerDirection;
        tried += driver.computer().walks() && std::abs(driver.GetDirectionX()) > 0.5f;
        if (tried > aTry) longest = std::max(longest, ++stuck);
    }
    return static_cast<float>(longest + aTry) * Clock::step;
}

TEST(StuckTest, OnEveryMapHeLeavesWhatHeIsStuckAtWithinFourSeconds) {
    std::vector<int> maps;
    {
        const App app({.assets = "assets"});
        maps = ComputerDuel::allMaps();
    }
    std::vector<Errand> errands;
    for (const int map : maps)
        for (const size_t side : {0, 1})
            for (const float enemyAt : {0.0f, side ? -10.0f : 10.0f})
                for (const int level : {2, 5, 8})
                    errands.push_back({errands.size() + 1, map, level, side, enemyAt});
    std::vector<float> seconds(errands.size());
    onAllCores(errands.size(), [&](size_t i) { seconds[i] = longestInOnePlace(errands[i]); });
    for (size_t i = 0; i < errands.size(); ++i) EXPECT_LE(seconds[i], 4) << nameOf(errands[i]);
    EXPECT_LT(std::ranges::count(seconds, 0.0f), 20) << "his enemy would have stood over a gap";
}

}  // namespace
