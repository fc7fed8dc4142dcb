#include "weapons/parts/DelayedStrike.h"

#include "engine/draw/Hiding.h"
#include "match/weapons/NewWeaponManager.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<DelayedStrike> registered("DelayedStrike");
const Online<DelayedStrike> online("NetworkDelayedStrike", {}, Moved::everywhere);
}  // namespace

void DelayedStrike::describe(Fields& f) {
    f("_waitTime", _waitTime)("_strikeTime", _strikeTime)("_warning", _warning)("_strike", _strike);
    f.operation("OnInit", &DelayedStrike::Lie).operation("OnFire", &DelayedStrike::Warn);
    f.operation("HideGameObject", &DelayedStrike::Hide);
}

void DelayedStrike::OnInit(int layer) {
    announce(&DelayedStrike::Lie, NewWeaponManager::GetBulletLayer(layer));
}

void DelayedStrike::OnFire(Vec2 place, float waitTime) {
    _isCalled = true;
    announce(&DelayedStrike::Warn, place, waitTime);
}

void DelayedStrike::Warn(Vec2 place, float waitTime) {
    _left = waitTime;
    // What hurts lasts shorter than what is seen, and has hidden itself the last time.
    for (HideAfter* brief : _strike->allBelow<HideAfter>(Hidden::include)) brief->object().show();
    _strike->hide();
    _warning->show();
    object().setPosition(place);
    object().show();
}

void DelayedStrike::step() {
    _left -= Clock::step;
    if (_left >= 0) return;
    if (_strike->isShown()) return Hide();
    _left = _strikeTime;
    _warning->hide();
    _strike->show();
}

void DelayedStrike::Hide() {
    _isCalled = false;
    object().hide();
}

void DelayedStrike::HideGameObj() {
    announce(&DelayedStrike::Hide);
}

}  // namespace Game
