#include "engine/draw/Display.h"

#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawn.h"
#include "engine/object/World.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float heightWithoutCamera = 15;  // units

void drawScene(Painter& painter) {
    if (const Camera* camera = Camera::ofScene()) camera->aim(painter);
    else painter.setView({}, heightWithoutCamera);
    draw(painter, drawnOf(the<World>().roots()));
}

}  // namespace

Display::Display() {
    add(scene, drawScene);
}

void Display::add(int order, std::function<void(Painter&)> draw) {
    const auto above = std::upper_bound(_drawers.begin(), _drawers.end(), order,
                                        [](int o, const Drawer& d) { return o < d.order; });
    _drawers.insert(above, {order, std::move(draw)});
}

void Display::draw() {
    Painter& painter = the<Painter>();
    if (!painter.ready()) return;
    const Camera* camera = Camera::ofScene();
    painter.clear(camera ? camera->background : Color());
    for (size_t i = 0; i < _drawers.size(); ++i) {
        try {
            _drawers[i].draw(painter);
        } catch (...) {
            logFailure("drawing");
        }
    }
    painter.present();
}

}  // namespace engine
