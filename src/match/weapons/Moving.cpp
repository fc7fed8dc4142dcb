#include "match/weapons/Follower.h"
#include "match/weapons/Glide.h"

namespace Game {
namespace {
const Registered<Glide> glide("Glide");
const Registered<Follower> follower("Follower");
}  // namespace
}  // namespace Game
