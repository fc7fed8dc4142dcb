#include "../ScreenTest.h"
#include "engine/widgets/Slider.h"
#include "match/state/GameSettingHelper.h"

#include <gtest/gtest.h>

namespace {

TEST(GameSettingTest, TheFlagTellsAboutWhatIsSwitchedOff) {
    ScreenTest game;
    ScreenTest::page("Prefabs/UI/Modes/GameSetting");
    game.seconds(0.1f);
    const Text& flag = *ScreenTest::find("Canvas/setting/flag")->get<Text>();
    const GameSetting& weightless = GameSettingHelper::Instance().gravity;
    EXPECT_EQ(flag.shown(), "On");
    for (const bool inForce : {true, false}) {
        game.seconds(0.3f);
        game.tap("Canvas/setting");
        EXPECT_EQ(weightless.IsOpen(), inForce);
        EXPECT_EQ(flag.shown(), inForce ? "Off" : "On");
    }
}

TEST(GameSettingTest, DamageIsSetInTenths) {
    ScreenTest game;
    Slider& slider = *ScreenTest::page("Prefabs/UI/Modes/GameSettingSlider").getBelow<Slider>();
    game.seconds(0.1f);
    const Text& amount = *ScreenTest::find("Canvas/damage/amount")->get<Text>();
    const GameSetting& damage = GameSettingHelper::Instance().damageMultiplier;
    EXPECT_EQ(amount.shown(), "X 1.0");
    slider.setValue(0.34f);
    EXPECT_FLOAT_EQ(damage.slidervalue(), 0.3f);
    EXPECT_EQ(amount.shown(), "X 0.3");
    slider.setValue(0.04f);
    EXPECT_EQ(damage.slidervalue(), 0);
    EXPECT_EQ(amount.shown(), "X 0");
}

}  // namespace
