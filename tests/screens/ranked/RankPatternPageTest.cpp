#include "engine/device/Device.h"
#include "engine/widgets/Button.h"
#include "match/state/paint.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/ranked/RankManager.h"
#include "screens/ModeTest.h"

namespace {

struct RankPatternPageTest : ModeTest {
    Rank::RankManager& ranked = Rank::RankManager::getInstance();
    const std::string page = "Canvas/RankPatternPage/", middle = page + "safe/middle/";

    // Past divisions whose rewards he takes at once.
    void climbTo(int division, int takenUpTo) {
        while (ranked.getCurrRank() < division) {
            ranked.gameStart();
            ranked.win();
        }
        for (int id = 1; id <= takenUpTo; ++id) ranked.receiveReward(id);
    }
    void openRewards() {
        tap(middle + "rewards");
        seconds(0.5f);
    }
    const Object& card(size_t reward) const {
        return *find(page + "rewards/scroll/content")->child(reward - 1);
    }
};

TEST_F(RankPatternPageTest, ItTellsTheStandingAndStartsASeries) {
    climbTo(6, 0);
    open("right/rank");
    EXPECT_EQ(text(middle + "standing/name"), "Teaspoon");
    EXPECT_THAT(text(middle + "standing/better"), testing::StartsWith("Better than 3"));
    begin(middle + "start");
    EXPECT_EQ(the<World>().scene(), "duel");
    EXPECT_EQ(match().duelType, Duel::DuelType::Rank);
    EXPECT_EQ(ranked.getPreRank(), 6);
    EXPECT_THAT(reported.events, hasEvent("rank_start", "level_id=R_0"));
}

TEST_F(RankPatternPageTest, WithTooFewWeaponsTheirBoardComesForward) {
    const_cast<SystemConfig&>(ConfigsManager::getInstance().GetSystemConfig()).divisionWeaponLimit = 13;
    open("right/rank");
    begin(middle + "start");
    EXPECT_EQ(the<World>().scene(), "Main");
    EXPECT_TRUE(sees(page + "pack/boards/left/content/weapons"));
    EXPECT_THAT(reported.events, testing::Not(hasEvent("rank_start")));
}

TEST_F(RankPatternPageTest, TheRewardsOpenAtTheFirstThatWaitsWhichIsPaidOnce) {
    climbTo(16, 15);
    setGold(0);
    open("right/rank");
    EXPECT_TRUE(sees(middle + "rewards/new"));
    openRewards();
    EXPECT_TRUE(card(15).find("taken")->isShown());
    EXPECT_FALSE(card(17).find("take")->get<Button>()->interactable);

    the<Device>().reachability = Reachability::none;
    tap(*card(16).find("take"));
    EXPECT_TRUE(sees(toast + "OfflineDialog"));
    EXPECT_EQ(gold(), 0);

    the<Device>().reachability = Reachability::localNetwork;
    tap(*card(16).find("take"));
    tap(listed + "take");
    tap(*card(16).find("take"));
    EXPECT_EQ(gold(), 300);
    tap(page + "rewards/close");
    EXPECT_FALSE(sees(middle + "rewards/new"));
}

TEST_F(RankPatternPageTest, AHelpCanBeHadBeforeASeries) {
    open("right/rank");
    tap(middle + "helps/glory/offer");
    seconds(0.3f);
    tap(toast + "RankBuffRewardVideo/panel/answers/yes");
    endVideo();
    seconds(1);
    EXPECT_TRUE(sees(middle + "helps/glory/active"));
}

TEST_F(RankPatternPageTest, ALostBattleShowsTheLoserInTheWinnersColour) {
    open("right/rank");
    begin(middle + "start");
    ASSERT_TRUE(untilGo());
    knockOut(0);
    seconds(1.2f);
    EXPECT_FALSE(sees(result + "panel/stage/glow"));
    ASSERT_TRUE(sees(result + "panel/stage/cloud"));
    EXPECT_EQ(find(result + "panel/stage/cloud")->get<Image>()->color,
              paintOf(match().player2Suit.getSkinColor()));
}

}  // namespace
