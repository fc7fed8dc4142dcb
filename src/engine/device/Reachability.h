#pragma once
#include "engine/device/Device.h"

struct ifaddrs;

namespace engine {

// By the interfaces that are up and connected; the loopback doesn't count. Rooms need one with an IPv4
// address: any other way out counts as a carrier.
Reachability reachabilityBy(const ifaddrs* interfaces);
Reachability reachabilityOfSystem();

}  // namespace engine
