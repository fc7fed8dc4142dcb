#include "engine/device/Reachability.h"

#include <algorithm>
#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>

namespace engine {

namespace {

Reachability through(const ifaddrs& it) {
    constexpr unsigned connected = IFF_UP | IFF_RUNNING;
    if (!it.ifa_addr || (it.ifa_flags & (connected | IFF_LOOPBACK)) != connected) return Reachability::none;
    if (it.ifa_addr->sa_family == AF_INET) return Reachability::localNetwork;
    if (it.ifa_addr->sa_family != AF_INET6) return Reachability::none;
    // Every interface gives itself a link-local address, whether it leads anywhere or not.
    const in6_addr& address = reinterpret_cast<const sockaddr_in6*>(it.ifa_addr)->sin6_addr;
    return IN6_IS_ADDR_LINKLOCAL(&address) ? Reachability::none : Reachability::carrier;
}

}  // namespace

Reachability reachabilityBy(const ifaddrs* interfaces) {
    Reachability best = Reachability::none;
    for (const ifaddrs* it = interfaces; it; it = it->ifa_next) best = std::max(best, through(*it));
    return best;
}

// Nobody goes without his rewards because the system won't tell.
Reachability reachabilityOfSystem() {
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) return Reachability::localNetwork;
    const Reachability found = reachabilityBy(interfaces);
    freeifaddrs(interfaces);
    return found;
}

}  // namespace engine
