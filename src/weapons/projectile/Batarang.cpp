#include "weapons/projectile/Batarang.h"

#include "network/match/NetworkWeaponBase.h"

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
    f("_fireInterval", _fireInterval)("_carTime", _carTime)("_carPointDis", _carPointDis);
    f("_bulletPre", _bulletPre)("_car", _car)("_carPoint", _carPoint);
    f("_createTrans", _createTrans);
    f.operation("ShowCar", &Batarang::ShowCar);
}

void Batarang::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(*_carPoint);
}

void Batarang::OnSkillStart() {
    _carMove = false;
    _throws.restart();
}

void Batarang::OnSkillStep() {
    if (_carMove) return;
    if (_curTime <= _carTime) return Drive();
    _carPoint->setPosition(object().position2() + _fireDir.normalized() * _carPointDis);
    if (_throws.due(_fireInterval)) Throw();
}

void Batarang::Throw() {
    if (_createTrans.empty()) return;
    const Object& from = *_createTrans.at(_createIndex++ % _createTrans.size());
    if (StraightBullet* key = _bulletPool.TryGetBulletByPool(*this, _bulletPre.get()))
        key->OnFire(from.position2(), _fireDir);
}

void Batarang::Drive() {
    _carMove = true;
    announce(&Batarang::ShowCar);
    const Vec2 way = _fireDir.normalized();
    if (PiercingBullet* car = _cars.TryGetBulletByPool(*this, _car.get()))
        car->OnFire(object().position2() - way * _carPointDis, way);
}

void Batarang::ShowCar() {
    _carPoint->hide();
}

void Batarang::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _carPoint->show(active);
}

}  // namespace Game
