#include "weapons/projectile/Kamehameha.h"

#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<Kamehameha> registered("Kamehameha");
const OnlineWeapon<Kamehameha> online("NetworkKamehameha",
                                      {{"SetCharging", "RpcSetState"}, {"SetSkillActive", "RpcPlayShot"}});
}  // namespace

void Kamehameha::describe(Fields& f) {
    ChargedSkill::describe(f);
    f("_waveSpeed", _waveSpeed)("lerpValue", lerpValue);
    f("_objwavePrefab", _objwavePrefab)("_objBoomPrefab", _objBoomPrefab);
}

void Kamehameha::undoSkill() {
    root(false);
}

void Kamehameha::OnSkillStart() {
    _heading = _fireDir.normalized();
    _curWave = _wavePool.TryGetBulletByPool(*this, _objwavePrefab.get());
    if (_curWave) _curWave->OnFire(object().position2(), _heading * _waveSpeed);
    root(true);
}

// Disarmed he can't steer; the wave goes on turning to where he last did.
void Kamehameha::ControWave() {
    if (!isDisarmed()) _moveDir = _direction.normalized();
}

void Kamehameha::OnSkillStep() {
    if (!_curWave) return;
    ControWave();
    if (_moveDir != Vec2()) _heading = mix(_heading, _moveDir, lerpValue).normalized();
    _curWave->object().get<Body>()->setVelocity(_heading * _waveSpeed);
}

void Kamehameha::OnSkillTimeOver() {
    root(false);
    if (_curWave) {
        _curWave->HideGameObj();
        if (DelayedStrike* boom = _booms.TryGetBulletByPool(*this, _objBoomPrefab.get()))
            boom->OnFire(_curWave->object().position2());
    }
    EndSkill();
}

void Kamehameha::SetSkillActive(bool active) {
    ChargedSkill::SetSkillActive(active);
    _collider->setEnabled(false);
}

}  // namespace Game
