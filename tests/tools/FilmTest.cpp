/*
 * Takes two moments of a film, one with a bat and one without, saves the strip as a picture, reads
 * it back and looks for dark pixels where the bat and the times should be.
 */
#include "common/running/Film.h"
#include "common/TestApp.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Sprite.h"

#include <SDL2/SDL_image.h>
#include <gtest/gtest.h>

namespace {

// Whether anything dark, like a picture's ink line, is in this part of a picture.
bool hasInk(const SDL_Surface& picture, SDL_Rect part) {
    for (int y = part.y; y < part.y + part.h; ++y)
        for (int x = part.x; x < part.x + part.w; ++x) {
            // Needs 4 bytes per pixel with red, green and blue first; a row is pitch bytes long,
            // which can be more than its pixels take.
            const uint8_t* p = static_cast<const uint8_t*>(picture.pixels) + y * picture.pitch + x * 4;
            if (p[0] + p[1] + p[2] < 200) return true;
        }
    return false;
}

TEST(FilmTest, ShowsEachMomentWithItsTimeBelow) {
    TestApp app;
    Film film(320, 180);
    Object& bat = Object::make("bat");
    bat.add<Sprite>().picture = resources().get<Picture>("Pictures/Weapons/bat");
    film.take();
    bat.hide();
    app.steps(5);
    film.take();

    const std::string file = std::filesystem::temp_directory_path() / fmt::format("film-{}.png", getpid());
    ASSERT_TRUE(film.save(file));
    const OwnedSurface read(IMG_Load(file.c_str()));
    std::filesystem::remove(file);
    // A PNG may load in another format, and hasInk reads only this one.
    const OwnedSurface strip(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));
    const int half = strip->w / 2;
    ASSERT_GT(half, 320);
    EXPECT_TRUE(hasInk(*strip, {0, 0, half, 180}));
    // The bat was hidden before the second moment, so its half has no ink down to 180, the height
    // of the film.
    EXPECT_FALSE(hasInk(*strip, {half, 0, half, 180}));
    EXPECT_TRUE(hasInk(*strip, {0, 190, half, strip->h - 190})) << "its time";
    EXPECT_TRUE(hasInk(*strip, {half, 190, half, strip->h - 190})) << "its time";
}

}  // namespace
