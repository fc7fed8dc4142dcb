#pragma once
#include "engine/prelude.h"

// Milestones of a new player: the first grades, the first duels of two on one device, the first things
// bought, minutes of play, the return on the next day. Each is reported once, or up to a certain number, in
// the life of an installation.
class BusinessTrackEvent {
public:
    static BusinessTrackEvent& instance() { return the<BusinessTrackEvent>(); }

    void OnInit();  // once a run; play time counts from here

    void OnEventLevelUp(int level);
    void OnEventFirstTeamBattle();
    void OnEventPKResult(int pkEfficientCount);  // duels so far in which both players touched their controls
    void OnEventGetGoldByAds();
    void OnEventBuyWeaponByGold();
    void OnEventBuySkinByGold();
    void OnEventShowAds();  // a full-screen advert was shown
    // With each result page, in this order.
    void OnEventPlayTime();
    void OnEventSecondLaunchPlay();
    void OnEventSceondLaunch();  // once a run

private:
    int _pkEfficientCount = 0;  // of the last duel in this run
    int64_t _launchTime = 0, _nextDayTime = 0;
    int64_t _totalPlayTime = 0;  // seconds until the next milestone of play time
    bool _isSceondLaunch = false;
};
