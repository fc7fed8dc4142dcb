#include "engine/widgets/Page.h"

namespace {

void expectBox(const Box& box, Box expected) {
    const float far = std::max(distance(box.min, expected.min), distance(box.max, expected.max));
    EXPECT_LT(far, 1e-3f) << box.min.x << ", " << box.min.y << " to " << box.max.x << ", " << box.max.y;
}

TEST(RectTest, TemplatesPlaceWidgetsByWordsAndMargins) {
    struct Case {
        const char* rect;
        Box expected;
    };
    const Case cases[] = {
        {R"("at": "top left", "margin": 24, "size": [72, 60])", {{24, 636}, {96, 696}}},
        {R"("at": "bottom right", "margin": [24, 10], "size": [72, 60])", {{1184, 10}, {1256, 70}}},
        {R"("at": "fill")", {{0, 0}, {1280, 720}}},
        {R"("at": "fill", "margin": [10, 20, 30, 40])", {{10, 40}, {1250, 700}}},
        {R"("at": "top wide", "margin": 10, "size": [5, 50])", {{10, 660}, {1270, 710}}},
        {R"("at": "left high", "size": [100, 0])", {{0, 0}, {100, 720}}},
        {R"("size": [100, 50])", {{590, 335}, {690, 385}}},
        {R"("at": "left", "pivot": [0.5, 0.5], "size": [100, 50])", {{-50, 335}, {50, 385}}},
        {R"("at": [0.25, 0, 0.75, 0.5])", {{320, 0}, {960, 360}}},
        {R"("at": "top left", "margin": "$space.margin", "size": [10, 10])", {{24, 686}, {34, 696}}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.rect);
        Page page(std::string(R"({"name": "it", "components": {"Rect": {)") + c.rect + "}}}");
        expectBox(page.onScreen("it"), c.expected);
    }
}

TEST(RectTest, FollowsItsParentAlsoWhileHiddenAndThroughObjectsWithoutRect) {
    Page page(R"({"name": "panel", "shown": false, "components": {"Rect": {"size": [400, 200]}}, "children": [
        {"name": "group", "children": [
            {"name": "corner", "position": [-5, 5], "components": {"Rect": {"at": "bottom right", "size": [10, 10]}}},
            {"name": "back", "components": {"Rect": {"at": "fill", "margin": 10}}}]}]})");
    expectBox(page.onScreen("panel/group/corner"), {{825, 265}, {835, 275}});
    page.get<Rect>("panel").setSize({600, 200});
    expectBox(page.onScreen("panel/group/corner"), {{925, 265}, {935, 275}});
    EXPECT_EQ(page.get<Rect>("panel/group/back").size(), Vec2(580, 180));
    page["panel/group/corner"].move({-100, 0});
    page.get<Rect>("panel").setWidth(400);
    expectBox(page.onScreen("panel/group/corner"), {{725, 265}, {735, 275}});
}

TEST(RectTest, AnchorsAndPivotChangeWithoutMovingIt) {
    Page page(
        R"({"name": "stick", "position": [100, 50], "scale": [2, 2, 1], "components": {"Rect": {"at": "left", "size": [160, 160]}},
        "children": [{"name": "knob", "components": {"Rect": {"size": [80, 80]}}}]})");
    Rect& stick = page.get<Rect>("stick");
    const Box before = page.onScreen("stick"), knob = page.onScreen("stick/knob");
    stick.setPivot({1, 0});
    stick.setAnchors({0, 0});
    expectBox(page.onScreen("stick"), before);
    expectBox(page.onScreen("stick/knob"), knob);
    EXPECT_EQ(stick.anchored(), Vec2(420, 250));
    stick.setAnchors({0, 0}, {1, 1});
    expectBox(page.onScreen("stick"), before);
    page.showOn(1600, 720);
    EXPECT_FLOAT_EQ(stick.size().x, 480) << "from now on it stretches";
}

TEST(RectTest, ScreensOfOtherShapesShowMoreAndKeepTheNotchClear) {
    Page page(R"({"name": "right", "components": {"Rect": {"at": "top right", "size": [10, 10]}}},
        {"name": "seen", "components": {"Rect": {"at": "fill", "safe": true}}})");
    struct Case {
        int width, height;
        Vec2 size;
    };
    for (const Case c : {Case{1600, 720, {1600, 720}},
                         {960, 720, {1280, 960}},
                         {960, 540, {1280, 720}},
                         {2560, 1440, {1280, 720}}}) {
        page.showOn(c.width, c.height);
        EXPECT_EQ(the<Screen>().size(), c.size);
        expectBox(page.onScreen("right"), {c.size - Vec2(10, 10), c.size});
    }
    the<Screen>().setHidden({100, 0, 0, 40});
    expectBox(page.onScreen("seen"), {{50, 20}, {1280, 720}});
    EXPECT_EQ(the<Screen>().toUnits({0, 1440}), Vec2(0, 0));
    EXPECT_EQ(the<Screen>().toPixels({1280, 720}), Vec2(2560, 0));
}

TEST(RectTest, NewParentsTakeEffectAtOnceAndCopiesKeepRunTimeValues) {
    Page page(R"({"name": "small", "components": {"Rect": {"at": "bottom left", "size": [100, 100]}}},
        {"name": "it", "components": {"Rect": {"at": "top right", "size": [10, 10]}}})");
    Object& it = page["it"];
    it.setParent(&page["small"], Object::Keep::local);
    expectBox(page.onScreen("small/it"), {{90, 90}, {100, 100}});
    it.setParent(&page.canvas);
    expectBox(page.onScreen("it"), {{90, 90}, {100, 100}});
    EXPECT_EQ(it.get<Rect>()->anchored(), Vec2(-1180, -620));

    it.get<Rect>()->setSize({20, 20});
    it.move({-5, 0});
    Object* copy = instantiate(&it, &page["small"]);
    copy->setName("copy");
    EXPECT_EQ(copy->get<Rect>()->size(), Vec2(20, 20));
    EXPECT_EQ(copy->get<Rect>()->anchored(), Vec2(-1185, -620));
}

}  // namespace
