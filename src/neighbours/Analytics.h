#pragma once
#include "neighbours/Unanswered.h"

namespace Duel {
enum class DuelType;
}

// Events about what players do. Whoever reports hands over what only it knows; grade, gold and counts are added by who answers.
// All of them are dropped in the end, so nothing may depend on one.
class Analytics {
public:
    virtual ~Analytics() = default;

    using Parameters = Dictionary<std::string, std::string>;
    virtual void onEvent(const std::string& eventId, const Parameters& parameters = {}) {
        std::vector<Value> details{eventId};
        for (const auto& [name, value] : parameters) details.emplace_back(name + "=" + value);
        note("onEvent", std::move(details));
    }
    // Adds how many rounds of this mode were played.
    virtual void SetLevelModeParam(Duel::DuelType, Parameters&) {}

    // ---- the player's progress
    virtual void OnAutoSaveEvent(const std::string& eventName, const std::string& enterType) {
        note("OnAutoSaveEvent", {eventName, enterType});
    }
    virtual void OnDailyTaskEvent(const std::string& eventName, int taskID) {
        note("OnDailyTaskEvent", {eventName, taskID});
    }
    virtual void OnEventFirstCost(int type, int id) { note("OnEventFirstCost", {type, id}); }
    virtual void OnEventPlayGradeUpReward(int type) { note("OnEventPlayGradeUpReward", {type}); }
    virtual void OnEventLevelUpGrade(const std::string& eventName) {
        note("OnEventLevelUpGrade", {eventName});
    }
    virtual void OnLevelPassClaimEvent(const std::string& eventName, int enterType, int level) {
        note("OnLevelPassClaimEvent", {eventName, enterType, level});
    }
    virtual void OnRedeemReturnEvent(const std::string& eventName, const std::string& enterType) {
        note("OnRedeemReturnEvent", {eventName, enterType});
    }
    virtual void OnWeaponGainEvent(const std::string& eventName, int weaponNum, int enterType) {
        note("OnWeaponGainEvent", {eventName, weaponNum, enterType});
    }
    virtual void OnTurnTableEvent2(const std::string& eventName, int chapterId) {
        note("OnTurnTableEvent2", {eventName, chapterId});
    }
    struct TurnTableResult {
        int chapterId = 0;   // the wheel
        std::string shopID;  // what was won, "Weapon_7"
        int param1 = 0, enterType = 0, adsCount = 0, goldCount = 0;
    };
    virtual void OnTurnTableRewardEvent(const std::string& eventName, const TurnTableResult& r) {
        note("OnTurnTableRewardEvent", {eventName, r.chapterId, r.shopID, r.param1, r.enterType});
    }
    virtual void OnTurnTableSpineFinish(const std::string& eventName, const TurnTableResult& r) {
        note("OnTurnTableSpineFinish", {eventName, r.chapterId, r.shopID, r.param1, r.enterType});
    }

    // ---- the match and its screens
    virtual void OnEventLevelMode(const std::string& eventKey, int mapID, int selectMapID) {
        note("OnEventLevelMode", {eventKey, mapID, selectMapID});
    }
    virtual void OnEventTeamState(const std::string& key) { note("OnEventTeamState", {key}); }
    virtual void OnLevelPassShowEvent(const std::string& eventName, const std::string& enterType, int param1,
                                      int avatarId, int chapterId) {
        note("OnLevelPassShowEvent", {eventName, enterType, param1, avatarId, chapterId});
    }
    virtual void OnEventTypeSelectShow(const std::string& eventName) {
        note("OnEventTypeSelectShow", {eventName});
    }
    virtual void OnEventPkClose(const std::string& eventName, int enterType) {
        note("OnEventPkClose", {eventName, enterType});
    }
    virtual void OnEventGamingSettingBuff(bool on, int type) { note("OnEventGamingSettingBuff", {on, type}); }
    virtual void OnEventAdInt(const std::string& enterType) { note("OnEventAdInt", {enterType}); }

    // ---- milestones that are reported once or a few times in the life of an installation
    virtual void OnInit() { note("OnInit"); }  // at the game's start; play time counts from here
    virtual void OnEventLevelUp(int level) { note("OnEventLevelUp", {level}); }
    virtual void OnEventFirstTeamBattle() { note("OnEventFirstTeamBattle"); }
    virtual void OnEventPKResult(int pkEfficientCount) { note("OnEventPKResult", {pkEfficientCount}); }
    virtual void OnEventGetGoldByAds() { note("OnEventGetGoldByAds"); }
    virtual void OnEventShowAds() { note("OnEventShowAds"); }
    virtual void OnEventSceondLaunch() { note("OnEventSceondLaunch"); }

    // The weapons of players 1 and 2 in the running round; events at its end name them.
    int currentWeapon = 0, currentWeaponR = 0;
    bool firstLauch = false;  // this is the first run after the installation

private:
    static void note(std::string name, std::vector<Value> details = {}) {
        the<Unanswered>().note(std::move(name), std::move(details));
    }
};
