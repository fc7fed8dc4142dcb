// Every weapon in a duel between two devices: both must show the same.
#include "common/fights/Ring.h"
#include "common/network/NetworkFight.h"
#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/barre.h"
#include "match/weapons/INewWeaponBullet.h"
#include "match/weapons/NewWeaponBase.h"
#include "match/weapons/NewWeaponManager.h"
#include "weapons/AllWeapons.h"

#include <gmock/gmock.h>

#include <set>

namespace {

Game::NewWeaponBase& weapon() {
    return *NetworkFight::fighter(1).object().getBelow<Game::NewWeaponBase>(Hidden::include);
}

void noteShown(const Object& o, std::vector<std::string>& seen) {
    const Vec3 size = o.localScale();
    if (o.ownFlag()) seen.push_back(fmt::format("{} {:.1f} {:.1f}", o.name(), size.x, size.y));
    for (const Object* child : o.children()) noteShown(*child, seen);
}

// Everything below the weapon that is seen, and what a blow does.
std::vector<std::string> look() {
    std::vector<std::string> seen;
    noteShown(weapon().object(), seen);
    for (const CollisionWeapon* blows : weapon().object().allBelow<CollisionWeapon>(Hidden::include))
        seen.push_back(fmt::format("{:.3f}", blows->DAMAGE));
    return seen;
}

// What it has put beside itself, on its fighter or into the scene, and what it has sent out.
std::set<std::string> elsewhere() {
    std::set<std::string> seen;
    for (const Ref<Object>& part : weapon().partsElsewhere())
        if (part && part->isShown()) seen.insert(part->name());
    for (const Object* thing : the<World>().roots())
        if (thing->isShown() && thing->get<Game::INewWeaponBullet>()) seen.insert(thing->name());
    return seen;
}

class OnlineWeaponTest : public testing::TestWithParam<int> {};

void aimToBothSides(NetworkFight& fight, int look) {
    fight.games.joiner([look] {
        const int phase = look % 6;
        NetworkFight::stick().pushed = {phase < 1 ? 0 : phase < 3 ? -0.25f : 0.25f, 0};
    });
    fight.games.frames(10);
}

// The joiner holds it, aims to both sides and lets go, over and over.
TEST_P(OnlineWeaponTest, LooksTheSameOnBothDevices) {
    NetworkFight fight({.weapons = {8, GetParam()}, .hasButtons = false});
    fight.games.both([id = GetParam()] {
        const std::string& wanted = resources().prefab(Game::NewWeaponManager::templateOf(id))->name();
        EXPECT_THAT(weapon().object().name(), testing::StartsWith(wanted));
    });
    int alike = 0, alikeElsewhere = 0, changes = 0;
    std::vector<std::string> last;
    constexpr int looks = 100;
    for (int i = 0; i < looks; ++i) {
        aimToBothSides(fight, i);
        const std::vector<std::string> host = fight.games.host(look);
        alike += host == fight.games.joiner(look);
        alikeElsewhere += fight.games.host(elsewhere) == fight.games.joiner(elsewhere);
        changes += host != last;
        last = host;
    }
    EXPECT_GE(alike, looks * 8 / 10) << "a change may be under way when both are looked at";
    EXPECT_GE(alikeElsewhere, looks * 8 / 10);
    EXPECT_GE(changes, 4) << "its skill was used and ended, again and again";

    const auto isUsed = [] { return weapon().isUsingSkill(); };
    for (int i = 0; i < looks && !fight.games.host(isUsed); ++i) aimToBothSides(fight, i);
    fight.games.host([] { NetworkFight::fighter(1).barre->TakeDamage(5); });
    fight.games.frames(30);
    EXPECT_EQ(fight.games.host(elsewhere), fight.games.joiner(elsewhere)) << "he has fallen";
    EXPECT_THAT(fight.games.hostThread().log, testing::IsEmpty());
    EXPECT_THAT(fight.games.joinerThread().log, testing::IsEmpty());
}

// With a lollipop, which makes faces sour.
TEST(OnlineFallTest, WhatASkillHasDoneToAnEnemyEndsOnBothDevicesWithItsFighter) {
    NetworkFight fight({.weapons = {8, 75}, .hasButtons = false});
    const auto isSour = [] {
        const Object* pucker = NetworkFight::fighter(0).tranHead->find("face/pucker");
        return pucker && pucker->isShown();
    };
    fight.games.frames(110);
    fight.games.host([] {
        const Body &foe = *NetworkFight::fighter(0).corpsDeAutreStick,
                   &own = *NetworkFight::fighter(1).corpsDeAutreStick;
        NetworkFight::fighter(0).corpsDeAutreStick->teleportGroup(own.position() - foe.position() -
                                                                  Vec2(4, 0));
    });
    fight.games.joiner([] { NetworkFight::stick().pushed = {-0.25f, 0}; });
    fight.games.frames(15);
    fight.games.joiner([] { NetworkFight::stick().pushed = {}; });
    ASSERT_TRUE(fight.untilBoth(isSour, 50));
    // Away from the candy, which stays and would make him sour again.
    fight.games.host([] { NetworkFight::fighter(0).corpsDeAutreStick->teleportGroup({-6, 0}); });
    fight.games.frames(40);
    fight.games.host([] { NetworkFight::fighter(1).barre->TakeDamage(5); });
    fight.games.frames(30);
    EXPECT_FALSE(fight.games.host(isSour));
    EXPECT_FALSE(fight.games.joiner(isSour));
}

INSTANTIATE_TEST_SUITE_P(Weapons, OnlineWeaponTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
