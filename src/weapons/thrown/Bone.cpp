#include "weapons/thrown/Bone.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/LeavesHand.h"
#include "weapons/parts/LeavesWith.h"

namespace Game {

namespace {
const Registered<Bone> registered("Bone");
const OnlineWeapon<Bone> online("NetworkBone", {{"SetSkillActive", "RPCSetSkillActive"},
                                                {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                                {"SetSkillCD", "RPCSetSkillCD"},
                                                {"ShowDog", "RPCSetDog"},
                                                {"DogBack", "RPCDogBack"},
                                                {"SetDog", ""}});
constexpr float reach = 1;  // units
}  // namespace

void Bone::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_throwSpeed", _throwSpeed)("_dogSpeed", _dogSpeed)("_dogTime", _dogTime);
    f("_dog", _dog)("_dogClip", _dogClip)("_takeClip", _takeClip);
    f.operation("SetDog", &Bone::SetDog).operation("ShowDog", &Bone::ShowDog);
    f.operation("DogBack", &Bone::DogBack);
}

void Bone::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _dogrig = _dog->get<Body>();
    _dogJoint = _dog->get<HingeJoint>();
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(*_dog);
    LeavesWith::tie(*_dog, _playerRoot->object());
}

// The dog waits where it is.
void Bone::OnDisarm() {
    _dogrig->setVelocity({});
    TimedSkill::OnDisarm();
}

// It never runs on its back.
void Bone::step() {
    TimedSkill::step();
    _dog->setLocalScale({1, _dog->right().x < 0 ? -1.0f : 1.0f, 1});
}

// ---- the rules

void Bone::OnSkillStart() {
    _phase = Phase::held;
    callLater("SetDog", _dogTime);
}

// It comes out even while he is disarmed.
void Bone::SetDog() {
    if (!decides() || !_playerRoot->object().isShown()) return;
    _phase = Phase::fetching;
    announce(&Bone::ShowDog, _playerRoot->tranBodyUpper->position2());
}

void Bone::OnSkillStep() {
    switch (_phase) {
        case Phase::held: {
            if (_joint->isEnabled()) return;  // over the network the hand lets go a moment later
            _phase = Phase::thrown;
            return _rigidbody->setVelocity(_fireDir.normalized() * _throwSpeed);
        }
        case Phase::thrown: return;
        case Phase::fetching: {
            if (!run(object().position2())) return;
            _phase = Phase::returning;
            return announce(&Bone::DogBack);
        }
        case Phase::returning: {
            if (run(_playerRoot->tranHandLeft->position2())) EndSkill();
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
    LeavesHand& bone = *object().get<LeavesHand>();
    if (active) return bone.letGo();
    takeFromDog();
    bone.putBack(_playerRoot->tranHandLeft->position2());
    _dog->hide();
}

void Bone::takeFromDog() {
    cancelCalls("SetDog");
    _dogJoint->setEnabled(false);
    _dogJoint->setConnectedBody(nullptr);
    object().get<Collider>()->setYielding(false);
}

void Bone::ShowDog(Vec2 at) {
    _dog->setPosition(at);
    _dog->show();
    _dogrig->setVelocity({});
    PlaySound(_dogClip);
}

// The bone strikes whoever is in the way, but does not catch on him: the dog would pull him apart.
void Bone::DogBack() {
    object().get<Collider>()->setYielding(true);
    _dogJoint->setConnectedBody(_rigidbody.get());
    _dogJoint->setEnabled(true);
    PlaySound(_takeClip);
}

}  // namespace Game
