#include "weapons/classic/MicrophoneWeapon.h"

#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace {
const Registered<MicrophoneWeapon> registered("MicrophoneWeapon");
const OnlineWeapon<MicrophoneWeapon> online("NetworkMicrophone",
                                            {{"SetSkillActive", "BeginSkill"},
                                             {"SetReadyEffectActive", "RpcSkillReady"},
                                             {"PlayShot", "RpcCreateBullet"},
                                             {"SetSkillInActiveState", "RpcSetSkillActiveState"},
                                             {"SetSkillCD", "RpcSetSkillCDTimer"}});
constexpr float leastSize = 0.01f;
}  // namespace

void MicrophoneWeapon::step() {
    if (_skillEffect->isShown()) {
        _ringTime += Clock::step;
        const float size = std::min(_ringTime, _stateTime);
        _skillEffect->setLocalScale({size, size, 1});
    }
    ClassicGun::step();
    if (decides() && _dirPlayer && !_isUsingSkill) KeepShooting(true);
}

void MicrophoneWeapon::SetSkillActive(bool active) {
    _ringTime = 0;
    _skillEffect->setLocalScale({leastSize, leastSize, 1});
    ClassicGun::SetSkillActive(active);
}
