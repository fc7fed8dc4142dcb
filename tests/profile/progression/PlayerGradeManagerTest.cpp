#include "profile/progression/PlayerGradeManager.h"

#include "neighbours/Neighbours.h"
#include "profile/ProfileTest.h"
#include "profile/progression/GradeUpRewardManager.h"
#include "profile/store/UserDataManager.h"

#include <set>

namespace {

using namespace Game;

class PlayerGradeManagerTest : public ProfileTest {
protected:
    PlayerGradeManagerTest() { startWith({{"Configs/GradeConfig.tsv", "grade\texp\n0\t10\n1\t10\n2\t50"}}); }
    static PlayerGradeManager& grades() { return PlayerGradeManager::GetInstance(); }
    void startAt(int level, int exp) {
        stored().setInt("PlayerGrade_Level", level);
        stored().setInt("PlayerGrade_Exp", exp);
        startAgain();
    }
};

TEST_F(PlayerGradeManagerTest, ExperienceLeadsToOneGradeAtATime) {
    startAt(0, 8);
    EXPECT_FLOAT_EQ(grades().GetExpPercentage(), 0.8f);
    EXPECT_FALSE(grades().OnUpgrade(1));
    EXPECT_FALSE(grades().IsUpgrade);
    EXPECT_TRUE(grades().OnUpgrade(21));
    EXPECT_TRUE(grades().IsUpgrade);
    startAgain();
    EXPECT_EQ(grades().Level(), 1);
    EXPECT_EQ(grades().Exp(), 20) << "what is too much counts for the next time";
    EXPECT_EQ(grades().GetExpPercentage(), 1) << "no bar goes beyond a grade that isn't reached";
    EXPECT_TRUE(grades().OnUpgrade(0));
    EXPECT_EQ(grades().Level(), 2);
    EXPECT_EQ(grades().Exp(), 10);
    EXPECT_EQ(asked("OnEventLevelUp"), 1);
}

TEST_F(PlayerGradeManagerTest, TheTopGradeIsNeverLeft) {
    constexpr int most = std::numeric_limits<int>::max();
    for (int level : {3, 40}) {  // there were more grades once
        startAt(level, most - 5);
        EXPECT_TRUE(grades().IsMax());
        EXPECT_FALSE(grades().OnUpgrade(100));
        EXPECT_EQ(grades().Level(), level);
        EXPECT_EQ(grades().Exp(), most - 1);
        startAt(level, 9);
        EXPECT_EQ(grades().GetExpPercentage(), 1) << "as the result of a fight shows it";
    }
    startAt(-4, -7);
    EXPECT_FALSE(grades().OnUpgrade(9));
    EXPECT_EQ(grades().Level(), 0);
}

TEST_F(PlayerGradeManagerTest, GradesOpenModes) {
    const auto open = [this](int level) {
        startAt(level, 0);
        return std::to_string(grades().IsUnLockTeamMode()) + std::to_string(grades().IsUnLockLevelMode()) +
               std::to_string(grades().IsUnLockRankMode());
    };
    const std::pair<int, const char*> cases[] = {{2, "000"}, {3, "100"}, {4, "100"},
                                                 {5, "110"}, {9, "110"}, {10, "111"}};
    for (const auto& [level, modes] : cases) EXPECT_EQ(open(level), modes) << level;
}

TEST_F(PlayerGradeManagerTest, WinsGiveMoreExperienceThanDefeats) {
    std::set<int> won;
    for (int i = 0; i < 200; ++i) won.insert(grades().GetAddExp(true));
    EXPECT_EQ(won, std::set({7, 8, 9, 10, 11}));
    EXPECT_EQ(grades().GetAddExp(false), 1);
}

TEST_F(PlayerGradeManagerTest, TheFirstSpendingIsReportedOnce) {
    for (int i = 0; i < 2; ++i) GradeUpRewardManager::GetInstance().OnCosetFlag(FirstCostType::Skin, 7);
    EXPECT_EQ(asked("OnEventFirstCost"), 1);
    startAgain();
    GradeUpRewardManager::GetInstance().OnCosetFlag(FirstCostType::Weapon, 8);
    EXPECT_EQ(asked("OnEventFirstCost"), 0);
}

TEST_F(PlayerGradeManagerTest, DoubleRewardsAreUsedUp) {
    EXPECT_TRUE(GradeUpRewardManager::GetInstance().IsEmpty());
    stored().setInt("GradeUpReward_curRewardCount", 2);
    startAgain();
    EXPECT_EQ(GradeUpRewardManager::GetInstance().OnReward(30), 60);
    startAgain();
    EXPECT_FALSE(GradeUpRewardManager::GetInstance().IsEmpty());
    GradeUpRewardManager::GetInstance().OnReward(30);
    EXPECT_TRUE(GradeUpRewardManager::GetInstance().IsEmpty());
}

TEST_F(PlayerGradeManagerTest, TheOfferPaysForOneVideo) {
    GradeUpRewardManager& offer = GradeUpRewardManager::GetInstance();
    adverts().onAdRewarded.add(&offer, &GradeUpRewardManager::handleRewardAccept);
    adverts().onAdRewardFail.add(&offer, &GradeUpRewardManager::handleRewardFailAccept);
    adverts().onAdRewarded();
    adverts().onAdRewarded();
    adverts().onAdRewardFail();
    EXPECT_EQ(UserDataManager::GetInstance().gold, 15 + 80);
    EXPECT_EQ(asked("OpenLevelPassRewardView"), 1);
    EXPECT_EQ(asked("EndResultPage"), 0) << "it goes on when the player has seen the gold";
}

}  // namespace
