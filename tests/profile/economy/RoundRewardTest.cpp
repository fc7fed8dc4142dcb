/*
 * Works out what a round is worth and hands it to the player. The named functions of RoundReward
 * build a value from the mode, the opponent and the tables, and give() then adds gold, trophies
 * and experience to the profile. The connection matters while the value is built, so the test
 * without one changes the device first.
 */
#include "profile/economy/RoundReward.h"

#include "engine/device/Device.h"
#include "profile/economy/EconomyTest.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

namespace {

struct RoundRewardTest : EconomyTest {
    RoundRewardTest() {
        // A grade takes 1000 experience. All the rounds given in the last test stay far below
        // that, so the experience simply adds up and no grade is completed in between.
        startWith({table("RewardConfig", "field|value\neasyAIGold|20\nnomalAIGold|32\nhardAIGold|"
                                         "50\nfallenForOneDuel|3\ntwoPlayerBattleGold|8\n"),
                   table("DivisionConfig", "id|min|max|rewardGold\n0|0|0|1\n1|0|25|24\n2|25|50|28\n"),
                   table("GradeConfig", "grade|exp\n0|1000\n")});
        chapter.rewardGold = 7;
        chapter.rewardCup = 4;
    }
    ChapterConfig::Chapter chapter;
};

TEST_F(RoundRewardTest, ItGoesByModeAndOpponent) {
    // Opponents up to 3 pay the easy gold, 4 to 6 the normal and 7 the hard one. Teams get a third
    // for each fallen opponent, rounded down one by one: 20, 32 and 50 give 6 + 10 + 16 = 32, and
    // three fights. A lost duel still brings 1 gold and counts as a fight, but a lost level brings
    // nothing.
    const struct {
        const char* round;
        RoundReward reward;
        int gold, trophies, fights;
        bool isWon;
    } cases[] = {{"easy", RoundReward::againstComputer(3, true), 20, 0, 1, true},
                 {"normal", RoundReward::againstComputer(4, true), 32, 0, 1, true},
                 {"still normal", RoundReward::againstComputer(6, true), 32, 0, 1, true},
                 {"hard", RoundReward::againstComputer(7, true), 50, 0, 1, true},
                 {"lost", RoundReward::againstComputer(9, false), 1, 0, 1, false},
                 {"of two", RoundReward::ofTwoPlayers(), 8, 0, 1, true},
                 {"over the network", RoundReward::overNetwork(), 3, 0, 1, true},
                 {"ranked", RoundReward::ranked(2, true), 28, 0, 1, true},
                 {"ranked, lost", RoundReward::ranked(2, false), 1, 0, 1, false},
                 {"teams", RoundReward::ofTeams({3, 4, 7}), 6 + 10 + 16, 0, 3, true},
                 {"teams, nobody fell", RoundReward::ofTeams({}), 1, 0, 1, false},
                 {"level", RoundReward::ofLevel(chapter, true), 7, 4, 1, true},
                 {"level, lost", RoundReward::ofLevel(chapter, false), 0, 0, 0, false}};
    for (const auto& it : cases) {
        EXPECT_EQ(it.reward.gold, it.gold) << it.round;
        EXPECT_EQ(it.reward.trophies, it.trophies) << it.round;
        EXPECT_EQ(it.reward.fights, it.fights) << it.round;
        EXPECT_EQ(it.reward.isWon, it.isWon) << it.round;
    }
}

TEST_F(RoundRewardTest, WithoutAConnectionOnlyAWonLevelBringsExperience) {
    // Must come before the rewards are built, as they are already worth nothing when they are
    // made.
    the<Device>().reachability = Reachability::none;
    for (const RoundReward& reward :
         {RoundReward::againstComputer(9, true), RoundReward::againstComputer(9, false),
          RoundReward::ofTwoPlayers(), RoundReward::overNetwork(), RoundReward::ranked(2, true),
          RoundReward::ranked(2, false), RoundReward::ofTeams({3, 4}), RoundReward::ofTeams({})})
        EXPECT_EQ(std::pair(reward.gold, reward.fights), std::pair(0, 0));
    // The chapter would give 7 gold and 4 trophies. Both are dropped, but the fight remains, and
    // experience goes by fights.
    const RoundReward level = RoundReward::ofLevel(chapter, true);
    EXPECT_EQ(std::tuple(level.gold, level.trophies, level.fights), std::tuple(0, 0, 1));
}

TEST_F(RoundRewardTest, ThePlayerHasWhatItGives) {
    // Copies the numbers into a tuple, so the standing from before give() is kept while the
    // profile moves on.
    const auto standing = [] {
        const UserDataManager& profile = UserDataManager::GetInstance();
        return std::tuple(*profile.gold, *profile.TrophyNum, Game::PlayerGradeManager::GetInstance().Exp());
    };
    const struct {
        RoundReward reward;
        // A won fight brings 7 to 11 experience and a lost one 1. Three won fights therefore lie
        // between 21 and 33, and a reward without fights brings 0.
        int leastExperience, mostExperience;
    } cases[] = {{{.gold = 20, .trophies = 4, .fights = 1, .isWon = true}, 7, 11},
                 {{.gold = 32, .fights = 3, .isWon = true}, 21, 33},
                 {{.gold = 1, .fights = 1}, 1, 1},
                 {{}, 0, 0}};
    for (const auto& [reward, least, most] : cases) {
        const auto [gold, trophies, before] = standing();
        const int experience = reward.give();
        EXPECT_EQ(standing(),
                  std::tuple(gold + reward.gold, trophies + reward.trophies, before + experience));
        EXPECT_GE(experience, least);
        EXPECT_LE(experience, most);
        // One number is drawn and multiplied by the fights, so the total can be divided by them.
        // The max keeps the empty reward from dividing by 0.
        EXPECT_EQ(experience % std::max(reward.fights, 1), 0) << "it is drawn once";
    }
}

}  // namespace
