#include "match/round/readyFighters.h"

#include "match/fighter/GamingPlayerManager.h"
#include "match/round/GameEndCtrl.h"
#include "match/weapons/NewWeaponManager.h"

void readyFighters(GamingPlayerManager& fighters) {
    fighters.OnInit();
    Game::NewWeaponManager::instance().OnInit(&fighters);
    if (GameEndCtrl* end = GameEndCtrl::of(fighters)) end->OnInit(&fighters);
}
