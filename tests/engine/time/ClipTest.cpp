#include "common/TestApp.h"

#include "engine/time/ClipPlayer.h"
#include "engine/time/Curve.h"
#include "engine/widgets/Rect.h"

#include <gtest/gtest.h>

namespace {

class Wheel : public Component {
public:
    void describe(Fields& f) override { f("angle", angle)("color", color)("label", label); }
    float angle = 0;
    Color color;
    std::string label;
};
const Registered<Wheel> wheel("Wheel");

Curve curve(const std::string& keys) {
    Curve c;
    Reader reader;
    FieldOf<Curve>::read(c, Value::parse(keys), reader);
    return c;
}

TEST(CurveTest, RunsThroughItsKeysWithoutGoingBeyondThem) {
    const Curve c = curve("[[0, 1], [1, 1], [2, 5], [3, 5.5], [4, 2]]");
    for (const Curve::Key& key : c.keys()) EXPECT_FLOAT_EQ(c.at(key.time), key.value);
    float before = 1;
    for (float t = 0; t <= 3; t += 0.01f) {
        EXPECT_GE(c.at(t), before - 1e-5f) << "at " << t;
        EXPECT_LE(c.at(t), 5.5f);
        EXPECT_LT(c.at(t) - before, 0.08f) << "no jump at " << t;
        before = c.at(t);
    }
    EXPECT_EQ(c.at(-1), 1);
    EXPECT_EQ(c.at(100), 2) << "past its end it stays";
}

TEST(CurveTest, AKeyCanNameItsEasingAndJump) {
    const Curve c = curve(R"([[0, 0], [1, 4, "linear"], [1, 10], [2, 20, "quadraticIn"]])");
    EXPECT_FLOAT_EQ(c.at(0.25f), 1);
    EXPECT_FLOAT_EQ(c.at(1), 10);
    EXPECT_FLOAT_EQ(c.at(1.5f), 12.5f);
    EXPECT_EQ(Curve().at(3), 0);
}

const char* show = R"({
    "moves": {
        "": {"scale": [[0, 1], [0.2, [3, 5], "linear"]]},
        "arm/lamp": {
            "position": [[0, [0, 0]], [0.2, [4, 8], "linear"]],
            "rotation": [[0, 0], [0.2, 1800, "linear"]],
            "shown": [[0, true], [0.1, false], [0.16, true]],
            "Wheel.angle": [[0, 0], [0.2, 100, "linear"]],
            "Wheel.color": [[0, "#000000"], [0.2, "#FFFFFF00", "linear"]],
            "Wheel.label": [[0, "three"], [0.12, "two"]]
        }
    }
})";

struct ClipTest : testing::Test {
    explicit ClipTest() {
        object.setPosition(Vec2(5, 5));
        lamp.setLocalPosition({0, 0, 7});
        for (const char* name : {"show", "spin", "wrong"})
            player.clips.push_back(resources().get<Clip>(name));
        player.ended.add(&player, [this](const std::string& name) { ended += name + " "; });
    }
    TestApp app{std::vector<TestApp::File>{
        {"show.json", show},
        {"spin.json", R"({"loop": true, "moves": {"arm": {"rotation": [[0, 0], [0.1, 180, "linear"]]}}})"},
        {"flash.json", R"({"moves": {"": {"shown": [[0, true], [0.1, false]]}}})"},
        {"wrong.json", R"({"speed": 1, "moves": {
            "leg": {"position": [[0, [0, 0]]]},
            "arm": {"Wheel.angle": [[0, 1]]},
            "arm/lamp": {"Wheel.angle": [[0, "much"], [1]], "Wheel.size": [[0, 1]]}
        }})"}}};
    Object& object = Object::make("top");
    Object& arm = Object::make("arm", &object);
    Object& lamp = Object::make("lamp", &arm);
    Wheel& wheel = lamp.add<Wheel>();
    ClipPlayer& player = object.add<ClipPlayer>();
    std::string ended;
};

TEST_F(ClipTest, MovesAllItNamesAndTellsItsEnd) {
    lamp.setLocalPosition({9, 9, 7});
    player.play("show");
    EXPECT_EQ(lamp.localPosition(), Vec3(0, 0, 7)) << "from the start, at once";
    EXPECT_EQ(wheel.label, "three");
    app.steps(5);
    EXPECT_NEAR(distance(lamp.localPosition(), Vec3(2, 4, 7)), 0, 1e-4);
    EXPECT_NEAR(distance(object.localScale(), Vec3(2, 3, 1)), 0, 1e-4);
    EXPECT_NEAR(lamp.degrees(), 180, 1e-2);
    EXPECT_NEAR(wheel.angle, 50, 1e-3);
    EXPECT_NEAR(wheel.color.r, 0.5f, 1e-4);
    EXPECT_FALSE(lamp.isShown());
    app.steps(4);
    EXPECT_TRUE(lamp.isShown());
    EXPECT_EQ(wheel.label, "two");
    EXPECT_TRUE(player.isPlaying());
    app.steps(1);
    EXPECT_FALSE(player.isPlaying());
    EXPECT_EQ(wheel.angle, 100);
    EXPECT_EQ(wheel.color, (Color{1, 1, 1, 0}));
    app.steps(2);
    EXPECT_EQ(ended, "show ");
}

TEST_F(ClipTest, LoopsUntilItIsStoppedReplacedOrHidden) {
    player.play("spin");
    app.steps(12);
    EXPECT_NEAR(arm.degrees(), 72, 1e-2);
    player.stop();
    app.steps(1);
    EXPECT_NEAR(arm.degrees(), 72, 1e-2);
    player.play("spin");
    player.play("show");
    app.steps(2);
    EXPECT_EQ(arm.degrees(), 0);
    object.hide();
    EXPECT_FALSE(player.isPlaying());
    object.show();
    app.steps(2);
    EXPECT_NEAR(wheel.angle, 20, 1e-3);
    EXPECT_EQ(ended, "");
    EXPECT_TRUE(app.logged("\"speed\"")) << "only what is wrong in the third clip was logged";
}

TEST_F(ClipTest, AClipThatHidesItsPlayerStillTellsItsEnd) {
    Object& spark = Object::make("spark");
    ClipPlayer& own = spark.add<ClipPlayer>();
    own.clips = {resources().get<Clip>("flash")};
    own.ended.add(&own, [this](const std::string& name) { ended += name; });
    own.play("flash");
    app.steps(5);
    EXPECT_FALSE(spark.isShown());
    EXPECT_EQ(ended, "flash");
}

TEST_F(ClipTest, StandsStillWithTheClockUnlessUnscaled) {
    the<Clock>().setStopped(true);
    for (const bool unscaled : {false, true}) {
        player.unscaled = unscaled;
        player.play("show");
        app.steps(5);
        EXPECT_NEAR(wheel.angle, unscaled ? 50 : 0, 1e-3);
    }
}

TEST_F(ClipTest, MistakesAreNamedWithTheirPlace) {
    player.check();
    const std::vector<std::string> expected = {
        "wrong.json:1: a clip has no \"speed\"",
        "wrong.json:4: a key like [seconds, value] or [seconds, value, \"linear\"] belongs here",
        "wrong.json:2: there is no \"leg\" below \"top\"",
        "wrong.json:3: \"arm\" has no \"Wheel.angle\"",
        "wrong.json:4: a number belongs here, not a text",
        "wrong.json:4: \"lamp\" has no \"Wheel.size\""};
    ASSERT_EQ(app.log.size(), expected.size());
    for (size_t i = 0; i < expected.size(); ++i)
        EXPECT_TRUE(app.log[i].ends_with(expected[i])) << app.log[i] << "\ninstead of " << expected[i];
}

TEST_F(ClipTest, AWidgetsPlaceCountsFromItsAnchors) {
    Object& screen = Object::make("screen");
    screen.add<Rect>().setSize({400, 200});
    Object& arm = Object::make("arm", &screen);
    Object& lamp = Object::make("lamp", &arm);
    lamp.add<Wheel>();
    Rect& rect = lamp.add<Rect>();
    rect.setAnchors({0, 1});
    ClipPlayer& other = screen.add<ClipPlayer>();
    other.clips = player.clips;
    other.play("show");
    app.steps(10);
    EXPECT_EQ(rect.anchored(), Vec2(4, 8));
    EXPECT_NE(Vec2(lamp.localPosition()), Vec2(4, 8));
}

}  // namespace
