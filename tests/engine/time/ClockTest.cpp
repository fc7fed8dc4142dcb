#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

struct ClockTest : testing::Test {
    TestApp app;
    Clock& clock = the<Clock>();
};

TEST_F(ClockTest, TimersCountTheStepsThatTheGamesRulesGive) {
    const struct {
        float start;
        int step;  // the first one in which it is below 0
    } table[] = {{0.05f, 3},  {0.1f, 6}, {0.2f, 11}, {0.5f, 25}, {1, 51},  {2, 101}, {3, 151},
                 {3.6f, 181}, {4, 201},  {5, 251},   {6, 301},   {8, 401}, {9, 450}};
    for (const auto& row : table) {
        float timer = row.start;
        int steps = 0;
        app.app->at(Stage::beforeStep, [&, counting = true]() mutable {
            if (!counting) return;
            timer -= clock.frame();
            ++steps;
            counting = timer >= 0;
        });
        app.steps(row.step + 5);
        EXPECT_EQ(steps, row.step) << "a timer of " << row.start << " s";
    }
}

TEST_F(ClockTest, AFrameHoldsAsManyStepsAsAreDue) {
    const struct {
        float frame;
        long steps;  // after it, in all
    } frames[] = {{0.01f, 0}, {0.01f, 1}, {0.05f, 3}, {0.01f, 4}, {0, 4}, {10, 16}};
    for (const auto& f : frames) {
        app.app->frame(f.frame);
        EXPECT_EQ(clock.steps(), f.steps) << "after a frame of " << f.frame;
    }
}

TEST_F(ClockTest, StoppedInAStepItCancelsTheOthersAndStandsStill) {
    std::vector<double> times;
    app.app->at(Stage::beforeStep, [&] {
        times.push_back(clock.seconds());
        clock.setStopped(clock.steps() == 2);
    });
    app.app->frame(0.1f);
    EXPECT_EQ(clock.steps(), 2);
    EXPECT_EQ(clock.frame(), 0);
    EXPECT_EQ(clock.unscaledFrame(), 0.1f);
    const double stopped = clock.seconds();
    app.app->frame(0.1f);
    EXPECT_EQ(clock.seconds(), stopped);
    EXPECT_NEAR(clock.unscaledSeconds(), 0.2, 1e-6);

    clock.setStopped(false);
    app.app->frame(0.04f);
    EXPECT_EQ(clock.steps(), 4) << "what was cancelled is not made up for";
    ASSERT_EQ(times.size(), 4u);
    for (size_t i = 0; i < times.size(); ++i) EXPECT_NEAR(times[i], 0.02 * static_cast<double>(i + 1), 1e-6);
}

}  // namespace
