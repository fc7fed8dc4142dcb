/*
 * Opens the prize wheel with slots told apart by their gold, lets time pass and reads the topmost
 * slot, where the wheel points. The tests check that a clip ends on the prize, that the text
 * depends on what he owned before, and that slots show the right prizes after a jump of the angle.
 */
#include "screens/wheel/TurnTableView.h"
#include "engine/time/ClipPlayer.h"
#include "profile/config/LevelPassType.h"
#include "profile/economy/WeaponManager.h"
#include "screens/PrizesTest.h"
#include "screens/wheel/TurnTableEulerAnglesZ.h"

namespace {

const std::string view = "Canvas/MidUI/TurnTableView";

struct TurnTableViewTest : PrizesTest {
    // Each slot has as much gold as its number.
    static void spin(int slots, int prize, int clip) {
        TurnTableView::Slots all;
        for (int i = 0; i < slots; ++i) all.push_back({LevelPassType::Gold, i, 1});
        UIHandler::ShowTurnTableView(all, prize, clip);
    }
    static std::string pointedAt() {
        const auto& items = find(view + "/wheel")->children();
        const auto isLower = [](const Object* a, const Object* b) {
            return a->position().y < b->position().y;
        };
        // The greatest y wins, so this is the topmost slot, and a label such as "X3" tells its
        // number.
        return (*std::max_element(items.begin(), items.end(), isLower))->find("count")->get<Text>()->shown();
    }
};

TEST_F(TurnTableViewTest, EveryClipStopsAtThePrize) {
    for (const auto& [slots, prize, first, clip] :
         {std::tuple(8, 3, "X3", 0), {7, 0, "X1", 1}, {7, 5, "X6", 2}, {18, 17, "X1", 3}}) {
        spin(slots, prize, clip);
        EXPECT_EQ(pointedAt(), first);
        seconds(10.5f);
        EXPECT_EQ(pointedAt(), fmt::format("X{}", prize));
        seconds(1);
        EXPECT_FALSE(sees(view));
        tap(takeListed);
    }
}

TEST_F(TurnTableViewTest, WhoHadThePrizeIsToldSo) {
    constexpr int duck = 31;
    const std::string title = "Canvas/MidUI/LevelPassRewardView/panel/title/label";
    // The first round leaves the weapon unlocked, so the second finds it owned. An unlock after
    // the view has opened must not count, or the first round would also say that he had it.
    for (const bool hadIt : {false, true}) {
        UIHandler::ShowTurnTableView({{LevelPassType::Weapon, duck, 1}}, 0, 0);
        // As the manager does when the wheel begins to turn.
        Weapon::WeaponManager::getInstance().unlock(duck);
        seconds(11.5f);
        EXPECT_EQ(text(title), hadIt ? "You had this one already." : "Yours");
        tap(takeListed);
    }
}

TEST_F(TurnTableViewTest, ALongFrameLaysTheRingOutAnew) {
    spin(7, 0, 0);
    // A clip that still ran could overwrite the angles set below.
    find(view)->get<ClipPlayer>()->stop();
    for (const int slot : {40, 41, 47}) {
        // Slot 40 gives 450 degrees, more than a full turn, and (40 + 1) % 7 = 6 asks for X6; 41
        // asks for X0.
        find(view + "/wheel")->get<TurnTableEulerAnglesZ>()->eulerAnglesZ = 11.25f * slot;
        seconds(0.05f);
        EXPECT_EQ(pointedAt(), fmt::format("X{}", (slot + 1) % 7));
    }
}

}  // namespace
