#include "weapons/projectile/Revolver.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Follower.h"

namespace Game {

namespace {
class NetworkRevolver : public NetworkWeapon<Revolver> {
public:
    void networkStarted() override { local().keepPace(); }
};

const Registered<Revolver> registered("Revolver");
const OnlineWeapon<Revolver, NetworkRevolver> online("NetworkRevolver",
                                                     {{"ShowBullets", "RpcSetSkillActive"},
                                                      {"SetSkillActive", "SetVolleyActive"},
                                                      {"PlayShot", "RpcPlayAudio"}});
}  // namespace

void Revolver::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_fireInterval", _fireInterval)("_addbulletInterval", _addbulletInterval);
    f("_bulletPre", _bulletPre)("_skillsParent", _skillsParent)("_skills", _skills);
    f("_shotEffect", _shotEffect);
    f("_audioClip", _audioClip)("_loadClip", _loadClip);
    f.operation("ShowBullets", &Revolver::ShowBullets).operation("PlayShot", &Revolver::PlayShot);
}

void Revolver::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putBeside(*_skillsParent);
    _skillsParent->setRotation({});
    _skillsParent->get<Follower>()->target = _playerRoot->tranHead;
    ShowBullets(0);
}

void Revolver::ResetWeapon() {
    Shooting::ResetWeapon();
    _addBullet = _canHurry = false;
    ShowBullets(0);
}

void Revolver::step() {
    const bool wasArmed = _isSkillReady, wasEmpty = _bulletNum == 0 && !_isUsingSkill;
    TimedSkill::step();
    if (wasArmed && !_isSkillReady && wasEmpty && _bulletNum == 0) PullEmpty();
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
    _canHurry = false;
}

void Revolver::OnSkillStep() {
    if (!_shots.due(_fireInterval)) return;
    if (_bulletNum > 0) return Shoot();
    _addBullet = true;
    EndSkill();
}

// Who lets go again need not wait for the next one.
void Revolver::OnUsedAgain() {
    if (std::exchange(_canHurry, false)) _shots.restart();
}

// Who does so when it is empty has to wait for the first one anew.
void Revolver::PullEmpty() {
    if (std::exchange(_canHurry, false)) coolDown(_addbulletInterval);
}

void Revolver::Shoot() {
    if (StraightBullet* bullet = _bullets.TryGetBulletByPool(*this, _bulletPre.get()))
        bullet->OnFire(firePlace(), fireAxis());
    if (_bulletNum > 1) _canHurry = !_keepsPace;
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
