#pragma once
#include "engine/prelude.h"

// For a page that wants a size of its own on tablets, which it knows by the name of their model. Ours hold on
// to the sides and need none.
class ScreenFixedSize : public Component {
public:
    void describe(Fields& f) override { f("scale", scale); }
    static bool isIpad();

    float scale = 1;
};
