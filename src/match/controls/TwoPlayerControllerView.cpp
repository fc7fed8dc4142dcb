#include "match/controls/TwoPlayerControllerView.h"

#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "engine/time/Standstill.h"
#include "match/state/GameManager.h"
#include "match/state/paint.h"

#include <utility>

namespace {
const Registered<TwoPlayerControllerView> registered("TwoPlayerControllerView");
}

void TwoPlayerControllerView::Show(std::function<void(int)> closeCallback) {
    const Object* page = resources().prefab("Prefabs/UI/TwoPlayerControllerView");
    Object* layer = the<World>().findTagged("ToastUI");
    if (!page || !layer) return closeCallback(0);
    instantiate(page, layer)->get<TwoPlayerControllerView>()->_closeCallback = std::move(closeCallback);
}

void TwoPlayerControllerView::describe(Fields& f) {
    f("_heads", _heads)("_knobs", _knobs);
    f.operation("OnButtonClick", &TwoPlayerControllerView::OnButtonClick);
}

void TwoPlayerControllerView::firstRun() {
    the<Standstill>().begin(*this);
    const Ref<GameManager>& match = GameManager::Instance();
    if (!match || match->duelType != Duel::DuelType::Two) return;
    const Color colors[] = {paintOf(match->player1Suit.getSkinColor()),
                            paintOf(match->player2Suit.getSkinColor())};
    for (const size_t player : {0, 1}) _heads.at(player)->color = _knobs.at(player)->color = colors[player];
}

void TwoPlayerControllerView::OnButtonClick() {
    the<Standstill>().end(*this);
    if (const auto call = std::exchange(_closeCallback, {})) call(0);
    object().destroy();
}
