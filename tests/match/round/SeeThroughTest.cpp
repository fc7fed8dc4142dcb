#include "common/fights/ComputerDuel.h"
#include "engine/draw/Camera.h"
#include "engine/object/World.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Screen.h"
#include "engine/widgets/WidgetCanvas.h"
#include "match/fighter/PlayerRoot.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

namespace {

float opacityOfLeftStick() {
    return the<World>().find("Canvas/controls/left")->get<CanvasGroup>()->alpha;
}

// Both together, or the camera would soon have them in its middle.
void putAt(Vec2 screen, ComputerDuel& duel) {
    const Vec2 place = Camera::ofScene()->toWorld(the<Screen>().toPixels(screen));
    for (const size_t i : {0, 1}) {
        const Vec2 way = place - duel.fighter(i).corpsDeAutreStick->position();
        for (Body* body : duel.fighter(i).object().allBelow<Body>())
            body->teleport(body->position() + way, body->rotation());
    }
    duel.step();
}

Vec2 leftStick() {
    return Mask::around(*the<World>().find("Canvas/controls/left/ring")).center();
}

TEST(SeeThroughTest, AStickTurnsFaintWhileAFighterIsBehindIt) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
    for (int step = 0; step < 60; ++step) duel.step();
    EXPECT_EQ(opacityOfLeftStick(), 1);
    for (int step = 0; step < 15; ++step) putAt(leftStick(), duel);
    EXPECT_LT(opacityOfLeftStick(), 0.5f);
    for (int step = 0; step < 15; ++step) putAt(the<Screen>().box().center(), duel);
    EXPECT_EQ(opacityOfLeftStick(), 1);
}

// At their usual places as well as where he has moved them.
TEST(SeeThroughTest, OnlyTheButtonTurnsFaintThatHidesAFighter) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
    Object& buttons = *the<World>().find("Canvas/controls")->find("buttons");
    buttons.show();
    const auto opacity = [&](const char* name) { return buttons.find(name)->get<CanvasGroup>()->alpha; };
    const auto stayAt = [&](Vec2 place) {
        for (int step = 0; step < 15; ++step) putAt(place, duel);
    };
    stayAt(Mask::around(buttons).min + Vec2(20, 20));
    for (const char* name : {"skill", "jump", "shield"}) EXPECT_EQ(opacity(name), 1) << "beside " << name;
    const Vec2 middle = the<Screen>().box().center();
    buttons.find("jump")->setPosition(middle);
    stayAt(middle);
    EXPECT_LT(opacity("jump"), 0.5f);
    EXPECT_EQ(opacity("skill"), 1);
}

TEST(SeeThroughTest, WhoStopsTheGameToMoveHisSticksSeesThemWell) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
    for (int step = 0; step < 15; ++step) putAt(leftStick(), duel);
    the<Clock>().setStopped(true);
    for (int step = 0; step < 15; ++step) duel.step();
    EXPECT_EQ(opacityOfLeftStick(), 1);
}

TEST(SeeThroughTest, WhoPlaysWithFingersSeesHisStickWell) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
    SDL_Event touch{};
    touch.type = SDL_FINGERDOWN;
    touch.tfinger.x = touch.tfinger.y = 0.5f;
    the<Input>().handle(touch);
    for (int step = 0; step < 15; ++step) putAt(leftStick(), duel);
    EXPECT_EQ(opacityOfLeftStick(), 1);
}

}  // namespace
