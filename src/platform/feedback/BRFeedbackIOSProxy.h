#pragma once
#include "engine/prelude.h"

// Receives the answer to a feedback on phones whose side sends messages instead of calling back: it finds the
// object "BRFeedbackIOSProxy" and the operation by their names. The first one outlives the scenes, later ones
// go at once.
class BRFeedbackIOSProxy : public Component {
public:
    static void InitProxy();
    static BRFeedbackIOSProxy* Instance();
    static bool isInited();

    void describe(Fields& f) override;
    void created() override;

    // "success", or what went wrong. It goes to what `BRFeedbackBase::onFeedback` is now.
    void EmitSendFeedbackEvent(std::string message);

private:
    bool _isInited = false;  // InitProxy made it
};
