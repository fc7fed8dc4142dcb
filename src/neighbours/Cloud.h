#pragma once
#include "neighbours/Unanswered.h"

// An account outside of the device that keeps profiles and lists of the best. Nobody can be signed in yet: nothing is sent, and
// who waits for a list waits for good.
class Cloud {
public:
    virtual ~Cloud() = default;
    using Done = std::function<void()>;

    virtual bool Authenticated() { return false; }
    // `handle` hears whether it worked, then `callback` goes on; or the player has cancelled.
    virtual void Authenticate(std::function<void(bool)> handle, Done callback, Done cancelCallBack) {
        (void)handle, (void)callback, (void)cancelCallBack;
    }
    virtual void AutoAuthenticate() {}  // silently
    virtual void SignOut(bool justOut) { (void)justOut; }
    virtual void SetSignOutCallBack(Done action) { (void)action; }
    virtual void SaveToCloud(const std::string& snapshot) {
        the<Unanswered>().note("SaveToCloud", {snapshot});
    }
    virtual void DeletCould() {}

    struct LeaderboardItemData {
        int _rankID = 0;
        std::string _userName;
        int64_t _score = 0;
        int _iconid = 0;
        bool _isLocalUser = false;  // the player on this device
    };
    struct LeaderboardData {
        std::vector<LeaderboardItemData> _allItemData;  // best first
    };
    virtual void ReportScore(int score, const std::string& metadata) {
        the<Unanswered>().note("ReportScore", {score, metadata});
    }
    virtual void LoadLeaderboard(std::function<void(const LeaderboardData&)> callback) { (void)callback; }
};
