// What a map shows by its own clock, the joiner sees too.
#include "common/network/NetworkFight.h"
#include "engine/draw/Sprite.h"
#include "engine/object/World.h"
#include "match/arena/MapReset.h"

#include <gmock/gmock.h>
#include <map>

namespace {

constexpr int mapLayer = 10;

// The places of all that is drawn, by its name and its picture.
using Sight = std::multimap<std::string, Vec2>;

Sight sight() {
    Sight seen;
    for (const Object* root : the<World>().roots()) {
        // On the joiner what a map makes stands by itself.
        if (!root->get<MapReset>() && root->layer() != mapLayer) continue;
        for (const Sprite* part : root->allBelow<Sprite>())
            seen.emplace(part->object().name() + " " + part->picture->path(), part->object().position2());
    }
    return seen;
}

bool isAlike(const Sight& host, const Sight& joiner) {
    return host.size() == joiner.size() && std::ranges::all_of(host, [&](const auto& thing) {
               const auto [first, last] = joiner.equal_range(thing.first);
               return std::any_of(first, last,
                                  [&](const auto& it) { return distance(it.second, thing.second) < 1.5f; });
           });
}

class NetworkArenaShowsTest : public testing::TestWithParam<int> {};

// At a moment of change the joiner is a few frames behind.
TEST_P(NetworkArenaShowsTest, BothSeeTheSame) {
    NetworkFight fight({.map = GetParam(), .rules = {false, false, true}});
    const Sight first = fight.games.host(sight);
    bool changed = false;
    for (int look = 0; look < 10; ++look) {
        fight.games.frames(37);
        const auto same = [&] { return isAlike(fight.games.host(sight), fight.games.joiner(sight)); };
        for (int i = 0; i < 30 && !same(); ++i) fight.games.frames(1);
        EXPECT_TRUE(same()) << "look " << look;
        changed |= fight.games.host(sight) != first;
    }
    EXPECT_TRUE(changed);
    EXPECT_THAT(fight.games.hostThread().log, testing::IsEmpty());
    EXPECT_THAT(fight.games.joinerThread().log, testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Maps, NetworkArenaShowsTest,
                         testing::Values(12, 13, 14, 15, 16, 17, 21, 22, 24, 29));

}  // namespace
