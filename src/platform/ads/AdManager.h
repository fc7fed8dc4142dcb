#pragma once
#include "neighbours/Adverts.h"
#include "platform/ads/InterstitialAdDisplayConditions.h"

#include <optional>

namespace Ad {

// Shows adverts: `adverts()`, once the game's services have started. It asks the phone for them, and makes
// two events and the answers to pages of what the phone tells. A video pays at most once, every page gets its
// answer, and the sound comes back. What can't be loaded is asked for again, later each time. Silence is no
// failure: an advert may run for minutes, and only its end must be told. What a video is worth is the
// business of the page that offers it.
class AdManager : public Adverts, public Referable {
public:
    void init() override;
    void EnterAdScenario(const std::string&) override {}  // the phone has no use for it
    bool IsRewardVideoLoaded() override;
    bool showRewardVideo(const std::string& scene) override;
    bool IsInterstitialLoaded() override;
    bool shownFullScreenVideo(std::function<void(bool shown)> done, const std::string& scene) override;

    // ---- what the phone tells
    void OnRewardedAdLoadedEvent();
    void OnRewardedAdLoadFailedEvent(int code, std::string message);
    void OnRewardedAdReceivedRewardEvent();
    void OnRewardedAdFailedToDisplayEvent(std::string message);
    void OnRewardedAdHiddenEvent();
    void OnInterstitialLoadedEvent();
    void OnInterstitialAdFailedToDisplayEvent(int code, std::string message);
    void OnInterstitialHiddenEvent();

private:
    // Of one kind of advert, until there is one.
    struct Retry {
        int number = 0;
        bool waits = false;
    };
    void loadLater(Retry& retry, void (AdManager::*load)());

    void listen();
    void LoadAllAds();
    void LoadRewardedAd();
    void LoadInterstitial();
    void OnInterstitialCallback(bool isShow);
    void debug(const std::string& text) const;
    void warn(const std::string& text) const;

    std::optional<InterstitialAdDisplayConditions> _displayCondition;  // nothing before `init`
    std::vector<std::function<void(bool)>> _interstitialCallbacks;     // that wait for their answer
    Retry _videoRetry, _fullScreenRetry;
    bool _isVideoRunning = false;
    bool _isReward = false;  // the running video has paid out
    bool _isDebug = false;
};

}  // namespace Ad
