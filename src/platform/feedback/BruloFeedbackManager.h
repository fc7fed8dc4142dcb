#pragma once
#include "engine/time/MainThread.h"

#include <functional>
#include <memory>
#include <string>

// Carries the answer to a feedback from the phone's thread to the game's.
class BruloFeedbackCallbackListenerProxy
    : public std::enable_shared_from_this<BruloFeedbackCallbackListenerProxy> {
public:
    explicit BruloFeedbackCallbackListenerProxy(engine::MainThread::Door door) : _door(std::move(door)) {}

    void onSendFeedback(bool isSuccess, const std::string& errorMessage) {
        _door.pass([self = shared_from_this(), isSuccess, errorMessage] {
            if (const auto tell = self->onFeedback) tell(isSuccess, errorMessage);
        });
    }
    std::function<void(bool, std::string)> onFeedback;  // the game's thread alone touches it

private:
    const engine::MainThread::Door _door;
};

// The publisher's ratings view and letter box on the phone's side. It answers a feedback at any time and on
// any thread. This one shows nothing, sends nothing and never answers.
class BruloFeedbackManager {
public:
    virtual ~BruloFeedbackManager() = default;
    virtual void init() {}
    virtual void setFeedbackCallbackListener(std::shared_ptr<BruloFeedbackCallbackListenerProxy>) {}
    virtual void showRatingsView() {}
    virtual void sendFeedback(const std::string& /*content*/, const std::string& /*contact*/,
                              const std::string& /*score*/) {}
};
