#include "screens/home/NetworkEntrance.h"

#include "engine/assets/Resources.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "screens/framework/UIHandler.h"

bool NetworkEntrance::isThere() {
    return !resources().file("Scenes/NetworkDuel", {".json"}).empty();
}

void NetworkEntrance::open() {
    if (RoomManager* running = RoomManager::current()) running->stopClient();
    UIHandler::make("Prefabs/UI/Network/NetworkTypeSelectView", UIHandler::toast());
}

bool NetworkEntrance::offersPass() {
    const NetworkDuelRoomManager* room = NetworkDuelRoomManager::instance();
    return room && room->showLevelPass;
}
