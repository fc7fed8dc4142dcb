// Weapons in which their fighter vanishes for a while.
#include "engine/object/World.h"
#include "engine/physics/Collider.h"
#include "match/fighter/brace.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct RideTest : testing::Test {
    explicit RideTest() { foe.object().hide(); }
    void use(int id, Vec2 aim) {
        duel.give(id);
        duel.ring.steps(151);
        duel.push(aim);
        duel.letGo();
    }
    bool isThere() const { return own.tranHead->get<Collider>()->isEnabled(); }
    Vec2 place() const { return own.corpsDeAutreStick->position(); }
    bool isDizzy() const { return own.playerDirection->IsDizzy(); }
    WeaponDuel duel;
    PlayerRoot &own = duel.ring.fighter(), &foe = duel.ring.fighter(1);
};

TEST_F(RideTest, TheFireworkTakesHimAlongAndBurstsAtAWall) {
    use(80, {0.25f, 0.02f});
    const float start = place().x;
    duel.ring.steps(50);
    EXPECT_FALSE(isThere());
    EXPECT_NEAR(place().x, start + 30, 1.5f);
    ASSERT_LT(duel.stepsUntil([&] { return isThere(); }), 160);
    EXPECT_TRUE(isDizzy()) << "it has hit nobody";
    EXPECT_LT(widestGap(own), 0.15f);
    const float wall = duel.ring.settings().halfWidth;
    for (const Body* part : own.object().allBelow<Body>())
        EXPECT_LT(part->position().x, wall) << part->object().name() << " is caught in the wall";
    duel.ring.steps(101);
    EXPECT_FALSE(isDizzy());
    EXPECT_LT(place().x, wall);
}

TEST_F(RideTest, HisFaceIsBlackUntilTheFireworkHasHitSomebody) {
    const auto isBlack = [&] { return own.tranHead->find("face/sooty") != nullptr; };
    use(80, {0.25f, 0});
    ASSERT_LT(duel.stepsUntil([&] { return isThere(); }), 210);
    EXPECT_TRUE(isBlack());
    duel.ring.steps(400);
    foe.object().show();
    duel.bringFoe(-6);
    duel.useSkill({-0.25f, 0});
    ASSERT_FALSE(isThere());
    ASSERT_LT(duel.stepsUntil([&] { return isThere(); }), 210);
    duel.ring.steps(3);
    EXPECT_LT(duel.health(1), 1);
    EXPECT_FALSE(isBlack());
}

TEST_F(RideTest, TheFireworkComesDownAgainFromTheEdgeOfThePicture) {
    const float middle = place().x;
    const struct {
        Vec2 up, down;
        int rises;  // steps until he steers down
    } flights[] = {{{0, 0.25f}, {0, -0.25f}, 5}, {{0.02f, 0.25f}, {0.1f, -0.22f}, 40}};
    for (const auto& [up, down, rises] : flights) {
        own.corpsDeAutreStick->teleportGroup({middle - place().x, 0});
        use(80, up);
        duel.ring.steps(rises);
        ASSERT_FALSE(isThere());
        duel.ring.stick().pushed = down;
        float highest = 0;
        for (int step = 0; step < 100 && !isThere(); ++step) {
            duel.ring.steps(1);
            highest = std::max(highest, place().y);
        }
        EXPECT_LT(highest, 20);
        EXPECT_TRUE(isThere() && place().y < 4) << "it bursts on the floor";
    }
}

TEST_F(RideTest, TheFireworkIsSteered) {
    use(80, {0.25f, 0.1f});
    duel.ring.stick().pushed = {-0.2f, 0.15f};
    duel.ring.steps(40);
    const float before = place().x;
    duel.ring.steps(10);
    EXPECT_LT(place().x, before - 3);
}

TEST_F(RideTest, EachDonutRollsWhereHeSteersAndGivesHimBackInOnePiece) {
    for (int tries = 0; tries < 4; ++tries) {
        use(23, {0.25f, 0});
        ASSERT_FALSE(isThere());
        const float start = place().x;
        const float side = tries % 2 ? 1.0f : -1.0f;
        duel.ring.stick().pushed = {0.1f * side, 0};
        duel.ring.steps(100);
        EXPECT_GT((place().x - start) * side, 6);
        duel.letGo();
        duel.ring.steps(155);
        EXPECT_TRUE(isThere());
        EXPECT_LT(widestGap(own), 0.15f);
        EXPECT_GT(place().y, 1);
        duel.ring.steps(100);
        EXPECT_TRUE(isStanding(own));
    }
}

TEST_F(RideTest, ADonutGoesUpAtItsOwnSpeedAndStaysThere) {
    for (const auto& [kind, speed] : {std::pair(0, 10.0f), {1, 5.0f}, {2, 5.0f}}) {
        duel.give(23).alwaysDraw(kind);
        use(23, {0.25f, 0});
        const float start = place().y;
        duel.ring.stick().pushed = {0, 0.05f};
        duel.ring.steps(25);
        duel.letGo();
        duel.ring.steps(50);
        EXPECT_NEAR(place().y, start + speed / 2, 0.3f) << kind;
    }
}

TEST_F(RideTest, InADonutHeSeesWhatABlowCostsHim) {
    duel.give(23).alwaysDraw(1);
    use(23, {0.25f, 0});
    own.barre->TakeDamage(0.1f);
    duel.ring.steps(1);
    const Object& health = *own.object().find("health/left");
    EXPECT_TRUE(health.isShown());
    EXPECT_TRUE(health.get<Sprite>()->isEnabled());
}

TEST_F(RideTest, AWeaponThatOnlyLiesInItsWayKillsNobodyInADonut) {
    constexpr int bananas = 19, marshmallow = 27;
    foe.object().show();
    for (const int held : {bananas, marshmallow}) {
        duel.give(held, 2);
        duel.give(23).alwaysDraw(1);
        duel.ring.steps(151);
        duel.bringFoe(4);
        own.barre->Hp = 1;
        duel.useSkill();
        duel.ring.stick().pushed = {0.25f, 0};
        duel.ring.steps(245);
        EXPECT_GT(duel.health(0), 0) << held;
        duel.letGo();
    }
}

TEST_F(RideTest, TheWaveRisesFiveUnitsRunsOneWayAndSweepsOthersAlong) {
    GameManager::Instance()->isNotHurtSetting = true;
    foe.object().show();
    use(72, {0.25f, 0});
    const Object& wave = *duel.find("wave");
    const Vec2 start = wave.position2();
    const float foeStart = duel.place(1);
    duel.ring.steps(65);
    EXPECT_LT(distance(wave.position2(), start + Vec2(0, 5)), 0.5f);
    duel.ring.stick().pushed = {-0.25f, 0};
    duel.ring.steps(75);
    EXPECT_NEAR(wave.position().x, start.x + 30, 3);
    EXPECT_GT(duel.place(1), foeStart + 3);
    duel.ring.steps(55);
    EXPECT_NEAR(place().x, duel.ring.settings().halfWidth - 1, 1) << "the wall has stopped it";
    EXPECT_LT(widestGap(own), 0.15f);
}

TEST_F(RideTest, WhoComesDownFromTheWaveOnSomebodyHurtsHimOnlyWhenHeSteers) {
    foe.object().show();
    use(72, {0.25f, 0});
    ASSERT_LT(duel.stepsUntil([&] { return !duel.weapons[1]->isUsingSkill(); }), 210);
    duel.bringFoe(1);
    const float health = duel.health(1);
    duel.ring.steps(200);
    EXPECT_EQ(duel.health(1), health);
    for (int step = 0; step < 100; ++step) duel.push({step % 50 < 25 ? 0.25f : -0.25f, 0});
    EXPECT_LT(duel.health(1), health);
}

TEST_F(RideTest, ARoundThatEndsOnTheWaveLeavesTheBoardSharp) {
    use(72, {0.25f, 0});
    duel.ring.steps(10);
    duel.weapons[1]->ResetWeapon();
    foe.object().show();
    duel.bringFoe(1);
    duel.ring.steps(100);
    EXPECT_LT(duel.health(1), 1);
}

TEST_F(RideTest, ThePianoFallsWhereHisRingIs) {
    // Pushed all the way it flies far, or to the enemy if he is there.
    for (const auto& [enemy, wanted] : {std::pair(-5.0f, 12.5f), std::pair(6.0f, 6.0f)}) {
        SCOPED_TRACE(enemy);
        foe.object().show();
        use(67, {0.25f, 0});
        EXPECT_FALSE(isThere());
        const float start = duel.weapon().position().x, stood = place().x;
        duel.bringFoe(enemy);
        duel.ring.stick().pushed = {0.25f, 0};
        duel.ring.steps(251);
        EXPECT_NEAR(place().x, stood, 0.2f);
        EXPECT_TRUE(isThere());
        const Object* piano = nullptr;
        for (const Object* thing : the<World>().roots())
            if (thing->name() == "strike" && thing->isShown()) piano = thing;
        ASSERT_TRUE(piano);
        EXPECT_NEAR(piano->position().x, start + wanted, 1);
        EXPECT_NEAR(duel.stepsUntil([&] { return !Game::isBraced(own); }), 50, 3) << "until it has landed";
    }
}

TEST(AlarmClockTest, ThePianoFallsOnWhomHeAimsAtThoughAnotherIsNearer) {
    WeaponDuel duel(67, 4);
    duel.ring.fighter(3).playerDirection->ChangeLayer(0);
    duel.ring.steps(151);
    const float start = duel.place(0), away[] = {0, -3, 7, 4};  // the last one is his friend
    duel.useSkill();
    duel.ring.stick().pushed = {0.25f, 0};
    for (int step = 0; step < 200; ++step) {
        for (size_t i = 1; i < 4; ++i)
            duel.ring.fighter(i).corpsDeAutreStick->teleportGroup({start + away[i] - duel.place(i), 0});
        duel.ring.steps(1);
    }
    EXPECT_NEAR(duel.find("aim")->position().x, start + 7, 0.5f);
}

TEST_F(RideTest, ANewWeaponBringsHimBack) {
    for (const int id : {80, 23, 67}) {
        use(id, {0.25f, 0.05f});
        duel.ring.steps(10);
        EXPECT_FALSE(isThere());
        duel.give(8);
        duel.ring.steps(1);
        EXPECT_TRUE(isThere()) << id;
    }
}

}  // namespace
