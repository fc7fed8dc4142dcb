#pragma once
#include "engine/prelude.h"

// An account outside of the device that keeps profiles and lists of the best. An answer may come at once,
// later or never.
class Cloud {
public:
    virtual ~Cloud() = default;
    using Done = std::function<void()>;

    virtual bool Authenticated() = 0;
    // `handle` hears whether it worked, then `callback` goes on; or the player has cancelled.
    virtual void Authenticate(std::function<void(bool)> handle, Done callback, Done cancelCallBack) = 0;
    virtual void AutoAuthenticate() = 0;  // silently
    virtual void SignOut(bool justOut) = 0;
    virtual void SetSignOutCallBack(Done action) = 0;
    virtual void SaveToCloud(const std::string& snapshot) = 0;
    virtual void DeletCould() = 0;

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
    virtual void ReportScore(int score, const std::string& metadata) = 0;
    virtual void LoadLeaderboard(std::function<void(const LeaderboardData&)> callback) = 0;
};
