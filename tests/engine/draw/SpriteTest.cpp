#include "Shown.h"

#include "engine/draw/Line.h"
#include "engine/draw/Sticker.h"

namespace {

// Hangs from its lower left corner: red to the right of it, green above the red, nothing above 0,0.
constexpr const char* flag = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="-20 -220 320 240">
    <rect x="0" y="-100" width="300" height="100" fill="#f00"/><rect x="100" y="-200" width="200" height="100" fill="#0f0"/></svg>)";

std::string square(const char* color, const char* box = "-100 -100 200 200") {
    return fmt::format(
        R"(<svg viewBox="{}"><rect x="-100" y="-100" width="200" height="200" fill="{}"/></svg>)", box,
        color);
}

struct SpriteTest : Shown {
    SpriteTest()
        : Shown(
              {{"flag.svg", flag},
               {"red.svg", square("#f00")},
               {"blue.svg", square("#00f")},
               // paints a little over its box, as tiles do
               {"tile.svg",
                R"(<svg viewBox="-100 -100 200 200"><rect x="-102" y="-102" width="204" height="204" fill="#f00"/></svg>)"},
               {"white.svg", square("#fff")},
               // 1 x 1 unit, its corner at 0,0: a red rim of a tenth around blue
               {"frame.svg", R"(<svg viewBox="0 0 100 100"><rect width="100" height="100" fill="#f00"/>
                                  <rect x="20" y="20" width="60" height="60" fill="#00f"/></svg>)"},
               {"Settings/style.json",
                R"({"palette": {"paper": "#FFFF00"}, "slices": {"frame": [25, 25, 25, 25]}})"},
               {"Broken.json", R"({"components": {"Sprite": {"picture": "nowhere"}}})"}}) {}
};

TEST_F(SpriteTest, HangsFromItsOriginHoweverItIsPlaced) {
    struct Case {
        Vec3 rotation;
        bool flipX, flipY;
        Vec2 scale, red, green, empty;
    };
    for (const Case& c : {
             Case{{}, false, false, {1, 1}, {0.5f, 0.5f}, {2, 1.5f}, {0.5f, 1.5f}},
             Case{{0, 0, 90}, false, false, {1, 1}, {-0.5f, 0.5f}, {-1.5f, 2}, {-1.5f, 0.5f}},
             Case{{0, 180, 0}, false, false, {1, 1}, {-0.5f, 0.5f}, {-2, 1.5f}, {-0.5f, 1.5f}},
             Case{{180, 0, 0}, false, false, {1, 1}, {0.5f, -0.5f}, {2, -1.5f}, {0.5f, -1.5f}},
             Case{{}, true, false, {1, 1}, {-0.5f, 0.5f}, {-2, 1.5f}, {-0.5f, 1.5f}},
             Case{{}, false, true, {1, 1}, {0.5f, -0.5f}, {2, -1.5f}, {0.5f, -1.5f}},
             Case{{}, false, false, {-1, 0.5f}, {-0.5f, 0.25f}, {-2, 0.75f}, {-0.5f, 0.75f}},
         }) {
        Sprite& s = sprite("flag", {1, -1, 0});
        s.object().setRotation(Rotation::euler(c.rotation));
        s.object().setLocalScale({c.scale.x, c.scale.y, 1});
        s.flipX = c.flipX;
        s.flipY = c.flipY;
        draw();
        const Vec2 origin(1, -1);
        EXPECT_EQ(at({origin + c.red, origin + c.green, origin + c.empty}), "rgw")
            << c.rotation.x << " " << c.rotation.y << " " << c.rotation.z << " " << c.flipX << c.flipY << " "
            << c.scale.x;
        s.object().destroy();
        app.steps(1);
    }
}

TEST_F(SpriteTest, DrawnByOrderThenDepthThenAsTheSceneLists) {
    Sprite& red = sprite("red");
    Sprite& blue = sprite("blue");
    draw();
    EXPECT_EQ(at({{}}), "b") << "the later one lies on top";
    red.object().setLast();
    draw();
    EXPECT_EQ(at({{}}), "r");
    blue.object().setPosition({0, 0, -1});
    draw();
    EXPECT_EQ(at({{}}), "b") << "nearer";
    red.setOrder(1);
    draw();
    EXPECT_EQ(at({{}}), "r") << "order counts more than depth";
    red.object().hide();
    draw();
    EXPECT_EQ(at({{}}), "b");
    blue.setEnabled(false);
    draw();
    EXPECT_EQ(at({{}}), "w");
}

TEST_F(SpriteTest, TintMultipliesAndFades) {
    Sprite& s = sprite("white");
    s.color = {1, 0, 0, 1};
    draw();
    EXPECT_EQ(at({{}}), "r");
    s.color = {0, 0, 0, 0.5f};
    draw();
    EXPECT_NEAR(colorAt({}).g, 0.5f, 0.02f);
}

TEST_F(SpriteTest, AStickersEdgesLieUnderAllItsPartsButOverWhatIsBehind) {
    sprite("blue", {0, 0, 5}).object().setLocalScale({4, 4, 1});
    Object& fighter = Object::make("fighter");
    fighter.add<Sticker>();
    sprite("red", {-1, 0}, &fighter).edge = 0.5f;
    sprite("white", {1, 0}, &fighter).edge = 0.5f;
    draw();
    // Without the sticker, the second part's edge would lie on the first part.
    EXPECT_EQ(
        at({{-2.8f, 0}, {-2.3f, 0}, {-0.3f, 0}, {0.3f, 0}, {2.3f, 0}, {2.8f, 0}, {-1, 1.2f}, {-1, 1.8f}}),
        "byrwybyb");
}

TEST_F(SpriteTest, FillsItsSizeFromWhereItHangs) {
    Sprite& s = sprite("frame", {-4, 1});
    s.size = {6, 2};
    s.mode = SpriteMode::sliced;
    draw();
    // To the right and down of its upper left corner; the rim stays a fifth of a unit wide.
    EXPECT_EQ(at({{-3.9f, 0},
                  {-3.7f, 0},
                  {1.7f, 0},
                  {1.9f, 0},
                  {2.2f, 0},
                  {-1, 0.9f},
                  {-1, -0.9f},
                  {-1, -0.7f},
                  {-1, 1.2f}}),
              "rbbrwrrbw");
    s.mode = SpriteMode::tiled;
    s.size = {2.5f, 1};
    draw();
    EXPECT_EQ(at({{-3.9f, 0.5f},
                  {-3.5f, 0.5f},
                  {-3, 0.5f},
                  {-2.5f, 0.5f},
                  {-1.9f, 0.5f},
                  {-1.6f, 0.5f},
                  {-1.4f, 0.5f}}),
              "rbrbrbw");
    s.size = {0, 1};
    draw();
    EXPECT_EQ(at({{-3.9f, 0.5f}, {-4, 0.5f}}), "ww") << "an empty bar";
}

TEST_F(SpriteTest, TilesLeaveNoLineBetweenThemWhereverTheCameraIs) {
    for (int i = -3; i <= 3; ++i) sprite("tile", {static_cast<float>(i) * 2, 0});
    for (int i = 0; i < 50; ++i) {
        const float shift = static_cast<float>(i) * 0.0137f;
        camera.object().move({-0.0137f, -0.0071f, 0});
        draw();
        for (int x = 1; x < 199; ++x) {
            const float at = (static_cast<float>(x) - 99.5f) / 20;
            ASSERT_EQ(nameOf(colorAt({at, 0})), 'r') << "at " << at << " shifted by " << shift;
        }
    }
}

TEST_F(SpriteTest, AMissingPictureIsNamedAndShowsTheStandIn) {
    instantiate(resources().prefab("Broken"));
    EXPECT_TRUE(app.logged("there is no picture \"nowhere\""));
    draw();
    const Color loud = colorAt({-0.4f, 0.1f});
    EXPECT_GT(loud.r + loud.b - 2 * loud.g, 1.5f);
}

TEST_F(SpriteTest, LinesRunFromColorToColor) {
    Line& line = Object::make("line").add<Line>();
    line.start = {-3, -2, 0};
    line.end = {3, 2, 0};
    line.width = 1;
    line.startColor = {1, 0, 0, 1};
    line.endColor = {0, 0, 1, 1};
    draw();
    EXPECT_EQ(at({{-3, -2}, {3, 2}, {-3, 2}, {0, 1}}), "rbww");
    EXPECT_NEAR(colorAt({}).r, 0.5f, 0.05f);
    EXPECT_NEAR(colorAt({}).b, 0.5f, 0.05f);
}

}  // namespace
