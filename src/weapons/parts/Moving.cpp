#include "weapons/parts/Follower.h"
#include "weapons/parts/Glide.h"
#include "weapons/parts/LeavesWith.h"
#include "weapons/parts/LooksAhead.h"
#include "weapons/parts/Upright.h"

namespace Game {
namespace {
const Registered<Glide> glide("Glide");
const Registered<Follower> follower("Follower");
const Registered<LeavesWith> leavesWith("LeavesWith");
const Registered<LooksAhead> looksAhead("LooksAhead");
const Registered<Upright> upright("Upright");
}  // namespace
}  // namespace Game
