#include "neighbours/VideoWait.h"

#include "neighbours/Neighbours.h"

bool VideoWait::show(const std::string& scene, std::function<void()> pay, Patience patience) {
    std::function<void()> earlier = _pay;
    await(std::move(pay));
    const bool isEndless = patience == Patience::endless;
    if (isEndless) adverts().onAdRewardFail.removeAll(this);
    if (adverts().showRewardVideo(scene)) return true;
    if (!isEndless && earlier) await(std::move(earlier));  // its video may be about to begin
    else if (!isEndless) forget();
    screens().ShowNotices("UI/VideoLoading");
    return false;
}

void VideoWait::await(std::function<void()> pay) {
    forget();
    _pay = std::move(pay);
    adverts().onAdRewarded.add(this, &VideoWait::rewarded);
    adverts().onAdRewardFail.add(this, &VideoWait::forget);
}

void VideoWait::rewarded() {
    const std::function<void()> pay = std::move(_pay);
    forget();
    if (pay) pay();
}

void VideoWait::forget() {
    adverts().onAdRewarded.removeAll(this);
    adverts().onAdRewardFail.removeAll(this);
    _pay = {};
}
