#include "weapons/thrown/WeaponPokeBall.h"

#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

#include <set>

namespace {

// Boxes that flew, and creatures that came out.
template <class T> std::vector<T*> outside() {
    std::vector<T*> found;
    for (const Object* top : the<World>().roots())
        if (T* one = top->get<T>()) found.push_back(one);
    return found;
}

struct WeaponPokeBallTest : testing::Test {
    void use() {
        duel.push({0.25f, 0.05f});
        duel.letGo();
    }
    bool isOut() const {
        const auto creatures = outside<Game::BulletPokemon>();
        return std::any_of(creatures.begin(), creatures.end(),
                           [](auto* one) { return one->IsGameObjectDirty(); });
    }
    std::string lodger() const {
        for (const char* sign : {"pig", "mole", "hamster", "goose"})
            if (duel.weapon().find("box")->find(sign)->ownFlag()) return sign;
        return "";
    }
    WeaponDuel duel{63};
};

TEST_F(WeaponPokeBallTest, ChanceWakesEverybodyButThePig) {
    std::set<std::string> awake;
    for (int round = 0; round < 30; ++round) {
        EXPECT_EQ(lodger(), "") << "a new round";
        duel.untilReady();
        awake.insert(lodger());
        duel.give(63);
    }
    EXPECT_EQ(awake, (std::set<std::string>{"mole", "hamster", "goose"}));
}

TEST_F(WeaponPokeBallTest, CoolsDownFromTheMomentThatItOpens) {
    duel.untilReady();
    use();
    EXPECT_EQ(lodger(), "");
    const int flight = duel.stepsUntil([&] { return isOut(); });
    EXPECT_GT(flight, 10);
    EXPECT_LT(flight, 100);
    duel.ring.steps(100);
    use();
    EXPECT_EQ(outside<Game::BulletPokeBall>().size(), 1) << "too early";
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 450 - 102, 2);
    EXPECT_FALSE(isOut());
}

TEST_F(WeaponPokeBallTest, ABoxThatMeetsNothingIsGivenUp) {
    duel.untilReady();
    use();
    for (Game::BulletPokeBall* box : outside<Game::BulletPokeBall>())
        box->object().get<Body>()->setConstraints(Freeze::all);
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 250 + 450, 4);
}

TEST_F(WeaponPokeBallTest, ANewRoundAndAnotherWeaponClearTheStage) {
    duel.untilReady();
    use();
    duel.stepsUntil([&] { return isOut(); });
    duel.give(63);
    EXPECT_FALSE(isOut());
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_TRUE(outside<Game::BulletPokemon>().empty());
    EXPECT_TRUE(outside<Game::BulletPokeBall>().empty());
}

}  // namespace
