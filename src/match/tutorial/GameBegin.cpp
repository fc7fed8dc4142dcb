/*
 * Prepares the tutorial's match from fixed ids: firstRun sets up the match state and the fighters,
 * registers with the shared controls, dresses both fighters and then arms them. The weapons are
 * coloured through a callback that reads the suits back from GameManager, so the suits must be
 * stored there first. On destruction the registration with the controls is withdrawn.
 */
#include "match/tutorial/GameBegin.h"

#include "engine/object/World.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/round/readyFighters.h"
#include "match/state/GameManager.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/WeaponObject.h"

namespace Guide {

namespace {

const Registered<GameBegin> registered("Guide.GameBegin");

constexpr int opponentLevel = 3;

// One id serves for head and dress alike: 64 with colour 4 gives avatar 64, dress 64 and skin 4.
Suit suitOf(int id, int color) {
    return {.avatarIndex = id, .dressIndex = id, .skinIndex = color};
}

}  // namespace

GameBegin* GameBegin::GetInstance() {
    const Object* scene = the<World>().find("Game MANAGER");
    return scene ? scene->get<GameBegin>() : nullptr;
}

void GameBegin::describe(Fields& f) {
    f("_gamingPlayerManager", _gamingPlayerManager)("twoHandUI", twoHandUI);
    f("playerWeapon", playerWeapon)("playerSuitId", playerSuitId)("playerColorIndex", playerColorIndex);
    f("aiWeapon", aiWeapon)("aiSuitId", aiSuitId)("aiColorIndex", aiColorIndex);
}

void GameBegin::firstRun() {
    GameManager& match = *GameManager::Instance();
    match.isOnePlayer = true;
    match.AiLevel = opponentLevel;
    readyFighters(*_gamingPlayerManager);
    TwoHandController& buttons = TwoHandController::GetInstance();
    buttons.gameBegin = this;
    buttons.twoHandUI = twoHandUI;

    // Has to come before SetSkin and arm, as SetWeaponColor takes its colours from these two
    // suits.
    match.player1Suit = suitOf(playerSuitId, playerColorIndex);
    match.player2Suit = suitOf(aiSuitId, aiColorIndex);
    _gamingPlayerManager->SetSkin();
    _gamingPlayerManager->colourSticks(match.player1Suit.getSkinColor(), match.player1Suit.getSkinColor());
    arm(0, playerWeapon);
    arm(1, aiWeapon);
}

void GameBegin::destroyed() {
    Ref<IGameBegin>& known = TwoHandController::GetInstance().gameBegin;
    // Cleared only while it still points here, so that another one registered in the meantime is
    // kept.
    if (known == this) known = nullptr;
}

void GameBegin::arm(int fighter, int weaponId) {
    // The weapon manager is given fighters counted from 1, so fighter 0 is passed as 1.
    WeaponObject* weapon = Game::NewWeaponManager::instance().ActivePlayerWeapon1(
        weaponId, fighter + 1, [this](WeaponObject& made, int index) { SetWeaponColor(made, index); });
    // The skill button and its icon belong to the player, so the opponent's weapon must not
    // replace them.
    if (fighter != 0) return;
    TwoHandController& buttons = TwoHandController::GetInstance();
    buttons.weapon = weapon;
    buttons.SetSkillIcon(weaponId);
}

void GameBegin::SetWeaponColor(WeaponObject& weapon, int fighter) const {
    const GameManager& match = *GameManager::Instance();
    // An index that is neither of the two fighters gets plain white and colour 0.
    if (fighter != 0 && fighter != 1) return weapon.SetWeaponColor(Color{1, 1, 1, 1}, 0);
    const Suit& suit = fighter == 0 ? match.player1Suit : match.player2Suit;
    weapon.SetWeaponColor(suit.getSkinColor(), suit.skinIndex);
}

}  // namespace Guide
