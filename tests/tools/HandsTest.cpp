/*
 * Checks that simulated hands work the game's stick as a person would. A test gives them a
 * direction with steer(), lets them act picture by picture, each followed by a frame of the app,
 * and compares what the stick tells with what was meant.
 */
#include "common/fights/Hands.h"
#include "common/TestApp.h"
#include "engine/assets/Resources.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/WidgetCanvas.h"
#include "match/controls/Joystick.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cstdlib>

namespace {

struct HandsTest : testing::Test {
    // Members are made in this order, so the app exists when the canvas is made.
    TestApp app;
    Object& canvas = Object::make("Canvas");
    const Joystick* stick = nullptr;

    HandsTest() {
        canvas.add<WidgetCanvas>();
        stick =
            instantiate(resources().prefab("Prefabs/Duel/Controls"), &canvas)->find("left")->get<Joystick>();
        app.app->frame(1.0f / Hands::perSecond);
    }
    void picture(Hands& hands) const {
        hands.picture();
        app.app->frame(1.0f / Hands::perSecond);
    }
    static long heldKeys() {
        return std::ranges::count_if(std::array{"W", "A", "S", "D"},
                                     [](const char* key) { return the<Input>().isHeld(key); });
    }
    Vec2 told() const { return Vec2(stick->GetInputDirection()).normalized(); }
};

TEST_F(HandsTest, NoTwoKeysGoDownOrComeUpInOnePictureAndYetAllArrive) {
    const auto hands = Hands::make(Hands::On::keys, *stick, 1);
    Random dice(2);
    for (int i = 0; i < 100; ++i) {
        // Now and then he lets go; otherwise it is a multiple of 45 degrees, as four keys know no
        // others.
        const Vec2 way =
            dice.range(0, 4) ? Vec2(0, 1).rotated(45.0f * static_cast<float>(dice.range(0, 8))) : Vec2();
        hands->steer(way);
        for (int pictures = 0; pictures < 20; ++pictures) {
            const auto before = heldKeys();
            picture(*hands);
            ASSERT_LE(std::abs(heldKeys() - before), 1);
        }
        ASSERT_LT(distance(told(), way), 0.01f);
    }
}

TEST_F(HandsTest, AThumbIsOnItsWayBackWhenItLifts) {
    const auto hands = Hands::make(Hands::On::glass, *stick, 1);
    const auto place = [] { return the<Input>().touches().front().position; };
    for (int i = 0; i < 50; ++i) {
        const Vec2 way = Vec2(0, 1).rotated(7.0f * static_cast<float>(i));
        hands->steer(way);
        picture(*hands);
        // The touch is there only after the first picture, and its start is the place that the
        // push is measured from.
        const Vec2 start = the<Input>().touches().front().start;
        for (int pictures = 0; pictures < 20; ++pictures) picture(*hands);
        EXPECT_GT(dot(told(), way), 0.9f);
        const float pushed = distance(place(), start);
        hands->steer({});
        float last = pushed;
        // The place is read before each picture, because after the last one there is no touch left
        // to ask. So this ends as the distance just before the thumb lifted.
        for (; !the<Input>().touches().empty(); picture(*hands)) last = distance(place(), start);
        EXPECT_LT(last, pushed * 0.7f);
    }
}

// After one aim or several, and whatever he takes for its middle.
TEST_F(HandsTest, WhoLetsGoOfAStickHasAimedWhereHeMeantTo) {
    constexpr int throws = 400;
    Random dice(3);
    for (const auto what : {Hands::On::glass, Hands::On::mouse}) {
        int asMeant = 0;
        for (int i = 0; i < throws; ++i) {
            const auto hands = Hands::make(what, *stick, dice.next());
            Vec2 way, last;
            // The direction is overwritten each time, so only the last aim is compared.
            for (int aims = dice.range(1, 5); aims > 0; --aims) {
                way = Vec2(0, 1).rotated(dice.range(0.0f, 360.0f));
                hands->steer(way);
                for (int pictures = dice.range(18, 40); pictures > 0; --pictures) picture(*hands);
            }
            hands->steer({});
            // Read while the stick is still touched, since the last direction before the release
            // is the one that counts.
            for (; stick->IsTouching(); picture(*hands)) last = told();
            // Both directions have length 1, so 0.9 allows about 26 degrees off. Below, 380 of 400
            // must be that close.
            asMeant += dot(last, way) > 0.9f;
        }
        EXPECT_GE(asMeant, throws * 95 / 100) << (what == Hands::On::glass ? "by thumb" : "by mouse");
    }
}

}  // namespace
