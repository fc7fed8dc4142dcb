#include "network/rooms/HostedMatch.h"

#include "network/rooms/INetworkMatch.h"
#include "network/rooms/NetworkDuelGameManager.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"
#include "network/rooms/RoundDraw.h"

#include <algorithm>

void HostedMatch::frame() {
    constexpr size_t all = NetworkDuelRoomManager::players;
    std::erase(_room.playerRoots, nullptr);  // fighters come and go by themselves
    if (_stage == Stage::isAbandoned) return;
    if (_room.roomSlots().size() < all) {
        _stage = Stage::isAbandoned;
        _room.endAlone();
    } else if (_stage != Stage::roundRuns && _room.playerRoots.size() == all) InitScene();
}

void HostedMatch::ResetScene() {
    if (_stage == Stage::roundRuns) _stage = Stage::nextRoundIsDue;
}

void HostedMatch::InitScene() {
    const bool isFirst = _stage == Stage::firstRoundIsDue;
    _stage = Stage::roundRuns;
    InitRandomData();
    INetworkGameBegin& match = *NetworkDuelRoomManager::match();
    if (!isFirst) return match.startNextRound();
    std::sort(_room.playerRoots.begin(), _room.playerRoots.end(),
              [](const auto& a, const auto& b) { return a->playerIndex() < b->playerIndex(); });
    match.startMatch(_room.playerRoots);
    // The joiner was not there yet to hear of it.
    if (the<Standstill>().hasReason()) _room.clock.askFor(true);
}

void HostedMatch::InitRandomData() {
    const auto player = [this](size_t i) {
        return dynamic_cast<NetworkDuelRoomPlayer&>(*_room.roomSlots()[i]).data();
    };
    const int lastMap = _duel.duelMapId;
    _duel.map = _room.selfRoomPlayer->mapIndex;
    drawRound(_duel, player(0), player(1));

    const NetworkDuelRoomPlayer::Weapons weapons{_duel.player1DuelWeaponID, _duel.player2DuelWeaponID};
    const Suit &first = _duel.player1DuelSuit, &second = _duel.player2DuelSuit;
    NetworkDuelGameManager& templates = NetworkDuelGameManager::GetInstance();
    templates.RegisterMap(lastMap, _duel.duelMapId);
    templates.RegisterWeapon({weapons.begin(), weapons.end()});
    _room.selfRoomPlayer->call(&NetworkDuelRoomPlayer::RpcDuelRandomData, weapons,
                               {first.avatarIndex, first.dressIndex, first.skinIndex, second.avatarIndex,
                                second.dressIndex, second.skinIndex},
                               _duel.duelMapId);
}
