#include "match/fighter/barre.h"

#include "engine/draw/Camera.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {
const Registered<barre> registered("barre");
constexpr int visibleFor = 100;    // steps
constexpr float hatHeight = 1.7f;  // units, from the middle of a head of the usual size
constexpr float overBar = 1.3f;    // from the bar to the middle of this object
constexpr Vec2 room{2, 0.6f};      // of a bar, with what keeps it off the next one
constexpr float followSpeed = 10;  // the part of the way that it makes up in a second
constexpr float lostPerStep = 0.01f;
constexpr float roundingError = 0.0001f;  // of health, after many hits

// Bars of fighters who stand close share the way: each lies as near to its own place as the others let it.
float asideInRow(const std::vector<std::pair<float, const PlayerRoot*>>& row, size_t self, float width) {
    float aside = -std::numeric_limits<float>::max();
    for (size_t from = 0; from <= self; ++from) {
        float sum = 0, least = std::numeric_limits<float>::max();
        for (size_t to = from; to < row.size(); ++to) {
            sum += row[to].first + (static_cast<float>(self) - static_cast<float>(to)) * width;
            if (to >= self) least = std::min(least, sum / static_cast<float>(to - from + 1));
        }
        aside = std::max(aside, least);
    }
    return aside;
}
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
    if (!decides()) return;
    Hp -= _percentageDamage * damage * GameManager::Instance()->damageMultiplier;
    if (std::abs(Hp) < roundingError) Hp = 0;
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

// Seen from afar it is as large on the screen as from close by.
void barre::followHead() {
    const Camera* camera = Camera::ofScene();
    const float size = camera && camera->leastSize > 0 ? camera->size / camera->leastSize : 1;
    const float swollen = std::max(0.0f, _headTran->localScale().y - 1);
    const Vec2 overHead(besideOthers(size), overBar * size + hatHeight * (1 + swollen));
    object().setLocalScale({size, size, 1});
    object().move((_headTran->position2() + overHead - object().position2()) * followSpeed *
                  the<Clock>().frame());
}

// How far it moves aside, so that the bars of fighters who stand close together lie in a row.
float barre::besideOthers(float size) const {
    std::vector<std::pair<float, const PlayerRoot*>> row;
    for (const Ref<PlayerRoot>& other : playerRoot->gamingPlayerManager->playerRoots) {
        if (!other || (other != playerRoot && !other->barre->isSeen())) continue;
        const Vec2 away = other->tranHead->position2() - _headTran->position2();
        if (std::abs(away.y) < room.y * size) row.emplace_back(away.x, other.get());
    }
    // Where their bars are counts too, or two who wrestle would swap them all the time.
    const auto place = [](const PlayerRoot& fighter) {
        return std::pair(fighter.tranHead->position2().x + fighter.barre->object().position2().x,
                         fighter.playerIndex);
    };
    std::ranges::sort(row, {}, [&](const auto& it) { return place(*it.second); });
    const auto self =
        std::find_if(row.begin(), row.end(), [&](const auto& it) { return it.second == playerRoot; });
    return asideInRow(row, static_cast<size_t>(self - row.begin()), room.x * size);
}

bool barre::isSeen() const {
    const bool hasScore = GameManager::Instance()->duelType == Duel::DuelType::TeamBattle;
    return (hasScore ? object() : TexteRouge->object()).isShown();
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
