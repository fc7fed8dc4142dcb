#pragma once
#include "platform/feedback/BRFeedbackBase.h"

// Ratings and feedback by calls to the phone's side, `Phone::feedback`, which starts when it is first needed.
struct BRFeedbackAndroid : BRFeedbackBase {
    static void init();
    static void feedbackCallBack();
    static void showRatingsView();
    // The answer goes to what `onFeedback` is at this call.
    static void sendFeedback(const std::string& content, const std::string& contact,
                             const std::string& score);
    static void showRatingsOrFeedbackView() {}  // this side has no such view
};
