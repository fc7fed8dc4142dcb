#include "match/controls/TwoPlayerControllerView.h"

#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "engine/time/Standstill.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/state/paint.h"
#include "profile/config/Global.h"

#include <utility>

namespace {

const Registered<TwoPlayerControllerView> registered("TwoPlayerControllerView");

Color colorOfPlayer(const GameManager& match, size_t player) {
    const auto type = player == 0 ? TeamBattlePlayerType::Player1 : TeamBattlePlayerType::Player2;
    if (match.duelType == Duel::DuelType::TeamBattle)
        for (const TeamPlayerData& it : TeamBattleManager::GetInstance().duelTeamPlayerDatas)
            if (it.isActive && it.playerType == type)
                return colorOf(Global::ColorConfig::teamBattleColors, it.teamID);
    return (player == 0 ? match.player1Suit : match.player2Suit).getSkinColor();
}

}  // namespace

void TwoPlayerControllerView::Show(std::function<void(int)> closeCallback) {
    const Object* page = resources().prefab("Prefabs/UI/TwoPlayerControllerView");
    Object* layer = the<World>().findTagged("ToastUI");
    instantiate(page, layer)->get<TwoPlayerControllerView>()->_closeCallback = std::move(closeCallback);
}

void TwoPlayerControllerView::describe(Fields& f) {
    f("_heads", _heads)("_knobs", _knobs);
    f.operation("OnButtonClick", &TwoPlayerControllerView::OnButtonClick);
}

void TwoPlayerControllerView::firstRun() {
    the<Standstill>().begin(*this);
    const Ref<GameManager>& match = GameManager::Instance();
    if (!match) return;
    for (const size_t player : {0, 1})
        _heads.at(player)->color = _knobs.at(player)->color = paintOf(colorOfPlayer(*match, player));
}

void TwoPlayerControllerView::OnButtonClick() {
    the<Standstill>().end(*this);
    if (const auto call = std::exchange(_closeCallback, {})) call(0);
    object().destroy();
}
