/*
 * Draws a garden with four fighters into an image of 1280 by 720, over and over. The scene is
 * built once and no frame runs between the pictures, so each round draws the same thing. Orders
 * stack it: backdrops at -9, ground at -1, limbs at 0, faces and weapons at 1.
 */
#include "engine/draw/Backdrop.h"
#include "engine/draw/Display.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Sticker.h"
#include "engine/object/World.h"

#include <benchmark/benchmark.h>

namespace {

using namespace engine;

Sprite& sprite(const std::string& picture, Vec2 at, int order, Object* parent = nullptr) {
    Object& object = Object::make(picture, parent);
    object.setLocalPosition(at);
    Sprite& made = object.add<Sprite>();
    made.picture = resources().get<Picture>("Pictures/" + picture);
    made.setOrder(order);
    return made;
}

void fighterAt(Vec2 at) {
    Object& fighter = Object::make("fighter");
    fighter.setPosition(at);
    fighter.add<Sticker>().setOrder(1);
    // Each part is turned 17 degrees further than the last and moved up a little: the first sits
    // at height 0 with 17 degrees, the second at 0.085 with 34, the thirteenth at 1.02 with 221.
    float turned = 0;
    for (const char* part : {"arm", "hand", "thigh", "leg", "foot", "thigh", "leg", "foot", "belly", "body",
                             "head", "arm", "hand"}) {
        Sprite& s = sprite(std::string("Fighter/plain/") + part, {0, turned / 200}, 0, &fighter);
        s.object().setDegrees(turned += 17);
        s.edge = 0.07f;
        s.color = {1, 0.4f, 0.3f, 1};
    }
    for (const char* part : {"Fighter/face/calm", "Fighter/face/pupil", "Fighter/face/pupil",
                             "Fighter/plain/head", "Weapons/bat"})
        sprite(part, {0, 1}, 1, &fighter).edge = 0.07f;
}

void aFightInMemory(benchmark::State& state) {
    App app;
    for (const auto& [name, distance] : {std::pair("sky", 1.0f), {"far", 0.7f}, {"near", 0.4f}}) {
        Backdrop& layer = Object::make(name).add<Backdrop>();
        layer.object().setPosition(Vec2(0, distance == 1 ? -7.5f : -5.5f));
        layer.picture = resources().get<Picture>(std::string("Pictures/Maps/garden/") + name);
        layer.distance = distance;
        // Position and eye level cancel out in each layer: -7.5 and 7.5 for the sky, -5.5 and 5.5
        // for the others.
        layer.eyeLevel = distance == 1 ? 7.5f : 5.5f;
        layer.setOrder(-9);
    }
    // From -14 to 13, which makes 28 columns of two sprites.
    for (float x = -14; x < 14; ++x) {
        sprite("Maps/garden/top", {x, -5.5f}, -1);
        sprite("Maps/garden/fill", {x, -6.5f}, -1);
    }
    for (const float x : {-9.0f, -3.0f, 3.0f, 9.0f}) fighterAt({x, -2});
    the<Painter>().useImage(1280, 720);
    the<Display>().draw();  // makes the pictures' pixels
    for (auto _ : state) the<Display>().draw();
}
BENCHMARK(aFightInMemory)->Unit(benchmark::kMillisecond);

}  // namespace
