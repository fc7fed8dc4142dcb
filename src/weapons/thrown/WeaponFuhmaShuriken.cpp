#include "weapons/thrown/WeaponFuhmaShuriken.h"

#include "engine/physics/Collider.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerDirection.h"
#include "match/state/paint.h"
#include "match/weapons/WeaponHit.h"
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
    f("_moveTime", _moveTime)("_hoverTime", _hoverTime)("_moveSpeed", _moveSpeed)("_backSpeed", _backSpeed);
    f("_rotateSpeed", _rotateSpeed)("_tranSprict", _tranSprict)("_sprite", _sprite)("_stripes", _stripes);
    f("_effWait", _effWait)("_clipWait", _clipWait)("_clipCatch", _clipCatch)("_tired", _tired);
    f.operation("MovingEnd", &WeaponFuhmaShuriken::MovingEnd);
    f.operation("WaitingEnd", &WeaponFuhmaShuriken::WaitingEnd);
    f.operation("PlayCatch", &WeaponFuhmaShuriken::PlayCatch);
}

void WeaponFuhmaShuriken::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _gravityScale = _rigidbody->gravityScale();
    TimedSkill::OnInit(manager, playerIndex);
}

void WeaponFuhmaShuriken::SetWeaponColor(Color color, int) {
    _stripes->color = paintOf(color);
}

void WeaponFuhmaShuriken::step() {
    if (_isOut) _tranSprict->turn(_rotateSpeed * Clock::step);
    TimedSkill::step();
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
    EndSkill();
}

// Nothing can hold it up on its way back, so it passes through everybody, and hurts as often as a blow does.
void WeaponFuhmaShuriken::triggerEnter(Collider& other) {
    if (!decides() || _collision->TimeCollision >= 0) return;
    if (hurtPart(other.object(), _collision->DAMAGE)) _collision->TimeCollision = 5;
}

void WeaponFuhmaShuriken::OnSkillTimeOver() {
    if (_phase == Phase::flying) {
        _phase = Phase::waiting;
        _curTime = _hoverTime;
        announce(&WeaponFuhmaShuriken::MovingEnd);
    } else {
        _phase = Phase::backing;
        lastUntilEnded();  // however far he has run
        announce(&WeaponFuhmaShuriken::WaitingEnd);
    }
}

void WeaponFuhmaShuriken::MovingEnd() {
    PlaySound(_clipWait);
    _effWait->show();
}

void WeaponFuhmaShuriken::WaitingEnd() {
    PlaySound(_skillClip);
    _effWait->hide();
    setSize(1);
    object().get<Collider>()->setTrigger(true);
    darken(true);
}

void WeaponFuhmaShuriken::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _isOut = active;
    _effWait->hide();
    _tranSprict->setLocalRotation({});
    if (active) _joint->setEnabled(false);
    const float size = active ? 2 : 1;
    setSize(size);
    object().get<Collider>()->setTrigger(false);
    _rigidbody->setGravityScale(active ? 0 : _gravityScale);
    if (!active) _joint->setEnabled(true);
}

void WeaponFuhmaShuriken::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    darken(false);
}

void WeaponFuhmaShuriken::darken(bool dark) {
    _sprite->color = dark ? _tired : Color();
}

}  // namespace Game
