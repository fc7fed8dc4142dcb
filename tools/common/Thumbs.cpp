#include "common/Thumbs.h"

#include "engine/object/World.h"
#include "engine/widgets/Canvases.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "match/fighter/PlayerRoot.h"
#include "match/flow/GamingPlayerManager.h"

#include <stdexcept>

namespace {

constexpr float frameTime = 1 / 60.0f, tapTime = 0.08f,
                reach = 70;               // seconds; units that a thumb pushes a stick
constexpr int tapping = 8, steering = 9;  // fingers

Vec2 middleOf(const Object& widget) {
    return widget.toWorld(Rect::boxOf(widget).center());
}

// From the player's fighter to the next one that stands; nothing where nobody fights.
Vec2 wayToOpponent() {
    for (const Object* root : the<World>().roots()) {
        const auto* fighters = root->getBelow<GamingPlayerManager>();
        if (!fighters) continue;
        const auto& all = fighters->playerRoots;
        for (size_t i = 1; i < all.size(); ++i)
            if (all[i]->object().isShown())
                return all[i]->tranBodyUpper->position2() - all[0]->tranBodyUpper->position2();
    }
    return {};
}

std::string stickOnScreen() {
    for (const char* stick : {"Canvas/controls/left/ring", "Canvas/controls/right/ring"})
        if (the<World>().find(stick)) return stick;
    return {};
}

}  // namespace

void Thumbs::frame() {
    _app.frame(frameTime);
}

void Thumbs::wait(float seconds) {
    for (float time = 0; time < seconds; time += frameTime) frame();
}

bool Thumbs::sees(const std::string& path, float atMost) {
    for (float time = 0; time < atMost; time += frameTime) {
        if (the<World>().find(path)) return true;
        frame();
    }
    return false;
}

bool Thumbs::reaches(const Object& widget) {
    const Object* touched = the<Canvases>().touched(middleOf(widget));
    return touched && (touched->isBelow(&widget) || widget.isBelow(touched));
}

void Thumbs::tap(const std::string& path, float atMost) {
    if (!sees(path, atMost)) throw std::runtime_error("there is no " + path);
    tap(*the<World>().find(path), atMost);
}

void Thumbs::tap(const Object& widget, float atMost) {
    const Ref<const Object> kept = &widget;
    for (float time = 0; !reaches(*kept); time += frameTime) {
        if (time > atMost) throw std::runtime_error("something lies over " + kept->name());
        frame();
    }
    tap(middleOf(*kept));
}

void Thumbs::tap(Vec2 at) {
    the<Input>().down(tapping, at);
    wait(tapTime);
    the<Input>().up(tapping);
    frame();
}

void Thumbs::drag(Vec2 from, Vec2 to) {
    constexpr int moves = 15;
    the<Input>().down(tapping, from);
    for (int i = 1; i <= moves; ++i) {
        frame();
        the<Input>().move(tapping, mix(from, to, static_cast<float>(i) / moves));
    }
    wait(tapTime);  // so that a list does not roll on
    the<Input>().up(tapping);
    frame();
}

void Thumbs::push(const std::string& stick, Vec2 way, float seconds) {
    const Object* ring = the<World>().find(stick);
    if (!ring) throw std::runtime_error("there is no " + stick);
    const Vec2 middle = middleOf(*ring);
    the<Input>().down(steering, middle);
    the<Input>().move(steering, middle + way.normalized() * reach);
    wait(seconds);
    the<Input>().up(steering);
    frame();
}

void Thumbs::fightUntil(const std::string& path, float atMost) {
    for (float time = 0; time < atMost; time += 1) {
        if (the<World>().find(path)) return;
        const std::string stick = stickOnScreen();
        if (stick.empty()) wait(1);
        else push(stick, wayToOpponent(), 1);
    }
    throw std::runtime_error("the fight does not come to " + path);
}
