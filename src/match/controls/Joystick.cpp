#include "match/controls/Joystick.h"

#include "engine/widgets/Input.h"
#include "match/controls/SavedPlace.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

#include <algorithm>
#include <utility>

namespace {

const Registered<LeftJoystick> left("LeftJoystick");
const Registered<RightJoystick> right("RightJoystick");

// In a team battle the other stick is also hidden when its player is out.
bool playsAlone() {
    const Ref<GameManager>& match = GameManager::Instance();
    return !match || match->duelType != Duel::DuelType::TeamBattle ||
           TeamBattleManager::GetInstance().OnlyOnePlayer();
}

// Then letting go fires nothing, and no key needs to wait for another.
bool buttonsFire() {
    const Ref<TwoHandUI>& buttons = TwoHandController::GetInstance().twoHandUI;
    return buttons && buttons->object().isShown();
}

// What is left of a way after so much of it.
Vec2 beyond(Vec2 way, float length) {
    return way * std::max(0.0f, 1 - length / std::max(way.length(), 1e-6f));
}

}  // namespace

void Joystick::describe(Fields& f) {
    f("joystickKnobImage", joystickKnobImage)("joyPointImage", joyPointImage)("_frame", _frame);
    f("up", _up)("left", _left)("down", _down)("right", _right)("_other", _other);
    f("joystickHandleDistance", joystickHandleDistance);
    f("joystickStaysInFixedPosition", joystickStaysInFixedPosition);
    f("joystickMove", joystickMove)("skillAttack", skillAttack);
}

void Joystick::firstRun() {
    if (!joyPointImage) logError("There is no joystick image attached to this script.");
    if (!joystickKnobImage) logError("There is no joystick handle image attached to this script.");
    the<Input>().heard.add(this, &Joystick::heed);
}

// ---- what it tells

Vec3 Joystick::GetInputDirection() const {
    return Vec3(usable() ? _input : Vec2());
}

bool Joystick::IsTouching() const {
    return usable() && (_finger || _input != Vec2());
}

// Before the steps of each frame. A push shorter than a frame must not be over before a step has seen it.
void Joystick::heed() {
    const Vec2 byKeys = buttonsFire() ? keys() : _fingers.meant(keys());
    if (_finger) _thumb.follow(_pushed, _place);
    const Vec2 meant = _finger ? _thumb.steers() : byKeys;
    if (!usable() || meant == _input) return;
    if (_finger || meant != Vec2()) push(meant);
    else if (isSeen()) letGo();
}

Vec2 Joystick::keys() const {
    const Vec2 own = ownKeys();
    return own == Vec2() && _other && !_other->counts() && playsAlone() ? _other->ownKeys() : own;
}

Vec2 Joystick::ownKeys() const {
    const Input& input = the<Input>();
    return Vec2(input.axis(_left, _right), input.axis(_down, _up)).normalized() * full;
}

// ---- a finger

void Joystick::touchDown(const Touch& touch) {
    if (_finger || !usable()) return;
    const Vec2 own = object().toOwn(touch.position);
    _finger = touch.finger;
    _came = own;
    _home = {};
    _pushed = {};
    _place = {};
    _thumb = {};
    push({});
}

void Joystick::touchDrag(const Touch& touch) {
    if (!_finger && _lost == touch.finger) touchDown(touch);
    if (_finger == touch.finger) follow(object().toOwn(touch.position));
}

void Joystick::touchUp(const Touch& touch) {
    if (_finger != touch.finger) return;
    _thumb.follow(_pushed, _place);
    _finger.reset();
    _shift = {};
    push(_thumb.aim());
    if (_input == Vec2()) letGo();
}

void Joystick::disabled() {
    if (_finger || _input != Vec2()) letGo();
}

void Joystick::follow(Vec2 finger) {
    const Vec2 at = finger - _came, size = Rect::boxOf(object()).size();
    if (size.x <= 0 || size.y <= 0) return;
    if (!joystickStaysInFixedPosition) bringRing(at, size.x / 2);
    const Vec2 way = at - _shift, wanted(2 * way.x / size.x, 2 * way.y / size.y);
    _pushed = wanted * std::min(1.0f, full / std::max(wanted.length(), 1e-6f));
    _place = at * (2 / size.x);
    show();
}

// It comes along by what the finger is too far, so it doesn't matter how often a moving finger is asked for
// its place.
void Joystick::bringRing(Vec2 finger, float unit) {
    const Vec2 out = finger - _home;
    Vec2 ring = _shift - _home;
    // Round a bend it stays in line with thumb and home. Who is nearer home than the ring has turned round.
    if (out.length() > ring.length()) ring = out * (dot(ring, out) / dot(out, out));
    ring += beyond(out - ring, full * unit);
    _shift = keptInside(_initialPosition + _home + ring) - _initialPosition;
    _home += beyond(_shift - _home, ThumbOnStick::firm * unit);  // so a thumb at home never pushes firmly
}

void Joystick::push(Vec2 input) {
    if (input != _input) _changed = the<Clock>().steps();
    _input = input;
    show();
    joystickMove.raise(Vec3(input));
}

bool Joystick::isSeen() const {
    return the<Clock>().stopped() || the<Clock>().steps() > _changed;
}

void Joystick::letGo() {
    _lost = std::exchange(_finger, {});
    _shift = {};
    push({});
    skillAttack.raise();
}

void Joystick::show() {
    const Vec2 ring = _initialPosition + _shift, knob = _finger ? _pushed : _input;
    const Vec2 travel =
        Rect::boxOf(object()).size() / static_cast<float>(std::max(1, joystickHandleDistance));
    if (joyPointImage) joyPointImage->setAnchored(ring);
    if (joystickKnobImage) joystickKnobImage->setAnchored(ring + Vec2(travel.x * knob.x, travel.y * knob.y));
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
    if (_finger || _input != Vec2()) letGo();
    _isEditorModel = isEditor;
    if (_frame) _frame->show(isEditor);
}
