#include "engine/object/World.h"
#include "neighbours/Neighbours.h"
#include "screens/ScreenTest.h"

using testing::ElementsAre;

namespace {

struct DesktopAdvertsTest : testing::Test, ScreenTest {
    std::vector<std::string> heard;

    DesktopAdvertsTest() {
        adverts().onAdRewarded.add(this, &DesktopAdvertsTest::pay);
        adverts().onAdRewardFail.add(this, &DesktopAdvertsTest::fail);
        the<World>().load("Main");
        adverts().init();
        seconds(0.1f);
    }
    void pay() { heard.push_back("paid"); }
    void fail() { heard.push_back("not paid"); }
};

TEST_F(DesktopAdvertsTest, AFilmPaysWhenItIsWatchedToTheEnd) {
    ASSERT_TRUE(adverts().showRewardVideo(""));
    EXPECT_FALSE(adverts().IsRewardVideoLoaded()) << "one after the other";
    seconds(4.9f);
    EXPECT_FALSE(sees("Film/safe/take"));
    seconds(0.2f);
    tap("Film/safe/take");
    EXPECT_THAT(heard, ElementsAre("paid"));
    EXPECT_FALSE(sees("Film"));
    EXPECT_TRUE(adverts().IsRewardVideoLoaded());
}

TEST_F(DesktopAdvertsTest, ClosedEarlyItPaysNothing) {
    adverts().showRewardVideo("");
    seconds(1);
    tap("Film/safe/close");
    EXPECT_THAT(heard, ElementsAre("not paid"));
}

TEST_F(DesktopAdvertsTest, TheGameWaitsBehindItWhateverHappens) {
    for (const bool isPaused : {false, true}) {
        the<Clock>().setStopped(isPaused);
        adverts().showRewardVideo("");
        seconds(0.5f);
        EXPECT_TRUE(the<Clock>().stopped());
        the<World>().load("Playground");
        seconds(5);
        tap("Film/safe/take");
        EXPECT_EQ(the<Clock>().stopped(), isPaused);
    }
    EXPECT_THAT(heard, ElementsAre("paid", "paid")) << "the film outlives the scene";
}

TEST_F(DesktopAdvertsTest, TheBackKeyClosesThemAndOnlyThenTheGame) {
    const auto back = [this] {
        the<Input>().press("Escape");
        the<Input>().release("Escape");
        seconds(0.1f);
    };
    adverts().showRewardVideo("");
    seconds(0.1f);
    back();
    EXPECT_THAT(heard, ElementsAre("not paid"));
    EXPECT_FALSE(sees("Canvas/ToastUI/AlertDialog"));
    back();
    seconds(0.5f);
    tap("Canvas/ToastUI/AlertDialog/panel/answers/no");
    EXPECT_TRUE(app->quitting);
}

TEST_F(DesktopAdvertsTest, PostersTakeTurns) {
    std::vector<bool> answers;
    for (const char* poster : {"Pan", "Plunger", "Duck", "Pan"}) {
        seconds(101);
        ASSERT_TRUE(adverts().shownFullScreenVideo([&](bool shown) { answers.push_back(shown); }, ""));
        seconds(15);
        tap(std::string(poster) + "/safe/close");
    }
    EXPECT_THAT(answers, ElementsAre(true, true, true, true));
}

}  // namespace
