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

void tellWhyNot(Lost why) {
    screens().ShowNotices([why] {
        switch (why) {
            case Lost::full: return "Wifi/Tips/Full";
            case Lost::wrongPassword: return "Wifi/Tips/Joinfail";
            case Lost::tooSoon: return "Wifi/Tips/TooSoon";
            case Lost::otherVersion: return "WLANver/mismatch";
            case Lost::notInRoom: return "Wifi/Tips/Begun";
            default: return "Wifi/Tips/NoAnswer";
        }
    }());
}

void joinRoom(const std::string& uri, const std::string& password) {
    if (RoomManager::current()) return;  // on the way already
    const std::optional<Uri> address = Uri::parse(uri);
    if (!address || !NetworkDuelRoomManager::instance()->JoinPlayerRoom(*address, password))
        NetworkDuelRoomManager::instance()->joinFailed(Lost::connection);
}
