#include "match/flow/GamingPlayerManager.h"

#include "match/fighter/PlayerRoot.h"
#include "match/fighter/skinad.h"
#include "match/flow/GameEndCtrl.h"
#include "match/flow/GameManager.h"

namespace {

const Registered<GamingPlayerManager> registered("GamingPlayerManager");

void colour(const PlayerRoot& fighter, Color color) {
    for (skinad* part : fighter.object().allBelow<skinad>())
        if (part->isEnabled()) part->SetColor(color);
}

}  // namespace

void GamingPlayerManager::describe(Fields& f) {
    f("playerRoots", playerRoots)("gameEndCtrl", gameEndCtrl)("explosionEff", explosionEff);
    f("leftJoystick", leftJoystick)("rightJoystick", rightJoystick);
}

void GamingPlayerManager::OnInit() {
    for (const Ref<PlayerRoot>& fighter : playerRoots)
        if (fighter && fighter->object().isShown()) fighter->OnInit(this);
    if (gameEndCtrl) gameEndCtrl->OnInit(this);
}

void GamingPlayerManager::SetSkin() {
    const GameManager& match = *GameManager::Instance();
    playerRoots.at(0)->refresh(match.player1Suit);
    playerRoots.at(1)->refresh(match.player2Suit);
    SetSkinColor();
}

void GamingPlayerManager::SetSkinColor() {
    const GameManager& match = *GameManager::Instance();
    colour(*playerRoots.at(0), match.player1Suit.getSkinColor());
    colour(*playerRoots.at(1), match.player2Suit.getSkinColor());
}

std::vector<int> GamingPlayerManager::GetSurvivePlayers() const {
    return gameEndCtrl->survivePlayers;
}
