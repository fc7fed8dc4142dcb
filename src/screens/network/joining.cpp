#include "screens/network/joining.h"

#include "engine/device/Device.h"
#include "neighbours/Neighbours.h"
#include "network/rooms/NetworkDuelRoomManager.h"

bool isOnLocalNetwork() {
    return the<Device>().reachability == Reachability::localNetwork;
}

void tellUnconnected() {
    screens().ShowNotices("Wifi/Tips/Unconnected");
}

void joinRoom(const std::string& uri, const std::string& password) {
    if (RoomManager::current()) return;  // on the way already
    const std::optional<Uri> address = Uri::parse(uri);
    if (!address || !NetworkDuelRoomManager::instance()->JoinPlayerRoom(*address, password))
        screens().ShowNotices("Wifi/Tips/Joinfail");
}
