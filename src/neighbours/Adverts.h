#pragma once
#include "neighbours/Unanswered.h"

// Rewarded and full-screen adverts. Who wants to be paid for a video subscribes to `onAdRewarded` before asking for it, and
// unsubscribes when it paid out, failed or could not be shown.
class Adverts {
public:
    virtual ~Adverts() = default;

    // False when no video is loaded; then neither event follows.
    virtual bool showRewardVideo(const std::string& scene) {
        the<Unanswered>().note("showRewardVideo", {scene});
        return false;
    }
    // Without a loaded advert `done(false)` runs at once and the answer is false; else it runs when the advert has closed.
    virtual bool shownFullScreenVideo(std::function<void(bool shown)> done, const std::string& scene) {
        the<Unanswered>().note("shownFullScreenVideo", {scene});
        if (done) done(false);
        return false;
    }

    Event<> onAdRewarded;    // a video that paid out has closed
    Event<> onAdRewardFail;  // a video was closed early or failed
};
