#include "profile/store/SaveData.h"

#include "profile/ProfileTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

class SaveDataTest : public ProfileTest {
protected:
    void SetUp() override {
        stored().setText("SaveData", R"({
            "_loginSaveData": {"loginTime": 1700000000000, "loginDays": 5}, "_unlockSkins": [0, 4], "_guide": 1,
            "_rankPoint": 120, "_funPatternCount": 1, "_soloGameCount": 2, "_pkGameCount": 3, "_teamGameCount": 4,
            "_pkEfficientCount": 5, "_rankGameCount": 6, "_levelGameConut": 7, "gameCountDicString": "a,3,b,5,",
            "_rbs": ["{}"], "_unlockMapList": [2, 3], "_levelSaveData": {"unlockChapterList": [1]}, "_gold": 480,
            "_silverBoxTime": "2021030411:22:33", "_goldBoxTime": "soon", "_silverKey": 8, "_goldKey": 9,
            "_buyGoldTime": "2021030511:22:33", "_buyGoldTimes": 2, "_rankReceivedRewards": [1], "_rankRewards": [2],
            "_settingSaveData": {"name": "Ann", "iconid": 3}, "_weaponVideoTimes": [0, 1], "_skinVideoTimes": [0, 2],
            "_duelSaveData": {"funRounds": 11}, "_banAds": true, "_adSaveData": {}, "onChanged": {"calls": []}})");
        startAgain();
    }
};

TEST_F(SaveDataTest, AnEarlyProfileIsTakenOverOnce) {
    UserDataManager& profile = UserDataManager::GetInstance();
    EXPECT_TRUE(SaveData::hasTransform());
    EXPECT_EQ(stored().getInt("USER_DATA_TRANSFORM_KEY"), 1);
    EXPECT_EQ(profile.networkDuelData.WeaponID, 0);

    const std::pair<const char*, int> numbers[] = {{"USER_GUIDE_KEY", 1},
                                                   {"USER_RANKPOINT_KEY", 120},
                                                   {"USER_FUN_PATTERN_COUNT_KEY", 1},
                                                   {"USER_SOLO_GAME_COUNT_KEY", 2},
                                                   {"USER_PK_GAME_COUNT_KEY", 3},
                                                   {"USER_TEAM_GAME_COUNT_KEY", 4},
                                                   {"USER_PK_EFFICIENT_COUNT_KEY", 5},
                                                   {"USER_RANK_GAME_COUNTKEY", 6},
                                                   {"USER_LEVEL_GAME_COUNT_KEY", 7},
                                                   {"USER_GOLD_KEY", 480},
                                                   {"USER_SILVER_KEY_COUNT_KEY", 8},
                                                   {"USER_GOLD_KEY_COUNT_KEY", 9},
                                                   {"USER_BUY_GOLD_TIMES_KEY", 2},
                                                   {"USER_BAN_ADS_KEY", 1}};
    const std::pair<const char*, const char*> texts[] = {
        {"USER_UNLOCK_SKINS_KEY", "0@4"},
        {"USER_GAME_COUNT_KEY", "a@3@b@5@"},
        {"USER_RANK_BUFFS_KEY", "{}"},
        {"USER_UNLOCK_MAP_KEY", "2@3"},
        {"USER_RANK_RECEIVED_REWARDS_KEY", "1"},
        {"USER_RANK_REWARDS_KEY", "2"},
        {"USER_WEAPON_VIDEO_TIMES_KEY", "0@1"},
        {"USER_SKIN_VIDEO_TIMES_KEY", "0@2"},
        {"USER_AD_SAVE_DATA_KEY", "{}"},
        {"USER_LOGIN_SAVE_DATA_KEY", R"({"lastLoginTime":0,"loginTime":1700000000000,"loginDays":5})"},
        {"USER_DUEL_SAVE_DATA_KEY", R"({"funRounds":11,"levelRounds":0,"rankRounds":0})"},
        {"PLAYERUNLOCKSKINS", "1"},
        {"USER_SILVER_BOX_TIME_DATA", "2021030411:22:33"},
        {"USER_GOLD_BOX_TIME_DATA", "0001010100:00:00"},
        {"USER_BUY_GOLD_TIME_KEY", "2021030511:22:33"}};
    const auto check = [&] {
        for (const auto& [key, number] : numbers) EXPECT_EQ(stored().getInt(key, -1), number) << key;
        for (const auto& [key, text] : texts) EXPECT_EQ(stored().getText(key), text) << key;
    };
    check();
    startAgain();
    EXPECT_EQ(UserDataManager::GetInstance().gold, 480);
    EXPECT_EQ(UserDataManager::GetInstance().settingSaveData->name, "Ann");
    EXPECT_THAT(UserDataManager::GetInstance().levelSaveData->unlockChapterList, ElementsAre(1));
    EXPECT_EQ(UserDataManager::GetInstance().AddGameCountByKey("b"), 6);
    EXPECT_TRUE(stored().has("SaveData"));
}

TEST_F(SaveDataTest, WhatCameLaterIsNeverOverwritten) {
    UserDataManager::GetInstance().gold = 5;
    startAgain();
    EXPECT_EQ(UserDataManager::GetInstance().gold, 5);
}

TEST_F(SaveDataTest, WhoHadNoNameGetsOneAtOnce) {
    stored().removeAll();
    stored().setText("SaveData", R"({"_gold": 480})");
    startAgain();
    const std::string name = UserDataManager::GetInstance().settingSaveData->name;
    EXPECT_EQ(name.size(), std::string("Player123456").size());
    startAgain();
    EXPECT_EQ(UserDataManager::GetInstance().settingSaveData->name, name);
}

TEST_F(SaveDataTest, ATextThatIsNoRecordCountsAsNone) {
    for (const char* text : {"{\"_gold\": 480", "", "null", "[1]", "480", "\xff"}) {
        stored().removeAll();
        stored().setText("SaveData", text);
        stored().setInt("USER_GOLD_KEY", 33);
        startAgain();
        EXPECT_EQ(UserDataManager::GetInstance().gold, 33) << text;
        EXPECT_FALSE(SaveData::hasTransform()) << text;
        EXPECT_FALSE(UserDataManager::GetInstance().settingSaveData->name.empty()) << text;
    }
}

}  // namespace
