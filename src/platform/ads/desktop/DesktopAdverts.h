#pragma once
#include "platform/ads/AdSdk.h"
#include "platform/ads/desktop/AdvertPage.h"

// Adverts for a computer, which has no phone to play them: our own, for things that nobody can buy. They are
// always loaded, and behave as real ones do.
class DesktopAdverts : public AdSdk {
public:
    void init(const std::shared_ptr<IInitADListener>& listener) override { listener->onAdInitSuccess(); }

    void initRewardVideoAd(const std::string& adId, const Video& listener) override;
    void loadRewardVideoAd() override { _video->onAdSuccess(); }
    bool isRewardVideoAdLoaded() override { return _video && !_page; }
    void showRewardVideoAd() override;

    void initInterstitialVideoAd(const std::string& adId, const FullScreen& listener) override;
    void loadInterstitialVideoAd() override { _fullScreen->onAdReady(); }
    bool isInterstitialLoaded() override { return _fullScreen && !_page; }
    void showInterstitialVideoAd() override;

    bool isInFront() const override { return _page; }

private:
    AdvertPage* open(const std::string& path);

    Video _video;
    FullScreen _fullScreen;
    Ref<AdvertPage> _page;
    size_t _shown = 0;  // full-screen adverts, which take turns
};
