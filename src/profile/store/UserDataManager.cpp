/*
 * Brings the profile into a usable state after its members have read themselves from the store.
 * Loading sets the hooks, takes over an old record, names a new player and then mends odd values.
 * A refresh reads a few values again and mends too.
 */
#include "profile/store/UserDataManager.h"

#include "neighbours/Neighbours.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/PlayerDataBase.h"
#include "profile/store/SaveData.h"

void UserDataManager::load() {
    UnlockSkins.assigned = [] {
        the<Preferences>().setText("PLAYERUNLOCKSKINS", "1");
        analytics().OnAutoSaveEvent("auto_save", "3");
        // `assigned` runs after the list was stored, so the snapshot taken here holds the new
        // skins.
        PlayerDataBase::Instance().SaveToCould();
    };
    TrophyNum.assigned = [this] { cloud().ReportScore(TrophyNum, std::to_string(settingSaveData->iconid)); };

    // This comes before naming and mending because it replaces the settings as a whole, the name
    // among them.
    if (const std::optional<SaveData> legacy = SaveData::notYetTakenOver()) legacy->TransformData(*this);
    nameNewPlayer();
    mend();
}

void UserDataManager::nameNewPlayer() {
    if (!settingSaveData->name.empty()) return;
    settingSaveData->name = "Player" + std::to_string(the<Random>().range(100000, 1000000));
    SaveSettingSaveData();
}

void UserDataManager::mend() {
    if (gold < 0) gold = 0;
    // Gold is stored by the assignment above, but these repairs stay in memory until the settings
    // are next saved.
    Common::SettingSaveData& settings = *settingSaveData;
    // The wish to go on with a chapter run ends with the game. It is stored with the settings, so it may
    // still stand there.
    settings.levelDuelData.isResumeArchive = false;
    settings.audioVolume = std::clamp(settings.audioVolume, 0.0f, 10.0f);
    settings.bgmVolume = std::clamp(settings.bgmVolume, 0.0f, 10.0f);
    if (settings.controllerType < ControllerType::LeftHand ||
        settings.controllerType > ControllerType::TwoHand)
        settings.controllerType = ControllerType::LeftHand;
}

int UserDataManager::AddGameCountByKey(const std::string& key) {
    const int count = _gameCounts->add(key);
    _gameCounts.save();
    return count;
}

void UserDataManager::InitGameCountDic(std::string legacyText) {
    // "1_1,4,3_2,1," becomes "1_1@4@3_2@1@", which the counters then read back from their own key.
    std::replace(legacyText.begin(), legacyText.end(), ',', '@');
    the<Preferences>().setText(_gameCounts.key(), legacyText);
    _gameCounts.load();
}

std::vector<int> UserDataManager::duelWeaponList() const {
    return Weapon::WeaponManager::getInstance().getUnlockedWeapoinList(false);
}

void UserDataManager::Refresh() {
    gold.load();
    KillEasyAiNum.load();
    KillNormalAiNum.load();
    KillHardAiNum.load();
    // Loading does not run `assigned`, so the skins and trophies read here are not sent out again.
    UnlockSkins.load();
    TrophyNum.load();
    mend();
}
