#include "weapons/classic/Bouclier.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace {
const Registered<Bouclier> registered("Bouclier");
const OnlineWeapon<Bouclier> online("NetworkBouclier",
                                    {{"SetSkillActive", "RpcTakeSkill"}, {"SetType", "RpcSetPower"}});
constexpr float caughtWithin = 0.5f;  // units
}  // namespace

void Bouclier::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("_chargeTime", _chargeTime)("_chargeSpeed", _chargeSpeed);
    f("_chargeSize", _chargeSize)("shotSpeed", shotSpeed)("backSpeed", backSpeed);
    f("_maxShotTime", _maxShotTime)("_maxCollsionCount", _maxCollsionCount)("_flyMaterial", _flyMaterial);
    f("_string", _string);
    f.operation("EnterBackState", &Bouclier::EnterBackState);
}

void Bouclier::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _cacheMaterial = object().get<Collider>()->surface();
    ClassicWeapon::OnInit(manager, playerIndex);
    _string->stretch(*_playerRoot->tranHandLeft, object());
}

void Bouclier::OnSkillStart() {
    YoyoPower = _fireDir.normalized();
    _tempCollsionTime = 0;
    if (kind() == yoyo) _curTime = _maxShotTime;
}

void Bouclier::OnSkillStep() {
    if (kind() == charge) {
        if (_curTime > _stateTime - _chargeTime) Game::drive(*_rigidbody, YoyoPower * _chargeSpeed);
    } else if (_isBacking &&
               Game::flyTo(*_rigidbody, _playerRoot->tranHandLeft->position2(), backSpeed, caughtWithin)) {
        EndSkill();
    }
}

void Bouclier::OnSkillTimeOver() {
    if (kind() == charge) return EndSkill();
    lastUntilEnded();  // however far he has run
    announce(&Bouclier::EnterBackState);
}

void Bouclier::collisionEnter(const Collision&) {
    if (!decides() || !_isUsingSkill || kind() == charge || _isBacking) return;
    if (++_tempCollsionTime == _maxCollsionCount) _curTime = 0;
}

void Bouclier::EnterBackState() {
    _isBacking = true;
    object().get<Collider>()->setTrigger(true);
}

void Bouclier::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    Collider& collider = *object().get<Collider>();
    const bool out = active && kind() == yoyo;
    const float size = active && kind() == charge ? _chargeSize : 1;
    setSize(size);
    collider.setSurface(out ? _flyMaterial : _cacheMaterial);
    collider.setTrigger(false);
    _joint->setEnabled(!out);
    _string->object().show(out);
    if (_isBacking) object().get<Game::SolidWhenFree>()->pass();
    _isBacking = false;
    if (out) _rigidbody->setVelocity(_fireDir.normalized() * shotSpeed);
}
