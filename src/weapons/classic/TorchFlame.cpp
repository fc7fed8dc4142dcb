#include "weapons/classic/TorchFlame.h"

#include "match/arena/endgame.h"
#include "network/match/Twin.h"

namespace {
const Registered<TorchFlame> registered("TorchFlame");
const Online<TorchFlame> online("NetworkTorchFlame", {{"HideGameObject", "ResetFlame"}});
constexpr float abyss = -100;  // units; it has missed every floor
}  // namespace

void TorchFlame::step() {
    if (isFlying() && decides() && object().position().y < abyss) HideGameObj();
}

void TorchFlame::collisionEnter(const Collision& c) {
    if (isFlying() && decides() && c.otherObject().get<endgame>()) HideGameObj();
}
