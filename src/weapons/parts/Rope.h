#pragma once
#include "engine/prelude.h"

namespace Game {

// Stretches the lines of its object between two others, wherever these go: a fishing line, a strip of tape,
// an arm of rubber.
class Rope : public Component {
public:
    void describe(Fields& f) override { f("from", _from)("to", _to); }
    void enabled() override { lateFrame(); }
    void lateFrame() override;
    void stretch(Object& from, Object& to) { _from = &from, _to = &to; }

private:
    Ref<Object> _from, _to;
};

}  // namespace Game
