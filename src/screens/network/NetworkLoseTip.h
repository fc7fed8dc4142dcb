#pragma once
#include "engine/prelude.h"

#include <functional>

// The other device is gone, or the network between them.
class NetworkLoseTip : public Component {
public:
    void describe(Fields& f) override { f.operation("OnButtonClick", &NetworkLoseTip::OnButtonClick); }
    void OnButtonClick();

    std::function<void()> CloseCallBack;
};
