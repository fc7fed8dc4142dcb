#include "common/Ragdoll.h"
#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

class BreakWitness : public Component {
public:
    void jointBroken(Joint& joint) override {
        ++broken;
        jointStillHeld = joint.raw();
        jointFound = object().get<HingeJoint>();
    }
    int broken = 0;
    bool jointStillHeld = false, jointFound = false;
};
const Registered<BreakWitness> breakWitness("BreakWitness");

struct JointTest : testing::Test {
    TestApp app;
    void weightless() { the<Physics>().setGravity({0, 0}); }
    Body& weight(Vec2 at, float mass = 1) {
        return *build("weight", at,
                      fmt::format(R"({{"Body": {{"mass": {}}}, "CircleCollider": {{"radius": 0.2}}}})", mass))
                    .get<Body>();
    }
    template <class J> J& join(Body& own, Body* other, const std::string& fields = "{}") {
        Object& o = own.object();
        o.hide();
        J& joint = o.add<J>();
        setFields(joint, Value::parse(fields));
        o.show();
        if (other) joint.setConnectedBody(other);
        return joint;
    }
};

TEST_F(JointTest, WhatIsLightBetweenTwoHeavyBodiesIsNotPulledOff) {
    weightless();
    Body &left = weight({-1, 0}, 50), &middle = weight({0, 0}, 0.01f), &right = weight({1, 0}, 50);
    const HingeJoint& first = join<HingeJoint>(left, &middle, R"({"anchor": [1, 0]})");
    const HingeJoint& second = join<HingeJoint>(right, &middle, R"({"anchor": [-1, 0]})");
    for (int i = 0; i < 20; ++i) {
        left.setVelocity({-10, 0});
        right.setVelocity({10, 0});
        app.steps(1);
        ASSERT_LE(std::max(first.gap(), second.gap()), 0.05f) << "in step " << i;
    }
}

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

TEST_F(JointTest, ALightHeadBetweenAWallAndAHeavyChestStaysOn) {
    weightless();
    build("wall", {3, 0}, R"({"BoxCollider": {"size": [1, 10]}})");
    Body &head = weight({1, 0}, 0.1f), &chest = weight({0.4f, 0}, 10);
    HingeJoint& neck =
        join<HingeJoint>(head, &chest, R"({"anchor": [-0.3, 0], "connectedAnchor": [0.3, 0]})");
    for (Body* body : {&head, &chest}) body->setVelocity({25, 0});
    float widest = 0;
    for (int i = 0; i < 50; ++i) {
        app.steps(1);
        widest = std::max(widest, neck.gap());
    }
    EXPECT_LT(chest.velocity().x, 5) << "the wall has stopped both";
    EXPECT_LT(widest, 0.15f);
}

TEST_F(JointTest, WhatWasSqueezedIsNotShotAwayWhenItIsFree) {
    build("floor", {0, -0.5f}, R"({"BoxCollider": {"size": [9, 1]}})");
    std::vector<Body*> column;
    for (const float height : {0.5f, 1.5f, 2.5f, 3.5f}) {
        const char* part = R"({"Body": {"mass": 2}, "BoxCollider": {"size": [0.6, 0.98]}})";
        Body& next = *build("part", {0, height}, part).get<Body>();
        if (!column.empty())
            join<HingeJoint>(next, column.back(), R"({"anchor": [0, -0.5], "connectedAnchor": [0, 0.5],
                "limits": {"min": 0, "max": 0}, "useLimits": true})");
        column.push_back(&next);
    }
    Object& press = build("press", {0, 4.5f}, R"({"Body": {"type": "kinematic"}, "BoxCollider": {}})");
    for (int i = 0; i < 40; ++i) {
        press.move({0, -0.02f, 0});
        app.steps(1);
    }
    press.hide();
    for (int i = 0; i < 10; ++i) {
        app.steps(1);
        for (const Body* part : column) ASSERT_LT(part->velocity().length(), 100) << "step " << i;
    }
}

// Whatever whirls elsewhere, in every other step.
TEST_F(JointTest, WhoLandsHardStaysDown) {
    build("floor", {0, -0.5f}, R"({"BoxCollider": {"size": [9, 1]}})");
    Body& top = weight({50, 0}, 1);
    join<HingeJoint>(top, nullptr);
    float highest = 0;
    for (int i = 0; i < 30; ++i) {
        Ragdoll r({0, 1 + 0.01f * static_cast<float>(i)});
        for (Body* part : r.parts) part->setVelocity({0, -12});
        for (int step = 0; step < 20; ++step) {
            top.setAngularVelocity(step % 2 == 0 ? 10000 : 0);
            app.steps(1);
            highest = std::max(highest, r.torso->velocity().y);
        }
        r.root.destroy();
    }
    EXPECT_LT(highest, 5);  // units a second
}

TEST_F(JointTest, TheForceOnAStrainedJointIsToldAsOnAnyOther) {
    Body& bob = weight({0, 0}, 2);
    HingeJoint& hinge = join<HingeJoint>(bob, nullptr);
    app.steps(50);
    EXPECT_NEAR(hinge.reactionForce().length(), 19.62f, 0.2f);
    Body& top = weight({5, 0}, 1);
    join<HingeJoint>(top, nullptr);
    top.setAngularVelocity(10000);
    app.steps(5);
    EXPECT_NEAR(hinge.reactionForce().length(), 19.62f, 0.2f);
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

TEST_F(JointTest, AnAutomaticOneHoldsWhereItIsWhenEitherBodyChangesItsSize) {
    weightless();
    Body &own = weight({0, 0}), &other = weight({2, 0});
    const HingeJoint& joint = join<HingeJoint>(own, &other, R"({"anchor": [1.5, 0], "automatic": true})");
    app.steps(1);
    for (Body* resized : {&other, &own})
        for (const float size : {0.5f, 1.0f}) {
            resized->object().setLocalScale({size, size, 1});
            app.steps(1);
            EXPECT_LT(joint.gap(), 0.001f);
            EXPECT_LT(distance(own.position(), {0, 0}) + distance(other.position(), {2, 0}), 0.001f);
        }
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

TEST_F(JointTest, WithoutAPartnerItHoldsToTheWorldWhereItStands) {
    Body& w = weight({2, 3});
    w.object().add<HingeJoint>();
    app.steps(50);
    EXPECT_NEAR(distance(w.position(), {2, 3}), 0, 0.005);
    w.object().setPosition(Vec2(5, 5));
    w.object().hide();
    w.object().show();
    app.steps(50);
    EXPECT_NEAR(distance(w.position(), {5, 5}), 0, 0.005);
}

TEST_F(JointTest, HiddenAndShownAgainItHoldsAtTheSamePoints) {
    weightless();
    Body &own = weight({0, 0}), &other = weight({1, 0});
    auto& joint = join<HingeJoint>(own, &other, R"({"anchor": [0.5, 0], "connectedAnchor": [-0.5, 0],
        "limits": {"min": -10, "max": 10}, "useLimits": true})");
    app.steps(1);
    other.object().hide();
    own.addImpulse({0, 0.4f});
    app.steps(5);
    EXPECT_GT(own.position().y, 0.03f) << "a joint to a hidden body holds nothing";
    other.object().setDegrees(300);
    other.object().show();
    app.steps(30);
    EXPECT_LT(joint.gap(), 0.002f);
    EXPECT_NEAR(distance(own.object().toWorld({0.5f, 0}), other.object().toWorld({-0.5f, 0})), 0, 0.002);
    EXPECT_LT(std::fabs(joint.angle()), 11);
    other.object().destroy();
    own.setVelocity({0, 1});
    app.steps(50);
    EXPECT_NEAR(own.velocity().y, 1, 1e-3) << "with its partner gone it does not cling to the world";
}

TEST_F(JointTest, AnchorsAndLimitsChangeInEveryStep) {
    weightless();
    Body &own = weight({0, 0}, 50), &other = weight({0, -1});
    auto& joint = join<HingeJoint>(own, &other, R"({"connectedAnchor": [0, 1]})");
    const b2Joint* made = nullptr;
    for (int i = 0; i < 100; ++i) {
        joint.setAnchor({0.005f * static_cast<float>(i), 0});
        app.steps(1);
        if (!made) made = joint.raw();
        ASSERT_EQ(joint.raw(), made) << "it is changed, not made anew";
        ASSERT_LT(joint.gap(), 0.01f);
    }
    own.object().setLocalScale({2, 2, 1});
    app.steps(20);
    EXPECT_NEAR(distance(own.object().toWorld(joint.anchor()), other.object().toWorld({0, 1})), 0, 0.01)
        << "anchors follow the scale";
}

TEST_F(JointTest, LimitsThatShutOutTheAngleCloseInWithoutSnapping) {
    weightless();
    Body &thigh = weight({0, 0}, 2), &shin = weight({0, -0.8f}, 1);
    auto& knee = join<HingeJoint>(shin, &thigh, R"({"anchor": [0, 0.4], "connectedAnchor": [0, -0.4]})");
    app.steps(1);
    knee.setLimits({-90, 0});
    shin.turnTo(80);
    app.steps(1);
    for (Body* b : {&shin, &thigh}) b->setVelocity({0, 0}), b->setAngularVelocity(0);
    float before = knee.angle(), fastest = 0, widest = 0;
    EXPECT_LT(before, -40);
    knee.setLimits({0, 90});
    int steps = 0;
    while (knee.angle() < -3 && ++steps < 50) {
        app.steps(1);
        fastest = std::max(fastest, knee.angle() - before);
        widest = std::max(widest, knee.gap());
        before = knee.angle();
    }
    EXPECT_LT(steps, 12);
    EXPECT_LT(fastest, 20);
    EXPECT_LT(widest, 0.01f);
}

TEST_F(JointTest, BodiesThatWindUpAreResetWithoutUnwinding) {
    weightless();
    Body &chest = weight({0, 0}, 3), &arm = weight({0, -1});
    auto& shoulder = join<HingeJoint>(arm, &chest, R"({"anchor": [0, 1]})");
    app.steps(1);
    arm.setAngularVelocity(1500);
    for (int i = 0; i < 100; ++i) {
        arm.setAngularVelocity(1500);
        app.steps(1);
    }
    EXPECT_GT(std::fabs(shoulder.angle()), 720);
    shoulder.setLimits({-20, 20});
    for (Body* b : {&chest, &arm}) b->setVelocity({0, 0}), b->setAngularVelocity(0);
    chest.teleport({0, 0}, 0);
    arm.teleport({0, -1}, 0);
    app.steps(5);
    EXPECT_NEAR(shoulder.angle(), 0, 1);
    EXPECT_LT(arm.angularVelocity(), 10);
    EXPECT_LT(distance(arm.position(), {0, -1}), 0.01f);
}

TEST_F(JointTest, WhatHasTurnedFreelyTakesTheShorterWayBackIntoItsLimits) {
    weightless();
    Body &hand = weight({0, 0}, 50), &club = weight({1, 0});
    auto& grip = join<HingeJoint>(
        club, &hand, R"({"anchor": [-1, 0], "limits": {"min": -20, "max": 20}, "useLimits": true})");
    app.steps(1);
    grip.setUseLimits(false);
    club.setAngularVelocity(1500);
    while (club.rotation() < 360 + 60) app.steps(1);
    club.setAngularVelocity(0);
    club.setVelocity({});
    grip.setUseLimits(true);
    app.steps(50);
    EXPECT_NEAR(club.rotation() - hand.rotation(), 360, 25);
}

TEST_F(JointTest, AJerkInAnySubstepBreaksItAndItIsGoneBeforeAnybodyHears) {
    weightless();
    Body& w = weight({0, 0});
    auto& witness = w.object().add<BreakWitness>();
    Ref<HingeJoint> joint = &join<HingeJoint>(w, nullptr, R"({"breakForce": 500})");
    w.addForce({400, 0});
    app.steps(1);
    EXPECT_EQ(witness.broken, 0);
    w.addImpulse({5, 0});  // 1,000 N for a substep
    app.steps(1);
    EXPECT_EQ(witness.broken, 1);
    EXPECT_FALSE(witness.jointStillHeld);
    EXPECT_FALSE(witness.jointFound);
    EXPECT_FALSE(joint) << "who held it, holds nothing";
    app.steps(5);
    EXPECT_EQ(witness.broken, 1);
    EXPECT_EQ(w.object().get<HingeJoint>(), nullptr);
    EXPECT_EQ(app.log, std::vector<std::string>());
}

TEST_F(JointTest, TheLighterGroupComesAndOneGroupStays) {
    weightless();
    Body &a = weight({0, 0}, 5), &b = weight({1, 0}, 1), &c = weight({9, 0}, 3);
    join<HingeJoint>(a, &b, R"({"anchor": [1, 0]})");
    app.steps(1);
    auto& joint = join<HingeJoint>(b, &c);
    app.steps(1);
    EXPECT_NEAR(distance(b.position(), {1, 0}), 0, 0.01) << "the hand is lighter, but the fighter isn't";
    EXPECT_NEAR(distance(c.position(), {1, 0}), 0, 0.01);
    EXPECT_LT(joint.gap(), 0.01f);
}

TEST_F(JointTest, TheOtherKindsHoldWhatTheyPromise) {
    weightless();
    Body &hub = weight({0, 0}, 1000), &stuck = weight({2, 0}), &rod = weight({0, 3}),
         &spring = weight({-3, 0}), &pulled = weight({5, 5});
    join<FixedJoint>(stuck, &hub, R"({"anchor": [-2, 0]})");
    join<DistanceJoint>(rod, &hub, R"({"distance": 3})");
    join<SpringJoint>(spring, &hub, R"({"distance": 2, "frequency": 2, "damping": 1})");
    join<RelativeJoint>(hub, &pulled, R"({"place": [5, 6], "maxForce": 100})");
    app.steps(1);
    for (Body* b : {&stuck, &rod}) b->addImpulse({0, 2});
    stuck.addAngularImpulse(1);
    app.steps(100);
    EXPECT_NEAR(distance(stuck.position(), hub.object().toWorld({2, 0})), 0, 0.01);
    EXPECT_NEAR(stuck.rotation(), hub.rotation(), 0.5);
    EXPECT_NEAR(distance(rod.position(), hub.position()), 3, 0.01);
    EXPECT_NEAR(distance(spring.position(), hub.position()), 2, 0.05);
    EXPECT_NEAR(distance(pulled.position(), hub.object().toWorld({5, 6})), 0, 0.05);
}

}  // namespace
