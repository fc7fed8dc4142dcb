#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <functional>

// Shows how much time is left until something, as "02:03:04", and tells when it is over. It goes by the real
// time: the end comes when it is due, whether the game was paused or not.
class CountDownUI : public Component {
public:
    void describe(Fields& f) override { f("_txtTime", _txtTime); }
    void frame() override;

    void SetTime(int64_t ticks, std::function<void()> overCallback = {});  // from now; a tick is 100 ns

private:
    void refresh();

    Ref<Text> _txtTime;
    int64_t _endTime = 0;  // in ticks, UTC
    std::function<void()> _overCallback;
    float _frameTime = 0;  // seconds since it was last written
    bool _isTimeOver = true;
};
