#include "common/fights/PressWatch.h"
#include "match/weapons/takeButtons.h"

#include <gtest/gtest.h>

namespace {

TEST(PressWatchTest, SeesADashAndWhatDoesNothing) {
    constexpr int toothbrushes = 68;
    WeaponDuel duel(toothbrushes);
    SkillButton& button = takeButtons(duel);
    duel.ring.steps(160);
    PressWatch watch(duel.ring.fighter(), *duel.weapons[1]);
    Handling counted;
    const auto press = [&](bool works) {
        watch.pressed();
        if (works) button.OnClick();
        for (int pictures = 0; pictures < 8; ++pictures) {
            duel.ring.steps(1);
            watch.picture(counted);
        }
    };
    const auto& presses = counted.shares[Handling::litButton];
    press(true);
    EXPECT_EQ(presses.asMeant, 1) << "he takes the third one up";
    press(true);
    EXPECT_EQ(presses.asMeant, 2) << "he dashes";
    press(true);
    EXPECT_EQ(presses.all, 2) << "in the middle of that";
    duel.ring.steps(20);
    press(false);
    EXPECT_EQ(presses.all, 3);
    EXPECT_EQ(presses.asMeant, 2);
}

}  // namespace
