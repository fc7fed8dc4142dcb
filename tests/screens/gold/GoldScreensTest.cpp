#include "screens/PrizesTest.h"
#include "screens/gold/GetGoldDialogCtrl.h"
#include "screens/gold/PlayAdsDialog.h"

namespace {

using GoldScreensTest = PrizesTest;

TEST_F(GoldScreensTest, TheButtonPaysByTheTableAndGoesWithTheLastVideo) {
    page("Prefabs/UI/Gold/GoldVideoButton");
    for (const int amount : {60, 50, 40, 40, 60}) {
        const int before = gold();
        watchVideo("Canvas/free gold");
        EXPECT_EQ(gold(), before + amount);
        tap(takeListed);
    }
    EXPECT_FALSE(sees("Canvas/free gold"));
    UIHandler::ShowBuyGold();
    EXPECT_EQ(text("Canvas/ToastUI/BuyGold/panel/used up/label"), "60");
}

TEST_F(GoldScreensTest, TheCountDownRunsWhileTheClockStands) {
    the<Clock>().setStopped(true);
    int answers = 0;
    page("Prefabs/UI/Dialog/PlayAdsDialog")
        .get<PlayAdsDialog>()
        ->OnShow(3, "", [&](bool) { ++answers; }, 1, 2);
    seconds(2.5f);
    EXPECT_THAT(text("Canvas/PlayAdsDialog/panel/time"), testing::EndsWith("1"));
    EXPECT_EQ(answers, 0);
    seconds(1);
    EXPECT_EQ(answers, 1) << "it is too early for an advert";
    EXPECT_FALSE(sees("Canvas/PlayAdsDialog"));
}

TEST_F(GoldScreensTest, TheDialogOfGoldTellsItsEndAndPaysNothing) {
    const int before = gold();
    int ends = 0;
    auto* dialog = page("Prefabs/UI/Dialog/GetGoldDialog").get<UI::GetGoldDialogCtrl>();
    dialog->Init(80, "Found");
    dialog->onClosed = [&] { ++ends; };
    seconds(0.5f);
    tap("Canvas/GetGoldDialog/panel/take");
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(gold(), before);
}

TEST_F(GoldScreensTest, TheDialogThatSellsGoldClosesOnceItHasPaid) {
    const std::string dialog = "Canvas/ToastUI/BuyGold";
    const int before = gold();
    UIHandler::ShowBuyGold();
    seconds(0.5f);
    watchVideo(dialog + "/panel/watch", "close");
    EXPECT_EQ(gold(), before);
    watchVideo(dialog + "/panel/watch");
    EXPECT_EQ(gold(), before + 60);
    EXPECT_FALSE(find(dialog));
    EXPECT_TRUE(sees(takeListed));
}

}  // namespace
