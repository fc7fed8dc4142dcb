#include "engine/widgets/DropDown.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Page.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Toggle.h"

#include <SDL2/SDL.h>

namespace {

using Heard = std::vector<std::string>;
Heard heard;
Heard take() {
    return std::exchange(heard, {});
}

// Hears what templates bind.
class Listener : public Component {
public:
    void describe(Fields& f) override {
        f.operation("Toggled", &Listener::toggled)
            .operation("Number", &Listener::number)
            .operation("Words", &Listener::words);
    }
    void toggled(bool on) { heard.push_back(on ? "on" : "off"); }
    void number(float value) { heard.push_back(fmt::format("{}", value)); }
    void words(const std::string& text) { heard.push_back(text); }
};
const Registered<Listener> listener("Listener");

struct ControlsTest : testing::Test {
    ControlsTest() { heard.clear(); }
};

struct Choices : Page {
    Choices()
        : Page(R"json(
        {"name": "group", "components": {"Rect": {"at": "fill"}, "Row": {}, "ToggleGroup": {}}, "children": [
            {"name": "a", "components": {"Rect": {"size": [100, 100]}, "TouchCatcher": {}, "Toggle": {"on": true, "group": ".."}}},
            {"name": "b", "components": {"Rect": {"size": [100, 100]}, "TouchCatcher": {}, "Toggle": {"group": "..", "mark": "./mark"}},
             "children": [{"name": "mark"}]},
            {"name": "c", "components": {"Rect": {"size": [100, 100]}, "TouchCatcher": {}, "Toggle": {}}}]}
    )json") {
        frame();
        for (const char* name : {"a", "b", "c"})
            toggle(name).changed.add(&toggle(name), [this, name](bool on) {
                heard.push_back(std::string(name) + (on ? " on" : " off") +
                                (toggle("b").isOn() ? ", b is on" : ""));
            });
    }
    Toggle& toggle(const std::string& name) { return get<Toggle>("group/" + name); }
    ToggleGroup& group() { return get<ToggleGroup>("group"); }
};

TEST_F(ControlsTest, OfAGroupTheOthersReportFirst) {
    Choices page;
    EXPECT_FALSE(page["group/b/mark"].ownFlag());
    page.tap("group/b");
    EXPECT_EQ(take(), (Heard{"a off, b is on", "b on, b is on"}));
    EXPECT_TRUE(page["group/b/mark"].ownFlag());
    page.tap("group/b");
    page.toggle("b").setOn(true);
    EXPECT_EQ(take(), Heard()) << "the last one stays on, and equal values are no news";
    page.toggle("c").setOn(true);
    page.toggle("c").setGroup(&page.group());
    page.toggle("a").setOn(true);
    EXPECT_EQ(take(), (Heard{"c on, b is on", "b off", "c off", "a on"}));
    page.group().allOff = true;
    page.tap("group/a");
    EXPECT_EQ(page.group().chosen(), nullptr);
}

TEST_F(ControlsTest, AGroupHoldsAlsoWhileItsPageIsHidden) {
    Choices page;
    Object* copy = copyAsTemplate(&page["group"]);
    copy->hide();
    Object* hidden = instantiate(copy, &page.canvas);
    hidden->find("b")->get<Toggle>()->setOn(true);
    EXPECT_FALSE(hidden->find("a")->get<Toggle>()->isOn());
    EXPECT_TRUE(page.toggle("a").isOn());
    hidden->show();
    EXPECT_EQ(hidden->get<ToggleGroup>()->chosen(), hidden->find("b")->get<Toggle>());
    delete copy;
}

TEST_F(ControlsTest, ASliderReportsChangesOfTouchesAndOfCode) {
    Page page(R"json(
        {"name": "slider", "components": {"Rect": {"at": "bottom left", "size": [200, 50]}, "TouchCatcher": {}, "Listener": {},
            "Slider": {"max": 10, "whole": true, "value": 10, "knob": "./knob", "bar": "./bar", "changed": "Number"}}, "children": [
            {"name": "bar", "components": {"Image": {}}},
            {"name": "knob", "components": {"Rect": {"at": "left", "pivot": [0.5, 0.5], "size": [20, 20]}}}]}
    )json");
    Slider& slider = page.get<Slider>("slider");
    EXPECT_EQ(page.middle("slider/knob"), Vec2(200, 25));
    slider.setValue(10);
    EXPECT_EQ(take(), Heard());
    slider.setValue(4.4f);
    EXPECT_EQ(take(), Heard{"4"});
    EXPECT_FLOAT_EQ(page.get<Image>("slider/bar").fill, 0.4f);
    page.down(1, {100, 25});
    page.move(1, {119, 80});
    page.move(1, {121, 80});
    page.move(1, {900, 80});
    EXPECT_EQ(take(), (Heard{"5", "6", "10"}));
    EXPECT_EQ(page.middle("slider/knob"), Vec2(200, 25));
}

TEST_F(ControlsTest, ADropDownReportsOnlyWhatThePlayerPicks) {
    Page page(R"json(
        {"name": "it", "from": "Prefabs/DropDown", "components": {"Listener": {},
            "DropDown": {"options": ["Gentle", "Fair", "Merciless"], "changed": "Number"}}}
    )json");
    DropDown& it = page.get<DropDown>("it");
    it.setValue(1);
    EXPECT_EQ(page.get<Text>("it/label").shown(), "Fair");
    page.tap("it");
    EXPECT_TRUE(it.isOpen());
    page.frame();
    const auto items = [&] { return page["it/list/items"].children(); };
    ASSERT_EQ(items().size(), 4u);
    page.tap(items()[3]->toWorld(Rect::boxOf(*items()[3]).center()));
    EXPECT_EQ(take(), Heard{"2"});
    EXPECT_FALSE(it.isOpen());
    page.tap("it");
    page.tap(Vec2(5, 5));
    EXPECT_FALSE(it.isOpen());
    EXPECT_EQ(take(), Heard());
    EXPECT_EQ(it.value(), 2);
}

TEST_F(ControlsTest, ATextFieldCountsLikeNamesAndSettlesWithAFilter) {
    Page page(R"json(
        {"name": "field", "components": {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "Listener": {},
            "TextField": {"limit": 6, "placeholder": "./empty", "ended": "Words", "confirmed": "Number(1)"}}, "children": [{"name": "empty"}]}
    )json");
    TextField& field = page.get<TextField>("field");
    field.changed.add(&field, [&](const std::string& text) {
        heard.push_back(text);
        if (const size_t bad = text.find("duck"); bad != text.npos)
            field.setText(std::string(text).replace(bad, 4, "*"));
    });
    page.input.type("nobody listens");
    page.frame();
    page.tap("field");
    EXPECT_TRUE(field.isEdited());
    page.input.press("W");
    page.input.type("an");
    page.frame();
    EXPECT_FALSE(page.input.isHeld("W")) << "who writes doesn't steer";
    page.input.type("duck");
    page.frame();
    EXPECT_EQ(take(), (Heard{"an", "anduck", "an*"}));
    EXPECT_FALSE(page["field/empty"].ownFlag());

    for (const char* key : {"Home", "Right", "Delete", "Backspace", "Backspace"}) page.input.press(key);
    page.input.type("\xF0\x9F\xA6\x86");  // a duck of two units
    page.frame();
    EXPECT_EQ(field.text(), "\xF0\x9F\xA6\x86*");
    page.input.type("1234");
    page.frame();
    EXPECT_EQ(field.text(), "\xF0\x9F\xA6\x86*") << "seven units don't fit";
    take();
    page.tap(Vec2(5, 5));
    EXPECT_FALSE(field.isEdited());
    EXPECT_EQ(take(), Heard{field.text()});
    for (const auto& [key, said] :
         {std::pair("Escape", Heard{field.text()}), {"Return", Heard{field.text(), "1"}}}) {
        page.tap("field");
        page.input.press(key);
        page.frame();
        EXPECT_FALSE(field.isEdited());
        EXPECT_EQ(take(), said) << key;
    }
}

TEST_F(ControlsTest, WhatOtherProgramsCopyWronglyIsStillText) {
    Page page(
        R"json({"name": "field", "components": {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "TextField": {}}})json");
    page.tap("field");
    page.input.type("M\xFCller \xF4\x90\x80\x80");
    page.frame();
    EXPECT_EQ(page.get<TextField>("field").text(), "M\uFFFDller \uFFFD");
}

TEST_F(ControlsTest, OfAPastedTextThatIsTooLongAsMuchAsFitsIsTaken) {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "dummy", SDL_HINT_OVERRIDE);
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_SetClipboardText("Max\r\nimilian");
    Page page(R"json(
        {"name": "field", "components": {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "TextField": {"limit": 6}}}
    )json");
    TextField& field = page.get<TextField>("field");
    field.setText("Anna");
    page.tap("field");
    for (const auto& [key, wanted] :
         {std::pair("V", "Maximi"), {"V", "Maximi"}, {"Backspace", "Maxim"}, {"V", "MaximM"}}) {
        page.input.press("Left Ctrl");
        page.input.press(key);
        page.frame();
        EXPECT_EQ(field.text(), wanted);
    }
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

TEST_F(ControlsTest, WhatIsTypedFirstTakesThePlaceOfAFieldsText) {
    Page page(R"json(
        {"name": "field", "components": {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "TextField": {"limit": 6}}}
    )json");
    TextField& field = page.get<TextField>("field");
    for (const auto& [key, wanted] :
         {std::pair("Left Shift", "xy"), {"Backspace", "xy"}, {"Right", "Annaxy"}, {"Left", "xyAnna"}}) {
        field.setText("Anna");
        page.tap("field");
        page.input.press(key);
        for (const char* letter : {"x", "y"}) page.input.type(letter);
        page.frame();
        EXPECT_EQ(field.text(), wanted) << key;
        field.endEdit();
    }
}

TEST_F(ControlsTest, WhoseWordIsFilteredGoesOnRightBehindIt) {
    Page page(R"json(
        {"name": "field", "components": {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "TextField": {}}}
    )json");
    TextField& field = page.get<TextField>("field");
    field.changed.add(&field, [&](const std::string& text) {
        if (const size_t bad = text.find("duck"); bad != text.npos)
            field.setText(std::string(text).replace(bad, 4, "*"));
    });
    for (const auto& [there, typed] : {std::pair(" Anna", "duck"), {"uck Anna", "d"}}) {
        field.setText(there);
        page.tap("field");
        page.input.press("Home");
        for (const char* part : {typed, "s"}) page.input.type(part);
        page.frame();
        EXPECT_EQ(field.text(), "*s Anna") << typed;
        field.endEdit();
    }
}

TEST_F(ControlsTest, CtrlASelectsAllEvenWhenBothKeysAreUpAgainWithinTheFrame) {
    Page page(R"json(
        {"name": "field", "components": {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "TextField": {}}}
    )json");
    page.tap("field");
    page.input.type("Bob");
    for (const char* key : {"Left Ctrl", "A"}) page.input.press(key);
    for (const char* key : {"A", "Left Ctrl"}) page.input.release(key);
    page.input.type("Al");
    page.input.press("A");
    page.input.type("a");
    page.frame();
    EXPECT_EQ(page.get<TextField>("field").text(), "Ala");
}

// Or an input method would take the letters that steer a fight.
TEST_F(ControlsTest, LettersMakeWordsOnlyWhileSomebodyWrites) {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "dummy", SDL_HINT_OVERRIDE);
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_StartTextInput();  // as on a desktop
    const std::pair<const char*, std::function<void(Page&)>> ends[] = {
        {"the return key", [](Page& page) { page.input.press("Return"); }},
        {"a touch elsewhere", [](Page& page) { page.tap(Vec2(5, 5)); }},
        {"its dialog closes", [](Page& page) { page["dialog"].destroy(); }},
        {"its dialog is hidden", [](Page& page) { page["dialog"].hide(); }},
        {"another scene", [](Page&) { the<World>().unload(); }}};
    for (const auto& [end, make] : ends) {
        Page page(R"json({"name": "dialog", "children": [
            {"name": "field", "components": {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "TextField": {}}},
            {"name": "next", "components": {"Rect": {"at": "top", "size": [200, 50]}, "TouchCatcher": {}, "TextField": {}}}]})json");
        EXPECT_FALSE(SDL_IsTextInputActive()) << "at the start, after " << end;
        for (const char* field : {"dialog/field", "dialog/next"}) {
            page.tap(field);
            EXPECT_TRUE(SDL_IsTextInputActive()) << field;
        }
        make(page);
        page.frame();
        EXPECT_FALSE(SDL_IsTextInputActive()) << end;
    }
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

TEST_F(ControlsTest, TextsFollowTheLanguage) {
    Page page(R"json({"name": "it", "components": {"Text": {"key": "UI/OK"}}})json");
    Text& text = page.get<Text>("it");
    EXPECT_EQ(text.shown(), "UI/OK") << "a key without a text is shown itself";
    text.setKey("{0} of {1}", 3, 4);
    EXPECT_EQ(text.shown(), "3 of 4");
    text.set("{0}");
    EXPECT_EQ(text.shown(), "{0}");
}

TEST_F(ControlsTest, PiecesPopInWheneverTheyAreShown) {
    Page page(R"json({"name": "page", "components": {"PopIn": {}}, "children": [
        {"name": "a", "scale": [2, 2, 1]}, {"name": "b"}]})json");
    const auto wait = [&](int frames) {
        for (int i = 0; i < frames; ++i) page.frame();
    };
    the<Clock>().setStopped(true);
    for (int round = 0; round < 2; ++round) {
        EXPECT_FLOAT_EQ(page["page/a"].localScale().x, 1.8f);
        EXPECT_EQ(page.get<CanvasGroup>("page/b").alpha, 0);
        wait(5);
        EXPECT_GT(page["page/a"].localScale().x, page["page/b"].localScale().x * 2);
        page["page"].hide();
        page["page"].show();
    }
    wait(20);
    EXPECT_EQ(page["page/a"].localScale(), Vec3(2, 2, 1));
    EXPECT_EQ(page.get<CanvasGroup>("page/b").alpha, 1);
}

// ---- lists

constexpr const char* list = R"json(
    {"name": "list", "components": {"Rect": {"at": "bottom left", "size": [100, 300]}, "ScrollView": {"content": "./content"}}, "children": [
        {"name": "content", "components": {"Rect": {"at": "top wide"}, "Column": {"fill": true}, "FitContent": {"wide": false}}, "children": [
            {"name": "a", "components": {"Rect": {"size": [0, 200]}, "TouchCatcher": {}, "Listener": {}, "Button": {"click": "Number(1)"}}},
            {"name": "b", "components": {"Rect": {"size": [0, 200]}, "TouchCatcher": {}, "Listener": {}, "Button": {"click": "Number(2)"}}},
            {"name": "c", "components": {"Rect": {"size": [0, 200]}, "TouchCatcher": {}, "Listener": {}, "Button": {"click": "Number(3)"}}}]}]}
)json";

TEST_F(ControlsTest, AListScrollsAndComesBackFromItsEnds) {
    Page page(list);
    page.frame();
    ScrollView& view = page.get<ScrollView>("list");
    const auto top = [&] { return page.onScreen("list/content").max.y; };
    const auto rest = [&] {
        for (int i = 0; i < 120; ++i) page.frame();
    };
    EXPECT_EQ(top(), 300);
    EXPECT_EQ(view.place().y, 1);
    page.down(1, {50, 250});
    page.move(1, {50, 150});
    EXPECT_NEAR(top(), 260, 0.1) << "past its end it resists";
    page.up(1);
    rest();
    EXPECT_NEAR(top(), 300, 0.1);
    page.down(1, {50, 100});
    for (float y = 100; y <= 220; y += 20) page.move(1, {50, y});
    EXPECT_NEAR(top(), 420, 0.1);
    page.up(1);
    page.frame();
    EXPECT_GT(top(), 430) << "it glides on";
    rest();
    EXPECT_NEAR(top(), 600, 0.1) << "and stops at its end";
    view.setPlace({0, 0.5f});
    EXPECT_NEAR(top(), 450, 0.1);
    EXPECT_EQ(take(), Heard());
    page.input.wheel({50, 50}, {0, 1});
    page.frame();
    EXPECT_LT(top(), 450);
}

// Lets go of it while it follows by so much in each frame.
void flick(Page& page, float units) {
    page.down(1, {50, 120});
    for (float way = units; way <= 100; way += units) page.move(1, {50, 120 + way});
    page.up(1);
}

TEST_F(ControlsTest, WhileAListRunsATapInItOnlyStopsIt) {
    struct Case {
        float units;
        int frames;  // after it was let go
        Vec2 at;
        Heard first, second;
    };
    const Case cases[] = {
        {20, 1, {50, 150}, {}, {"2"}},
        {20, 1, {50, 280}, {"9"}, {"9"}},  // what lies over it isn't in it
        {5, 50, {50, 150}, {"2"}, {"2"}},  // who sees it creep can aim
    };
    for (const Case& c : cases) {
        Page page(std::string(list) + R"json(, {"name": "fixed", "position": [0, 250], "components":
            {"Rect": {"at": "bottom left", "size": [100, 50]}, "TouchCatcher": {}, "Listener": {}, "Button": {"click": "Number(9)"}}})json");
        const auto top = [&] { return page.onScreen("list/content").max.y; };
        page.frame();
        flick(page, c.units);
        for (int i = 1; i < c.frames; ++i) page.frame();
        const float before = top();
        page.frame();
        EXPECT_GT(top(), before);
        page.tap(c.at);
        EXPECT_EQ(take(), c.first);
        page.tap(c.at);
        EXPECT_EQ(take(), c.second);
    }
}

TEST_F(ControlsTest, AFingerThatStopsAListCanPushItOnButNothingInIt) {
    Page page(list);
    const Slider& slider = page["list/content/b"].add<Slider>();
    page.frame();
    flick(page, 20);
    page.down(1, {50, 150});
    const float top = page.onScreen("list/content").max.y;
    page.move(1, {50, 130});
    EXPECT_NEAR(page.onScreen("list/content").max.y, top - 20, 0.1);
    EXPECT_EQ(slider.value(), 0);
}

TEST_F(ControlsTest, OnlyWhatShowsOfAListCanBeTouched) {
    Page page(list);
    page.frame();
    page.tap(Vec2(50, 150));
    page.tap(Vec2(50, 50));
    EXPECT_EQ(take(), (Heard{"1", "2"}));
    page.get<ScrollView>("list").setPlace({0, 0});
    for (int i = 0; i < 40; ++i) page.frame();  // or it would be a double tap
    page.tap(Vec2(50, 50));
    page.tap(Vec2(50, 350));
    EXPECT_EQ(take(), Heard{"3"});
}

TEST_F(ControlsTest, ADoubleTapIsOnlyForTheFirstWidget) {
    Page page(list);
    const auto wait = [&](int frames) {
        for (int i = 0; i < frames; ++i) page.frame();
    };
    page.frame();
    page.tap(Vec2(50, 50));
    page.get<ScrollView>("list").setPlace({0, 0});
    page.tap(Vec2(50, 50));
    EXPECT_EQ(take(), Heard{"2"});
    wait(20);
    page.input.down(1, Vec2(50, 50)), page.input.up(1);
    page.app.app->frame(0.25f);
    EXPECT_EQ(take(), Heard()) << "it came while the page was made";
    page.tap(Vec2(50, 50));
    EXPECT_EQ(take(), Heard{"3"});

    page.get<ScrollView>("list").setPlace({0, 1});
    wait(31);
    page.tap(Vec2(50, 50));
    EXPECT_EQ(take(), Heard()) << "half a second later";
    wait(5);
    page.tap(Vec2(50, 50));
    EXPECT_EQ(take(), Heard{"2"}) << "two calm taps";
}

TEST_F(ControlsTest, ASwipeRightAfterATapPushesTheListButNothingInIt) {
    Page page(list);
    const Slider& slider = page["list/content/c"].add<Slider>();
    page.frame();
    page.tap(Vec2(50, 50));
    page.get<ScrollView>("list").setPlace({0, 0});
    page.down(1, {50, 50});
    page.move(1, {50, 30});
    EXPECT_NEAR(page.onScreen("list/content").max.y, 580, 0.1);
    EXPECT_EQ(slider.value(), 0);
}

TEST_F(ControlsTest, ADoubleTapLeavesTheFieldAloneThatItHasOpened) {
    Page page(std::string(list) + R"json(, {"name": "field", "components":
        {"Rect": {"at": "top", "size": [200, 50]}, "TouchCatcher": {}, "TextField": {}}})json");
    page.frame();
    page.tap(Vec2(50, 50));
    page.get<ScrollView>("list").setPlace({0, 0});
    page.get<TextField>("field").edit();
    page.tap(Vec2(50, 50));
    page.input.type("Ala");
    page.frame();
    EXPECT_EQ(page.get<TextField>("field").text(), "Ala");
}

TEST_F(ControlsTest, TheSecondClickIntoAFieldLetsOneWriteOn) {
    for (const bool tookKeysBefore : {false, true}) {
        Page page(R"json({"name": "field", "components":
            {"Rect": {"size": [200, 50]}, "TouchCatcher": {}, "TextField": {"text": "Ann"}}})json");
        TextField& field = page.get<TextField>("field");
        if (tookKeysBefore) field.editByKeys();
        field.endEdit();
        for (int click = 0; click < 2; ++click) {
            page.tap("field");
            for (int i = 0; i < 30; ++i) page.frame();
        }
        page.input.type("a");
        page.frame();
        EXPECT_EQ(field.text(), "Anna") << tookKeysBefore;
    }
}

TEST_F(ControlsTest, AKeyThatIsStillHeldWritesNothingIntoAFieldThatOpens) {
    Page page(R"json({"name": "field", "components": {"Rect": {}, "TextField": {"text": "Ann"}}})json");
    const auto write = [&page](const char* key, const char* letter) {
        page.input.press(key);
        page.input.type(letter);
        page.frame();
    };
    page.input.press("Left Shift");
    write("D", "D");
    page.get<TextField>("field").edit();
    write("D", "D");  // as a keyboard repeats it
    EXPECT_EQ(page.get<TextField>("field").text(), "Ann");
    write("E", "E");
    page.input.release("D");
    write("D", "D");
    EXPECT_EQ(page.get<TextField>("field").text(), "ED");
}

TEST_F(ControlsTest, QuickTapsOnNeighboursAllCount) {
    Choices page;
    const Box b = page.onScreen("group/b");
    page.tap(Vec2(b.max.x - 5, b.center().y));
    page.tap(Vec2(b.max.x + 5, b.center().y));
    EXPECT_EQ(take(), (Heard{"a off, b is on", "b on, b is on", "c on, b is on"}));
}

TEST_F(ControlsTest, ItsPlaceIsKnownAtOnceAlsoWhileHidden) {
    Page page(std::string(list).insert(std::string(list).find("\"name\""), "\"shown\": false, "));
    page.get<ScrollView>("list").setPlace({0, 0});
    EXPECT_NEAR(page.onScreen("list/content/c").min.y, 0, 0.1);
}

}  // namespace
