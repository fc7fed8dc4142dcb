#include "engine/store/Preferences.h"
#include "screens/PrizesTest.h"
#include "screens/collections/Collection.h"
#include "screens/wheel/ProbabilityShowItem.h"

namespace {

const std::string view = "Canvas/MidUI/TurnTableMainView", wheel = view + "/safe/";

struct TurnTablePageTest : PrizesTest {
    void open() {
        if (Object* old = find(view)) old->destroy();
        seconds(0.1f);
        UIHandler::ShowTurnTableMainView();
        seconds(0.5f);
    }
};

TEST_F(TurnTablePageTest, TheTipCountsDownToTheCertainSpin) {
    for (const auto& [spins, left] : {std::pair{0, 10}, {9, 1}, {11, 9}}) {
        the<Preferences>().setInt("TurnTableGoldCountKey1", spins);
        open();
        EXPECT_THAT(text(wheel + "panel/tip"), testing::StartsWith(std::to_string(left) + " "));
    }
    the<Preferences>().setInt("TurnTableGoldCountKey1", 10);
    open();
    EXPECT_THAT(text(wheel + "panel/tip"), testing::Not(testing::ContainsRegex("[0-9]")));
}

TEST_F(TurnTablePageTest, WhoHasEverythingCannotEvenSpinForFree) {
    for (const auto type : {Pack::PackItemType::Weapon, Pack::PackItemType::Skin})
        for (const int id : Pack::Collection::of(type).locked(false)) Pack::Collection::of(type).unlock(id);
    open();
    EXPECT_TRUE(sees(wheel + "panel/all"));
    EXPECT_FALSE(sees(wheel + "panel/tip"));
    for (const Object* button : find(wheel + "spins")->children()) EXPECT_FALSE(button->isShown());
}

TEST_F(TurnTablePageTest, TheOddsStandAsWrittenAndAnUnknownWheelHasNone) {
    const std::string odds = "Canvas/MidUI/ProbabilityShowView";
    open();
    tap(wheel + "odds");
    const auto rows = find(odds)->allBelow<ProbabilityShowItem>();
    ASSERT_EQ(rows.size(), 5u);
    EXPECT_EQ(rows.front()->object().allBelow<Text>().back()->shown(), "6.6%");
    seconds(0.5f);
    tap(odds + "/panel/close");
    UIHandler::ShowProbabilityShowView(99);
    EXPECT_FALSE(find(odds)->getBelow<ProbabilityShowItem>());
}

}  // namespace
