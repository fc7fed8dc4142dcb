#include "common/TestApp.h"

#include "engine/draw/Canvas.h"
#include "match/round/cameraDualJoystick.h"

#include <gtest/gtest.h>

namespace {

struct MatchCameraTest : testing::Test {
    MatchCameraTest() {
        camera.Joueur = &left;
        camera.Joueur2 = &right;
    }
    // Once it has glided there.
    void look(Vec2 leftHead, Vec2 rightHead) {
        left.setPosition(leftHead);
        right.setPosition(rightHead);
        for (int i = 0; i < 300; ++i) app.app->frame(0.02f);
    }

    TestApp app;
    Object &left = Object::make("left"), &right = Object::make("right"), &eye = Object::make("camera");
    Camera& lens = eye.add<Camera>();
    cameraDualJoystick& camera = eye.add<cameraDualJoystick>();
};

TEST_F(MatchCameraTest, ItStandsBetweenTheFightersAndShowsMoreTheFurtherTheyAreApart) {
    look({3, 2}, {3, 2});
    EXPECT_NEAR(lens.size, 7.465f, 0.001f);
    look({3, 2}, {7, 2});
    EXPECT_NEAR(lens.size, 8.465f, 0.001f);
    EXPECT_NEAR(eye.position().x, 5, 0.01f);
    EXPECT_NEAR(eye.position().y, 2, 0.01f);
}

TEST_F(MatchCameraTest, EveryShapeOfWindowShowsBothFightersOnALowFloor) {
    for (const float apart : {2.0f, 17.0f, 32.0f}) {
        look({0, 2.76f}, {apart, 2.76f});
        the<Painter>().useImage(160, 90);
        EXPECT_NEAR(lens.toScreen({}).y / 90, 0.87f, 0.01f);
        for (const auto& [width, height] : {std::pair(60, 100), {72, 128}, {210, 90}}) {
            the<Painter>().useImage(width, height);
            EXPECT_TRUE(lens.view().contains({-1, 0}) && lens.view().contains({apart + 1, 4}))
                << apart << " " << width;
        }
    }
}

TEST_F(MatchCameraTest, TheFloorStaysInThePictureWhileBothJump) {
    look({0, 2.76f}, {3, 2.76f});
    left.setPosition(Vec2(0, 6));
    right.setPosition(Vec2(3, 6));
    for (int i = 0; i < 30; ++i) app.app->frame(0.02f);
    EXPECT_LT(lens.view().min.y, 0);
}

TEST_F(MatchCameraTest, FightersHaveMoreSkyThanGroundButNobodysFeetLeaveThePicture) {
    look({0, 2.6f}, {6, 2.6f});
    const Box view = lens.view();
    EXPECT_GT(view.max.y - 2.6f, 1.5f * (2.6f - view.min.y));
    for (const float height : {5.0f, 12.0f, 20.0f}) {
        look({0, 2.6f}, {6, height});
        EXPECT_LT(lens.view().min.y, 0) << "one is " << height << " high";
        EXPECT_GT(lens.view().max.y, height + 2);
    }
}

TEST_F(MatchCameraTest, TheSceneryPassesEvenlyWhileAFighterRuns) {
    the<Painter>().useWindow(makeMemoryCanvas(160, 90));
    app.app->at(Stage::afterStep, [this] { right.move({5 * Clock::step, 0, 0}); });
    for (const int pictures : {60, 144}) {
        right.setPosition(left.position());
        float before = 0, way = 0;
        for (int i = 0; i < 3 * pictures; ++i) {
            app.app->frame(1 / static_cast<float>(pictures));
            const float edge = lens.view().min.x, last = std::exchange(way, edge - before);
            if (i > 2 * pictures) {
                EXPECT_NEAR(way, last, 0.002f) << pictures << " a second, " << i;
            }
            before = edge;
        }
    }
}

}  // namespace
