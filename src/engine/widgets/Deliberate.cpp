#include "engine/widgets/Deliberate.h"

namespace engine {

namespace {
const Registered<Deliberate> registered("Deliberate");
}

}  // namespace engine
