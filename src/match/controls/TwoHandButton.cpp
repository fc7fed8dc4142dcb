#include "match/controls/TwoHandButton.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"
#include "match/controls/SavedPlace.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/reportControls.h"
#include "match/effects/ThingPicture.h"

#include <algorithm>

namespace {

const Registered<SkillButton> skill("SkillButton");
const Registered<JumpButton> jump("JumpButton");
const Registered<ShieldButton> shield("ShieldButton");

}  // namespace

void TwoHandButton::describe(Fields& f) {
    f("_icon", _icon)("_progress", _progress)("_frame", _frame);
    f("_normalColor", _normalColor)("_grayColor", _grayColor);
    f.operation("OnClick", &TwoHandButton::OnClick);
}

void TwoHandButton::created() {
    showState();
    if (!isCooling()) SetCDProgress(0);
}

void TwoHandButton::frame() {
    showState();
    if (_rest <= 0) return;
    SetCDProgress(restLeft() / _rest);
    if (isCooling()) return;
    _rest = 0;
    cooled();
}

void TwoHandButton::SetActiveState(bool active) {
    activeState = active;
    showState();
}

void TwoHandButton::showState() {
    if (_icon) _icon->color = IsActiveState() ? _normalColor : _grayColor;
}

void TwoHandButton::SetCDTimer(float seconds) {
    _rest = std::max(0.0f, seconds);
    _restsUntil = the<Clock>().seconds() + _rest;
    SetCDProgress(_rest > 0 ? 1 : 0);
}

float TwoHandButton::restLeft() const {
    return static_cast<float>(_restsUntil - the<Clock>().seconds());
}

void TwoHandButton::SetCDProgress(float part) {
    if (_progress) _progress->fill = std::clamp(part, 0.0f, 1.0f);
}

void TwoHandButton::OnClick() {
    if (!IsActiveState() || _isEditorModel) return;
    if (!isCooling()) act();
}

// ---- its place

void TwoHandButton::OnInit() {
    Rect& rect = *object().get<Rect>();
    _defaultPosition = rect.anchored();
    rect.setAnchored(savedPlace(_key).value_or(_defaultPosition));
    keepOnScreen();
}

void TwoHandButton::OnReset() {
    object().get<Rect>()->setAnchored(_defaultPosition);
    keepOnScreen();
}

void TwoHandButton::OnSave() {
    savePlace(_key, object().get<Rect>()->anchored());
}

void TwoHandButton::SetEditorModel(bool isEditor) {
    _isEditorModel = isEditor;
    if (_frame) _frame->show(isEditor);
    if (Button* button = object().get<Button>()) button->setEnabled(!isEditor);
}

bool TwoHandButton::touchNear(const Touch&) {
    _before = object().position2();
    return false;
}

void TwoHandButton::touchDrag(const Touch& touch) {
    object().setPosition(_before + touch.position - touch.start);
    keepOnScreen();
}

void TwoHandButton::touchDragEnd(const Touch&) {
    reportControls("controller_move", {{"enter_type", _reportedAs}});
}

void TwoHandButton::keepOnScreen() {
    const Box screen = the<Screen>().safe();
    const Vec2 half = object().get<Rect>()->size() / 2;
    object().setPosition(keptWithin(object().position2(), {screen.min + half, screen.max - half}));
}

// ---- what they do

void SkillButton::act() {
    TwoHandController::GetInstance().TakeSkill();
}

bool SkillButton::isHindered() const {
    return !TwoHandController::GetInstance().hasWeapon();
}

void SkillButton::SetSkillIcon(const Picture* picture) {
    if (auto* thing = dynamic_cast<ThingPicture*>(_icon.get())) thing->picture = picture;
}

void JumpButton::act() {
    TwoHandController::GetInstance().TakeJump();
}

bool JumpButton::isHindered() const {
    return !TwoHandController::GetInstance().canJump();
}

void ShieldButton::act() {
    TwoHandController::GetInstance().TakeShield();
}

bool ShieldButton::isHindered() const {
    return !TwoHandController::GetInstance().canShield();
}

void ShieldButton::SetCDTimer(float seconds) {
    TwoHandButton::SetCDTimer(seconds);
    SetActiveState(seconds <= 0);
}
