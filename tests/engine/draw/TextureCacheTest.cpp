#include "Shown.h"

#include "engine/draw/MemoryCanvas.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/WidgetCanvas.h"

#include <thread>

namespace {

struct CountingCanvas : MemoryCanvas {
    explicit CountingCanvas(std::vector<int>& made) : MemoryCanvas(200, 200, 1), widths(made) {}
    std::unique_ptr<Texture> texture(const SDL_Surface& pixels) override {
        widths.push_back(pixels.w);
        return MemoryCanvas::texture(pixels);
    }
    std::vector<int>& widths;
};

struct TextureCacheTest : Shown {
    TextureCacheTest()
        : Shown(
              {{"disc.svg", R"(<svg viewBox="-400 -400 800 800"><circle r="390" fill="#f00"/></svg>)"},
               {"star.svg", R"(<svg viewBox="-200 -200 400 400"><circle r="190" fill="#00f"/></svg>)"},
               {"tile.svg",
                R"(<svg viewBox="-50 -50 100 100"><path d="M-52,-52 H52 V52 H-52 Z" fill="#00f"/></svg>)"}}) {
        the<Painter>().useWindow(std::make_unique<CountingCanvas>(widths));
        camera.leastSize = 5;
        camera.size = 8;
        sprite("disc");
    }
    void waitForTheEasel(size_t textures) {
        for (int i = 0; i < 2000 && widths.size() < textures; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            app.steps(1);
        }
    }
    std::vector<int> widths;
};

TEST_F(TextureCacheTest, ASketchStandsInAtOnceAndZoomingInNeedsNoFurtherPicture) {
    app.steps(1);
    picture.reset(the<Painter>().copy());
    EXPECT_EQ(at({{}, {4, 4}}), "rw");
    waitForTheEasel(2);
    for (; camera.size > 5; camera.size -= 0.05f) app.steps(1);
    ASSERT_EQ(widths.size(), 2u);
    EXPECT_LT(widths[0], 100);
    EXPECT_NEAR(widths[1], 160, 5) << "8 units of 20 pixels at the closest";
}

TEST_F(TextureCacheTest, WhatWasReadEarlierAppearsInAFightWithoutBeingPaintedInItsFrame) {
    resources().get<Picture>("star");
    waitForTheEasel(3);
    ASSERT_EQ(widths.size(), 3u) << "the disc's sketch, the disc, and the star's sketch";
    sprite("star").edge = 0.1f;
    app.steps(1);
    EXPECT_EQ(widths.size(), 3u);
    picture.reset(the<Painter>().copy());
    EXPECT_EQ(at({{}, {2, 0}}), "br");
    waitForTheEasel(5);
    EXPECT_EQ(widths.size(), 5u) << "the star and its edge follow";
}

TEST_F(TextureCacheTest, InAFightNewWordsComeFromTheEaselButAChangingNumberNeverBlinks) {
    app.steps(1);
    waitForTheEasel(2);
    Object& page = Object::make("page");
    page.add<WidgetCanvas>();
    Text& score = page.add<Text>();
    score.size = 100;
    score.set("1");
    const size_t before = widths.size();
    app.steps(1);
    EXPECT_EQ(widths.size(), before);
    waitForTheEasel(before + 1);
    ASSERT_EQ(widths.size(), before + 1);
    score.set("2");
    app.steps(1);
    EXPECT_EQ(widths.size(), before + 2);
}

TEST_F(TextureCacheTest, TilesShowNoSeamHoweverFarTheCameraIs) {
    Sprite& ground = sprite("tile");
    ground.mode = SpriteMode::tiled;
    ground.size = {20, 20};
    camera.leastSize = 0;
    for (camera.size = 2; camera.size < 6.5f; camera.size += 0.137f) {
        the<Painter>().useImage(200, 200);
        draw();
        float palest = 0;
        for (float along = -4.9f; along < 4.9f; along += 0.05f)
            palest = std::max(palest, colorAt({along, along}).r);
        EXPECT_LT(palest, 0.02f) << camera.size;
    }
}

TEST_F(TextureCacheTest, AHiddenWindowIsNotDrawnOn) {
    the<Painter>().setHidden(true);
    app.steps(2);
    EXPECT_TRUE(widths.empty());
    the<Painter>().setHidden(false);
    app.steps(1);
    EXPECT_FALSE(widths.empty());
}

}  // namespace
