// The parts that weapons are made of, each by itself or in a weapon that shows its rule.
#include "engine/assets/Resources.h"
#include "engine/draw/Particles.h"
#include "engine/physics/Collider.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/HitEffect.h"
#include "match/state/paint.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/parts/Dash.h"
#include "weapons/parts/Networkball.h"
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/StraightBullet.h"

#include <gmock/gmock.h>

using namespace Game;

namespace {

constexpr int bat = 8, newspaper = 70, lollipop = 75, toothbrushes = 68, soda = 56;

float angleBetween(Vec2 a, Vec2 b) {
    return std::abs(wrappedDegrees((std::atan2(a.y, a.x) - std::atan2(b.y, b.x)) * radiansToDegrees));
}

TEST(RhythmTest, KeepsItsBeatAndLosesNoRemainder) {
    const auto stepOfTenth = [](float first, float interval) {
        Rhythm rhythm;
        rhythm.restart(first);
        int step = 0;
        for (int shots = 0; shots < 10; ++step) shots += rhythm.due(interval);
        return step;
    };
    EXPECT_EQ(stepOfTenth(0.2f, 0.2f), 100);
    EXPECT_EQ(stepOfTenth(0, 0.5f), 1 + 9 * 25);
    EXPECT_EQ(stepOfTenth(0.05f, 0.05f), 25);
}

TEST(AimTest, WeaponsThatAimPointAlongTheStick) {
    for (const int id : {21, 25, 26, 32, 35, 41, 45, 56, 78})
        for (const Vec2 aim : {Vec2(0.25f, 0), Vec2(-0.25f, 0), Vec2(0.2f, 0.1f)}) {
            WeaponDuel duel(id);
            duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });  // from then on his aim counts
            duel.ring.stick().pushed = aim;
            duel.ring.steps(15);
            float error = 0;
            for (int i = 0; i < 20; ++i) {
                duel.ring.steps(1);
                error += angleBetween(duel.weapon().right(), aim) / 20;
            }
            EXPECT_LT(error, 3) << id;
            EXPECT_LT(widestGap(duel.ring.fighter()), 0.1f) << id;
        }
}

TEST(TimedSkillTest, APhaseThatEndsEarlyDoesNotShortenTheCoolDownBesideIt) {
    WeaponDuel duel(newspaper);
    duel.untilReady();
    duel.useSkill();
    const NewWeaponBase& weapon = *duel.weapons[1];
    const int phase = duel.stepsUntil([&] { return !weapon.isUsingSkill(); });
    EXPECT_LE(phase, 151);
    EXPECT_NEAR(phase + duel.stepsUntil([&] { return !weapon.isCooling(); }), 400, 2);
}

TEST(TimedSkillTest, TheFirstWaitMayBeShorterAfterAReset) {
    WeaponDuel duel(toothbrushes);
    const auto isReady = [&] { return !duel.weapons[1]->isCooling(); };
    EXPECT_NEAR(duel.stepsUntil(isReady), 150, 1);
    duel.give(toothbrushes);
    EXPECT_NEAR(duel.stepsUntil(isReady), 100, 1);
}

TEST(DisarmTest, TheSecondPieceStaysAndAWaveGoesOn) {
    {
        WeaponDuel duel(5);
        duel.weapons[1]->OnDisarm();
        EXPECT_TRUE(duel.find("right fork")->isShown());
    }
    WeaponDuel duel(soda);
    duel.stepsUntil([&] { return !duel.weapons[1]->isCooling(); });
    duel.useSkill();
    duel.weapons[1]->OnDisarm();
    EXPECT_NEAR(duel.stepsUntil([&] { return !duel.weapons[1]->isUsingSkill(); }), 150, 2);
}

TEST(WeaponSizeTest, WhatOthersDoCountsBesideItsOwn) {
    constexpr int guitar = 46;  // is small but for its skill
    WeaponDuel duel(guitar);
    NewWeaponBase& weapon = *duel.weapons[1];
    const Component &one = duel.ring.stick(0), &other = duel.ring.stick(1);
    weapon.shrink(one, 0.5f);
    weapon.shrink(other, 0.5f);
    duel.untilReady();
    duel.useSkill();
    duel.ring.steps(5);  // it grows
    EXPECT_FLOAT_EQ(duel.weapon().localScale().x, 0.25f);
    weapon.unshrink(one);
    weapon.unshrink(other);
    EXPECT_FLOAT_EQ(duel.weapon().localScale().x, 1);
}

TEST(WeaponColorTest, WhatIsPaintedTakesTheColourOfItsBearer) {
    WeaponDuel duel;
    duel.give(25).SetWeaponColor({0, 1, 1, 1}, 3);
    EXPECT_EQ(duel.weapon().find("ready/colour")->get<Particles>()->startColor, paintOf({0, 1, 1, 1}));
}

TEST(WeaponHitTest, WithoutDamageAHitStillBringsItsState) {
    WeaponDuel duel(lollipop);
    GameManager::Instance()->isNotHurtSetting = true;
    duel.untilReady();
    duel.bringFoe(6);
    duel.useSkill({0.25f, 0.03f});
    const auto& state = *duel.ring.fighter(1).object().get<AbnormalState>();
    EXPECT_LT(duel.stepsUntil([&] { return state.isActive(AbnormalType::Lessen); }, 100), 100);
    EXPECT_EQ(duel.health(1), 1);
}

TEST(HitEffectTest, AFighterLendsTwoThatHideThemselves) {
    WeaponDuel duel;
    const PlayerRoot& fighter = duel.ring.fighter();
    PlayCollisionEffect(fighter, PlayerRootEffectType::bombEffect, {3, 4});
    EXPECT_LT(distance(fighter.bombEff->position2(), Vec2(3, 4)), 0.001f);
    EXPECT_TRUE(fighter.bombEff->isShown());
    EXPECT_FALSE(fighter.weaponEff->isShown());
    PlayCollisionEffect(fighter, PlayerRootEffectType::weaponEffect, {3, 4});
    EXPECT_TRUE(fighter.weaponEff->isShown());
    duel.ring.steps(50);
    EXPECT_FALSE(fighter.bombEff->isShown() || fighter.weaponEff->isShown());
}

// ---- bullets

StraightBullet& shoot(const std::string& bullet, Vec2 from) {
    auto& made = *instantiate(resources().prefab("Prefabs/Duel/Weapons/" + bullet))->get<StraightBullet>();
    made.OnFire(from, {1, 0});
    return made;
}

TEST(StraightBulletTest, FliesThroughLightAndWind) {
    WeaponDuel duel;
    Object& light = duel.ring.addBox("Untagged", {3, 10}, {2, 2});
    light.setLayer(0);
    light.get<Collider>()->setTrigger(true);
    const StraightBullet& staple = shoot("Revolver/RevolverBullet", {0, 10});
    duel.ring.steps(30);
    EXPECT_TRUE(staple.object().isShown());
}

TEST(NetworkballTest, VanishesAFewStepsAfterItsFirstTouch) {
    const struct {
        const char *bullet, *touched;
        int steps;
        bool bursts;
    } cases[] = {{"Gatling/GatlingBullet", "mur", 4, true},
                 {"Gatling/GatlingBullet", "arme", 3, true},
                 {"Arc/Arrow", "mur", 7, true},
                 {"Microphone/MicrophoneBullet", "mur", 2, false},
                 {"MegaBuster/MegaBusterBullet", "arme", 1, false}};
    for (const auto& one : cases) {
        WeaponDuel duel;
        duel.ring.addBox(one.touched, {3, 10}, {2, 4});
        StraightBullet& bullet = shoot(one.bullet, {0, 10});
        const Body& body = *bullet.object().get<Body>();
        for (int shot = 0; shot < 2; ++shot) {
            duel.ring.steps(1);
            duel.stepsUntil([&] { return body.velocity().x < 5; });
            EXPECT_EQ(duel.stepsUntil([&] { return !bullet.IsGameObjectDirty(); }), one.steps) << one.bullet;
            const Ref<Object> burst = bullet.object().get<Networkball>()->shootExplosion;
            EXPECT_EQ(burst && burst->isShown(), one.bursts) << one.bullet;
            bullet.OnFire({0, 10}, {1, 0});
        }
    }
}

// ---- dashes

TEST(DashPoseTest, HeSlidesAlongTheFloorInHisPoseAndGetsUpAgain) {
    for (const Dash::Pose pose :
         {Dash::Pose::upright, Dash::Pose::headFirst, Dash::Pose::feetFirst, Dash::Pose::spinning}) {
        SCOPED_TRACE(static_cast<int>(pose));
        WeaponDuel duel(bat);
        duel.ring.steps(20);
        PlayerRoot& fighter = duel.ring.fighter();
        const float start = duel.place(0);
        Dash dash;
        dash.begin(fighter, pose);
        for (int i = 0; i < 30; ++i) {
            EXPECT_TRUE(dash.fly({20, -4}));
            duel.ring.steps(1);
            EXPECT_LT(widestGap(fighter), 0.2f);
        }
        EXPECT_NEAR(duel.place(0) - start, 12, 3);
        const Body& hips = *fighter.corpsDeAutreStick;
        const float headAhead = fighter.tranHead->position().x - hips.position().x;
        if (pose == Dash::Pose::spinning) {
            EXPECT_LT(hips.rotation(), -300);
        } else if (pose != Dash::Pose::upright) {
            EXPECT_GT(pose == Dash::Pose::headFirst ? headAhead : -headAhead, 0.9f);
        }
        dash.end();
        duel.ring.steps(100);
        EXPECT_TRUE(isStanding(fighter));
    }
}

TEST(DashPoseTest, AWallEndsIt) {
    WeaponDuel duel(bat);
    Dash dash;
    dash.begin(duel.ring.fighter(), Dash::Pose::headFirst);
    EXPECT_LT(duel.stepsUntil([&] { return !dash.fly({-45, 0}); }), 50);
    EXPECT_GT(duel.place(0), -40);
    EXPECT_LT(widestGap(duel.ring.fighter()), 0.2f);
}

}  // namespace
