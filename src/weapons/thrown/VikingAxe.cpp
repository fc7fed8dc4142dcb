#include "weapons/thrown/VikingAxe.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/LeavesHand.h"
#include "weapons/parts/LeavesWith.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<VikingAxe> registered("VikingAxe");
const OnlineWeapon<VikingAxe> online("NetworkVikingAxe",
                                     {{"ShowEffect", "RpcShowEffect"}, {"SetSkillCD", "RpcSetSkillCD"}});
constexpr float caughtWithin = 10;  // units
}  // namespace

void VikingAxe::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_throwSpeed", _throwSpeed)("_retrunspeed", _retrunspeed)("_rotateSpeed", _rotateSpeed);
    f("_growth", _growth)("_maxScale", _maxScale)("_stickTime", _stickTime);
    f("_explosionDamage", _explosionDamage)("_explosionCollision", _explosionCollision);
    f("_axeClip", _axeClip)("_catchClip", _catchClip);
    f.operation("ShowEffect", &VikingAxe::ShowEffect).operation("WeaponBack", &VikingAxe::WeaponBack);
}

void VikingAxe::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(_explosionCollision->object());
    LeavesWith::tie(_explosionCollision->object(), _playerRoot->object());
}

void VikingAxe::step() {
    if (_isRotate) {
        _size = std::min(_maxScale, _size + _growth * Clock::step);
        setSize(_size);
        _rigidbody->setAngularVelocity(_throwIsLeft ? _rotateSpeed : -_rotateSpeed);
    }
    TimedSkill::step();
}

void VikingAxe::collisionEnter(const Collision& c) {
    if (!decides() || !_isUsingSkill || _isBacking || c.points.empty()) return;
    _curTime = _stickTime;
    announce(&VikingAxe::ShowEffect, c.points.front(), _size);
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
    object().get<Collider>()->setTrigger(true);
    _rigidbody->setGravityScale(0);
    _rigidbody->setVelocity({});
    _rigidbody->setAngularVelocity(0);  // or it would be flung away when it shrinks
    _isRotate = false;
    _rigidbody->setType(BodyType::dynamic);
    setSize(1);
}

void VikingAxe::OnSkillStep() {
    if (!_isBacking) return;
    const Vec2 way = _playerRoot->tranHandLeft->position2() - _rigidbody->position();
    _rigidbody->addForce(way.normalized() * _retrunspeed);
    if (way.length() < caughtWithin) EndSkill();
}

void VikingAxe::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active && _isBacking) PlaySound(_catchClip);
    _isRotate = active;
    _isBacking = false;
    _size = 1;
    setSize(1);
    _throwIsLeft = isLeft();
    LeavesHand& marshmallow = *object().get<LeavesHand>();
    active ? marshmallow.throwAlong(_fireDir, _throwSpeed) : marshmallow.takeBack();
    _rigidbody->setAngularVelocity(0);
}

}  // namespace Game
