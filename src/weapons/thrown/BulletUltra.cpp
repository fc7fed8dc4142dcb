#include "weapons/thrown/BulletUltra.h"

#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletSlowpoke> pig("BulletSlowpoke");
const Online<BulletSlowpoke> onlinePig("NetworkBulletSlowpoke");
}  // namespace

void BulletUltra::OnGone() {
    if (_finish) _finish();
}

}  // namespace Game
