#pragma once
#include "common/neighbours/Unanswered.h"
#include "neighbours/Adverts.h"

// No advert is ever loaded. A test overrides what it wants answered.
class UnansweredAdverts : public Adverts, protected NotesCalls {
public:
    void init() override { note("initAds"); }
    void EnterAdScenario(const std::string& scene) override { note("EnterAdScenario", {scene}); }
    bool IsRewardVideoLoaded() override { return false; }
    bool showRewardVideo(const std::string& scene) override {
        note("showRewardVideo", {scene});
        return false;
    }
    bool IsInterstitialLoaded() override { return false; }
    bool shownFullScreenVideo(std::function<void(bool shown)> done, const std::string& scene) override {
        note("shownFullScreenVideo", {scene});
        if (done) done(false);
        return false;
    }
};
