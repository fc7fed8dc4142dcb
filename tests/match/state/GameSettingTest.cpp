#include "match/state/GameSetting.h"
#include "common/TestApp.h"
#include "engine/physics/Physics.h"
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"

#include <gtest/gtest.h>

namespace {

using Duel::DuelType;

TEST(GameSettingTest, EachModeHasItsOwnGravityWhateverWasPlayedBefore) {
    const TestApp app;
    GameManager& match = Object::make("GameManager").add<GameManager>();
    GameSettingHelper& settings = GameSettingHelper::Instance();
    settings.networkGravity.SetToggle(true);
    const auto gravityOf = [&](DuelType type) {
        match.duelType = type;
        if (type == DuelType::One) settings.gravity.SetDefualt();
        else settings.OnAllGameSetting();
        return the<Physics>().gravity().length();
    };
    for (const DuelType other : {DuelType::TeamBattle, DuelType::One, DuelType::TeamBattle}) {
        EXPECT_GT(gravityOf(other), 1);
        EXPECT_EQ(gravityOf(DuelType::NetworkTwo), 0);
    }
}

}  // namespace
