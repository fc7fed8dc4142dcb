#include "weapons/parts/AreaHit.h"

#include "engine/assets/Resources.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/transforming/Rocket.h"

#include <gtest/gtest.h>

namespace {

// The area of a weapon's template, by itself and standing still, around the second fighter.
struct AreaHitTest : testing::Test {
    AreaHitTest() { duel.ring.steps(20); }
    void show(const std::string& path, Vec2 beside = {}) {
        Object& whole = *instantiate(resources().prefab("Prefabs/Duel/Weapons/" + path));
        area = &whole.getBelow<Game::TriggerHit>(Hidden::include)->object();
        area->setParent(nullptr);
        if (area != &whole) whole.destroy();
        if (auto* rockets = area->get<Game::ExplosionCollision>()) rockets->setEnabled(false);
        area->setLayer(9);
        area->setRotation({});
        area->get<Game::TriggerHit>()->hit.add(area->get<Game::TriggerHit>(),
                                               [this](PlayerRoot&) { ++hits; });
        area->show();
        moveTo(beside);
    }
    void moveTo(Vec2 beside) {
        area->move(Vec3(foe.tranBodyUpper->position2() + beside - area->get<Collider>()->center()));
    }
    float lost() const { return 1 - duel.health(1); }

    WeaponDuel duel;
    PlayerRoot& foe = duel.ring.fighter(1);
    Object* area = nullptr;
    int hits = 0;
};

TEST_F(AreaHitTest, OnEntryEachPartIsAHitOfItsOwn) {
    show("RedAnnihilator/RedAnnihilator");
    duel.ring.steps(2);
    EXPECT_GE(hits, 3);
    EXPECT_NEAR(lost(), 0.1f * static_cast<float>(hits), 1e-4f);
}

TEST_F(AreaHitTest, WithASharedRestOnlyTheFirstPartThatEntersIsHit) {
    show("DuelDisk/DuelDisk");
    duel.ring.steps(2);
    EXPECT_EQ(hits, 1);
}

TEST_F(AreaHitTest, AWeaponOnTheStoveMakesItRestToo) {
    duel.give(8, 2);
    show("DuelDisk/DuelDisk", {0, 20});
    Game::TriggerHit& stove = *area->get<Game::TriggerHit>();
    stove.triggerEnter(*duel.weapon(2).get<Collider>());
    duel.ring.steps(5);
    stove.triggerEnter(*foe.tranHead->get<Collider>());
    EXPECT_EQ(lost(), 0);
    duel.ring.steps(1);
    stove.triggerEnter(*foe.tranHead->get<Collider>());
    EXPECT_NEAR(lost(), 0.1f / 1.2f, 1e-5f);
}

TEST_F(AreaHitTest, TheTrolleyHurtsHimByHisWeaponToo) {
    duel.give(8, 2);
    show("ChristmasBell/ChristmasBell", {0, 20});
    area->get<Game::TriggerHit>()->triggerStay(*duel.weapon(2).get<Collider>());
    EXPECT_GT(lost(), 0);
}

TEST_F(AreaHitTest, NoShieldHelpsAgainstTrolleyStoveAndBee) {
    foe.objShield->show();
    for (const char* path :
         {"ChristmasBell/ChristmasBell", "DuelDisk/DuelMagicCircle", "DeathNote/DeathNote"}) {
        foe.barre->Hp = 1;
        show(path);
        duel.ring.steps(2);
        EXPECT_GT(lost(), 0) << path;
        EXPECT_LT(velocityOf(foe).length(), 0.5f) << "the trolley's shove is kept off";
        area->destroy();
    }
}

TEST_F(AreaHitTest, WithoutDamageTheTrolleyHurtsButNeitherStiffensNorShoves) {
    GameManager::Instance()->isNotHurtSetting = true;
    show("ChristmasBell/ChristmasBell");
    duel.ring.steps(2);
    EXPECT_GT(lost(), 0);
    EXPECT_FALSE(foe.headRigibody->constraints() & Freeze::rotation);
    EXPECT_LT(velocityOf(foe).length(), 0.5f);
}

TEST_F(AreaHitTest, WhoWalksIntoAnOldExplosionIsSafe) {
    for (const int steps : {35, 42}) {
        hits = 0;
        show("Rocket/Rocket", {0, 20});
        duel.ring.steps(steps);
        moveTo({});
        duel.ring.steps(2);
        EXPECT_EQ(hits, steps < 40 ? 1 : 0) << steps;
        area->destroy();
    }
}

TEST_F(AreaHitTest, WithoutDamageItStillPushes) {
    GameManager::Instance()->isNotHurtSetting = true;
    show("Rocket/Rocket", {-1, 0});
    duel.ring.steps(2);
    EXPECT_EQ(lost(), 0);
    EXPECT_GT(velocityOf(foe).length(), 2);
}

}  // namespace
