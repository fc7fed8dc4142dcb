#include "app/Services.h"
#include "common/TestApp.h"
#include "common/fights/DuelStarter.h"
#include "common/network/NetworkFight.h"
#include "common/turnAway.h"
#include "engine/object/World.h"
#include "engine/widgets/Input.h"
#include "match/controls/ControlModeManger.h"
#include "screens/framework/AlertDialog.h"
#include "screens/framework/UIHandler.h"

#include <gtest/gtest.h>

namespace {

struct LeavingTest : testing::Test {
    LeavingTest() {
        startServices();
        Game::ControlModeManger::getInstance().IsShowed(Duel::DuelType::Two);
        the<World>().load("Main");
        app.steps(2);
        startDuel(Duel::DuelType::Two);
        app.steps(5);
    }
    void escape() {
        the<Input>().press("Escape");
        the<Input>().release("Escape");
        app.steps(3);
    }
    bool clockRuns() {
        const double before = the<Clock>().seconds();
        app.app->frame(0.05f);
        return the<Clock>().seconds() > before;
    }
    static std::vector<AlertDialog*> questions() { return UIHandler::toast()->allBelow<AlertDialog>(); }

    TestApp app;
};

TEST_F(LeavingTest, EscapeAsksASecondOneTakesItBackAndOnlyLeaveEndsTheGame) {
    escape();
    EXPECT_EQ(questions().size(), 1u);
    EXPECT_FALSE(clockRuns());
    escape();
    EXPECT_TRUE(questions().empty());
    EXPECT_TRUE(clockRuns());
    for (const bool leaves : {false, true}) {
        escape();
        ASSERT_EQ(questions().size(), 1u);
        if (leaves) questions()[0]->btnNo();
        else questions()[0]->btnYes();
        for (int i = 0; i < 40; ++i) app.app->frame(0.02f);
        EXPECT_EQ(app.app->quitting, leaves);
    }
}

TEST_F(LeavingTest, TheTutorialAsksToo) {
    the<World>().load("Guide");
    app.steps(2);
    escape();
    EXPECT_EQ(questions().size(), 1u);
}

TEST_F(LeavingTest, AFightWaitsForAPlayerWhoTurnsToAnotherWindow) {
    ASSERT_TRUE(clockRuns());
    turnAway();
    app.app->frame(0.02f);
    EXPECT_FALSE(clockRuns());
    startDuel(Duel::DuelType::Two);
    app.steps(5);
    EXPECT_FALSE(clockRuns()) << "so does one that only begins while he is away";
}

// Alone, the host would freeze the other one's picture, and the joiner be beaten unseen.
TEST(LeavingANetworkMatchTest, EscapeIsABreakForBoth) {
    for (const bool byHost : {true, false}) {
        SCOPED_TRACE(byHost ? "the host asks" : "the joiner asks");
        NetworkFight fight({});
        TwoGames& games = fight.games;
        GameThread& asking = byHost ? games.hostThread() : games.joinerThread();
        const auto escape = [&] {
            asking.run([] {
                the<Input>().press("Escape");
                the<Input>().release("Escape");
            });
            games.frames(10);
        };
        const auto stands = [] { return the<Clock>().stopped(); };
        games.both(startServices);

        escape();
        asking.run([] { EXPECT_EQ(LeavingTest::questions().size(), 1u); });
        EXPECT_TRUE(games.host(stands));
        EXPECT_TRUE(games.joiner(stands));
        escape();
        asking.run([] { EXPECT_TRUE(LeavingTest::questions().empty()); });
        EXPECT_TRUE(fight.untilBoth([&] { return !stands(); }, 10));
    }
}

}  // namespace
