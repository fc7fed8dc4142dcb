#include "match/weapons/takeButtons.h"

#include <gtest/gtest.h>

namespace {

struct WeaponUmbrellaTest : testing::Test {
    float height() const { return duel.ring.fighter().corpsDeAutreStick->position().y; }
    void use(Vec2 aim) {
        duel.push(aim);
        duel.letGo();
    }
    WeaponDuel duel{38, 1};
};

TEST_F(WeaponUmbrellaTest, OpenItCarriesHimUntilHeClosesIt) {
    duel.untilReady();
    const float before = height();
    use({0.1f, 0.22f});
    EXPECT_TRUE(duel.shows("open"));
    duel.ring.steps(100);
    EXPECT_GT(height(), before + 1.5f) << "without a touch of the stick";
    EXPECT_GT(duel.weapon().position().y, height() + 0.8f) << "he hangs on it";
    EXPECT_GT(duel.weapon().right().y, 0.9f) << "the canopy is above";
    use({0.1f, 0.22f});
    EXPECT_TRUE(duel.shows("open")) << "it rests for three seconds";
    duel.ring.steps(60);
    use({0.25f, 0});
    EXPECT_FALSE(duel.shows("open"));
    EXPECT_TRUE(duel.shows("closed"));
    duel.ring.steps(150);
    EXPECT_LT(height(), before + 0.5f) << "he is down again";
}

TEST_F(WeaponUmbrellaTest, WhoWasDisarmedSeesWhenHeCanCloseIt) {
    SkillButton& button = takeButtons(duel);
    duel.untilReady();
    duel.push();
    button.OnClick();
    duel.ring.steps(25);
    duel.weapons[1]->OnDisarm();
    duel.ring.steps(150);
    duel.weapons[1]->ExitDisarm();
    EXPECT_LT(duel.stepsUntil([&] { return !button.isCooling(); }), 150);
    duel.ring.steps(1);
    button.OnClick();
    EXPECT_FALSE(duel.shows("open"));
}

TEST_F(WeaponUmbrellaTest, ItCarriesHimAsFastAsHeWalksAndNeverOutOfThePicture) {
    duel.untilReady();
    use({0.25f, 0});
    duel.ring.steps(25);
    const float from = duel.place(0);
    duel.ring.steps(100);
    EXPECT_GT(duel.place(0) - from, 8) << "16 units take him 4 seconds on foot";
    duel.ring.steps(60);
    use({0, 0.25f});
    duel.ring.steps(200);
    use({0, 0.25f});
    float top = 0;
    for (int i = 0; i < 1000; ++i) {
        duel.ring.steps(1);
        top = std::max(top, height());
    }
    EXPECT_GT(top, 8);
    EXPECT_LT(top, 14) << "the picture's upper edge";
}

TEST_F(WeaponUmbrellaTest, GlidingAgainstAWallHeDoesNotClimbIt) {
    duel.ring.addBox("mur", {duel.place(0) + 6, 20}, {1, 40});
    duel.untilReady();
    const float before = height();
    use({0.25f, 0});
    duel.ring.steps(500);
    EXPECT_LT(height(), before + 3);
}

TEST_F(WeaponUmbrellaTest, HisColourLiesOverItsOwnClothWhileItIsReady) {
    const auto cloth = [&](const char* path) { return duel.weapon().find(path)->get<Sprite>()->color; };
    duel.weapons[1]->SetWeaponColor({0, 0, 1, 1}, 0);
    duel.untilReady();
    EXPECT_EQ(cloth("closed/cloth").a, 1);
    EXPECT_NE(cloth("closed/cloth"), Color());
    use({0.1f, 0.22f});
    EXPECT_EQ(cloth("open/cloth").a, 0) << "it rests";
    duel.ring.steps(155);
    EXPECT_EQ(cloth("open/cloth").a, 1);
}

}  // namespace
