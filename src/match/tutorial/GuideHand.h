#pragma once
#include "engine/prelude.h"

// A hand that shows what a finger should do: while it is seen, it keeps sliding along its own finger.
class GuideHand : public Component {
public:
    void describe(Fields& f) override { f("_way", _way); }
    void created() override { _from = object().localPosition().x; }
    void enabled() override;
    void disabled() override;

private:
    float _way = 60;  // pixels of the page
    float _from = 0;
};
