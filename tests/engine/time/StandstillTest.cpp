#include "engine/time/Standstill.h"
#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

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

TEST_F(StandstillTest, ASceneThatIsLeftStopsNothing) {
    standstill.begin(pause);
    the<World>().load("Main");
    app.steps(1);
    EXPECT_FALSE(stands());
}

}  // namespace
