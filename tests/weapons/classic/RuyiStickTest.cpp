#include "match/weapons/WeaponDuel.h"

#include "engine/physics/Collider.h"

#include <gtest/gtest.h>

namespace {

struct RuyiStickTest : testing::Test {
    enum Skill { zoom, flight };
    // Uses its skill when it is ready, whichever it is, until it has been this one; it runs then.
    void use(Skill wanted) {
        for (int tries = 0; tries < 40; ++tries) {
            duel.stepsUntil([&] { return duel.shows("long") || duel.shows("bubbles"); });
            const Skill ready = duel.shows("long") ? zoom : flight;
            duel.push();
            duel.letGo();
            if (ready == wanted) return;
        }
        FAIL() << "chance never wants it";
    }
    float length() const { return duel.weapon().get<BoxCollider>()->boxSize().x; }
    float height() const { return duel.ring.fighter().corpsDeAutreStick->position().y; }

    WeaponDuel duel{47, 1};
    Object& bubble = *duel.ring.fighter().object().find("bubble");
};

TEST_F(RuyiStickTest, GrowsForTwoSecondsWithItsHitBox) {
    const float rest = length();
    EXPECT_FLOAT_EQ(rest, 4.8f);
    use(zoom);
    duel.ring.steps(50);
    EXPECT_GT(length(), 2 * rest);
    EXPECT_NEAR(duel.weapon().find("picture")->localScale().x, length() / rest, 0.01f);
    duel.ring.steps(51);
    EXPECT_NEAR(length(), rest, 0.01f);
    EXPECT_FALSE(bubble.isShown());
}

TEST_F(RuyiStickTest, WhoTurnsRoundWhileItIsLongOrShrinksStaysOnTheFloor) {
    constexpr float jump = 4;
    for (const float way : {1.0f, -1.0f}) {
        use(zoom);
        const float before = height();
        for (int step = 0; step < 150; ++step) {
            duel.push({(step / 25 % 2 ? -0.25f : 0.25f) * way, 0});
            EXPECT_LT(height(), before + jump) << step << " steps after a use to " << way;
        }
    }
}

TEST_F(RuyiStickTest, TheBubbleCarriesHimWhereHeSteersAndHangsStillWhenHeRests) {
    use(flight);
    ASSERT_TRUE(bubble.isShown());
    const float before = height();
    duel.ring.stick().pushed = {0.2f, 0.15f};
    duel.ring.steps(100);
    EXPECT_GT(height(), before + 2);
    EXPECT_LT(height(), before + 12);
    duel.letGo();
    duel.ring.steps(50);
    const Vec2 hangs = bubble.position2();
    duel.ring.steps(50);
    EXPECT_EQ(bubble.position2(), hangs);
    EXPECT_LT(distance(duel.ring.fighter().tranLeftPied->position2(), hangs), 1.2f);
    duel.ring.steps(50);
    EXPECT_FALSE(bubble.isShown());
    duel.ring.steps(150);
    EXPECT_LT(height(), before + 1) << "he is down again";
}

TEST_F(RuyiStickTest, TheBubbleStaysUprightAndFacesWhereHeSteers) {
    use(flight);
    const std::pair<Vec2, float> mirrored[] = {{{0.25f, 0}, -1}, {{}, -1}, {{0, 0.25f}, 1}};
    for (const auto& [way, scale] : mirrored) {
        for (int step = 0; step < 20; ++step) duel.push(way);
        EXPECT_EQ(bubble.find("picture")->localScale().x, scale);
        EXPECT_NEAR(bubble.degrees(), 0, 0.1f);
    }
}

TEST_F(RuyiStickTest, BeginsEachRoundAboveHisFeet) {
    for (int round = 0; round < 2; ++round) {
        const float feet = duel.ring.fighter().tranLeftPied->position().y;
        for (const float end : {-2.4f, 2.4f}) EXPECT_GT(duel.weapon().toWorld({end, 0}).y, feet) << round;
        duel.weapon().setDegrees(-90);
        duel.give(47);
    }
}

TEST_F(RuyiStickTest, ANewRoundOrWeaponEndsTheFlight) {
    use(flight);
    duel.give(47);
    EXPECT_FALSE(bubble.isShown());
    const Ref<Object> gone = &bubble;
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_FALSE(gone);
    EXPECT_TRUE(duel.ring.fighter().tranHandRight->get<HingeJoint>()->usesLimits());
}

}  // namespace
