#include "common/TestApp.h"
#include "engine/physics/Body.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/flow/DuelStarter.h"
#include "match/flow/GameBegin.h"
#include "match/flow/GameManager.h"
#include "match/flow/GamingPlayerManager.h"
#include "match/team/TeamBattleManager.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

#include <cmath>

using Duel::DuelType;

namespace {

// The scene "duel" as a player gets it from the home scene, with computers in everybody's place.
struct Duels : TestApp {
    explicit Duels(DuelType type, uint64_t seed = 1) : TestApp(seed) {
        the<World>().load("Main");
        app->frame(0);
        the<World>().find("Canvas/page")->get<DuelStarter>()->Start(type);
        app->frame(0);
    }
    GameManager& match() const { return *GameManager::Instance(); }
    GamingPlayerManager& fighters() const {
        return *GameBegin::GetInstance()->object().get<GamingPlayerManager>();
    }
    PlayerRoot& fighter(size_t i) const { return *fighters().playerRoots.at(i); }

    // Answers whether it came to that within the time.
    template <class Is> bool until(Is is, float seconds) {
        for (int steps = static_cast<int>(seconds / Clock::step); steps > 0 && !is(); --steps) app->step();
        return is();
    }
    bool untilGo() {
        return until([&] { return !match().IsGameReadying; }, 5);
    }
    void letComputersFight() {
        for (const Ref<PlayerRoot>& it : fighters().playerRoots)
            if (it->object().isShown() && !it->playerDirection->AI) {
                it->playerDirection->AI = true;
                it->playerDirection->SetAIData(8);
            }
    }
    bool untilEnd() {
        letComputersFight();
        return until([&] { return match().IsGameEnd; }, 180);
    }
    void knockOut(size_t i) { fighter(i).barre->SetHp(0); }
};

void expectSound(const PlayerRoot& fighter) {
    EXPECT_TRUE(fighter.object().isShown());
    EXPECT_EQ(fighter.barre->Hp, 1);
    for (const Body* body : fighter.object().allBelow<Body>()) {
        const Vec2 at = body->position();
        EXPECT_TRUE(std::isfinite(at.x + at.y) && std::abs(at.x) < 30 && std::abs(at.y) < 30)
            << body->object().name() << " is at " << at.x << ", " << at.y;
    }
}

class EachDuel : public testing::TestWithParam<DuelType> {};

}  // namespace

TEST_P(EachDuel, GoesOnRoundAfterRound) {
    Duels duel(GetParam());
    const int fighters = GetParam() == DuelType::TeamBattle ? 4 : 2;
    for (int round = 1; round <= 4; ++round) {
        SCOPED_TRACE(round);
        ASSERT_TRUE(duel.untilGo());
        for (int i = 0; i < fighters; ++i) expectSound(duel.fighter(static_cast<size_t>(i)));
        EXPECT_FALSE(duel.match().IsGameEnd);
        EXPECT_GT(duel.match().map, 0);
        const int before = duel.match().GaucheVictory + duel.match().DroiteVictory;
        ASSERT_TRUE(duel.untilEnd()) << "nobody wins";
        if (GetParam() != DuelType::TeamBattle)
            EXPECT_EQ(duel.match().GaucheVictory + duel.match().DroiteVictory, before + 1);
        ASSERT_TRUE(duel.until([&] { return duel.match().IsGameReadying; }, 30)) << "no next round";
    }
    EXPECT_EQ(UserDataManager::GetInstance().userTotalGameCount, 5);
    EXPECT_THAT(duel.log, testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Duels, EachDuel,
                         testing::Values(DuelType::One, DuelType::Two, DuelType::Rank, DuelType::Level,
                                         DuelType::TeamBattle));
