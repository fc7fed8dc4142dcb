#pragma once
#include "engine/prelude.h"

// Rewarded and full-screen adverts. `scene` names the place in the game that asks.
//
// Who wants to be paid for a video subscribes to `onAdRewarded` before asking for it, and unsubscribes when
// it paid out, failed or could not be shown. Everybody who is subscribed hears of every video, so keep a flag
// of your own.
class Adverts {
public:
    virtual ~Adverts() = default;

    // From now on adverts are loaded. Comes after the player has agreed to the terms.
    virtual void init() = 0;

    // A place opens that offers a video.
    virtual void EnterAdScenario(const std::string& scene) = 0;
    virtual bool IsRewardVideoLoaded() = 0;
    // False when no video is loaded; then neither event follows.
    virtual bool showRewardVideo(const std::string& scene) = 0;
    // Full-screen adverts are rare: also with one loaded it may be too early for it.
    virtual bool IsInterstitialLoaded() = 0;
    // Without one `done(false)` runs at once and the answer is false; else it runs when the advert has
    // closed. It runs exactly once. The page that asked may be gone by then, so know it by a Ref.
    virtual bool shownFullScreenVideo(std::function<void(bool shown)> done, const std::string& scene) = 0;

    Event<> onAdRewarded;    // a video that paid out has closed
    Event<> onAdRewardFail;  // a video was closed early or failed
};
