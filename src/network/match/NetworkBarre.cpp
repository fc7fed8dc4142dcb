#include "network/match/NetworkBarre.h"

namespace {
const Online<barre, NetworkBarre> online("NetworkBarre");
}

void NetworkBarre::wire(Wire& w) {
    TwinOf::wire(w);
    w.synchronised(Hp, &NetworkBarre::take);
}

void NetworkBarre::changed() {
    if (isServer()) Hp = local().Hp;
}

void NetworkBarre::take() {
    if (!isServer()) local().SetHp(Hp);
}
