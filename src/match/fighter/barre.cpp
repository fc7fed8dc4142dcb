#include "match/fighter/barre.h"

#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"

namespace {
const Registered<barre> registered("barre");
constexpr int visibleFor = 100;    // steps
constexpr float aboveHead = 3;     // units
constexpr float hatHeight = 1.7f;  // from the middle of a head of the usual size
constexpr float followSpeed = 10;  // the part of the way that it makes up in a second
constexpr float lostPerStep = 0.01f;
}  // namespace

void barre::describe(Fields& f) {
    f("TexteVert", TexteVert)("TexteRouge", TexteRouge)("EndMessage", EndMessage)("_lost", _lost);
}

void barre::OnInit(IRoundEnd* end, PlayerRoot* fighter) {
    gameEndCtrl = end;
    playerRoot = fighter;
    Hp = HpMemo = 1;
    TimeDisappeair = visibleFor;
    _headTran = fighter->tranHead;
}

void barre::OnGameReset() {
    stop = false;
    Hp = HpMemo = 1;
    TimeDisappeair = 0;
    _percentageDamage = 1;
    TexteVert->size = {1, 1};
    if (_lost) _lost->size = {1, 1};
    showBar(false);
    object().show();
    changed();
}

void barre::TakeDamage(float damage) {
    if (decides()) Hp -= _percentageDamage * damage * GameManager::Instance()->damageMultiplier;
}

void barre::TakeHealing(float heal) {
    if (decides()) Hp += heal;
}

void barre::SetHp(float hp) {
    Hp = hp;
    if (!decides()) showChange();
}

void barre::step() {
    if (!playerRoot) return;  // no match has taken him in yet
    followHead();
    const GameManager& match = *GameManager::Instance();
    if (stop || match.IsGameEnd || match.IsGameReadying) return;
    showChange();
    if (Hp <= 0 && decides()) die();
}

void barre::followHead() {
    const float swollen = std::max(0.0f, _headTran->localScale().y - 1);
    const Vec2 way = _headTran->position2() + Vec2(0, aboveHead + swollen * hatHeight) - object().position2();
    object().move(way * followSpeed * the<Clock>().frame());
}

void barre::showChange() {
    if (Hp != HpMemo) {
        TimeDisappeair = visibleFor;
        HpMemo = Hp;
        showBar(true);
        Hp = std::max(0.0f, Hp);
        TexteVert->size = {Hp, 1};
        changed();
    }
    if (TimeDisappeair > 0 && --TimeDisappeair == 0) showBar(false);
    if (_lost) _lost->size.x = std::max(Hp, _lost->size.x - lostPerStep);
}

void barre::showBar(bool shown) {
    TexteVert->object().show(shown);
    TexteRouge->object().show(shown);
}

void barre::die() {
    if (GameManager::Instance()->duelType != Duel::DuelType::TeamBattle) {
        if (!EndMessage || !EndMessage->isShown()) onEnded(!playerOne);
        return;
    }
    stop = true;
    gameEndCtrl->OnTeamFighterOut(playerRoot->playerIndex);
}

void barre::onEnded(bool isPlayer1Win) {
    stop = true;
    gameEndCtrl->OnDuelDecided(isPlayer1Win);
}
