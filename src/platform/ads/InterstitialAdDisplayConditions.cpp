/*
 * Judges from three remembered facts whether a full-screen advert may come now: when the last one
 * ran, when the last rewarded video ran, and whether this installation has ever shown one. Each
 * question reads the clock afresh. The answers hold only if whoever shows an advert reports it
 * through the two `...Displayed` methods.
 */
#include "platform/ads/InterstitialAdDisplayConditions.h"

#include "engine/store/Preferences.h"
#include "profile/common/DateUtil.h"

namespace Ad {

using State = InterstitialAdDisplayConditions::InterstitialAdConditionState;

namespace {

constexpr const char* everDisplayed = "Tolvaren.Interstitial.FirstAppLaunch";
constexpr int restAfterVideo = 5;  // seconds

int64_t now() {
    return Common::DateUtil::GetTimeStamp(true);
}

}  // namespace

// Both times start at construction, so a new object rests for its first 5 seconds as if a video
// had just ended. The second copies the first, which works because the header declares
// `_lastInterstitialTime` before it.
InterstitialAdDisplayConditions::InterstitialAdDisplayConditions(int delayInSecondsBeforeFirstInterstitialAd,
                                                                 int delayInSecondsBetweenInterstitialAds,
                                                                 int maxGamesBetweenInterstitialAds)
    : _delayBeforeFirst(delayInSecondsBeforeFirstInterstitialAd),
      _delayBetween(delayInSecondsBetweenInterstitialAds), _maxGames(maxGamesBetweenInterstitialAds),
      _firstInterstitialDisplayed(the<Preferences>().has(everDisplayed)), _lastInterstitialTime(now()),
      _lastRewardedVideoTime(_lastInterstitialTime) {}

bool InterstitialAdDisplayConditions::AreConditionsMet() const {
    const State state = GetCurrentConditionState();
    return state == State::FirstInterstitialReadyToShow || state == State::EnoughGamesWerePlayed ||
           state == State::InterstitialReadyToShow;
}

// The rest after a video outranks all else: 3 s after one, even 500 s of waiting gives
// RewardedVideoWasPlayedRecently. From 5 s on the waiting time decides: with a delay of 100, 99 is
// too early and 100 is ready.
State InterstitialAdDisplayConditions::GetCurrentConditionState() const {
    if (now() - _lastRewardedVideoTime < restAfterVideo) return State::RewardedVideoWasPlayedRecently;
    const int64_t waited = now() - _lastInterstitialTime;
    if (!_firstInterstitialDisplayed)
        return waited < _delayBeforeFirst ? State::FirstInterstitialTooEarly
                                          : State::FirstInterstitialReadyToShow;
    return waited < _delayBetween ? State::InterstitialTooEarlyAndNotEnoughGamesPlayed
                                  : State::InterstitialReadyToShow;
}

std::string InterstitialAdDisplayConditions::ToString() const {
    return fmt::format("Ads conditions set to: {}/{}/{}", _delayBeforeFirst, _delayBetween, _maxGames);
}

void InterstitialAdDisplayConditions::InterstitialDisplayed() {
    // The constructor asks only whether the key exists, so storing 0 is enough. The exchange gives
    // the old flag, which limits the write to the first advert.
    if (!std::exchange(_firstInterstitialDisplayed, true)) the<Preferences>().setInt(everDisplayed, 0);
    _lastInterstitialTime = now();
}

void InterstitialAdDisplayConditions::RewardedVideoDisplayed() {
    _lastRewardedVideoTime = now();
}

}  // namespace Ad
