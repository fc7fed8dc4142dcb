#pragma once
#include "common/neighbours/Unanswered.h"
#include "neighbours/Cloud.h"

// Nobody is signed in, and who waits for a list waits for good. A test overrides what it wants answered.
class UnansweredCloud : public Cloud, protected NotesCalls {
public:
    bool Authenticated() override { return false; }
    void Authenticate(std::function<void(bool)>, Done, Done) override {}
    void AutoAuthenticate() override {}
    void SignOut(bool) override {}
    void SetSignOutCallBack(Done) override {}
    void SaveToCloud(const std::string& snapshot) override { note("SaveToCloud", {snapshot}); }
    void DeletCould() override {}
    void ReportScore(int score, const std::string& metadata) override {
        note("ReportScore", {score, metadata});
    }
    void LoadLeaderboard(std::function<void(const LeaderboardData&)>) override {}
};
