#include "match/weapons/NewWeaponManager.h"

#include "engine/assets/Resources.h"
#include "engine/physics/Joint.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/NewWeaponBase.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/WeaponConfig.h"

namespace Game {

NewWeaponManager::NewWeaponManager() = default;
NewWeaponManager::~NewWeaponManager() = default;

void NewWeaponManager::OnInit(GamingPlayerManager* gamingPlayerManager) {
    _gamingPlayerManager = gamingPlayerManager;
}

std::string NewWeaponManager::templateOf(int weaponID) {
    return ConfigsManager::getInstance().GetWeaponConfig().getWeapon(weaponID).prefab;
}

WeaponObject* NewWeaponManager::ActivePlayerWeapon1(int weaponID, int playerIndex, const SetColor& setColor) {
    return handOut(templateOf(weaponID), playerIndex, setColor);
}

WeaponObject* NewWeaponManager::handOut(const std::string& path, int playerIndex, const SetColor& setColor) {
    const size_t i = static_cast<size_t>(playerIndex - 1);
    Ref<NewWeaponBase>& held = _playerWeaponList.at(i);
    if (held && _heldTemplates[i] == path) {
        held->everywhereAtOnce(&NewWeaponBase::ResetWeapon);
        return held.get();
    }
    if (held) {
        held->everywhereAtOnce(&NewWeaponBase::DestroyWeapon);
        // Weapons for two hands let the right one turn freely.
        _gamingPlayerManager->playerRoots.at(i)->tranHandRight->get<HingeJoint>()->setUseLimits(true);
    }
    _heldTemplates[i] = path;
    WeaponObject* made = ActivePlayerWeapon(path, playerIndex, setColor);
    held = static_cast<NewWeaponBase*>(made);
    return made;
}

WeaponObject* NewWeaponManager::ActivePlayerWeapon(const std::string& path, int playerIndex,
                                                   const SetColor& setColor) {
    const Object* made = path.empty() ? nullptr : resources().prefab(path);
    // One whose class isn't there has been named as it was read. He fights with his fists.
    if (!made || !made->get<NewWeaponBase>()) return nullptr;
    const PlayerRoot& fighter = *_gamingPlayerManager->playerRoots.at(static_cast<size_t>(playerIndex - 1));
    NewWeaponBase* weapon = fighter.make(made)->get<NewWeaponBase>();
    if (fighter.link()) return weapon;  // it is hung on him on every device
    weapon->OnInit(_gamingPlayerManager.get(), playerIndex);
    weapon->Turn(fighter.beginsOnTheRight());
    if (setColor) setColor(*weapon, playerIndex - 1);
    return weapon;
}

void NewWeaponManager::GameEndResetWeapon() {
    for (const Ref<NewWeaponBase>& weapon : _playerWeaponList)
        if (weapon) weapon->everywhere(&NewWeaponBase::GameEndResetWeapon);
}

int NewWeaponManager::GetBulletLayer(int weaponLayer) {
    for (const auto& layers : TeamBattleManager::playerLayerDic)
        if (layers.weapon == weaponLayer) return layers.bullet;
    return 0;
}

int NewWeaponManager::GetWeaponLayer(int bulletLayer) {
    for (const auto& layers : TeamBattleManager::playerLayerDic)
        if (layers.bullet == bulletLayer) return layers.weapon;
    return 0;
}

PlayerRoot* NewWeaponManager::GetNearestEnemy(int playerIndex) const {
    const std::vector<Ref<PlayerRoot>>& fighters = _gamingPlayerManager->playerRoots;
    const bool teams = GameManager::Instance()->duelType == Duel::DuelType::TeamBattle;
    PlayerRoot* enemy = teams ? _gamingPlayerManager->nearestTeamEnemy(playerIndex)
                              : fighters.at(playerIndex == 0 ? 1 : 0).get();
    return enemy ? enemy : fighters.at(static_cast<size_t>(playerIndex)).get();
}

}  // namespace Game
