#include "Shown.h"

#include "engine/draw/Hiding.h"
#include "engine/draw/Particles.h"

namespace {

struct Counter : Referable {
    void count() { ++times; }
    int times = 0;
};

struct ParticlesTest : Shown {
    ParticlesTest()
        : Shown({{"dot.svg", R"(<svg viewBox="-50 -50 100 100"><circle r="50" fill="#fff"/></svg>)"}}) {}
    Particles& burst(Object* parent = nullptr) {
        Object& o = Object::make("effect", parent);
        o.hide();
        Particles& p = o.add<Particles>();
        p.picture = resources().get<Picture>("dot");
        p.burst = 5;
        p.speed = {0, 0};
        p.lifetime = {0.2f, 0.2f};
        p.startColor = {1, 0, 0, 1};
        return p;
    }
    Counter counter;
};

TEST_F(ParticlesTest, StopsOnceForEachTimeItPlays) {
    Particles& effect = burst();
    Particles& child = burst(&effect.object());
    child.lifetime = {0.5f, 0.5f};
    child.object().show();
    effect.stopped.add(&counter, &Counter::count);
    EXPECT_TRUE(effect.isStopped());
    effect.object().show();
    app.steps(20);
    EXPECT_FALSE(effect.isStopped()) << "the part below still flies";
    app.steps(20);
    EXPECT_TRUE(effect.isStopped());
    EXPECT_EQ(counter.times, 1);
    effect.play();
    EXPECT_FALSE(effect.isStopped());
    app.steps(5);
    effect.object().hide();
    effect.object().show();
    app.steps(15);
    EXPECT_EQ(counter.times, 1) << "hidden and shown, it began anew";
    app.steps(60);
    EXPECT_EQ(counter.times, 2);
}

TEST_F(ParticlesTest, AnEndlessOneEndsWhenItIsStopped) {
    Particles& effect = burst();
    effect.looping = true;
    effect.rate = 50;
    effect.stopped.add(&counter, &Counter::count);
    effect.object().show();
    app.steps(200);
    EXPECT_FALSE(effect.isStopped());
    effect.stop();
    app.steps(1);
    EXPECT_FALSE(effect.isStopped()) << "those in the air live out";
    app.steps(10);
    EXPECT_TRUE(effect.isStopped());
    EXPECT_EQ(counter.times, 1);
}

TEST_F(ParticlesTest, StandsStillWithTheClockUnlessItIsUnscaled) {
    Particles& still = burst();
    Particles& going = burst();
    going.unscaled = true;
    still.object().show();
    going.object().show();
    the<Clock>().setStopped(true);
    app.steps(20);
    EXPECT_FALSE(still.isStopped());
    EXPECT_TRUE(going.isStopped());
}

TEST_F(ParticlesTest, ColorsChangeAtRunTimeAndOverLife) {
    Particles& effect = burst();
    effect.lifetime = {1, 1};
    effect.object().show();
    app.steps(1);
    draw();
    EXPECT_EQ(at({{}}), "r");
    effect.startColor = {0, 0, 1, 1};
    draw();
    EXPECT_EQ(at({{}}), "r") << "those in the air keep theirs";
    effect.emit(1);
    draw();
    EXPECT_EQ(at({{}}), "b");
    effect.colors = {{1, 1, 1, 1}, {0, 0, 0, 1}};
    app.steps(49);
    draw();
    EXPECT_EQ(at({{}}), "k");
}

TEST_F(ParticlesTest, BeginsWhereItIsPutAfterItWasShown) {
    Particles& effect = burst();
    effect.object().show();
    effect.object().setPosition(Vec2(3, 0));
    app.steps(1);
    draw();
    EXPECT_EQ(at({{0, 0}, {3, 0}}), "wr");
}

TEST_F(ParticlesTest, EffectsHideThemselves) {
    Particles& effect = burst();
    effect.object().add<HideWhenDone>();
    Object& timed = Object::make("timed");
    timed.hide();
    timed.add<HideAfter>().seconds = 0.3f;
    for (int round = 0; round < 2; ++round) {
        effect.object().show();
        timed.show();
        app.steps(8);
        EXPECT_TRUE(effect.object().isShown());
        app.steps(4);
        EXPECT_FALSE(effect.object().isShown());
        EXPECT_TRUE(timed.isShown());
        timed.hide();
        timed.show();
        app.steps(12);
        EXPECT_TRUE(timed.isShown()) << "counted from when it was shown last";
        app.steps(5);
        EXPECT_FALSE(timed.isShown());
    }
}

}  // namespace
