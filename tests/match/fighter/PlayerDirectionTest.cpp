#include "match/fighter/PlayerDirection.h"
#include "common/fights/Ring.h"
#include "engine/draw/Sprite.h"
#include "match/effects/DestroyInTime.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

using Duel::DuelType;

namespace {

constexpr float nearlyFull = 0.95f;  // one step more

struct PlayerDirectionTest : testing::Test {
    Ring ring{{}};
    PlayerDirection& driver = *ring.fighter().playerDirection;
    Body& hips = *ring.fighter().corpsDeAutreStick;

    PlayerDirectionTest() { ring.steps(100); }
    // In how many of the next steps a full charge was used up.
    std::vector<int> chargesIn(int steps) {
        std::vector<int> fired;
        for (int i = 1; i <= steps; ++i) {
            const bool full = driver.charged() > nearlyFull;
            ring.steps(1);
            if (full && driver.charged() == 0) fired.push_back(i);
        }
        return fired;
    }
};

TEST_F(PlayerDirectionTest, OnlyAStickHeldFarUpOrDownCharges) {
    const std::pair<Vec2, bool> cases[] = {{{0, 1}, true},  {{0.6f, 0.8f}, true}, {{0.8f, 0.6f}, false},
                                           {{1, 0}, false}, {{0.1f, -1}, true},   {{0.3f, -1}, false},
                                           {{0, -1}, true}};
    for (const auto& [stick, charges] : cases) {
        ring.stick().pushed = stick;
        ring.steps(3);
        EXPECT_EQ(driver.charged() > 0, charges) << stick.x << ", " << stick.y;
        ring.stick().pushed = {};
        ring.steps(1);
        EXPECT_EQ(driver.charged(), 0) << "letting go throws the charge away";
    }
}

TEST_F(PlayerDirectionTest, TheChargeBarGrowsOutOfNothingSoThatATapHardlyShows) {
    const Sprite& bar = *ring.fighter().barre->object().find("charge")->get<Sprite>();
    ring.stick().pushed = {0, 1};
    ring.steps(3);
    EXPECT_LT(bar.color.a, 0.15f);
    const float width = bar.size.x;
    ring.steps(26);
    EXPECT_TRUE(bar.object().isShown());
    EXPECT_GT(bar.color.a, 0.95f);
    EXPECT_GT(bar.size.x, 2 * width);
    ring.stick().pushed = {};
    ring.steps(1);
    EXPECT_FALSE(bar.object().isShown());
}

TEST_F(PlayerDirectionTest, InTheAirTwoMoreJumpsFireBeforeTheGroundIsForgotten) {
    hips.teleportGroup({0, 30});
    ring.steps(1);
    driver.SetColTime(100);
    ring.stick().pushed = {0, 1};
    EXPECT_EQ(chargesIn(100), (std::vector{30, 60}));
    EXPECT_GT(driver.GetDirection().y, 0);
    ring.steps(2);
    EXPECT_EQ(driver.GetDirection().y, 0) << "he can no longer pull upwards";
}

TEST(JumpTest, FromStandingAStickHeldUpGivesThreeJumps) {
    for (const int weapon : {0, 8, 78, 2})
        for (int waited = 60; waited < 100; waited += 4) {
            WeaponDuel duel(weapon);
            const PlayerDirection& driver = *duel.ring.fighter().playerDirection;
            duel.ring.steps(waited);
            std::vector<int> jumps;
            float soles = 0;  // at the first one
            for (int step = 1; step <= 100; ++step) {
                const bool full = driver.charged() > nearlyFull;
                if (jumps.empty()) soles = heightOfSoles(duel.ring.fighter());
                duel.push({0, 1});
                if (full && driver.charged() == 0) jumps.push_back(step);
            }
            const bool leansOnIt = weapon == 2;
            EXPECT_TRUE(soles < 0.08f || leansOnIt)
                << soles << " with weapon " << weapon << " after " << waited;
            EXPECT_EQ(jumps, (std::vector{30, 60, 90})) << "weapon " << weapon << " after " << waited;
        }
}

// How high his hips get above where they are now, when all of him rises so fast already. He doesn't jump
// again in the air.
float heightOfFlight(float rising, bool jumps, Vec2 stick = {}) {
    Ring ring({});
    ring.steps(100);
    const PlayerRoot& fighter = ring.fighter();
    const Body& hips = *fighter.corpsDeAutreStick;
    const float from = hips.position().y;
    for (Body* body : fighter.object().allBelow<Body>()) body->setVelocity({0, rising});
    if (jumps) fighter.playerDirection->TakeJump();
    ring.stick().pushed = stick;
    float top = 0;
    for (int step = 0; step < 100; ++step) {
        fighter.playerDirection->ClearAbilityBarre();
        ring.steps(1);
        top = std::max(top, hips.position().y - from);
    }
    return top;
}

TEST(JumpTest, WhoRisesAlreadyJumpsNoHigherForIt) {
    const float jump = heightOfFlight(0, true);
    for (const float rising : {3.0f, 6.0f})
        EXPECT_NEAR(heightOfFlight(rising, true), jump + heightOfFlight(rising, false), 1) << rising;
}

// A toast, a lift.
TEST(JumpTest, WhoJumpsOffRisingGroundLeavesItAsFastAsAnyOther) {
    const auto speedOfJump = [](float rising) {
        Ring ring({});
        Object& lift = ring.addBox("sol", {ring.fighter().corpsDeAutreStick->position().x, -0.45f}, {6, 1});
        ring.steps(100);
        for (int step = 0; step < 30; ++step) {
            if (step == 25) ring.fighter().playerDirection->TakeJump();
            lift.move({0, rising * Clock::step, 0});
            ring.steps(1);
        }
        return velocityOf(ring.fighter()).y - rising;
    };
    EXPECT_NEAR(speedOfJump(4), speedOfJump(0), 1.5f);
}

TEST(JumpTest, HisRaisedArmCarriesHimNoFurtherThanAJump) {
    EXPECT_LT(heightOfFlight(3, true, {0, 1}), 7);
}

TEST_F(PlayerDirectionTest, TheShieldComesHoldsAndGoesAndThenRests) {
    const Object& shield = *ring.fighter().objShield;
    ring.stick().pushed = {0, -1};
    ring.steps(29);
    EXPECT_FALSE(shield.isShown());
    ring.steps(1);
    EXPECT_TRUE(shield.isShown());
    EXPECT_LT(distance(shield.position2(), hips.position()), 0.1f);
    const Vec2 held = hips.position();
    ring.stick().pushed = {1, 0};
    ring.steps(8);
    EXPECT_LT(distance(hips.position(), held), 0.3f) << "he does not get away at once";
    ring.stick().pushed = {0, -1};
    ring.steps(driver.GetDestroyInTime()->timeToDesactive);
    EXPECT_FALSE(shield.isShown());
    int hidden = 0;
    for (; !shield.isShown() && hidden < 500; ++hidden) ring.steps(1);
    EXPECT_NEAR(hidden + 8 + 60, 350, 32) << "7 s must pass before the next one";
}

TEST(ShieldTest, WhoKeepsTheStickDownGetsTheNextOneToo) {
    for (int walked = 0; walked < 32; ++walked) {
        Ring ring({});
        ring.steps(100);
        ring.stick().pushed = {1, 0};
        ring.steps(walked);
        ring.stick().pushed = {0, -1};
        int shields = 0;
        for (int i = 0; i < 420; ++i) {
            const bool was = ring.fighter().isShielded();
            ring.steps(1);
            shields += ring.fighter().isShielded() && !was;
        }
        EXPECT_EQ(shields, 2) << "after " << walked << " steps to the side";
    }
}

TEST_F(PlayerDirectionTest, ANumbArmSteersAgainOnTheEleventhStep) {
    const Body& led = driver.steeringBody();
    const float start = led.position().x;
    ring.stick().pushed = {1, 0};
    driver.numb(40);
    int steps = 1;
    for (; driver.numbness() / 1.4f > 1; ++steps) ring.steps(1);
    EXPECT_EQ(steps, 11);
    EXPECT_NEAR(led.position().x, start, 0.2f);
    ring.steps(10);
    EXPECT_GT(led.position().x, start + 0.5f);
}

TEST_F(PlayerDirectionTest, WhileDizzyOnlyTheShieldGoesOnResting) {
    driver.TakeShiled();
    driver.daze(true);
    driver.SetColTime(50);
    ring.stick().pushed = {0, 1};
    ring.steps(20);
    EXPECT_EQ(driver.charged(), 0);
    EXPECT_GE(driver.GetColTime(), 50);
}

TEST_F(PlayerDirectionTest, EachDuelTypeKnowsWhoseStickIsWhose) {
    struct Case {
        DuelType type;
        int humans;  // in a team battle
        int fighter;
        bool leftUser, left;
    };
    using enum DuelType;
    const Case cases[] = {
        {One, 0, 0, true, true},        {One, 0, 0, false, false},       {Rank, 0, 0, false, false},
        {Two, 0, 0, false, true},       {Two, 0, 1, true, false},        {TeamBattle, 1, 0, false, false},
        {TeamBattle, 1, 0, true, true}, {TeamBattle, 2, 0, false, true}, {TeamBattle, 2, 1, true, false}};
    GameManager& match = *GameManager::Instance();
    auto& team = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    for (const Case& c : cases) {
        match.duelType = c.type;
        match.LeftUser = c.leftUser;
        team.assign(3, {.isActive = true, .playerType = TeamBattlePlayerType::AI_Easy});
        for (int i = 0; i < c.humans; ++i)
            team[static_cast<size_t>(i)].playerType =
                i ? TeamBattlePlayerType::Player2 : TeamBattlePlayerType::Player1;
        driver.TakeIndex(c.fighter);
        driver.OnInit(ring.fighter().aiLogic);
        EXPECT_EQ(driver.ControllerByLeft(), c.left) << "type " << static_cast<int>(c.type) << ", fighter "
                                                     << c.fighter << ", " << c.humans << " humans";
        EXPECT_FALSE(driver.isComputer());
    }
}

TEST(ComputerTest, WhoGetsANewLevelStillDrawsTwiceASecond) {
    Ring ring({.fighters = {"Prefabs/Fighter", "Prefabs/Fighter"}});
    PlayerDirection& driver = *ring.fighter(1).playerDirection;
    driver.letComputerSteer(2);
    ring.steps(12);
    driver.SetAIData(6);
    int draws = 0;
    for (int i = 0; i < 110; ++i) {
        driver.OnAIMoving(1);
        const Vec2 before = driver.computer().bend();
        ring.steps(1);
        draws += driver.computer().bend() != before || !driver.computer().walks();
    }
    EXPECT_EQ(draws, 4);
}

TEST(ComputerTest, HeDrawsAnewWhileHeChargesAShield) {
    Ring ring({.fighters = {"Prefabs/Fighter", "Prefabs/Fighter"}});
    PlayerDirection& driver = *ring.fighter(1).playerDirection;
    driver.letComputerSteer(9);
    int begun = 0, goneOn = 0;
    bool charged = false;
    for (int draw = 0; draw < 400; ++draw) {
        ring.steps(25);
        const bool charges = driver.computer().bend().y == -30;
        begun += charged;
        goneOn += charged && charges;
        charged = charges;
    }
    EXPECT_GT(begun, 40);
    EXPECT_NEAR(static_cast<float>(goneOn) / static_cast<float>(begun), 0.2f, 0.15f) << "30 of 152 draws";
}

TEST(TeamLayersTest, TeamMatesShareTheLayersOfTheFirstOfThem) {
    Ring ring({.fighters = std::vector<std::string>(3, "Prefabs/Fighter/Armed")});
    const auto layers = [&](size_t fighter) {
        const Object& root = ring.fighter(fighter).object();
        return std::pair(root.find("head")->layer(), root.find("bat")->layer());
    };
    EXPECT_EQ(layers(0), std::pair(8, 9));
    EXPECT_EQ(layers(1), std::pair(11, 12));
    EXPECT_EQ(layers(2), std::pair(24, 25));

    GameManager::Instance()->duelType = DuelType::TeamBattle;
    auto& team = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    team.assign(3, {.isActive = true, .playerType = TeamBattlePlayerType::AI_Easy});
    team[1].teamID = 1;
    for (const size_t i : {0, 1, 2}) ring.fighter(i).playerDirection->OnInit(ring.fighter(i).aiLogic);
    EXPECT_EQ(layers(0), std::pair(8, 9));
    EXPECT_EQ(layers(1), std::pair(11, 12));
    EXPECT_EQ(layers(2), std::pair(8, 9));
}

}  // namespace
