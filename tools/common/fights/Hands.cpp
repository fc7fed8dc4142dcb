#include "common/fights/Hands.h"

#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "match/controls/Joystick.h"
#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"

#include <algorithm>
#include <array>
#include <utility>

namespace {

// Answers whether that clicks it.
bool touchKey(const std::string& button, bool down) {
    const char* key = button == "skill" ? "J" : button == "jump" ? "K" : "L";
    down ? the<Input>().press(key) : the<Input>().release(key);
    return down;
}

// Four keys. No two of them go down or come up in the same picture.
class KeyHands : public Hands {
public:
    KeyHands(const Joystick& stick, uint64_t seed) : Hands(seed) {
        const bool isLeft = dynamic_cast<const LeftJoystick*>(&stick);
        const std::array<const char*, 4> names =
            isLeft ? std::array{"A", "D", "S", "W"} : std::array{"Left", "Right", "Down", "Up"};
        for (size_t i = 0; i < names.size(); ++i) _keys[i].name = names[i];
    }
    On what() const override { return On::keys; }
    int apart() const override { return _apart; }

private:
    struct Key {
        const char* name;
        bool isHeld = false, isWanted = false;
        int due = 0;  // pictures
    };

    Vec2 nearest(Vec2 way) const override {
        constexpr float half = 0.38f;  // the sine of half the way to the next of eight directions
        const auto key = [](float part) { return part > half ? 1.0f : part < -half ? -1.0f : 0.0f; };
        return Vec2(key(way.x), key(way.y)).normalized();
    }

    void aim(Vec2 way) override {
        const bool left = way.x < 0, down = way.y < 0;
        const bool right = way.x > 0, up = way.y > 0;
        const std::array wanted{left, right, down, up};
        std::vector<Key*> changing;
        for (size_t i = 0; i < _keys.size(); ++i) {
            _keys[i].isWanted = wanted[i];
            if (_keys[i].isHeld != wanted[i]) changing.push_back(&_keys[i]);
        }
        _apart = 0;
        while (!changing.empty()) {
            const auto next = changing.begin() + _dice.range(0, static_cast<int>(changing.size()));
            (*next)->due = _apart;
            changing.erase(next);
            if (!changing.empty()) _apart += std::max(1, pictures(0, 0.06f));
        }
    }

    bool move() override {
        bool arrived = true;
        for (Key& key : _keys) {
            if (key.isHeld == key.isWanted) continue;
            if (key.due-- > 0) {
                arrived = false;
                continue;
            }
            key.isHeld = key.isWanted;
            key.isHeld ? the<Input>().press(key.name) : the<Input>().release(key.name);
        }
        return arrived;
    }

    bool touch(const std::string& button, bool down) override { return touchKey(button, down); }

    std::array<Key, 4> _keys;
    int _apart = 0;
};

// A thumb on the stick, and the other one for the buttons; or a mouse, and the keys that click them.
class PointingHands : public Hands {
public:
    PointingHands(On what, const Joystick& stick, uint64_t seed)
        : Hands(seed), _what(what), _stick(&stick),
          _finger(dynamic_cast<const LeftJoystick*>(&stick) ? 1 : 2),
          _middle(static_cast<Middle>(_dice.range(0, 3))) {}
    On what() const override { return _what; }

private:
    static constexpr float besideMiddle = 15;  // units; nobody meets it exactly
    // What he takes for the stick's middle: where he came down, where the ring has taken it, or he drifts
    // after his own aims.
    enum class Middle { start, ring, drifting };

    bool isMouse() const { return _what == On::mouse; }

    void aim(Vec2 way) override {
        if (way == Vec2()) {
            _isDone = _isDown;
            if (_isDown && (_taps || _passed == _takes)) comeBack();
            return;
        }
        // Who taps with his thumb doesn't wait until it has arrived. From one aim to the next he has to.
        _taps = !_isDown && !isMouse();
        if (!_isDown) comeDown();
        else if (_middle == Middle::drifting && _passed == _takes)
            _home = mix(_home, _at, _dice.range(0.0f, 0.2f));
        lookForRing();
        const float full = Joystick::full / 2 * Rect::boxOf(_stick->object()).size().x;
        const float reach = _dice.range(0, 4) ? _dice.range(1.0f, 1.5f) : 0.5f;
        _trembles = isMouse() ? _dice.range(0.0f, 1.5f) : _dice.range(2.0f, 6.0f);
        _isDone = _lifts = false;
        go(_home + way * full * reach, isMouse() ? pictures(0.08f, 0.3f) : pictures(0.04f, 0.11f));
    }

    void comeDown() {
        _besideRing = _dice.inCircle() * besideMiddle;
        _home = _at = middleOfRing();
        _isDown = true;
        the<Input>().down(_finger, _home);
    }

    void lookForRing() {
        if (_middle == Middle::ring) _home = middleOfRing();
    }

    Vec2 middleOfRing() const { return middleOf(*_stick->object().find("ring")) + _besideRing; }

    void comeBack() {
        _isDone = false;
        _lifts = true;
        lookForRing();
        if (!isMouse()) {
            const float back = _dice.range(0, 4) ? _dice.range(0.6f, 1.0f) : _dice.range(1.0f, 1.2f);
            go(mix(_at, _home, back), pictures(0.04f, 0.08f));
        } else if (_dice.range(0, 4)) {
            const int takes = pictures(0.05f, 0.3f);
            go(mix(_at, _home, _dice.range(0.8f, 1.1f)), takes);
        } else go(_at, 1);  // some let go where they are
    }

    void go(Vec2 to, int inPictures) {
        _from = _at;
        _to = to;
        _passed = 0;
        _takes = std::max(1, inPictures);
    }

    bool move() override {
        if (!_isDown) return true;
        _passed = std::min(_passed + 1, _takes);
        const bool arrived = _passed == _takes;
        _at = mix(_from, _to, static_cast<float>(_passed) / static_cast<float>(_takes));
        the<Input>().move(_finger, _at + _dice.inCircle() * _trembles);
        if (arrived && _isDone) {
            comeBack();
            return false;
        }
        if (!arrived || !_lifts) return arrived;
        the<Input>().up(_finger);
        _isDown = false;
        return true;
    }

    static Vec2 middleOf(const Object& widget) { return widget.toWorld(Rect::boxOf(widget).center()); }

    bool touch(const std::string& button, bool down) override {
        if (isMouse()) return touchKey(button, down);
        const int finger = _finger + 2;
        if (down) {
            const Object& touched = *TwoHandController::GetInstance().twoHandUI->object().find(button);
            the<Input>().down(finger, middleOf(touched) + _dice.inCircle() * besideMiddle);
        } else the<Input>().up(finger);
        return !down;
    }

    On _what;
    Ref<const Joystick> _stick;
    int _finger;
    Middle _middle;
    bool _isDown = false, _taps = false;
    bool _isDone = false, _lifts = false;  // he lets go when it has arrived; it is on its way back
    Vec2 _home, _from, _to, _at;           // what he takes for the middle, and his way
    int _passed = 0, _takes = 0;           // pictures of that way
    float _trembles = 0;
    Vec2 _besideRing;  // where he came down, from its middle
};

}  // namespace

std::unique_ptr<Hands> Hands::make(On what, const Joystick& stick, uint64_t seed) {
    if (what == On::keys) return std::make_unique<KeyHands>(stick, seed);
    return std::make_unique<PointingHands>(what, stick, seed);
}

void Hands::plan(Vec2 way, float seconds, const char* button) {
    _plan.push_back({way, seconds, button});
}

void Hands::beginNextMove() {
    const Move next = _plan.front();
    _plan.pop_front();
    _left = static_cast<int>(next.seconds * perSecond);
    steer(next.way);
    if (next.button) press(next.button);
}

void Hands::steer(Vec2 way) {
    way = nearest(way);
    if (way == _wanted) return;
    _wanted = way;
    ++_changes;
    _stillFor = 0;
    aim(way);
}

void Hands::press(const std::string& button) {
    if (!_pressed.empty()) return;
    _pressed = button;
    _holds = pictures(0.04f, 0.13f);
    touchPressed(true);
}

void Hands::touchPressed(bool down) {
    if (touch(_pressed, down)) _clicked = _pressed;
}

std::string Hands::picture() {
    if (_left > 0) --_left;
    else if (!_plan.empty()) beginNextMove();
    _stillFor = move() ? _stillFor + 1 : 0;
    if (!_pressed.empty() && _holds-- <= 0) {
        touchPressed(false);
        _pressed.clear();
    }
    return std::exchange(_clicked, {});
}

void Hands::drop() {
    steer({});
    while (!move()) {
    }
    if (!_pressed.empty()) touch(std::exchange(_pressed, {}), false);
}
