#include "platform/feedback/BRFeedbackIOSProxy.h"

#include "platform/feedback/BRFeedbackBase.h"
#include "profile/common/KorvaLogger.h"

using Common::KorvaLogger;

namespace {

constexpr const char* receiver = "BRFeedbackIOSProxy";
const Registered<BRFeedbackIOSProxy> registered(receiver);

struct LiveProxy {
    Ref<BRFeedbackIOSProxy> instance;
    bool isInited = false;
};

}  // namespace

void BRFeedbackIOSProxy::InitProxy() {
    if (isInited()) return;
    const BRFeedbackIOSProxy& made = Object::make(receiver).add<BRFeedbackIOSProxy>();
    if (Instance() == &made) the<LiveProxy>().isInited = true;
    else KorvaLogger::LogWarning("feedback: there is a receiver already");
}

BRFeedbackIOSProxy* BRFeedbackIOSProxy::Instance() {
    return the<LiveProxy>().instance.get();
}

bool BRFeedbackIOSProxy::isInited() {
    return the<LiveProxy>().isInited;
}

void BRFeedbackIOSProxy::describe(Fields& f) {
    f.operation("EmitSendFeedbackEvent", &BRFeedbackIOSProxy::EmitSendFeedbackEvent);
}

void BRFeedbackIOSProxy::created() {
    if (Instance()) return destroy();
    the<LiveProxy>().instance = this;
    object().survive();
}

void BRFeedbackIOSProxy::destroyed() {
    if (Instance() == this) the<LiveProxy>() = {};
}

void BRFeedbackIOSProxy::EmitSendFeedbackEvent(std::string message) {
    const bool isSuccess = message == "success";
    if (isSuccess) message.clear();
    KorvaLogger::Log(fmt::format("feedback: isSuccess {}, errorMessage {}", isSuccess, message));
    if (const auto tell = BRFeedbackBase::onFeedback()) tell(isSuccess, message);
}
