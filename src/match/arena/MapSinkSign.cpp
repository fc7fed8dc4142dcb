#include "match/arena/MapSinkSign.h"

namespace {
const Registered<MapSinkSign> registered("MapSinkSign");
constexpr float level = 0.02f;  // units; places that came over the network are not more exact
}  // namespace

void MapSinkSign::step() {
    _sign->show(object().localPosition().y < _top - level);
}
