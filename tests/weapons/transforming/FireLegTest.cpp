#include "weapons/transforming/FireLeg.h"

#include "weapons/effect/NearDuel.h"

namespace {

struct FireLegTest : NearDuel {
    FireLegTest() : NearDuel(81) {}
    PlayerRoot& own = duel.ring.fighter();
};

TEST_F(FireLegTest, HeFliesFeetFirstAndStandsAgainAfterwards) {
    foe.object().hide();
    use();
    duel.push();
    duel.ring.steps(80);
    EXPECT_GT(own.tranLeftPied->position().x, own.tranHead->position().x + 1.5f);
    duel.letGo();
    duel.ring.steps(250);
    EXPECT_TRUE(isStanding(own));
}

TEST_F(FireLegTest, DisarmedHeKeepsTheRightOne) {
    duel.weapons[1]->OnDisarm();
    EXPECT_FALSE(own.object().find("left leg/shoe/left")->isShown());
    EXPECT_TRUE(own.object().find("right leg/shoe/right")->isShown());
}

TEST_F(FireLegTest, AFireGoesOutWithTheRoundOrTheWeapon) {
    for (const int next : {81, 8}) {
        duel.untilReady();
        use();
        foe.barre->Hp = 1;
        dynamic_cast<Game::FireLeg&>(*duel.weapons[1]).AddFire(*foe.tranHead);
        duel.ring.steps(30);
        EXPECT_GT(lost(), 0);
        duel.give(next);
        foe.barre->Hp = 1;
        duel.ring.steps(60);
        EXPECT_EQ(lost(), 0) << next;
    }
}

}  // namespace
