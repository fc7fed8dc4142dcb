/*
 * Forwards each call to the advert player that the phone holds, and hands over this object's own
 * listeners with the init calls. It keeps no state about adverts itself, so whether one is loaded
 * is asked of the player every time.
 */
#include "platform/ads/NvAdSDK.h"

#include "engine/device/Device.h"
#include "engine/prelude.h"
#include "platform/Phone.h"

namespace {

// Looked up at each call and dereferenced unchecked, so `adverts` has to be set before the first
// use.
AdSdk& phone() {
    return *the<Phone>().adverts;
}

void note(const char* what) {
    if (the<Device>().logging) logInfo("NvAdSDK - {}", what);
}

}  // namespace

void NvAdSDK::Init(std::function<void()> successCallback) {
    // The callback has to be in place before `init`, since a player may answer within that call,
    // as DesktopAdverts does.
    _initAD->OnInitSuccess = std::move(successCallback);
    phone().init(_initAD);
}

void NvAdSDK::InitRewardVideoAd(const std::string& adId) {
    note("InitRewardVideoAd");
    phone().initRewardVideoAd(adId, RewardAd);
}

void NvAdSDK::LoadRewardVideoAd() {
    note("LoadRewardVideoAd");
    phone().loadRewardVideoAd();
}

void NvAdSDK::ShowRewardVideoAd() {
    note("ShowRewardVideoAd");
    phone().showRewardVideoAd();
}

bool NvAdSDK::IsRewardVideoAdLoaded() const {
    const bool isLoaded = phone().isRewardVideoAdLoaded();
    note(isLoaded ? "IsRewardVideoAdLoaded:True" : "IsRewardVideoAdLoaded:False");
    return isLoaded;
}

void NvAdSDK::InitInterstitialVideoAd(const std::string& adId) {
    note("InitInterstitialVideoAd");
    phone().initInterstitialVideoAd(adId, InstersAd);
}

void NvAdSDK::LoadInterstitialVideoAd() {
    note("LoadInterstitialVideoAd");
    phone().loadInterstitialVideoAd();
}

void NvAdSDK::ShowInterstitialVideoAd() {
    note("ShowInterstitialVideoAd");
    phone().showInterstitialVideoAd();
}

bool NvAdSDK::IsInterstitialLoaded() const {
    const bool isLoaded = phone().isInterstitialLoaded();
    note(isLoaded ? "IsInterstitialLoaded:True" : "IsInterstitialLoaded:False");
    return isLoaded;
}
