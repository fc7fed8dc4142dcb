#include "common/Scenery.h"
#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

const char* ball = R"({"Body": {"mass": 1, "angularDrag": 0}, "CircleCollider": {"radius": 0.5}})";

struct BodyTest : testing::Test {
    TestApp app;
    Body& make(const char* parts = ball, Vec2 at = {0, 0}) { return *build("thing", at, parts).get<Body>(); }
    void weightless() { the<Physics>().setGravity({0, 0}); }
};

TEST_F(BodyTest, FallsAndComesToRestOnTheFloor) {
    floorAt(0);
    Body& b = make(ball, {0, 3});
    app.steps(25);  // half a second
    EXPECT_NEAR(b.position().y, 3 - 9.81f / 8, 0.03);
    EXPECT_NEAR(b.object().position().y, b.position().y, 1e-5);
    app.steps(100);
    EXPECT_NEAR(b.position().y, 0.5f, 0.02);
    EXPECT_NEAR(b.velocity().length(), 0, 1e-3);
}

TEST_F(BodyTest, AForceActsForOneWholeStepAndAnImpulseAtOnce) {
    weightless();
    Body& b = make();
    b.addForce({100, 0});
    EXPECT_EQ(b.velocity(), Vec2(0, 0));
    app.steps(1);
    EXPECT_NEAR(b.velocity().x, 2, 1e-4) << "100 N on 1 kg for 0.02 s";
    app.steps(1);
    EXPECT_NEAR(b.velocity().x, 2, 1e-4);
    b.addImpulse({1, 0});
    EXPECT_NEAR(b.velocity().x, 3, 1e-4);
}

TEST_F(BodyTest, DragSlowsDownAsOneStepWould) {
    weightless();
    for (const float drag : {0.35f, 3.0f, 100.0f, 10000.0f}) {
        Body& b = make();
        b.setDrag(drag);
        b.setVelocity({10, 0});
        app.steps(1);
        EXPECT_NEAR(b.velocity().x, 10 / (1 + 0.02f * drag), 1e-3) << drag;
        b.object().destroy();
    }
}

TEST_F(BodyTest, AMoveRequestArrivesWithinTheStepAgainstGravityDragAndImpulses) {
    Body& b = make();
    b.setDrag(100);
    b.addImpulse({0, 50});
    b.moveTo({9, 9});
    b.moveTo({1, 2});
    b.turnTo(40);
    EXPECT_EQ(b.position(), Vec2(0, 0)) << "reads stay old until the simulation has run";
    app.steps(1);
    EXPECT_NEAR(distance(b.position(), {1, 2}), 0, 1e-4);
    EXPECT_NEAR(b.rotation(), 40, 1e-2);
    EXPECT_NEAR(b.velocity().x, 50, 1e-2) << "it keeps the speed of the move";
}

TEST_F(BodyTest, ARequestToThePresentPlaceHoldsStill) {
    Body& b = make();
    for (int i = 0; i < 50; ++i) {
        b.moveTo(b.position());
        app.steps(1);
    }
    EXPECT_NEAR(b.position().length(), 0, 1e-4);
}

TEST_F(BodyTest, AMoveArrivesAlsoWhenTheCentreOfMassLiesElsewhere) {
    weightless();
    Body& b = make(
        R"({"Body": {"mass": 1, "angularDrag": 0}, "BoxCollider": {"size": [0.2, 2], "offset": [0, 1]}})");
    b.setAngularVelocity(400);
    b.moveTo({0.5f, 0});
    app.steps(1);
    EXPECT_NEAR(distance(b.position(), {0.5f, 0}), 0, 2e-3);
}

TEST_F(BodyTest, MassStaysAsSetWhateverElseChanges) {
    Body& b = make();
    EXPECT_FLOAT_EQ(b.mass(), 1);
    const auto pushed = [&] {
        b.setVelocity({0, 0});
        b.addImpulse({6, 0});
        return 6 / b.velocity().x;
    };
    b.setMass(3);
    EXPECT_NEAR(pushed(), 3, 1e-4);
    b.setConstraints(Freeze::rotation);
    EXPECT_NEAR(pushed(), 3, 1e-4);
    b.object().get<CircleCollider>()->setOffset({0.5f, 0});
    EXPECT_NEAR(pushed(), 3, 1e-4);
    b.setType(BodyType::fixed);
    b.setType(BodyType::dynamic);
    EXPECT_NEAR(pushed(), 3, 1e-4);
    b.object().setLocalScale({2, 2, 1});
    EXPECT_NEAR(pushed(), 3, 1e-4);
}

TEST_F(BodyTest, MadeFixedInFlightItHoldsWhatHangsOnIt) {
    weightless();
    Body& b = make();
    Body& hung = make();
    hung.object().add<HingeJoint>().setConnectedBody(&b);
    b.setVelocity({0, 5});
    hung.setVelocity({0, 5});
    b.setType(BodyType::fixed);
    app.steps(50);
    EXPECT_NEAR(hung.position().y, 0, 0.05f);
}

TEST_F(BodyTest, AFixedOnePutElsewhereWithItsGroupIsThereWhenItFallsAgain) {
    weightless();
    Body& b = make();
    Body& hung = make();
    hung.object().add<HingeJoint>().setConnectedBody(&b);
    b.setType(BodyType::fixed);
    app.steps(1);
    hung.teleportGroup({15, 2});
    EXPECT_EQ(b.object().position2(), Vec2(15, 2));
    b.setType(BodyType::dynamic);
    app.steps(1);
    EXPECT_NEAR(distance(b.position(), {15, 2}), 0, 1e-3f);
    EXPECT_NEAR(distance(hung.position(), {15, 2}), 0, 1e-3f);
}

TEST_F(BodyTest, AFixedOneThatWasTurnedStaysWhenItIsThrown) {
    Body& b = make();
    b.setType(BodyType::fixed);
    app.steps(1);
    b.turnBy(10);
    app.steps(1);
    b.setVelocity({5, 5});
    b.setAngularVelocity(90);
    app.steps(50);
    EXPECT_EQ(b.position(), Vec2(0, 0));
    EXPECT_NEAR(b.rotation(), 10, 0.01f);
}

TEST_F(BodyTest, ABodyWithoutColliderHasItsMassToo) {
    weightless();
    Body& b = make(R"({"Body": {"mass": 0.018}})");
    b.addImpulse({0.018f, 0});
    EXPECT_NEAR(b.velocity().x, 1, 1e-4);
}

TEST_F(BodyTest, ShownAgainItStartsAtRestAndOutOfTheSimulationItKeepsItsSpeed) {
    weightless();
    Body& b = make();
    b.setVelocity({3, 0});
    b.setSimulated(false);
    app.steps(5);
    EXPECT_EQ(b.position(), Vec2(0, 0));
    b.setSimulated(true);
    EXPECT_EQ(b.velocity(), Vec2(3, 0));
    b.addForce({100, 0});
    b.object().hide();
    b.object().show();
    app.steps(1);
    EXPECT_EQ(b.velocity(), Vec2(0, 0));
}

TEST_F(BodyTest, PlacedByItsObjectItJumpsAndKeepsItsSpeed) {
    weightless();
    floorAt(-5);
    Object& root = Object::make("root");
    Body& b = *build("thing", {0, 0}, ball, &root).get<Body>();
    b.setVelocity({1, 0});
    app.steps(1);
    b.object().setPosition(Vec2(7, 7));
    EXPECT_EQ(b.position(), Vec2(7, 7));
    EXPECT_EQ(b.velocity(), Vec2(1, 0));
    root.move({0, 100, 0});
    app.steps(1);
    EXPECT_NEAR(distance(b.position(), {7.02f, 107}), 0, 1e-4)
        << "everything below a moved object moves along";
    EXPECT_EQ(root.position(), Vec3(0, 100, 0)) << "the simulation moves the body's own object only";
}

TEST_F(BodyTest, BodiesBelowAMovingBodyGoTheirOwnWay) {
    weightless();
    Body& upper = make();
    Body& lower = *build("below", {0, 5}, ball, &upper.object()).get<Body>();
    Object& lamp = Object::make("lamp", &upper.object());
    upper.setVelocity({1, 0});
    app.steps(50);
    EXPECT_NEAR(lower.object().position().x, 0, 1e-4);
    EXPECT_NEAR(lamp.position().x, 1, 1e-3);
}

TEST_F(BodyTest, TurnsKeepHalfTurnsScaleAndDepth) {
    weightless();
    Body& b = make();
    b.object().setRotation(Rotation::euler({0, 180, 0}));
    b.object().setLocalScale({2, 1, 1});
    b.object().setPosition(Vec3(0, 0, 4));
    b.setAngularVelocity(90);
    app.steps(50);
    EXPECT_NEAR(b.rotation(), 90, 0.1);
    EXPECT_NEAR(b.object().right().y, -1, 1e-2) << "mirrored, right points left at first and then down";
    EXPECT_LT(b.object().affine().area(), 0);
    EXPECT_EQ(b.object().position().z, 4);
    EXPECT_EQ(b.object().localScale(), Vec3(2, 1, 1));
}

TEST_F(BodyTest, FullTurnsAreCounted) {
    weightless();
    Body& b = make();
    b.setAngularVelocity(720);
    app.steps(75);
    EXPECT_NEAR(b.rotation(), 1080, 0.5);
}

}  // namespace
