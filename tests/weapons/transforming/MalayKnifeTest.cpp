#include "weapons/transforming/MalayKnife.h"

#include "engine/physics/Collider.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct MalayKnifeTest : testing::Test {
    void use() {
        duel.untilReady();
        duel.push();
        duel.letGo();
    }
    void touch(const char* part) {
        duel.weapon().get<Game::MalayKnife>()->triggerEnter(*foe.object().find(part)->get<Collider>());
    }
    WeaponDuel duel{70};
    PlayerRoot &own = duel.ring.fighter(), &foe = duel.ring.fighter(1);
};

TEST_F(MalayKnifeTest, DeliversHimInOnePiece) {
    use();
    duel.ring.steps(1);
    const float apart = foe.tranBodyUpper->position().x - own.tranBodyUpper->position().x;
    EXPECT_NEAR(apart, 1.8f, 0.4f) << "at the near side";
    EXPECT_LT(widestGap(own), 0.15f);
}

TEST_F(MalayKnifeTest, OnlyTheFirstTouchIsHeavy) {
    use();
    foe.barre->Hp = 1;
    touch("chest");
    const float after = foe.barre->Hp;
    EXPECT_NEAR(after, 0.7f, 1e-5f);
    touch("head");
    EXPECT_EQ(foe.barre->Hp, after);
    EXPECT_FALSE(duel.shows("glow"));
}

}  // namespace
