#pragma once
#include <cstdint>
#include <string>

namespace Ad {

// How often a full-screen advert may interrupt: not before 100 s of a run, then 100 s after the last one, and
// never right after a video that the player watched for a reward. Time is the device's clock. Games are not
// counted, so that quick rounds bring no more adverts: it never comes to `EnoughGamesWerePlayed`.
class InterstitialAdDisplayConditions {
public:
    enum class InterstitialAdConditionState {
        FirstInterstitialReadyToShow = 0,
        FirstInterstitialTooEarly = 1,
        InterstitialTooEarlyAndNotEnoughGamesPlayed = 2,
        EnoughGamesWerePlayed = 3,
        RewardedVideoWasPlayedRecently = 4,
        InterstitialReadyToShow = 5
    };

    InterstitialAdDisplayConditions() : InterstitialAdDisplayConditions(100, 100, 3) {}
    InterstitialAdDisplayConditions(int delayInSecondsBeforeFirstInterstitialAd,
                                    int delayInSecondsBetweenInterstitialAds,
                                    int maxGamesBetweenInterstitialAds);

    bool AreConditionsMet() const;
    InterstitialAdConditionState GetCurrentConditionState() const;
    std::string ToString() const;

    void InterstitialDisplayed();
    void RewardedVideoDisplayed();

private:
    int _delayBeforeFirst, _delayBetween, _maxGames;
    bool _firstInterstitialDisplayed;  // on this installation, ever
    int64_t _lastInterstitialTime, _lastRewardedVideoTime;
};

}  // namespace Ad
