// Tests and tools only find rooms of their own process, whatever else runs on this machine.
#include "common/network/ownPort.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"

namespace {
const struct OwnDiscoveryPort {
    OwnDiscoveryPort() { TolvarenNetworkDiscovery::otherPort = ownPort(0); }
} ownPort;
}  // namespace
