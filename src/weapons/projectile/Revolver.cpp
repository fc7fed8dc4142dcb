#include "weapons/projectile/Revolver.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<Revolver> registered("Revolver");
const OnlineWeapon<Revolver> online("NetworkRevolver", {{"ShowBullets", "RpcSetSkillActive"},
                                                        {"SetSkillActive", "SetVolleyActive"},
                                                        {"PlayShot", "RpcPlayAudio"}});
}  // namespace

void Revolver::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_fireInterval", _fireInterval)("_addbulletInterval", _addbulletInterval)("offset", offset);
    f("_bulletPre", _bulletPre)("_skillsParent", _skillsParent)("_skills", _skills);
    f("_shotEffect", _shotEffect);
    f("_audioClip", _audioClip)("_loadClip", _loadClip);
    f.operation("ShowBullets", &Revolver::ShowBullets).operation("PlayShot", &Revolver::PlayShot);
}

void Revolver::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(*_skillsParent);
    ShowBullets(0);
}

void Revolver::ResetWeapon() {
    Shooting::ResetWeapon();
    _addBullet = false;
    ShowBullets(0);
}

void Revolver::step() {
    if (!_playerRoot) return;
    _skillsParent->setPosition(_playerRoot->tranHead->position2() + offset);
    TimedSkill::step();
    const bool loads = decides() && !_isStateCooling && _bulletNum < static_cast<int>(_skills.size());
    if (loads && _loading.due(_addbulletInterval)) announce(&Revolver::ShowBullets, _bulletNum + 1);
}

void Revolver::OnSkillReady() {
    TimedSkill::OnSkillReady();
    _loading.restart(_addbulletInterval);
    announce(&Revolver::ShowBullets, _addBullet ? 1 : static_cast<int>(_skills.size()));
}

void Revolver::OnSkillStart() {
    lastUntilEnded();  // until it is empty
    _shots.restart();
}

void Revolver::OnSkillStep() {
    if (!_shots.due(_fireInterval)) return;
    if (_bulletNum > 0) return Shoot();
    _addBullet = true;
    EndSkill();
}

// On one device, who lets go again need not wait for the next one.
void Revolver::OnUsedAgain() {
    if (!link()) _shots.restart();
}

void Revolver::Shoot() {
    if (StraightBullet* bullet = _bullets.TryGetBulletByPool(*this, _bulletPre.get()))
        bullet->OnFire(firePlace(), fireAxis());
    announce(&Revolver::PlayShot);
    announce(&Revolver::ShowBullets, _bulletNum - 1);
}

void Revolver::PlayShot() {
    PlaySound(_audioClip);
    _shotEffect->hide();
    _shotEffect->show();
}

void Revolver::ShowBullets(int loaded) {
    if (loaded > _bulletNum) PlaySound(_loadClip);
    _bulletNum = loaded;
    for (int i = 0; i < static_cast<int>(_skills.size()); ++i)
        _skills[static_cast<size_t>(i)]->show(i < loaded);
}

}  // namespace Game
