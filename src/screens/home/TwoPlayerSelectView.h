#pragma once
#include "engine/prelude.h"

// Two want to fight: on this device, or on two over the network?
class TwoPlayerSelectView : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void OnLocalButtonClick();
    void OnWifiButtonClick();
    void OnCloseButtonClick();

private:
    void close(int way);
};
