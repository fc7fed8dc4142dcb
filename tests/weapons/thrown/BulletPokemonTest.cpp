#include "weapons/thrown/BulletPokemon.h"

#include "common/network/NetworkFight.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/object/Layers.h"
#include "engine/object/World.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

struct Guest {
    std::string name;
    float stays;  // seconds
};
std::ostream& operator<<(std::ostream& out, const Guest& guest) {
    return out << guest.name;
}

class Stage {
public:
    explicit Stage(const std::string& name) {
        creature =
            instantiate(resources().prefab("Prefabs/Duel/Weapons/" + name))->get<Game::BulletPokemon>();
        creature->OnInit(the<Layers>().number("SolBleu"));
        duel.ring.steps(20);
    }
    PlayerRoot& thrower() const { return duel.ring.fighter(0); }
    PlayerRoot& enemy() const { return duel.ring.fighter(1); }
    // Where a box thrown at the enemy opens.
    void letOut() { creature->OnFire({enemy().tranBodyUpper->position2() - Vec2(0.8f, 0)}); }
    const Object& part(const char* path) const { return *creature->object().find(path); }
    int stepsUntilGone() {
        return duel.stepsUntil([&] { return !creature->IsGameObjectDirty(); });
    }

    WeaponDuel duel;
    Ref<Game::BulletPokemon> creature;
};

// Stands in for the network.
struct Listener : Announcing::Link {
    bool decides() const override { return true; }
    bool ownedHere() const override { return true; }
    void send(Announcing& from, const Operation& change, std::vector<Value> arguments) override {
        puffs += change.name == "PlayEffect";
        change.call(static_cast<Component*>(&from), arguments);
    }
    int puffs = 0;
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
        EXPECT_FALSE(stage.creature->object().isShown());
    }
    EXPECT_LT(stage.enemy().barre->Hp, 1);
    EXPECT_EQ(stage.thrower().barre->Hp, 1);
    EXPECT_EQ(stage.enemy().playerDirection->GetSpeed(), 20);
}

INSTANTIATE_TEST_SUITE_P(
    Creatures, GuestTest,
    testing::Values(Guest{"PokeBall/BulletPsyduck", 4}, Guest{"PokeBall/BulletPikachu", 4},
                    Guest{"PokeBall/BulletSquirtle", 4}, Guest{"PokeBall/BulletCharmander", 4},
                    Guest{"UltraBall/BulletSlowpoke", 4}, Guest{"UltraBall/BulletSandslash", 4.6f},
                    Guest{"MasterBall/BulletWobbuffet", 4}, Guest{"MasterBall/BulletMewtwo", 4},
                    Guest{"MasterBall/BulletGyarados", 4}));

TEST(BulletPokemonTest, WhoIsInTheMiddleOfACreatureIsHitAndStaysWhole) {
    for (const char* name :
         {"PokeBall/BulletPsyduck", "PokeBall/BulletSquirtle", "MasterBall/BulletWobbuffet"}) {
        Stage stage(name);
        stage.creature->OnFire({stage.enemy().corpsDeAutreStick->position() - Vec2(0, 0.5f)});
        float gap = 0;
        stage.duel.stepsUntil([&] {
            gap = std::max(gap, widestGap(stage.enemy()));
            return !stage.creature->IsGameObjectDirty();
        });
        EXPECT_LT(gap, 0.1f) << name;
        EXPECT_LT(stage.enemy().barre->Hp, 1) << name;
    }
}

TEST(BulletPokemonTest, NoneTakesHalfABarByGrowingAroundSomebody) {
    for (const char* name :
         {"PokeBall/BulletPsyduck", "PokeBall/BulletCharmander", "MasterBall/BulletMewtwo"})
        for (const Vec2 from : {Vec2(-0.7f, -1.2f), Vec2(-0.7f, 0), Vec2(-1.5f, -1.2f), Vec2(0, -1.2f)}) {
            Stage stage(name);
            stage.creature->OnFire({stage.enemy().tranBodyUpper->position2() + from});
            stage.duel.ring.steps(30);
            EXPECT_GT(stage.enemy().barre->Hp, 0.5f) << name;
        }
}

TEST(BulletPokemonTest, AThrowStraightUpCountsAsOneToTheLeftButForMoleAndGiraffe) {
    const std::pair<const char*, float> sides[] = {{"PokeBall/BulletSquirtle", -1},
                                                   {"UltraBall/BulletCharizard", -1},
                                                   {"UltraBall/BulletSandslash", 1},
                                                   {"MasterBall/BulletGyarados", 1}};
    for (const auto& [name, side] : sides) {
        Stage stage(name);
        stage.creature->OnFire({.positon = {0, 1}, .dir = 0});
        EXPECT_EQ(stage.part("look").localScale().x, side) << name;
    }
}

TEST(BulletPikachuTest, StiffensOnceInHalfASecondAndNotBeforeItActs) {
    for (const bool withoutDamage : {false, true}) {
        Stage stage("PokeBall/BulletPikachu");
        GameManager::Instance()->isNotHurtSetting = withoutDamage;
        Body& hips = *stage.enemy().corpsDeAutreStick;
        const auto isStiff = [&] { return hips.constraints() & Freeze::rotation; };
        stage.letOut();
        std::vector<int> stung;
        for (int i = 0, was = 0; i < 190; ++i) {
            stage.creature->triggerEnter(*hips.object().get<Collider>());
            if (isStiff() && !was) stung.push_back(i);
            was = isStiff();
            stage.duel.ring.steps(1);
        }
        ASSERT_EQ(stung.size(), withoutDamage ? 0 : 7);
        for (size_t i = 0; i < stung.size(); ++i) EXPECT_NEAR(stung[i], i ? stung[i - 1] + 25 : 21, 1);
    }
}

TEST(BulletPikachuTest, StiffensWhoStandsThereWhenItBeginsToAct) {
    Stage stage("PokeBall/BulletPikachu");
    const Body& hips = *stage.enemy().corpsDeAutreStick;
    stage.creature->OnFire({hips.position() - Vec2(1.5f, 0.5f)});
    const Object& sparks = stage.part("look/sparks");
    stage.duel.stepsUntil([&] { return sparks.isShown(); });
    stage.duel.ring.steps(2);
    EXPECT_TRUE(hips.constraints() & Freeze::rotation);
}

TEST(BulletCharmanderTest, ASweepThatARoundCutShortBeginsAnew) {
    Stage stage("PokeBall/BulletCharmander");
    const Object& fire = stage.part("look/mouth/fire");
    for (int time = 0; time < 2; ++time) {
        stage.letOut();
        stage.duel.stepsUntil([&] { return fire.isShown(); });
        EXPECT_NEAR(fire.localRotation().degrees(), 0, 4);
        stage.duel.ring.steps(25);
        EXPECT_GT(fire.localRotation().degrees(), 40);
        stage.creature->HideGameObj();
    }
    EXPECT_EQ(fire.layer(), the<Layers>().number("arme"));
}

TEST(BulletSandslashTest, DigsUpFromTheThrowersSideInASecond) {
    Stage stage("UltraBall/BulletSandslash");
    stage.creature->OnFire({.positon = {0, 1}, .dir = -1});
    EXPECT_EQ(stage.creature->object().position2(), Vec2(5, -4));
    EXPECT_EQ(stage.creature->object().layer(), the<Layers>().number("arme"));
    EXPECT_NEAR(stage.duel.stepsUntil([&] { return stage.part("look/top").isShown(); }), 50, 1);
    EXPECT_LT(distance(stage.creature->object().position2(), {0, 1}), 0.05f);
    stage.duel.ring.steps(50);
    EXPECT_NEAR(stage.creature->object().position2().y, 0, 0.1f) << "it falls to the floor";
    EXPECT_EQ(stage.creature->object().layer(), the<Layers>().number("SolBleu"));
}

TEST(BulletGyaradosTest, ItsHeadSetsOutFiveBelowTheGlobe) {
    Stage stage("MasterBall/BulletGyarados");
    const Object& head = stage.part("look/neck/head");
    const auto stepsToRise = [&](float from) {
        stage.creature->OnFire({.positon = {0, from}});
        const int steps = stage.duel.stepsUntil([&] { return head.isShown(); });
        stage.stepsUntilGone();
        return steps;
    };
    EXPECT_NEAR(stepsToRise(5), 21, 1);
    EXPECT_NEAR(stepsToRise(0.8f), 21 + 15, 1) << "4.2 units at 14 a second";
}

TEST(BulletGyaradosTest, ThrowsAnEnemyUpOnceAndNotOutOfThePicture) {
    Stage stage("MasterBall/BulletGyarados");
    stage.letOut();
    float top = 0;
    for (int i = 0; i < 300; ++i) {
        stage.duel.ring.steps(1);
        top = std::max(top, stage.enemy().tranHead->position2().y);
    }
    EXPECT_NEAR(stage.enemy().barre->Hp, 0.9f, 0.001f);
    EXPECT_GT(top, 5);
    EXPECT_LT(top, 14);
}

TEST(BulletMewtwoTest, PullsEverybodyButItsThrower) {
    Stage stage("MasterBall/BulletMewtwo");
    stage.duel.bringFoe(16);
    const float thrower = stage.duel.place(0), enemy = stage.duel.place(1);
    stage.creature->OnFire({.positon = {thrower + 4, 0.5f}});
    stage.duel.ring.steps(20);
    EXPECT_NEAR(stage.duel.place(1), enemy, 0.3f) << "it still grows";
    stage.stepsUntilGone();
    EXPECT_LT(stage.duel.place(1), enemy - 2);
    EXPECT_NEAR(stage.duel.place(0), thrower, 0.5f);
}

struct BulletArticunoTest : testing::Test {
    float speed(size_t fighter = 1) const {
        return stage.duel.ring.fighter(fighter).playerDirection->GetSpeed();
    }
    int untilSpeed(float wanted) {
        return stage.duel.stepsUntil([&] { return speed() == wanted; }, 300);
    }
    bool isStiff() const { return stage.enemy().corpsDeAutreStick->constraints() & Freeze::rotation; }
    Stage stage{"MasterBall/BulletArticuno"};
    const Object &ice = stage.part("ice 1"), &bird = stage.part("look");
};

TEST_F(BulletArticunoTest, SlowsThenFreezesAndLetsGo) {
    stage.letOut();
    untilSpeed(2);
    EXPECT_EQ(stage.enemy().barre->Hp, 1);
    EXPECT_NEAR(untilSpeed(0), 50, 1);
    EXPECT_NEAR(stage.enemy().barre->Hp, 0.8f, 0.001f);
    EXPECT_TRUE(ice.isShown() && isStiff());
    EXPECT_LT(distance(ice.position2(), stage.enemy().tranBodyUpper->position2()), 0.2f);
    EXPECT_EQ(speed(0), 20);
    EXPECT_NEAR(untilSpeed(20), 50, 1);
    EXPECT_FALSE(stage.creature->object().isShown());
}

TEST_F(BulletArticunoTest, NobodyJumpsInTheIce) {
    stage.letOut();
    untilSpeed(2);
    stage.duel.ring.steps(35);
    stage.duel.ring.stick(1).pushed = {0, 0.25f};
    untilSpeed(0);
    const float height = stage.enemy().tranBodyUpper->position().y;
    stage.duel.ring.steps(45);
    EXPECT_NEAR(stage.enemy().tranBodyUpper->position().y, height, 0.5f);
}

TEST_F(BulletArticunoTest, WithoutDamageItStillSlowsAndStops) {
    GameManager::Instance()->isNotHurtSetting = true;
    stage.letOut();
    untilSpeed(2);
    EXPECT_NEAR(untilSpeed(0), 50, 1);
    EXPECT_TRUE(ice.isShown());
    EXPECT_FALSE(isStiff());
    EXPECT_EQ(stage.enemy().barre->Hp, 1);
}

TEST_F(BulletArticunoTest, CrossesTheViewSevenBelowItsTopAndIsFreeAgainAfterAMiss) {
    Object& eye = Object::make("camera");
    eye.setPosition(Vec2(0, 20));
    const Box view = eye.add<Camera>().framed();
    stage.letOut();
    EXPECT_LT(distance(bird.position2(), {view.min.x - 5, view.max.y - 7}), 0.01f);
    stage.duel.ring.steps(102);
    EXPECT_LT(distance(bird.position2(), {view.max.x + 10, view.max.y - 7}), 0.01f);
    EXPECT_TRUE(stage.part("snow").isShown());
    EXPECT_NEAR(stage.stepsUntilGone(), 180, 2);
    EXPECT_EQ(stage.enemy().barre->Hp, 1);
}

TEST_F(BulletArticunoTest, InAWideViewItDoesNotPassOverTheirHeads) {
    Camera& camera = Object::make("camera").add<Camera>();
    camera.size = 15;
    camera.object().setPosition(stage.enemy().tranBodyUpper->position2());
    stage.letOut();
    stage.duel.ring.steps(102);
    EXPECT_LT(speed(), 20);
}

TEST_F(BulletArticunoTest, ANewRoundThawsAtOnceAndDoesNotCutTheNextBirdShort) {
    for (const float cutAt : {0.0f, 2.0f, 2.0f}) {
        stage.letOut();
        EXPECT_FALSE(ice.isShown());
        untilSpeed(2);
        EXPECT_NEAR(untilSpeed(cutAt), cutAt == 0 ? 50 : 0, 1);
        stage.creature->HideGameObj();
        EXPECT_EQ(speed(), 20);
    }
    stage.letOut();
    untilSpeed(2);
    EXPECT_NEAR(stage.stepsUntilGone(), 100, 2);
}

TEST(BulletPoliwrathTest, ComesFromAboveShootsOnceAndLeavesAfterTheBurst) {
    Stage stage("UltraBall/BulletPoliwrath");
    const Vec2 at = stage.enemy().tranBodyUpper->position2() - Vec2(7, 1.5f);
    stage.creature->OnFire({at});
    stage.duel.ring.steps(20);
    EXPECT_NEAR(stage.creature->object().position2().y, at.y + 15, 0.01f) << "it grows up there";
    stage.duel.ring.steps(26);
    EXPECT_NEAR(stage.creature->object().position2().y, at.y + 7.5f, 0.4f);
    const Object& cork = *stage.creature->object().find("cork");
    EXPECT_NEAR(stage.duel.stepsUntil([&] { return cork.isShown(); }), 95 - 46, 3);
    EXPECT_LT(distance(stage.creature->object().position2(), at), 1);
    stage.duel.stepsUntil([&] { return !cork.isShown(); });
    EXPECT_LT(stage.enemy().barre->Hp, 1);
    EXPECT_NEAR(stage.duel.stepsUntil([&] { return !stage.creature->IsGameObjectDirty(); }), 50, 2);
}

TEST(BulletPoliwrathTest, StrikesWhomItLandsOnAndDoesNotCrushHim) {
    Stage stage("UltraBall/BulletPoliwrath");
    stage.creature->OnFire({Vec2(stage.duel.place(1), 0.45f)});
    for (int i = 0; i < 70; ++i) {
        stage.duel.ring.steps(1);
        ASSERT_LT(widestGap(stage.enemy()), 0.1f);
    }
    EXPECT_LT(stage.enemy().barre->Hp, 1);
    EXPECT_GT(stage.enemy().barre->Hp, 0.8f);
}

TEST(BulletPoliwrathTest, BetweenTwoDevicesItMakesNoPauses) {
    Listener listener;
    Stage stage("UltraBall/BulletPoliwrath");
    stage.creature->setLink(&listener);
    stage.letOut();
    const Object& cork = stage.part("cork");
    EXPECT_NEAR(stage.duel.stepsUntil([&] { return cork.isShown(); }), 70, 3);
    EXPECT_LT(cork.position().y, stage.enemy().tranBodyUpper->position().y) << "it has landed first";
    stage.duel.stepsUntil([&] { return !cork.isShown(); });
    EXPECT_LE(stage.stepsUntilGone(), 1);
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

TEST(BulletCharizardTest, PuffsInEveryFourthStep) {
    Listener listener;
    Stage stage("UltraBall/BulletCharizard");
    stage.creature->setLink(&listener);
    stage.letOut();
    stage.stepsUntilGone();
    EXPECT_EQ(listener.puffs, 45) << "3.6 s";
}

// What a player sees of the creatures: each part that is shown, and where.
using Seen = std::map<std::string, Vec2>;
Seen seen() {
    Seen found;
    for (const Object* top : the<World>().roots()) {
        if (!top->isShown() || !top->get<Game::BulletPokemon>()) continue;
        for (const Sprite* part : top->allBelow<Sprite>())
            found[part->object().parent()->name() + "/" + part->object().name()] = part->object().position2();
    }
    return found;
}

class CreatureOnlineTest : public testing::TestWithParam<std::tuple<int, int>> {};

TEST_P(CreatureOnlineTest, LooksTheSameOnBothDevices) {
    const auto [id, kind] = GetParam();
    NetworkFight fight({.weapons = {8, id}, .hasButtons = false});
    fight.games.host([kind = kind] {
        NetworkFight::fighter(1).object().getBelow<Game::NewWeaponBase>()->alwaysDraw(kind);
    });
    int alike = 0, unlike = 0;
    for (int i = 0; i < 100; ++i) {
        fight.games.joiner([i] { NetworkFight::stick().pushed = {i % 6 < 1 ? 0 : -0.25f, 0}; });
        fight.games.frames(5);
        const Seen host = fight.games.host(seen), joiner = fight.games.joiner(seen);
        if (host.empty() && joiner.empty()) continue;
        const auto isNear = [](const auto& a, const auto& b) {
            return a.first == b.first && distance(a.second, b.second) < 2.5f;  // it may be flying
        };
        ++(std::ranges::equal(host, joiner, isNear) ? alike : unlike);
    }
    EXPECT_GT(alike, 25);
    EXPECT_LT(unlike, 8);
    EXPECT_TRUE(fight.games.hostThread().log.empty() && fight.games.joinerThread().log.empty());
}

INSTANTIATE_TEST_SUITE_P(Boxes, CreatureOnlineTest,
                         testing::Combine(testing::Values(49, 63, 64), testing::Values(1, 2, 3)));

}  // namespace
