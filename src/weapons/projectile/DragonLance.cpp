#include "weapons/projectile/DragonLance.h"

#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace Game {

namespace {
class NetworkDragonBlade : public NetworkWeapon<DragonBlade> {
public:
    void networkStarted() override { local().keepSide(); }
};

const Registered<DragonLance> registeredLance("DragonLance");
const Registered<DragonBlade> registeredBlade("DragonBlade");
const OnlineWeapon<DragonLance> onlineLance("NetworkDragonLance",
                                            {{"SetReadyEffectActive", "RPCSetReadyEffectActive"}});
const OnlineWeapon<DragonBlade, NetworkDragonBlade>
    onlineBlade("NetworkDragonBlade", {{"SetReadyEffectActive", "RPCSetReadyEffectActive"}});
}  // namespace

void DragonLance::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_fireInterval", _fireInterval)("_dragonBulletPre", _dragonBulletPre);
    f("_shotClip", _shotClip);
    f.operation("PlayShot", &DragonLance::PlayShot);
}

void DragonLance::OnSkillStep() {
    if (!_shots.due(_fireInterval)) return;
    PiercingBullet* bullet = _bulletPool.TryGetBulletByPool(*this, _dragonBulletPre.get());
    if (!bullet) return;
    bullet->OnFire(firePlace(), fireAxis());
    announce(&DragonLance::PlayShot);
}

void DragonBlade::describe(Fields& f) {
    DragonLance::describe(f);
    f("_speed", _speed)("_whirlingGravity", _whirlingGravity);
}

void DragonBlade::created() {
    _usualGravity = _rigidbody->gravityScale();
}

void DragonBlade::OnSkillStart() {
    DragonLance::OnSkillStart();
    _dir = {_fireDir.x, 0};
}

void DragonBlade::OnSkillStep() {
    if (!_keepsSide) _dir = _fireDir;
    whirl(*_rigidbody, _dir, _speed * Clock::step);
    DragonLance::OnSkillStep();
}

void DragonBlade::SetSkillActive(bool active) {
    DragonLance::SetSkillActive(active);
    _wrist.setPointing(!active);
    _rigidbody->setGravityScale(active ? _whirlingGravity : _usualGravity);
    _wrist.setFree(true);
}

}  // namespace Game
