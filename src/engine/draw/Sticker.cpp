#include "engine/draw/Sticker.h"

namespace engine {

namespace {
const Registered<Sticker> registered("Sticker");
}

void Sticker::drawEdge(Painter& painter) {
    for (Drawn* part : drawnBelow(object())) part->drawEdge(painter);
}

void Sticker::draw(Painter& painter) {
    for (Drawn* part : drawnBelow(object())) part->draw(painter);
}

}  // namespace engine
