#pragma once
#include "engine/prelude.h"

namespace Duel {
enum class DuelType;
}

// What the rooms below the pages report about players. `onEvent` takes one as it stands; to the named ones,
// who answers adds grade, gold and counts. All of them are dropped in the end, so nothing may depend on one.
class Analytics {
public:
    virtual ~Analytics() = default;

    using Parameters = Dictionary<std::string, std::string>;
    virtual void onEvent(const std::string& eventId, const Parameters& parameters = {}) = 0;
    // Adds how many rounds of this mode were played.
    virtual void SetLevelModeParam(Duel::DuelType, Parameters&) = 0;

    // ---- the player's progress
    virtual void OnAutoSaveEvent(const std::string& eventName, const std::string& enterType) = 0;
    virtual void OnDailyTaskEvent(const std::string& eventName, int taskID) = 0;
    virtual void OnEventFirstCost(int type, int id) = 0;
    virtual void OnEventPlayGradeUpReward(int type) = 0;
    virtual void OnEventLevelUpGrade(const std::string& eventName) = 0;
    virtual void OnLevelPassClaimEvent(const std::string& eventName, int enterType, int level) = 0;
    virtual void OnRedeemReturnEvent(const std::string& eventName, const std::string& enterType) = 0;
    virtual void OnWeaponGainEvent(const std::string& eventName, int weaponNum, int enterType) = 0;
    virtual void OnTurnTableEvent2(const std::string& eventName, int chapterId) = 0;
    struct TurnTableResult {
        int chapterId = 0;   // the wheel
        std::string shopID;  // what was won, "Weapon_7"
        int param1 = 0, enterType = 0, adsCount = 0, goldCount = 0;
    };
    virtual void OnTurnTableRewardEvent(const std::string& eventName, const TurnTableResult& result) = 0;
    virtual void OnTurnTableSpineFinish(const std::string& eventName, const TurnTableResult& result) = 0;

    // ---- the match and its rooms
    virtual void OnEventTeamState(const std::string& key) = 0;
    virtual void OnLevelPassShowEvent(const std::string& eventName, const std::string& enterType, int param1,
                                      int avatarId, int chapterId) = 0;
    virtual void OnEventPkClose(const std::string& eventName, int enterType) = 0;
    virtual void OnEventAdInt(const std::string& enterType) = 0;

    // ---- milestones that are reported once or a few times in the life of an installation
    virtual void OnInit() = 0;  // at the game's start; play time counts from here
    virtual void OnEventLevelUp(int level) = 0;
    virtual void OnEventFirstTeamBattle() = 0;
    virtual void OnEventPKResult(int pkEfficientCount) = 0;
    virtual void OnEventGetGoldByAds() = 0;
    virtual void OnEventShowAds() = 0;
    virtual void OnEventSceondLaunch() = 0;

    // The weapons of players 1 and 2 in the running round; events at its end name them.
    int currentWeapon = 0, currentWeaponR = 0;
    bool firstLauch = false;  // this is the first run after the installation
};
