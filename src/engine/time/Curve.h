#pragma once
#include "engine/time/Ease.h"

#include <optional>
#include <vector>

namespace engine {

// A number that changes over time, drawn through keys by a designer. It runs smoothly through them without
// going beyond them, and rests at both ends. A key may name how its value is reached from the one before.
// Before the first key and past the last it stays as it is there.
//
//     "zoomCurve": [[0, 1], [0.6, 2.5], [1.6, 2.5, "linear"], [2, 1]]
class Curve {
public:
    struct Key {
        float time = 0, value = 0;
        std::optional<Ease> ease = {};
    };
    Curve() = default;
    explicit Curve(std::vector<Key> keys);  // in order of time; where two share one, the value jumps

    float at(float time) const;  // without keys 0
    float seconds() const { return _keys.empty() ? 0 : _keys.back().time; }
    const std::vector<Key>& keys() const { return _keys; }

private:
    std::vector<Key> _keys;
    std::vector<float> _slopes;  // at each key, a second
};

template <> struct FieldOf<Curve> : PlainField<Curve> {
    static std::string name() { return "list of keys like [seconds, value] or [seconds, value, \"linear\"]"; }
    static void read(Curve& f, const Value& v, Reader& r);
    static Value write(const Curve& f);
};

}  // namespace engine
