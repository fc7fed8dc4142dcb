// Tests and tools only find rooms of their own process, whatever else runs on this machine.
#include "network/rooms/TolvarenNetworkDiscovery.h"

#include <unistd.h>

namespace {
const struct OwnDiscoveryPort {
    OwnDiscoveryPort() { TolvarenNetworkDiscovery::otherPort = 20000 + getpid() % 40000; }
} ownPort;
}  // namespace
