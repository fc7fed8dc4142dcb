#include "weapons/thrown/Bone.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/SolidWhenFree.h"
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
    f("_throwSpeed", _throwSpeed)("_dogSpeed", _dogSpeed)("_dogTime", _dogTime)("_dogStart", _dogStart);
    f("_outMass", _outMass)("_dog", _dog)("_dogLook", _dogLook)("_mouth", _mouth)("_dogClip", _dogClip);
    f.operation("SetDog", &Bone::SetDog).operation("DogBack", &Bone::DogBack);
}

void Bone::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _dogrig = _dog->get<Body>();
    _mass = _rigidbody->mass();
    _grip = object().localRotation();
    TimedSkill::OnInit(manager, playerIndex);
    putBeside(*_dog);
}

void Bone::SetLayer(int playerIndex) {
    TimedSkill::SetLayer(playerIndex);
    _initLayer = object().layer();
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
            return _rigidbody->setVelocity(_fireDir.normalized() * _throwSpeed);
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
        case Phase::returning: {
            if (run(_playerRoot->tranHandLeft->position2())) return EndSkill();
            object().setPosition(_mouth->position2());
            _rigidbody->setVelocity(_dogrig->velocity());
        }
    }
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
    object().setTag(active ? "Untagged" : "arme");  // blows don't send it flying
    if (!active) returnToHand();
    _joint->setEnabled(!active);
}

void Bone::returnToHand() {
    const Object& hand = *_playerRoot->tranHandLeft;
    _rigidbody->teleport(hand.position2(), (hand.rotation() * _grip).degrees());
    _rigidbody->setVelocity({});
    _rigidbody->setAngularVelocity(0);
    object().get<SolidWhenFree>()->pass();
    _dog->hide();
}

void Bone::SetDog(Vec2 at) {
    _dog->setPosition(at);
    _dog->show();
    PlaySound(_dogClip);
}

// Whatever is in the way, the bone comes along.
void Bone::DogBack() {
    object().get<Collider>()->setTrigger(true);
}

}  // namespace Game
