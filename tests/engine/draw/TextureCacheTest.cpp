#include "Shown.h"

#include "engine/draw/MemoryCanvas.h"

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
        : Shown({{"disc.svg", R"(<svg viewBox="-400 -400 800 800"><circle r="390" fill="#f00"/></svg>)"}}) {
        the<Painter>().useWindow(std::make_unique<CountingCanvas>(widths));
        camera.leastSize = 5;
        camera.size = 8;
        sprite("disc");
    }
    void waitForTheEasel() {
        for (int i = 0; i < 2000 && widths.size() < 2; ++i) {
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
    waitForTheEasel();
    for (; camera.size > 5; camera.size -= 0.05f) app.steps(1);
    ASSERT_EQ(widths.size(), 2u);
    EXPECT_LT(widths[0], 100);
    EXPECT_NEAR(widths[1], 160, 5) << "8 units of 20 pixels at the closest";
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
