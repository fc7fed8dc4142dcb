/*
 * Throws boxes from which a creature comes out, with weapons 49, 63 and 64. A lodger is drawn when
 * the weapon becomes ready, the box flies until it meets something or five seconds pass, and then
 * the creature appears and the cooldown starts. The tests look at the signs on the weapon to learn
 * who was drawn, and search the world for what has been sent out. Where chance would get in the
 * way, alwaysDraw fixes the lodger. It is set before untilReady, since the draw happens there.
 */
#include "weapons/thrown/WeaponPokeBall.h"

#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

#include <set>

namespace {

// Boxes that flew, and creatures that came out.
template <class T> std::vector<T*> outside() {
    // Looks at top-level objects only; one that hangs below another is not found. The pointers own
    // nothing, so they hold only as long as those objects live.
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
        // Finding a creature in the world is not enough: it counts as out only while
        // IsGameObjectDirty says so.
        return std::any_of(creatures.begin(), creatures.end(),
                           [](auto* one) { return one->IsGameObjectDirty(); });
    }
    // Gives the first sign whose own flag is set, or an empty string while nobody has been drawn.
    std::string lodger() const {
        for (const char* sign : {"pig", "mole", "hamster", "goose"})
            if (duel.weapon().find("signs")->find(sign)->ownFlag()) return sign;
        return "";
    }
    WeaponDuel duel{63};
};

TEST_F(WeaponPokeBallTest, ChanceWakesEverybodyButThePig) {
    std::set<std::string> awake;
    // If the three come equally often, thirty rounds miss one of them about once in 60,000 tries.
    // Comparing whole sets also proves that the pig stayed away.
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
    // The cooldown is 450 steps, nine seconds, from the opening. 100 have passed and the vain
    // second use took two more, one for the push and one for the release.
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 450 - 102, 2);
    EXPECT_FALSE(isOut());
}

TEST_F(WeaponPokeBallTest, NoTimeRunsWhileTheBoxFliesAndItShowsWhoIsInside) {
    duel.weapons[1]->alwaysDraw(2);
    duel.untilReady();
    use();
    const Object& box = outside<Game::BulletPokeBall>().at(0)->object();
    EXPECT_TRUE(box.find("picture/signs/hamster")->isShown());
    EXPECT_FALSE(box.find("picture/signs/mole")->isShown());
    EXPECT_TRUE(duel.shows("box")) << "he keeps one in his hand";
    // Holds the box in the air for 200 steps. Had the cooldown run since the throw, at most 250
    // steps would be left after the opening instead of 450.
    box.get<Body>()->setSimulated(false);
    duel.ring.steps(200);
    box.get<Body>()->setSimulated(true);
    duel.stepsUntil([&] { return isOut(); });
    EXPECT_NEAR(duel.stepsUntil([&] { return duel.shows("ready"); }), 450, 2);
}

TEST_F(WeaponPokeBallTest, TheBubbleStaysOverHisHeadHoweverTheBoxTurns) {
    duel.untilReady();
    // Somebody must have been drawn by now, as lodger() names the object to look up.
    const Object& bubble = *duel.weapon().find("signs")->find(lodger())->find("bubble");
    const Object& head = *duel.ring.fighter().tranHead;
    for (int i = 0; i < 100; ++i) {
        // Ten degrees a step for 100 steps makes nearly three full turns of the stick.
        duel.push(Vec2(0.2f, 0).rotated(static_cast<float>(i) * 10));
        EXPECT_NEAR(bubble.position().x, head.position().x, 0.01f) << i;
        EXPECT_GT(bubble.position().y, head.position().y + 2) << i;
    }
}

TEST_F(WeaponPokeBallTest, OneThatMeetsNothingOpensAfterFiveSeconds) {
    for (const int id : {49, 63, 64}) {
        duel.give(id);
        duel.untilReady();
        use();
        // A box that stands still can't hit anything, so only its own time is left to open it: 250
        // steps.
        duel.sentOut<Game::BulletPokeBall>().at(0)->object().get<Body>()->setSimulated(false);
        EXPECT_NEAR(duel.stepsUntil([&] { return isOut(); }), 250, 2) << id;
    }
}

TEST_F(WeaponPokeBallTest, OnlyTheTinStaysUntilItsCreatureHasGone) {
    for (const int id : {49, 63, 64}) {
        duel.give(id).alwaysDraw(0);
        duel.untilReady();
        use();
        duel.stepsUntil([&] { return isOut(); });
        // With 63 the tin lies there, fixed, for the 200 steps that its creature lives; with the
        // other two the box is gone at the opening. Afterwards nothing may be left of any of them.
        EXPECT_EQ(duel.sentOut<Game::BulletPokeBall>().size(), id == 63 ? 1 : 0) << id;
        for (const Game::BulletPokeBall* tin : duel.sentOut<Game::BulletPokeBall>())
            EXPECT_EQ(tin->object().get<Body>()->type(), BodyType::fixed);
        EXPECT_NEAR(duel.stepsUntil([&] { return !isOut(); }), 200, 3) << id;
        EXPECT_TRUE(duel.sentOut<Game::BulletPokeBall>().empty()) << id;
    }
}

TEST_F(WeaponPokeBallTest, RollsChooseByTheirShares) {
    // The rolls are the two ends of each share. With 49, type 0 takes 1 to 6, type 1 goes from 7
    // to 30, type 2 to 60 and type 3 to 90. The other two give the first share to type 1 as well,
    // so type 0 doesn't come up there.
    const int rolls[] = {1, 6, 7, 30, 31, 60, 61, 90};
    const std::pair<int, std::vector<int>> types[] = {
        {49, {0, 0, 1, 1, 2, 2, 3, 3}}, {63, {1, 1, 1, 1, 2, 2, 3, 3}}, {64, {1, 1, 1, 1, 2, 2, 3, 3}}};
    for (const auto& [id, wanted] : types) {
        const auto& box = duel.give<Game::CreatureBox>(id);
        for (size_t i = 0; i < wanted.size(); ++i)
            EXPECT_EQ(box.typeOf(rolls[i]), wanted[i]) << id << " " << rolls[i];
    }
}

TEST_F(WeaponPokeBallTest, TheTortoisePassesForTheRobotInAnyWrapping) {
    // The draw is fixed but the wrapping isn't: twenty rounds have to show three different bows,
    // with the robot's sign each time.
    std::set<std::string> bows;
    for (int round = 0; round < 20; ++round) {
        duel.give(49).alwaysDraw(0);
        duel.untilReady();
        EXPECT_TRUE(duel.shows("signs/robot"));
        for (const Object* bow : duel.weapon().find("box")->children())
            if (bow->isShown()) bows.insert(bow->name());
    }
    EXPECT_EQ(bows.size(), 3);
}

TEST_F(WeaponPokeBallTest, APictureThatDoesNotExistChangesNothing) {
    Game::NewWeaponBase& globe = duel.give(64);
    globe.alwaysDraw(2);
    duel.untilReady();
    for (const Operation& operation : globe.classInfo().fields.operations)
        for (const int forged : {-1, 3, 99})
            if (operation.name == "SetBallImg")
                operation.call(static_cast<Component*>(&globe), std::vector<Value>{forged});
    EXPECT_TRUE(duel.shows("box/vacuum"));
}

TEST_F(WeaponPokeBallTest, WhoIsFrozenCanWalkAsSoonAsTheNextRoundIsSetUp) {
    const PlayerDirection& enemy = *duel.ring.fighter(1).playerDirection;
    // Once the same weapon again and once another, since the freeze must end whichever follows. No
    // step is run after give, so the speed has to be back at once.
    for (const int next : {64, 8}) {
        duel.give(64).alwaysDraw(1);
        duel.untilReady();
        use();
        ASSERT_LT(duel.stepsUntil([&] { return enemy.GetSpeed() == 0; }, 400), 400);
        duel.give(next);
        EXPECT_EQ(enemy.GetSpeed(), 20) << next;
    }
}

TEST_F(WeaponPokeBallTest, ANewRoundAndAnotherWeaponClearTheStage) {
    duel.untilReady();
    use();
    duel.stepsUntil([&] { return isOut(); });
    duel.give(63);
    EXPECT_FALSE(isOut());
    // The same weapon only has to call its creature in. Another one must leave no creature or box
    // in the world, for which it gets one step.
    duel.give(8);
    duel.ring.steps(1);
    EXPECT_TRUE(outside<Game::BulletPokemon>().empty());
    EXPECT_TRUE(outside<Game::BulletPokeBall>().empty());
}

}  // namespace
