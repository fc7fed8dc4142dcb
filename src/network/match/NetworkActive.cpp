#include "network/match/NetworkActive.h"

namespace {
const Registered<NetworkActive> registered("NetworkActive");
}

void NetworkActive::tell() {
    if (isServer() && netId() && !object().isMarked()) call(&NetworkActive::RpcSetActive, object().ownFlag());
}

void NetworkActive::RpcSetActive(bool active) {
    if (!isServer()) object().show(active);
}
