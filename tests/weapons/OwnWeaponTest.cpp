// Whatever a weapon can do, it does it to others.
#include "match/fighter/PlayerDirection.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"

#include <gtest/gtest.h>

namespace {

class OwnWeaponTest : public testing::TestWithParam<int> {};

TEST_P(OwnWeaponTest, NeitherHurtsNorDazesWhoHoldsIt) {
    constexpr int chainsaw = 18;  // costs health
    constexpr int rocket = 80;    // who hits nobody with it is dizzy
    if (GetParam() == chainsaw) GTEST_SKIP();
    for (const size_t i : {0u, 1u}) {  // each has layers of his own
        WeaponDuel duel;
        duel.give(GetParam(), static_cast<int>(i) + 1);
        const PlayerRoot& fighter = duel.ring.fighter(i);
        for (int step = 0; step < 1000; ++step) {
            duel.ring.stick(i).pushed = {step % 100 < 90 ? 0.0f : i == 0 ? -0.25f : 0.25f, 0};
            duel.ring.steps(1);
            ASSERT_EQ(fighter.barre->Hp, 1) << "fighter " << i + 1 << " after " << step << " steps";
            ASSERT_TRUE(!fighter.playerDirection->IsDizzy() || GetParam() == rocket);
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Weapons, OwnWeaponTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
