#include "weapons/projectile/Batarang.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Follower.h"
#include "weapons/parts/LeavesWith.h"

namespace Game {

namespace {
const Registered<Batarang> registered("Batarang");
const OnlineWeapon<Batarang> online("NetworkBatarang", {{"SetReadyEffectActive", "RpcSetSkillState"},
                                                        {"SetSkillActive", "RpcUseSkill"},
                                                        {"ShowCar", "RpcShowCar"},
                                                        {"SetSkillCD", "SetSkillActiveAndCd"}});
}  // namespace

void Batarang::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_fireInterval", _fireInterval)("_carPointDis", _carPointDis);
    f("_bulletPre", _bulletPre)("_car", _car)("_carPoint", _carPoint);
    f("_createTrans", _createTrans)("_otherSkillReadyEffect", _otherSkillReadyEffect);
    f.operation("ShowCar", &Batarang::ShowCar).operation("SetCarSpeed", &Batarang::SetCarSpeed);
}

void Batarang::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(*_carPoint);
    LeavesWith::tie(*_carPoint, _playerRoot->object());
    putInScene(_car->object());
}

void Batarang::ResetWeapon() {
    Shooting::ResetWeapon();
    _car->HideGameObj();
    _throws.restart();
}

void Batarang::OnSkillStart() {
    _carMove = false;
    Object& hand = *_playerRoot->tranHandLeft;
    _carPoint->get<Follower>()->target = &hand;
    _carPoint->setPosition(hand.position2() + _fireDir.normalized() * _carPointDis);  // not where it was last
}

void Batarang::OnSkillStep() {
    if (_carMove) {
        if (!_car->IsGameObjectDirty()) EndSkill();
        return;
    }
    _carPoint->get<Follower>()->offset = _fireDir.normalized() * _carPointDis;
    if (_throws.due(_fireInterval)) Throw();
}

void Batarang::Throw() {
    if (_createTrans.empty()) return;
    const Object& from = *_createTrans.at(_createIndex++ % _createTrans.size());
    if (StraightBullet* key = _bulletPool.TryGetBulletByPool(*this, _bulletPre.get()))
        key->OnFire(from.position2(), _fireDir);
}

// From as far behind him as the cross is ahead, to as far beyond the cross.
void Batarang::OnSkillTimeOver() {
    _carMove = true;
    lastUntilEnded();
    _carPoint->get<Follower>()->target = nullptr;
    const Vec2 run = _fireDir.normalized() * _carPointDis;
    const Vec2 from = object().position2() - run, way = _carPoint->position2() + run - from;
    announce(&Batarang::ShowCar);
    announce(&Batarang::SetCarSpeed, way.length() / _car->longestFlight());
    _car->OnFire(from, way);
}

void Batarang::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    _otherSkillReadyEffect->show(active);
}

void Batarang::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _carPoint->show(active);
}

}  // namespace Game
