#include "weapons/classic/TorchFlame.h"

#include "match/arena/endgame.h"
#include "match/fighter/CollisionWeapon.h"
#include "network/match/Twin.h"

namespace {
const Registered<TorchFlame> registered("TorchFlame");
const Online<TorchFlame> online("NetworkTorchFlame", {{"HideGameObject", "ResetFlame"}});
constexpr float abyss = -100;  // units; it has missed every floor
}  // namespace

void TorchFlame::describe(Fields& f) {
    ThrownBullet::describe(f);
    f("_tail", _tail);
    f.operation("OnRecycleBegin", &TorchFlame::OnRecycleBegin);
}

void TorchFlame::OnRecycleBegin() {
    if (_tail->ownFlag() || !object().isShown()) return;
    _tail->show();
    object().get<CollisionWeapon>()->DAMAGE *= 2;
}

void TorchFlame::OnRecycleFinish() {
    if (!_tail || !_tail->ownFlag()) return;
    _tail->hide();
    object().get<CollisionWeapon>()->DAMAGE /= 2;
}

void TorchFlame::step() {
    if (isFlying() && decides() && object().position().y < abyss) HideGameObj();
}

void TorchFlame::collisionEnter(const Collision& c) {
    if (isFlying() && decides() && c.otherObject().get<endgame>()) HideGameObj();
}
