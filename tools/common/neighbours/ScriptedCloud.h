#pragma once
#include "common/neighbours/UnansweredCloud.h"

// An account service that keeps what it is asked, and answers when a test says so.
class ScriptedCloud : public UnansweredCloud {
public:
    // So many players, best first. The last one is the player himself.
    static LeaderboardData boardOf(int entries);

    bool Authenticated() override { return isSignedIn; }
    void Authenticate(std::function<void(bool)> handle, Done callback, Done cancelCallBack) override {
        result = std::move(handle), loaded = std::move(callback), cancelled = std::move(cancelCallBack);
    }
    void SetSignOutCallBack(Done action) override { signedOut = std::move(action); }
    void SignOut(bool) override {
        isSignedIn = false;
        signedOut();
    }
    void DeletCould() override { note("DeletCould"); }
    void LoadLeaderboard(std::function<void(const LeaderboardData&)> callback) override {
        showBoard = std::move(callback);
        if (board) showBoard(*board);
    }

    bool isSignedIn = false;
    std::optional<LeaderboardData> board;  // is given at once
    std::function<void(bool)> result;
    Done loaded, cancelled, signedOut;
    std::function<void(const LeaderboardData&)> showBoard;
};
