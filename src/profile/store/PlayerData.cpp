/*
 * Fills the record for the account from two places: the store itself, for texts and values read by
 * their key, and the loaded profile. It does not set `_timestamp`, which is left to the caller.
 */
#include "profile/store/PlayerData.h"

#include "profile/store/UserDataManager.h"

void PlayerData::DiskToCloud() {
    const Preferences& stored = the<Preferences>();
    const UserDataManager& profile = UserDataManager::GetInstance();
    _level = stored.getInt("PlayerGrade_Level");
    _exp = stored.getInt("PlayerGrade_Exp");
    _LevelPassReceive = stored.getText("LevelPassReceiveKey");
    _LevelPassAdvancedReceive = stored.getText("LevelPassAdvancedReceiveKey");
    _gold = profile.gold;
    _unLockWeapon = stored.getText("player.weapons");
    // This is the text in the store, not the list in memory, so a skin added in place counts once
    // the list was saved.
    _unLockSkin = stored.getText(profile.UnlockSkins.key());
    _survival = profile.LevelGameCount;
    _rank = profile.RankGameCount;
    _nickName = profile.settingSaveData->name;
    _iconid = profile.settingSaveData->iconid;
    _killEasyAiNum = profile.KillEasyAiNum;
    _killNormalAiNum = profile.KillNormalAiNum;
    _killHardAiNum = profile.KillHardAiNum;
    _remedname = stored.getText("EncryptPlayerIDKey");
    _playerdataID = stored.getText("OriginalPlayerIDKey");
    _trophyNum = profile.TrophyNum;
    const std::vector<int>& passed = profile.levelSaveData->unlockChapterList;
    // The list is in the order of passing, so its end is the chapter passed last: {1, 2, 3} gives
    // 3. An empty list has no back() to ask for.
    _maxUnlockChapter = passed.empty() ? 0 : passed.back();
}

void PlayerData::describe(Fields& f) {
    f("_level", _level)("_exp", _exp)("_LevelPassReceive", _LevelPassReceive);
    f("_LevelPassAdvancedReceive", _LevelPassAdvancedReceive)("_gold", _gold);
    f("_unLockWeapon", _unLockWeapon)("_unLockSkin", _unLockSkin)("_survival", _survival)("_rank", _rank);
    f("_nickName", _nickName)("_iconid", _iconid)("_killEasyAiNum", _killEasyAiNum);
    f("_killNormalAiNum", _killNormalAiNum)("_killHardAiNum", _killHardAiNum)("_remedname", _remedname);
    f("_playerdataID", _playerdataID)("_timestamp", _timestamp)("_trophyNum", _trophyNum);
    f("_maxUnlockChapter", _maxUnlockChapter);
}
