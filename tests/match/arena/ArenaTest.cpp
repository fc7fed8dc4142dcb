#include "match/arena/Arena.h"

#include "common/Scenery.h"
#include "common/TestApp.h"
#include "common/fights/ComputerDuel.h"
#include "common/fights/MapWatch.h"
#include "common/fights/Ring.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Particles.h"
#include "engine/object/World.h"
#include "engine/physics/Joint.h"
#include "match/arena/AreaDamage.h"
#include "match/arena/MapBomb.h"
#include "match/arena/MapPortal.h"
#include "match/arena/MapReset.h"
#include "match/arena/SceneDamageObject.h"
#include "match/arena/SceneEffectPool.h"
#include "match/arena/SceneObjectPool.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/barre.h"
#include "match/round/GameBegin.h"
#include "match/state/GameSetting.h"
#include "match/state/MapRebound.h"
#include "match/weapons/NewWeaponBase.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/WeaponDuel.h"
#include "match/weapons/WeaponHit.h"
#include "weapons/parts/Dash.h"

#include <gtest/gtest.h>
#include <set>

namespace {

constexpr float ground = 3.262f, middle = 2.6f;  // where the floors of all maps lie in the world

bool isNear(Vec2 a, Vec2 b) {
    return distance(a, b) < 0.05f;
}

}  // namespace

TEST(ArenaTest, CratesAreBackForTheNextRound) {
    Arena garden(1);
    Object& crate = garden.part("crates/crate");
    garden.steps(50);
    const Vec2 rest = crate.position2();
    EXPECT_TRUE(isNear(rest, Vec2(17, ground + 4.2f))) << "it lies on the leaf";
    crate.get<Body>()->addImpulse({-30, 10});
    crate.get<Body>()->setAngularVelocity(300);
    garden.steps(40);
    ASSERT_FALSE(isNear(crate.position2(), rest));
    garden.reset().ResetMap();
    garden.steps(50);
    EXPECT_TRUE(isNear(crate.position2(), rest));
    EXPECT_NEAR(wrappedDegrees(crate.degrees()), 0, 1);
}

TEST(ArenaTest, PencilsCarryUntilSomethingLandsHard) {
    Arena shelf(3);
    Object& pencil = shelf.part("second pencil");
    const Vec2 place = pencil.position2();
    Object& gentle = shelf.drop("second pencil", 3);
    shelf.steps(100);
    EXPECT_TRUE(isNear(pencil.position2(), place));
    gentle.destroy();
    for (int round = 1; round <= 2; ++round) {
        Object& hard = shelf.drop("second pencil", 25);
        shelf.steps(150);
        EXPECT_LT(pencil.position().y, place.y - 5) << "round " << round;
        EXPECT_LT(hard.position().y, place.y - 2) << "the way is open";
        hard.destroy();
        // What was to happen to the fallen one no longer does.
        shelf.reset().ResetMap();
        shelf.steps(300);
        EXPECT_TRUE(pencil.isShown());
        EXPECT_TRUE(isNear(pencil.position2(), place)) << "round " << round;
    }
}

TEST(ArenaTest, IciclesCarryCreakBurstAndHangAgain) {
    Arena drawer(25);
    Object& icicle = drawer.part("low left icicle");
    const Vec2 place = icicle.position2();
    for (int round = 1; round <= 3; ++round) {
        SCOPED_TRACE(round);
        Object& gentle = drawer.drop("low left icicle", 3);
        drawer.steps(5);
        EXPECT_TRUE(icicle.find("creak")->isShown());
        drawer.steps(50);
        ASSERT_TRUE(icicle.isShown());
        gentle.destroy();
        Object& hard = drawer.drop("low left icicle", 25);
        drawer.steps(5);
        ASSERT_FALSE(icicle.isShown());
        EXPECT_LT(distance(drawer.part("hooks").child(0)->position2(), place), 0.6f) << "the glitter";
        hard.destroy();
        drawer.reset().ResetMap();
        drawer.steps(50);
        ASSERT_TRUE(icicle.isShown());
        EXPECT_TRUE(isNear(icicle.position2(), place));
        EXPECT_EQ(icicle.all<HingeJoint>().size(), 1u);
    }
}

TEST(ArenaTest, WhatHasBurstGetsTheUsualHingeWhateverItHad) {
    Arena party(32);
    Object& lantern = party.part("left lantern");
    lantern.get<HingeJoint>()->setLimits({-90, 90});
    party.reset().ResetMap();
    EXPECT_EQ(lantern.get<HingeJoint>()->limits(), AngleLimits(-90, 90)) << "it is not broken";
    lantern.get<HingeJoint>()->setBreakForce(1);
    party.steps(5);
    party.reset().ResetMap();
    EXPECT_EQ(lantern.get<HingeJoint>()->limits(), AngleLimits(-5, 5));
    EXPECT_EQ(lantern.get<HingeJoint>()->breakForce(), 3000);
}

TEST(ArenaTest, TheBasketTipsWhenAKnotTearsAndOnlyThatIsTiedAnew) {
    for (size_t torn = 0; torn < 4; ++torn) {
        SCOPED_TRACE(torn);
        Arena balcony(18);
        const Object& basket = balcony.part("carrier/basket");
        const Vec2 place = basket.position2();
        const std::vector<HingeJoint*> found = balcony.part("carrier").allBelow<HingeJoint>();
        const std::vector<Ref<HingeJoint>> knots(found.begin(), found.end());
        ASSERT_EQ(knots.size(), 4u);
        for (size_t i = 0; i < knots.size(); ++i) knots[i]->setBreakForce(i == torn ? 1 : 1e9f);
        balcony.steps(150);
        EXPECT_GT(std::abs(wrappedDegrees(basket.degrees())), 10);
        balcony.reset().ResetMap();
        balcony.steps(150);
        EXPECT_TRUE(isNear(basket.position2(), place));
        EXPECT_NEAR(wrappedDegrees(basket.degrees()), 0, 1);
        EXPECT_EQ(balcony.part("carrier").allBelow<HingeJoint>().size(), 4u);
        for (size_t i = 0; i < knots.size(); ++i) EXPECT_EQ(bool(knots[i]), i != torn);
    }
}

TEST(ArenaTest, ACurtainLoopSwingsFromTheRailAgainAfterItWasTornOff) {
    Arena window(30);
    Object& loop = window.part("left loop");
    const Vec2 knot = loop.toWorld(loop.get<HingeJoint>()->anchor());
    loop.get<HingeJoint>()->setBreakForce(1);
    window.steps(100);
    EXPECT_LT(loop.position().y, knot.y - 8);
    window.reset().ResetMap();
    loop.get<Body>()->setVelocity({4, 0});
    window.steps(15);
    EXPECT_GT(std::abs(wrappedDegrees(loop.degrees())), 3);
    EXPECT_TRUE(isNear(loop.toWorld(loop.get<HingeJoint>()->anchor()), knot));
}

TEST(ArenaTest, WhereNoHostRunsListedPiecesLoseTheirPhysics) {
    TestApp app(std::vector<TestApp::File>{{"Prefabs/Shelf.json", R"({
        "components": {"MapDestroyItem": {"_destroyItems": ["pencil", "bare"]}},
        "children": [{"name": "pencil", "components": {"Body": {}, "BoxCollider": {}, "HingeJoint": {}}}, {"name": "bare"},
                     {"name": "other", "components": {"Body": {}}}]})"}});
    const Object& shelf = *instantiate(resources().prefab("Prefabs/Shelf"));
    app.steps(2);
    EXPECT_TRUE(shelf.find("pencil")->components().empty());
    EXPECT_TRUE(shelf.find("other")->get<Body>());
}

TEST(ArenaTest, ReboundsHideAreUsedAgainAndGoWithTheRound) {
    TestApp app;
    GameMapSetting setting("GameMapSetting");
    const auto count = [](Hidden hidden) {
        size_t all = 0;
        for (const Object* root : the<World>().roots())
            all += root->get<MapRebound>() && (root->isShown() || hidden == Hidden::include);
        return all;
    };
    for (const float x : {0.0f, 10.0f}) EXPECT_TRUE(setting.SetPointEffector({x, 0}));
    app.steps(24);
    EXPECT_EQ(count(Hidden::skip), 2u);
    app.steps(1);
    EXPECT_EQ(count(Hidden::skip), 0u);
    setting.SetPointEffector({20, 0});
    EXPECT_EQ(count(Hidden::skip), 1u);
    EXPECT_EQ(count(Hidden::include), 2u);
    setting.OnGameSetting();
    app.steps(1);
    EXPECT_EQ(count(Hidden::include), 0u);
}

TEST(ArenaTest, ThePianoPlaysItsKeysFromLeftToRight) {
    Arena piano(27);
    std::string tune;
    std::set<const Object*> sounding;
    for (int i = 0; i < 590; ++i) {
        piano.steps(1);
        for (const Object* key : piano.objects.children()) {
            const Object* note = key->find("note");
            if (!note || !note->isShown()) sounding.erase(key);
            else if (sounding.insert(key).second) tune += key->name() + ", ";
        }
    }
    EXPECT_EQ(tune, "first key, second key, third key, fourth key, fifth key, sixth key, seventh key, eighth "
                    "key, first key, ");
}

TEST(ArenaTest, TheTrainWaitsForGoAndGoesRoundInEightSeconds) {
    ComputerDuel duel({.map = 31, .weapons = {8, 8}, .levels = {0, 0}});
    const Object& engine = *GameBegin::GetInstance()->objMap->object().find("engine");
    const Vec2 station(resources().prefab("Prefabs/Map/Map_31")->find("engine")->localPosition());
    EXPECT_LT(distance(Vec2(engine.localPosition()), station), 0.3f);
    for (int i = 0; i < 200; ++i) duel.step();
    EXPECT_EQ(engine.localPosition().y, 0);
    for (int i = 0; i < 200; ++i) duel.step();
    EXPECT_LT(distance(Vec2(engine.localPosition()), station), 1);
}

TEST(ArenaTest, AWagonThatComesDownOnSomebodyLeavesHimWhole) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    ring.steps(50);
    Object& wagon = build("wagon", {ring.fighter().corpsDeAutreStick->position().x, 5},
                          R"({"Body": {"type": "kinematic"}, "BoxCollider": {"size": [8, 1]}})");
    float widest = 0;
    for (int i = 0; i < 80; ++i) {
        wagon.move({0, -0.1f, 0});
        ring.steps(1);
        widest = std::max(widest, widestGap(ring.fighter()));
    }
    EXPECT_LT(widest, 0.3f);
    EXPECT_GT(ring.fighter().tranHead->position().y, 0) << "he is not pressed through the floor";
}

TEST(ArenaTest, APadThrowsEverybodyAlikeWhoWalksOverIt) {
    const struct {
        const char *map, *name;
        float lowest, highest;
    } pads[] = {{"Prefabs/Map/Map_1", "spring", 7.5f, 10.5f},
                {"Prefabs/Map/Map_32", "left jelly", 3.5f, 5.5f}};
    for (const auto& [map, name, lowest, highest] : pads)
        for (int i = 0; i < 12; ++i) {
            WeaponDuel duel(8);
            duel.bringFoe(-10);
            Body& hips = *duel.ring.fighter().corpsDeAutreStick;
            const float away = 6 - static_cast<float>(i) * 0.15f;
            instantiate(resources().prefab(map)->find(name), Vec3(hips.position().x + away, 0, 0));
            duel.ring.steps(50);
            const float from = hips.position().y;
            duel.ring.stick().pushed = {1, 0};
            float top = 0;
            duel.stepsUntil([&] { return (top = std::max(top, hips.position().y - from)) > highest; }, 150);
            EXPECT_GT(top, lowest) << name << ", start " << i;
            EXPECT_LT(top, highest) << name << ", start " << i;
        }
}

TEST(ArenaTest, ASpringThrowsABigHeadNoHigherThanOthers) {
    for (int i = 0; i < 12; ++i) {
        WeaponDuel duel(8);
        duel.bringFoe(-10);
        const PlayerRoot& fighter = duel.ring.fighter();
        const Body& hips = *fighter.corpsDeAutreStick;
        fighter.abnormalState->EnterAbnormalState(AbnormalType::BigHead, 10);
        duel.ring.steps(50);
        const float away = 4 - static_cast<float>(i) * 0.15f, from = hips.position().y;
        instantiate(resources().prefab("Prefabs/Map/Map_1")->find("spring"),
                    Vec3(hips.position().x + away, 0));
        duel.ring.stick().pushed = {1, 0};
        float top = 0;
        duel.stepsUntil([&] { return (top = std::max(top, hips.position().y - from)) > 10.5f; }, 150);
        EXPECT_GT(top, 7.5f) << "start " << i;
        EXPECT_LT(top, 10.5f) << "start " << i;
    }
}

TEST(ArenaTest, TheSpringThrowsPastTheLeafWhoeverComesFromBelowIt) {
    for (int i = 0; i < 36; ++i) {
        constexpr int weapons[] = {8, 16, 24};
        WeaponDuel duel(weapons[i % 3]);
        duel.bringFoe(10);
        const Object& map = *resources().prefab("Prefabs/Map/Map_1");
        const Body& hips = *duel.ring.fighter().corpsDeAutreStick;
        const float spring = hips.position().x - 3 - static_cast<float>(i) * 0.05f;
        for (const char* part : {"spring", "right leaf"}) {
            const Object& drawn = *map.find(part);
            const Vec2 fromSpring(drawn.localPosition().x - map.find("spring")->localPosition().x,
                                  drawn.localPosition().y);
            instantiate(&drawn, Vec3(Vec2(spring, 0) + fromSpring));
        }
        duel.ring.steps(50);
        const float from = hips.position().y;
        duel.ring.stick().pushed = {-1, 0};
        EXPECT_LT(duel.stepsUntil([&] { return hips.position().y - from > 6; }, 150), 150) << "start " << i;
    }
}

TEST(ArenaTest, WhoComesFromTheHoodIntoTheBasinKeepsHisHeadOn) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    BaseAbnormalState& states = *ring.fighter().abnormalState;
    states.EnterAbnormalState(AbnormalType::BigHead, 4);
    ring.steps(50);
    states.EnterAbnormalState(AbnormalType::Lessen, 1);
    for (int i = 0; i < 100; ++i) {
        ring.steps(1);
        ASSERT_LT(widestGap(ring.fighter()), 0.3f) << "step " << i;
    }
}

TEST(ArenaTest, ToastPopsUpInTurnsAndCarries) {
    Arena table(2);
    Object& toast = table.part("left toast");
    const float low = toast.position().y;
    Object& rider = table.drop("left toast", 0);
    table.steps(300 + 50);
    EXPECT_NEAR(toast.position().y, low + 4.2f, 0.01f);
    EXPECT_EQ(table.part("right toast").position().y, low);
    table.steps(90);
    EXPECT_NEAR(rider.position().y, low + 4.7f, 0.1f);
    table.reset().ResetMap();
    table.steps(299);
    EXPECT_EQ(toast.position().y, low) << "each round begins alike";
}

TEST(ArenaTest, AShuttleWithoutARestTurnsAtOnce) {
    TestApp app;
    Object& shuttle = build("shuttle", {}, R"({"MovibleObject": {"Moove1": [50, 0], "time1Max": 2,
        "Moove2": [-50, 0], "time2Max": 2, "timePauseMax": 3}})");
    std::string way;
    for (int i = 0; i < 14; ++i) {
        app.steps(1);
        way += static_cast<char>('0' + std::lround(shuttle.position().x));
    }
    EXPECT_EQ(way, "00012100001210");
}

TEST(ArenaTest, WithoutGravityNobodyLeavesThePicture) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .switches = {.noGravity = true}});
    const PlayerRoot& high = duel.fighter(0);
    duel.fighter(1).playerDirection->letSteer(duel.fighter(1).object().add<ToolStick>());
    for (int i = 0; i < 250; ++i) {
        for (Body* part : high.object().allBelow<Body>()) part->setVelocity({0, 20});
        duel.step();
    }
    EXPECT_TRUE(Camera::ofScene()->view().contains(high.tranHead->position2()));
}

TEST(ArenaTest, NobodyIsLeftAboveThePicture) {
    ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
    const Object& head = *duel.fighter(0).tranHead;
    duel.fighter(0).corpsDeAutreStick->teleportGroup({0, 38});
    for (int i = 0; i < 250; ++i) duel.step();
    EXPECT_LT(head.position().y, 30);
}

// Three times its size, it got through a wall as thin as a fighter's head is wide, and stayed behind it.
TEST(ArenaTest, AMarshmallowThatSwellsAtTheWallStaysOnTheStage) {
    for (const size_t thrower : {0, 1}) {
        ComputerDuel duel({.map = 1, .weapons = {27, 27}});
        ToolStick* sticks[2];
        for (const size_t i : {0, 1}) {
            sticks[i] = &duel.fighter(i).object().add<ToolStick>();
            duel.fighter(i).playerDirection->letSteer(*sticks[i]);
        }
        const Object& marshmallow = duel.fighter(thrower).object().getBelow<Game::NewWeaponBase>()->object();
        for (int i = 0; i < 500; ++i) {
            const bool lets = i % 70 >= 60;  // go of his stick, which throws it
            sticks[thrower]->pushed = lets ? Vec2() : Vec2(thrower == 0 ? -1 : 1, 0);
            duel.step();
            ASSERT_LT(std::abs(marshmallow.position().x - middle), 16.6f + 2) << thrower << ", step " << i;
        }
    }
}

TEST(ArenaTest, WhoBeginsBesideTheSpringStandsClearOfIt) {
    for (uint64_t seed = 3; seed <= 5; ++seed) {
        ComputerDuel duel({.seed = seed, .map = 1, .weapons = {8, 8}});
        PlayerRoot& fighter = duel.fighter(1);
        fighter.playerDirection->letSteer(fighter.object().add<ToolStick>());
        const Body& hips = *fighter.corpsDeAutreStick;
        const float start = hips.position().y;
        for (int i = 0; i < 60; ++i) {
            duel.step();
            ASSERT_LT(hips.position().y, start + 3) << "seed " << seed;
        }
    }
}

TEST(ArenaTest, TheSoapLiesAsFarFromOnePlayerAsFromTheOther) {
    const Arena sink(13);
    const float soap = sink.part("soap").position().x;
    EXPECT_NEAR(soap - sink.part("start 1").position().x, sink.part("start 2").position().x - soap, 0.5f);
}

TEST(ArenaTest, TheSpringThrowsHigherThanTheLeaf) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    ring.steps(50);
    Body& hips = *ring.fighter().corpsDeAutreStick;
    hips.teleportGroup({0, 2});
    instantiate(resources().prefab("Prefabs/Map/Map_1")->find("spring"), Vec3(hips.position().x, 0));
    float highest = 0;
    for (int i = 0; i < 150; ++i) {
        ring.steps(1);
        highest = std::max(highest, hips.position().y);
    }
    EXPECT_GT(highest, 4.2f + 2);
    EXPECT_LT(highest, 14);
}

TEST(ArenaTest, WhoFallsBetweenTheBoardsIsOut) {
    ComputerDuel duel({.map = 3, .weapons = {1, 1}, .levels = {0, 0}});
    Body& hips = *duel.fighter(0).corpsDeAutreStick;
    duel.fighter(0).playerDirection->daze(true);  // or he would jump back up
    hips.teleportGroup(Vec2(2.6f, ground - 4) - hips.position());
    for (int i = 0; i < 150 && !duel.match().IsGameEnd; ++i) duel.step();
    ASSERT_TRUE(duel.match().IsGameEnd) << "he is at " << hips.position().x << ", " << hips.position().y;
    EXPECT_EQ(duel.match().DroiteVictory, 1);
}

TEST(ArenaTest, WhoFallsIntoTheCocoaSplashesAndIsOut) {
    ComputerDuel duel({.map = 6, .weapons = {8, 8}, .levels = {0, 0}});
    const Object& map = GameBegin::GetInstance()->objMap->object();
    for (const char* floor : {"biscuits", "marshmallow"}) map.find(floor)->hide();
    Body& hips = *duel.fighter(1).corpsDeAutreStick;
    hips.teleportGroup(map.position2() + Vec2(0, 3) - hips.position());
    for (int i = 0; i < 150 && !duel.match().IsGameEnd; ++i) duel.step();
    ASSERT_TRUE(duel.match().IsGameEnd) << "he is at " << hips.position().x << ", " << hips.position().y;
    EXPECT_EQ(duel.match().GaucheVictory, 1);
    EXPECT_GE(map.find("splashes")->childCount(), 1u);
}

// The floor must not come into the light: it would take all the hits.
TEST(ArenaTest, TheLampBurnsWhereItShines) {
    Ring ring({.fighters = {"Prefabs/Fighter", "Prefabs/Fighter"}});
    const Object* original = resources().prefab("Prefabs/Map/Map_4")->find("lamp");
    const float x = ring.fighter(0).corpsDeAutreStick->position().x;
    const Object& lamp = *instantiate(original, Vec3(x, original->localPosition().y));
    float least = 360, most = -360;
    int hits = 0;
    for (int i = 0; i < 600; ++i) {
        const float before = ring.fighter(0).barre->Hp;
        ring.steps(1);
        hits += ring.fighter(0).barre->Hp < before;
        least = std::min(least, std::remainder(lamp.degrees(), 360.0f));
        most = std::max(most, std::remainder(lamp.degrees(), 360.0f));
    }
    EXPECT_NEAR(least, -40, 0.1f);
    EXPECT_NEAR(most, 40, 0.1f);
    EXPECT_GT(hits, 4);
    EXPECT_LT(hits, 20) << "it does not shine on him all the time";
    EXPECT_EQ(ring.fighter(1).barre->Hp, 1);
}

TEST(ArenaTest, AHotPlaceHurtsOnceInAWhile) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    ring.steps(50);
    build(
        "light", {0, 2},
        R"({"BoxCollider": {"size": [90, 8], "trigger": true}, "AreaDamage": {"timeSpan": 25, "damage": 0.1}})");
    ring.steps(100);
    EXPECT_NEAR(ring.fighter().barre->Hp, 1 - 4 * 0.05f, 1e-4f);
}

TEST(ArenaTest, WeaponsInAHotPlaceDelayNothingButThingsDo) {
    TestApp app;
    Object& area = build(
        "light", {}, R"({"BoxCollider": {"size": [4, 4], "trigger": true}, "AreaDamage": {"timeSpan": 25}})");
    Object& thing = build("thing", {}, R"({"Body": {"gravityScale": 0}, "BoxCollider": {}})");
    thing.setTag("arme");
    const auto rests = [&] {
        app.steps(10);
        return area.get<AreaDamage>()->timeSpanCount > 0;
    };
    EXPECT_FALSE(rests());
    thing.setTag("prop");
    EXPECT_TRUE(rests());
}

TEST(ArenaTest, ThornsHurtFightersAndBreakOnOneLayerOnly) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    const auto thorn = [](Vec2 at) -> Object& {
        return build(
            "thorn", at,
            R"({"Body": {"mass": 0.1}, "CircleCollider": {"radius": 0.2}, "SceneDamageObject": {"_damage": 0.1}})");
    };
    Object& onFloor = thorn({20, 1});
    Object& onBreaker = thorn({30, 3});
    ring.addBox("prop", {30, 1}, {2, 2}).setLayer(13);
    ring.steps(100);
    EXPECT_TRUE(onFloor.isShown());
    EXPECT_FALSE(onBreaker.isShown());
    EXPECT_EQ(ring.fighter().barre->Hp, 1);
    thorn(ring.fighter().tranHead->position2() + Vec2(0, 2));
    ring.steps(40);
    EXPECT_LT(ring.fighter().barre->Hp, 0.95f);
}

TEST(ArenaTest, WhoTremblesOnThornsTouchesThemOnce) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    Object& thorn = build("thorn", {30, 30}, R"({"BoxCollider": {}, "SceneDamageObject": {"_damage": 0.1}})");
    auto& thorns = *thorn.get<SceneDamageObject>();
    const auto touchOf = [&](const char* part) {
        return Collision{
            *thorn.get<Collider>(), *ring.fighter().object().find(part)->get<Collider>(), {}, {}};
    };
    const Collision head = touchOf("head"), chest = touchOf("chest");
    thorns.collisionEnter(head);
    ring.steps(50);
    for (const auto& [away, left] : {std::pair(1, 0.9f), {5, 0.9f}, {15, 0.8f}}) {
        thorns.collisionExit(head);
        ring.steps(away);
        thorns.collisionEnter(head);
        EXPECT_FLOAT_EQ(ring.fighter().barre->Hp, left) << "after " << away << " steps";
    }
    thorns.collisionEnter(chest);
    EXPECT_FLOAT_EQ(ring.fighter().barre->Hp, 0.7f) << "each part counts";
}

TEST(ArenaTest, PoolsUseAgainWhatIsFree) {
    TestApp app(std::vector<TestApp::File>{
        {"Prefabs/Pea.json", R"({"shown": false})"},
        {"Prefabs/Pod.json",
         R"({"components": {"SceneObjectPool": {"_objectTemplate": "template:Prefabs/Pea"}}})"}});
    Object& pod = *instantiate(resources().prefab("Prefabs/Pod"));
    SceneObjectPool& pool = *pod.get<SceneObjectPool>();
    Object& first = pool.GetPooledObject();
    EXPECT_EQ(&pool.GetPooledObject(), &first) << "nobody took it yet";
    first.show();
    Object& second = pool.GetPooledObject();
    EXPECT_NE(&second, &first);
    second.show();
    pool.ResetObjectPool();
    EXPECT_EQ(&pool.GetPooledObject(), &first);
    EXPECT_EQ(pod.childCount(), 2u);
}

TEST(ArenaTest, EffectsPlayAgainTheLatestFirst) {
    Arena garden(1);
    Object& spring = garden.part("spring");
    SceneEffectPool& pool = *spring.get<SceneEffectPool>();
    for (const float x : {1.0f, 2.0f}) pool.ShowEffect({x, 0});
    ASSERT_EQ(spring.childCount(), 2u);
    for (int i = 0; i < 100; ++i) garden.app->frame(0.02f);
    EXPECT_FALSE(spring.child(0)->isShown());
    EXPECT_FALSE(spring.child(1)->isShown());
    for (const float x : {3.0f, 4.0f, 5.0f}) pool.ShowEffect({x, 0});
    EXPECT_EQ(spring.childCount(), 3u);
    EXPECT_EQ(spring.child(1)->position().x, 3);
    EXPECT_EQ(spring.child(2)->position().x, 5);
}

TEST(ArenaTest, ABombHurtsEachFighterOnceAndOnlyWhenItBursts) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    ring.steps(50);
    const PlayerRoot& fighter = ring.fighter();
    Object& bomb = *instantiate(resources().prefab("Prefabs/Map/Places/EggTimer"),
                                fighter.corpsDeAutreStick->object().position() + Vec3(1, 0));
    bomb.show();
    const WorldText& seconds = *bomb.getBelow<WorldText>();
    std::string shown;
    for (int i = 0; i < 149; ++i) {
        ring.steps(1);
        if (i % 50 == 25) shown += seconds.text;
    }
    EXPECT_EQ(shown, "321");
    EXPECT_EQ(fighter.barre->Hp, 1);
    bomb.get<Body>()->teleport(bomb.position2(), 120);
    ring.app().frame(0);
    EXPECT_NEAR(wrappedDegrees(seconds.object().degrees()), 0, 0.1f) << "the digits stay upright";
    bomb.get<Body>()->teleport(fighter.corpsDeAutreStick->position() + Vec2(1, 0), 0);
    ring.steps(9);
    EXPECT_FLOAT_EQ(fighter.barre->Hp, 0.8f);
    ring.steps(10);
    EXPECT_FALSE(bomb.isShown());
}

TEST(ArenaTest, BombsComeFasterAndFasterUntilTheNextRound) {
    Arena shelf(8);
    const Object& clock = shelf.part("alarm clock");
    const auto count = [&] {
        int flying = 0;
        for (const MapBomb* bomb : clock.allBelow<MapBomb>()) flying += bomb->object().isShown();
        return flying;
    };
    const auto gap = [&] {  // seconds until one more flies
        int steps = 0;
        for (int before = count(), now = before; now <= before && steps < 400; before = now, ++steps) {
            shelf.steps(1);
            now = count();
            if (now > before) break;
        }
        return static_cast<float>(steps + 1) * Clock::step;
    };
    for (const float expected : {5.0f, 4.5f, 4.0f, 3.5f, 3.0f, 2.5f, 2.0f, 2.0f})
        EXPECT_NEAR(gap(), expected, 0.05f);
    shelf.reset().ResetMap();
    EXPECT_EQ(count(), 0);
    EXPECT_NEAR(gap(), 5, 0.05f);
}

TEST(ArenaTest, JetsComeAndGoAndLiftOntoTheLeaf) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    ring.steps(50);
    Body& hips = *ring.fighter().corpsDeAutreStick;
    Object& sprinkler =
        *instantiate(resources().prefab("Prefabs/Map/Places/Sprinkler"), Vec3(hips.position().x, 0));
    const Object& jet = *sprinkler.find("jet");
    ring.steps(99);
    EXPECT_FALSE(sprinkler.find("warning/splutter")->isShown());
    ring.steps(50);
    EXPECT_TRUE(sprinkler.find("warning/splutter")->isShown());
    EXPECT_FALSE(jet.isShown()) << "nobody resets a new map";
    float highest = 0;
    for (int i = 0; i < 150; ++i) {
        ring.steps(1);
        EXPECT_TRUE(jet.isShown());
        highest = std::max(highest, heightOfSoles(ring.fighter()));
    }
    EXPECT_GT(highest, 7.8f);
    EXPECT_LT(highest, 10.5f);
    ring.steps(1);
    EXPECT_FALSE(jet.isShown());
    ring.steps(150);
    ASSERT_TRUE(jet.isShown());
    sprinkler.get<MapSubComponent>()->ResetMap();
    EXPECT_FALSE(jet.isShown());
}

TEST(ArenaTest, ABiscuitCrumblesAfterTheFirstTouchUntilTheNextRound) {
    Arena table(6);
    Object& biscuit = table.part("biscuits/third biscuit");
    table.steps(100);
    const Vec2 whole = biscuit.get<Collider>()->size();
    EXPECT_NEAR(whole.x, 1.96f, 0.01f);
    table.drop("biscuits/third biscuit", 0).get<Body>()->setVelocity({0, -5});
    int steps = 0;
    for (; biscuit.isShown() && steps < 400; ++steps) table.steps(1);
    EXPECT_NEAR(steps, 198, 10) << "the weight falls for a moment";
    EXPECT_TRUE(table.part("biscuits/fifth biscuit").isShown());
    table.reset().ResetMap();
    table.steps(5);
    EXPECT_TRUE(biscuit.isShown());
    EXPECT_TRUE(isNear(biscuit.get<Collider>()->size(), whole));
}

TEST(ArenaTest, JamMakesStiffButHoldsNobodyForGood) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    ring.steps(50);
    const PlayerRoot& fighter = ring.fighter();
    const Body& hips = *fighter.corpsDeAutreStick;
    const float x = hips.position().x;
    instantiate(resources().prefab("Prefabs/Map/Map_7")->find("puddle"), Vec3(x + 4, 0))->show();
    ring.stick().pushed = {1, 0};
    const auto isStiff = [&] { return (hips.constraints() & Freeze::rotation) != 0; };
    int steps = 0, stiff = 0;
    for (; (hips.position().x < x + 8 || isStiff()) && steps < 1000; ++steps) {
        ring.steps(1);
        stiff += isStiff();
    }
    EXPECT_GE(stiff, 39);
    EXPECT_LT(steps, 250);
}

TEST(ArenaTest, WhoWrestlesInJamOrSoapCanFightForMostOfTheTime) {
    for (const auto& [map, place] : {std::pair(7, "puddle"), std::pair(13, "soap")}) {
        ComputerDuel duel({.map = map, .weapons = {8, 8}, .levels = {0, 0}});
        const float middle = GameBegin::GetInstance()->objMap->object().find(place)->position().x;
        const PlayerRoot& fighter = duel.fighter(0);
        Body& hips = *fighter.corpsDeAutreStick;
        auto& stick = fighter.object().add<ToolStick>();
        fighter.playerDirection->letSteer(stick);
        duel.fighter(1).playerDirection->letSteer(duel.fighter(1).object().add<ToolStick>());
        MapWatch watch(fighter);
        for (int i = 0; i < 40 * 50; ++i) {
            stick.pushed = {i / 25 % 2 == 0 ? 1.0f : -1.0f, 0};
            if (std::abs(hips.position().x - middle) > 1) hips.teleportGroup({middle - hips.position().x, 0});
            duel.step();
            watch.step();
        }
        EXPECT_GT(watch.held().steps, 5 * 50) << place;
        EXPECT_FALSE(watch.held().isTooLong()) << place;
    }
}

TEST(ArenaTest, SoapTakesTheWeaponOfWhoLandsInItNotOfWhoDashesOverIt) {
    ComputerDuel duel({.map = 13, .weapons = {8, 8}, .levels = {0, 0}});
    PlayerRoot& fighter = duel.fighter(0);
    const auto& bat = *fighter.object().getBelow<Game::NewWeaponBase>();
    GameBegin::GetInstance()->objMap->object().find("soap")->show();
    Game::Dash dash;
    dash.begin(fighter);
    const auto flyFor = [&](int steps, float speed) {
        for (; steps > 0; --steps) {
            dash.fly({speed, 0});
            duel.step();
        }
        return fighter.corpsDeAutreStick->position().x;
    };
    ASSERT_GT(flyFor(24, 20), 4) << "the soap lies behind him";
    EXPECT_FALSE(bat.isDisarmed());
    ASSERT_NEAR(flyFor(12, -20), 0.6f, 1.5f) << "he is over its middle";
    dash.end();
    for (int i = 0; i < 30; ++i) duel.step();
    EXPECT_TRUE(bat.isDisarmed());
}

TEST(ArenaTest, WhoStepsIntoAFrameFallsOutOfTheOther) {
    ComputerDuel duel({.map = 10, .weapons = {8, 8}, .levels = {0, 0}});
    const Object& map = GameBegin::GetInstance()->objMap->object();
    const Object& low = *map.find("low frame");
    const Object& high = *map.find("high frame");
    const PlayerRoot& fighter = duel.fighter(0);
    Body& hips = *fighter.corpsDeAutreStick;
    const auto isAt = [&](const Object& door) { return distance(hips.position(), door.position2()) < 1; };
    hips.teleportGroup(low.position2() - hips.position());
    for (int i = 0; i < 3; ++i) duel.step();
    EXPECT_TRUE(isAt(high));
    EXPECT_LT(widestGap(fighter), 0.2f);
    EXPECT_GT(low.get<MapPortal>()->TimeRecup, 40) << "both rest";
    hips.teleportGroup(low.position2() - hips.position());
    for (int i = 0; i < 3; ++i) duel.step();
    EXPECT_TRUE(isAt(low));
}

TEST(ArenaTest, WhoComesOutOfAFrameShootsNobodyAwayWithHisWeapon) {
    constexpr int bananas = 19, bat = 8;
    ComputerDuel duel({.map = 10, .weapons = {bananas, bat}, .levels = {0, 0}});
    const Object& map = GameBegin::GetInstance()->objMap->object();
    Body& hips = *duel.fighter(0).corpsDeAutreStick;
    Body& waiting = *duel.fighter(1).corpsDeAutreStick;
    for (const size_t i : {0, 1})
        duel.fighter(i).playerDirection->letSteer(duel.fighter(i).object().add<ToolStick>());
    for (int i = 0; i < 450; ++i) duel.step();
    waiting.teleportGroup(map.find("high frame")->position2() + Vec2(1.6f, 0.8f) - waiting.position());
    for (int i = 0; i < 80; ++i) duel.step();
    hips.teleportGroup(map.find("low frame")->position2() - hips.position());
    const Object& weapon = duel.fighter(0).object().getBelow<Game::NewWeaponBase>()->object();
    for (int i = 0; i < 10; ++i) {
        duel.step();
        EXPECT_LT(waiting.velocity().length(), 10);
    }
    waiting.teleportGroup(Vec2(-8, 0));
    for (int i = 0; i < 5; ++i) duel.step();
    EXPECT_FALSE(weapon.get<Game::SolidWhenFree>()) << "it strikes again";
}

TEST(ArenaTest, WhoHangsOnSomebodyComesOutOfAFrameAboveTheFloor) {
    ComputerDuel duel({.map = 10, .weapons = {8, 8}, .levels = {0, 0}});
    const Object& map = GameBegin::GetInstance()->objMap->object();
    Body& hips = *duel.fighter(0).corpsDeAutreStick;
    Body& hanging = *duel.fighter(1).corpsDeAutreStick;
    const Vec2 frame = map.find("low frame")->position2(), below(0.9f, -1.4f);
    hips.teleportGroup(frame - hips.position());
    hanging.teleportGroup(frame + below - hanging.position());
    auto& hold = hips.object().add<HingeJoint>();
    hold.setAnchor(below);
    hold.setConnectedBody(&hanging);
    Game::passUntilFree(duel.fighter(1));  // as who touches others for a while
    for (int i = 0; i < 30; ++i) duel.step();
    for (const char* name : {"left leg", "right leg"})
        EXPECT_GT(duel.fighter(1).object().find(name)->position().y, map.find("high book")->position().y);
}

TEST(ArenaTest, SaucersGoRoundWithoutEnd) {
    Arena table(11);
    const Object& saucer = table.part("first saucer");
    const Vec2 begin = saucer.position2();
    std::string way;
    for (int i = 0; i < 520; ++i) {  // a little more than once round
        table.steps(1);
        for (const char* corner : {"lower left", "lower right", "upper left", "upper right"})
            if (saucer.position2() == table.part(corner).position2()) way += std::string(corner) + ", ";
    }
    EXPECT_EQ(way, "lower right, upper right, upper left, lower left, lower right, ");
    table.reset().ResetMap();
    EXPECT_EQ(saucer.position2(), begin);
}
