#include "engine/time/Tween.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/time/Turns.h"

#include <algorithm>
#include <climits>
#include <ranges>

namespace engine {

// All that run on their own; parts of a sequence belong to it.
class Tweens {
public:
    Tweens() {
        App::current().at(Stage::tweens, [this] { run(); });
    }

    template <class T> T& add(std::unique_ptr<T> made) {
        T& it = *made;
        _all.push_back(std::move(made));
        return it;
    }

    std::unique_ptr<Tween> take(Tween& part) {
        const auto at =
            std::find_if(_all.begin(), _all.end(), [&](const auto& t) { return t.get() == &part; });
        return at == _all.end() ? nullptr : std::move(*at);
    }

    void kill(const Object& object) {
        for (const auto& t : _all) {
            if (!t) continue;
            if (t->concerns(object)) t->kill();
            t->killParts(object);
        }
    }

private:
    void run() {
        const size_t before = _all.size();  // completions may start more
        for (size_t i = 0; i < before; ++i)
            if (_all[i]) advance(*_all[i]);
        std::erase_if(_all, [](const auto& t) { return !t || !t->running(); });
    }

    static void advance(Tween& t) {
        const Clock& clock = the<Clock>();
        const float passed = t._unscaled ? clock.unscaledFrame() : clock.frame();
        if (passed == 0 || t._askedIn == the<Turns>().now || !t.running()) return;
        try {
            t.show(t._time + passed);
            if (!t._over || !t.running()) return;
            t.kill();
            if (t._done) t._done();
        } catch (...) {
            t.kill();
            logFailure("a tween");
        }
    }

    std::vector<std::unique_ptr<Tween>> _all;
};

// ---- Tween

Tween::Tween(Referable& target, float seconds, std::function<std::function<void(float)>()> begin)
    : _target(&target), _begin(std::move(begin)), _seconds(std::max(0.0f, seconds)),
      _askedIn(the<Turns>().now) {}

Tween& Tween::ease(Ease ease) {
    _ease = ease;
    return *this;
}

Tween& Tween::delay(float seconds) {
    _delay = seconds;
    return *this;
}

Tween& Tween::loop(int rounds) {
    _rounds = rounds == endless ? endless : std::max(1, rounds);
    return *this;
}

Tween& Tween::backAndForth(int ways) {
    _backAndForth = true;
    return loop(ways);
}

Tween& Tween::unscaled() {
    _unscaled = true;
    return *this;
}

Tween& Tween::onDone(std::function<void()> call) {
    _done = std::move(call);
    return *this;
}

void Tween::kill() {
    _killed = true;
    endLife();
}

bool Tween::concerns(const Object& object) const {
    return objectOf(_target) == &object;
}

double Tween::round() const {
    return std::max(length(), Clock::moment);
}

double Tween::seconds() const {
    return _delay + length() * _rounds;
}

void Tween::show(double time) {
    _time = time;
    const double played = std::max(0.0, time - _delay), once = round();
    if (time < _delay && !_begun) return;
    if (!std::exchange(_begun, true) && _begin) _change = _begin();

    const int rounds = _rounds == endless ? INT_MAX : _rounds;
    const int done = static_cast<int>(std::min<double>((played + Clock::moment) / once, rounds));
    _over = done == rounds;
    const int now = _over ? rounds - 1 : done;
    for (_round = std::min(_round, now); _round < now; ++_round) {
        place(_backAndForth && _round % 2 ? 0 : once);
        if (!_backAndForth) rewind();
    }
    const double within = _over ? once : std::clamp(played - now * once, 0.0, once);
    place(_backAndForth && now % 2 ? once - within : within);
}

void Tween::place(double time) {
    if (_change) _change(eased(_ease, _seconds > 0 ? static_cast<float>(std::min(1.0, time / _seconds)) : 1));
}

// ---- Sequence

Sequence& Sequence::append(Tween& part) {
    return insert(static_cast<float>(_length), part);
}

Sequence& Sequence::insert(float seconds, Tween& part) {
    std::unique_ptr<Tween> taken = the<Tweens>().take(part);
    if (!taken) return *this;
    if (taken->_rounds == endless) taken->_rounds = 1;
    _length = std::max(_length, seconds + taken->seconds());
    const auto later =
        std::find_if(_parts.begin(), _parts.end(), [&](const Part& p) { return p.start > seconds; });
    _parts.insert(later, {seconds, std::move(taken)});
    return *this;
}

Sequence& Sequence::pause(float seconds) {
    _length += seconds;
    return *this;
}

Sequence& Sequence::call(std::function<void()> call) {
    return append(tween(*_target, 0, {}).onDone(std::move(call)));
}

void Sequence::place(double time) {
    const bool forwards = time >= _at;
    _at = time;
    if (forwards) {
        for (size_t i = 0; i < _parts.size() && running(); ++i) {
            Tween& t = *_parts[i].tween;
            if (_parts[i].start > time + Clock::moment) break;
            if (t._over || !t.running()) continue;
            t.show(time - _parts[i].start);
            if (t._over && t._done && t.running()) t._done();
        }
        return;
    }
    for (const Part& p : std::views::reverse(_parts)) {
        Tween& t = *p.tween;
        const bool stillOver = t._over && time > p.start + t.seconds() - Clock::moment;
        if (t._time > 0 && !stillOver && t.running()) t.show(std::max(0.0, time - p.start));
    }
}

void Sequence::rewind() {
    _at = 0;
    for (const Part& p : std::views::reverse(_parts)) {
        Tween& t = *p.tween;
        t._over = false;
        t._time = 0;
        t._round = 0;
        if (t.running()) t.rewind();
    }
}

void Sequence::killParts(const Object& object) {
    for (const Part& p : _parts) {
        if (p.tween->concerns(object)) p.tween->kill();
        p.tween->killParts(object);
    }
}

// ---- what can change

Tween& tween(Referable& target, float seconds, std::function<std::function<void(float)>()> begin) {
    return the<Tweens>().add(std::make_unique<Tween>(target, seconds, std::move(begin)));
}

Sequence& sequence(Referable& target) {
    return the<Tweens>().add(std::make_unique<Sequence>(target));
}

void killTweens(const Object& object) {
    the<Tweens>().kill(object);
}

Tween& moveTo(Object& object, Vec3 place, float seconds) {
    return tweenProperty<Vec3>(object, seconds, place, &Object::position, &Object::setPosition);
}
Tween& moveTo(Object& object, Vec2 place, float seconds) {
    return tweenProperty<Vec2>(object, seconds, place, &Object::position2, &Object::setPosition);
}
Tween& moveLocalXTo(Object& object, float x, float seconds) {
    return tweenAxis(object, seconds, &Vec3::x, x, &Object::localPosition, &Object::setLocalPosition);
}
Tween& scaleTo(Object& object, Vec3 scale, float seconds) {
    return tweenProperty<Vec3>(object, seconds, scale, &Object::localScale, &Object::setLocalScale);
}
Tween& scaleTo(Object& object, float scale, float seconds) {
    return scaleTo(object, Vec3(scale, scale, scale), seconds);
}
Tween& turnLocalTo(Object& object, Rotation rotation, float seconds) {
    return tweenProperty<Rotation>(object, seconds, rotation, &Object::localRotation,
                                   &Object::setLocalRotation);
}
Tween& turnBy(Object& object, float degrees, float seconds) {
    return tween(object, seconds, [&object, degrees] {
        return [&object, degrees, from = object.localRotation()](float part) {
            object.setLocalRotation(from * Rotation::aboutZ(degrees * part));
        };
    });
}

Tween& tweenNumber(Referable& target, float from, float to, float seconds,
                   std::function<void(float)> changed) {
    return tween(target, seconds, [from, to, changed = std::move(changed)] {
        return [from, to, changed](float part) { changed(between(from, to, part)); };
    });
}

}  // namespace engine
