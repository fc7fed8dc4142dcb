#include "common/Ragdoll.h"
#include "common/TestApp.h"

#include "engine/physics/Effector.h"

#include <gtest/gtest.h>

namespace {

// Counts what touches it.
class Counter : public Component {
public:
    void triggerEnter(Collider& other) override { ++count, last = other.object().name(); }
    void triggerExit(Collider&) override { --inside, ++left; }
    void collisionEnter(const Collision& c) override {
        ++count, speed = c.relativeVelocity, points = c.points;
    }
    void collisionExit(const Collision&) override { ++left; }
    void jointBroken(Joint&) override { ++broken; }
    int count = 0, left = 0, inside = 0, broken = 0;
    std::string last;
    Vec2 speed;
    std::vector<Vec2> points;
};
const Registered<Counter> counter("PhysicsCounter");

struct PhysicsTest : testing::Test {
    TestApp app;
    const char* ball = R"({"Body": {"mass": 1, "angularDrag": 0}, "CircleCollider": {"radius": 0.5}})";
    const char* crate = R"({"Body": {"mass": 1}, "BoxCollider": {"size": [1, 1]}})";
    const char* area = R"({"BoxCollider": {"size": [1, 1], "trigger": true}})";
    const char* block = R"({"BoxCollider": {"size": [1, 1]}})";
    void weightless() { the<Physics>().setGravity({0, 0}); }
};

// ---- what game code moves

TEST_F(PhysicsTest, APlatformMovedByCodeCarriesAndStrikes) {
    Object& platform = build("platform", {0, -0.5f}, R"({"BoxCollider": {"size": [6, 1]}})");
    Body& rider = *build("rider", {0, 0.5f}, crate).get<Body>();
    weightless();
    the<Physics>().setGravity({0, -10});
    app.steps(20);
    for (int i = 0; i < 100; ++i) {
        platform.move({0.04f, 0, 0});
        EXPECT_NEAR(platform.position().x, 0.04f * static_cast<float>(i + 1), 1e-4)
            << "code reads the new place at once";
        app.steps(1);
    }
    EXPECT_NEAR(rider.position().x, 3.5f, 0.05) << "friction needs half a second to take it along";
    EXPECT_NEAR(rider.velocity().x, 2, 0.05);

    Body& struck = *build("struck", {0, 5}, ball).get<Body>();
    Object& ram = build("ram", {-1.2f, 5}, block);
    app.steps(1);
    for (int i = 0; i < 5; ++i) {
        ram.move({0.2f, 0, 0});
        app.steps(1);
    }
    EXPECT_GT(struck.velocity().x, 9);
}

TEST_F(PhysicsTest, AFarMoveByCodeIsAJumpAndHitsNothingOnItsWay) {
    weightless();
    Body& b = *build("ball", {3, 0}, ball).get<Body>();
    Object& ram = build("ram", {0, 0}, block);
    app.steps(1);
    ram.move({6, 0, 0});
    app.steps(2);
    EXPECT_EQ(b.velocity(), Vec2(0, 0));
}

TEST_F(PhysicsTest, WhatIsPutInItsPlaceAsItAppearsHitsNothingOnItsWay) {
    weightless();
    Body& b =
        *build("ball", {0.45f, 0}, R"({"Body": {"mass": 1}, "CircleCollider": {"radius": 0.1}})").get<Body>();
    app.steps(1);
    Object& late = build("late", {0, 0}, R"({"BoxCollider": {"size": [0.2, 0.2]}})");
    late.move({0.9f, 0, 0});
    app.steps(2);
    EXPECT_EQ(b.velocity(), Vec2(0, 0));
}

// ---- touches without a dynamic body

TEST_F(PhysicsTest, TriggersAndMovedThingsReportFixedOnes) {
    Counter& fixedArea = build("area", {0, 0}, area).add<Counter>();
    build("floor", {0.9f, 0}, block);
    build("floor", {-0.9f, 0}, block).setLayer(8);
    Counter& other = build("other", {0.4f, 0}, area).add<Counter>();
    app.steps(1);
    EXPECT_EQ(fixedArea.count, 3) << "two floors and the other trigger";
    EXPECT_EQ(other.count, 2);
    app.steps(3);
    EXPECT_EQ(fixedArea.count, 3);
    other.object().move({0, 5, 0});
    app.steps(1);
    EXPECT_EQ(other.left, 2);

    Counter& solid = build("solid", {10, 0}, block).add<Counter>();
    Counter& mover =
        build("mover", {12, 0}, R"({"Body": {"type": "kinematic"}, "BoxCollider": {"size": [1, 1]}})")
            .add<Counter>();
    build("beside", {10.5f, 0}, block);
    app.steps(1);
    EXPECT_EQ(solid.count, 0) << "two fixed solid things report nothing";
    mover.object().get<Body>()->setVelocity({-20, 0});
    app.steps(2);
    EXPECT_EQ(solid.count, 0);
    EXPECT_EQ(mover.count, 1);
    EXPECT_EQ(mover.speed, Vec2(20, 0));
    EXPECT_EQ(mover.points.size(), 2u);
}

TEST_F(PhysicsTest, AFrozenBodyMeetsATrigger) {
    Counter& a = build("area", {0, 0}, area).add<Counter>();
    Body& b = *build("ball", {0, 0}, ball).get<Body>();
    b.setConstraints(Freeze::all);
    app.steps(1);
    EXPECT_EQ(a.count, 1);
}

// ---- fast things

TEST_F(PhysicsTest, TriggersCatchAHundredUnitsASecondAndSweptOnesAnySpeed) {
    weightless();
    const struct {
        float speed;
        bool swept;
    } cases[] = {{100, false}, {390, true}};
    for (const auto& c : cases) {
        Counter& wall = build("area", {0, 0}, R"({"BoxCollider": {"size": [0.2, 5]}})").add<Counter>();
        int caught = 0;
        for (int i = 0; i < 20; ++i) {
            Object& bullet = build("bullet", {-10 + 0.1f * static_cast<float>(i), 0},
                                   fmt::format(R"({{"Body": {{"mass": 0.1, "swept": {}, "velocity": [{}, 0]}},
                                       "CircleCollider": {{"radius": 0.15, "trigger": true}}}})",
                                               c.swept, c.speed));
            wall.count = wall.left = 0;
            app.steps(20);
            caught += wall.count == 1 && wall.left == 1;
            bullet.destroy();
        }
        EXPECT_EQ(caught, 20) << c.speed;
        wall.object().destroy();
    }
}

TEST_F(PhysicsTest, ASweptTriggerMovedByCodeReportsWhatItPassesButNotWhatAResetSkips) {
    Counter& apple = build("apple", {5, 0}, R"({"CircleCollider": {"radius": 0.3}})").add<Counter>();
    Object& monster = build("monster", {0, 0}, R"({"Body": {"type": "kinematic", "swept": true},
        "CircleCollider": {"radius": 0.5, "trigger": true}})");
    app.steps(1);
    monster.move({10, 0, 0});
    app.steps(1);
    EXPECT_EQ(apple.count, 1);
    monster.hide();
    monster.setPosition(Vec2(0, 0));
    monster.show();
    app.steps(1);
    EXPECT_EQ(apple.count, 1);
}

TEST_F(PhysicsTest, BulletsStopAtThinWalls) {
    weightless();
    build("wall", {5, 0}, R"({"BoxCollider": {"size": [0.1, 10]}})");
    Body& b = *build("bullet", {0, 0},
                     R"({"Body": {"mass": 0.1, "fast": true}, "CircleCollider": {"radius": 0.1}})")
                   .get<Body>();
    b.setVelocity({350, 0});
    app.steps(10);
    EXPECT_LT(b.position().x, 5);
}

// ---- dashes

TEST_F(PhysicsTest, NoPartGetsBehindAWallInADash) {
    floorAt(0);
    for (const float speed : {1.8f, 7.0f, 20.0f}) {
        build("wall", {30, 5}, R"({"BoxCollider": {"size": [0.5, 30]}})");
        Ragdoll r({0, 0.01f});
        app.steps(5);
        float widest = 0;
        for (int i = 0; i < 40; ++i) {
            for (Body* part : r.parts) part->moveBy({speed, 0});
            app.steps(1);
            widest = std::max(widest, r.widestGap());
            for (const Body* part : r.parts)
                ASSERT_LT(part->position().x, 30) << speed << " " << part->object().name();
        }
        EXPECT_GT(r.torso->position().x, 28) << speed;
        EXPECT_LT(widest, 0.25f) << speed;
        for (Body* part : r.parts) part->setVelocity({0, 0});
        app.steps(20);
        EXPECT_LT(r.widestGap(), 0.01f) << speed;
        r.root.destroy();
    }
}

TEST_F(PhysicsTest, ALongMoveOfOnePartTakesItsWholeGroupAlong) {
    weightless();
    Ragdoll r({0, 0});
    Counter& passed = build("coin", {10, 2.6f}, area).add<Counter>();
    build("sensor", {0, 1.1f}, R"({"CircleCollider": {"radius": 0.5, "trigger": true}})", &r.torso->object())
        .setLayer(8);
    r.torso->setVelocity({1, 0});
    app.steps(1);
    r.torso->moveBy({20, 3});
    app.steps(1);
    EXPECT_NEAR(distance(r.torso->position(), {20.02f, 4.1f}), 0, 0.05);
    EXPECT_LT(r.widestGap(), 0.01f);
    EXPECT_LT(r.torso->velocity().length(), 2) << "speeds stay";
    EXPECT_GE(passed.count, 1) << "its triggers report what they pass";
}

TEST_F(PhysicsTest, AGroupThatIsPutElsewhereGoesOnToWhatItWasAskedForThere) {
    weightless();
    Ragdoll r({0, 0});
    app.steps(1);
    const Vec2 before = r.torso->position();
    r.torso->moveBy({0.1f, 0});
    r.torso->teleportGroup({15, 2});
    app.steps(1);
    EXPECT_NEAR(distance(r.torso->position(), before + Vec2(15.1f, 2)), 0, 0.02);
    EXPECT_LT(r.widestGap(), 0.02f);
}

// ---- frozen bodies

TEST_F(PhysicsTest, AFrozenTorsoHardlyGivesWay) {
    Ragdoll r({0, 5});
    r.torso->setConstraints(Freeze::all);
    app.steps(50);
    const Vec2 before = r.torso->position();
    build("rock", {-3, before.y}, R"({"Body": {"mass": 5, "velocity": [20, 0], "gravityScale": 0},
        "CircleCollider": {"radius": 0.15}})");
    float farthest = 0;
    for (int i = 0; i < 50; ++i) {
        app.steps(1);
        farthest = std::max(farthest, distance(before, r.torso->position()));
    }
    EXPECT_GT(farthest, 0);
    EXPECT_LE(farthest, 0.0065f);
    EXPECT_EQ(r.torso->constraints(), Freeze::all);
}

TEST_F(PhysicsTest, AxesFreezeSingly) {
    const struct {
        int frozen;
        Vec2 moved;
    } cases[] = {
        {Freeze::x, {0, 1}}, {Freeze::y, {1, 0}}, {Freeze::position, {0, 0}}, {Freeze::none, {1, 1}}};
    weightless();
    for (const auto& c : cases) {
        Body& b = *build("ball", {3, 4}, ball).get<Body>();
        b.setConstraints(c.frozen);
        b.addImpulse({5, 5});
        b.setAngularVelocity(90);
        app.steps(10);
        EXPECT_NEAR(distance(b.position(), Vec2(3, 4) + c.moved), 0, 1e-3) << c.frozen;
        EXPECT_NEAR(b.rotation(), 18, 0.1);
        b.moveBy({1, 1});
        app.steps(1);
        EXPECT_NEAR(distance(b.position(), Vec2(3, 4) + c.moved * 2), 0, 2e-3)
            << "frozen axes ignore requests";
        b.teleport({9, 9}, 0);
        b.setVelocity({0, 0});
        app.steps(5);
        EXPECT_NEAR(distance(b.position(), {9, 9}), 0, 1e-3) << "it is pinned where it was put";
        b.release(Freeze::x);
        EXPECT_EQ(b.constraints(), c.frozen & ~Freeze::x);
        b.object().destroy();
    }
}

TEST_F(PhysicsTest, AMainBodyPlacedByCodeWhileTheLimbsAreFrozenStaysWhereItIsPut) {
    Ragdoll r({0, 5});
    for (Body* part : r.parts)
        if (part != r.torso) part->setConstraints(Freeze::all);
    r.torso->setType(BodyType::kinematic);
    for (int i = 0; i < 20; ++i) {
        r.torso->object().setPosition(Vec2(0.7f * static_cast<float>(i), 8));
        app.steps(1);
        ASSERT_NEAR(distance(r.torso->position(), {0.7f * static_cast<float>(i), 8}), 0, 1e-4);
    }
}

// ---- effectors

TEST_F(PhysicsTest, EffectorsPushEachBodyInsideOnceAndFollowShownAndHidden) {
    weightless();
    Object& wind = build("wind", {0, 0}, R"({"BoxCollider": {"size": [10, 10], "trigger": true},
        "AreaEffector": {"angle": 90, "strength": 50}})");
    Object& b = build("ball", {0, 0}, ball);
    build("second", {0.5f, 0}, R"({"CircleCollider": {"radius": 0.5}})", &b);
    Body& body = *b.get<Body>();
    app.steps(1);
    EXPECT_NEAR(body.velocity().y, 1, 1e-3);
    wind.hide();
    app.steps(1);
    EXPECT_NEAR(body.velocity().y, 1, 1e-3);
    wind.show();
    wind.get<AreaEffector>()->setMask(1u << 12);
    app.steps(1);
    EXPECT_NEAR(body.velocity().y, 1, 1e-3) << "the mask counts instead of the layers";
    b.setLayer(12);
    b.child(0)->setLayer(12);
    wind.get<AreaEffector>()->setAngle(0);
    app.steps(1);
    EXPECT_NEAR(body.velocity().x, 1, 1e-3);

    build("magnet", {20, 0}, R"({"CircleCollider": {"radius": 5, "trigger": true},
        "PointEffector": {"strength": -25}})");
    Body& iron = *build("iron", {22, 0}, ball).get<Body>();
    app.steps(1);
    EXPECT_NEAR(iron.velocity().x, -0.5f, 1e-3) << "25 newtons on 1 kg for 0.02 s, towards the centre";
}

// ---- queries

TEST_F(PhysicsTest, RaysAndOverlapsSeeWhatChangedAMomentAgo) {
    const Physics& physics = the<Physics>();
    Object& trigger = build("zone", {5, 0}, area);
    Object& wall = build("wall", {8, 0}, block);
    RayHit hit = physics.ray({0, 0}, {2, 0}, 10);
    EXPECT_EQ(hit.object(), &trigger) << "triggers count";
    EXPECT_NEAR(distance(hit.point, {4.5f, 0}), 0, 1e-4);
    EXPECT_NEAR(hit.distance, 4.5f, 1e-4);
    EXPECT_EQ(physics.ray({5, 0}, {1, 0}, 10).object(), &trigger) << "one that starts inside reports it";
    EXPECT_EQ(physics.ray({5, 0}, {0, 0}, 0).object(), &trigger);
    EXPECT_FALSE(physics.ray({0, 9}, {0, 0}, 10));
    EXPECT_FALSE(physics.ray({0, 0}, {1, 0}, 4));
    EXPECT_FALSE(physics.ray({0, 1e12f}, {0, -1}, 10)) << "so far out, it has no length";
    EXPECT_EQ(physics.ray({0, 0}, {1, 0}, 4).point, Vec2(0, 0));
    wall.setLayer(10);
    EXPECT_EQ(physics.ray({0, 0}, {1, 0}, 10, 1u << 10).object(), &wall);
    trigger.setPosition(Vec2(50, 0));
    EXPECT_EQ(physics.ray({0, 0}, {1, 0}, 10).object(), &wall);

    Object& body = build("body", {8, 0.3f}, ball);
    build("own", {8, 0}, R"({"CircleCollider": {"radius": 2}})", &body);
    using Found = std::vector<Collider*>;
    EXPECT_EQ(physics.overlapping(*body.get<Collider>()), (Found{wall.get<Collider>()}));
    EXPECT_EQ(physics.overlapping(*body.get<Collider>(), {true, 1u << 3, true}), Found());
    trigger.setPosition(Vec2(8, 0));
    EXPECT_EQ(physics.overlapping(*body.get<Collider>()),
              (Found{trigger.get<Collider>(), wall.get<Collider>()}));
    EXPECT_EQ(physics.overlapping(*body.get<Collider>(), {false, 0, false}), (Found{wall.get<Collider>()}));
    wall.destroy();
    EXPECT_EQ(physics.overlapping(*body.get<Collider>()), (Found{trigger.get<Collider>()}));
    EXPECT_EQ(physics.inCircle({8, 0}, 0.1f).size(), 3u);
}

TEST(QueriesTest, ABodyTurnsUntilSomethingSolidOfItTouches) {
    TestApp app;
    build("floor", {0, -1}, R"({"BoxCollider": {"size": [10, 0.2], "offset": [0, -0.1]}})");
    const Object& stick =
        build("stick", {0, 0}, R"({"Body": {}, "BoxCollider": {"size": [2, 0.02], "offset": [1, 0]}})");
    const Body& body = *stick.get<Body>();
    EXPECT_NEAR(the<Physics>().turnUntilTouch(body, -90), -30, 1);
    EXPECT_EQ(the<Physics>().turnUntilTouch(body, 90), 90);
    EXPECT_EQ(the<Physics>().turnUntilTouch(body, -20), -20);

    app.steps(200);  // it has come to lie on the floor
    EXPECT_NEAR(the<Physics>().turnUntilTouch(body, -90), 0, 1);
    EXPECT_EQ(the<Physics>().turnUntilTouch(body, 90), 90);
    body.object().setPosition(Vec2(0, -1.05f));
    EXPECT_EQ(the<Physics>().turnUntilTouch(body, -90), 0);
}

// ---- the same again

TEST(PhysicsRunsTest, TwoRunsGiveTheSameBits) {
    const auto run = [] {
        TestApp app(7);
        floorAt(0);
        build("wall", {6, 5}, R"({"BoxCollider": {"size": [1, 10]}})");
        std::vector<Ragdoll> dolls;
        for (int i = 0; i < 3; ++i) dolls.emplace_back(Vec2(-2.0f * static_cast<float>(i), 1));
        for (size_t i = 0; i < 3; ++i)
            for (Body* part : dolls[i].parts) part->object().setLayer(i == 0 ? 8 : i == 1 ? 11 : 24);
        Counter& ears = dolls[0].torso->object().add<Counter>();
        std::vector<float> numbers;
        for (int i = 0; i < 300; ++i) {
            Random& random = the<Random>();
            for (const Ragdoll& r : dolls)
                r.head->addImpulse({random.range(-2.0f, 2.0f), random.range(0.0f, 2.0f)});
            if (i % 50 == 0)
                build("rock", {random.range(-6.0f, 4.0f), 6}, R"({"Body": {}, "CircleCollider": {}})");
            app.steps(1);
            for (const Ragdoll& r : dolls)
                for (const Body* part : r.parts) {
                    numbers.push_back(part->position().x);
                    numbers.push_back(part->rotation());
                }
            numbers.push_back(static_cast<float>(ears.count));
        }
        return numbers;
    };
    const std::vector<float> first = run(), second = run();
    EXPECT_GT(first.back(), 0) << "they must have met";
    EXPECT_TRUE(first == second);
}

}  // namespace
