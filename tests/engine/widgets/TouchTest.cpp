#include "common/turnAway.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Page.h"

#include <SDL2/SDL_events.h>

namespace {

using Heard = std::vector<std::string>;
Heard heard;

struct Named : Component {
    void hear(const std::string& what) { heard.push_back(object().name() + " " + what); }
};

class Stick : public Named, public TouchTarget, public DragTarget {
public:
    void touchDown(const Touch& t) override { hear("down " + std::to_string(t.finger)); }
    void touchUp(const Touch& t) override { hear("up " + std::to_string(t.finger)); }
    void touchDrag(const Touch& t) override { hear(fmt::format("drag {} {}", t.finger, t.movement.x)); }
    void touchDragEnd(const Touch&) override { hear("drag end"); }
};
const Registered<Stick> stick("Stick");

// Takes drags like a scroll view does.
class Strip : public Named, public DragTarget {
public:
    bool wantsDrag(const Touch& t) const override { return distance(t.start, t.position) > 10; }
    void touchDrag(const Touch&) override { hear("drag"); }
};
const Registered<Strip> strip("Strip");

class PageControl : public Named {
public:
    void describe(Fields& f) override {
        f.operation("OnClick", &PageControl::onClick).operation("OnClose", &PageControl::onClose);
    }
    void onClick(int which) { hear(std::to_string(which)); }
    void onClose() {
        hear("closes");
        object().destroy();
    }
};
const Registered<PageControl> control("PageControl");

struct TouchTest : testing::Test {
    TouchTest() { heard.clear(); }
    static Heard take() { return std::exchange(heard, {}); }
};

constexpr const char* twoSticks = R"json(
    {"name": "a", "components": {"Rect": {"at": "bottom left", "size": [100, 100]}, "TouchCatcher": {}, "Stick": {}}},
    {"name": "b", "components": {"Rect": {"at": "bottom right", "size": [100, 100]}, "TouchCatcher": {}, "Stick": {}}}
)json";
constexpr const char* oneButton = R"json(
    {"name": "a", "components": {"Rect": {"at": "bottom left", "size": [100, 100]}, "TouchCatcher": {}, "Stick": {},
        "Button": {"click": ["OnClick(1)", "OnClick(2)"]}, "PageControl": {}}}
)json";

TEST_F(TouchTest, EachFingerStaysWithWhoGotIt) {
    Page page(twoSticks);
    page.input.down(1, {50, 50});
    page.input.down(2, {1250, 50});
    page.frame();
    EXPECT_EQ(take(), (Heard{"a down 1", "b down 2"}));
    page.input.move(1, {60, 50});
    page.input.move(1, {700, 50});
    page.input.move(2, {1240, 50});
    page.frame();
    EXPECT_EQ(take(), (Heard{"a drag 1 650", "b drag 2 -10"})) << "movements of one frame are one";
    EXPECT_EQ(page.input.touches().size(), 2u);
    page.up(1);
    page.move(2, {1240, 60});
    EXPECT_EQ(take(), (Heard{"a up 1", "a drag end", "b drag 2 0"}));
}

TEST_F(TouchTest, AFingerLeavesWhoeverIsHiddenOrDisabled) {
    Page page(oneButton);
    Object& a = page["a"];
    Button& button = page.get<Button>("a");

    page.down(1, {50, 50});
    EXPECT_TRUE(button.isPressed());
    a.hide();
    EXPECT_FALSE(button.isPressed());
    page.move(1, {60, 60});
    a.show();
    page.move(1, {70, 60});
    page.up(1);
    EXPECT_EQ(take(), (Heard{"a down 1"}));

    page.down(1, {50, 50});
    a.hide();
    a.show();
    page.up(1);
    EXPECT_EQ(take(), (Heard{"a down 1", "a up 1"})) << "no click, though it is there again";

    page.down(1, {50, 50});
    button.setEnabled(false);
    page.up(1);
    EXPECT_EQ(take(), (Heard{"a down 1", "a up 1"}));
    button.setEnabled(true);
    page.tap("a");
    EXPECT_EQ(take(), (Heard{"a down 99", "a up 99", "a 1", "a 2"}));
}

TEST_F(TouchTest, TheTopmostGetsIt) {
    Page page(R"json(
        {"name": "first", "components": {"Rect": {"at": "bottom left", "size": [100, 100]}, "TouchCatcher": {}, "Stick": {}}},
        {"name": "second", "position": [50, 0],
         "components": {"Rect": {"at": "bottom left", "size": [100, 100]}, "TouchCatcher": {}, "Stick": {}},
         "children": [
            {"name": "label", "components": {"Rect": {"at": "left", "size": [10, 10]}, "TouchCatcher": {}}},
            {"name": "behind", "components": {"Canvas": {"order": -1}, "TouchCatcher": {}, "Stick": {}}}]},
        {"name": "notices", "components": {"Canvas": {"order": 5}}, "children": [
            {"name": "notice", "components": {"Rect": {"at": "bottom right", "size": [100, 100]}, "TouchCatcher": {}, "Stick": {}}}]},
        {"name": "page", "components": {"Rect": {"at": "right high", "size": [200, 0]}, "TouchCatcher": {}, "Stick": {}}}
    )json");
    struct Case {
        Vec2 at;
        const char* expected;
    };
    const Case cases[] = {
        {{30, 50}, "first"},    {{70, 80}, "second"},  {{52, 50}, "second"},
        {{1200, 50}, "notice"}, {{1200, 150}, "page"}, {{600, 600}, nullptr},
    };
    for (const Case& c : cases) {
        page.tap(c.at);
        const Heard expected =
            c.expected ? Heard{std::string(c.expected) + " down 99", std::string(c.expected) + " up 99"}
                       : Heard();
        EXPECT_EQ(take(), expected) << c.at.x << ", " << c.at.y;
    }
    page["second"].add<CanvasGroup>().touchable = false;
    page.tap(Vec2(70, 80));
    EXPECT_EQ(take().front(), "first down 99");
}

TEST_F(TouchTest, ADragThatSomeoneElseTakesCancelsTheClick) {
    Page page(R"json(
        {"name": "strip", "components": {"Rect": {"size": [400, 400]}, "Strip": {}, "PageControl": {}}, "children": [
            {"name": "a", "components": {"Rect": {"size": [100, 100]}, "TouchCatcher": {}, "Button": {"click": "OnClick(1)"}}}]}
    )json");
    const Vec2 at = page.middle("strip/a");
    page.down(1, at);
    page.move(1, at + Vec2(5, 0));
    EXPECT_TRUE(page.get<Button>("strip/a").isPressed());
    page.up(1);
    EXPECT_EQ(take(), (Heard{"strip 1"})) << "a finger is never quite still";

    page.down(1, at);
    page.move(1, at + Vec2(20, 0));
    EXPECT_FALSE(page.get<Button>("strip/a").isPressed());
    page.move(1, at);
    page.up(1);
    EXPECT_EQ(take(), (Heard{"strip drag", "strip drag"}));
}

TEST_F(TouchTest, AButtonClicksWhereItWasPressedAndWhileItCanBeUsed) {
    Page page(oneButton);
    page["a"].get<Stick>()->setEnabled(false);
    Button& button = page.get<Button>("a");
    page.down(1, {50, 50});
    page.move(1, {150, 50});
    EXPECT_FALSE(button.isPressed());
    page.up(1);
    EXPECT_EQ(take(), Heard());
    page.down(1, {50, 50});
    page.move(1, {150, 50});
    page.move(1, {90, 90});
    EXPECT_TRUE(button.isPressed());
    page.up(1);
    EXPECT_EQ(take(), (Heard{"a 1", "a 2"}));
    button.interactable = false;
    page.tap("a");
    button.interactable = true;
    page.canvas.add<CanvasGroup>().interactable = false;
    page.tap("a");
    EXPECT_EQ(take(), Heard());
}

TEST_F(TouchTest, AClickMayDestroyItsPage) {
    Page page(R"json(
        {"name": "page", "components": {"PageControl": {}}, "children": [
            {"name": "a", "components": {"Rect": {"size": [100, 100]}, "TouchCatcher": {}, "Button": {"click": ["page.OnClose", "OnClick(2)"]}}}]}
    )json");
    const Ref<Object> gone = &page["page"];
    page.tap("page/a");
    EXPECT_EQ(take(), (Heard{"page closes", "page 2"}));
    EXPECT_FALSE(gone);
    page.tap(Vec2(640, 360));
    EXPECT_EQ(take(), Heard());
}

TEST_F(TouchTest, DevicesGiveFingersTheMouseAndKeys) {
    Page page(twoSticks);
    const auto finger = [&](uint32_t type, SDL_FingerID id, float x) {
        SDL_Event e{};
        e.tfinger = {.type = type,
                     .timestamp = 0,
                     .touchId = 4,
                     .fingerId = id,
                     .x = x,
                     .y = 0.95f,
                     .dx = 0,
                     .dy = 0,
                     .pressure = 1,
                     .windowID = 0};
        page.input.handle(e);
    };
    const auto mouse = [&](uint32_t type, uint32_t which) {
        SDL_Event e{};
        e.type = type;
        e.button.which = which;
        e.button.button = SDL_BUTTON_LEFT;
        e.button.x = 20;
        e.button.y = 700;
        page.input.handle(e);
    };
    finger(SDL_FINGERDOWN, 1LL << 40, 0.01f);
    mouse(SDL_MOUSEBUTTONDOWN, SDL_TOUCH_MOUSEID);  // the same finger again
    finger(SDL_FINGERDOWN, 7, 0.9375f);
    page.frame();
    EXPECT_EQ(take(), (Heard{"a down 1", "b down 2"}));
    finger(SDL_FINGERMOTION, 7, 0.5f);
    finger(SDL_FINGERUP, 1LL << 40, 0.01f);
    finger(SDL_FINGERDOWN, 1LL << 41, 0.01f);
    mouse(SDL_MOUSEBUTTONDOWN, 0);
    page.frame();
    EXPECT_EQ(take(), (Heard{"b drag 2 -560", "a up 1", "a down 1", "a down 0"}));

    SDL_Event key{};
    key.type = SDL_KEYDOWN;
    key.key.keysym.scancode = SDL_SCANCODE_LEFT;
    page.input.handle(key);
    page.frame();
    EXPECT_TRUE(page.input.isHeld("Left"));
    turnAway();
    page.frame();
    EXPECT_FALSE(page.input.isHeld("Left"));
    EXPECT_EQ(take(), Heard{"a up 0"}) << "fingers on the glass are still there";
}

TEST_F(TouchTest, ScriptsTouchObjectsAndPlaces) {
    Page page(twoSticks);
    page.input.play(R"(
        # the left stick by its name, the right one by its place
        0.1 tap Canvas/a
        0.3 down 7 1230 700
        0.4 up 7
        0.5 press W
        0.6 drag Canvas/a to 70 670 in 0.05
        0.7 release W)");
    const auto until = [&](double second) {
        while (the<Clock>().unscaledSeconds() < second) page.frame();
    };
    until(0.45);
    EXPECT_EQ(take(), (Heard{"a down 1001", "a up 1001", "b down 7", "b up 7"}));
    EXPECT_FALSE(page.input.isHeld("W"));
    until(0.63);
    EXPECT_TRUE(page.input.isHeld("W"));
    EXPECT_EQ(take().front(), "a down 1002");
    until(0.75);
    EXPECT_FALSE(page.input.isHeld("W"));
    EXPECT_FALSE(page.input.isPlaying());
    EXPECT_EQ(heard.back(), "a drag end");
}

TEST(BoundEventTest, MistakesAreNamedWithTheirPlace) {
    const std::string wrong = R"json({"name": "page", "children": [
        {"components": {"Button": {"click": "OnClik(1)"}}},
        {"components": {"Button": {"click": "pgae.OnClick"}}},
        {"components": {"Button": {"click": 3}}}]})json";
    TestApp app(std::vector<TestApp::File>{{"Prefabs/Wrong.json", wrong}});
    resources().prefab("Prefabs/Wrong");
    EXPECT_TRUE(app.logged("Wrong.json:2: nobody there has an operation \"OnClik\""));
    EXPECT_TRUE(app.logged("Wrong.json:3: there is no object \"pgae\""));
    EXPECT_TRUE(
        app.logged("Wrong.json:4: a call like \"Settings.OnClickTab(2)\" belongs here, not a whole number"));
}

}  // namespace
