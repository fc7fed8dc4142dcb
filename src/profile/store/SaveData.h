#pragma once
#include "profile/store/UserDataManager.h"

#include <optional>

// The whole profile in one record, as the first versions of the game stored it. It is taken over once, value
// by value, and stays in the store as it was. A text that is no record counts as none.
struct SaveData {
    static bool hasTransform();  // it was taken over
    static std::optional<SaveData> notYetTakenOver();
    void TransformData(UserDataManager& profile) const;
    void describe(Fields& f);

    PlayerNameSpace::LoginSaveData loginSaveData;
    std::vector<int> unlockSkins;
    int guide = 0, rankPoint = 0;
    int funPatternCount = 0, soloGameCount = 0, pkGameCount = 0, teamGameCount = 0;
    int pkEfficientCount = 0, rankGameCount = 0, levelGameConut = 0;
    std::string gameCountDicString;  // "1_1,4,3_2,1,"
    std::vector<std::string> rankBuffs;
    std::vector<int> unlockMapList;
    Level::LevelSaveData levelSaveData;
    int gold = 0;
    std::string silverBoxTime, goldBoxTime, buyGoldTime;
    int silverKey = 0, goldKey = 0, buyGoldTimes = 0;
    std::vector<int> rankReceivedRewards, rankRewards;
    Common::SettingSaveData settingSaveData;
    std::vector<int> weaponVideoTimes, skinVideoTimes;
    Duel::DuelSaveData duelSaveData;
    bool banAds = false;
    PlayerNameSpace::AdSaveData adSaveData;
};
