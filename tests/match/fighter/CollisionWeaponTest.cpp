#include "match/fighter/CollisionWeapon.h"
#include "common/fights/Ring.h"
#include "engine/physics/Joint.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"

#include <gtest/gtest.h>

namespace {

// A weapon that is told what it hits, far away from the fighters.
struct CollisionWeaponTest : testing::Test {
    Ring ring{{.fighters = std::vector<std::string>(2, "Prefabs/Fighter")}};
    PlayerRoot& foe = ring.fighter(1);
    Object& object = Object::make("weapon");
    CollisionWeapon& weapon = make();

    CollisionWeapon& make() {
        object.setPosition(Vec2(0, 30));
        object.add<BoxCollider>().setTrigger(true);
        object.add<Body>().setGravityScale(0);
        CollisionWeapon& made = object.add<CollisionWeapon>();
        made.DAMAGE = 0.3f;
        made.chocpowerWeapon = made.chocpowerTete = made.chocpowerMember = made.chocpowerSmallMember = 1;
        return made;
    }
    // Something else of 1 kg that floats, to read a push from.
    Body& target(const std::string& tag) {
        Object& hit = Object::make("hit");
        hit.setTag(tag);
        hit.setPosition(Vec2(10, 30));
        hit.add<BoxCollider>();
        Body& body = hit.add<Body>();
        body.setMass(1);
        body.setGravityScale(0);
        return body;
    }
    void strike(Object& hit, std::vector<Vec2> points) {
        const Vec2 swing(5, 0);
        weapon.collisionEnter({*object.get<Collider>(), *hit.get<Collider>(), std::move(points), swing});
    }
    // Force that the last blow gives, in newton.
    float pushOn(Body& body) {
        ring.steps(1);
        return body.velocity().length() / Clock::step;
    }
};

TEST_F(CollisionWeaponTest, EachPartOfTheBodyTakesItsShare) {
    const std::pair<const char*, float> shares[] = {
        {"head", 0.25f}, {"chest", 0.2f}, {"hips", 0.2f}, {"left leg", 0.15f}};
    for (const auto& [part, damage] : shares) {
        foe.barre->Hp = 1;
        weapon.TimeCollision = -1;
        strike(*foe.object().find(part), {});
        EXPECT_NEAR(foe.barre->Hp, 1 - damage, 1e-6f) << part;
    }
    EXPECT_EQ(ring.fighter(0).barre->Hp, 1);
}

TEST_F(CollisionWeaponTest, WhatHasALimitTakesNoMoreUntilItIsShownAnew) {
    weapon.mostDamage = 0.4f;
    for (const float left : {0.75f, 0.6f, 0.6f}) {
        weapon.TimeCollision = -1;
        strike(*foe.tranHead, {});
        EXPECT_FLOAT_EQ(foe.barre->Hp, left);
    }
    object.hide();
    object.show();
    strike(*foe.tranHead, {});
    EXPECT_FLOAT_EQ(foe.barre->Hp, 0.35f);
}

TEST_F(CollisionWeaponTest, WhatOnlyRestsAgainstHimHurtsNobody) {
    weapon.Membre->setVelocity({9, 0});  // both walk
    const auto touch = [&](Vec2 swing) {
        weapon.collisionEnter({*object.get<Collider>(), *foe.tranHead->get<Collider>(), {}, swing});
    };
    object.add<HingeJoint>().setConnectedBody(ring.fighter().tranHandLeft->get<Body>());
    touch({1, 0});
    EXPECT_EQ(foe.barre->Hp, 1);
    touch({3, 0});
    EXPECT_LT(foe.barre->Hp, 1);
}

TEST_F(CollisionWeaponTest, NoBlowHurtsWhileTheShieldIsUp) {
    foe.playerDirection->TakeShiled();
    strike(*foe.tranHead, {});
    EXPECT_EQ(foe.barre->Hp, 1);
    ring.steps(70);
    strike(*foe.tranHead, {});
    EXPECT_FLOAT_EQ(foe.barre->Hp, 0.75f);
}

TEST_F(CollisionWeaponTest, OneSwingHurtsOnceInSixStepsAndPushesOnceInEleven) {
    std::vector<int> hurts, pushes;
    for (int step = 1; step <= 12; ++step) {
        const float before = foe.barre->Hp;
        const bool pushed = weapon.TimeReCollision < 0;
        strike(*foe.tranHead, {});
        if (foe.barre->Hp < before) hurts.push_back(step);
        if (pushed) pushes.push_back(step);
        ring.steps(1);
    }
    EXPECT_EQ(hurts, (std::vector{1, 7, 8, 9, 10, 11, 12})) << "between the two, each touch hurts";
    EXPECT_EQ(pushes, (std::vector{1, 12}));
}

TEST_F(CollisionWeaponTest, ThePushGrowsWithSpeedAndEachPointCountsAgain) {
    struct Case {
        const char* tag;
        float speed;
        size_t points;
        float force;
    };
    for (const Case& c : {Case{"pointfaible", 30, 2, 108.333f + 77.778f},
                          {"pointfaible", 0, 1, 41.667f},
                          {"membre", 30, 1, 40},
                          {"membre", 3, 1, 20},
                          {"tete", 30, 1, 116.667f},
                          {"arme", 5, 2, 160},
                          {"sol", 30, 1, 0}}) {
        weapon.TimeReCollision = -1;
        object.get<Body>()->setVelocity({0, c.speed});
        Body& body = target(c.tag);
        strike(body.object(), std::vector<Vec2>(c.points, object.position2() + Vec2(1, 0)));
        EXPECT_NEAR(pushOn(body), c.force, 0.1f) << c.tag << " at " << c.speed;
        body.object().destroy();
    }
}

TEST_F(CollisionWeaponTest, AFasterBlowIsLouder) {
    weapon.CoupArme = weapon.CoupArme2 = weapon.CoupArme3 = weapon.CoupTolvaren1 = weapon.CoupTolvaren2 =
        weapon.CoupTolvaren3 = resources().get<Sound>("Audio/Effect/pop");
    for (const char* tag : {"tete", "arme"}) {
        Body& body = target(tag);
        float before = 0;
        for (const float speed : {0.5f, 4.0f, 10.0f}) {
            weapon.TimeReCollision = -1;
            object.get<Body>()->setVelocity({0, speed});
            strike(body.object(), {object.position2()});
            EXPECT_GT(the<Sounds>().played().back().volume, before * 1.5f) << tag << " at " << speed;
            before = the<Sounds>().played().back().volume;
            ring.steps(10);
        }
        body.object().destroy();
    }
}

TEST_F(CollisionWeaponTest, AClashNumbsTheArmAndSparks) {
    Object& spark = Object::make("spark");
    spark.hide();
    weapon.collision = &spark;
    weapon.PlayerBout = &ring.fighter().playerDirection->object();
    object.get<Body>()->setVelocity({5, 0});
    const Vec2 point(0.5f, 30);
    strike(target("arme").object(), {point, point});
    EXPECT_NEAR(ring.fighter().playerDirection->numbness(), 40, 1e-3f);
    EXPECT_TRUE(spark.isShown());
    EXPECT_EQ(spark.position2(), point);
}

TEST_F(CollisionWeaponTest, SettingsDecideWhatItReactsTo) {
    GameManager& match = *GameManager::Instance();
    match.isNotHurtSetting = true;
    strike(*foe.tranHead, {});
    EXPECT_EQ(foe.barre->Hp, 1);
    EXPECT_EQ(weapon.TimeReCollision, 10) << "it still pushes";

    match.isNotHurtSetting = false;
    weapon.TimeCollision = -1;
    weapon.TimeReCollision = -1;
    weapon.AttackOnlyEnnemy = weapon.RedObject = true;
    strike(*foe.tranHead, {});
    EXPECT_EQ(foe.barre->Hp, 1) << "player 2 is no enemy of this weapon";
    EXPECT_EQ(weapon.TimeReCollision, -1);
    strike(*ring.fighter(0).tranHead, {});
    EXPECT_LT(ring.fighter(0).barre->Hp, 1);
}

}  // namespace
