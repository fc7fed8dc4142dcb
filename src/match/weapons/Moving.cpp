#include "match/weapons/Follower.h"
#include "match/weapons/Glide.h"
#include "match/weapons/LooksAhead.h"

namespace Game {
namespace {
const Registered<Glide> glide("Glide");
const Registered<Follower> follower("Follower");
const Registered<LooksAhead> looksAhead("LooksAhead");
}  // namespace
}  // namespace Game
