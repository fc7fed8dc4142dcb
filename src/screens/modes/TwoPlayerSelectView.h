#pragma once
#include "engine/prelude.h"

// Where do the two play: on this device, or each on one of his own? Opened by the home page.
class TwoPlayerSelectView : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;

    void OnLocalButtonClick();
    void OnWifiButtonClick();
    void OnCloseButtonClick() { close(closed); }

private:
    enum Answer { local = 1, network, closed };  // as reports number them
    void close(Answer answer);
};
