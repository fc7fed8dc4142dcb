#pragma once
#include "common/neighbours/Unanswered.h"
#include "neighbours/Analytics.h"

// Every event is written down. A test overrides what it wants answered.
class UnansweredAnalytics : public Analytics, protected NotesCalls {
public:
    void onEvent(const std::string& eventId, const Parameters& parameters) override {
        std::vector<Value> details{eventId};
        for (const auto& [name, value] : parameters) details.emplace_back(name + "=" + value);
        note("onEvent", std::move(details));
    }
    void SetLevelModeParam(Duel::DuelType, Parameters&) override {}
    void OnAutoSaveEvent(const std::string& eventName, const std::string& enterType) override {
        note("OnAutoSaveEvent", {eventName, enterType});
    }
    void OnDailyTaskEvent(const std::string& eventName, int taskID) override {
        note("OnDailyTaskEvent", {eventName, taskID});
    }
    void OnEventFirstCost(int type, int id) override { note("OnEventFirstCost", {type, id}); }
    void OnEventPlayGradeUpReward(int type) override { note("OnEventPlayGradeUpReward", {type}); }
    void OnEventLevelUpGrade(const std::string& eventName) override {
        note("OnEventLevelUpGrade", {eventName});
    }
    void OnLevelPassClaimEvent(const std::string& eventName, int enterType, int level) override {
        note("OnLevelPassClaimEvent", {eventName, enterType, level});
    }
    void OnRedeemReturnEvent(const std::string& eventName, const std::string& enterType) override {
        note("OnRedeemReturnEvent", {eventName, enterType});
    }
    void OnWeaponGainEvent(const std::string& eventName, int weaponNum, int enterType) override {
        note("OnWeaponGainEvent", {eventName, weaponNum, enterType});
    }
    void OnTurnTableEvent2(const std::string& eventName, int chapterId) override {
        note("OnTurnTableEvent2", {eventName, chapterId});
    }
    void OnTurnTableRewardEvent(const std::string& eventName, const TurnTableResult& r) override {
        note("OnTurnTableRewardEvent", {eventName, r.chapterId, r.shopID, r.param1, r.enterType});
    }
    void OnTurnTableSpineFinish(const std::string& eventName, const TurnTableResult& r) override {
        note("OnTurnTableSpineFinish", {eventName, r.chapterId, r.shopID, r.param1, r.enterType});
    }
    void OnEventTeamState(const std::string& key) override { note("OnEventTeamState", {key}); }
    void OnLevelPassShowEvent(const std::string& eventName, const std::string& enterType, int param1,
                              int avatarId, int chapterId) override {
        note("OnLevelPassShowEvent", {eventName, enterType, param1, avatarId, chapterId});
    }
    void OnEventPkClose(const std::string& eventName, int enterType) override {
        note("OnEventPkClose", {eventName, enterType});
    }
    void OnEventAdInt(const std::string& enterType) override { note("OnEventAdInt", {enterType}); }
    void OnInit() override { note("OnInit"); }
    void OnEventLevelUp(int level) override { note("OnEventLevelUp", {level}); }
    void OnEventFirstTeamBattle() override { note("OnEventFirstTeamBattle"); }
    void OnEventPKResult(int pkEfficientCount) override { note("OnEventPKResult", {pkEfficientCount}); }
    void OnEventGetGoldByAds() override { note("OnEventGetGoldByAds"); }
    void OnEventShowAds() override { note("OnEventShowAds"); }
    void OnEventSceondLaunch() override { note("OnEventSceondLaunch"); }
};
