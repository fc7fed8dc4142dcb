#include "match/round/Playground.h"

#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/round/GameEndCtrl.h"
#include "match/round/readyFighters.h"
#include "match/state/GameManager.h"

namespace {
const Registered<Playground> registered("Playground");
constexpr float betweenRounds = 1.5f;  // seconds
}  // namespace

void Playground::describe(Fields& f) {
    GameBegin::describe(f);
    f("_gameEndCtrl", _gameEndCtrl);
    f.operation("GameStart", &Playground::GameStart);
}

void Playground::firstRun() {
    _gamingPlayerManager->SetSkin();
    readyFighters(*_gamingPlayerManager);
    GameStart();
}

void Playground::step() {
    _sinceEnd = GameManager::Instance()->IsGameEnd ? _sinceEnd + Clock::step : 0;
    if (_sinceEnd > betweenRounds) _gameEndCtrl->RestGame();
}

void Playground::ReEnter() {
    GameManager& match = *GameManager::Instance();
    match.IsGameReadying = true;
    match.IsGameEnd = false;
    for (const Ref<PlayerRoot>& fighter : _gamingPlayerManager->playerRoots) fighter->SetActive(true);
    readyFighters(*_gamingPlayerManager);
    // Shown again, a weapon comes back to the hand.
    for (const Ref<PlayerRoot>& fighter : _gamingPlayerManager->playerRoots)
        for (CollisionWeapon* weapon : fighter->object().allBelow<CollisionWeapon>()) {
            weapon->object().hide();
            weapon->object().show();
        }
    callLater("GameStart", 0.5f);
}
