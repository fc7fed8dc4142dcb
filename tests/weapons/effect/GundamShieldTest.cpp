#include "engine/physics/Collider.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct GundamShieldTest : NearDuel {
    GundamShieldTest() : NearDuel(50) {}
    int flying() const {
        return part("first box").isShown() + part("second box").isShown() + part("third box").isShown();
    }
};

TEST_F(GundamShieldTest, TheBoxesTakeOffOneByOneAndSquirtAtTheNearestHead) {
    enemyAt(4.5f);
    use();
    EXPECT_FALSE(duel.weapon().get<Collider>()->isEnabled());
    duel.ring.steps(3);
    EXPECT_EQ(flying(), 1);
    duel.ring.steps(6);
    EXPECT_EQ(flying(), 3);
    const Object& box = part("second box");
    const Vec2 way = (foe.tranHead->position2() - box.position2()).normalized();
    EXPECT_GT(dot(box.right(), way), 0.98f);
    duel.ring.steps(41);
    EXPECT_GT(lost(), 0.05f);
    duel.ring.steps(105);
    EXPECT_EQ(flying(), 0);
    EXPECT_TRUE(duel.weapon().get<Collider>()->isEnabled());
}

}  // namespace
