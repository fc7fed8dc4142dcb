#include "platform/ads/AdManager.h"

#include "engine/device/Device.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Calls.h"
#include "platform/ads/AdConfig.h"
#include "platform/ads/NvAdSDK.h"
#include "platform/analytics/EventParameters.h"
#include "platform/services/secondsBeforeRetry.h"
#include "profile/common/KorvaLogger.h"

using Common::KorvaLogger;

namespace Ad {

namespace {

NvAdSDK& phone() {
    return the<NvAdSDK>();
}

void report(const char* event, const char* type) {
    EventParameters::report(event, {{"ad_type", type}});
}

template <class... Values> auto answeredBy(AdManager& manager, void (AdManager::*method)(Values...)) {
    return [manager = Ref<AdManager>(&manager), method](Values... values) {
        if (manager) (manager.get()->*method)(std::move(values)...);
    };
}

}  // namespace

void AdManager::debug(const std::string& text) const {
    if (_isDebug) KorvaLogger::Log(text);
}

void AdManager::warn(const std::string& text) const {
    if (_isDebug) KorvaLogger::LogWarning(text);
}

// ---- start

void AdManager::init() {
    _isDebug = the<Device>().logging;
    _displayCondition.emplace();
    debug("Max SDK init");
    phone().Init(answeredBy(*this, &AdManager::LoadAllAds));
    listen();
}

void AdManager::listen() {
    const auto by = [this](auto method) { return answeredBy(*this, method); };
    RewardVideoAdListener& video = *phone().RewardAd;
    video.OnAdSuccess = by(&AdManager::OnRewardedAdLoadedEvent);
    video.OnAdFailed = by(&AdManager::OnRewardedAdLoadFailedEvent);
    video.OnReward = by(&AdManager::OnRewardedAdReceivedRewardEvent);
    video.OnVideoPlayError = by(&AdManager::OnRewardedAdFailedToDisplayEvent);
    video.OnVideoPlayClose = by(&AdManager::OnRewardedAdHiddenEvent);
    InterstitialVideoAdListener& fullScreen = *phone().InstersAd;
    fullScreen.OnAdReady = by(&AdManager::OnInterstitialLoadedEvent);
    fullScreen.OnAdFailed = by(&AdManager::OnInterstitialAdFailedToDisplayEvent);
    fullScreen.OnAdClose = by(&AdManager::OnInterstitialHiddenEvent);
}

void AdManager::LoadAllAds() {
    if (_isDebug) logInfo("Nv LoadAllAds");
    phone().InitRewardVideoAd(AdConfig::get().AD_ID_REWARD);
    phone().InitInterstitialVideoAd(AdConfig::get().AD_ID_FULL_SCREEN);
}

void AdManager::loadLater(Retry& retry, void (AdManager::*load)()) {
    if (std::exchange(retry.waits, true)) return;
    const auto again = [this, &retry, load] {
        if (retry.waits) (this->*load)();
    };
    the<Calls>().after(secondsBeforeRetry(++retry.number), this, again, true);
}

void AdManager::LoadRewardedAd() {
    _videoRetry.waits = false;
    report("gt_ad_requestreward", "rev");
    phone().LoadRewardVideoAd();
}

void AdManager::LoadInterstitial() {
    _fullScreenRetry.waits = false;
    phone().LoadInterstitialVideoAd();
}

// ---- videos for a reward

bool AdManager::IsRewardVideoLoaded() {
    const bool isLoaded = phone().IsRewardVideoAdLoaded();
    EventParameters::report("br_sdk_ad_check", {{"adId", AdConfig::get().AD_ID_REWARD},
                                                {"isLoaded", isLoaded ? "true" : "false"}});
    if (_isDebug) logInfo("Max Developer isReady video:{}", isLoaded ? "True" : "False");
    return isLoaded;
}

bool AdManager::showRewardVideo(const std::string&) {
    if (!IsRewardVideoLoaded()) return false;
    warn("Nv try to show video....");
    report("gt_ad_showreward", "banner");
    _isVideoRunning = true;
    phone().ShowRewardVideoAd();
    return true;
}

void AdManager::OnRewardedAdLoadedEvent() {
    _videoRetry = {};
    debug("Max OnRewardedVideoAdLoaded, id:");
    report("gt_ad_sendreward", "rev");
}

// That may be the next one, while a video runs: it says nothing about this one.
void AdManager::OnRewardedAdLoadFailedEvent(int, std::string message) {
    if (message.empty()) return;
    debug("Max OnRewardedVideoAdFailed code:, errorMsg:" + message);
    report("gt_ad_failedreward", "rev");
    loadLater(_videoRetry, &AdManager::LoadRewardedAd);
}

// Paid out when it closes. Without a video there is nothing to pay for.
void AdManager::OnRewardedAdReceivedRewardEvent() {
    debug("Max OnRewardedVideoAdReward, id:");
    _isReward = _isVideoRunning;
}

void AdManager::OnRewardedAdFailedToDisplayEvent(std::string message) {
    debug("Max OnRewardedVideoAdFailed code:, errorMsg:" + message);
    if (_isVideoRunning) OnRewardedAdHiddenEvent();
}

void AdManager::OnRewardedAdHiddenEvent() {
    debug("Max OnRewardedVideoAdClosed, id:");
    report("gt_ad_closereward", "rev");
    _isVideoRunning = false;
    if (std::exchange(_isReward, false)) {
        onAdRewarded();
        _displayCondition->RewardedVideoDisplayed();
        _displayCondition->InterstitialDisplayed();
    } else {
        onAdRewardFail();
    }
    LoadRewardedAd();
}

// ---- full-screen adverts

bool AdManager::IsInterstitialLoaded() {
    if (_displayCondition && _displayCondition->AreConditionsMet()) return phone().IsInterstitialLoaded();
    warn("interstitial ad display are not conditions met...");
    return false;
}

bool AdManager::shownFullScreenVideo(std::function<void(bool shown)> done, const std::string&) {
    if (!IsInterstitialLoaded()) {
        if (done) done(false);
        return false;
    }
    _interstitialCallbacks.push_back(std::move(done));
    report("br_sdk_ad_toshow", "fullScreenVideo");
    phone().ShowInterstitialVideoAd();
    the<Sounds>().pause();
    return true;
}

void AdManager::OnInterstitialLoadedEvent() {
    _fullScreenRetry = {};
    debug("Max callback OnInterstitialAdLoaded AdLoad :");
    report("gt_ad_sendfullScreen", "int");
    the<Sounds>().resume();
}

void AdManager::OnInterstitialAdFailedToDisplayEvent(int, std::string message) {
    if (message.empty()) return;
    debug("Max callback OnInterstitialAdFailed : adUnitId: errorMsg:" + message);
    report("gt_ad_errordfullScreen", "int");
    OnInterstitialCallback(false);
    loadLater(_fullScreenRetry, &AdManager::LoadInterstitial);
    the<Sounds>().resume();
}

void AdManager::OnInterstitialHiddenEvent() {
    _displayCondition->InterstitialDisplayed();
    OnInterstitialCallback(true);
    debug("Max OnInterstitialAdClosed, id:");
    report("gt_ad_closefullScreen", "int");
    LoadInterstitial();
    the<Sounds>().resume();
}

// All that wait now, the latest first. An answer may ask for the next advert.
void AdManager::OnInterstitialCallback(bool isShow) {
    for (size_t waiting = _interstitialCallbacks.size(); waiting > 0; --waiting) {
        const std::function<void(bool)> done = std::move(_interstitialCallbacks.back());
        _interstitialCallbacks.pop_back();
        try {
            if (done) done(isShow);
        } catch (...) {
            logFailure("a page after an advert");
        }
    }
}

}  // namespace Ad
