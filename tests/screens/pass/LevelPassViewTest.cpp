#include "engine/widgets/Screen.h"
#include "profile/config/Global.h"
#include "profile/config/LevelPassType.h"
#include "profile/economy/ShopManager.h"
#include "screens/PrizesTest.h"
#include "screens/pass/LevelPassItem.h"
#include "screens/shop/ShopOffer.h"

namespace {

const std::string view = "Canvas/MidUI/LevelPassView/safe/", watch = view + "lanes/advanced/watch",
                  tick = view + "lanes/advanced/stamp";

struct LevelPassViewTest : PrizesTest {
    void open(int grade, LevelPassType type = {}, int id = 0) {
        Game::PlayerGradeManager::GetInstance().SetLevel(grade);
        UIHandler::OpenLevelPassView(type, id);
        seconds(0.5f);
    }
    static const Object& card(size_t level) {
        return find(view + "lanes")->allBelow<LevelPassItem>().at(level - 1)->object();
    }
};

TEST_F(LevelPassViewTest, OpensAtTheWantedRewardThoughEarlierOnesWait) {
    open(5, LevelPassType::Skin, 38);
    const Object& window = *find(view + "lanes/scroll");
    EXPECT_NEAR(card(12).position().x, window.toWorld(Rect::boxOf(window).center()).x, 1);
}

TEST_F(LevelPassViewTest, VideosCountOnceAndOpenOnlyLevelsThatHaveAReward) {
    open(4);
    watchVideo(watch, "close");
    watchVideo(watch);
    EXPECT_EQ(text(watch + "/video/count"), "1/2");
    watchVideo(watch);
    tap(takeListed);
    EXPECT_FALSE(card(1).find("take advanced")->isShown());
    EXPECT_TRUE(card(2).find("take advanced")->isShown());
    EXPECT_FALSE(card(4).find("take advanced")->isShown());
    tap(watch);
    EXPECT_THAT(reported.events, testing::Contains(testing::StartsWith("pass_tip")));
}

TEST_F(LevelPassViewTest, TheTickIsForVideosThatWereWatched) {
    for (const int grade : {0, 1}) {
        open(grade);
        EXPECT_FALSE(sees(watch) || sees(tick)) << grade;
        find("Canvas/MidUI/LevelPassView")->destroy();
    }
    open(3);
    watchVideo(watch);
    EXPECT_FALSE(sees(tick));
    watchVideo(watch);
    EXPECT_TRUE(sees(tick));
}

TEST_F(LevelPassViewTest, AVideoCountsAfterTheViewHasGone) {
    open(4);
    tap(watch);
    find("Canvas/MidUI/LevelPassView")->destroy();
    seconds(0.1f);
    adverts().onAdRewarded();
    EXPECT_EQ(LevelPassManager::GetInstance().GetVideoTime().watched, 1);
}

TEST_F(LevelPassViewTest, WithPurchasesOnTheTrackIsBoughtAndNoVideoRuns) {
    the<Global>().IAP_ENABLE = true;
    open(4);
    tap(watch);
    EXPECT_FALSE(find("Film"));
    EXPECT_THAT(reported.events, testing::Contains(testing::StartsWith("pass_buy")));
    Shop::ShopManager::getInstance().onItemBuy(*Shop::Offer::withId(1));
    EXPECT_TRUE(sees(watch));
    Shop::ShopManager::getInstance().onItemBuy(*Shop::Offer::withId(8));
    EXPECT_FALSE(sees(watch));
    EXPECT_THAT(reported.events, testing::Contains(testing::StartsWith("pass_unlock")));
}

}  // namespace
