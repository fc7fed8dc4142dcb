#include "engine/sound/Sounds.h"
#include "engine/widgets/Control.h"
#include "engine/widgets/PopIn.h"
#include "engine/widgets/WidgetCanvas.h"
#include "screens/ScreenTest.h"
#include "screens/framework/ButtonRebound.h"
#include "screens/framework/Effect.h"
#include "screens/framework/SafeButton.h"
#include "screens/framework/StartButton.h"

using UI::Common::Effect;

namespace {

struct ButtonsTest : testing::Test, ScreenTest {
    Object& button = Object::make("button");
    int calls = 0;
    void rebound() {
        Effect::rebound(&button, [this] { ++calls; });
    }
};

TEST_F(ButtonsTest, APressDipsTheButtonAndRunsItsCallOnce) {
    button.setLocalScale({2, 2, 1});
    the<Clock>().setStopped(true);
    float smallest = 2;
    for (int i = 0; i < 20; ++i) {
        rebound();
        if (i > 10) break;  // impatient fingers
        seconds(0.016f);
        smallest = std::min(smallest, button.localScale().x);
        EXPECT_EQ(calls, 0);
    }
    seconds(0.3f);
    EXPECT_NEAR(smallest, 1.9f, 0.02f);
    EXPECT_EQ(button.localScale(), Vec3(2, 2, 1));
    EXPECT_EQ(calls, 1);
}

TEST_F(ButtonsTest, APressIsHeardUnlessItDoesNothingOrIsHeardByItself) {
    const struct {
        const char *widget, *sound;
        bool isUsable = true;
    } cases[] = {{"Widgets/IconButton", "click"},
                 {"Widgets/Toggle", "toggle"},
                 {"Widgets/DropDown", "click"},
                 {"Duel/ControlsButton", ""},
                 {"Widgets/AccentButton", "click", false}};
    for (const auto& c : cases) {
        Object& widget = page((std::string("Prefabs/") + c.widget).c_str());
        widget.get<Control>()->interactable = c.isUsable;
        const size_t before = the<Sounds>().played().size();
        tap(widget);
        const bool isHeard = the<Sounds>().played().size() > before;
        EXPECT_EQ(isHeard ? the<Sounds>().played().back().sound->name() : "", c.isUsable ? c.sound : "")
            << c.widget;
        widget.destroy();
        seconds(0.3f);  // the next one comes under the finger
    }
}

TEST_F(ButtonsTest, OfTwoPressedTogetherOnlyTheFirstCounts) {
    Object& other = Object::make("other");
    int others = 0;
    rebound();
    seconds(0.15f);
    Effect::rebound(&other, [&] { ++others; });
    seconds(0.5f);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(others, 0);
    Effect::rebound(&other, [&] { ++others; });
    other.hide();
    seconds(0.5f);
    EXPECT_EQ(others, 0) << "its page was left";
}

TEST_F(ButtonsTest, ASafeButtonRestsForHalfASecond) {
    button.add<SafeButton>();
    for (const auto& [wait, expected] : {std::pair{0.3f, 1}, {0.3f, 1}, {0.3f, 2}}) {
        rebound();
        seconds(wait);
        EXPECT_EQ(calls, expected);
    }
}

TEST_F(ButtonsTest, OnePressedWhileItPopsInStillGrowsToItsSize) {
    Object& page = Object::make("page");
    button.setParent(&page);
    page.add<PopIn>();
    seconds(0.05f);
    ASSERT_LT(button.localScale().x, 1);
    rebound();
    seconds(0.5f);
    EXPECT_EQ(button.localScale(), Vec3(1, 1, 1));
    EXPECT_EQ(calls, 1);
}

TEST_F(ButtonsTest, TheStartButtonStaysDownForAMomentOfTheGame) {
    Object* canvas = &Object::make("Canvas");
    canvas->add<WidgetCanvas>();
    Object* start = instantiate(resources().prefab("Prefabs/Widgets/StartButton"), canvas);
    start->get<StartButton>()->goEvent.add(start->get<StartButton>(), [this] { ++calls; });
    const Vec3 label = start->find("label")->localPosition();
    the<Clock>().setStopped(true);
    tap("Canvas/start");
    tap("Canvas/start");
    EXPECT_EQ(calls, 0) << "the clock stands still";
    EXPECT_TRUE(start->find("down")->isShown());
    EXPECT_LT(start->find("label")->localPosition().y, label.y);
    the<Clock>().setStopped(false);
    seconds(0.4f);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(start->find("down")->isShown());
    EXPECT_EQ(start->find("label")->localPosition(), label);
    tap("Canvas/start");
    canvas->hide();
    seconds(0.4f);
    EXPECT_EQ(calls, 1) << "the page was left meanwhile";
}

}  // namespace
