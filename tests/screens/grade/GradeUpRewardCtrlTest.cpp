#include "screens/grade/GradeUpRewardCtrl.h"

#include "profile/progression/GradeUpRewardManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/AtHomeTest.h"
#include "screens/collections/BoardsTest.h"

namespace {

using Game::GradeUpRewardManager;

struct GradeUpRewardCtrlTest : AtHomeTest {
    GradeUpRewardCtrlTest() {
        the<Neighbours>().adverts.reset(&videos);
        videos.onAdRewarded.add(&manager, &GradeUpRewardManager::handleRewardAccept);
        videos.onAdRewardFail.add(&manager, &GradeUpRewardManager::handleRewardFailAccept);
        screens().OnShow("Prefabs/UI/GradeUpReward")->get<Game::GradeUpRewardCtrl>()->OnInit(5, [this] {
            ++closed;
        });
        seconds(0.5f);
    }
    int goldForVideo() {
        const int before = UserDataManager::GetInstance().gold;
        videos.onAdRewarded();
        return UserDataManager::GetInstance().gold - before;
    }
    Videos& videos = *new Videos;
    GradeUpRewardManager& manager = GradeUpRewardManager::GetInstance();
    const std::string panel = toast + "GradeUpReward/panel/";
    int closed = 0;
};

TEST_F(GradeUpRewardCtrlTest, TheVideoStartsAtTheFifthSecond) {
    seconds(4.4f);
    EXPECT_EQ(textAt(panel + "time"), "The video starts in 1");
    EXPECT_EQ(videos.asked.size(), 0u);
    seconds(0.3f);
    EXPECT_EQ(videos.asked.size(), 1u);
    EXPECT_TRUE(manager.IsAutoAds);
    EXPECT_EQ(goldForVideo(), 80);
    EXPECT_EQ(closed, 0);
}

TEST_F(GradeUpRewardCtrlTest, ATapInTheLastMomentStartsOneVideo) {
    seconds(4.4f);
    tap(panel + "watch");
    seconds(2);
    EXPECT_EQ(videos.asked.size(), 1u);
    EXPECT_FALSE(manager.IsAutoAds || sees(panel + "watch"));
}

TEST_F(GradeUpRewardCtrlTest, WhoClosesItGoesOnAndIsNotPaidForAnotherVideo) {
    tap(panel + "close");
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(goldForVideo(), 0);
    EXPECT_EQ(events().size(), 2u);
}

TEST_F(GradeUpRewardCtrlTest, WithoutAVideoItIsNoDeadEnd) {
    videos.areLoaded = false;
    tap(panel + "watch");
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(goldForVideo(), 0);
}

}  // namespace
