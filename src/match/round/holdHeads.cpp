#include "match/round/holdHeads.h"

#include "engine/physics/Body.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"

void holdHeads(const GamingPlayerManager& match) {
    for (const Ref<PlayerRoot>& fighter : match.playerRoots)
        if (fighter && fighter->headRigibody && !fighter->hasVanished())
            fighter->headRigibody->setConstraints(Freeze::all);
}
