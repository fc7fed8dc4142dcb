#include "engine/network/RoomPlayer.h"

#include "engine/network/RoomManager.h"

namespace engine {

namespace {
const Registered<RoomPlayer> registered("RoomPlayer");
}

void RoomPlayer::wire(Wire& w) {
    w.command("CmdChangeReadyState", &RoomPlayer::CmdChangeReadyState);
    w.synchronised(readyToBegin, &RoomPlayer::readyChanged)(index);
}

void RoomPlayer::setReady(bool ready) {
    command(&RoomPlayer::CmdChangeReadyState, ready);
}

void RoomPlayer::CmdChangeReadyState(bool ready) {
    readyToBegin = ready;
    if (RoomManager* manager = RoomManager::current()) manager->countReady();
}

}  // namespace engine
