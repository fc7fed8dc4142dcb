#include "engine/time/Standstill.h"
#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

// Runs the clock of a match on several devices.
struct Host : SharedClock, Referable {
    void askFor(bool standstill) override { asked += standstill ? "stop " : "go "; }
    std::string asked;
};

struct StandstillTest : testing::Test {
    TestApp app;
    Standstill& standstill = the<Standstill>();
    Object& pause = Object::make("pause");
    Object& dialog = Object::make("dialog");

    bool stands() {
        const long before = the<Clock>().steps();
        app.steps(2);
        return the<Clock>().steps() == before;
    }
};

TEST_F(StandstillTest, TheClockGoesOnWhenTheLastReasonIsGone) {
    standstill.begin(pause);
    standstill.begin(pause);
    standstill.begin(dialog);
    EXPECT_TRUE(stands());
    standstill.end(pause);
    EXPECT_TRUE(stands());
    dialog.destroy();
    app.steps(1);
    EXPECT_FALSE(stands()) << "nobody had to think of it";
}

TEST_F(StandstillTest, OthersWhoSetTheClockChangeNothingMeanwhileAndAreFreeAfterwards) {
    standstill.begin(pause);
    the<Clock>().setStopped(false);
    EXPECT_TRUE(stands());
    standstill.end(pause);
    the<Clock>().setStopped(true);
    EXPECT_TRUE(stands());
}

TEST_F(StandstillTest, ASharedClockIsAskedAndWhoeverLetsItGoOnClosesAllThatWasOpen) {
    Host host;
    std::string closed;
    standstill.share(&host);
    standstill.begin(pause, [&] { closed += "pause "; });
    standstill.begin(dialog, [&] { closed += "dialog "; });
    EXPECT_FALSE(stands());
    standstill.stand(true);
    EXPECT_TRUE(stands());
    standstill.end(dialog);
    EXPECT_EQ(host.asked, "stop ") << "one reason is left";
    standstill.goOn();
    EXPECT_FALSE(stands());
    EXPECT_EQ(closed, "pause ");
    EXPECT_EQ(host.asked, "stop ");

    standstill.begin(pause);
    standstill.end(pause);
    EXPECT_EQ(host.asked, "stop stop go ");
}

TEST_F(StandstillTest, ABreakWhoseReasonWasClosedOnTheWayEndsAgain) {
    Host host;
    standstill.share(&host);
    standstill.stand(false);
    standstill.begin(pause);
    standstill.goOn();
    standstill.stand(true);
    app.steps(1);
    EXPECT_EQ(host.asked, "stop go ");
}

TEST_F(StandstillTest, WhatOnlyJoinsABreakNeitherAsksForItNorEndsIt) {
    Host host;
    std::string closed;
    standstill.share(&host);
    standstill.stand(false);
    standstill.join(dialog);
    standstill.end(dialog);
    EXPECT_EQ(host.asked, "");
    standstill.join(dialog, [&] { closed += "dialog "; });
    standstill.goOn();
    EXPECT_EQ(closed, "dialog ") << "it is no reason by itself";
    EXPECT_FALSE(stands());

    standstill.join(dialog);
    standstill.stand(true);
    standstill.end(dialog);
    EXPECT_EQ(host.asked, "stop go ") << "the break was its own";
}

TEST_F(StandstillTest, ASceneThatIsLeftStopsNothing) {
    standstill.begin(pause);
    the<World>().load("Main");
    app.steps(1);
    EXPECT_FALSE(stands());
}

}  // namespace
