#pragma once
#include "engine/prelude.h"
#include "engine/widgets/Text.h"

// The label in the dialog of a pack that counts down to the end of the offer, and hides there.
class StoreGiftTimer : public Component {
public:
    void describe(Fields& f) override { f("_txtTime", _txtTime); }
    void frame() override;

    void SetEndTime(int64_t endTime) { refreshTime = endTime; }
    static std::string GetTimeString(int64_t ticks);  // "26:03:04"
    int64_t refreshTime = 0;                          // the end, in ticks of the player's clock

private:
    Ref<Text> _txtTime;
    float _tempTime = 0;  // since the label changed
};
