/*
 * Reads the old single record and hands its values to the profile, where assigning them stores
 * them under their own keys. `notYetTakenOver` decides whether there is anything to do, and
 * `TransformData` does it and sets the mark that ends it. The old text is read but not changed, so
 * a takeover that was cut short can start again from the same values.
 */
#include "profile/store/SaveData.h"

namespace {

constexpr const char* legacyKey = "SaveData";
constexpr const char* takenOverKey = "USER_DATA_TRANSFORM_KEY";

}  // namespace

bool SaveData::hasTransform() {
    return the<Preferences>().has(takenOverKey);
}

std::optional<SaveData> SaveData::notYetTakenOver() {
    const Preferences& stored = the<Preferences>();
    // The mark counts by being there, whatever its number is.
    if (!stored.has(legacyKey) || hasTransform()) return {};
    bool readable = false;
    SaveData legacy = fromJson<SaveData>(stored.getText(legacyKey), &readable);
    if (readable) return legacy;
    // No mark is set here, so the text is tried again at the next load.
    logWarning("the stored \"{}\" is no record, so nothing is taken over from it", legacyKey);
    return {};
}

void SaveData::describe(Fields& f) {
    // These names are the keys in the old JSON, so they must stay as they are, "_levelGameConut"
    // and "_rbs" included. A changed name would no longer find its value.
    f("_loginSaveData", loginSaveData)("_unlockSkins", unlockSkins)("_guide", guide);
    f("_rankPoint", rankPoint)("_funPatternCount", funPatternCount)("_soloGameCount", soloGameCount);
    f("_pkGameCount", pkGameCount)("_teamGameCount", teamGameCount)("_pkEfficientCount", pkEfficientCount);
    f("_rankGameCount", rankGameCount)("_levelGameConut", levelGameConut);
    f("gameCountDicString", gameCountDicString)("_rbs", rankBuffs)("_unlockMapList", unlockMapList);
    f("_levelSaveData", levelSaveData)("_gold", gold)("_silverBoxTime", silverBoxTime);
    f("_goldBoxTime", goldBoxTime)("_silverKey", silverKey)("_goldKey", goldKey);
    f("_buyGoldTime", buyGoldTime)("_buyGoldTimes", buyGoldTimes);
    f("_rankReceivedRewards", rankReceivedRewards)("_rankRewards", rankRewards);
    f("_settingSaveData", settingSaveData)("_weaponVideoTimes", weaponVideoTimes);
    f("_skinVideoTimes", skinVideoTimes)("_duelSaveData", duelSaveData)("_banAds", banAds);
    f("_adSaveData", adSaveData);
}

// The mark comes last: if the game is killed before it, the next start begins again.
void SaveData::TransformData(UserDataManager& profile) const {
    // Values replace what the profile holds and are not added to it, so doing this twice gives the
    // same result: 40 gold stays 40.
    profile.loginSaveData = loginSaveData;
    profile.UnlockSkins = unlockSkins;
    profile.Guide = guide;
    profile.rankPoint = rankPoint;
    profile.funPatternCount = funPatternCount;
    profile.SoloGameCount = soloGameCount;
    profile.PkGameCount = pkGameCount;
    profile.TeamGameCount = teamGameCount;
    profile.PKEfficientCount = pkEfficientCount;
    profile.RankGameCount = rankGameCount;
    profile.LevelGameCount = levelGameConut;
    // The counters are private to the profile and stand here in another notation, so they go
    // through a function of their own.
    profile.InitGameCountDic(gameCountDicString);
    profile.rankBuffs = rankBuffs;
    profile.unlockMapList = unlockMapList;
    profile.levelSaveData = levelSaveData;
    profile.gold = gold;
    // The old record has its times as text. One that can't be parsed becomes the default DateTime
    // and does not stop the takeover.
    profile.silverBoxTime = DateTime::parse(silverBoxTime).value_or(DateTime());
    profile.goldBoxTime = DateTime::parse(goldBoxTime).value_or(DateTime());
    profile.silverKey = silverKey;
    profile.goldKey = goldKey;
    profile.buyGoldTime = DateTime::parse(buyGoldTime).value_or(DateTime());
    profile.buyGoldTimes = buyGoldTimes;
    profile.rankReceivedRewards = rankReceivedRewards;
    profile.rankRewards = rankRewards;
    profile.settingSaveData = settingSaveData;
    profile.weaponVideoTimes = weaponVideoTimes;
    profile.skinVideoTimes = skinVideoTimes;
    profile.duelSaveData = duelSaveData;
    profile.banAds = banAds;
    profile.adSaveData = adSaveData;
    the<Preferences>().setInt(takenOverKey, 1);
}
