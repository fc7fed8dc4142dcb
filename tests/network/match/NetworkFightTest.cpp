// Two games over a simulated line, from the room through whole rounds.
#include "common/network/NetworkFight.h"
#include "common/fights/Ring.h"
#include "match/arena/MapBomb.h"
#include "match/arena/MapReset.h"
#include "match/arena/MovibleObject.h"
#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/effects/RepeatedEffect.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/Head.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/barre.h"
#include "match/fighter/brace.h"
#include "match/round/GameBegin.h"
#include "match/round/GameEndCtrl.h"
#include "match/weapons/NewWeaponBase.h"
#include "match/weapons/NewWeaponManager.h"
#include "network/match/NetworkRegisterWeapons.h"
#include "network/match/expectNoComplaints.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"
#include "weapons/classic/TorchFlame.h"

#include "engine/draw/Particles.h"
#include "network/rooms/NetworkDuelGameManager.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Sprite.h"
#include "engine/object/World.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Standstill.h"

#include <gmock/gmock.h>
#include <limits>
#include <set>

namespace {

using Fight = NetworkFight;

std::vector<Vec2> places() {
    std::vector<Vec2> all;
    for (const size_t i : {0, 1})
        for (const Ref<Object>& part :
             {Fight::fighter(i).tranHead, Fight::fighter(i).tranLeftPied,
              Ref<Object>(&Fight::fighter(i).object().getBelow<Game::NewWeaponBase>()->object())})
            all.push_back(part->position2());
    return all;
}

std::vector<Vec2> ofFighter(const std::vector<Vec2>& places, size_t i) {
    const auto middle = places.begin() + std::ssize(places) / 2;
    return i == 0 ? std::vector(places.begin(), middle) : std::vector(middle, places.end());
}

float farthest(const std::vector<Vec2>& a, const std::vector<Vec2>& b) {
    float most = 0;
    for (size_t i = 0; i < a.size(); ++i) most = std::max(most, distance(a[i], b[i]));
    return most;
}

// What must be the same on both devices once everything has arrived.
std::vector<int> score() {
    const GameManager& match = Fight::match();
    return {match.GaucheVictory, match.DroiteVictory, match.round, match.isLeftWin, match.map};
}

Game::NewWeaponBase* weapon(size_t i) {
    return Fight::fighter(i).object().getBelow<Game::NewWeaponBase>(Hidden::include);
}

struct Line {
    const char* name;
    int rounds;
    SimulatedLine::Quality quality;
};
void PrintTo(const Line& line, std::ostream* out) {
    *out << line.name;
}
class RoundTest : public testing::TestWithParam<Line> {};

TEST_P(RoundTest, BothSeeTheSameRounds) {
    Fight fight({.weapons = {48, 78}, .levels = {9, 9}, .line = GetParam().quality});
    fight.games.both(
        [] { EXPECT_FALSE(the<World>().find("Canvas/Center/curtain")) << "it goes when the match stands"; });
    for (int round = 1; round <= GetParam().rounds; ++round) {
        SCOPED_TRACE(round);
        fight.games.frames(100);
        const std::vector<Vec2> seen = fight.games.host(places);
        // Each fighter by himself, since the joiner's own is shown a little earlier.
        std::array<float, 2> nearest{100, 100};
        for (int frame = 0; frame < 30; ++frame) {
            fight.games.frames(1);
            const std::vector<Vec2> shown = fight.games.joiner(places);
            for (const size_t i : {0, 1})
                nearest[i] = std::min(nearest[i], farthest(ofFighter(seen, i), ofFighter(shown, i)));
        }
        EXPECT_LT(std::max(nearest[0], nearest[1]), 0.3f) << "the joiner sees the same a moment later";
        ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }, 20000));
        EXPECT_EQ(fight.games.host(score), fight.games.joiner(score));
        EXPECT_EQ(fight.games.host(score)[2], round);
        ASSERT_TRUE(fight.nextRound());
    }
    expectNoComplaints(fight);
}

INSTANTIATE_TEST_SUITE_P(Lines, RoundTest,
                         testing::Values(Line{"good", 5, {.delay = 0.003}},
                                         Line{"bad", 5, {.delay = 0.15, .jitter = 0.03, .loss = 0.02}}));

TEST(NetworkFightTest, OnAGoodLineTheJoinersFighterAnswersHardlyLaterThanTheHosts) {
    Fight fight({.line = {.delay = 0.003, .jitter = 0.001}});
    fight.games.frames(600, 1 / 60.0f);
    const auto framesUntilHeMoves = [&](GameThread& device, size_t player) {
        const auto hand = [player] { return Fight::fighter(player).tranHandLeft->position2().x; };
        const auto ask = [&] {
            float x = 0;
            device.run([&] { x = hand(); });
            return x;
        };
        const float from = ask();
        device.run([player] { Fight::stick().pushed = {player == 0 ? 0.25f : -0.25f, 0}; });
        int frames = 0;
        for (; frames < 60 && std::fabs(ask() - from) < 0.05f; ++frames) fight.games.frames(1, 1 / 60.0f);
        return frames;
    };
    const int host = framesUntilHeMoves(fight.games.hostThread(), 0);
    const int joiner = framesUntilHeMoves(fight.games.joinerThread(), 1);
    EXPECT_LE(joiner, host + 2);
}

TEST(NetworkFightTest, ARunnersPupilsLagOnBothDevices) {
    Fight fight({.line = {.delay = 0.01}});
    fight.games.host([] { Fight::stick().pushed = {1, 0}; });
    fight.games.frames(30, 1 / 60.0f);
    const auto slide = [] {
        const char* pupil = "head/face/left pupil";
        const Object& rests = *resources().prefab("Prefabs/Fighter")->find(pupil);
        return Fight::fighter(0).object().find(pupil)->localPosition().x - rests.localPosition().x;
    };
    float host = 0, joiner = 0;
    for (int i = 0; i < 60; ++i) {
        fight.games.frames(1, 1 / 60.0f);
        host += fight.games.host(slide) / 60;
        joiner += fight.games.joiner(slide) / 60;
    }
    EXPECT_GT(host, 0.02f);
    EXPECT_NEAR(joiner, host, 0.01f);
}

// His feet follow the host's, so they touch nothing anew.
TEST(NetworkFightTest, AJoinerWhoStandsStillCanStillJumpAndBothHearHimLand) {
    Fight fight({.line = {.delay = 0.01}});
    const auto height = [] { return Fight::fighter(1).corpsDeAutreStick->position().y; };
    for (int jump = 0; jump < 3; ++jump) {
        fight.games.frames(1000);
        const float from = fight.games.host(height);
        fight.games.joiner([] { TwoHandController::GetInstance().TakeJump(); });
        fight.games.frames(15);
        EXPECT_GT(fight.games.host(height), from + 1);
    }
    fight.games.frames(100);
    const auto landings = [] {
        return std::ranges::count(the<Sounds>().played(), "land",
                                  [](const Sounds::Played& it) { return it.sound->name(); });
    };
    EXPECT_GE(fight.games.host(landings), 3);
    EXPECT_EQ(fight.games.joiner(landings), fight.games.host(landings));
}

TEST(NetworkFightTest, TheJoinersButtonsActOnTheHost) {
    Fight fight({.line = {.delay = 0.01}});
    const auto height = [] { return Fight::fighter(1).corpsDeAutreStick->position().y; };
    const auto buttons = [] { return std::ref(TwoHandController::GetInstance()); };
    fight.games.frames(150);
    const float from = fight.games.host(height);
    fight.games.joiner([&] { buttons().get().TakeJump(); });
    fight.games.frames(15);
    EXPECT_GT(fight.games.host(height), from + 1);
    EXPECT_GT(fight.games.joiner(height), from + 0.5f);

    fight.games.joiner([&] { buttons().get().TakeShield(); });
    fight.games.frames(10);
    fight.games.both([] { EXPECT_TRUE(Fight::fighter(1).objShield->isShown()); });

    const auto damage = [] { return weapon(1)->object().get<CollisionWeapon>()->DAMAGE; };
    const float usual = fight.games.host(damage);
    fight.games.joiner([&] { buttons().get().TakeSkill(); });
    fight.games.frames(10);
    EXPECT_GT(fight.games.host(damage), usual) << "the bat is golden";
    EXPECT_EQ(fight.games.joiner(damage), fight.games.host(damage));
    expectNoComplaints(fight);
}

TEST(NetworkFightTest, AJumpThatTheLineHeldBackCountsButNobodyJumpsWithoutARest) {
    Fight fight({});
    const auto speed = [] { return Fight::fighter(1).corpsDeAutreStick->velocity().y; };
    fight.games.frames(150);
    const auto jumps = [&] {
        const float before = fight.games.host(speed);
        fight.games.joiner([] { TwoHandController::GetInstance().playerDirection->TakeJump(); });
        fight.games.frames(3);
        return fight.games.host(speed) > before + 1;
    };
    const auto root = [&](bool rooted) {
        fight.games.host([=] { Game::brace(Fight::fighter(1), rooted); });
        fight.games.frames(5);
        return fight.games.joiner([] { return Fight::fighter(1).playerDirection->hasGround(); });
    };
    EXPECT_FALSE(root(true)) << "his button is grey";
    EXPECT_FALSE(jumps());
    EXPECT_TRUE(root(false));
    EXPECT_TRUE(jumps());
    fight.games.frames(20);
    EXPECT_TRUE(jumps()) << "the first press came late, or this one would be 45 steps after it";
    EXPECT_FALSE(jumps());
}

// The joiner's stick.
void push(Fight& fight, float x, int frames) {
    fight.games.joiner([x] { Fight::stick().pushed = {x, 0}; });
    fight.games.frames(frames);
}

TEST(NetworkFightTest, AShortPushThatTheLineHeldBackUsesTheSkillWhereItPointed) {
    for (const float before : {0.0f, -0.25f}) {
        SCOPED_TRACE(before);
        Fight fight({.line = {.delay = 0.01}, .hasButtons = false});
        push(fight, before, 150);
        fight.games.joiner([&] { fight.games.line.fallSilent(0.15); });
        push(fight, 0.25f, 3);
        push(fight, 0, 3);
        EXPECT_TRUE(
            fight.games.until(fight.games.hostThread(), [] { return weapon(1)->isUsingSkill(); }, 50));
        EXPECT_FALSE(fight.games.host([] { return weapon(1)->isLeft(); }));
    }
}

TEST(NetworkFightTest, WhatAJoinerDoesWithHisStickInABreakUsesNoSkillAfterIt) {
    for (const float before : {0.0f, -0.25f}) {
        SCOPED_TRACE(before);
        Fight fight({.line = {.delay = 0.01}, .hasButtons = false});
        const auto afterChange = [&](bool stands) {
            fight.games.frames(5);
            fight.games.both([=] { ASSERT_EQ(the<Clock>().stopped(), stands); });
        };
        push(fight, before, 150);
        fight.games.host([] { the<Standstill>().begin(Fight::players()); });
        afterChange(true);
        push(fight, 0.25f, 5);
        push(fight, 0, 5);
        fight.games.host([] { the<Standstill>().end(Fight::players()); });
        afterChange(false);
        EXPECT_FALSE(fight.games.host([] { return weapon(1)->isCooling(); }));
    }
}

// On a late line he goes on for a while before he knows of it.
TEST(NetworkFightTest, WhatAJoinerDoesWithHisStickAfterHisFallUsesNoSkillLater) {
    Fight fight({.line = {.delay = 0.01}, .hasButtons = false});
    fight.games.frames(150);
    fight.games.host([] { Fight::fighter(1).object().hide(); });
    push(fight, 0.25f, 5);
    push(fight, 0, 5);
    fight.games.host([] { Fight::fighter(1).object().show(); });
    fight.games.frames(5);
    EXPECT_FALSE(fight.games.host([] { return weapon(1)->isCooling(); }));
}

TEST(NetworkFightTest, NobodysStickGoesFurtherThanAllSticksDo) {
    Fight fight({});
    const auto push = [&](Vec2 by) {
        fight.games.joiner([by] { Fight::stick().pushed = by; });
        fight.games.frames(5);
        return fight.games.host(
            [] { return Vec2(Fight::fighter(1).playerDirection->stick()->GetInputDirection()); });
    };
    EXPECT_EQ(push({-0.125f, 0.125f}), Vec2(-0.125f, 0.125f));
    EXPECT_NEAR(push({300, -400}).length(), 0.25f, 1e-5f);
    const Vec2 last = push({0.125f, 0});
    EXPECT_EQ(push({std::numeric_limits<float>::quiet_NaN(), 0}), last);
}

TEST(NetworkFightTest, WhileTheLineIsSilentNobodySteersTheJoinersFighter) {
    for (const bool hasButtons : {false, true}) {
        SCOPED_TRACE(hasButtons);
        Fight fight({.line = {.delay = 0.02, .jitter = 0.005}, .hasButtons = hasButtons});
        const auto steers = [&] {
            return fight.games.host([] { return Fight::fighter(1).playerDirection->GetDirectionX() != 0; });
        };
        const auto hasUsedSkill = [&] { return fight.games.host([] { return weapon(1)->isCooling(); }); };
        const auto push = [&](float x) { fight.games.joiner([=] { Fight::stick().pushed = {x, 0}; }); };
        fight.games.frames(150);
        push(-0.25f);
        fight.games.frames(20);
        ASSERT_TRUE(steers());
        fight.games.host([&] { fight.games.line.fallSilent(1); });
        fight.games.frames(20);
        EXPECT_FALSE(steers());
        fight.games.frames(25);
        EXPECT_FALSE(steers());
        EXPECT_FALSE(hasUsedSkill()) << "he hasn't let go";
        fight.games.frames(15);
        EXPECT_TRUE(steers()) << "he still holds it";
        EXPECT_FALSE(hasUsedSkill());
        push(0);
        fight.games.frames(5);
        EXPECT_EQ(hasUsedSkill(), !hasButtons);
        expectNoComplaints(fight);
    }
}

TEST(NetworkFightTest, ABadLineTakesNobodysStickFromHim) {
    Fight fight({.line = {.delay = 0.08, .jitter = 0.05, .loss = 0.1}});
    fight.games.joiner([] { Fight::stick().pushed = {-0.25f, 0}; });
    fight.games.frames(50);
    int stepsAlone = 0;
    for (int step = 0; step < 3000; ++step) {
        fight.games.frames(1);
        stepsAlone += fight.games.host(
            [] { return Fight::fighter(1).playerDirection->stick()->GetInputDirection() == Vec3(); });
    }
    EXPECT_EQ(stepsAlone, 0) << "of a minute";
}

TEST(NetworkFightTest, EachRoundBeginsFaceToFace) {
    Fight fight({});
    const auto looksLeft = [] {
        const auto of = [](size_t i) {
            return Fight::fighter(i).object().getBelow<Head>(Hidden::include)->looksLeft();
        };
        return std::array{of(0), of(1)};
    };
    fight.games.host([] { Fight::stick().pushed = {-0.25f, 0}; });
    fight.games.frames(10);
    EXPECT_EQ(fight.games.joiner(looksLeft), (std::array{true, true}));
    fight.games.host([] { Fight::fighter(0).barre->TakeDamage(2); });
    ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }));
    fight.games.host([] { Fight::stick().pushed = {}; });
    ASSERT_TRUE(fight.nextRound());
    EXPECT_EQ(fight.games.host(looksLeft), (std::array{false, true}));
    EXPECT_EQ(fight.games.joiner(looksLeft), (std::array{false, true}));
}

TEST(NetworkFightTest, OnlyTheHostHurtsAndHeals) {
    Fight fight({});
    const auto health = [] { return Fight::fighter(1).barre->Hp; };
    fight.games.joiner([] { Fight::fighter(1).barre->TakeDamage(0.5f); });
    fight.games.frames(10);
    EXPECT_EQ(fight.games.host(health), 1);
    EXPECT_EQ(fight.games.joiner(health), 1);
    fight.games.host([] { Fight::fighter(1).barre->TakeDamage(0.25f); });
    fight.games.frames(10);
    EXPECT_EQ(fight.games.host(health), 0.75f);
    EXPECT_EQ(fight.games.joiner(health), 0.75f);
}

TEST(NetworkFightTest, WhoFallsOnTheSameStepAsTheOtherHasStillWon) {
    Fight fight({});
    fight.games.host([] {
        for (const size_t i : {0, 1}) Fight::fighter(i).barre->TakeDamage(2);
    });
    ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }));
    fight.games.frames(20);
    fight.games.both([] {
        EXPECT_EQ(Fight::match().GaucheVictory + Fight::match().DroiteVictory, 1);
        EXPECT_TRUE(Fight::fighter(1).object().isShown());
        EXPECT_FALSE(Fight::fighter(0).object().isShown());
    });
}

TEST(NetworkFightTest, WhoLeavesTheArenaLosesWhicheverPartComesFirst) {
    for (const size_t loser : {0, 1}) {
        Fight fight({});
        fight.games.host([loser] {
            for (Body* body : Fight::fighter(loser).object().allBelow<Body>()) body->object().setLayer(20);
            const Vec2 edge = the<World>().find("Map_3/dark floor")->position2() + Vec2(0, 2);
            Body& hips = *Fight::fighter(loser).corpsDeAutreStick;
            hips.teleportGroup(edge - hips.position());
        });
        ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }));
        fight.games.both([loser] { EXPECT_EQ(Fight::match().isLeftWin, loser == 1); });
    }
}

TEST(NetworkFightTest, StatesOfAFighterAreSeenOnBothDevicesUntilTheyEnd) {
    Fight fight({});
    const auto isDisarmed = [] { return !weapon(1)->object().isShown(); };
    const auto isMarked = [] { return Fight::fighter(1).object().find("health/disarmed")->isShown(); };
    const auto headSize = [] { return Fight::fighter(1).tranHead->localScale().x; };
    const auto canUseSkill = [] {
        return TwoHandController::GetInstance().twoHandUI->skillButton->IsActiveState();
    };
    fight.games.host([] {
        BaseAbnormalState& state = *Fight::fighter(1).abnormalState;
        state.EnterAbnormalState(AbnormalType::Disarm, 1);
        state.EnterAbnormalState(AbnormalType::BigHead, 1);
        state.EnterAbnormalState(AbnormalType::BigHead, 1);
    });
    fight.games.frames(30);
    fight.games.both([&] {
        EXPECT_TRUE(isDisarmed());
        EXPECT_TRUE(isMarked());
        EXPECT_NEAR(headSize(), 2, 1e-5f);
    });
    fight.games.host([&] { EXPECT_TRUE(canUseSkill()); });
    fight.games.joiner([&] { EXPECT_FALSE(canUseSkill()); });
    fight.games.frames(60);
    fight.games.both([&] {
        EXPECT_FALSE(isDisarmed());
        EXPECT_FALSE(isMarked());
        EXPECT_NEAR(headSize(), 1, 1e-5f);
        EXPECT_TRUE(canUseSkill());
    });
}

TEST(NetworkFightTest, TheGroundIsForgottenAlikeOnBothDevicesAlsoWhileHeIsDizzy) {
    Fight fight({.rules = {true, false, false}});  // without gravity no foot touches it anew
    fight.games.host([] {
        Fight::fighter(1).corpsDeAutreStick->teleportGroup({0, 4});
        Fight::fighter(1).abnormalState->EnterAbnormalState(AbnormalType::Dizzy, 3);
    });
    fight.games.frames(20);
    fight.games.both([] { Fight::fighter(1).playerDirection->SetColTime(100); });
    for (const bool hasGround : {true, false}) {
        fight.games.frames(40);
        fight.games.both([=] { EXPECT_EQ(Fight::fighter(1).playerDirection->hasGround(), hasGround); });
    }
}

TEST(NetworkFightTest, AKeptBowBeginsTheRoundWithAWholeCoolDown) {
    const std::string bow = "Prefabs/Duel/Weapons/Arc/Arc";
    Fight fight({.line = {.delay = 0.02}, .hasButtons = false});
    fight.games.both([&] {
        for (const std::string& path : GetNetworkRegisterWeapons(bow)) the<Network>().registerTemplate(path);
    });
    for (int round = 0; round < 2; ++round) {
        fight.games.host([&] { Game::NewWeaponManager::instance().handOut(bow, 2, {}); });
        fight.games.frames(10);
    }
    const auto isLit = [] { return weapon(1)->object().find("ready")->isShown(); };
    fight.games.frames(160);
    fight.games.host([] { EXPECT_TRUE(weapon(1)->isCooling()); });
    EXPECT_TRUE(fight.untilBoth(isLit, 100));
}

// It has no id, so no round registers it.
TEST(NetworkFightTest, TheJoinersLanceBindsOnTheHostAndBothSeeIt) {
    const std::string lance = "Prefabs/Duel/Weapons/Lancier/Lancier";
    Fight fight({.line = {.delay = 0.02}, .hasButtons = false});
    fight.games.both([&] {
        for (const std::string& path : GetNetworkRegisterWeapons(lance))
            the<Network>().registerTemplate(path);
    });
    fight.games.host([&] { Game::NewWeaponManager::instance().handOut(lance, 2, {}); });
    fight.games.frames(150);
    fight.games.both([] { EXPECT_EQ(weapon(1)->object().name(), "lance"); });

    fight.games.joiner([] { Fight::stick().pushed = {-0.25f, 0}; });
    fight.games.frames(10);
    fight.games.joiner([] { Fight::stick().pushed = {}; });
    const auto isBound = [](size_t i) {
        return (Fight::fighter(i).corpsDeAutreStick->constraints() & Freeze::rotation) != 0;
    };
    ASSERT_TRUE(fight.untilBoth([] { return the<World>().find("streamers") != nullptr; }, 20));
    ASSERT_TRUE(fight.untilBoth([] { return the<World>().find("bond") != nullptr; }, 60));
    fight.games.host([&] { EXPECT_TRUE(isBound(0) && !isBound(1)); });
    const auto ring = [] { return the<World>().find("streamers")->position2(); };
    const Vec2 flown = fight.games.host(ring);
    fight.games.frames(10);
    EXPECT_LT(fight.games.joiner(ring).x, flown.x) << "it flies on there too";
    fight.games.frames(80);
    fight.games.host([&] { EXPECT_FALSE(isBound(0)); });
    fight.games.both([] { EXPECT_EQ(Fight::fighter(0).barre->Hp, 1); });
    expectNoComplaints(fight);
}

TEST(NetworkFightTest, AClashIsShownThoughTheSparksOfTheLastOneStillFly) {
    Fight fight({.levels = {9, 9}, .rules = {false, false, true}});
    const auto sparksFly = [] {
        return Fight::fighter(0).weaponEff->isShown() || Fight::fighter(1).weaponEff->isShown();
    };
    for (int frame = 0; frame < 1500 && !fight.games.joiner(sparksFly); ++frame) {
        fight.games.host([] {
            for (const size_t i : {0, 1}) showAnew(*Fight::fighter(i).weaponEff, {});
        });
        fight.games.frames(1);
    }
    EXPECT_TRUE(fight.games.joiner(sparksFly));
}

TEST(NetworkFightTest, AWeaponCanMakeItsThingsUntilItIsReplaced) {
    Fight fight({.weapons = {44, 8}});
    fight.games.host([] {
        NetworkDuelGameManager::GetInstance().RegisterWeapon({8, 8});
        Game::NewWeaponBase& sparkler = *weapon(0);
        sparkler.make(resources().prefab("Prefabs/Duel/Weapons/Torch/TorchFlame"));
    });
    fight.games.frames(10);
    expectNoComplaints(fight);
}

TEST(NetworkFightTest, TheNextRoundMayBringAnotherMapAndOtherWeapons) {
    Fight fight({.weapons = {8, 47}});
    const auto names = [] {
        std::vector<std::string> all{weapon(0)->object().name(), weapon(1)->object().name()};
        for (const Object* o : the<World>().roots())
            if (o->name().starts_with("Map_")) all.push_back(o->name());
        return all;
    };
    const auto end = [&] {
        fight.games.host([] { Fight::fighter(0).barre->TakeDamage(2); });
        ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }));
    };
    using Names = std::vector<std::string>;
    EXPECT_EQ(fight.games.joiner(names), (Names{"bat", "straw", "Map_3"}));
    end();
    fight.choose(0, 78, 2);
    fight.choose(1, 48, 0);
    ASSERT_TRUE(fight.nextRound());
    EXPECT_EQ(fight.games.host(names), (Names{"ray gun", "boomerang", "Map_2"}));
    EXPECT_EQ(fight.games.joiner(names), fight.games.host(names));
    fight.games.both([] {
        for (const size_t i : {0, 1}) EXPECT_TRUE(Fight::fighter(i).object().isShown());
    });
    expectNoComplaints(fight);
}

float place() {
    return Fight::fighter(1).corpsDeAutreStick->position().x;
}

// Somebody falls while the joiner has his skill ready or uses it, and the match goes on.
struct FallenWith {
    FallenWith(int weapon, bool usesSkill) : fight({.weapons = {8, weapon}, .hasButtons = false}) {
        start = fight.games.host(place);
        fight.games.joiner([] { Fight::stick().pushed = {-0.25f, 0}; });
        EXPECT_TRUE(fight.games.until(fight.games.hostThread(), [] { return !::weapon(1)->isCooling(); }));
        fight.games.frames(10);
        if (usesSkill) {
            fight.games.joiner([] { Fight::stick().pushed = {}; });
            fight.games.frames(50);
            fight.games.host([] { EXPECT_TRUE(::weapon(1)->isUsingSkill()); });
        }
    }
    void fall(size_t loser) {
        fight.games.host([=] { Fight::fighter(loser).barre->TakeDamage(10); });
        ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }));
        fight.games.joiner([] { Fight::stick().pushed = {}; });
        fight.games.frames(10);
    }
    void goOn() {
        fight.games.host([] { GameEndCtrl::of(Fight::players())->RestGame(); });
        ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameReadying; }));
        fight.games.frames(10);
    }
    Fight fight;
    float start = 0;  // where the joiner's fighter stood
};

constexpr int donut = 23, magnifyingGlass = 52;

TEST(NextRoundTest, WhoFellWithASkillReadyDoesNotUseItNow) {
    FallenWith it(donut, false);
    it.fall(1);
    it.goOn();
    it.fight.games.both([] {
        EXPECT_FALSE(Fight::fighter(1).object().get<AbnormalState>()->isActive(AbnormalType::Nihility));
        EXPECT_TRUE(weapon(1)->object().find("picture")->isShown());
    });
}

TEST(NextRoundTest, WhoFellAsAGiantStandsInHisOwnSize) {
    FallenWith it(magnifyingGlass, true);
    it.fall(1);
    it.goOn();
    it.fight.games.host([] {
        const PlayerRoot& fighter = Fight::fighter(1);
        EXPECT_FLOAT_EQ(fighter.tranHead->localScale().x, 1);
        EXPECT_NEAR(fighter.tranHead->position2().y - fighter.corpsDeAutreStick->position().y,
                    Fight::fighter(0).tranHead->position2().y -
                        Fight::fighter(0).corpsDeAutreStick->position().y,
                    0.1f);
        EXPECT_LT(widestGap(fighter), 0.1f);
    });
}

// He rolls when the other one falls, or only then: his stick goes, which counts as letting go.
TEST(NextRoundTest, WhoHasWonInADonutIsHeldAndWaitsForGoAtHisPlace) {
    for (const bool usesSkill : {true, false}) {
        SCOPED_TRACE(usesSkill);
        FallenWith it(donut, usesSkill);
        it.fight.games.host([] { Fight::fighter(1).corpsDeAutreStick->teleportGroup({-4, 0}); });
        const auto hold = [] { return Fight::fighter(1).headRigibody->constraints(); };
        it.fall(0);
        if (usesSkill) {
            EXPECT_EQ(it.fight.games.host(hold), Freeze::all);
        }
        it.goOn();
        EXPECT_EQ(it.fight.games.host(hold), Freeze::all);
        EXPECT_NEAR(it.fight.games.host(place), it.start, 0.5f);
        ASSERT_TRUE(it.fight.untilGo());
        EXPECT_EQ(it.fight.games.host(hold), Freeze::none);
    }
}

TEST(NextRoundTest, AGoThatComesLateHidesNoBlow) {
    Fight fight({});
    fight.games.host([] { Fight::fighter(1).barre->TakeDamage(0.25f); });
    fight.games.frames(10);
    fight.games.joiner([] { GameBegin::GetInstance()->GameStart(); });
    fight.games.frames(10);
    fight.games.both([] { EXPECT_EQ(Fight::fighter(1).barre->Hp, 0.75f); });
}

TEST(NetworkFightTest, WhatMovesOnAMapMovesAlikeOnBothDevices) {
    Fight fight({.map = 2});
    const auto heights = [] {
        std::vector<Vec2> all;
        for (const Object* o : the<World>().roots())
            for (const MovibleObject* toast : o->allBelow<MovibleObject>())
                all.push_back(toast->object().position2());
        return all;
    };
    for (int i = 0; i < 10; ++i) {
        fight.games.frames(40);
        EXPECT_LT(farthest(fight.games.host(heights), fight.games.joiner(heights)), 0.5f);
    }
}

TEST(NetworkFightTest, WhatComesAndGoesOnAMapDoesSoOnBothDevices) {
    const auto hidden = [] {
        std::set<std::string> names;
        for (const Object* root : the<World>().roots()) {
            if (!root->get<MapReset>()) continue;
            for (const Sprite* part : root->allBelow<Sprite>(Hidden::include))
                if (!part->object().isShown())
                    names.insert(part->object().parent()->name() + "/" + part->object().name());
        }
        return names;
    };
    // What hangs is torn off, so that something goes for certain.
    const std::pair<int, const char*> maps[] = {
        {5, nullptr}, {6, nullptr}, {9, "Map_9/first towel"}, {25, "Map_25/high left icicle"}};
    for (const auto& [map, piece] : maps) {
        Fight fight({.map = map, .levels = {3, 3}});
        if (piece) fight.games.host([&] { the<World>().find(piece)->get<HingeJoint>()->setBreakForce(1); });
        std::set<std::string> seen;
        for (int i = 0; i < 4; ++i) {
            fight.games.frames(130);
            // It is on its way.
            if (fight.games.joiner(hidden) != fight.games.host(hidden)) fight.games.frames(3);
            const std::set<std::string> host = fight.games.host(hidden);
            EXPECT_EQ(fight.games.joiner(hidden), host) << "map " << map;
            seen.insert(host.begin(), host.end());
        }
        EXPECT_FALSE(seen.empty()) << "map " << map;
        expectNoComplaints(fight);
    }
}

TEST(NetworkFightTest, WhatBreaksOnAMapDoesSoForTheJoinerAtOnceAndIsBackNextRound) {
    for (const auto& [map, path] :
         {std::pair(9, "Map_9/first towel"), std::pair(25, "Map_25/high left icicle")}) {
        SCOPED_TRACE(path);
        Fight fight({.map = map});
        const Ref<Object> piece = fight.games.joiner([&] { return Ref<Object>(the<World>().find(path)); });
        const auto isSolid = [&] { return piece->isShown() && piece->get<Collider>()->isEnabled(); };
        fight.games.host([&] { the<World>().find(path)->get<HingeJoint>()->setBreakForce(1); });
        fight.games.frames(10);
        EXPECT_FALSE(fight.games.joiner(isSolid));
        if (map == 25)
            fight.games.both(
                [] { EXPECT_EQ(the<World>().find("Map_25/hooks")->childCount(), 1u) << "the glitter"; });
        fight.games.host([] { Fight::fighter(1).barre->TakeDamage(10); });
        ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }));
        ASSERT_TRUE(fight.nextRound());
        fight.games.frames(200);
        EXPECT_TRUE(fight.games.joiner(isSolid));
        expectNoComplaints(fight);
    }
}

TEST(NetworkFightTest, BombsOfAMapAreSeenByBothAndHurtOnce) {
    Fight fight({.map = 8});
    const auto bombs = [] {
        std::vector<Vec2> shown;
        for (const Object* o : the<World>().roots())
            for (const MapBomb* bomb : o->allBelow<MapBomb>()) shown.push_back(bomb->object().position2());
        return shown;
    };
    ASSERT_TRUE(fight.games.until(fight.games.joinerThread(), [&] { return !bombs().empty(); }));
    fight.games.frames(100);
    const std::vector<Vec2> host = fight.games.host(bombs), joiner = fight.games.joiner(bombs);
    ASSERT_EQ(host.size(), joiner.size());
    EXPECT_LT(farthest(host, joiner), 1);
    // It is laid beside him just before it bursts.
    fight.games.frames(42);
    fight.games.host([] {
        EXPECT_EQ(Fight::fighter(0).barre->Hp, 1);
        Body& bomb = *the<World>().find("Map_8")->getBelow<MapBomb>()->object().get<Body>();
        bomb.teleport(Fight::fighter(0).corpsDeAutreStick->position() + Vec2(-1.2f, 0), 0);
        bomb.setVelocity({});
    });
    fight.games.frames(60);
    fight.games.both([] { EXPECT_FLOAT_EQ(Fight::fighter(0).barre->Hp, 0.8f); });
    fight.games.frames(900);
    EXPECT_LE(fight.games.joiner(bombs).size(), 3u);
    expectNoComplaints(fight);
}

TEST(NetworkFightTest, NobodyIsSeenInPiecesWhenARoundBegins) {
    Fight fight({.levels = {7, 7}, .line = {.delay = 0.08, .jitter = 0.015}});
    for (const size_t loser : {0, 1, 0, 1}) {
        fight.games.frames(200);
        fight.games.host([=] { Fight::fighter(loser).barre->TakeDamage(5); });
        fight.games.frames(150);
        fight.games.host([] { GameEndCtrl::of(Fight::players())->RestGame(); });
        for (int frame = 0; frame < 40; ++frame) {
            fight.games.frames(1);
            fight.games.joiner([] {
                for (const size_t i : {0, 1}) {
                    const PlayerRoot& him = Fight::fighter(i);
                    const float neck = distance(him.tranHead->position2(), him.tranBodyUpper->position2());
                    EXPECT_TRUE(neck < 1.6f || !him.object().isShown()) << neck;
                }
            });
        }
        ASSERT_TRUE(fight.untilGo());
    }
}

// What his weapon had begun ends with him on both devices.
TEST(NetworkFightTest, NoSparkOfWhoHasFallenGoesOnBurning) {
    Fight fight({.weapons = {44, 8}, .levels = {7, 7}, .line = {.delay = 0.02}});
    const auto sparks = [] {
        size_t shown = 0;
        for (const Object* root : the<World>().roots())
            for (const TorchFlame* spark : root->allBelow<TorchFlame>()) shown += spark->object().isShown();
        return shown;
    };
    ASSERT_TRUE(fight.games.until(fight.games.joinerThread(), [&] { return sparks() > 0; }, 1500));
    fight.games.host([] { Fight::fighter(0).barre->TakeDamage(5); });
    fight.games.frames(20);
    EXPECT_EQ(fight.games.host(sparks), 0u);
    EXPECT_EQ(fight.games.joiner(sparks), 0u);
}

TEST(NetworkFightTest, EitherPlayerEndsAPause) {
    Fight fight({});
    const auto press = [](const char* button) {
        for (const auto& c : the<World>().find("Canvas/top/safe/toolbar")->components())
            if (c->classInfo().fields.findOperation(button)) c->call(button);
    };
    const auto seesPause = [] {
        return the<World>().find("Canvas/Center/pause mask") || the<World>().find("Canvas/top/paused");
    };
    fight.games.joiner([&] { press("OnClickPause"); });
    fight.games.frames(10);
    fight.games.both([&] {
        EXPECT_TRUE(the<Clock>().stopped());
        EXPECT_TRUE(seesPause());
    });
    fight.games.host([&] { press("OnClickPause"); });
    fight.games.frames(10);
    fight.games.host([&] { press("OnClickContinue"); });
    fight.games.frames(10);
    fight.games.both([&] {
        EXPECT_FALSE(the<Clock>().stopped());
        EXPECT_FALSE(seesPause());
    });
}

TEST(NetworkFightTest, TheHostsRulesHoldForBoth) {
    Fight fight({.rules = {true, true, true}});
    fight.games.both([] {
        EXPECT_EQ(the<Physics>().gravity(), Vec2());
        EXPECT_TRUE(Fight::match().isNotHurtSetting);
    });
    fight.games.host([] {
        const Vec2 edge = the<World>().find("Map_3/dark floor")->position2() + Vec2(0, 2);
        Body& hips = *Fight::fighter(0).corpsDeAutreStick;
        hips.teleportGroup(edge - hips.position());
        for (Body* body : Fight::fighter(0).object().allBelow<Body>()) body->setVelocity({0, -5});
    });
    ASSERT_TRUE(fight.untilBoth([] { return the<World>().find("MapRebound") != nullptr; }, 50));
    fight.games.both([] { EXPECT_FALSE(Fight::match().IsGameEnd); });
}

TEST(NetworkSuitTest, BothSeeWhatASuitShowsUntilItIsTakenOff) {
    Fight fight({});
    const auto nextRoundIn = [&](int suit) {
        fight.games.joiner([&] {
            NetworkDuelRoomManager::instance()->selfRoomPlayer->command(
                &NetworkDuelRoomPlayer::CmdChangeSkinID, suit, suit);
        });
        fight.games.frames(10);
        fight.games.host([] { Fight::fighter(0).barre->TakeDamage(2); });
        ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }));
        ASSERT_TRUE(fight.nextRound());
    };
    const auto effects = [](size_t i) {
        return Fight::fighter(i).parts[10]->object().allBelow<Particles>().size();
    };
    nextRoundIn(9);  // the teapot steams
    EXPECT_TRUE(fight.untilBoth([&] { return effects(0) == 0 && effects(1) == 1; }, 1));
    nextRoundIn(2);
    EXPECT_TRUE(fight.untilBoth([&] { return effects(1) == 0; }, 1));
    expectNoComplaints(fight);
}

}  // namespace

// The game goes on behind the message that the other one has left.
TEST(NetworkFightTest, WhoIsLeftAloneCanStillPressHisButton) {
    for (const int id : {8, 40, 50}) {
        Fight fight({.weapons = {id, 8}});
        fight.games.frames(150);
        fight.games.joiner([] { NetworkDuelRoomManager::instance()->OnRoomBackHome(); });
        fight.games.frames(5);
        fight.games.host([] {
            ASSERT_FALSE(Fight::players().playerRoots.at(1));
            TwoHandController::GetInstance().TakeSkill();
        });
        fight.games.frames(2);
        EXPECT_TRUE(fight.games.host([] { return weapon(0)->isCooling(); })) << id;
    }
}
