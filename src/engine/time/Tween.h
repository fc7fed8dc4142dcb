#pragma once
#include "engine/object/Object.h"
#include "engine/time/Ease.h"

#include <functional>

// Something that changes over a time: a place, a size, a colour, any number. It starts in the frame after the
// one that asked for it, and reads where to start from only then, or after its delay.
//
//     moveTo(object(), Vec2(3, 0), 0.5f).ease(Ease::linear).onDone([this] { open(); });
//     _pulse = &scaleTo(*_arrow, 1.2f, 0.5f).backAndForth().unscaled();
//     sequence(*this).append(fadeTo(*_picture, 1, 0.5f)).pause(1).append(fadeTo(*_picture, 0, 0.5f)).loop();
//
// Keep a `Ref<Tween>` to ask whether it still runs, and to kill it: once it is over it reads as nothing.
// Hiding its target does not stop it. It ends with its target, without its completion.
namespace engine {

class Tween : public Referable {
public:
    static constexpr int endless = -1;

    Tween(Referable& target, float seconds, std::function<std::function<void(float)>()> begin);

    Tween& ease(Ease ease);                   // quadratic out by default
    Tween& delay(float seconds);              // before its first round
    Tween& loop(int rounds = endless);        // each round starts again where the first one did
    Tween& backAndForth(int ways = endless);  // one way there is one, the way back the next
    Tween& unscaled();                        // runs on while the game's clock stands still
    Tween& onDone(std::function<void()> call);

    void kill();  // where it stands, without its completion

private:
    friend class Sequence;
    friend class Tweens;

    bool concerns(const Object& object) const;
    bool running() const { return !_killed && _target; }
    double seconds() const;  // with its delay and all rounds
    double round() const;    // seconds of one round
    // Puts everything to where it stands `time` after the start. Completions run when passed forwards.
    void show(double time);
    virtual double length() const { return _seconds; }
    virtual void place(double time);  // within a round
    virtual void rewind() { place(0); }
    virtual void killParts(const Object&) {}

    Ref<Referable> _target;
    std::function<std::function<void(float)>()> _begin;
    std::function<void(float)> _change;
    std::function<void()> _done;
    float _seconds, _delay = 0;
    Ease _ease = Ease::quadraticOut;
    int _rounds = 1, _round = 0;
    bool _backAndForth = false, _unscaled = false, _killed = false, _begun = false, _over = false;
    double _time = 0;
    long _askedIn;  // the frame
};

// Tweens that play one after the other or together, as one tween. The target's end, or `killTweens` for it,
// ends all; a part ends alone with its own target. Parts keep their own easing, delay and rounds, but an
// endless one plays one round, and only the sequence says whether it is unscaled.
class Sequence : public Tween {
public:
    explicit Sequence(Referable& target) : Tween(target, 0, {}) {}

    Sequence& append(Tween& part);                 // after all that is there
    Sequence& insert(float seconds, Tween& part);  // so long after the start
    Sequence& pause(float seconds);
    Sequence& call(std::function<void()> call);

private:
    struct Part {
        double start;
        std::unique_ptr<Tween> tween;
    };
    double length() const override { return _length; }
    void place(double time) override;
    void rewind() override;
    void killParts(const Object& object) override;

    std::vector<Part> _parts;  // in order of their start
    double _length = 0, _at = 0;
};

// ---- what can change. Places are the world's unless the name says otherwise. Widgets have theirs in Rect.h.

Tween& moveTo(Object& object, Vec3 place, float seconds);
Tween& moveTo(Object& object, Vec2 place, float seconds);  // z stays
Tween& moveLocalXTo(Object& object, float x, float seconds);
Tween& scaleTo(Object& object, Vec3 scale, float seconds);
Tween& scaleTo(Object& object, float scale, float seconds);
Tween& turnLocalTo(Object& object, Rotation rotation, float seconds);  // the shortest way
Tween& turnBy(Object& object, float degrees, float seconds);           // about its own z, full turns and more

// A number that `changed` gets in every frame.
Tween& tweenNumber(Referable& target, float from, float to, float seconds,
                   std::function<void(float)> changed);

// Any member of a component, a manager or another thing that can end.
template <class T> Tween& tweenValue(Referable& owner, T& member, T to, float seconds);

// Anything with a `color`: sprites, images, texts.
template <class T> Tween& colorTo(T& part, Color color, float seconds) {
    return tweenValue(part, part.color, color, seconds);
}
template <class T> Tween& fadeTo(T& part, float alpha, float seconds) {
    return tweenValue(part, part.color.a, alpha, seconds);
}

Sequence& sequence(Referable& target);

// Of an object and its components, also where they are parts of a sequence.
void killTweens(const Object& object);
inline void kill(Tween* tween) {  // nothing is fine
    if (tween) tween->kill();
}

// ---- for own kinds: `begin` runs when the tween starts to move, and answers what shows a part of the
// change, 0 to 1.

Tween& tween(Referable& target, float seconds, std::function<std::function<void(float)>()> begin);

// Exact at both ends.
template <class T> T between(const T& from, const T& to, float part) {
    return part == 1 ? to : mix(from, to, part);
}

template <class T> Tween& tweenValue(Referable& owner, T& member, T to, float seconds) {
    return tween(owner, seconds, [&member, to] {
        return [&member, from = member, to](float part) { member = between(from, to, part); };
    });
}

// What is read and written by two methods: the whole of it, or one of its numbers.
template <class T, class Target>
Tween& tweenProperty(Target& target, float seconds, T to, T (Target::*get)() const, void (Target::*set)(T)) {
    return tween(target, seconds, [&target, to, get, set] {
        return [&target, to, set, from = (target.*get)()](float part) {
            (target.*set)(between(from, to, part));
        };
    });
}

template <class T, class Target>
Tween& tweenAxis(Target& target, float seconds, float T::* axis, float to, T (Target::*get)() const,
                 void (Target::*set)(T)) {
    return tween(target, seconds, [&target, axis, to, get, set] {
        return [&target, axis, to, get, set, from = (target.*get)().*axis](float part) {
            T now = (target.*get)();
            now.*axis = between(from, to, part);
            (target.*set)(now);
        };
    });
}

}  // namespace engine
