#pragma once
#include "engine/prelude.h"

// A hand that shows what a finger should do: whenever it is seen, it slides along its own finger, again and again.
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
