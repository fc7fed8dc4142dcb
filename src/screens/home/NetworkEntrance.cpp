#include "screens/home/NetworkEntrance.h"

#include "network/rooms/NetworkDuelRoomManager.h"
#include "screens/framework/UIHandler.h"

void NetworkEntrance::open() {
    if (RoomManager* running = RoomManager::current()) running->stopClient();
    UIHandler::ShowNetworkTypeSelectView();
}

bool NetworkEntrance::offersPass() {
    const NetworkDuelRoomManager* room = NetworkDuelRoomManager::instance();
    return room && room->showLevelPass;
}
