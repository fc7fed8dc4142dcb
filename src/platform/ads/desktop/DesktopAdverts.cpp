/*
 * Opens an advert page from a prefab and turns its closing into the calls that the listener waits
 * for. An init call must come before loading or showing, as it stores the listener that both use.
 * One `_page` serves both kinds, so while it is open neither counts as loaded.
 */
#include "platform/ads/desktop/DesktopAdverts.h"

#include "engine/assets/Resources.h"

namespace {
constexpr const char* film = "Prefabs/Adverts/Film";
constexpr const char* posters[] = {"Prefabs/Adverts/Pan", "Prefabs/Adverts/Plunger", "Prefabs/Adverts/Duck"};
}  // namespace

AdvertPage* DesktopAdverts::open(const std::string& path) {
    const Object* advert = resources().prefab(path);
    if (!advert) return nullptr;
    Object* const made = instantiate(advert);
    made->survive();
    _page = made->getBelow<AdvertPage>();
    return _page.get();
}

void DesktopAdverts::initRewardVideoAd(const std::string&, const Video& listener) {
    _video = listener;
    loadRewardVideoAd();
}

void DesktopAdverts::showRewardVideoAd() {
    AdvertPage* page = open(film);
    if (!page) return _video->onVideoPlayError("there is no film");
    _video->onVideoPlayStart();
    // The closure holds its own share of the listener, so a later init can't take it away.
    page->closed = [video = _video](bool watched) {
        if (watched) video->onReward();
        video->onVideoPlayClose(0);
    };
}

void DesktopAdverts::initInterstitialVideoAd(const std::string&, const FullScreen& listener) {
    _fullScreen = listener;
    loadInterstitialVideoAd();
}

void DesktopAdverts::showInterstitialVideoAd() {
    // Counts 0, 1, 2, 3 give Pan, Plunger, Duck and Pan again.
    AdvertPage* page = open(posters[_shown++ % std::size(posters)]);
    if (!page) return _fullScreen->onAdFailed("there is no poster");
    _fullScreen->onAdShow();
    page->closed = [listener = _fullScreen](bool) { listener->onAdClose(); };
}
