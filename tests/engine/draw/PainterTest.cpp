#include "Shown.h"

#include "engine/draw/Backdrop.h"

#include <SDL2/SDL.h>

namespace {

// A window that nobody sees.
struct Window {
    Window() {
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "dummy", SDL_HINT_OVERRIDE);
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        window = SDL_CreateWindow("test", 0, 0, 200, 200, 0);
        the<Painter>().useWindow(window);
    }
    ~Window() {
        the<Painter>().useImage(1, 1);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    SDL_Window* window;
};

struct Walker : Component {
    void step() override {
        if (inSteps) object().move({speed * the<Clock>().frame(), 0, 0});
    }
    void frame() override {
        if (!inSteps) object().move({speed * the<Clock>().frame(), 0, 0});
    }
    bool inSteps = true;
    float speed = 5;
};
const Registered<Walker> walker("Walker");

struct PainterTest : Shown {
    PainterTest()
        : Shown(
              {{"colors.svg",
                R"(<svg viewBox="-50 -50 100 100"><rect x="-50" y="-50" width="100" height="100" fill="#f00"/></svg>)"},
               {"hills.svg",
                R"(<svg viewBox="0 0 1280 360"><path d="M0,100 H640 V0 H1280 V360 H0 Z" fill="#00f"/></svg>)"},
               {"sky.svg",
                R"(<svg viewBox="0 0 1280 720"><rect x="-2" y="-2" width="1284" height="724" fill="#0f0"/></svg>)"}}) {
        painter.clear({});
        painter.setView({}, 10);
    }
    void finish() { picture.reset(painter.copy()); }
    Painter& painter = the<Painter>();
    const Color red{1, 0, 0, 1}, blue{0, 0, 1, 1};
};

TEST_F(PainterTest, ClipsLieWithinEachOther) {
    painter.pushClip({{-2, -2}, {2, 2}});
    painter.pushClip({{0, -4}, {4, 4}});
    painter.line({-5, 0}, {5, 0}, 10, red, red);
    painter.popClip();
    painter.line({-5, 3}, {5, 3}, 4, blue, blue);
    painter.popClip();
    painter.line({4, 4.5f}, {5, 4.5f}, 1, blue, blue);
    finish();
    EXPECT_EQ(at({{1, 0}, {-1, 0}, {3, 0}, {-1, 1.5f}, {1, 1.5f}, {1, 2.5f}, {4.5f, 4.5f}}), "rwwbbwb");
}

TEST_F(PainterTest, ShapesThatMeetCoverEachPixelOnce) {
    const Color half{0, 0, 0, 0.5f};
    const Vec2 corners[] = {{-4, -3}, {3.3f, -4.1f}, {4, 3.7f}, {-2.9f, 4}}, middle(0.31f, -0.17f);
    for (int i = 0; i < 4; ++i) {
        const Painter::Corner side[] = {{middle, half}, {corners[i], half}, {corners[(i + 1) % 4], half}};
        painter.triangles(side);
    }
    finish();
    for (float y = -2.8f; y < 2.8f; y += 0.05f)
        for (float x = -2.8f; x < 2.8f; x += 0.05f)
            ASSERT_NEAR(colorAt({x, y}).r, 0.5f, 0.01f) << x << " " << y;
}

TEST_F(PainterTest, GreyKeepsOnlyTheBrightness) {
    painter.picture(*resources().get<Picture>("colors"), {{4, 0}, {0, 4}, {}}, {.grey = true});
    finish();
    const Color c = colorAt({});
    EXPECT_NEAR(c.r, 0.3f, 0.03f);
    EXPECT_EQ(c.r, c.g);
    EXPECT_EQ(c.g, c.b);
}

TEST_F(PainterTest, EdgesOfDiscsAreSmooth) {
    painter.line({}, {}, 6, {0, 0, 0, 1}, {0, 0, 0, 1}, true);
    finish();
    EXPECT_EQ(at({{}, {2.8f, 0}, {-2, -2}, {3.2f, 0}, {2.3f, 2.3f}}), "kkkww");
    int between = 0;
    for (float x = -4; x < 4; x += 0.05f) between += nameOf(colorAt({x, 2})) == '?';
    EXPECT_GE(between, 2);
}

TEST_F(PainterTest, CamerasKnowTheirViewWithoutAWindow) {
    camera.object().setPosition({10, 5, 0});
    camera.size = 4;
    painter.useImage(400, 200);
    EXPECT_EQ(camera.view(), (Box{{2, 1}, {18, 9}}));
    EXPECT_EQ(camera.toScreen({2, 9}), Vec2(0, 0));
    EXPECT_EQ(camera.toScreen({18, 1}), Vec2(400, 200));
    EXPECT_EQ(camera.toWorld({100, 150}), Vec2(6, 3));
    camera.size = 2;
    EXPECT_EQ(camera.view(), (Box{{6, 3}, {14, 7}})) << "at once";
    camera.lift = 0.5f;
    EXPECT_EQ(camera.view(), (Box{{6, 4}, {14, 8}}));
    EXPECT_EQ(Camera::ofScene(), &camera);
    camera.object().hide();
    EXPECT_EQ(Camera::ofScene(), nullptr);
}

TEST_F(PainterTest, BackdropsCoverTheViewFromAnywhereAndStandOnTheirPlace) {
    const auto layer = [](const char* picture, Vec2 at, float distance, float eyeLevel, int order) {
        Backdrop& b = Object::make(picture).add<Backdrop>();
        b.object().setPosition(at);
        b.picture = resources().get<Picture>(picture);
        b.distance = distance;
        b.eyeLevel = eyeLevel;
        b.setOrder(order);
    };
    layer("sky", {0, -7.5f}, 1, 7.5f, 0);
    layer("hills", {0, -5.5f}, 0.5f, 5.5f, 1);
    camera.background = red;
    for (const auto& [width, height] : {std::pair(160, 90), {200, 90}, {120, 90}})
        for (const Vec2 place : {Vec2(), Vec2(40, 0), Vec2(-13, 6), Vec2(3, -2)})
            for (const float size : {7.5f, 4.0f, 11.0f}) {
                painter.useImage(width, height);
                camera.object().setPosition(place);
                camera.size = size;
                draw();
                const auto pixel = [&](int x, int y) {
                    const uint8_t* p =
                        static_cast<const uint8_t*>(picture->pixels) + y * picture->pitch + x * 4;
                    return Color{static_cast<float>(p[0]) / 255, static_cast<float>(p[1]) / 255,
                                 static_cast<float>(p[2]) / 255, 1};
                };
                for (int y = 0; y < height; ++y)
                    for (int x = 0; x < width; ++x)
                        ASSERT_LT(pixel(x, y).r, 0.05f)
                            << x << "," << y << " of " << width << " at " << place.x << " size " << size;
                EXPECT_EQ(nameOf(pixel(width / 2, height - 1)), 'b')
                    << "below the hills " << width << " " << place.x << " " << place.y << " " << size;
            }
    painter.useImage(160, 90);
    camera.object().setPosition(Vec2());
    camera.size = 7.5f;
    draw();
    const uint8_t* row = static_cast<const uint8_t*>(picture->pixels) + 40 * picture->pitch;
    EXPECT_EQ(row[20 * 4 + 2], 0) << "sky over the low hill to the left";
    EXPECT_EQ(row[140 * 4 + 2], 255) << "the high one to the right";
}

TEST_F(PainterTest, AWindowIsDrawnOnInEveryFrame) {
    int drawn = 0;
    the<Display>().add(Display::widgets, [&](Painter& p) {
        ++drawn;
        p.line({-1, 0}, {1, 0}, 2, red, red);
    });
    app.steps(2);
    EXPECT_EQ(drawn, 0) << "an image is drawn when asked for";
    const Window window;
    app.steps(2);
    EXPECT_EQ(drawn, 2);
    finish();
    EXPECT_EQ(at({{}, {3, 3}}), "rw");
    SDL_SetWindowSize(window.window, 300, 100);
    app.steps(1);
    EXPECT_EQ(painter.pixels(), Vec2(300, 100));
}

TEST_F(PainterTest, WhatMovesInStepsOrInFramesOrBothMovesEvenlyOnAWindow) {
    const Window window;
    for (const float inFrames : {0.0f, 2.0f, 5.0f})  // units a second; what is left of five in steps
        for (const int pictures : {60, 75, 144}) {
            Object& carrier = Object::make("carrier");
            carrier.setPosition(Vec2(-4, 0));
            carrier.add<Walker>().speed = 5 - inFrames;
            Walker& walker = sprite("colors", {}, &carrier).object().add<Walker>();
            walker.inSteps = false;
            walker.speed = inFrames;
            float before = 0;
            for (int i = 0; i < pictures; ++i) {
                app.app->frame(1 / static_cast<float>(pictures));
                finish();
                float left = 0;  // in pixels, parts of them too
                while (left < 199 && colorAt({(left - 99.5f) / 20, 0}).g > 0.99f) ++left;
                left -= 1 - colorAt({(left - 99.5f) / 20, 0}).g;
                if (i > pictures / 5) {
                    EXPECT_NEAR(left - before, 100.0f / static_cast<float>(pictures), 0.35f)
                        << pictures << " a second, " << i << ", " << inFrames << " in frames";
                }
                before = left;
            }
            carrier.destroy();
        }
}

TEST_F(PainterTest, WhatOnlyTurnsInFramesStillMovesEvenlyWithAllThatHangsOnIt) {
    const Window window;
    for (const float pictures : {60.0f, 144.0f}) {
        const Sprite& wheel = sprite("colors");
        wheel.object().add<Walker>();
        const Sprite& rider = sprite("colors", {0, 1}, &wheel.object());
        float before = 0;
        for (int i = 0; i < 50; ++i) {
            wheel.object().setDegrees(static_cast<float>(7 * i));
            app.app->frame(1 / pictures);
            const Affine now = wheel.place();
            if (i > 10) {
                EXPECT_NEAR(now.origin.x - before, 5 / pictures, 1e-3f) << pictures << ", " << i;
            }
            EXPECT_LT(distance(rider.place().origin, now * Vec2(0, 1)), 0.01f) << pictures << ", " << i;
            before = now.origin.x;
        }
    }
}

TEST_F(PainterTest, WhatHasLandedInFramesDoesNotGoBack) {
    const Window window;
    for (const float turn : {0.0f, 1.0f}) {
        const Sprite& piano = sprite("colors");
        float before = 5;
        for (int i = 0; i < 50; ++i) {
            const auto frame = static_cast<float>(i);
            piano.object().setPosition(Vec2(0, std::max(0.0f, 4 - 0.2f * frame)));
            piano.object().setDegrees(turn * frame);
            app.app->frame(1 / 144.0f);
            const float now = piano.place().origin.y;
            EXPECT_LE(now, before) << turn << ", frame " << i;
            before = now;
        }
    }
}

TEST_F(PainterTest, WhatAppearsOnSomethingThatMovesIsDrawnThereAtOnce) {
    const Window window;
    Sprite& carrier = sprite("colors", {-4, 0});
    carrier.object().add<Walker>();
    Sprite& rider = sprite("colors", {0, 1}, &carrier.object());
    for (int i = 0; i < 100; ++i) {
        rider.object().show(i % 7 > 3);
        app.app->frame(1 / 144.0f);
        if (rider.counts()) {
            EXPECT_NEAR(rider.place().origin.x, carrier.place().origin.x, 1e-4f) << i;
        }
    }
}

TEST_F(PainterTest, WhatComesFromAPoolAgainInTheSamePictureIsDrawnWhereItIs) {
    const Window window;
    Object& pooled = Object::make("pooled");
    const Sprite& picture = sprite("colors", {}, &pooled);
    app.steps(3);
    pooled.hide();
    pooled.setPosition(Vec2(2, 1));
    pooled.show();
    app.steps(1);
    EXPECT_EQ(picture.place().origin, Vec2(2, 1));
}

}  // namespace
