#include "match/fighter/teleportable.h"

namespace {
const engine::Registered<teleportable> registered("teleportable");
}
