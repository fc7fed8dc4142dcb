#include "match/controls/Joystick.h"

#include "engine/time/Clock.h"
#include "engine/widgets/Input.h"
#include "match/controls/SavedPlace.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

#include <algorithm>

namespace {

const Registered<LeftJoystick> left("LeftJoystick");
const Registered<RightJoystick> right("RightJoystick");

// In a team battle the other stick is also hidden when its player is out.
bool playsAlone() {
    const Ref<GameManager>& match = GameManager::Instance();
    return !match || match->duelType != Duel::DuelType::TeamBattle ||
           TeamBattleManager::GetInstance().OnlyOnePlayer();
}

}  // namespace

void Joystick::describe(Fields& f) {
    f("joystickKnobImage", joystickKnobImage)("joyPointImage", joyPointImage)("_frame", _frame);
    f("up", _up)("left", _left)("down", _down)("right", _right)("_other", _other);
    f("joystickHandleDistance", joystickHandleDistance)("_slack", _slack);
    f("joystickStaysInFixedPosition", joystickStaysInFixedPosition);
    f("joystickMove", joystickMove)("skillAttack", skillAttack);
}

void Joystick::firstRun() {
    if (!joyPointImage) logError("There is no joystick image attached to this script.");
    if (!joystickKnobImage) logError("There is no joystick handle image attached to this script.");
}

// ---- what it tells

Vec3 Joystick::GetInputDirection() const {
    if (!usable()) return {};
    return Vec3(_finger ? _input : keys());
}

bool Joystick::IsTouching() const {
    return usable() && (_finger || keys() != Vec2());
}

// Nobody lifts two fingers in the same moment, and who turns round doesn't mean to let go. So what has come up counts a little longer.
Vec2 Joystick::keys() const {
    constexpr double lifting = 0.06;  // seconds
    const Vec2 held = heldKeys();
    const auto isLess = [](float now, float before) { return now == 0 || now * before > 0; };
    const bool lifts = isLess(held.x, _input.x) && isLess(held.y, _input.y) &&
                       the<Clock>().unscaledSeconds() - _heldAt < lifting;
    return lifts ? _input : held;
}

Vec2 Joystick::heldKeys() const {
    const Vec2 own = ownKeys();
    return own == Vec2() && _other && !_other->counts() && playsAlone() ? _other->ownKeys() : own;
}

// Of two opposite ones the later wins.
Vec2 Joystick::ownKeys() const {
    Vec2 way;
    for (const std::string& key : the<Input>().heldKeys()) {
        if (key == _left || key == _right) way.x = key == _left ? -1 : 1;
        if (key == _down || key == _up) way.y = key == _down ? -1 : 1;
    }
    return way.normalized() * full;
}

// ---- a finger

void Joystick::touchDown(const Touch& touch) {
    if (_finger || !usable()) return;
    const Vec2 own = object().toOwn(touch.position);
    _finger = touch.finger;
    _steers = false;
    _came = own;
    push({});
}

void Joystick::touchDrag(const Touch& touch) {
    if (_finger == touch.finger) follow(object().toOwn(touch.position));
}

void Joystick::touchUp(const Touch& touch) {
    if (_finger == touch.finger) letGo();
}

void Joystick::disabled() {
    if (_finger || _input != Vec2()) letGo();
}

void Joystick::follow(Vec2 finger) {
    const Vec2 way = finger - _came - _shift, size = Rect::boxOf(object()).size();
    _steers |= way.length() > _slack;
    if (!_steers || size.x <= 0 || size.y <= 0) return;
    const Vec2 wanted(2 * way.x / size.x, 2 * way.y / size.y);
    const float part = std::min(1.0f, full / std::max(wanted.length(), 1e-6f));
    // Only by what the finger is too far, so it doesn't matter how often a moving finger is asked for its place.
    if (!joystickStaysInFixedPosition && part < 1)
        _shift = keptInside(_initialPosition + _shift + way * (1 - part)) - _initialPosition;
    _wanted = wanted * part;
    heed();
}

// Thumbs come back to the middle before they lift, as with a real stick, and past it. So a firm push counts a little longer, unless another
// firm one follows.
void Joystick::heed() {
    constexpr double comingBack = 0.1;  // seconds
    const double now = the<Clock>().unscaledSeconds();
    if (_wanted.length() >= full / 2) _wasFirm = now;
    else if (now - _wasFirm < comingBack) return;
    if (_wanted != _input) push(_wanted);
}

void Joystick::letGo() {
    _finger.reset();
    _wanted = {};
    _wasFirm = -1;
    _shift = {};
    push({});
    skillAttack.raise();
}

void Joystick::push(Vec2 input) {
    _input = input;
    show();
    joystickMove.raise(Vec3(input));
}

void Joystick::frame() {
    if (!usable()) return;
    if (_finger) return heed();
    const Vec2 pushed = keys();
    if (pushed == heldKeys()) _heldAt = the<Clock>().unscaledSeconds();
    if (pushed == _input) return;
    if (pushed == Vec2()) letGo();
    else push(pushed);
}

void Joystick::show() {
    const Vec2 ring = _initialPosition + _shift;
    const Vec2 travel =
        Rect::boxOf(object()).size() / static_cast<float>(std::max(1, joystickHandleDistance));
    if (joyPointImage) joyPointImage->setAnchored(ring);
    if (joystickKnobImage)
        joystickKnobImage->setAnchored(ring + Vec2(travel.x * _input.x, travel.y * _input.y));
}

// ---- the layout

Vec2 Joystick::keptInside(Vec2 place) const {
    if (!joyPointImage) return place;
    const Vec2 home = Vec2(joyPointImage->object().localPosition()) - joyPointImage->anchored();
    const Vec2 half = joyPointImage->size() / 2;
    const Box area = Rect::boxOf(object());
    return keptWithin(place, {area.min + half - home, area.max - half - home});
}

void Joystick::SetInitialPosition(Vec2 place) {
    _initialPosition = keptInside(place);
    show();
}

void Joystick::SetEditorModel(bool isEditor) {
    if (_finger) letGo();
    _isEditorModel = isEditor;
    if (_frame) _frame->show(isEditor);
}
