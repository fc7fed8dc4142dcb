// What a map shows by its own clock, the joiner sees too; and the next round on it begins alike for both.
#include "common/AllMaps.h"
#include "common/network/NetworkFight.h"
#include "engine/draw/Sprite.h"
#include "engine/object/World.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Joint.h"
#include "match/arena/ChuteblocGroup.h"
#include "match/arena/MapBomb.h"
#include "match/arena/MapReset.h"
#include "match/arena/chutebloc.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/GameBegin.h"
#include "network/match/expectNoComplaints.h"

#include <gmock/gmock.h>
#include <map>

namespace {

constexpr int mapLayer = 10;

// The places of all that is drawn, by its name and its picture, and of all that is solid. They lie above the
// middle, so that turning counts.
using Sight = std::multimap<std::string, Vec2>;

Sight sight() {
    Sight seen;
    for (const Object* root : the<World>().roots()) {
        // On the joiner what a map makes stands by itself.
        if (!root->get<MapReset>() && !root->get<MapBomb>() && root->layer() != mapLayer) continue;
        for (const Sprite* part : root->allBelow<Sprite>())
            seen.emplace(part->object().name() + " " + part->picture->path(),
                         part->object().position2() + part->object().up());
        for (const Collider* part : root->allBelow<Collider>())
            if (part->isEnabled() && part->object().hasTag("sol"))
                seen.emplace(part->object().name(), part->object().position2());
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

// At a moment of change the joiner is a few frames behind.
bool comeToSeeTheSame(NetworkFight& fight) {
    for (int i = 0; i < 30; ++i) {
        if (isAlike(fight.games.host(sight), fight.games.joiner(sight))) return true;
        fight.games.frames(1);
    }
    return false;
}

const Object& mapInPlay() {
    return GameBegin::GetInstance()->objMap->object();
}

class NetworkArenaShowsTest : public testing::TestWithParam<int> {};

TEST_P(NetworkArenaShowsTest, BothSeeTheSame) {
    NetworkFight fight({.map = GetParam(), .rules = {false, false, true}});
    const Sight first = fight.games.host(sight);
    bool changed = false;
    for (int look = 0; look < 10; ++look) {
        fight.games.frames(37);
        EXPECT_TRUE(comeToSeeTheSame(fight)) << "look " << look;
        changed |= fight.games.host(sight) != first;
    }
    const bool moves =
        fight.games.host([] { return mapInPlay().getBelow<MovesItself>(Hidden::include) != nullptr; });
    EXPECT_TRUE(changed || !moves);
    expectNoComplaints(fight);
}

INSTANTIATE_TEST_SUITE_P(Maps, NetworkArenaShowsTest, testing::ValuesIn(allMaps()));

// Tears what hangs, kicks what lies about and steps on what crumbles.
void wreckTheMap() {
    for (HingeJoint* hinge : mapInPlay().allBelow<HingeJoint>()) hinge->setBreakForce(1);
    for (Body* body : mapInPlay().allBelow<Body>())
        if (body->type() == BodyType::dynamic) body->setVelocity({3, 8});
    for (chutebloc* block : mapInPlay().allBelow<chutebloc>())
        block->object().getAbove<ChuteblocGroup>()->onTouched(*block);
}

class NetworkSecondRoundTest : public testing::TestWithParam<int> {};

TEST_P(NetworkSecondRoundTest, AWreckedMapIsWholeAgainForBoth) {
    NetworkFight fight({.map = GetParam()});
    const auto hinges = [] { return mapInPlay().allBelow<HingeJoint>().size(); };
    const size_t whole = fight.games.host(hinges);
    const Ref<Object> map =
        fight.games.host([] { return Ref<Object>(&GameBegin::GetInstance()->objMap->object()); });
    fight.games.host(wreckTheMap);
    fight.games.frames(90);
    fight.games.host([] { NetworkFight::fighter(1).barre->TakeDamage(10); });
    ASSERT_TRUE(fight.untilBoth([] { return NetworkFight::match().IsGameEnd; }));
    ASSERT_TRUE(fight.nextRound());
    EXPECT_TRUE(fight.games.host([&] { return bool(map); })) << "it was put back, not made anew";
    EXPECT_EQ(fight.games.host(hinges), whole);
    for (int look = 0; look < 3; ++look) {
        EXPECT_TRUE(comeToSeeTheSame(fight)) << "look " << look;
        fight.games.frames(37);
    }
    fight.games.both([] { EXPECT_FALSE(NetworkFight::match().IsGameEnd); });
    expectNoComplaints(fight);
}

INSTANTIATE_TEST_SUITE_P(Maps, NetworkSecondRoundTest, testing::ValuesIn(allMaps()));

}  // namespace
