#include "network/match/Twin.h"
#include "weapons/parts/ThrownBullet.h"

namespace {

// The fruit of the cactus. Over the network its burst is a call of the cactus.
class ChristmasBullet : public Game::ThrownBullet {};

const Registered<ChristmasBullet> registered("ChristmasBullet");
const Online<ChristmasBullet> online("NetworkChristmasBullet",
                                     {{"Burst", "NetworkChristmasTree::ActiveChristmasBullet"}});

}  // namespace
