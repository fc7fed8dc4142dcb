#pragma once
#include "common/TestApp.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Painter.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"
#include "engine/widgets/WidgetCanvas.h"

#include <gtest/gtest.h>

// One page in a canvas, from a template's text, with fingers to touch it.
struct Page {
    explicit Page(const std::string& children)
        : app(std::vector<TestApp::File>{{"Prefabs/Page.json", whole(children)},
                                         {"Prefabs/DropDown.json", dropDown}}),
          canvas(*instantiate(resources().prefab("Prefabs/Page"))), input(the<Input>()) {
        EXPECT_EQ(app.log, std::vector<std::string>());
    }
    static constexpr const char* dropDown = R"json({
        "components": {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "DropDown": {"label": "./label", "list": "./list", "item": "./list/items/item"}},
        "children": [
            {"name": "label", "components": {"Text": {}}},
            {"name": "list", "shown": false, "children": [
                {"name": "elsewhere", "components": {"Rect": {"size": [5000, 5000]}, "TouchCatcher": {}, "Button": {"click": "Close"}}},
                {"name": "items", "components": {"Rect": {"at": "bottom", "pivot": [0.5, 1], "size": [200, 120]}, "Column": {}}, "children": [
                    {"name": "item", "shown": false, "components": {"Rect": {"size": [200, 40]}, "TouchCatcher": {}, "Button": {}},
                     "children": [{"name": "text", "components": {"Text": {}}}]}]}]}]})json";
    static std::string whole(const std::string& children) {
        return R"({"name": "Canvas", "components": {"Canvas": {}}, "children": [)" + children + "]}";
    }

    Object& operator[](const std::string& path) {
        Object* found = canvas.find(path);
        if (!found) throw std::runtime_error("no object " + path);
        return *found;
    }
    template <class T> T& get(const std::string& path) { return *(*this)[path].get<T>(); }
    Vec2 middle(const std::string& path) {
        return (*this)[path].toWorld(Rect::boxOf((*this)[path]).center());
    }
    Box onScreen(const std::string& path) {
        Object& o = (*this)[path];
        return {o.toWorld(Rect::boxOf(o).min), o.toWorld(Rect::boxOf(o).max)};
    }

    void showOn(int width, int height) {
        the<Painter>().useImage(width, height);
        frame();
    }
    // What happened until now, and a frame to deliver it.
    void frame() { app.app->frame(0.016f); }
    void down(int finger, Vec2 at) { input.down(finger, at), frame(); }
    void move(int finger, Vec2 to) { input.move(finger, to), frame(); }
    void up(int finger) { input.up(finger), frame(); }
    void tap(const std::string& path) { tap(middle(path)); }
    void tap(Vec2 at) { input.down(99, at), input.up(99), frame(); }

    TestApp app;
    Object& canvas;
    Input& input;
};
