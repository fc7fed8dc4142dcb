#include "weapons/classic/MegaBuster.h"

#include "network/match/NetworkWeaponBase.h"

namespace {
const Registered<MegaBuster> registered("MegaBuster");
const OnlineWeapon<MegaBuster> online("NetworkMegaBuster",
                                      {{"SetSkillActive", "SetAttackEffect"}, {"PlayShot", "RpcShowBullet"}});
}  // namespace

void MegaBuster::describe(Fields& f) {
    ClassicGun::describe(f);
    f("_gatherTimes", _gatherTimes)("_gatherEffects", _gatherEffects);
    f.operation("EnterGatherStage", &MegaBuster::EnterGatherStage);
}

void MegaBuster::startRound() {
    ClassicGun::startRound();
    _gatherTime = 0;
    EnterGatherStage(0);
}

void MegaBuster::step() {
    ClassicGun::step();
    if (!decides() || !_dirPlayer) return;
    _gatherTime += Clock::step;
    const size_t next = static_cast<size_t>(_bulletIndex) + 1;
    if (next < _gatherTimes.size() && _gatherTime >= _gatherTimes[next])
        announce(&MegaBuster::EnterGatherStage, _bulletIndex + 1);
}

void MegaBuster::OnSkillStart() {
    Shoot(_bulletIndex, _fireDir);
    _gatherTime = 0;
    announce(&MegaBuster::EnterGatherStage, 0);
}

void MegaBuster::EnterGatherStage(int stage) {
    _bulletIndex = stage;
    for (size_t i = 0; i < _gatherEffects.size(); ++i)
        _gatherEffects[i]->show(i == static_cast<size_t>(stage));
}
