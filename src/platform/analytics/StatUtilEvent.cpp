/*
 * Puts together the parameters of particular events and sends each through `report`, or through
 * `reportProgress` where a ready map comes on top. Values are read at the call, so it matters
 * whether an event is reported before or after gold or grade changes. The same name can carry
 * different things in different events: "param1" is `TrophyNum` in one and `allExpendGold` in
 * another.
 */
#include "platform/analytics/StatUtilEvent.h"

#include "engine/device/Device.h"
#include "match/state/GameSetting.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtil.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/RedeemManager.h"
#include "profile/store/UserDataManager.h"

// `more` is written last, so it replaces a common value of the same name. The map belongs to the
// pool again after `onEvent`.
void StatUtilEvent::reportProgress(Text eventName, Text levelId, const Analytics::Parameters& more) {
    Analytics::Parameters* const all = Common::AnalysisParamPool::Get();
    add({{"level_id", levelId}, weapons(), grade(), experience(), gold()}, *all);
    for (const auto& [name, value] : more) (*all)[name] = value;
    Common::StatUtil::onEvent(eventName, all);
}

void StatUtilEvent::OnEventGamingSettingBuff(bool isTiggle, GameSettingType type) {
    // Other types of setting have no event name, and nothing is reported for them.
    const char* const eventName = type == GameSettingType::Gravity ? "buff_gravity_change"
                                  : type == GameSettingType::Map   ? "buff_instant_change"
                                  : type == GameSettingType::Hurt  ? "buff_damage_change"
                                                                   : nullptr;
    // The opposite of `signedIn`, where true is "e_1".
    if (eventName) report(eventName, {{"enter_type", isTiggle ? "e_0" : "e_1"}});
}

void StatUtilEvent::OnLevelWinEvent(Text eventName, int chapterId) {
    const UserDataManager& profile = UserDataManager::GetInstance();
    report(eventName, {{"level_id", code("lv_", profile.LevelGameCount)},
                       weapons(),
                       {"weapon_use", code("W_", analytics().currentWeapon)},
                       {"param1", code("W_", profile.TrophyNum)},
                       grade(),
                       experience(),
                       gold(),
                       {"chapter_id", code("C_", chapterId)}});
}

void StatUtilEvent::OnEventLevelUpGrade(Text eventName) {
    // The capital prefixes are part of this event's coding: grade 12 goes out as "L_12", where the
    // default would give "l_12".
    report(eventName, {grade("L_"),
                       weapons(),
                       skins(),
                       maps(),
                       gold("G_"),
                       {"param1", code("P_", Gold::GoldManager::getInstance().allExpendGold)},
                       {"level_id", code("LV_", UserDataManager::GetInstance().userTotalGameCount)}});
}

void StatUtilEvent::OnTurnTableRewardEvent(Text eventName, const Analytics::TurnTableResult& result) {
    // An `adsCount` of 3 and a `goldCount` of 50 go out as task_id "l_3" and level_id "l_50"; here
    // level_id says nothing of rounds played.
    report(eventName, {grade(),
                       gold(),
                       {"chapter_id", code("c_", result.chapterId)},
                       {"shop_id", result.shopID},
                       {"param1", code("P_", result.param1)},
                       {"enter_type", code("e_", result.enterType)},
                       version(),
                       {"task_id", code("l_", result.adsCount)},
                       {"level_id", code("l_", result.goldCount)}});
}

void StatUtilEvent::OnRedeemEvent(Text eventName) {
    const std::string used = RedeemManager::GetInstance().GetEventStr();
    report(eventName, {grade(), gold(), {"enter_type", code("e_", used)}});
}

void StatUtilEvent::reportUpdate(Text eventName) {
    report(eventName, {{"enter_type", code("e_", Device::version())}, {"param1", "p_99.99.99"}});
}
