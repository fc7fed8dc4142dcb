#include "match/round/cameraDualJoystick.h"

#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

#include <algorithm>

using Duel::DuelType;

namespace {

const Registered<cameraDualJoystick> registered("cameraDualJoystick");

// How far the floor is below the middle, in parts of the size: at 13 % of the height.
constexpr float overFloor = 0.74f;
constexpr float headOverFeet = 2.76f, underFeet = 0.75f;  // units; the second is always seen
constexpr float forgetsFloor = 1.2f;                      // units a second
constexpr float widthByHeight = 16 / 9.0f;                // that the sizes are meant for

// Half the height of the view for fighters so far apart.
float sizeFor(float distance) {
    return (16.9f - distance) * -0.25f + 11.69f;
}

}  // namespace

void cameraDualJoystick::describe(Fields& f) {
    f("Joueur", Joueur)("Joueur2", Joueur2)("_transAllPlayer", _transAllPlayer);
    f("delay", delay)("tailleCamera", tailleCamera);
}

void cameraDualJoystick::firstRun() {
    cam->leastSize = sizeFor(0);
    cam->narrowest = widthByHeight;
    const DuelType type = GameManager::Instance()->duelType;
    cam->size = tailleCamera;
    if (type == DuelType::TeamBattle) SetTeamBattleModel();
    _isNetworkModel = type == DuelType::NetworkTwo;
}

void cameraDualJoystick::frame() {
    if (twoPlayerFinish && _lookTarget) {
        const Box followed = around({_lookTarget});
        glide(followed.center(), 2);
        cam->size = _finishCameraSize;
        lift(followed.min.y);
    } else if (_isTeamBattleModel) {
        if (_transActivePlayer.empty()) return;
        const Box followed = around(_transActivePlayer);
        glide(followed.center(), 3);
        cam->size = sizeFor(followed.size().length());
        lift(followed.min.y);
    } else if (Joueur && Joueur2) {
        const Box followed = around({Joueur, Joueur2});
        glide(followed.center(), _isNetworkModel ? 2 : 3);
        const float wanted = sizeFor(followed.size().length());
        cam->size = _isNetworkModel ? mix(cam->size, wanted, std::min(1.0f, the<Clock>().frame())) : wanted;
        lift(followed.min.y);
    }
}

// Smoothed as the fighters are, or the scenery would tremble while they run.
Box cameraDualJoystick::around(const std::vector<Ref<Object>>& heads) {
    Vec2 least = heads.front()->position2(), most = least;
    for (const Ref<Object>& head : heads) {
        const Vec2 at = head->position2();
        least = {std::min(least.x, at.x), std::min(least.y, at.y)};
        most = {std::max(most.x, at.x), std::max(most.y, at.y)};
    }
    return {_least({.origin = least}).origin, _most({.origin = most}).origin};
}

void cameraDualJoystick::glide(Vec2 to, float speed) {
    object().moveOwn((to - object().position2() + Vec2(delay, 0)) * speed * the<Clock>().frame());
}

// As far as nobody's feet leave the picture, nor the floor that they have only just jumped from.
void cameraDualJoystick::lift(float lowestHead) {
    _lowestLately = std::min(lowestHead, _lowestLately + forgetsFloor * the<Clock>().frame());
    const float overFeet = object().position2().y - _lowestLately + headOverFeet;
    const float wanted = overFloor - headOverFeet / cam->size, most = 1 - (overFeet + underFeet) / cam->size;
    cam->lift = std::max(0.0f, std::min(wanted, most));
}

void cameraDualJoystick::SetTwoPlayerWinCamera(bool active, bool isPlayerOneWin) {
    twoPlayerFinish = active;
    if (!active) _lowestLately = nowhere;
    if (active) _lookTarget = isPlayerOneWin ? Joueur : Joueur2;
}

void cameraDualJoystick::SetTwoPlayerWinCamera(bool active, int playerIndex) {
    twoPlayerFinish = active;
    const auto index = static_cast<size_t>(playerIndex);
    if (active && index < _transAllPlayer.size()) _lookTarget = _transAllPlayer[index];
}

void cameraDualJoystick::SetTeamBattleModel() {
    _transActivePlayer.clear();
    const auto& fighters = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    for (size_t i = 0; i < std::min(fighters.size(), _transAllPlayer.size()); ++i)
        if (fighters[i].isActive) _transActivePlayer.push_back(_transAllPlayer[i]);
    _isTeamBattleModel = true;
}

void cameraDualJoystick::TeamBattlePlayerDie(int playerIndex) {
    const auto index = static_cast<size_t>(playerIndex);
    if (index < _transAllPlayer.size()) std::erase(_transActivePlayer, _transAllPlayer[index]);
}

void cameraDualJoystick::OnResetGame() {
    if (GameManager::Instance()->duelType == DuelType::TeamBattle) SetTeamBattleModel();
}
