#include "network/match/NetworkPlayerDirection.h"

#include "match/controls/TwoHandController.h"

#include <algorithm>

namespace {
const Online<PlayerDirection, NetworkPlayerDirection> online("NetworkPlayerDirection",
                                                             {{"PlayJump", "RpcPlayJumpAudio"}, {"lul", ""}});
constexpr int heldBack = 30;  // steps by which a press may come late, and so closer to the next one
}  // namespace

void NetworkPlayerDirection::wire(Wire& w) {
    TwinOf::wire(w);
    w.command("TakeJump", &NetworkPlayerDirection::CmdTakeJump);
    w.command("TakeShiled", &NetworkPlayerDirection::CmdTakeShiled);
    w.synchronised(lol, &NetworkPlayerDirection::UpdateAbilityBarreColor);
    w.synchronised(_side, &NetworkPlayerDirection::sideChanged).synchronised(_hasGround);
}

void NetworkPlayerDirection::step() {
    if (!isServer()) return local().SetColTime(_hasGround ? freshTouch : 0);
    const float x = local().GetDirectionX();
    _hasGround = local().hasGround() && !local().isRooted();
    lol = local().shownCharge();
    _side = x > 0 ? 1 : x < 0 ? -1 : 0;
}

// The player's own device has looked at the button's rest and at the ground; here a jump must only be
// possible at all.
void NetworkPlayerDirection::CmdTakeJump() {
    const long now = the<Clock>().steps();
    if (now < _nextJump - heldBack || GetColTime() <= 0 || !canJump()) return;
    _nextJump = std::max(now, _nextJump) + TwoHandController::CDTime;
    local().TakeJump();
}

void NetworkPlayerDirection::UpdateAbilityBarreColor() {
    if (!isServer()) local().ShowAbilityBarre(lol);
}

void NetworkPlayerDirection::sideChanged() {
    if (!isServer() && !isOwnedHere()) local().face(_side);
}
