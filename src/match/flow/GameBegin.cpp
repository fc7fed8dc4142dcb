#include "match/flow/GameBegin.h"

#include "engine/physics/Body.h"
#include "match/fighter/PlayerRoot.h"
#include "match/flow/GameManager.h"
#include "match/flow/GamingPlayerManager.h"

void GameBegin::describe(Fields& f) {
    f("objMap", objMap)("_gamingPlayerManager", _gamingPlayerManager);
}

void GameBegin::GameStart() {
    for (const Ref<PlayerRoot>& fighter : _gamingPlayerManager->playerRoots) {
        if (!fighter || !fighter->object().isShown()) continue;
        fighter->headRigibody->setConstraints(Freeze::none);
        fighter->RigbodyReset();
    }
    GameManager::Instance()->IsGameReadying = false;
}
