#include "match/weapons/NewWeaponManager.h"

#include "engine/physics/Joint.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/flow/GameManager.h"
#include "match/flow/GamingPlayerManager.h"
#include "match/team/TeamBattleManager.h"

namespace Game {

NewWeaponManager::NewWeaponManager() = default;
NewWeaponManager::~NewWeaponManager() = default;

void NewWeaponManager::OnInit(GamingPlayerManager* gamingPlayerManager) {
    _gamingPlayerManager = gamingPlayerManager;
}

WeaponObject* NewWeaponManager::ActivePlayerWeapon1(int, int playerIndex, const SetColor&) {
    const size_t i = static_cast<size_t>(playerIndex - 1);
    if (_held[i]) return nullptr;
    const auto& sparks = _gamingPlayerManager->explosionEff;
    giveBat(*_gamingPlayerManager->playerRoots.at(i), i < sparks.size() ? sparks[i].get() : nullptr);
    return nullptr;
}

void NewWeaponManager::giveBat(const PlayerRoot& fighter, Object* spark) {
    const Object& hand = *fighter.tranHandLeft;
    Object* bat = instantiate(resources().prefab("Prefabs/Fighter/Bat"), hand.position(),
                              hand.rotation() * Rotation::aboutZ(-90), &fighter.object());
    const bool teams = GameManager::Instance()->duelType == Duel::DuelType::TeamBattle;
    TeamBattleManager::MoveToLayers(
        *bat, 0,
        teams ? TeamBattleManager::GetInstance().GetPlayerLayer(fighter.playerIndex) : fighter.playerIndex);
    bat->get<HingeJoint>()->setConnectedBody(hand.get<Body>());
    CollisionWeapon& blows = *bat->get<CollisionWeapon>();
    blows.PlayerBout = &fighter.playerDirection->object();
    blows.collision = spark;
    _held[static_cast<size_t>(fighter.playerIndex)] = bat;
}

}  // namespace Game
