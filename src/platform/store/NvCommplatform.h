#pragma once
#include "engine/time/MainThread.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

// The player's account with the store.
struct NvAccountInfo {
    int64_t uid = 0;
    std::string sessionId;  // a secret: never for a log
    std::string nikename;
};

// Carries an answer of the store from its thread to the game's.
template <class... Answer> class StoreListener {
public:
    StoreListener(engine::MainThread::Door door, std::function<void(Answer...)> heard)
        : _door(std::move(door)), _heard(std::move(heard)) {}
    void answer(Answer... answer) const {
        _door.pass([heard = _heard, answer...] { heard(answer...); });
    }

private:
    const engine::MainThread::Door _door;
    const std::function<void(Answer...)> _heard;
};
using OnLoginProcessListener = StoreListener<int, std::optional<NvAccountInfo>>;  // 0: logged in
using OnExitListner = StoreListener<int>;
using OnPayProcessListener = StoreListener<int>;  // for the day when something costs money

// The store's game centre on the phone's side. It may ask the player something before it answers, at any time
// and on any thread. This one knows no accounts, and lets everybody go.
class NvCommplatform {
public:
    static constexpr int mayExit = 10001;  // every other answer to `nvAppExit` means that the player stays

    virtual ~NvCommplatform() = default;
    virtual void init() {}  // before all else; nothing may be asked of the player yet
    virtual void onUserAgreed() {}
    virtual void nvLogin(const OnLoginProcessListener& listener) { listener.answer(0, NvAccountInfo{}); }
    virtual void nvAppExit(const OnExitListner& listener) { listener.answer(mayExit); }
};
