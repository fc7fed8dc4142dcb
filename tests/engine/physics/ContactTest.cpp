#include "common/Scenery.h"
#include "common/TestApp.h"
#include "engine/object/World.h"

#include <gtest/gtest.h>

namespace {

using Heard = std::vector<std::string>;
Heard heard;

// Writes down what it hears, and does `react` at every beginning, `part` at every end.
class Ear : public Component {
public:
    void collisionEnter(const Collision& c) override {
        last = c.relativeVelocity;
        points = c.points;
        hear("hits", c.other);
    }
    void collisionExit(const Collision& c) override { hear("leaves", c.other, false); }
    void triggerEnter(Collider& other) override { hear("enters", other); }
    void triggerStay(Collider&) override { ++stays; }
    void triggerExit(Collider& other) override { hear("exits", other, false); }

    std::function<void(Collider&)> react, part;
    Vec2 last;
    std::vector<Vec2> points;
    int stays = 0;

private:
    void hear(const char* what, Collider& other, bool begins = true) {
        heard.push_back(fmt::format("{} {} {}", object().name(), what, other.object().name()));
        if (const auto& answer = begins ? react : part) answer(other);
    }
};
const Registered<Ear> ear("ContactEar");

struct ContactTest : testing::Test {
    ContactTest() { heard.clear(); }
    Heard take() { return std::exchange(heard, {}); }
    Ear& make(const char* name, Vec2 at, const char* parts) { return build(name, at, parts).add<Ear>(); }
    TestApp app;
    const char* ball = R"({"Body": {"mass": 1, "gravityScale": 0}, "CircleCollider": {"radius": 0.5}})";
    const char* wall = R"({"BoxCollider": {"size": [1, 10]}})";
    const char* area = R"({"BoxCollider": {"size": [1, 10], "trigger": true}})";
};

TEST_F(ContactTest, AYieldingColliderIsFeltButPushesOnlyOffWhatStandsFixed) {
    Ear& big = make("big", {0, 0}, ball);
    make("small", {0.3f, 0}, ball);
    big.object().get<Collider>()->setYielding(true);
    app.steps(5);
    EXPECT_EQ(take(), (Heard{"big hits small", "small hits big"}));
    EXPECT_EQ(big.object().position2(), Vec2(0, 0));
    make("wall", {-2, 0}, wall);
    big.object().get<Body>()->setVelocity({-20, 0});
    app.steps(10);
    EXPECT_GT(big.object().position2().x, -1.1f);
    big.object().get<Collider>()->setYielding(false);
    big.object().setPosition(Vec3(0.1f, 0));
    app.steps(20);
    EXPECT_GT(distance(big.object().position2(), the<World>().find("small")->position2()), 0.9f);
}

TEST_F(ContactTest, BothSidesHearOnceWithPointsAndTheSpeedBefore) {
    Ear& b = make("ball", {0, 0}, ball);
    Ear& w = make("wall", {2, 0}, wall);
    b.object().get<Body>()->setVelocity({20, 0});
    app.steps(10);
    EXPECT_EQ(take(), (Heard{"ball hits wall", "wall hits ball"}));
    EXPECT_EQ(b.last, Vec2(-20, 0));
    EXPECT_EQ(w.last, Vec2(20, 0));
    ASSERT_EQ(b.points.size(), 1u);
    EXPECT_NEAR(distance(b.points[0], {1.5f, 0}), 0, 0.02);
    b.object().get<Body>()->setVelocity({-20, 0});
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"ball leaves wall", "wall leaves ball"}));
}

TEST_F(ContactTest, TriggersReportInsideOnceAStepAndPushNothing) {
    Ear& b = make("ball", {-2, 0}, ball);
    make("area", {0, 0}, area);
    b.object().get<Body>()->setVelocity({10, 0});
    app.steps(20);
    EXPECT_EQ(take(), (Heard{"ball enters area", "area enters ball", "ball exits area", "area exits ball"}));
    EXPECT_EQ(b.object().get<Body>()->velocity(), Vec2(10, 0));
    EXPECT_NEAR(b.stays, 9, 1) << "two units at 0.2 a step";
}

TEST_F(ContactTest, ABulletThatHidesItselfStillReachesAllOfOneEventButNoLaterOne) {
    Ear& b = make("ball", {0, 0}, ball);
    make("first", {1, 0.4f}, wall).object().add<Ear>();
    make("second", {1, -0.4f}, wall);
    b.react = [&](Collider&) { b.object().hide(); };
    app.steps(2);
    EXPECT_EQ(take(), (Heard{"ball hits first", "first hits ball", "first hits ball", "ball leaves first",
                             "first leaves ball", "first leaves ball"}));
}

TEST_F(ContactTest, EndsArriveAtBothSidesWhenOneIsHiddenOrDestroyed) {
    for (const bool destroyed : {false, true}) {
        Ear& b = make("ball", {0, 0}, ball);
        Ear& a = make("area", {0, 0}, area);
        app.steps(1);
        take();
        if (destroyed) a.object().destroy();
        else a.object().hide();
        app.steps(1);
        EXPECT_EQ(take(), (Heard{"ball exits area", "area exits ball"}));
        b.object().destroy();
        app.steps(1);
        EXPECT_EQ(take(), Heard());
    }
}

TEST_F(ContactTest, ChangesRenewTheTouch) {
    Ear& b = make("ball", {0, 0}, ball);
    Ear& a = make("area", {0, 0}, area);
    auto& body = *b.object().get<Body>();
    auto& collider = *a.object().get<BoxCollider>();
    app.steps(1);
    take();
    const Heard renewed{"ball exits area", "area exits ball", "ball enters area", "area enters ball"};
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"hidden and shown", [&] { a.object().hide(), a.object().show(); }},
        {"collider off and on", [&] { collider.setEnabled(false), collider.setEnabled(true); }},
        {"resized", [&] { collider.setBoxSize({2, 2}); }},
        {"another type", [&] { body.setType(BodyType::kinematic), body.setType(BodyType::dynamic); }},
        {"teleported", [&] { body.teleport({0.1f, 0}, 0); }},
    };
    for (const auto& [name, change] : changes) {
        change();
        app.steps(1);
        EXPECT_EQ(take(), renewed) << name;
        app.steps(1);
        EXPECT_EQ(take(), Heard()) << name;
    }
    collider.setTrigger(false);
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"ball exits area", "area exits ball", "ball hits area", "area hits ball"}));
}

TEST_F(ContactTest, GrowingInPlaceIsOneTouch) {
    make("ball", {0, 0}, ball);
    Ear& a = make("area", {0, 0}, area);
    for (int i = 0; i < 32; ++i) {
        a.object().setLocalScale(Vec3(0.1f * static_cast<float>(i), 0.1f, 1));
        app.steps(1);
    }
    EXPECT_EQ(take(), (Heard{"ball enters area", "area enters ball"}));
}

TEST_F(ContactTest, LayersDecideWhoMeetsAndAChangeCountsAtOnce) {
    Ear& b = make("ball", {0, 0}, ball);
    Ear& other = make("other", {0.1f, 0}, ball);
    b.object().setLayer(8);
    other.object().setLayer(9);
    app.steps(1);
    EXPECT_EQ(take(), Heard()) << "a fighter does not touch his own weapon";
    other.object().setLayerBelow(12);
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"ball hits other", "other hits ball"}));
    b.object().setLayer(20);
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"ball leaves other", "other leaves ball"}));
}

TEST_F(ContactTest, CollidersOfChildrenBelongToTheBodyAboveWhichHearsOfThem) {
    Ear& b = make("ball", {0, 0}, ball);
    Object& tip = build("tip", {0.8f, 0}, R"({"CircleCollider": {"radius": 0.5}})", &b.object());
    make("wall", {2, 0}, wall);
    EXPECT_EQ(tip.get<Collider>()->body(), b.object().get<Body>());
    b.object().get<Body>()->setVelocity({10, 0});
    app.steps(3);
    EXPECT_EQ(take(), (Heard{"ball hits wall", "wall hits tip"}));
}

TEST_F(ContactTest, CallbacksMayDoAnything) {
    Ear& b = make("ball", {0, 0}, ball);
    for (int i = 0; i < 5; ++i) make("area", {0, 0}, area);
    b.react = [&](Collider& other) {
        other.object().destroy();
        make("more", {0, 0}, ball).object().setParent(&b.object());
        b.object().get<Body>()->setType(BodyType::kinematic);
        b.object().get<Body>()->setType(BodyType::dynamic);
        other.object().get<BoxCollider>()->setBoxSize({3, 3});
    };
    app.steps(5);
    EXPECT_EQ(app.log, Heard());
}

TEST_F(ContactTest, WhoHearsOfTheEndMaySaveWhatDiesWithItsBearer) {
    Ear& b = make("ball", {0, 0}, ball);
    Object &bearer = build("bearer", {0, 0}, "{}"), &area = build("area", {0, 0}, this->area, &bearer);
    b.part = [&](Collider&) { area.setParent(nullptr); };
    app.steps(1);
    bearer.destroy();
    bearer.hide();
    app.steps(5);
    EXPECT_EQ(take(), (Heard{"ball enters area", "ball exits area", "ball enters area"}));
}

TEST_F(ContactTest, ACollidersBodyChangesWithWhatIsAbove) {
    Ear& b = make("ball", {0, 0}, ball);
    Object& blade = build("blade", {5, 0}, R"({"BoxCollider": {}})");
    app.steps(1);
    EXPECT_EQ(blade.get<Collider>()->body(), nullptr);
    blade.setParent(&b.object());
    b.object().get<Body>()->setVelocity({10, 0});
    make("wall", {7, 0}, wall);
    app.steps(5);
    EXPECT_EQ(take(), (Heard{"ball hits wall", "wall hits blade"}));
    EXPECT_LT(blade.position().x, 6.1f);
    b.object().get<Body>()->destroy();
    app.steps(1);
    EXPECT_EQ(blade.get<Collider>()->body(), nullptr);
    EXPECT_EQ(the<Physics>().ray({-5, 0}, {1, 0}, 20).object(), &b.object())
        << "its colliders stay, and stand fixed";
}

// A fighter on another player's device: his feet must report the floor, or he could never jump.
TEST_F(ContactTest, WhatIsStreamedReportsWhatItTouchesAndNothingElseMovesIt) {
    Ear& foot = make("foot", {0, 1}, ball);
    make("floor", {0, -0.5f}, R"({"BoxCollider": {"size": [10, 1]}})");
    Body& body = *foot.object().get<Body>();
    body.setStreamed(true);
    body.setVelocity({5, 0});
    body.addImpulse({5, 0});
    body.moveTo({9, 9});
    app.steps(2);
    EXPECT_EQ(body.position(), Vec2(0, 1));
    foot.object().setPosition(Vec2(0.1f, 0.49f));
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"foot hits floor", "floor hits foot"}));
    foot.object().setPosition(Vec2(0.1f, 0.8f));
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"foot leaves floor", "floor leaves foot"}));
}

TEST(ContactSceneTest, WhatStaysWhenASceneGoesHearsOfTheEnd) {
    heard.clear();
    const char* area = R"({"children": [{"name": "area", "components": {
        "BoxCollider": {"trigger": true}, "ContactEar": {}}}]})";
    TestApp app(std::vector<TestApp::File>{{"Scenes/One.json", area}, {"Scenes/Two.json", "{}"}});
    the<World>().load("One");
    app.steps(1);
    Object& ball =
        build("ball", {0, 0}, R"({"Body": {"gravityScale": 0}, "CircleCollider": {}, "ContactEar": {}})");
    ball.survive();
    app.steps(1);
    heard.clear();
    the<World>().load("Two");
    app.steps(1);
    EXPECT_EQ(heard, Heard{"ball exits area"});
    EXPECT_EQ(app.log, Heard());
}

}  // namespace
