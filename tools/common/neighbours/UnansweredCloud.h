#pragma once
#include "common/neighbours/Unanswered.h"
#include "platform/services/ServerManagerEditor.h"

// Nobody is signed in, and who waits for a list waits for good. A test overrides what it wants answered.
class UnansweredCloud : public ServerManagerEditor, protected NotesCalls {
public:
    void SaveToCloud(const std::string& snapshot) override { note("SaveToCloud", {snapshot}); }
    void ReportScore(int score, const std::string& metadata) override {
        note("ReportScore", {score, metadata});
    }
};
