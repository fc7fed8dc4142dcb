#include "engine/time/Curve.h"

#include <algorithm>

namespace engine {

Curve::Curve(std::vector<Key> keys) : _keys(std::move(keys)), _slopes(_keys.size(), 0) {
    const auto rise = [this](size_t i) {
        const float time = _keys[i + 1].time - _keys[i].time;
        return time > 0 ? (_keys[i + 1].value - _keys[i].value) / time : 0;
    };
    // The harmonic mean of two slopes never leads beyond a key.
    for (size_t i = 1; i + 1 < _keys.size(); ++i) {
        const float before = rise(i - 1), after = rise(i);
        if (before * after > 0) _slopes[i] = 2 * before * after / (before + after);
    }
}

float Curve::at(float time) const {
    if (_keys.empty()) return 0;
    const auto next =
        std::upper_bound(_keys.begin(), _keys.end(), time, [](float t, const Key& k) { return t < k.time; });
    if (next == _keys.begin()) return _keys.front().value;
    if (next == _keys.end()) return _keys.back().value;
    const Key& from = next[-1];
    const float length = next->time - from.time, p = (time - from.time) / length;
    if (next->ease) return mix(from.value, next->value, eased(*next->ease, p));
    const auto i = static_cast<size_t>(next - _keys.begin());
    const float q = 1 - p;
    return from.value * (1 + 2 * p) * q * q + next->value * (1 + 2 * q) * p * p +
           length * p * q * (_slopes[i - 1] * q - _slopes[i] * p);
}

void FieldOf<Curve>::read(Curve& f, const Value& v, Reader& r) {
    if (!v.isList()) return r.mistake(v, name() + " belongs here, not " + v.kind());
    std::vector<Curve::Key> keys;
    for (const Value& given : v.asList()) {
        const Value::List& parts = given.asList();
        if (parts.size() < 2 || parts.size() > 3) {
            r.mistake(given, "a key like [seconds, value] belongs here");
            continue;
        }
        Curve::Key key;
        FieldOf<float>::read(key.time, parts[0], r);
        FieldOf<float>::read(key.value, parts[1], r);
        if (parts.size() == 3) FieldOf<Ease>::read(key.ease.emplace(), parts[2], r);
        if (!keys.empty() && key.time < keys.back().time)
            r.mistake(given, "this key comes before the last one");
        else keys.push_back(key);
    }
    f = Curve(std::move(keys));
}

Value FieldOf<Curve>::write(const Curve& f) {
    Value::List keys;
    for (const Curve::Key& key : f.keys()) {
        Value::List parts{key.time, key.value};
        if (key.ease) parts.push_back(FieldOf<Ease>::write(*key.ease));
        keys.emplace_back(std::move(parts));
    }
    return keys;
}

}  // namespace engine
