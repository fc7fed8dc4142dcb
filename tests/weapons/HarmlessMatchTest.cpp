// In a match without damage, skills still push and bring their states.
#include "match/fighter/AbnormalState.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"

#include <gtest/gtest.h>

#include <set>

namespace {

struct Suffered {
    std::set<AbnormalType> states;  // but for paralysis, which goes with the damage
    float moved = 0;                // units, at the most
};

Suffered fromTheSkillOf(int id, bool withoutDamage) {
    WeaponDuel duel;
    GameManager::Instance()->isNotHurtSetting = withoutDamage;
    Game::NewWeaponBase& weapon = duel.give(id);
    weapon.alwaysDraw(0);
    duel.stepsUntil([&] { return !weapon.isCooling(); });
    duel.bringFoe(4);
    const PlayerRoot& foe = duel.ring.fighter(1);
    const Vec2 before = foe.corpsDeAutreStick->position();
    for (int i = 0; i < 12; ++i) duel.push();
    duel.letGo();
    Suffered suffered;
    for (int i = 0; i < 250; ++i) {
        duel.ring.steps(1);
        foe.barre->Hp = 1;
        suffered.moved = std::max(suffered.moved, distance(foe.corpsDeAutreStick->position(), before));
        for (const AbnormalType state : {AbnormalType::Dizzy, AbnormalType::Disarm, AbnormalType::Nihility,
                                         AbnormalType::Lessen, AbnormalType::BigHead})
            if (foe.object().get<AbnormalState>()->isActive(state)) suffered.states.insert(state);
    }
    return suffered;
}

class HarmlessMatchTest : public testing::TestWithParam<int> {};

TEST_P(HarmlessMatchTest, PushesAndStatesStillAct) {
    constexpr int telescope = 21;
    if (GetParam() == telescope) GTEST_SKIP() << "its shots do nothing at all then";
    const Suffered usual = fromTheSkillOf(GetParam(), false), harmless = fromTheSkillOf(GetParam(), true);
    EXPECT_EQ(harmless.states, usual.states);
    if (usual.moved > 2) {
        EXPECT_GT(harmless.moved, usual.moved / 2);
    }
}

INSTANTIATE_TEST_SUITE_P(Weapons, HarmlessMatchTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
