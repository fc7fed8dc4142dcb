#include "weapons/thrown/Bone.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponManager.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<Bone> registered("Bone");
const OnlineWeapon<Bone> online("NetworkBone", {{"SetSkillActive", "RPCSetSkillActive"},
                                                {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                                {"SetSkillCD", "RPCSetSkillCD"},
                                                {"SetDog", "RPCSetDog"},
                                                {"DogBack", "RPCDogBack"}});
constexpr float reach = 1;  // units
}  // namespace

void Bone::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_throwForce", _throwForce)("_dogSpeed", _dogSpeed)("_dogTime", _dogTime)("_dogStart", _dogStart);
    f("_outMass", _outMass)("_dog", _dog)("_dogLook", _dogLook)("_dogClip", _dogClip);
    f.operation("SetDog", &Bone::SetDog).operation("DogBack", &Bone::DogBack);
}

void Bone::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _dogrig = _dog->get<Body>();
    _dogJoint = _dog->get<AnchoredJoint>();
    _mass = _rigidbody->mass();
    TimedSkill::OnInit(manager, playerIndex);
    _dog->setParent(&_playerRoot->object());
}

void Bone::SetLayer(int playerIndex) {
    TimedSkill::SetLayer(playerIndex);
    _initLayer = object().layer();
}

void Bone::DestroyWeapon() {
    _dog->destroy();
    TimedSkill::DestroyWeapon();
}

// The dog waits where it is.
void Bone::OnDisarm() {
    _dogrig->setVelocity({});
    TimedSkill::OnDisarm();
}

// It never runs on its back.
void Bone::step() {
    _dogLook->setLocalScale({1, _dog->right().x < 0 ? -1.0f : 1.0f, 1});
    TimedSkill::step();
}

// ---- the rules

void Bone::OnSkillStart() {
    _phase = Phase::held;
}

void Bone::OnSkillStep() {
    switch (_phase) {
        case Phase::held: {
            if (_joint->isEnabled()) return;  // over the network the hand lets go a moment later
            _phase = Phase::thrown;
            return _rigidbody->addForce(_fireDir.normalized() * _throwForce);
        }
        case Phase::thrown: {
            if (_curTime > _stateTime - _dogTime) return;
            _phase = Phase::fetching;
            const Vec2 start(_isLeft ? -_dogStart.x : _dogStart.x, _dogStart.y);
            return announce(&Bone::SetDog, _playerRoot->tranBodyUpper->position2() + start);
        }
        case Phase::fetching: {
            if (!run(object().position2())) return;
            _phase = Phase::returning;
            return announce(&Bone::DogBack);
        }
        case Phase::returning:
            if (run(_playerRoot->tranHandLeft->position2())) EndSkill();
    }
}

void Bone::OnSkillTimeOver() {
    _rigidbody->setAngularVelocity(0);
    EndSkill();
}

bool Bone::run(Vec2 to) {
    const Vec2 way = to - _dog->position2();
    _dogrig->setVelocity(way.normalized() * std::min(_dogSpeed, way.length() / Clock::step));
    _dog->pointRight(way);
    return way.length() < reach;
}

// ---- what everybody sees

void Bone::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    object().get<Collider>()->setTrigger(false);
    _rigidbody->setMass(active ? _outMass : _mass);
    object().setLayer(active ? NewWeaponManager::GetBulletLayer(_initLayer) : _initLayer);
    _joint->setEnabled(!active);
    if (active) return;
    _dogJoint->setEnabled(false);
    _dog->hide();
}

void Bone::SetDog(Vec2 at) {
    _dog->setPosition(at);
    _dogJoint->setEnabled(false);
    _dog->show();
    PlaySound(_dogClip);
}

// Whatever is in the way, the bone comes along.
void Bone::DogBack() {
    object().get<Collider>()->setTrigger(true);
    _dogJoint->setConnectedBody(_rigidbody.get());
    _dogJoint->setEnabled(true);
}

}  // namespace Game
