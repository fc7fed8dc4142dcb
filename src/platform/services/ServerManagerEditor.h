#pragma once
#include "neighbours/Cloud.h"

// The account and the lists of the best while no service stands behind them: everybody is signed out, nothing
// is sent, and who waits for an answer waits for good.
class ServerManagerEditor : public Cloud {
public:
    bool Authenticated() override { return false; }
    void Authenticate(std::function<void(bool)>, Done, Done) override {}
    void AutoAuthenticate() override {}
    void SignOut(bool) override {}
    void SetSignOutCallBack(Done) override {}
    void SaveToCloud(const std::string&) override {}
    void DeletCould() override {}
    void ReportScore(int, const std::string&) override {}
    void LoadLeaderboard(std::function<void(const LeaderboardData&)>) override {}
};
