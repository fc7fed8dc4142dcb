// The small widgets that pages can use, as the gallery has them.
#include "engine/device/Device.h"
#include "engine/store/Language.h"
#include "screens/ScreenTest.h"
#include "screens/framework/ScreenFixedSize.h"
#include "screens/settings/SettingToggle.h"

namespace {

struct SmallWidgetsTest : testing::Test, ScreenTest {
    SmallWidgetsTest() {
        the<World>().load("WidgetGallery");
        app->frame(0);
    }
    ~SmallWidgetsTest() override { EXPECT_EQ(log, std::vector<std::string>()); }
    static Object& widget(const std::string& path) { return *find("Canvas/page/buttons/" + path); }
};

TEST_F(SmallWidgetsTest, APanelGrowsWhileTheClockStandsAndOnlyThenHasItsVeil) {
    the<Clock>().setStopped(true);
    EXPECT_NEAR(widget("languages/panel").localScale().x, 0.2f, 0.01f);
    seconds(0.1f);
    EXPECT_FALSE(sees("Canvas/page/buttons/languages/veil"));
    seconds(0.2f);
    EXPECT_EQ(widget("languages/panel").localScale().x, 1);
    EXPECT_TRUE(sees("Canvas/page/buttons/languages/veil"));
}

TEST_F(SmallWidgetsTest, AnArrowBobsBetweenItsPlaceAndTwentyAbove) {
    const Object& arrow = widget("small/hint/arrow");
    const float rest = arrow.localPosition().y;
    for (const float height : {10.0f, 20.0f, 10.0f, 0.0f, 10.0f}) {
        seconds(0.5f);
        EXPECT_NEAR(arrow.localPosition().y - rest, height, 1);
    }
}

TEST_F(SmallWidgetsTest, LanguagesWithoutAPlaceAndSizeOfTheirOwnTakeTheChinese) {
    const Rect& panel = *widget("languages/panel").get<Rect>();
    for (const auto& [language, x, width] :
         {std::tuple{"Traditional", 90, 120}, {"Korean", -90, 100}, {"English", 0, 260}}) {
        the<Language>().set(language);
        EXPECT_EQ(panel.anchored().x, x) << language;
        EXPECT_EQ(panel.size().x, width) << language;
    }
}

TEST_F(SmallWidgetsTest, AButtonBringsACellToTheMiddleOfItsList) {
    seconds(1);
    const Object& window = *find("Canvas/page/right/board/scroll");
    const auto offMiddle = [&] { return window.find("content/7")->position().y - window.position().y; };
    ASSERT_LT(offMiddle(), -100);
    tap(widget("small/find"));
    EXPECT_NEAR(offMiddle(), 0, 1);
}

TEST_F(SmallWidgetsTest, ASettingHasAnEventAndAFaceForEachState) {
    seconds(1);
    Object& toggle = widget("small/sound");
    std::string heard;
    toggle.get<SettingToggle>()->on.add(&toggle, [&] { heard += "on "; });
    toggle.get<SettingToggle>()->off.add(&toggle, [&] { heard += "off "; });
    for (const bool isOn : {true, false}) {
        tap(toggle);
        EXPECT_EQ(toggle.find("icon")->isShown(), isOn);
        EXPECT_EQ(toggle.find("off")->isShown(), !isOn);
    }
    EXPECT_EQ(heard, "on off ");
}

TEST_F(SmallWidgetsTest, ATabletIsKnownByTheBeginningOfItsName) {
    for (const auto& [name, isTablet] : {std::pair{" iPad7,5", true}, {"my ipad", false}, {"", false}}) {
        the<Device>().name = name;
        EXPECT_EQ(ScreenFixedSize::isIpad(), isTablet) << name;
    }
}

}  // namespace
