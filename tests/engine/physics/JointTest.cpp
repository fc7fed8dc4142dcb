#include "common/Ragdoll.h"
#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

struct JointTest : testing::Test {
    TestApp app;
};

TEST_F(JointTest, ARagdollHangsTogether) {
    Ragdoll r({0, 5});
    r.chest->setConstraints(Freeze::all);
    float widest = 0;
    for (int i = 0; i < 500; ++i) {
        app.steps(1);
        widest = std::max(widest, r.widestGap());
    }
    EXPECT_LT(widest, 0.005f);
    EXPECT_NEAR(r.chest->position().y, 6.45f, 0.005);
}

TEST_F(JointTest, ItHoldsWhenItsTorsoIsDragged) {
    Ragdoll r({0, 5});
    float jerk = 0, widest = 0;
    for (int i = 0; i < 50; ++i) {
        r.torso->moveBy({1.8f, 0});
        app.steps(1);
        (i < 2 ? jerk : widest) = std::max(i < 2 ? jerk : widest, r.widestGap());
    }
    EXPECT_LT(jerk, 0.08f) << "from rest to 90 units a second at once";
    EXPECT_LT(widest, 0.012f);
}

TEST_F(JointTest, AWeaponCaughtFromAfarIsJoinedAfterOneStep) {
    Ragdoll r({0, 5});
    build("wall", {5, 5}, R"({"BoxCollider": {"size": [1, 10]}})");
    Object& club = build("club", {10, 8}, R"({
        "Body": {"mass": 3}, "BoxCollider": {"size": [1.5, 0.2], "offset": [0.6, 0]}, "HingeJoint": {}})");
    club.setLayer(9);
    HingeJoint& grip = *club.get<HingeJoint>();
    grip.setConnectedBody(r.hands[0]);
    app.steps(1);
    EXPECT_LT(grip.gap(), 0.01f);
    EXPECT_LT(distance(r.torso->position(), {0, 6.1f}), 0.1f) << "the fighter is heavier and stays";
}

TEST_F(JointTest, AnglesAreTheOthersMinusItsOwn) {
    the<Physics>().setGravity({0, 0});
    Object& own = build("own", {0, 0}, R"({"Body": {"mass": 1}, "HingeJoint": {}})");
    Object& other = build("other", {0, 0}, R"({"Body": {"mass": 1}})");
    own.get<HingeJoint>()->setConnectedBody(other.get<Body>());
    app.steps(1);
    other.get<Body>()->turnTo(30);
    app.steps(1);
    EXPECT_NEAR(own.get<HingeJoint>()->angle(), 30, 0.1);
}

}  // namespace
