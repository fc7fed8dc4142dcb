#pragma once
#include "engine/time/MainThread.h"

#include <functional>
#include <string>

// What the phone tells about adverts. It calls the functions, on whatever thread it likes; the game sets the
// fields of the same names, which run on its own thread. A field that isn't set drops the call.
class AdListener {
protected:
    explicit AdListener(const char* kind);

    // Runs the field on the game's thread, after a line in the log if there is something to say.
    template <class... Values>
    void tell(const std::string& what, std::function<void(Values...)>& field, Values... values) const {
        _door.pass([this, what, &field, values...] {
            note(what);
            if (field) field(values...);
        });
    }
    // A failure always has a reason.
    static std::string reason(const std::string& message) { return message.empty() ? "unknown" : message; }

private:
    void note(const std::string& what) const;
    const char* _kind;
    const engine::MainThread::Door _door;
};

class IInitADListener : public AdListener {
public:
    IInitADListener() : AdListener("") {}
    std::function<void()> OnInitSuccess;
    void onAdInitSuccess() { tell("", OnInitSuccess); }
};

class InterstitialVideoAdListener : public AdListener {
public:
    InterstitialVideoAdListener() : AdListener("InterstitialVideoAd") {}
    std::function<void()> OnVideoPlayComplete, OnAdReady, OnAdClose, OnAdShow;
    std::function<void(int, std::string)> OnAdFailed;
    std::function<void()> OnAdClick;

    void onVideoPlayComplete() { tell("onVideoPlayComplete", OnVideoPlayComplete); }
    void onAdReady() { tell("onAdReady", OnAdReady); }
    void onAdClose() { tell("onAdClose", OnAdClose); }
    void onAdShow() { tell("onAdShow", OnAdShow); }
    void onAdFailed(const std::string& message) { tell("onAdFailed", OnAdFailed, 0, reason(message)); }
    void onAdFailed(int code, const std::string& message) {
        tell("onAdFailed, code:" + std::to_string(code) + ", msg:" + message, OnAdFailed, code,
             reason(message));
    }
    void onAdClick() { tell("onAdClick", OnAdClick); }
};

class RewardVideoAdListener : public AdListener {
public:
    RewardVideoAdListener() : AdListener("RewardVideo") {}
    std::function<void()> OnAdSuccess;
    std::function<void(int, std::string)> OnAdFailed;
    std::function<void()> OnAdClick, OnVideoPlayStart, OnVideoPlayComplete;
    std::function<void(std::string)> OnVideoPlayError;
    std::function<void()> OnVideoPlayClose, OnLandingPageOpen, OnLandingPageClose, OnReward;

    void onAdSuccess() { tell("onAdSuccess", OnAdSuccess); }
    void onAdFailed(const std::string& message) { tell("onAdFailed", OnAdFailed, 0, reason(message)); }
    void onAdFailed(int code, const std::string& message) {
        tell("onAdFailed, code:" + std::to_string(code) + ", msg:" + message, OnAdFailed, code,
             reason(message));
    }
    void onAdClick(int64_t position) { tell("onAdClick:" + std::to_string(position), OnAdClick); }
    void onVideoPlayStart() { tell("onVideoPlayStart", OnVideoPlayStart); }
    void onVideoPlayComplete() { tell("onVideoPlayComplete", OnVideoPlayComplete); }
    void onVideoPlayError(const std::string& message) {
        tell("onVideoPlayError", OnVideoPlayError, reason(message));
    }
    void onVideoPlayClose(int64_t /*position*/) { tell("onVideoPlayClose", OnVideoPlayClose); }
    void onLandingPageOpen() { tell("onLandingPageOpen", OnLandingPageOpen); }
    void onLandingPageClose() { tell("onLandingPageClose", OnLandingPageClose); }
    void onReward() { tell("onReward", OnReward); }
};
