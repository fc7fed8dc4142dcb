#pragma once
#include "platform/ads/AdSdk.h"

// The game's end of the bridge to whoever plays adverts: passes calls on to the phone, and has the listeners
// that the phone answers. They are the same for the whole run. Only the ad manager uses it.
class NvAdSDK {
public:
    void Init(std::function<void()> successCallback);

    void InitRewardVideoAd(const std::string& adId);
    void LoadRewardVideoAd();
    void ShowRewardVideoAd();
    bool IsRewardVideoAdLoaded() const;

    void InitInterstitialVideoAd(const std::string& adId);
    void LoadInterstitialVideoAd();
    void ShowInterstitialVideoAd();
    bool IsInterstitialLoaded() const;

    const std::shared_ptr<RewardVideoAdListener> RewardAd = std::make_shared<RewardVideoAdListener>();
    const std::shared_ptr<InterstitialVideoAdListener> InstersAd =
        std::make_shared<InterstitialVideoAdListener>();

private:
    const std::shared_ptr<IInitADListener> _initAD = std::make_shared<IInitADListener>();
};
