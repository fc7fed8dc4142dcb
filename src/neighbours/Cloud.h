#pragma once
#include "neighbours/Unanswered.h"

// An account outside of the device that keeps profiles and lists of the best. Nobody is signed in yet, so nothing is sent.
class Cloud {
public:
    virtual ~Cloud() = default;

    virtual bool Authenticated() { return false; }
    virtual void SaveToCloud(const std::string& snapshot) {
        the<Unanswered>().note("SaveToCloud", {snapshot});
    }
    virtual void ReportScore(int score, const std::string& metadata) {
        the<Unanswered>().note("ReportScore", {score, metadata});
    }
};
