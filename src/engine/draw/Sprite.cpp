#include "engine/draw/Sprite.h"

#include "engine/assets/TemplateLoader.h"

namespace engine {

namespace {
const Registered<Sprite> registered("Sprite");
[[maybe_unused]] const auto standIn =
    TemplateLoader::showAsStandIn = [](Object& object) { object.add<Sprite>().picture = Picture::standIn(); };
}  // namespace

void Sprite::describe(Fields& f) {
    Drawn::describe(f);
    f("picture", picture)("color", color)("flipX", flipX)("flipY", flipY)("size", size)("mode", mode);
    f("edge", edge);
}

void Sprite::drawEdge(Painter& painter) {
    if (edge > 0) drawShape(painter, paperEdge(1), edge);
}

void Sprite::drawShape(Painter& painter, Color shape, float rim) const {
    paint(painter, {.tint = shape.withAlpha(shape.a * color.a), .flipX = flipX, .flipY = flipY, .edge = rim});
}

void Sprite::draw(Painter& painter) {
    paint(painter, {.tint = color, .flipX = flipX, .flipY = flipY});
}

void Sprite::paint(Painter& painter, const Look& look) const {
    if (!picture) return;
    const Affine place = this->place();
    if (mode == SpriteMode::simple) return painter.picture(*picture, place, look);
    const Vec2 corner(-size.x * picture->origin().x / picture->size().x,
                      -size.y * (1 - picture->origin().y / picture->size().y));
    const Box box{corner, corner + size};
    if (mode == SpriteMode::tiled) painter.tiled(*picture, box, place, look);
    else painter.sliced(*picture, box, place, look, picture->corners());
}

}  // namespace engine
