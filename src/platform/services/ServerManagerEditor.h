#pragma once
#include "neighbours/Cloud.h"

// The account and the lists of the best while no service stands behind them: everybody is signed out.
class ServerManagerEditor : public Cloud {
public:
    void SaveToCloud(const std::string&) override {}
    void ReportScore(int, const std::string&) override {}
};
