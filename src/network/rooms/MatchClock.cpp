#include "network/rooms/MatchClock.h"

#include "network/rooms/INetworkMatch.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"

void MatchClock::begin() {
    the<Standstill>().share(this);
}

void MatchClock::end() {
    setStandstill(false, false);
    the<Standstill>().share(nullptr);
}

void MatchClock::askFor(bool standstill) {
    NetworkDuelRoomPlayer* self = NetworkDuelRoomManager::instance()->selfRoomPlayer;
    if (!self) return;
    if (standstill) self->command(&NetworkDuelRoomPlayer::CmdPauseGame);
    else self->command(&NetworkDuelRoomPlayer::CmdResumeGame);
}

void MatchClock::setStandstill(bool stands, bool isAskedHere) {
    Standstill& clock = the<Standstill>();
    if (stands) clock.stand(isAskedHere);
    else clock.goOn();
    if (INetworkGameBegin* scene = NetworkDuelRoomManager::match())
        scene->SetNetworkPauseMaskActive(stands && !clock.hasReason());
}
