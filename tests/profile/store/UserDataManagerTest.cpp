#include "profile/store/UserDataManager.h"

#include "profile/ProfileTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::MatchesRegex;

UserDataManager& profile() {
    return UserDataManager::GetInstance();
}

class UserDataManagerTest : public ProfileTest {};

TEST_F(UserDataManagerTest, ANewPlayerHasADefaultForEverythingAndANameThatStays) {
    EXPECT_EQ(profile().gold, 15);
    EXPECT_THAT(*profile().UnlockSkins, ElementsAre(0));
    EXPECT_THAT(*profile().unlockMapList, IsEmpty());
    EXPECT_THAT(*profile().rankBuffs, IsEmpty());
    EXPECT_FALSE(profile().banAds);
    EXPECT_EQ(*profile().buyGoldTime, DateTime());
    EXPECT_EQ(profile().Guide, 0);
    EXPECT_EQ(profile().levelSaveData->currentLevelRevivedCount, 1);
    EXPECT_FALSE(profile().levelSaveData->levelArchive.exists());
    EXPECT_EQ(profile().settingSaveData->funDuelData.player1Suit, (Suit{46, 46, 6}));
    EXPECT_EQ(profile().settingSaveData->funDuelData.player2Suit, (Suit{46, 46, 5}));
    EXPECT_EQ(profile().networkDuelData.PlayerSuit->avatarIndex, 46);
    const std::string name = profile().settingSaveData->name;
    EXPECT_THAT(name, MatchesRegex("Player[1-9][0-9]{5}"));
    EXPECT_FALSE(stored().has("USER_DATA_TRANSFORM_KEY"));
    EXPECT_FALSE(stored().has("USER_GOLD_KEY")) << "reading writes nothing";

    startAgain();
    EXPECT_EQ(profile().settingSaveData->name, name);
}

TEST_F(UserDataManagerTest, EveryValueIsStoredUnderItsKeyAndComesBack) {
    const std::vector<std::pair<Saved<int> UserDataManager::*, const char*>> numbers = {
        {&UserDataManager::Guide, "USER_GUIDE_KEY"},
        {&UserDataManager::rankPoint, "USER_RANKPOINT_KEY"},
        {&UserDataManager::funPatternCount, "USER_FUN_PATTERN_COUNT_KEY"},
        {&UserDataManager::SoloGameCount, "USER_SOLO_GAME_COUNT_KEY"},
        {&UserDataManager::PkGameCount, "USER_PK_GAME_COUNT_KEY"},
        {&UserDataManager::TeamGameCount, "USER_TEAM_GAME_COUNT_KEY"},
        {&UserDataManager::PKEfficientCount, "USER_PK_EFFICIENT_COUNT_KEY"},
        {&UserDataManager::RankGameCount, "USER_RANK_GAME_COUNTKEY"},
        {&UserDataManager::LevelGameCount, "USER_LEVEL_GAME_COUNT_KEY"},
        {&UserDataManager::NetworkGameCount, "USER_NETWORK_GAME_COUNT_KEY"},
        {&UserDataManager::KillEasyAiNum, "USER_KILLEASYAINUM_KEY"},
        {&UserDataManager::KillNormalAiNum, "USER_KILLNORMALAINUM_KEY"},
        {&UserDataManager::KillHardAiNum, "USER_KILLHARDAINUM_KEY"},
        {&UserDataManager::TrophyNum, "TROPHYNUM_KEY"},
        {&UserDataManager::gold, "USER_GOLD_KEY"},
        {&UserDataManager::silverKey, "USER_SILVER_KEY_COUNT_KEY"},
        {&UserDataManager::goldKey, "USER_GOLD_KEY_COUNT_KEY"},
        {&UserDataManager::buyGoldTimes, "USER_BUY_GOLD_TIMES_KEY"},
        {&UserDataManager::userTotalGameCount, "USER_TOTAL_GAME_COUNT_KEY"}};
    const std::vector<std::pair<Saved<std::vector<int>> UserDataManager::*, const char*>> lists = {
        {&UserDataManager::UnlockSkins, "USER_UNLOCK_SKINS_KEY"},
        {&UserDataManager::unlockMapList, "USER_UNLOCK_MAP_KEY"},
        {&UserDataManager::rankReceivedRewards, "USER_RANK_RECEIVED_REWARDS_KEY"},
        {&UserDataManager::rankRewards, "USER_RANK_REWARDS_KEY"},
        {&UserDataManager::weaponVideoTimes, "USER_WEAPON_VIDEO_TIMES_KEY"},
        {&UserDataManager::skinVideoTimes, "USER_SKIN_VIDEO_TIMES_KEY"}};

    int next = 100;
    for (const auto& [member, key] : numbers) {
        profile().*member = ++next;
        EXPECT_EQ(stored().getInt(key), next) << key;
    }
    for (const auto& [member, key] : lists) {
        profile().*member = {++next, 7, 12};
        EXPECT_EQ(stored().getText(key), std::to_string(next) + "@7@12") << key;
    }
    profile().banAds = true;
    EXPECT_EQ(stored().getInt("USER_BAN_ADS_KEY"), 1);
    profile().rankBuffs = {"{\"a\":1}", "{}"};
    EXPECT_EQ(stored().getText("USER_RANK_BUFFS_KEY"), "{\"a\":1}@{}");

    profile().buyGoldTime = DateTime(2025, 3, 5, 7, 8, 9);
    EXPECT_EQ(stored().getText("USER_BUY_GOLD_TIME_KEY"), "2025030507:08:09");

    startAgain();
    next = 100;
    for (const auto& [member, key] : numbers) EXPECT_EQ(profile().*member, ++next) << key;
    for (const auto& [member, key] : lists)
        EXPECT_THAT(*(profile().*member), ElementsAre(++next, 7, 12)) << key;
    EXPECT_TRUE(profile().banAds);
    EXPECT_EQ(*profile().buyGoldTime, DateTime(2025, 3, 5, 7, 8, 9));
    EXPECT_THAT(*profile().rankBuffs, ElementsAre("{\"a\":1}", "{}"));
}

TEST_F(UserDataManagerTest, RecordsAreStoredWithTheirNames) {
    profile().duelSaveData->rankRounds = 3;
    profile().SaveDuelSaveData();
    EXPECT_EQ(stored().getText("USER_DUEL_SAVE_DATA_KEY"),
              R"({"funRounds":0,"levelRounds":0,"rankRounds":3})");

    profile().levelSaveData->unlockChapterList = {1, 2};
    profile().levelSaveData->rewardedChapterList = {{.chapterId = 1, .weaponId = 9}};
    profile().SaveLevelSaveData();
    EXPECT_EQ(
        stored().getText("USER_LEVEL_SAVE_DATA_KEY"),
        R"({"unlockChapterList":[1,2],"currentChapterMaxPassedLevel":0,"currentLevelRevivedCount":1,)"
        R"("rewardedChapterList":[{"chapterId":1,"weaponId":9}],)"
        R"("levelArchive":{"chapterId":0,"level":0,"player1Weapon":0,"player2Weapon":0,"aiLevel":0,"map":0,)"
        R"("player1Suit":{"_avatarIndex":0,"_dressIndex":0,"_skinIndex":4},)"
        R"("player2Suit":{"_avatarIndex":0,"_dressIndex":0,"_skinIndex":7},"isLost":false}})");

    profile().settingSaveData->name = "Ann";
    profile().settingSaveData->controllerType = ControllerType::TwoHand;
    profile().SaveSettingSaveData();
    EXPECT_EQ(
        stored().getText("USER_SETTING_SAVE_DATA_KEY"),
        R"({"funDuelData":{"_player1Weapon":0,"_player2Weapon":0,"_aiLevel":1,"_map":0,"_isMirrorMode":false,)"
        R"("_isLeftCtrl":false,"_player1Suit":{"_avatarIndex":46,"_dressIndex":46,"_skinIndex":6},)"
        R"("_player2Suit":{"_avatarIndex":46,"_dressIndex":46,"_skinIndex":5}},)"
        R"("twoPlayerFunDuelData":{"_player1Weapon":0,"_player2Weapon":0,"_aiLevel":1,"_map":0,)"
        R"("_isMirrorMode":false,"_isLeftCtrl":false,)"
        R"("_player1Suit":{"_avatarIndex":46,"_dressIndex":46,"_skinIndex":6},)"
        R"("_player2Suit":{"_avatarIndex":46,"_dressIndex":46,"_skinIndex":5}},)"
        R"("levelDuelData":{"_chapterId":1,"_weapons":[],)"
        R"("_player1Suit":{"_avatarIndex":46,"_dressIndex":46,"_skinIndex":6},"isResumeArchive":false},)"
        R"("rankDuelData":{"_weapons":[],"_player1Suit":{"_avatarIndex":46,"_dressIndex":46,"_skinIndex":6}},)"
        R"("hasCommented":false,"audioOn":true,"audioVolume":10.0,"bgmOn":true,"bgmVolume":10.0,"adsOn":true,)"
        R"("language":"","isLeftCtrl":true,"name":"Ann","playerName2":"","iconid":46,"controllerType":2})");

    startAgain();
    EXPECT_EQ(profile().duelSaveData->rankRounds, 3);
    EXPECT_EQ(profile().levelSaveData->rewardedChapterList.at(0).weaponId, 9);
    EXPECT_EQ(profile().settingSaveData->controllerType, ControllerType::TwoHand);
}

TEST_F(UserDataManagerTest, RoundsAreCountedByModeAndControls) {
    EXPECT_EQ(profile().AddGameCountByKey("1_2"), 1);
    EXPECT_EQ(stored().getText("USER_GAME_COUNT_KEY"), "1_2@1@");
    EXPECT_EQ(profile().AddGameCountByKey("3_1"), 1);
    EXPECT_EQ(profile().AddGameCountByKey("1_2"), 2);
    EXPECT_EQ(stored().getText("USER_GAME_COUNT_KEY"), "1_2@2@3_1@1@");
    startAgain();
    EXPECT_EQ(profile().AddGameCountByKey("3_1"), 2);

    stored().setText("USER_GAME_COUNT_KEY", "a@1@b@x@c@3@");
    startAgain();
    EXPECT_EQ(profile().AddGameCountByKey("c"), 4);
    EXPECT_EQ(stored().getText("USER_GAME_COUNT_KEY"), "a@1@c@4@");
}

TEST_F(UserDataManagerTest, NewSkinsAndTrophiesAreReported) {
    profile().settingSaveData->iconid = 12;
    profile().TrophyNum += 5;
    const Unanswered::Call* report = the<Unanswered>().last("ReportScore");
    ASSERT_TRUE(report);
    EXPECT_EQ(report->details.at(0).asWhole(), 5);
    EXPECT_EQ(report->details.at(1).asText(), "12");
    EXPECT_EQ(asked("OnAutoSaveEvent"), 0);
    profile().UnlockSkins = {0, 3};
    EXPECT_EQ(asked("OnAutoSaveEvent"), 1);
    EXPECT_EQ(stored().getText("PLAYERUNLOCKSKINS"), "1");
}

TEST_F(UserDataManagerTest, AProfileFromElsewhereIsReadAgain) {
    profile();
    stored().setInt("USER_GOLD_KEY", 900);
    stored().setInt("TROPHYNUM_KEY", 4);
    stored().setInt("USER_KILLHARDAINUM_KEY", 6);
    stored().setText("USER_UNLOCK_SKINS_KEY", "0@8");
    profile().Refresh();
    EXPECT_EQ(profile().gold, 900);
    EXPECT_EQ(profile().TrophyNum, 4);
    EXPECT_EQ(profile().KillHardAiNum, 6);
    EXPECT_THAT(*profile().UnlockSkins, ElementsAre(0, 8));
}

TEST_F(UserDataManagerTest, NumbersStopAtTheLargest) {
    profile().gold = 2147483000;
    profile().gold += 2000000000;
    EXPECT_EQ(profile().gold, 2147483647);
    stored().setText("USER_GAME_COUNT_KEY", "1_1@2147483647@");
    startAgain();
    EXPECT_EQ(profile().AddGameCountByKey("1_1"), 2147483647);
}

// Whatever stands under the keys, the game starts, and what is sound beside it stays.
TEST_F(UserDataManagerTest, NoStoredTextStopsTheStart) {
    const char* const keys[] = {
        "USER_LOGIN_SAVE_DATA_KEY",   "USER_UNLOCK_SKINS_KEY",       "USER_GOLD_KEY",
        "USER_GAME_COUNT_KEY",        "USER_RANK_BUFFS_KEY",         "USER_UNLOCK_MAP_KEY",
        "USER_LEVEL_SAVE_DATA_KEY",   "USER_BUY_GOLD_TIME_KEY",      "USER_RANK_REWARDS_KEY",
        "USER_SETTING_SAVE_DATA_KEY", "USER_WEAPON_VIDEO_TIMES_KEY", "USER_DUEL_SAVE_DATA_KEY",
        "USER_BAN_ADS_KEY",           "NETWORK_DUEL_SUITDATA",       "NETWORK_DUEL_MAPID"};
    const std::string texts[] = {"@",
                                 "@@7@x@99999999999@-",
                                 "{",
                                 "{}",
                                 "[]",
                                 "null",
                                 "\xff\xfe",
                                 "{\"name\":5,\"_gold\":[]}",
                                 "{\"levelArchive\":null,\"unlockChapterList\":{\"a\":1}}",
                                 std::string(100000, '['),
                                 std::string("a\0b", 3)};
    for (const std::string& text : texts) {
        for (const char* key : keys) stored().setText(key, text);
        stored().setInt("USER_RANKPOINT_KEY", 77);
        startAgain();
        EXPECT_EQ(profile().rankPoint, 77) << text.substr(0, 40);
        EXPECT_EQ(profile().levelSaveData->currentLevelRevivedCount, 1);
        profile().AddGameCountByKey("1_1");
    }
}

TEST_F(UserDataManagerTest, ARecordThatCantBeReadIsKeptAside) {
    stored().setText("USER_LEVEL_SAVE_DATA_KEY", "{\"unlockChapterList\":[1,2,");
    startAgain();
    EXPECT_THAT(profile().levelSaveData->unlockChapterList, IsEmpty());
    EXPECT_TRUE(game->logged("USER_LEVEL_SAVE_DATA_KEY"));
    profile().SaveLevelSaveData();
    EXPECT_EQ(stored().getText("USER_LEVEL_SAVE_DATA_KEY.unreadable"), "{\"unlockChapterList\":[1,2,");
}

TEST_F(UserDataManagerTest, SettingsOutOfRangeAreMended) {
    stored().setText(
        "USER_SETTING_SAVE_DATA_KEY",
        R"({"audioVolume":1e30,"bgmVolume":-3,"controllerType":9,"levelDuelData":{"isResumeArchive":true}})");
    startAgain();
    const Common::SettingSaveData& settings = *profile().settingSaveData;
    EXPECT_EQ(settings.audioVolume, 10);
    EXPECT_EQ(settings.bgmVolume, 0);
    EXPECT_EQ(settings.controllerType, ControllerType::LeftHand);
    EXPECT_FALSE(settings.levelDuelData.isResumeArchive);
}

TEST_F(UserDataManagerTest, AChapterRunGoesOnOnlyWhenThereIsOne) {
    Duel::LevelPatternDuelData& wish = profile().settingSaveData->levelDuelData;
    wish.isResumeArchive = true;
    EXPECT_FALSE(wish.IsResumeArchive());
    profile().levelSaveData->levelArchive.chapterId = 2;
    EXPECT_TRUE(wish.IsResumeArchive());
}

TEST_F(UserDataManagerTest, NobodyStartsWithDebts) {
    stored().setInt("USER_GOLD_KEY", -40);
    startAgain();
    EXPECT_EQ(profile().gold, 0);
    stored().setInt("USER_GOLD_KEY", -40);
    profile().Refresh();  // from another device
    EXPECT_EQ(profile().gold, 0);
}

}  // namespace
