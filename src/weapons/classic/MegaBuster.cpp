#include "weapons/classic/MegaBuster.h"

#include "network/match/NetworkWeaponBase.h"

#include <algorithm>
#include <cmath>

namespace {
const Registered<MegaBuster> registered("MegaBuster");
const OnlineWeapon<MegaBuster> online("NetworkMegaBuster",
                                      {{"SetSkillActive", "SetAttackEffect"}, {"PlayShot", "RpcShowBullet"}});
constexpr float shake = 0.05f, shakeSpeed = 60;  // units, and radians a second
}  // namespace

void MegaBusterBulletData::describe(Fields& f) {
    f("gatherTime", gatherTime)("startGatherTime", startGatherTime)("attackEffect", attackEffect);
    f("gatherEffect", gatherEffect)("gatherFinishEffect", gatherFinishEffect);
}

void MegaBuster::describe(Fields& f) {
    ClassicGun::describe(f);
    f("_megaBusterBulletData", _megaBusterBulletData)("_spriteMega", _spriteMega)("_water", _water);
    f.operation("EnterGatherStage", &MegaBuster::EnterGatherStage)
        .operation("SetGatherFinishEffect", &MegaBuster::GatherFinish);
}

// The time that it has spent on a stage counts for the first one of the next round.
void MegaBuster::startRound() {
    ClassicGun::startRound();
    const float gathered = _isGather ? _gatherTime : 0;
    EnterGatherStage(0);
    _gatherTime = gathered;
}

void MegaBuster::step() {
    ClassicGun::step();
    _gatherTime += Clock::step;
    showTank();
    if (!decides() || !_dirPlayer) return;
    const MegaBusterBulletData& now = _megaBusterBulletData.at(static_cast<size_t>(_stage));
    const float lasts = _isGather ? now.gatherTime : now.startGatherTime;
    if (_gatherTime < lasts + Clock::step / 2) return;  // the change takes a step of its own
    if (_isGather) announce(&MegaBuster::GatherFinish, _stage);
    else if (_stage + 1 < std::ssize(_megaBusterBulletData))
        announce(&MegaBuster::EnterGatherStage, _stage + 1);
}

void MegaBuster::showTank() {
    const float filling = _megaBusterBulletData.at(static_cast<size_t>(_stage)).gatherTime;
    const float stages = static_cast<float>(_stage) + (_isGather ? std::min(1.0f, _gatherTime / filling) : 1);
    const float level = stages / static_cast<float>(_megaBusterBulletData.size());
    _water->setLocalScale({1, level, 1});
    _spriteMega->setLocalPosition({0, level < 1 ? 0 : shake * std::sin(_gatherTime * shakeSpeed), 0});
}

// The first stage is full when it has cooled down.
void MegaBuster::OnSkillStart() {
    Shoot(_isGather && _stage > 0 ? _stage - 1 : _stage, _fireDir);
    announce(&MegaBuster::EnterGatherStage, 0);
}

void MegaBuster::PlayShot(int kind) {
    if (kind < 0 || kind >= std::ssize(_megaBusterBulletData)) return;
    ClassicGun::PlayShot(kind);
    Object& spray = *_megaBusterBulletData[static_cast<size_t>(kind)].attackEffect;
    spray.hide();
    spray.show();
}

void MegaBuster::showStage(int stage, bool fills) {
    if (stage < 0 || stage >= std::ssize(_megaBusterBulletData)) return;
    _stage = stage;
    _isGather = fills;
    _gatherTime = 0;
    int index = 0;
    for (const MegaBusterBulletData& data : _megaBusterBulletData) {
        const bool isIt = index++ == stage;
        if (data.gatherEffect) data.gatherEffect->show(isIt && fills);
        if (data.gatherFinishEffect) data.gatherFinishEffect->show(isIt && !fills);
    }
}
