#include "match/fighter/AbnormalState.h"
#include "common/fights/Ring.h"
#include "match/controls/IWeapon.h"
#include "match/fighter/AILogic.h"
#include "match/fighter/PlayerDirection.h"

#include <gtest/gtest.h>

namespace {

struct CountingWeapon : Component, IWeapon {
    void OnDisarm() override { object().hide(); }
    void ExitDisarm() override { object().show(); }
};
const Registered<CountingWeapon> registered("CountingWeapon");

struct AbnormalStateTest : testing::Test {
    Ring ring{{}};
    PlayerRoot& fighter = ring.fighter();
    BaseAbnormalState& state = *fighter.abnormalState;

    AbnormalStateTest() { ring.steps(50); }
    void seconds(float s) { ring.steps(static_cast<int>(std::lround(s / Clock::step))); }
};

TEST_F(AbnormalStateTest, ADizzyOneCannotSteerAndASecondTimeCountsFromItsOwnStart) {
    state.EnterAbnormalState(AbnormalType::Dizzy, 2);
    const Vec2 before = fighter.corpsDeAutreStick->position();
    ring.stick().pushed = {1, 0};
    seconds(1);
    EXPECT_LT(std::abs(fighter.corpsDeAutreStick->position().x - before.x), 1);
    state.EnterAbnormalState(AbnormalType::Dizzy, 0.5f);
    seconds(0.48f);
    EXPECT_TRUE(fighter.playerDirection->IsDizzy());
    EXPECT_EQ(fighter.tranHead->child(fighter.tranHead->childCount() - 1)->childCount(), 3u)
        << "one set of stars";
    seconds(0.04f);
    EXPECT_FALSE(fighter.playerDirection->IsDizzy());
    seconds(1);
    EXPECT_GT(fighter.corpsDeAutreStick->position().x - before.x, 1);
}

TEST_F(AbnormalStateTest, WhoHasVanishedStaysFrozenWhateverParalysesHim) {
    for (const bool paralysedFirst : {true, false}) {
        if (paralysedFirst) state.EnterAbnormalState(AbnormalType::Palsy, 0.3f);
        state.EnterAbnormalState(AbnormalType::Nihility, 1.5f);
        if (!paralysedFirst) state.EnterAbnormalState(AbnormalType::Palsy, 0.3f);
        ring.stick().pushed = {paralysedFirst ? -1.0f : 1.0f, 0};
        seconds(1.4f);
        for (const Body* body : fighter.object().allBelow<Body>())
            EXPECT_EQ(body->constraints(), Freeze::all);
        seconds(0.2f);
        for (const Body* body : fighter.object().allBelow<Body>())
            EXPECT_EQ(body->constraints(), Freeze::none);
        EXPECT_LT(widestGap(fighter), 0.05f);
    }
}

TEST_F(AbnormalStateTest, NobodyShrinksOrSwellsTwiceAndEachEndsByItself) {
    const auto head = [&] { return fighter.tranHead->localScale().x; };
    const auto leg = [&] { return fighter.tranLeftPied->localScale().x; };
    state.EnterAbnormalState(AbnormalType::Lessen, 1);
    state.EnterAbnormalState(AbnormalType::BigHead, 2);
    seconds(0.5f);
    state.EnterAbnormalState(AbnormalType::Lessen, 5);
    EXPECT_NEAR(head(), 1.4f, 1e-5f);
    EXPECT_FLOAT_EQ(leg(), 0.7f);
    EXPECT_LT(widestGap(fighter), 0.1f) << "he holds together";
    seconds(0.54f);
    EXPECT_NEAR(head(), 2, 1e-5f);
    EXPECT_FLOAT_EQ(leg(), 1);
    state.ExitAbnormalState(AbnormalType::BigHead);
    state.ExitAbnormalState(AbnormalType::BigHead);
    seconds(0.45f);
    EXPECT_NEAR(head(), 1, 1e-5f);
    seconds(2);
    EXPECT_TRUE(isStanding(fighter));
}

TEST_F(AbnormalStateTest, ABigHeadThatEndsWhileHeIsAwayStaysOn) {
    state.EnterAbnormalState(AbnormalType::BigHead, 1);
    seconds(0.8f);
    state.EnterAbnormalState(AbnormalType::Nihility, 5);
    seconds(1);
    state.ExitAbnormalState(AbnormalType::Nihility);
    EXPECT_LT(widestGap(fighter), 0.05f);
    seconds(0.5f);
    EXPECT_NEAR(fighter.tranHead->localScale().x, 1, 1e-5f);
}

TEST_F(AbnormalStateTest, OneWhoIsNotThereHangsStillAndCannotBeTouched) {
    const Vec2 before = fighter.tranHead->position2();
    state.EnterAbnormalState(AbnormalType::Nihility, 1);
    seconds(0.9f);
    EXPECT_LT(distance(fighter.tranHead->position2(), before), 0.01f);
    for (const Collider* part : fighter.object().allBelow<Collider>()) EXPECT_FALSE(part->isEnabled());
    seconds(0.2f);
    for (const Collider* part : fighter.object().allBelow<Collider>()) EXPECT_TRUE(part->isEnabled());
    seconds(2);
    EXPECT_TRUE(isStanding(fighter));
}

TEST_F(AbnormalStateTest, ADisarmedOneGetsBackAlsoWhatIsHidden) {
    Object& weapon = Object::make("weapon", &fighter.object());
    weapon.add<CountingWeapon>();
    state.EnterAbnormalState(AbnormalType::Disarm, 1);
    EXPECT_FALSE(weapon.isShown());
    seconds(1.04f);
    EXPECT_TRUE(weapon.isShown());
}

}  // namespace
