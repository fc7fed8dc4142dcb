#pragma once
#include "profile/store/AdSaveData.h"
#include "profile/store/DuelSaveData.h"
#include "profile/store/GameCounts.h"
#include "profile/store/LevelSaveData.h"
#include "profile/store/LoginSaveData.h"
#include "profile/store/NetworkDuelSaveData.h"
#include "profile/store/SettingSaveData.h"

// The player's profile: everything that was earned, chosen and counted. Each value is stored as soon as it is
// assigned, so there is nothing to do when the game ends. Records and lists are changed in place, and stored
// by the `Save` operation of their name. The rules are with the managers: GoldManager for gold,
// ChapterManager for chapters, and so on. The first use reads all of it, or takes over the profile of an
// early version of the game, once; see SaveData.
class UserDataManager {
public:
    static UserDataManager& GetInstance() { return the<UserDataManager>(); }
    void load();

    Saved<PlayerNameSpace::LoginSaveData> loginSaveData{"USER_LOGIN_SAVE_DATA_KEY"};
    Saved<std::vector<int>> UnlockSkins{"USER_UNLOCK_SKINS_KEY", {0}};  // the plain one is always owned
    Saved<int> Guide{"USER_GUIDE_KEY"};                                 // 1: the tutorial is done
    Saved<int> rankPoint{"USER_RANKPOINT_KEY"};

    // Rounds that were played to an end.
    Saved<int> funPatternCount{"USER_FUN_PATTERN_COUNT_KEY"};
    Saved<int> SoloGameCount{"USER_SOLO_GAME_COUNT_KEY"};
    Saved<int> PkGameCount{"USER_PK_GAME_COUNT_KEY"};
    Saved<int> TeamGameCount{"USER_TEAM_GAME_COUNT_KEY"};
    Saved<int> PKEfficientCount{"USER_PK_EFFICIENT_COUNT_KEY"};  // both players touched their controls
    Saved<int> RankGameCount{"USER_RANK_GAME_COUNTKEY"};
    Saved<int> LevelGameCount{"USER_LEVEL_GAME_COUNT_KEY"};
    Saved<int> NetworkGameCount{"USER_NETWORK_GAME_COUNT_KEY"};
    // The same against an easy, normal or hard computer, whoever won.
    Saved<int> KillEasyAiNum{"USER_KILLEASYAINUM_KEY"};
    Saved<int> KillNormalAiNum{"USER_KILLNORMALAINUM_KEY"};
    Saved<int> KillHardAiNum{"USER_KILLHARDAINUM_KEY"};
    // One more round of a mode played with a way of steering: "1_" alone, "2_" chapters or "3_" ranked, then
    // the ControllerType plus 1. Answers how many there were.
    int AddGameCountByKey(const std::string& key);

    Saved<int> TrophyNum{"TROPHYNUM_KEY"};
    Saved<std::vector<std::string>> rankBuffs{"USER_RANK_BUFFS_KEY"};  // a JSON text each
    Saved<std::vector<int>> unlockMapList{"USER_UNLOCK_MAP_KEY"};
    Saved<Level::LevelSaveData> levelSaveData{"USER_LEVEL_SAVE_DATA_KEY"};

    Saved<int> gold{"USER_GOLD_KEY", 15};
    Saved<DateTime> silverBoxTime{"USER_SILVER_BOX_TIME_DATA"};
    Saved<DateTime> goldBoxTime{"USER_GOLD_BOX_TIME_DATA"};
    Saved<int> silverKey{"USER_SILVER_KEY_COUNT_KEY"};
    Saved<int> goldKey{"USER_GOLD_KEY_COUNT_KEY"};
    Saved<DateTime> buyGoldTime{"USER_BUY_GOLD_TIME_KEY"};  // when today's gold videos were counted anew
    Saved<int> buyGoldTimes{"USER_BUY_GOLD_TIMES_KEY"};     // gold videos left today

    // Ids of division rewards that were taken, and of those that wait.
    Saved<std::vector<int>> rankReceivedRewards{"USER_RANK_RECEIVED_REWARDS_KEY"};
    Saved<std::vector<int>> rankRewards{"USER_RANK_REWARDS_KEY"};

    Saved<Common::SettingSaveData> settingSaveData{"USER_SETTING_SAVE_DATA_KEY"};
    // How many videos each weapon and skin still asks for, by id.
    Saved<std::vector<int>> weaponVideoTimes{"USER_WEAPON_VIDEO_TIMES_KEY"};
    Saved<std::vector<int>> skinVideoTimes{"USER_SKIN_VIDEO_TIMES_KEY"};
    Saved<Duel::DuelSaveData> duelSaveData{"USER_DUEL_SAVE_DATA_KEY"};
    Saved<bool> banAds{"USER_BAN_ADS_KEY"};
    Saved<PlayerNameSpace::AdSaveData> adSaveData{"USER_AD_SAVE_DATA_KEY"};
    NetworkDuelSaveData networkDuelData;
    Saved<int> userTotalGameCount{"USER_TOTAL_GAME_COUNT_KEY"};  // rounds that were started

    void SaveLoginSaveData() { loginSaveData.save(); }
    void SaveUnlockMapList() { unlockMapList.save(); }
    void SaveLevelSaveData() { levelSaveData.save(); }
    void SaveRankReceivedRewards() { rankReceivedRewards.save(); }
    void SaveRankRewards() { rankRewards.save(); }
    void SaveSettingSaveData() { settingSaveData.save(); }
    void SaveWeaponVideoTimes() { weaponVideoTimes.save(); }
    void SaveSkinVideoTimes() { skinVideoTimes.save(); }
    void SaveDuelSaveData() { duelSaveData.save(); }

    std::vector<int> duelWeaponList() const;  // owned weapons that are not disabled, as players see them

    // Reads again what a profile from another device brings along.
    void Refresh();

private:
    friend struct SaveData;
    void nameNewPlayer();
    void mend();                                    // values that no version of the game has written
    void InitGameCountDic(std::string legacyText);  // with "," for "@"

    Saved<GameCounts> _gameCounts{"USER_GAME_COUNT_KEY"};
};
