#include "weapons/thrown/BulletPokemon.h"

#include "common/network/NetworkFight.h"
#include "engine/assets/Resources.h"
#include "engine/object/Layers.h"
#include "engine/object/World.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct Guest {
    std::string name;
    float stays;  // seconds
    bool hurts = true;
};
std::ostream& operator<<(std::ostream& out, const Guest& guest) {
    return out << guest.name;
}

class Stage {
public:
    explicit Stage(const std::string& name) {
        creature =
            instantiate(resources().prefab("Prefabs/Duel/Weapons/" + name))->get<Game::BulletPokemon>();
        creature->OnInit(the<Layers>().number("arme"));
        duel.ring.steps(20);
    }
    PlayerRoot& thrower() const { return duel.ring.fighter(0); }
    PlayerRoot& enemy() const { return duel.ring.fighter(1); }
    // Where a box thrown at the enemy opens.
    void letOut() { creature->OnFire(enemy().tranBodyUpper->position2() - Vec2(0.8f, 0), 1); }

    WeaponDuel duel;
    Ref<Game::BulletPokemon> creature;
};

class GuestTest : public testing::TestWithParam<Guest> {};

TEST_P(GuestTest, TroublesTheEnemyOnlyAndLeaves) {
    Stage stage(GetParam().name);
    for (int time = 0; time < 2; ++time) {
        stage.letOut();
        float gap = 0;
        const int steps = stage.duel.stepsUntil([&] {
            gap = std::max(gap, widestGap(stage.enemy()));
            return !stage.creature->IsGameObjectDirty();
        });
        EXPECT_NEAR(static_cast<float>(steps) * Clock::step, GetParam().stays, 0.15f);
        EXPECT_LT(gap, 0.1f);
        stage.duel.ring.steps(15);
        EXPECT_FALSE(stage.creature->object().isShown());
    }
    EXPECT_EQ(stage.enemy().barre->Hp < 1, GetParam().hurts);
    EXPECT_EQ(stage.thrower().barre->Hp, 1);
    EXPECT_EQ(stage.enemy().playerDirection->speed, 20);
}

INSTANTIATE_TEST_SUITE_P(
    Creatures, GuestTest,
    testing::Values(Guest{"PokeBall/BulletPsyduck", 4}, Guest{"PokeBall/BulletPikachu", 4},
                    Guest{"PokeBall/BulletSquirtle", 4}, Guest{"PokeBall/BulletCharmander", 4},
                    Guest{"UltraBall/BulletSlowpoke", 4}, Guest{"UltraBall/BulletSandslash", 4.6f},
                    Guest{"MasterBall/BulletWobbuffet", 4}, Guest{"MasterBall/BulletMewtwo", 4},
                    Guest{"MasterBall/BulletGyarados", 4}, Guest{"MasterBall/BulletArticuno", 4.1f}));

TEST(BulletPokemonTest, WhoIsInTheMiddleOfACreatureIsHitAndStaysWhole) {
    for (const char* name :
         {"PokeBall/BulletPsyduck", "PokeBall/BulletSquirtle", "MasterBall/BulletWobbuffet"}) {
        Stage stage(name);
        stage.creature->OnFire(stage.enemy().corpsDeAutreStick->position() - Vec2(0, 0.5f), 1);
        float gap = 0;
        stage.duel.stepsUntil([&] {
            gap = std::max(gap, widestGap(stage.enemy()));
            return !stage.creature->IsGameObjectDirty();
        });
        EXPECT_LT(gap, 0.1f) << name;
        EXPECT_LT(stage.enemy().barre->Hp, 1) << name;
    }
}

TEST(BulletArticunoTest, SlowsThenFreezesAndLetsGo) {
    Stage stage("MasterBall/BulletArticuno");
    const auto speed = [&] { return stage.enemy().playerDirection->speed; };
    const auto ice = [&] { return stage.creature->object().find("ice 1")->isShown(); };
    stage.letOut();
    stage.duel.stepsUntil([&] { return speed() == 2; });
    EXPECT_EQ(stage.enemy().barre->Hp, 1);
    EXPECT_NEAR(stage.duel.stepsUntil([&] { return speed() == 0; }), 50, 1);
    EXPECT_NEAR(stage.enemy().barre->Hp, 0.8f, 0.001f);
    EXPECT_TRUE(ice());
    EXPECT_NEAR(stage.duel.stepsUntil([&] { return speed() == 20; }), 50, 1);
    EXPECT_FALSE(ice());
}

TEST(BulletArticunoTest, NobodyStaysFrozenWhenARoundBegins) {
    Stage stage("MasterBall/BulletArticuno");
    stage.letOut();
    stage.duel.stepsUntil([&] { return stage.enemy().playerDirection->speed == 0; });
    stage.creature->HideGameObj();
    stage.duel.ring.steps(15);
    EXPECT_EQ(stage.enemy().playerDirection->speed, 20);
}

TEST(BulletPoliwrathTest, ComesFromAboveShootsOnceAndLeavesAfterTheBurst) {
    Stage stage("UltraBall/BulletPoliwrath");
    const Vec2 at = stage.enemy().tranBodyUpper->position2() - Vec2(5, 1);
    stage.creature->OnFire(at, 1);
    EXPECT_NEAR(stage.creature->object().position2().y, at.y + 15, 0.01f);
    const Object& cork = *stage.creature->object().find("cork");
    EXPECT_NEAR(stage.duel.stepsUntil([&] { return cork.isShown(); }), 95, 3);
    EXPECT_LT(distance(stage.creature->object().position2(), at), 1);
    stage.duel.stepsUntil([&] { return !cork.isShown(); });
    EXPECT_LT(stage.enemy().barre->Hp, 1);
    EXPECT_NEAR(stage.duel.stepsUntil([&] { return !stage.creature->IsGameObjectDirty(); }), 50, 2);
}

TEST(BulletPoliwrathTest, AShotThatARoundHasCutShortDoesNotGoOnInTheNext) {
    Stage stage("UltraBall/BulletPoliwrath");
    const Object& cork = *stage.creature->object().find("cork");
    stage.letOut();
    stage.duel.stepsUntil([&] { return cork.isShown(); }, 200);
    ASSERT_TRUE(cork.isShown());
    stage.creature->HideGameObj();
    stage.duel.ring.steps(15);
    stage.letOut();
    EXPECT_FALSE(cork.isShown());
}

TEST(BulletCharizardTest, BlowsFromBehindTheThrowerAndFliesOn) {
    Stage stage("UltraBall/BulletCharizard");
    stage.letOut();
    const Object& goose = stage.creature->object();
    const float start = goose.position2().x;
    const Object& steam = *goose.find("look/steam");
    stage.duel.stepsUntil([&] { return steam.isShown(); });
    const float halt = goose.position2().x;
    stage.duel.ring.steps(100);
    EXPECT_EQ(goose.position2().x, halt);
    EXPECT_LT(stage.enemy().barre->Hp, 1);
    stage.duel.stepsUntil([&] { return !stage.creature->IsGameObjectDirty(); });
    EXPECT_FALSE(steam.isShown());
    EXPECT_LT(start, halt);
    EXPECT_GT(goose.position2().x, halt + 5);
}

// What each player sees of the creatures: how many, and where the last one is.
struct Seen {
    int creatures = 0;
    Vec2 place;
};
Seen seen() {
    Seen found;
    for (const Object* top : the<World>().roots())
        if (top->isShown() && top->get<Game::BulletPokemon>())
            ++found.creatures, found.place = top->position2();
    return found;
}

TEST(CreatureOnlineTest, IsAtTheSamePlaceOnBothDevices) {
    NetworkFight fight({.weapons = {8, 49}, .hasButtons = false});
    int both = 0, one = 0;
    for (int i = 0; i < 100; ++i) {
        fight.games.joiner([i] { NetworkFight::stick().pushed = {i % 6 < 1 ? 0 : -0.25f, 0}; });
        fight.games.frames(5);
        const Seen host = fight.games.host(seen), joiner = fight.games.joiner(seen);
        one += host.creatures != joiner.creatures;
        if (!host.creatures || !joiner.creatures) continue;
        ++both;
        EXPECT_LT(distance(host.place, joiner.place), 1.5f) << "it may be falling";
    }
    EXPECT_GT(both, 30) << "4 seconds";
    EXPECT_LT(one, 8);
}

}  // namespace
