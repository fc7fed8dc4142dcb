/*
 * Passes the game's calls for ratings and feedback to the phone's feedback manager.
 * `showRatingsView` and `sendFeedback` go through `initOnce` first, so the manager has been
 * initialised and given the listener before either uses it. `Bridge` keeps that one listener and
 * the flag for all calls.
 */
#include "platform/feedback/BRFeedbackAndroid.h"

#include "platform/Phone.h"
#include "profile/common/KorvaLogger.h"

using Common::KorvaLogger;

namespace {

struct Bridge {
    // It must be owned by a shared pointer, because it calls `shared_from_this` when an answer
    // arrives.
    std::shared_ptr<BruloFeedbackCallbackListenerProxy> feedbackCallbackListenerProxy =
        std::make_shared<BruloFeedbackCallbackListenerProxy>(the<MainThread>().door());
    bool isInit = false;
};

BruloFeedbackManager& bruloFeedbackManager() {
    return *the<Phone>().feedback;
}

void initOnce() {
    if (the<Bridge>().isInit) return;
    BRFeedbackAndroid::init();
    the<Bridge>().isInit = true;
}

}  // namespace

void BRFeedbackAndroid::init() {
    KorvaLogger::Log("feedback: init");
    bruloFeedbackManager().init();
    feedbackCallBack();
}

void BRFeedbackAndroid::feedbackCallBack() {
    KorvaLogger::Log("feedback: setFeedbackCallbackListener");
    bruloFeedbackManager().setFeedbackCallbackListener(the<Bridge>().feedbackCallbackListenerProxy);
}

void BRFeedbackAndroid::showRatingsView() {
    initOnce();
    KorvaLogger::Log("feedback: showRatingsView");
    bruloFeedbackManager().showRatingsView();
}

// What a player has written, and how to reach him, is nothing for a log.
void BRFeedbackAndroid::sendFeedback(const std::string& content, const std::string& contact,
                                     const std::string& score) {
    initOnce();
    KorvaLogger::Log("feedback: sendFeedback, score " + score);
    // Set before the call, since the answer may come at any time after it.
    the<Bridge>().feedbackCallbackListenerProxy->onFeedback = onFeedback();
    bruloFeedbackManager().sendFeedback(content, contact, score);
}
