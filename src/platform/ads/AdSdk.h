#pragma once
#include "platform/ads/AdListeners.h"

#include <memory>
#include <string>

// Plays adverts on the phone's side. It may answer its listeners at once or later, and on any thread:
//
// - `init`: onAdInitSuccess when it is ready.
// - `init...VideoAd`, `load...VideoAd`: the next one is on its way. onAdSuccess, onAdReady or onAdFailed.
// - `showRewardVideoAd`: onReward once it is earned, and always onVideoPlayClose at the end.
//   onVideoPlayError when it can't be shown.
// - `showInterstitialVideoAd`: onAdClose at the end. onAdFailed when it can't be shown.
//
// The game waits for these ends however long it takes. Everything else, like onVideoPlayStart and onAdShow,
// may be left out.
//
// This one has no adverts.
class AdSdk {
public:
    using Video = std::shared_ptr<RewardVideoAdListener>;
    using FullScreen = std::shared_ptr<InterstitialVideoAdListener>;
    virtual ~AdSdk() = default;

    virtual void init(const std::shared_ptr<IInitADListener>&) {}

    virtual void initRewardVideoAd(const std::string& /*adId*/, const Video&) {}
    virtual void loadRewardVideoAd() {}
    virtual bool isRewardVideoAdLoaded() { return false; }
    virtual void showRewardVideoAd() {}

    virtual void initInterstitialVideoAd(const std::string& /*adId*/, const FullScreen&) {}
    virtual void loadInterstitialVideoAd() {}
    virtual bool isInterstitialLoaded() { return false; }
    virtual void showInterstitialVideoAd() {}

    // An advert lies over the game and takes the back key.
    virtual bool isInFront() const { return false; }
};
