#include "weapons/thrown/WeaponFuhmaShuriken.h"

#include "match/fighter/PlayerDirection.h"
#include "match/state/paint.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace Game {

namespace {
const Registered<WeaponFuhmaShuriken> registered("WeaponFuhmaShuriken");
const OnlineWeapon<WeaponFuhmaShuriken> online("NetworkWeaponFuhmaShuriken",
                                               {{"SetSkillActive", "RpcUseKill"},
                                                {"MovingEnd", "RpcMovingEnd"},
                                                {"WaitingEnd", "RpcWaitingEnd"},
                                                {"SetReadyEffectActive", "RpcSkillReady"},
                                                {"PlayCatch", "RpcBackEnd"}});
constexpr float caughtWithin = 0.5f;  // units
}  // namespace

void WeaponFuhmaShuriken::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_moveTime", _moveTime)("_moveSpeed", _moveSpeed)("_backSpeed", _backSpeed);
    f("_rotateSpeed", _rotateSpeed)("_tranSprict", _tranSprict)("_sprite", _sprite)("_stripes", _stripes);
    f("_effFire", _effFire)("_effWait1", _effWait1)("_effWait2", _effWait2);
    f("_clipWait", _clipWait)("_clipCatch", _clipCatch)("_tired", _tired);
    f.operation("MovingEnd", &WeaponFuhmaShuriken::MovingEnd);
    f.operation("WaitingEnd", &WeaponFuhmaShuriken::WaitingEnd);
    f.operation("PlayCatch", &WeaponFuhmaShuriken::PlayCatch);
}

void WeaponFuhmaShuriken::SetWeaponColor(Color color, int colorIndex) {
    _color = paintOf(color);
    darken(false);
    TimedSkill::SetWeaponColor(color, colorIndex);
}

void WeaponFuhmaShuriken::step() {
    if (_isOut) _tranSprict->turn((isLeft() ? -_rotateSpeed : _rotateSpeed) * Clock::step);
    TimedSkill::step();
}

// From afar its joint would drag him across the stage.
void WeaponFuhmaShuriken::undoSkill() {
    if (_isOut) _rigidbody->teleport(_dirPlayer->object().position2(), _rigidbody->rotation());
}

void WeaponFuhmaShuriken::OnSkillStart() {
    _phase = Phase::flying;
    _curTime = _moveTime;
    _normalized = _fireDir.normalized();
}

void WeaponFuhmaShuriken::OnSkillStep() {
    if (_phase == Phase::flying) return _rigidbody->setVelocity(_normalized * _moveSpeed);
    if (_phase == Phase::waiting) return _rigidbody->setVelocity({});
    if (!flyTo(*_rigidbody, _dirPlayer->object().position2(), _backSpeed, caughtWithin)) return;
    announce(&WeaponFuhmaShuriken::PlayCatch);
    announce(&WeaponFuhmaShuriken::SetSkillActive, false);
    coolDown(_stateTime);
}

void WeaponFuhmaShuriken::OnSkillTimeOver() {
    if (_phase == Phase::flying) {
        _phase = Phase::waiting;
        _curTime = _waitTime;
        announce(&WeaponFuhmaShuriken::MovingEnd);
    } else {
        _phase = Phase::backing;
        lastUntilEnded();  // however far he has run
        announce(&WeaponFuhmaShuriken::WaitingEnd);
    }
}

void WeaponFuhmaShuriken::MovingEnd() {
    PlaySound(_clipWait);
    SetEffect(false, true);
}

void WeaponFuhmaShuriken::WaitingEnd() {
    PlaySound(_skillClip);
    SetEffect(false, false);
    setSize(1);
    darken(true);
}

void WeaponFuhmaShuriken::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _isOut = active;
    _tranSprict->setLocalRotation({});
    if (active) _joint->setEnabled(false);
    setSize(active ? 2 : 1);
    _rigidbody->setType(active ? BodyType::kinematic : BodyType::dynamic);
    _rigidbody->setAngularVelocity(0);
    object().get<SolidWhenFree>()->yield();
    if (!active) _joint->setEnabled(true);
}

// It has its colours from the start of a round, and from the end of each cool-down.
void WeaponFuhmaShuriken::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    SetEffect(true, false);
    darken(false);
}

void WeaponFuhmaShuriken::SetEffect(bool isFire, bool isWait) {
    _effFire->show(isFire);
    _effWait1->show(isWait);
    _effWait2->show(isWait);
}

void WeaponFuhmaShuriken::darken(bool dark) {
    _sprite->color = dark ? _tired : Color();
    _stripes->color = dark ? _tired : _color;
}

}  // namespace Game
