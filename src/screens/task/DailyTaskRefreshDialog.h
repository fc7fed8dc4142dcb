#pragma once
#include "engine/prelude.h"

#include <functional>

// Asks before another daily task is drawn and the rounds won for this one are lost.
class DailyTaskRefreshDialog : public Component {
public:
    void describe(Fields& f) override;
    void OnRefreshClick();
    void OnCloseClick() { object().destroy(); }

    std::function<void()> refreshCallback;
};
