#pragma once
#include "common/TestApp.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Display.h"
#include "engine/draw/OwnedSurface.h"
#include "engine/draw/Sprite.h"

#include <gtest/gtest.h>

// A picture of the scene in memory, 200 x 200 pixels of 20 to a unit around 0,0, and the colours that stand
// in it.
struct Shown : testing::Test {
    explicit Shown(const std::vector<TestApp::File>& files = {})
        : app(files), camera(Object::make("camera").add<Camera>()) {
        camera.size = 5;
        the<Painter>().useImage(200, 200);
    }

    // By one letter: red, green, blue, yellow, white, black (k), and what lies between them: "?".
    static char nameOf(Color c) {
        constexpr std::pair<char, Color> names[] = {{'r', {1, 0, 0, 1}}, {'g', {0, 1, 0, 1}},
                                                    {'b', {0, 0, 1, 1}}, {'y', {1, 1, 0, 1}},
                                                    {'w', {1, 1, 1, 1}}, {'k', {0, 0, 0, 1}}};
        for (const auto& [name, color] : names)
            if (std::abs(c.r - color.r) + std::abs(c.g - color.g) + std::abs(c.b - color.b) < 0.05f)
                return name;
        return '?';
    }
    void draw() {
        the<Display>().draw();
        picture.reset(the<Painter>().copy());
    }
    Color colorAt(Vec2 units) const {
        const auto x = static_cast<int>(100 + units.x * 20), y = static_cast<int>(100 - units.y * 20);
        const uint8_t* p = static_cast<const uint8_t*>(picture->pixels) + y * picture->pitch + x * 4;
        return {static_cast<float>(p[0]) / 255, static_cast<float>(p[1]) / 255,
                static_cast<float>(p[2]) / 255, 1};
    }
    std::string at(std::initializer_list<Vec2> places) const {
        std::string names;
        for (const Vec2 p : places) names += nameOf(colorAt(p));
        return names;
    }

    static Sprite& sprite(const std::string& picture, Vec3 position = {}, Object* parent = nullptr) {
        Object& o = Object::make(picture, parent);
        o.setLocalPosition(position);
        Sprite& s = o.add<Sprite>();
        s.picture = resources().get<Picture>(picture);
        return s;
    }

    TestApp app;
    Camera& camera;
    OwnedSurface picture;
};
