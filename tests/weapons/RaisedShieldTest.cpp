// A raised shield stops whatever a skill does, so that players can learn what it is good for.
#include "engine/assets/TemplateLoader.h"
#include "match/effects/DestroyInTime.h"
#include "match/effects/PushAway.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/Equilibre.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"

#include <gtest/gtest.h>

namespace {

class RaisedShieldTest : public testing::TestWithParam<int> {
protected:
    // Skills of which chance draws one, or creatures.
    static int kinds(const Game::NewWeaponBase& weapon) {
        const Value fields = TemplateLoader::merged(
            Game::NewWeaponManager::templateOf(GetParam()))["components"][weapon.className()];
        const size_t signs =
            std::max(fields["_signs"].asList().size(), fields["_objEffects"].asList().size());
        return std::max(1, static_cast<int>(signs));
    }
    static bool isUnharmed(const PlayerRoot& foe) {
        const AbnormalState& states = *foe.object().get<AbnormalState>();
        for (const AbnormalType state : {AbnormalType::Dizzy, AbnormalType::Disarm, AbnormalType::Palsy,
                                         AbnormalType::Nihility, AbnormalType::Lessen, AbnormalType::BigHead})
            if (states.isActive(state)) return false;
        for (const Equilibre* balance : foe.object().allBelow<Equilibre>())
            if (!balance->isEnabled()) return false;
        return foe.barre->Hp == 1 && foe.playerDirection->GetSpeed() == 20 &&
               !(foe.corpsDeAutreStick->constraints() & Freeze::rotation);
    }
    // For good, and it keeps nobody at a distance.
    static void raiseShield(const PlayerRoot& foe) {
        foe.objShield->get<DestroyInTime>()->destroy();
        foe.objShield->get<PushAway>()->destroy();
        foe.objShield->setPosition(foe.corpsDeAutreStick->position());
        foe.objShield->show();
    }
};

TEST_P(RaisedShieldTest, StopsEverySkill) {
    constexpr int toyHammers = 2, cookbook = 51, trolley = 55, honey = 60, plunger = 73;
    for (const int through : {toyHammers, cookbook, trolley, honey, plunger})
        if (GetParam() == through) GTEST_SKIP() << "its template says why no shield stops it";
    int most = 1;
    for (int kind = 0; kind < most; ++kind) {
        WeaponDuel duel;
        duel.bringFoe(3);
        const PlayerRoot& foe = duel.ring.fighter(1);
        raiseShield(foe);
        Game::NewWeaponBase& weapon = duel.give(GetParam());
        most = kinds(weapon);
        weapon.alwaysDraw(kind);
        duel.stepsUntil([&] { return !weapon.isCooling(); });
        for (int i = 0; i < 12; ++i) duel.push();
        duel.letGo();
        const int untilHarmed = duel.stepsUntil([&] { return !isUnharmed(foe); }, 300);
        EXPECT_EQ(untilHarmed, 300) << "kind " << kind;
    }
}

INSTANTIATE_TEST_SUITE_P(Weapons, RaisedShieldTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
