#include "network/rooms/TolvarenNetworkDiscovery.h"

#include "engine/network/Network.h"
#include "network/rooms/RoomRules.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"

#include <random>

namespace {
const Registered<TolvarenNetworkDiscovery> registered("TolvarenNetworkDiscovery");
}

void TolvarenNetworkDiscovery::created() {
    std::random_device chance;  // two devices may have begun with the same seed
    ServerId = static_cast<int64_t>(static_cast<uint64_t>(chance()) << 32 | chance());
    port = otherPort.value_or(port);
}

std::optional<DiscoveryResponse> TolvarenNetworkDiscovery::respond(const DiscoveryRequest&, const Endpoint&) {
    const Transport* transport = the<Network>().transport();
    if (!transport) return {};
    return DiscoveryResponse{transport->address().text(),
                             ServerId,
                             tolVarenServerPassword,
                             tolVarenRoomName,
                             tolVarenMaxPlayerCount,
                             tolVarenCurPlayerCount,
                             ConfigsManager::getInstance().GetSystemConfig().NetworkVersion};
}

void TolvarenNetworkDiscovery::found(const DiscoveryResponse& response, const Endpoint& from) {
    std::optional<Uri> address = Uri::parse(response.uri);
    if (!address) return;
    address->host = from.address;
    DiscoveryResponse room = response;
    room.uri = address->text();
    room.roomName = RoomRules::nameFor(response.roomName);
    room.question = questions();
    OnServerFound(room);
}
