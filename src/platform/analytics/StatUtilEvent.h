#pragma once
#include "platform/analytics/EventParameters.h"

enum class GameSettingType;

// The events that pages and managers report, and what each of them says: one line an event. Pages call it at
// the moment it happens, lower rooms through `analytics()`; what the player owns and has reached is added
// here. `eventName` is one of the names in the comment before. Nothing is sent anywhere (see StatUtil), so
// nothing may depend on an event.
class StatUtilEvent : EventParameters {
    using Text = const std::string&;
    using Type = Duel::DuelType;

public:
    // ---- events that pages put together themselves
    using EventParameters::report;
    // With what most of them say about the player. `levelId` is the game counter of the mode with its prefix,
    // such as "lv_12".
    static void reportProgress(Text eventName, Text levelId, const Analytics::Parameters& more = {});

    // ---- adverts
    // The place: "chest_freecoin", "level_relive", "level_finishreward", "level_doublereward",
    // "rank_doublereward", "rank_buff1", "rank_buff2", "weapon_" and its name, "avatar_" and its id
    static void OnEventAdReward(Text place) {
        report("gt_ad_reward", {weapons(""), {"enter_type", place}, reachability()});
    }
    // "solo_over", "pk_over", "rank_over", "level_over", "team_over", "main_show", "main_solo", "main_pk",
    // "modle_change"
    static void OnEventAdInt(Text place) {
        report("ad_int", {weapons(""), {"enter_type", place}, reachability()});
    }
    // "break_show", "break_close"
    static void OnPlayAdsEvent(Text eventName, int enterType, int position) {
        report(eventName, {grade(), {"enter_type", code("e_", enterType)}, {"param1", code("p_", position)}});
    }

    // ---- the match and its pages
    static void OnEventOffLine() {
        const Parameter mode = byMode("enter_type", {.one = "e_1", .two = "e_2", .team = "e_3"});
        report("Netoff_Show", {mode, grade(), experience(), gold()});
    }
    static void OnEventTeamState(Text key);  // "team_start", "team_end"
    static void OnEventGamingSettingBuff(bool isTiggle, GameSettingType type);
    // "weapon_open", "weapon_close", "skin_open", "skin_close"; from "2" a match, "1" any other scene
    static void OnEventLevelMode(Type type, Text eventKey, Text openType) {
        report(eventKey, {levelId(type), gameMode(type), {"param1", code("p_", openType)}});
    }
    // "map_ban", "map_close"; -1 selects a random map
    static void OnEventLevelMode(Text eventKey, int mapID, int selectMapID) {
        const bool isNetwork = duelType() == Type::NetworkTwo;
        report(eventKey, {levelId(duelType()),
                          isNetwork ? Parameter{"game_modle", "g_6"} : gameMode(duelType()),
                          {"ban_type", code("ban_", mapID)},
                          only(selectMapID >= 0, {"enter_type", code("e_", selectMapID)})});
    }
    // "weapon_ban", "skin_ban"
    static void OnEventBan(Text eventKey, int index, Text openType) {
        report(eventKey, {levelId(duelType()),
                          gameMode(duelType()),
                          {"ban_type", code("ban_", index)},
                          {"param1", code("p_", openType)}});
    }
    // "level_win"
    static void OnLevelWinEvent(Text eventName, int chapterId);
    // For events that pages put together themselves. Unknown modes add nothing.
    static void SetLevelModeParam(Type type, Analytics::Parameters& dir) { add({levelId(type)}, dir); }
    static void SetLevelAndGameModeParam(Type type, Analytics::Parameters& dir) {
        add({levelId(type), gameMode(type)}, dir);
    }

    // ---- grades and tasks
    static void OnEventFirstCost(int type, int id) {
        report("LT_coinuse", {grade(), gold(), {"enter_type", code("e_", type) + std::to_string(id)}});
    }
    static void OnEventShowGradeUpReward() {
        report("AD_intreward_show", {grade(), gold(), byMode("game_modle", funModes)});
    }
    static void OnEventCloseGradeUpReward() {
        report("AD_intreward_close", {grade(), gold(), byMode("game_modle", funModes)});
    }
    static void OnEventPlayGradeUpReward(int type) {  // 1 the player pressed, 2 the time was up
        report("AD_intreward_play",
               {grade(), gold(), byMode("game_modle", funModes), {"enter_type", code("e_", type)}});
    }
    static void OnEventLevelUpGrade(Text eventName);  // "player_levelup"
    static void OnAutoSaveEvent(Text eventName, Text enterType) {
        report(eventName, {grade(), gold(), {"enter_type", code("e_", enterType)}});
    }
    // "task_show", "task_refresh", "task_dailyreward"
    static void OnDailyTaskEvent(Text eventName, int taskID) {
        const Modes modes{.one = "m_1", .two = "m_2", .level = "m_3", .rank = "m_4", .team = "m_3"};
        report(
            eventName,
            {grade(), experience(), gold(), byMode("game_modle", modes), {"enter_type", code("t_", taskID)}});
    }

    // ---- shop and collections
    static void OnEventWeaponBuy(int acceptWeaponNum, int isBuy) {
        report("weapon_buy", {grade(),
                              experience(),
                              gold(),
                              {"enter_type", code("e_", isBuy)},
                              {"weapon_num", code("W_", acceptWeaponNum)}});
    }
    // Where from: 1 the home page, 2 the unlock dialog, 3 the season pass, 4 the wheel, 5 a recommendation
    static void OnWeaponGainEvent(Text eventName, int weaponNum, int enterType) {
        report(eventName,
               {{"weapon_num", code("w_", weaponNum)}, {"enter_type", code("e_", enterType)}, version()});
    }
    // "recommend_show", "recommend_click"
    static void OnRecommendWeaponEvent(Text eventName, Text weaponIds) {
        const Modes modes{.one = "m_1", .two = "m_2", .level = "m_3", .rank = "m_4", .team = "m_5"};
        report(eventName, {byMode("game_modle", modes),
                           grade(),
                           experience(),
                           gold(),
                           {"weapon_num", code("w_", weaponIds)}});
    }
    // "recommend_close"; 0 without a choice
    static void OnRecommendWeaponCloseEvent(Text eventName, int weaponId) {
        report(eventName, {grade(), experience(), gold(), {"enter_type", code("e_", weaponId)}});
    }
    // "shop_noadshow", "shop_beginnergiftshow", "shop_recommendshow"
    static void OnEventStoreGiftShow(Text eventName, int weaponNum) {
        report(eventName, {gold(), grade("g_"), only(weaponNum > 0, {"weapon_num", code("W_", weaponNum)})});
    }
    // "shop_purchaseclick"
    static void OnShopEvent(Text eventName, Text productName, Text failType) {
        report(eventName, {gold(),
                           shopEntrance(),
                           grade("g_"),
                           {"shop_id", code("s_", productName)},
                           only(!failType.empty(), {"fail_reason", code("s_", failType)})});
    }

    // ---- season pass
    // "pass_show" from "4" the home page, "5" the showcase, "2_1" or "2_2" the toolbar, "3_1" a weapon, "3_2"
    // a skin, "3_3" a map
    static void OnLevelPassShowEvent(Text eventName, Text enterType, int param1, int avatarId,
                                     int chapterId) {
        report(eventName, {{"enter_type", code("e_", enterType)},
                           {"param1", code("p_", param1)},
                           {"avatar_id", code("a_", avatarId)},
                           {"chapter_id", code("c_", chapterId)},
                           grade(),
                           gold()});
    }
    static void OnLevelPassCloseEvent(Text eventName, int count) {  // "pass_close"
        report(eventName, {{"enter_type", code("e_", count)}, grade()});
    }
    static void OnLevelPassClaimEvent(Text eventName, int isAdvanced, int level) {  // "pass_claim"
        report(eventName, {{"enter_type", code("e_", isAdvanced)}, {"param1", code("p_", level)}});
    }
    // "pass_unlock", "pass_buy"
    static void OnLevelAndGoldEvent(Text eventName) { report(eventName, {grade(), gold()}); }
    static void OnEventPassAd(Text eventName, int enterType, int param1) {  // "pass_tip", "pass_ad"
        report(eventName,
               {grade(), gold(), {"enter_type", code("e_", enterType)}, {"param1", code("p_", param1)}});
    }

    // ---- prize wheel
    // "main_spinshow"
    static void OnTurnTableEvent(Text eventName) { report(eventName, {grade(), gold(), version()}); }
    // "sell_spinshow", "spin_spinshow"; from "Skin_7" or "Weapon_7"
    static void OnTurnTableEvent(Text eventName, Text enterType) {
        report(eventName, {grade(), gold(), {"enter_type", enterType}, version()});
    }
    // "spin_show", "spin_costclick", "spin_freeclick", "spin_tipshow", "spin_quit"
    static void OnTurnTableEvent2(Text eventName, int wheel) {
        report(eventName, {grade(), gold(), {"chapter_id", code("c_", wheel)}, version()});
    }
    static void OnTurnTableRewardEvent(Text eventName, const Analytics::TurnTableResult& result);
    static void OnTurnTableSpineFinish(Text eventName, const Analytics::TurnTableResult& result) {
        OnTurnTableRewardEvent(eventName, result);
    }

    // ---- profile, settings, community
    static void OnCloseSoundSet(Text eventName, Text volumes) {  // "Sound_set"; "7,10"
        report(eventName, {grade(), {"enter_type", code("e_", volumes)}});
    }
    static void OnUpdateShowEvent() { reportUpdate("update_show"); }
    static void OnUpdateClickEvent() { reportUpdate("update_click"); }
    static void OnUpdateLaterEvent() { reportUpdate("update_later"); }
    static void OnDCShowEvent() { report("main_dc_show", {grade(), levelId(duelType())}); }
    static void OnDCClickEvent() { report("main_dc_click", {grade(), levelId(duelType())}); }
    static void OnDCCloseEvent(int closeType) {  // 1 confirmed, 2 closed
        report("main_dc_close", {grade(), {"enter_type", code("E_", closeType)}, levelId(duelType())});
    }
    static void OnRedeemEvent(Text eventName);  // "id_copy", "recommend_click" for the redeem button
    static void OnRedeemReturnEvent(Text eventName, Text enterType) {
        report(eventName, {gold(), grade(), {"enter_type", code("e_", enterType)}});
    }
    // "data_show"
    static void OnPlayerDataShowEvent(Text eventName) { report(eventName, {grade(), gold(), signedIn()}); }
    static void OnPlayerDataCloseEvent(Text eventName, bool changedIcon) {  // "data_close"
        report(eventName, {grade(), gold(), signedIn(), {"param1", changedIcon ? "p_1" : "p_0"}});
    }
    static void OnLoginClickEvent(Text eventName) {  // "login_click"
        report(eventName, {grade(), gold(), weapons(), skins()});
    }
    static void OnLogOutEvent(Text eventName) { report(eventName, {grade(), gold()}); }  // "logout_click"
    static void OnProfileClickEvent(Text eventName) {                                    // "profile_click"
        report(eventName, {grade(), gold(), weapons(), skins()});
    }
    static void OnProfileCloseEvent(Text eventName, Text enterType, int icon) {  // "profile_close"
        report(eventName, {grade(),
                           gold(),
                           weapons(),
                           skins(),
                           {"enter_type", code("e_", enterType)},
                           {"param1", code("p_", icon)}});
    }

    // ---- network play
    // "pk_localorwifi_show", "pk_hostorjoin_show", "pk_hostwindow_show", "pk_joinwindow_show",
    // "pk_wifi_ready", "pk_wifi_readycancle", "nickname_show", "nickname_close"
    static void OnEventTypeSelectShow(Text eventName) { report(eventName, {gold(), grade()}); }
    // "pk_localorwifi_close", "pk_hostorjoin_close", "pk_hostwindow_close", "pk_joinwindow_close",
    // "pk_wifi_backtoroom", "pk_wifi_backtomain"
    static void OnEventPkClose(Text eventName, int enterType) {
        report(eventName, {gold(), grade(), {"enter_type", code("e_", enterType)}});
    }

private:
    static constexpr Modes funModes{.one = "g_1", .two = "g_2", .team = "g_3"};
    static void reportUpdate(Text eventName);
};
