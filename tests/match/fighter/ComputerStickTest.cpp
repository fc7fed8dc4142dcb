#include "match/fighter/ComputerStick.h"
#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

// Of so many draws, how often he does what; and how often he lets go of the stick, of a hundred times that he
// goes for somebody.
struct Shares {
    int level, all, seek, wander, shield, jump, nothing, release;
};

TEST(ComputerStickTest, HisLevelWeighsWhatHeDraws) {
    TestApp app;
    constexpr int draws = 20000;
    for (const Shares& of : {Shares{1, 75, 17, 24, 1, 2, 31, 16},
                             {3, 87, 39, 18, 1, 6, 23, 16},
                             {5, 99, 61, 12, 1, 10, 15, 41},
                             {7, 134, 83, 6, 24, 14, 7, 65},
                             {9, 152, 105, 0, 30, 17, 0, 97}}) {
        ComputerStick stick;
        stick.SetAIData(of.level);
        std::map<std::string, int> drawn;
        for (int i = 0; i < draws; ++i) {
            const Vec2 before(7, 7);
            stick.hold(before);
            stick.OriginalAILogic();
            const Vec2 bend = stick.bend();
            const bool released = stick.bent({1, 0}) == Vec2();
            if (!stick.walks()) ++drawn[bend == before ? "nothing" : "wander"];
            else if (bend == Vec2()) ++drawn["seek"], drawn["release"] += released;
            else if (bend == Vec2(7, -30)) ++drawn["shield"];
            else if (bend == Vec2(7, 30)) ++drawn["jump"];
            EXPECT_TRUE(!released || bend == Vec2()) << "charging he never lets go";
        }
        for (const auto& [what, share] : {std::pair("seek", of.seek),
                                          {"wander", of.wander},
                                          {"shield", of.shield},
                                          {"jump", of.jump},
                                          {"nothing", of.nothing}})
            EXPECT_NEAR(drawn[what], draws * share / of.all, 300) << what << " at level " << of.level;
        EXPECT_NEAR(drawn["release"], drawn["seek"] * of.release / 100, 300) << "at level " << of.level;
    }
}

TEST(ComputerStickTest, HeLetsGoForOneStep) {
    TestApp app;
    ComputerStick stick;
    stick.SetAIData(9);
    while (stick.bent({1, 0}) != Vec2()) stick.OriginalAILogic();
    stick.steered();
    EXPECT_EQ(stick.bent({1, 0}), Vec2(1, 0));
}

}  // namespace
