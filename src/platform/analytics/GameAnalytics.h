/*
 * Implements the Analytics interface by passing each call straight on. Detailed reports go to the
 * static functions of StatUtilEvent, while milestones go to the one BusinessTrackEvent object,
 * which remembers what was counted. This class keeps no state of its own. `OnInit` has to run
 * before play time is asked for, as it sets the time from which that is measured.
 */
#pragma once
#include "neighbours/Analytics.h"
#include "platform/analytics/BusinessTrackEvent.h"
#include "platform/analytics/StatUtilEvent.h"

// Takes the events of the lower rooms, and hands them on to where pages report theirs.
class GameAnalytics : public Analytics {
    using Text = const std::string&;
    using Reports = StatUtilEvent;
    // Code that uses `BusinessTrackEvent::instance()` directly shares these counts. Play time and
    // purchases have no method here and go that way.
    static BusinessTrackEvent& milestones() { return BusinessTrackEvent::instance(); }

public:
    // The map stays the caller's and may be used again after the call, since it is copied.
    void onEvent(Text eventId, const Parameters& parameters) override;
    // `dir` goes on by reference, so whatever is filled in lands in the caller's map.
    void SetLevelModeParam(Duel::DuelType type, Parameters& dir) override {
        Reports::SetLevelModeParam(type, dir);
    }

    // The `Reports::` in these calls is needed: without it the name would mean this very override,
    // which would call itself without end.
    void OnAutoSaveEvent(Text name, Text enterType) override { Reports::OnAutoSaveEvent(name, enterType); }
    void OnDailyTaskEvent(Text name, int taskID) override { Reports::OnDailyTaskEvent(name, taskID); }
    void OnEventFirstCost(int type, int id) override { Reports::OnEventFirstCost(type, id); }
    void OnEventPlayGradeUpReward(int type) override { Reports::OnEventPlayGradeUpReward(type); }
    void OnEventLevelUpGrade(Text name) override { Reports::OnEventLevelUpGrade(name); }
    void OnLevelPassClaimEvent(Text name, int enterType, int level) override {
        Reports::OnLevelPassClaimEvent(name, enterType, level);
    }
    void OnRedeemReturnEvent(Text name, Text enterType) override {
        Reports::OnRedeemReturnEvent(name, enterType);
    }
    void OnWeaponGainEvent(Text name, int weaponNum, int enterType) override {
        Reports::OnWeaponGainEvent(name, weaponNum, enterType);
    }
    void OnTurnTableEvent2(Text name, int chapterId) override { Reports::OnTurnTableEvent2(name, chapterId); }
    void OnTurnTableRewardEvent(Text name, const TurnTableResult& result) override {
        Reports::OnTurnTableRewardEvent(name, result);
    }
    void OnTurnTableSpineFinish(Text name, const TurnTableResult& result) override {
        Reports::OnTurnTableSpineFinish(name, result);
    }

    void OnEventTeamState(Text key) override { Reports::OnEventTeamState(key); }
    void OnLevelPassShowEvent(Text name, Text enterType, int param1, int avatarId, int chapterId) override {
        Reports::OnLevelPassShowEvent(name, enterType, param1, avatarId, chapterId);
    }
    void OnEventPkClose(Text name, int enterType) override { Reports::OnEventPkClose(name, enterType); }
    void OnEventAdInt(Text enterType) override { Reports::OnEventAdInt(enterType); }

    void OnInit() override { milestones().OnInit(); }
    void OnEventLevelUp(int level) override { milestones().OnEventLevelUp(level); }
    void OnEventFirstTeamBattle() override { milestones().OnEventFirstTeamBattle(); }
    // Takes the running total, not an increase: the same number twice in a row counts as one duel.
    void OnEventPKResult(int count) override { milestones().OnEventPKResult(count); }
    void OnEventGetGoldByAds() override { milestones().OnEventGetGoldByAds(); }
    void OnEventShowAds() override { milestones().OnEventShowAds(); }
    void OnEventSceondLaunch() override { milestones().OnEventSceondLaunch(); }
};
