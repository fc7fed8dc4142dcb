#include "common/TestApp.h"
#include "engine/widgets/Input.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"

#include <gtest/gtest.h>

namespace {

size_t objects() {
    size_t count = 0;
    for (const Object* root : the<World>().roots())
        count += root->allBelow<Component>(Hidden::include).size();
    return count;
}

TEST(PlaygroundTest, KeysSteerBothAndRoundFollowsRound) {
    TestApp app;
    the<World>().load("Playground");
    app.steps(50);
    PlayerRoot* fighters[] = {the<World>().find("Perso 1")->get<PlayerRoot>(),
                              the<World>().find("Perso 2")->get<PlayerRoot>()};
    const auto apart = [&] {
        return fighters[1]->tranHead->position().x - fighters[0]->tranHead->position().x;
    };
    const float before = apart();
    the<Input>().press("D");
    the<Input>().press("Left");
    app.steps(60);
    EXPECT_LT(apart(), before - 4);
    the<Input>().release("D");
    the<Input>().release("Left");

    size_t least = 0;
    for (int round = 1; round <= 4; ++round) {
        PlayerRoot& loser = *fighters[round % 2];
        loser.barre->TakeDamage(2);
        app.steps(5);
        EXPECT_TRUE(GameManager::Instance()->IsGameEnd);
        EXPECT_FALSE(loser.object().isShown());
        app.steps(250);
        EXPECT_FALSE(GameManager::Instance()->IsGameEnd);
        EXPECT_FALSE(GameManager::Instance()->IsGameReadying);
        EXPECT_TRUE(loser.object().isShown());
        EXPECT_EQ(loser.barre->Hp, 1);
        EXPECT_NEAR(apart(), before, 1) << "both stand where they began";
        if (round == 2) least = objects();
    }
    EXPECT_EQ(objects(), least) << "nothing piles up from round to round";
    EXPECT_EQ(GameManager::Instance()->GaucheVictory, 2);
    EXPECT_EQ(app.log, std::vector<std::string>());
}

}  // namespace
