/*
 * Offers three operations that call `BRFeedbackAndroid` directly, and logs the answer to a fixed
 * test feedback.
 */
#include "platform/feedback/BRFeedbackAndroid.h"
#include "profile/common/KorvaLogger.h"

using Common::KorvaLogger;

namespace {

// For whoever ports the game: three operations to bind buttons to, with which the phone's side can be tried.
// No scene has it.
class DemoBruloFeedback : public Component {
public:
    void describe(Fields& f) override {
        // Buttons are bound by these texts, so a changed one loses its buttons.
        f.operation("ShowRatingsView", &DemoBruloFeedback::ShowRatingsView);
        f.operation("SendFeedback", &DemoBruloFeedback::SendFeedback);
        f.operation("ShowRatingsOrFeedbackView", &DemoBruloFeedback::ShowRatingsOrFeedbackView);
    }
    void firstRun() override {
        KorvaLogger::Log(std::string("feedback: demo of version ") + BRFeedbackBase::SDK_VERSION);
    }

private:
    void ShowRatingsView() { BRFeedbackAndroid::showRatingsView(); }
    // Does nothing on this side, where the view is an empty function.
    void ShowRatingsOrFeedbackView() { BRFeedbackAndroid::showRatingsOrFeedbackView(); }
    void SendFeedback() {
        // Must come before the sending, which copies the callback as it is then. It stays set
        // afterwards and replaces an earlier one.
        BRFeedbackBase::onFeedback() = FeedbackCallback;
        BRFeedbackAndroid::sendFeedback("This is a test.", "test@sticker-fighters.invalid", "5");
    }
    // Static, so an answer that comes after the component is gone needs no object.
    static void FeedbackCallback(bool isSuccess, const std::string& errorMessage) {
        KorvaLogger::Log(fmt::format("feedback: the demo heard {} {}", isSuccess, errorMessage));
    }
};

const Registered<DemoBruloFeedback> registered("DemoBruloFeedback");

}  // namespace
