#pragma once
#include "neighbours/Unanswered.h"

// Rewarded and full-screen adverts. `scene` names the place in the game that asks.
//
// Who wants to be paid for a video subscribes to `onAdRewarded` before asking for it, and unsubscribes when it paid out, failed or
// could not be shown. Everybody who is subscribed hears of every video, so keep a flag of your own.
class Adverts {
public:
    virtual ~Adverts() = default;

    // From now on adverts are loaded. Comes after the player has agreed to the terms.
    virtual void init() { the<Unanswered>().note("initAds"); }

    // A place opens that offers a video.
    virtual void EnterAdScenario(const std::string& scene) {
        the<Unanswered>().note("EnterAdScenario", {scene});
    }
    virtual bool IsRewardVideoLoaded() { return false; }
    // False when no video is loaded; then neither event follows.
    virtual bool showRewardVideo(const std::string& scene) {
        the<Unanswered>().note("showRewardVideo", {scene});
        return false;
    }
    // Full-screen adverts are rare: also with one loaded it may be too early for it.
    virtual bool IsInterstitialLoaded() { return false; }
    // Without one `done(false)` runs at once and the answer is false; else it runs when the advert has closed. It runs exactly once,
    // and the page that asked may be gone by then, so it should know it by a Ref.
    virtual bool shownFullScreenVideo(std::function<void(bool shown)> done, const std::string& scene) {
        the<Unanswered>().note("shownFullScreenVideo", {scene});
        if (done) done(false);
        return false;
    }

    Event<> onAdRewarded;    // a video that paid out has closed
    Event<> onAdRewardFail;  // a video was closed early or failed
};
