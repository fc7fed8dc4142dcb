/*
 * Checks the two ways by which feedback answers come back: a listener called by the phone, and a
 * text message sent to a scene object. Both end in the one callback that
 * BRFeedbackBase::onFeedback holds. LetterBox stands in for the phone and records its calls, while
 * the fixture collects what the callback hears.
 */
#include "common/TestApp.h"
#include "platform/Phone.h"
#include "platform/feedback/BRFeedbackAndroid.h"
#include "platform/feedback/BRFeedbackIOSProxy.h"

#include <gmock/gmock.h>

#include <thread>

namespace {

using testing::ElementsAre;

struct LetterBox : BruloFeedbackManager {
    void init() override { calls.push_back("init"); }
    void setFeedbackCallbackListener(std::shared_ptr<BruloFeedbackCallbackListenerProxy> it) override {
        calls.push_back("listener");
        listener = std::move(it);
    }
    void showRatingsView() override { calls.push_back("ratings"); }
    void sendFeedback(const std::string& content, const std::string& contact,
                      const std::string& score) override {
        calls.push_back(content + "/" + contact + "/" + score);
    }
    std::vector<std::string> calls;
    std::shared_ptr<BruloFeedbackCallbackListenerProxy> listener;
};

struct BRFeedbackTest : testing::Test, TestApp {
    BRFeedbackTest() { the<Phone>().feedback = phone; }
    void listenAs(const char* who) {
        // The name is captured, so heard shows which callback was used and not just that one was.
        BRFeedbackBase::onFeedback() = [this, who](bool isSuccess, const std::string& error) {
            heard.push_back(fmt::format("{} {} {}", who, isSuccess, error));
        };
    }
    std::shared_ptr<LetterBox> phone = std::make_shared<LetterBox>();
    std::vector<std::string> heard;
};

TEST_F(BRFeedbackTest, ThePhoneIsStartedOnceAndAnswersWhoListenedAtTheCall) {
    listenAs("first");
    BRFeedbackAndroid::sendFeedback("More toast", "me", "5");
    BRFeedbackAndroid::showRatingsView();
    EXPECT_THAT(phone->calls, ElementsAre("init", "listener", "More toast/me/5", "ratings"));
    listenAs("second");
    // The thread is joined at once, so the answer has surely arrived before the next check, yet it
    // must wait for a frame of the game.
    std::thread([this] { phone->listener->onSendFeedback(false, "full"); }).join();
    EXPECT_THAT(heard, ElementsAre()) << "not on the phone's thread";
    steps(1);
    // The answer goes to the callback that was set when sendFeedback was called, although "second"
    // has replaced it since.
    EXPECT_THAT(heard, ElementsAre("first false full"));
}

TEST_F(BRFeedbackTest, AMessageReachesWhoListensWhenItComes) {
    BRFeedbackIOSProxy::InitProxy();
    BRFeedbackIOSProxy::InitProxy();
    // The proxy object must survive a change of scene, since the message finds it by name.
    the<World>().load("Playground");
    steps(1);
    const auto send = [](const char* message) {
        const Value arguments[] = {message};
        the<World>().find("BRFeedbackIOSProxy")->get<Component>()->call("EmitSendFeedbackEvent", arguments);
    };
    send("to nobody");
    listenAs("late");
    send("success");
    // Only the exact text "success" counts as success; anything else, even with a capital letter,
    // is a failure and is passed on as the error.
    send("Success");
    EXPECT_THAT(heard, ElementsAre("late true ", "late false Success"));
    EXPECT_THAT(log, ElementsAre());

    BRFeedbackIOSProxy::Instance()->object().destroy();
    steps(1);
    EXPECT_FALSE(BRFeedbackIOSProxy::isInited());
    // A proxy that InitProxy did not make itself leaves isInited false, and asking for another one
    // is only logged.
    Object::make("by hand").add<BRFeedbackIOSProxy>();
    BRFeedbackIOSProxy::InitProxy();
    EXPECT_FALSE(BRFeedbackIOSProxy::isInited());
    EXPECT_TRUE(logged("already"));
}

}  // namespace
