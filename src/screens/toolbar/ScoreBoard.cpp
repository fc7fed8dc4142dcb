#include "screens/toolbar/ScoreBoard.h"

#include "match/state/GameManager.h"
#include "match/state/paint.h"

using Duel::DuelType;

namespace {
const Registered<ScoreBoard> registered("ScoreBoard");
}

void ScoreBoard::describe(Fields& f) {
    f("_plate", _plate)("_score", _score)("_next", _next)("_left", _left)("_right", _right)("_delay", _delay);
}

void ScoreBoard::frame() {
    const GameManager& match = *GameManager::Instance();
    const bool isDuel = match.duelType != DuelType::TeamBattle && match.duelType != DuelType::Level;
    _plate->show(isDuel && match.round > 0);  // between two devices the heads have no colours before
    if (!_plate->isShown()) return;
    _sinceEnd = match.IsGameEnd ? _sinceEnd + the<Clock>().unscaledFrame() : 0;
    const bool waits = match.IsGameEnd && _sinceEnd < _delay;
    _next->object().show(waits);
    (waits ? _next : _score)->set(fmt::format("{} : {}", match.GaucheVictory, match.DroiteVictory));
    _left->color = paintOf(match.player1Suit.getSkinColor());
    _right->color = paintOf(match.player2Suit.getSkinColor());
}
