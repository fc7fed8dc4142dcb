// A slow device puts several steps into a frame. What goes by time must be the same as in short ones.
#include "common/TestApp.h"

#include "engine/time/Calls.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"

#include <gtest/gtest.h>

namespace {

// Writes down in each step what it sees.
class Witness : public Component {
public:
    void step() override {
        seen += fmt::format("{}{:.0f}{} ", isOpen ? "open" : "shut", way, waited);
        if (onStep) onStep();
    }
    Routine wait() {
        for (;; ++waited) co_await seconds(0.06f);
    }
    std::function<void()> onStep;
    std::string seen;
    float way = 0;
    int waited = 0;
    bool isOpen = false;
};
const Registered<Witness> witness("WitnessOfTurns");

struct TurnsTest : testing::Test {
    TestApp app{std::vector<TestApp::File>{{"Scenes/Next.json", "{}"}}};
    Witness& witness = Object::make("witness").add<Witness>();

    void frames(int count, float length) {
        for (int i = 0; i < count; ++i) app.app->frame(length);
    }
};

TEST_F(TurnsTest, StepsSeeTheSameHoweverManyShareAFrame) {
    std::string inShortFrames;
    for (const int shared : {1, 2, 3, 6}) {
        Witness& w = Object::make("witness").add<Witness>();
        w.onStep = [&w, steps = 0]() mutable {
            if (++steps != 2) return;
            after(0.04f, &w, [&w] { w.isOpen = true; });
            after(0.08f, &w, [&w] { w.isOpen = false; });
            tweenNumber(w, 0, 10, 0.2f, [&w](float way) { w.way = way; });
            startRoutine(w, w.wait());
        };
        frames(18 / shared, static_cast<float>(shared) * Clock::step);
        if (shared == 1) inShortFrames = w.seen;
        EXPECT_EQ(w.seen, inShortFrames) << shared << " steps in a frame";
        w.object().destroy();
    }
    EXPECT_NE(inShortFrames.find("open"), std::string::npos);
}

TEST_F(TurnsTest, ACallThatStopsTheClockEndsTheStepsButNotTheTimeOfWhatGoesOn) {
    float unscaled = 0;
    tweenNumber(witness, 0, 1, 1, [&](float way) { witness.way = way; }).ease(Ease::linear);
    tweenNumber(witness, 0, 1, 1, [&](float way) { unscaled = way; }).ease(Ease::linear).unscaled();
    after(0.04f, &witness, [] { the<Clock>().setStopped(true); });
    frames(1, Clock::step);
    frames(1, 0.2f);
    EXPECT_EQ(the<Clock>().steps(), 2);
    EXPECT_NEAR(witness.way, 0.02f, 1e-4f);
    EXPECT_NEAR(unscaled, 0.02f + 0.2f, 1e-4f);
}

TEST_F(TurnsTest, WhatACallDestroysTakesNoMoreSteps) {
    int steps = 0;
    witness.onStep = [&] { ++steps; };
    after(0.04f, &witness, [&] { witness.object().destroy(); });
    frames(1, Clock::step);
    frames(1, 0.2f);
    EXPECT_EQ(steps, 2);
}

TEST_F(TurnsTest, ASceneThatIsLeftTakesNoMoreSteps) {
    int steps = 0;
    witness.onStep = [&] {
        if (++steps == 3) the<World>().load("Next");
    };
    frames(2, 0.2f);
    EXPECT_EQ(steps, 3);
    EXPECT_EQ(the<World>().scene(), "Next");
}

TEST_F(TurnsTest, NorDoesOneThatACallLeaves) {
    int steps = 0;
    witness.onStep = [&] { ++steps; };
    after(0.06f, &witness, [] { the<World>().load("Next"); });
    frames(2, 0.2f);
    EXPECT_EQ(steps, 3);
    EXPECT_EQ(the<World>().scene(), "Next");
}

}  // namespace
