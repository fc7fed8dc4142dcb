#include "common/players/Thumbs.h"

#include "engine/object/World.h"
#include "engine/widgets/Canvases.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextField.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr float frameTime = 1 / 60.0f, tapTime = 0.08f, restTime = 0.2f;  // seconds
constexpr float reach = 70;                                               // units that a thumb pushes a stick
constexpr int tapping = 8, steering = 9;                                  // fingers

Vec2 middleOf(const Object& widget) {
    return widget.toWorld(Rect::boxOf(widget).center());
}

std::string whatCovers(const Object& widget) {
    std::string path;
    for (const Object* over = the<Canvases>().touched(middleOf(widget)); over; over = over->parent())
        path = over->name() + (path.empty() ? "" : "/") + path;
    return path.empty() ? "something" : path;
}

}  // namespace

Thumbs::Thumbs(App& app, std::function<void()> frame) : _frame(std::move(frame)) {
    if (!_frame) _frame = [&app] { app.frame(frameTime); };
}

Vec2 Thumbs::wayToOpponent() {
    for (const Object* root : the<World>().roots()) {
        const auto* fighters = root->getBelow<GamingPlayerManager>();
        if (!fighters) continue;
        const auto& all = fighters->playerRoots;
        const auto own = std::find_if(all.begin(), all.end(), [](const auto& f) { return f->ownedHere(); });
        for (const Ref<PlayerRoot>& other : all)
            if (own != all.end() && other != *own && other->object().isShown())
                return other->tranBodyUpper->position2() - (*own)->tranBodyUpper->position2();
    }
    return {};
}

std::string Thumbs::stickOnScreen() {
    for (const char* stick : {"Canvas/controls/left/ring", "Canvas/controls/right/ring"})
        if (the<World>().find(stick)) return stick;
    return {};
}

void Thumbs::wait(float seconds) {
    for (float time = 0; time < seconds; time += frameTime) _frame();
}

bool Thumbs::sees(const std::string& path, float atMost) {
    for (float time = 0; time < atMost; time += frameTime) {
        if (the<World>().find(path)) return true;
        _frame();
    }
    return false;
}

bool Thumbs::reaches(const Object& widget) {
    const Object* touched = the<Canvases>().touched(middleOf(widget));
    return touched && (touched->isBelow(&widget) || widget.isBelow(touched));
}

const Object& Thumbs::await(const std::string& path, float atMost) {
    if (!sees(path, atMost)) throw std::runtime_error("there is no " + path);
    return *the<World>().find(path);
}

void Thumbs::tap(const std::string& path, float atMost) {
    tap(await(path, atMost), atMost);
}

void Thumbs::tap(const Object& widget, float atMost) {
    const Ref<const Object> kept = &widget;
    for (float time = 0; !reaches(*kept); time += frameTime) {
        if (time > atMost) throw std::runtime_error(whatCovers(*kept) + " lies over " + kept->name());
        _frame();
        if (!kept) throw std::runtime_error("a button is gone before it could be tapped");
    }
    tap(middleOf(*kept));
}

void Thumbs::tap(Vec2 at) {
    the<Input>().down(tapping, at);
    wait(tapTime);
    the<Input>().up(tapping);
    _frame();
}

void Thumbs::tapTwice(const std::string& path, float atMost) {
    tapTwice(await(path, atMost), atMost);
}

void Thumbs::tapTwice(const Object& widget, float atMost) {
    constexpr float longestGap = 0.3f;  // seconds; a little more than a button takes to spring back
    const Ref<const Object> kept = &widget;
    tap(widget, atMost);
    wait(the<Random>().range(0.0f, longestGap));
    if (kept && kept->isShown() && reaches(*kept)) tap(middleOf(*kept));
}

void Thumbs::write(const std::string& field, const std::string& words) {
    tap(field);
    wait(0.2f);
    const TextField& line = *the<World>().find(field)->get<TextField>();
    for (int left = line.length(); left > 0; --left) {
        the<Input>().press("Backspace");
        the<Input>().release("Backspace");
        wait(0.05f);
    }
    the<Input>().type(words);
    wait(0.2f);
}

void Thumbs::drag(Vec2 from, Vec2 to) {
    constexpr int moves = 15;
    the<Input>().down(tapping, from);
    for (int i = 1; i <= moves; ++i) {
        _frame();
        the<Input>().move(tapping, mix(from, to, static_cast<float>(i) / moves));
    }
    wait(restTime);  // so that a list does not roll on: a tap would only stop it
    the<Input>().up(tapping);
    _frame();
}

void Thumbs::rollTo(const Object& widget) {
    constexpr int most = 100;
    constexpr float stroke = 150;  // units
    const Object* list = &widget;
    while (list && !list->get<ScrollView>()) list = list->parent();
    for (int i = 0; list && i < most && !reaches(widget); ++i) {
        const Vec2 middle = middleOf(*list), off = middle - middleOf(widget);
        const Vec2 way =
            (list->get<ScrollView>()->down ? Vec2(0, off.y) : Vec2(off.x, 0)).normalized() * (stroke / 2);
        drag(middle - way, middle + way);
    }
}

void Thumbs::push(const std::string& stick, Vec2 way, float seconds) {
    const Object* ring = the<World>().find(stick);
    if (!ring) throw std::runtime_error("there is no " + stick);
    const Vec2 middle = middleOf(*ring);
    the<Input>().down(steering, middle);
    the<Input>().move(steering, middle + way.normalized() * reach);
    wait(seconds);
    the<Input>().up(steering);
    _frame();
}

bool Thumbs::fightUntil(const std::string& path, float atMost) {
    for (float time = 0; time < atMost; time += 1) {
        if (the<World>().find(path)) return true;
        const std::string stick = stickOnScreen();
        if (stick.empty()) wait(1);
        else push(stick, wayToOpponent(), 1);
    }
    return the<World>().find(path);
}
