#include "weapons/classic/MicrophoneSkill.h"

#include "engine/physics/Collider.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"

#include <algorithm>

namespace {
const Registered<MicrophoneSkill> registered("MicrophoneSkill");
}

void MicrophoneSkill::triggerEnter(Collider& other) {
    const PlayerRoot* fighter = decides() ? Game::reachedFighter(other.object()) : nullptr;
    if (!fighter ||
        std::find(_tiggerPlayerRoots.begin(), _tiggerPlayerRoots.end(), fighter) != _tiggerPlayerRoots.end())
        return;
    _tiggerPlayerRoots.push_back(fighter);
    fighter->abnormalState->EnterAbnormalState(AbnormalType::Dizzy, _dizzyTime);
}
