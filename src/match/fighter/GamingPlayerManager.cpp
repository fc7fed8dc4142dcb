#include "match/fighter/GamingPlayerManager.h"

#include "engine/widgets/Image.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/skinad.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/state/paint.h"

#include <algorithm>

namespace {

const Registered<GamingPlayerManager> registered("GamingPlayerManager");

void colour(const PlayerRoot& fighter, Color color) {
    for (skinad* part : fighter.object().allBelow<skinad>(Hidden::include))
        if (part->isEnabled()) part->SetColor(color);
}

Object* objectOf(const Ref<IJoystick>& stick) {
    const auto* component = dynamic_cast<Component*>(stick ? stick.get() : nullptr);
    return component ? &component->object() : nullptr;
}

void showStick(const Ref<IJoystick>& stick, bool shown) {
    if (Object* widget = objectOf(stick)) widget->show(shown);
}

void colourStick(const Ref<IJoystick>& stick, Color color) {
    const Object* widget = objectOf(stick);
    if (!widget) return;
    const Color paint = paintOf(color);
    for (Image* image : widget->allBelow<Image>(Hidden::include))
        image->color = {paint.r, paint.g, paint.b, image->color.a};
}

}  // namespace

void GamingPlayerManager::describe(Fields& f) {
    f("playerRoots", playerRoots)("gameEndCtrl", gameEndCtrl)("explosionEff", explosionEff);
    f("leftJoystick", leftJoystick)("rightJoystick", rightJoystick);
}

void GamingPlayerManager::OnInit() {
    for (const Ref<PlayerRoot>& fighter : playerRoots)
        if (fighter && fighter->object().isShown()) fighter->OnInit(this);
}

void GamingPlayerManager::SetSkin() {
    const GameManager& match = *GameManager::Instance();
    if (match.duelType != Duel::DuelType::TeamBattle) {
        dress(0, match.player1Suit, match.player1Suit.getSkinColor());
        dress(1, match.player2Suit, match.player2Suit.getSkinColor());
        return;
    }
    const std::vector<Suit> suits = TeamBattleManager::GetInstance().GetDuelSuitDatas();
    for (size_t i = 0; i < std::min(suits.size(), playerRoots.size()); ++i)
        dress(i, suits[i], suits[i].GetTeamBattleSkin());
}

void GamingPlayerManager::dress(size_t fighter, const Suit& suit, Color color) {
    playerRoots.at(fighter)->refresh(suit);
    colour(*playerRoots[fighter], color);
    looks.at(fighter).suit = suit;
    looks[fighter].color = color;
}

std::vector<int> GamingPlayerManager::GetSurvivePlayers() const {
    return gameEndCtrl->GetSurvivePlayers();
}

PlayerRoot* GamingPlayerManager::nearestTeamEnemy(int playerIndex) const {
    std::array<Vec2, 4> heads;
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    const size_t count = std::min({heads.size(), playerRoots.size(), teams.duelTeamPlayerDatas.size()});
    for (size_t i = 0; i < count; ++i) heads[i] = playerRoots[i]->tranHead->position2();
    int enemy = 0;
    const bool found =
        teams.TryGetNearestEnemy(playerIndex, GetSurvivePlayers(), {heads.data(), count}, enemy);
    return found ? playerRoots[static_cast<size_t>(enemy)].get() : nullptr;
}

void GamingPlayerManager::showSticks(bool left, bool right) {
    showStick(leftJoystick, left);
    showStick(rightJoystick, right);
}

void GamingPlayerManager::hideStick(bool left) {
    showStick(left ? leftJoystick : rightJoystick, false);
}

void GamingPlayerManager::showButtons(bool shown) {
    if (const Ref<TwoHandUI>& buttons = TwoHandController::GetInstance().twoHandUI)
        buttons->object().show(shown);
}

void GamingPlayerManager::colourSticks(Color left, Color right) {
    colourStick(leftJoystick, left);
    colourStick(rightJoystick, right);
    if (const Ref<TwoHandUI>& buttons = TwoHandController::GetInstance().twoHandUI)
        buttons->SetButtonColor(paintOf(left));
}
