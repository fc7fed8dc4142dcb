#pragma once
#include "engine/prelude.h"

// Lets a panel grow to its size when it is made, and only then darkens what is behind it. By real time.
class ShowLayerEffect : public Component {
public:
    void describe(Fields& f) override { f("pannel", pannel)("blackBlock", blackBlock); }
    void created() override;

private:
    Ref<Object> pannel, blackBlock;
};
