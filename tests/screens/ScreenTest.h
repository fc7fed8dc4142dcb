#pragma once
#include "app/Services.h"
#include "common/TestApp.h"
#include "common/fights/skipControlQuestions.h"
#include "engine/assets/Resources.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Text.h"
#include "profile/economy/LevelPassManager.h"

#include <gmock/gmock.h>

// The whole game without a window, seen and touched as players do.
struct ScreenTest : TestApp {
    explicit ScreenTest(uint64_t seed = 1)
        : ScreenTest(AppSettings{.assets = "assets", .store = {}, .seed = seed}) {}
    explicit ScreenTest(AppSettings settings) : TestApp(std::move(settings)) {
        startServices();
        skipControlQuestions();
        LevelPassManager::GetInstance().autoShow = false;  // it would cover the home page from grade 1 on
    }

    void seconds(float s) {
        for (int i = 0; i < s * 60; ++i) app->frame(1 / 60.0f);
    }
    static Object* find(const std::string& path) { return the<World>().find(path); }
    static bool sees(const std::string& path) {
        const Object* o = find(path);
        return o && o->isShown();
    }
    void tap(const std::string& path) {
        const Object* o = find(path);
        ASSERT_TRUE(o && o->isShown()) << path;
        tap(*o);
    }
    void tap(const Object& widget) {
        the<Input>().down(1, widget.toWorld(Rect::boxOf(widget).center()));
        the<Input>().up(1);
        seconds(0.3f);
    }
    // Below the canvas that every scene with pages has.
    static Object& page(const char* path) {
        Object* canvas = find("Canvas");
        if (!canvas) canvas = instantiate(resources().prefab("Prefabs/UI/Canvas"));
        return *instantiate(resources().prefab(path), canvas);
    }
};
