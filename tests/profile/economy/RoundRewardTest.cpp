#include "profile/economy/RoundReward.h"

#include "profile/economy/EconomyTest.h"

namespace {

using Duel::DuelType;

struct RoundRewardTest : EconomyTest {};

TEST_F(RoundRewardTest, ItGoesByModeAndOpponent) {
    startWith({table("RewardConfig", "field|value\neasyAIGold|20\nnomalAIGold|32\nhardAIGold|"
                                     "50\nfallenForOneDuel|3\ntwoPlayerBattleGold|8\n"),
               table("DivisionConfig", "id|min|max|rewardGold\n0|0|0|1\n1|0|25|24\n2|25|50|28\n")});
    const struct {
        DuelType type;
        int aiLevel;
        bool isWon;
        int gold;
    } cases[] = {{DuelType::One, 3, true, 20},  {DuelType::One, 4, true, 32},
                 {DuelType::One, 6, true, 32},  {DuelType::One, 7, true, 50},
                 {DuelType::One, 9, false, 1},  {DuelType::Two, 5, true, 8},
                 {DuelType::Two, 5, false, 8},  {DuelType::Rank, 9, true, 24},
                 {DuelType::Rank, 9, false, 1}, {DuelType::NetworkTwo, 0, false, 3}};
    for (const auto& c : cases)
        EXPECT_EQ(Gold::goldForRound(c.type, c.aiLevel, c.isWon), c.gold)
            << static_cast<int>(c.type) << " at level " << c.aiLevel;
    for (const auto& [aiLevel, gold] : {std::pair{3, 6}, {4, 10}, {7, 16}})
        EXPECT_EQ(Gold::goldForFallen(aiLevel), gold) << aiLevel;
}

}  // namespace
