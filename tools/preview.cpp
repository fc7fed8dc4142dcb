// Takes the pictures of maps that players choose from, without a display.
#include "common/running/explain.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Table.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Display.h"
#include "engine/draw/OwnedSurface.h"
#include "engine/draw/Painter.h"
#include "engine/prelude.h"

#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cstdlib>

namespace {

constexpr const char* usage =
    R"(usage: tools/preview ID ...

Takes the picture of each of these maps and puts it where the game looks for it, assets/Map/Preview/ID.png. Do so again when a map has changed.
A map may have a child "preview": its place is the middle of the picture, and its scale shows so many times more.
)";

constexpr int width = 576, height = 324, corner = 28;  // pixels
// The picture thus reaches from 1.5 units below the floor to 9.3 above it, and is 19.2 units wide.
constexpr float halfHeight = 5.4f, above = 3.9f;       // units that it shows; from the floor up to its middle
constexpr float settling = 0.5f;                       // seconds

// For what only comes after a while.
float secondsToWait(int map) {
    const Table maps("Configs/MapConfig");
    // The id is the row. A negative one becomes a huge size_t, fails the comparison and gives 0,
    // and so does an id past the end.
    const auto row = static_cast<size_t>(map);
    return row < maps.rows.size() ? std::strtof(maps.cell(maps.rows[row], "#previewAfter").c_str(), nullptr)
                                  : 0;
}

// Cut like a sticker.
void roundOff(SDL_Surface& picture) {
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // Both parts are above 0 only in the four corner squares of 28 pixels; there they
            // measure the way from the centre of the rounding.
            const Vec2 inwards(static_cast<float>(corner - std::min(x, width - 1 - x)),
                               static_cast<float>(corner - std::min(y, height - 1 - y)));
            if (inwards.x <= 0 || inwards.y <= 0) continue;
            auto* pixel = static_cast<uint8_t*>(picture.pixels) + y * picture.pitch + x * 4;
            // Alpha fades over the last pixel of the arc: at (8, 9) the distance is 27.59, which
            // leaves 0.41 and an alpha of 105. Further in it is 255, further out 0.
            pixel[3] = static_cast<uint8_t>(255 * std::clamp(corner - inwards.length(), 0.0f, 1.0f));
        }
}

bool take(int id) {
    App app({.assets = assetsOfProgram()});
    the<Painter>().useImage(width, height);
    const Object* map = resources().prefab(fmt::format("Prefabs/Map/Map_{}", id));
    if (!map) return false;
    const Object* made = instantiate(map);
    Camera& camera = Object::make("camera").add<Camera>();
    const Object* frame = made->find("preview");
    // A child with scale 0.5 halves the height shown, so things look twice as big.
    camera.size = halfHeight * (frame ? frame->localScale().y : 1);
    camera.object().setPosition(frame ? frame->position2() : made->position2() + Vec2(0, above));
    const float seconds = settling + secondsToWait(id);
    // Half a second plus the map's own wait passes in steps of the clock, not in one long frame.
    for (float passed = 0; passed < seconds; passed += Clock::step) app.frame(Clock::step);
    the<Display>().draw();
    const OwnedSurface picture(the<Painter>().copy());
    roundOff(*picture);
    return IMG_SavePNG(picture.get(),
                       fmt::format("{}/Map/Preview/{:02}.png", assetsOfProgram(), id).c_str()) == 0;
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 2 || arguments[1][0] == '-') return explain(usage, count, arguments);
    // The first map that fails ends the run; pictures taken before it stay.
    for (int i = 1; i < count; ++i)
        if (!take(std::atoi(arguments[i]))) {
            fmt::print(stderr, "There is no map {}.\n", arguments[i]);
            return 1;
        }
}
