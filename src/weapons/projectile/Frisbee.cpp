#include "weapons/projectile/Frisbee.h"

#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/pointAlong.h"

namespace Game {

namespace {
const Registered<Frisbee> registered("Frisbee");
const OnlineWeapon<Frisbee> online("NetworkFrisbee", {{"PlayShot", "RPCShowBullet"},
                                                      {"SetReadyEffectActive", "RPCReadySkillActive"},
                                                      {"SetSkillActive", "RPCSkillActive"}});
}  // namespace

void Frisbee::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_shotTime", _shotTime)("_shotInterval", _shotInterval)("_skillPower", _skillPower);
    f("_bulletOffset", _bulletOffset)("_objFrisbeeTigger", _objFrisbeeTigger)("_objFrisbee", _objFrisbee);
    f("_objshotGun", _objshotGun)("_objBullets", _objBullets);
    f("_skillAudioClip", _skillAudioClip);
    f.operation("PlayShot", &Frisbee::PlayShot);
}

void Frisbee::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    for (const Ref<StraightBullet>& cork : _objBullets) putInScene(cork->object());
    putInScene(_objFrisbeeTigger->object());
}

void Frisbee::ResetWeapon() {
    StaysLit::ResetWeapon();
    for (const Ref<StraightBullet>& cork : _objBullets) cork->HideGameObj();
}

void Frisbee::step() {
    aim();
    TimedSkill::step();
}

void Frisbee::Turn(bool left) {
    TimedSkill::Turn(left);
    aim();  // what he holds is mirrored, and a volley may leave in this step
}

// Each device sees the plane for itself.
void Frisbee::aim() {
    if (!_objshotGun->isShown()) return;
    pointAlong(*_objshotGun, _objFrisbeeTigger->object().position2() - object().position2());
}

void Frisbee::OnSkillStart() {
    _shots.restart(_shotTime + 2 * Clock::step);  // it takes a moment to start
    _objFrisbeeTigger->OnFire(object().position2(), _fireDir.normalized() * _skillPower);
}

void Frisbee::OnSkillStep() {
    if (_shots.due(_shotInterval)) Shoot();
}

void Frisbee::Shoot() {
    const Vec2 way = _objshotGun->right(), side = _objshotGun->up() * _bulletOffset;
    for (const Ref<StraightBullet>& cork : _objBullets)
        cork->OnFire(object().position2() + way + (cork == _objBullets.front() ? side : -side), way);
    announce(&Frisbee::PlayShot);
}

void Frisbee::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _objFrisbee->show(!active);
    _objshotGun->show(active);
    if (_rightJoint) _rightJoint->setEnabled(active);
    if (!active) _objFrisbeeTigger->object().hide();
}

}  // namespace Game
