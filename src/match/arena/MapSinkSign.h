#pragma once
#include "engine/prelude.h"

// Shows something while its object lies lower than it began: the note of a key, the bubbles of a slice that
// goes under. It sees that by itself, on every device.
class MapSinkSign : public Component {
public:
    void describe(Fields& f) override { f("_sign", _sign); }
    void created() override { _top = object().localPosition().y; }
    void step() override;

private:
    Ref<Object> _sign;
    float _top = 0;
};
