/*
 * Turns the text message that answers a feedback into a call of the callback in `BRFeedbackBase`.
 * `InitProxy` makes the receiving component, `created` keeps it only if it is the first, and
 * `Instance` finds the kept one.
 */
#include "platform/feedback/BRFeedbackIOSProxy.h"

#include "platform/feedback/BRFeedbackBase.h"
#include "platform/services/FirstOfRun.h"
#include "profile/common/KorvaLogger.h"

using Common::KorvaLogger;

namespace {

constexpr const char* receiver = "BRFeedbackIOSProxy";
const Registered<BRFeedbackIOSProxy> registered(receiver);

}  // namespace

void BRFeedbackIOSProxy::InitProxy() {
    if (isInited()) return;
    BRFeedbackIOSProxy& made = Object::make(receiver).add<BRFeedbackIOSProxy>();
    // `created` has to run within `add` for this to match, as it is what sets the instance.
    if (Instance() == &made) made._isInited = true;
    else KorvaLogger::LogWarning("feedback: there is a receiver already");
}

BRFeedbackIOSProxy* BRFeedbackIOSProxy::Instance() {
    return the<FirstOfRun<BRFeedbackIOSProxy>>().instance.get();
}

bool BRFeedbackIOSProxy::isInited() {
    return Instance() && Instance()->_isInited;
}

void BRFeedbackIOSProxy::describe(Fields& f) {
    f.operation("EmitSendFeedbackEvent", &BRFeedbackIOSProxy::EmitSendFeedbackEvent);
}

void BRFeedbackIOSProxy::created() {
    if (!the<FirstOfRun<BRFeedbackIOSProxy>>().take(*this)) destroy();
}

void BRFeedbackIOSProxy::EmitSendFeedbackEvent(std::string message) {
    // "success" becomes true with an empty text; "timeout" would become false with "timeout".
    const bool isSuccess = message == "success";
    if (isSuccess) message.clear();
    KorvaLogger::Log(fmt::format("feedback: isSuccess {}, errorMessage {}", isSuccess, message));
    // `tell` is a copy, so the callback may replace `onFeedback` while it runs.
    if (const auto tell = BRFeedbackBase::onFeedback()) tell(isSuccess, message);
}
