#include "weapons/transforming/CulinaryTorch.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponTiggerBullet.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Follower.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<CulinaryTorch> registered("CulinaryTorch");
const OnlineWeapon<CulinaryTorch> online("NetworkCulinaryTorch", {{"SetSkillActive", "RPCSetSkillActive"}});
}  // namespace

void CulinaryTorch::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_addEnergyTime", _addEnergyTime)("_heatTime", _heatTime)("_allDamage", _allDamage);
    f("_colors", _colors)("_particles", _particles)("_damageTrigger", _damageTrigger);
    f("_changeBg", _changeBg)("_changeBar", _changeBar)("_audioClip", _audioClip);
}

void CulinaryTorch::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putBeside(*_changeBg);
    _changeBg->setRotation({});
    _changeBg->get<Follower>()->target = _playerRoot->hp;
}

void CulinaryTorch::startRound() {
    TimedSkill::startRound();
    _changeBg->show();  // it went with him when he fell
    _emptyFor = firstWait();
    SetEnergy(0);
    _curFireTime = 0;
    SetFireColor();
}

void CulinaryTorch::step() {
    if (_burns) {
        SetEnergy(_curEnergy - 2 * Clock::step / _addEnergyTime);
        _curFireTime += Clock::step;
        SetFireColor();
    } else if ((_emptyFor -= Clock::step) < 0) {
        SetEnergy(_curEnergy + Clock::step / _addEnergyTime);
    }
    TimedSkill::step();
}

void CulinaryTorch::OnSkillStart() {
    lastUntilEnded();  // as long as there is gas
}

void CulinaryTorch::OnSkillStep() {
    if (_curEnergy <= 0) EndSkill();
}

void CulinaryTorch::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _burns = active;
    if (!active) return;
    _curFireTime = 0;
    SetFireColor();
}

void CulinaryTorch::SetEnergy(float energy) {
    _curEnergy = std::clamp(energy, 0.0f, 1.0f);
    _changeBar->size.x = _curEnergy;
}

void CulinaryTorch::SetFireColor() {
    const auto heat =
        static_cast<size_t>(std::ranges::upper_bound(_heatTime, _curFireTime) - _heatTime.begin());
    if (std::exchange(_curIndex, heat) == heat) return;
    PlaySound(_audioClip);
    for (const Ref<Particles>& flame : _particles) flame->startColor = _colors.at(heat);
    _damageTrigger->SetDamage(_allDamage.at(heat));
}

}  // namespace Game
