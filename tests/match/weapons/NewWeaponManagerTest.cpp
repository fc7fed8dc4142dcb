#include "WeaponDuel.h"

#include "engine/physics/Joint.h"
#include "match/round/GameEndCtrl.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/BulletPool.h"
#include "weapons/AllWeapons.h"
#include "weapons/parts/StraightBullet.h"

#include <gmock/gmock.h>

using Game::NewWeaponManager;

TEST(NewWeaponManagerTest, TheSameWeaponStaysAndAnotherReplacesIt) {
    WeaponDuel duel;
    int coloured = 0;
    const auto give = [&](int id) {
        return Ref<WeaponObject>(duel.manager.ActivePlayerWeapon1(
            id, 1, [&](WeaponObject&, int fighter) { coloured += 1 + fighter; }));
    };
    const Ref<WeaponObject> bat = give(8);
    EXPECT_EQ(give(8), bat);
    EXPECT_EQ(coloured, 1) << "only new weapons are coloured";

    HingeJoint& rightHand = *duel.ring.fighter().tranHandRight->get<HingeJoint>();
    rightHand.setUseLimits(false);
    const Ref<WeaponObject> other = give(1);
    duel.ring.steps(1);
    EXPECT_FALSE(bat);
    EXPECT_TRUE(other);
    EXPECT_TRUE(rightHand.usesLimits()) << "it may have been let go by a weapon for two hands";
}

TEST(NewWeaponManagerTest, IdsThatAreNoneGiveNothing) {
    WeaponDuel duel;
    for (const int id : {0, -1, beyondWeapons()})
        EXPECT_FALSE(duel.manager.ActivePlayerWeapon1(id, 1, {})) << id;
    EXPECT_FALSE(duel.manager.handOut("Prefabs/Effect/Trail", 1, {})) << "it lacks the class of a weapon";
    EXPECT_EQ(NewWeaponManager::templateOf(34), "Prefabs/Duel/Weapons/Paws/Paw");
    EXPECT_EQ(NewWeaponManager::templateOf(81), "Prefabs/Duel/Weapons/FireLeg/FireLeg");
    for (const int id : allWeapons()) EXPECT_TRUE(duel.manager.ActivePlayerWeapon1(id, 1, {})) << id;
}

TEST(NewWeaponManagerTest, EachFighterHasLayersOfHisOwn) {
    WeaponDuel duel(0, 4);
    const int weapon[] = {9, 12, 25, 27}, bullet[] = {18, 19, 28, 29};
    const uint32_t enemies[] = {0x3F081800, 0x3F040300, 0x2C0C1B00, 0x130C1B00};
    for (int i = 0; i < 4; ++i) {
        constexpr int egg = 30;
        const Game::NewWeaponBase& held = duel.give(egg, i + 1);
        EXPECT_EQ(held.object().layer(), weapon[i]);
        EXPECT_EQ(held.partsElsewhere().back()->layer(), bullet[i])
            << "what he throws lies among his bullets";
        EXPECT_EQ(NewWeaponManager::GetBulletLayer(weapon[i]), bullet[i]);
        EXPECT_EQ(NewWeaponManager::GetWeaponLayer(bullet[i]), weapon[i]);
        for (const int own : {weapon[i], bullet[i]}) EXPECT_EQ(TeamBattleManager::enemyMask(own), enemies[i]);
    }
    EXPECT_EQ(NewWeaponManager::GetBulletLayer(10), 0);
}

TEST(NewWeaponManagerTest, TeamMatesShareTheirLayersAndLookForTheOtherTeam) {
    WeaponDuel duel(0, 3);
    GameManager::Instance()->duelType = Duel::DuelType::TeamBattle;
    auto& team = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    team.assign(3, {.isActive = true});
    team[0].teamID = team[2].teamID = 1;
    team[1].teamID = 2;
    EXPECT_EQ(duel.give(8, 3).object().layer(), 9);
    GameEndCtrl::of(*duel.ring.fighter().gamingPlayerManager)->survivePlayers = {0, 1, 2};
    EXPECT_EQ(duel.manager.GetNearestEnemy(2), &duel.ring.fighter(1));
    GameEndCtrl::of(*duel.ring.fighter().gamingPlayerManager)->survivePlayers = {0, 2};
    EXPECT_EQ(duel.manager.GetNearestEnemy(2), &duel.ring.fighter(2)) << "nobody is left";
}

TEST(BulletPoolTest, MakesANewOneOnlyWhenAllAreInTheAir) {
    TestApp app(std::vector<TestApp::File>{
        {"Prefabs/Shot.json", R"({"shown": false, "components": {"Body": {}, "StraightBullet": {}}})"},
        {"Prefabs/Stone.json", "{}"}});
    const Object* shot = resources().prefab("Prefabs/Shot");
    Object& gun = Object::make("gun");
    gun.setLayer(25);
    const Announcing& weapon = gun.add<Game::StraightBullet>();
    Game::BulletPool<Game::StraightBullet> pool;
    Game::StraightBullet* first = pool.TryGetBulletByPool(weapon, shot);
    EXPECT_EQ(first->object().layer(), 28);
    first->OnFire({}, {1, 0});
    Game::StraightBullet* second = pool.TryGetBulletByPool(weapon, shot);
    EXPECT_NE(second, first);
    second->OnFire({}, {1, 0});
    first->HideGameObj();
    EXPECT_EQ(pool.TryGetBulletByPool(weapon, shot), first);
    EXPECT_EQ(pool.size(), 2u);

    EXPECT_FALSE(Game::BulletPool<Game::StraightBullet>().TryGetBulletByPool(weapon, nullptr));
    EXPECT_FALSE(Game::BulletPool<Game::StraightBullet>().TryGetBulletByPool(
        weapon, resources().prefab("Prefabs/Stone")));
}
