#pragma once
#include "platform/ads/AdSdk.h"

#include <thread>

// A phone that answers as it is told, on another thread.
struct ScriptedAdverts : AdSdk {
    template <class Say> static void elsewhere(Say say) { std::thread(say).join(); }

    void init(const std::shared_ptr<IInitADListener>& listener) override {
        elsewhere([&] { listener->onAdInitSuccess(); });
    }
    void initRewardVideoAd(const std::string&, const Video& listener) override { video = listener; }
    void initInterstitialVideoAd(const std::string&, const FullScreen& listener) override {
        fullScreen = listener;
    }
    void loadRewardVideoAd() override {
        ++videosAskedFor;
        if (isOffline) tellOfVideo('f');
    }
    void loadInterstitialVideoAd() override {
        ++fullScreensAskedFor;
        if (isOffline) tellOfFullScreen('f');
    }
    bool isRewardVideoAdLoaded() override { return video && hasVideo; }
    bool isInterstitialLoaded() override { return fullScreen && hasFullScreen; }

    // One letter for each thing it tells about a video ...
    void tellOfVideo(char what) const {
        elsewhere([&] {
            switch (what) {
                case 's': return video->onVideoPlayStart();
                case 'r': return video->onReward();
                case 'c': return video->onVideoPlayClose(4200);
                case 'e': return video->onVideoPlayError("");
                case 'f': return video->onAdFailed("");
                default: return video->onAdSuccess();
            }
        });
    }
    // ... or a full-screen advert.
    void tellOfFullScreen(char what) const {
        elsewhere([&] {
            switch (what) {
                case 's': return fullScreen->onAdShow();
                case 'c': return fullScreen->onAdClose();
                case 'f': return fullScreen->onAdFailed("");
                default: return fullScreen->onAdReady();
            }
        });
    }

    bool hasVideo = true, hasFullScreen = true;
    bool isOffline = false;  // each load fails at once
    Video video;
    FullScreen fullScreen;
    int videosAskedFor = 0, fullScreensAskedFor = 0;
};
