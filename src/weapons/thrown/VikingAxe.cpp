#include "weapons/thrown/VikingAxe.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<VikingAxe> registered("VikingAxe");
const OnlineWeapon<VikingAxe> online("NetworkVikingAxe",
                                     {{"ShowEffect", "RpcShowEffect"}, {"SetSkillCD", "RpcSetSkillCD"}});
constexpr float caughtWithin = 0.5f;  // units
}  // namespace

void VikingAxe::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_throwSpeed", _throwSpeed)("_retrunspeed", _retrunspeed)("_rotateSpeed", _rotateSpeed);
    f("_growth", _growth)("_maxScale", _maxScale)("_stickTime", _stickTime)("_flyGravityScale",
                                                                            _flyGravityScale);
    f("_explosionDamage", _explosionDamage)("_explosionCollision", _explosionCollision);
    f("_axeClip", _axeClip)("_catchClip", _catchClip);
    f.operation("ShowEffect", &VikingAxe::ShowEffect).operation("WeaponBack", &VikingAxe::WeaponBack);
}

void VikingAxe::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _gravityScale = _rigidbody->gravityScale();
    TimedSkill::OnInit(manager, playerIndex);
    putBeside(_explosionCollision->object());
}

void VikingAxe::step() {
    if (_isRotate) {
        _size = std::min(_maxScale, _size + _growth * Clock::step);
        setSize(_size);
    }
    TimedSkill::step();
}

void VikingAxe::triggerEnter(Collider& other) {
    if (!decides() || !_isUsingSkill || _isBacking || other.isTrigger()) return;
    _curTime = _stickTime;
    announce(&VikingAxe::ShowEffect, object().get<Collider>()->center(), _size);
}

void VikingAxe::ShowEffect(Vec2 at, float size) {
    _isRotate = false;
    _rigidbody->setType(BodyType::fixed);
    Object& explosion = _explosionCollision->object();
    explosion.hide();
    explosion.setPosition(at);
    explosion.setLocalScale({size, size, 1});
    _explosionCollision->SetDamage(_explosionDamage * size);
    explosion.show();
    PlaySound(_axeClip);
}

void VikingAxe::OnSkillTimeOver() {
    lastUntilEnded();  // however far he has run
    announce(&VikingAxe::WeaponBack);
}

void VikingAxe::WeaponBack() {
    _isBacking = true;
    _isRotate = false;
    _rigidbody->setType(BodyType::dynamic);
    setSize(1);
}

void VikingAxe::OnSkillStep() {
    if (_isBacking && flyTo(*_rigidbody, _playerRoot->tranHandLeft->position2(), _retrunspeed, caughtWithin))
        EndSkill();
}

void VikingAxe::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active && _isBacking) {
        PlaySound(_catchClip);
        object().get<SolidWhenFree>()->pass();
    }
    _isRotate = active;
    _isBacking = false;
    _size = 1;
    setSize(1);
    object().get<Collider>()->setTrigger(active);  // to touch is enough: nobody gets stuck in it
    _rigidbody->setType(BodyType::dynamic);
    _rigidbody->setGravityScale(active ? _flyGravityScale : _gravityScale);
    _joint->setEnabled(!active);
    if (!active) return;
    object().pointRight(_fireDir);  // it may hang on the floor
    _rigidbody->setVelocity(_fireDir.normalized() * _throwSpeed);
    _rigidbody->setAngularVelocity(isLeft() ? _rotateSpeed : -_rotateSpeed);
}

}  // namespace Game
