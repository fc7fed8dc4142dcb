// Weapons in which their fighter vanishes for a while.
#include "engine/object/World.h"
#include "engine/physics/Collider.h"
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
    bool isDizzy() const { return own.playerDirection->isDizzy; }
    WeaponDuel duel;
    PlayerRoot &own = duel.ring.fighter(), &foe = duel.ring.fighter(1);
};

TEST_F(RideTest, TheFireworkTakesHimAlongAndBurstsAtAWall) {
    use(80, {0.25f, 0.02f});
    const float start = place().x;
    duel.ring.steps(50);
    EXPECT_FALSE(isThere());
    EXPECT_NEAR(place().x, start + 15, 1);
    ASSERT_LT(duel.stepsUntil([&] { return isThere(); }), 160);
    EXPECT_TRUE(isDizzy()) << "it has hit nobody";
    EXPECT_LT(widestGap(own), 0.15f);
    duel.ring.steps(101);
    EXPECT_FALSE(isDizzy());
    EXPECT_LT(place().x, duel.ring.settings().halfWidth);
}

TEST_F(RideTest, TheFireworkIsSteered) {
    use(80, {0.25f, 0.1f});
    duel.ring.stick().pushed = {-0.2f, 0.15f};
    duel.ring.steps(60);
    const float before = place().x;
    duel.ring.steps(20);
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

TEST_F(RideTest, ThePianoFallsWhereHisRingIs) {
    foe.object().show();
    use(67, {0.25f, 0});
    EXPECT_FALSE(isThere());
    const float start = place().x;
    duel.ring.stick().pushed = {0.25f, 0};
    duel.ring.steps(251);
    EXPECT_TRUE(isThere());
    const Object* piano = nullptr;
    for (const Object* thing : the<World>().roots())
        if (thing->name() == "strike" && thing->isShown()) piano = thing;
    ASSERT_TRUE(piano);
    EXPECT_NEAR(piano->position().x, start + 5.5f, 0.3f);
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
