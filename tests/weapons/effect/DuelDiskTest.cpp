#include "engine/draw/Sprite.h"
#include "weapons/effect/NearDuel.h"

namespace {

struct DuelDiskTest : NearDuel {
    DuelDiskTest() : NearDuel(51) {}
    std::string card() const { return part("card/paper/dish").get<Sprite>()->picture->path(); }
    std::string served() const {
        for (const char* dish : {"soup", "stove", "pizza"})
            if (part(dish).isShown()) return dish;
        return "nothing";
    }
};

TEST_F(DuelDiskTest, ServesWhatTheCardShows) {
    std::set<std::string> menu;
    duel.ring.fighter().barre->Hp = 0.5f;
    for (int i = 0; i < 20; ++i) {
        ASSERT_TRUE(part("card").isShown());
        const std::string announced = card();
        const float before = duel.ring.fighter().barre->Hp;
        use();
        EXPECT_NE(announced.find(served()), std::string::npos) << announced << ": " << served();
        menu.insert(served());
        duel.ring.steps(298);
        const bool soup = announced.find("soup") != std::string::npos;
        EXPECT_NEAR(duel.ring.fighter().barre->Hp - before, soup ? std::min(0.2f, 1 - before) : 0, 0.005f);
        duel.ring.steps(3);
    }
    EXPECT_EQ(menu.size(), 3u);
}

TEST(CookbookTest, TheStoveComesAtHisHeadAndEveryPizzaHurts) {
    WeaponDuel duel;
    duel.give(51).alwaysDraw(1);
    duel.untilReady();
    duel.useSkill();  // the first card was drawn before
    duel.ring.steps(302);
    duel.weapons[1]->alwaysDraw(2);
    duel.useSkill();
    EXPECT_LT(distance(duel.find("stove")->position2(), duel.ring.fighter().tranHead->position2()), 0.2f);
    for (int pizza = 0; pizza < 2; ++pizza) {
        duel.ring.steps(302);
        duel.bringFoe(5);
        const float before = duel.health(1);
        duel.useSkill();
        duel.ring.steps(30);
        EXPECT_LT(duel.health(1), before) << pizza;
    }
}

}  // namespace
