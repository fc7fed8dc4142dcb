// What a skill has put into the scene or done to somebody, when its user is disarmed or its victim falls.
#include "engine/draw/Drawn.h"
#include "match/fighter/AbnormalState.h"
#include "match/weapons/INewWeaponBullet.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"

#include <gmock/gmock.h>

#include <map>
#include <set>

namespace {

constexpr Vec2 aside{0, 6};  // units

class LeftInSceneTest : public testing::TestWithParam<int> {
protected:
    // Calls it amid each skill that the weapon may draw, early and late, when it can have met the foe.
    template <class Test> void inEachSkill(Test test) {
        for (const int kind : {0, 1, 2})
            for (const int later : {15, 90}) {
                SCOPED_TRACE(fmt::format("skill {}, step {}", kind, later));
                weapon.alwaysDraw(kind);
                newRound();
                beginSkill(later);
                test();
            }
    }
    void beginSkill(int steps) {
        duel.stepsUntil([&] { return !weapon.isCooling(); }, 1500);
        duel.bringFoe(3);
        duel.push();
        duel.ring.steps(12);
        duel.letGo();
        for (; steps > 0; --steps) {
            duel.ring.steps(1);
            foe.barre->Hp = 1;  // or the round would be over
        }
    }
    void newRound() {
        for (PlayerRoot* fighter : {&bearer, &foe}) {
            fighter->object().show();
            fighter->ResetLocalPositionAndRotate();
            fighter->barre->Hp = 1;
            static_cast<AbnormalState&>(*fighter->abnormalState).EndAll();
        }
        weapon.ResetWeapon();
    }
    // All that the weapon shows outside of his hand.
    std::map<const Object*, Vec2> things() const {
        std::map<const Object*, Vec2> found;
        for (const Ref<Object>& part : weapon.partsElsewhere()) add(*part, found);
        for (const Object* root : the<World>().roots())
            if (root->get<Game::INewWeaponBullet>()) add(*root, found);
        return found;
    }
    static void add(const Object& root, std::map<const Object*, Vec2>& found) {
        for (const Drawn* drawn : root.allBelow<Drawn>())
            found.emplace(&drawn->object(), drawn->object().position2());
    }
    // What goes along when he is suddenly somewhere else.
    std::set<const Object*> hangingOn(const PlayerRoot& fighter) {
        const auto before = things();
        fighter.corpsDeAutreStick->teleportGroup(aside);
        duel.ring.steps(1);
        std::set<const Object*> found;
        for (const auto& [thing, place] : things())
            if (before.contains(thing) && distance(place, before.at(thing) + aside) < 1.5f)
                found.insert(thing);
        fighter.corpsDeAutreStick->teleportGroup(-aside);
        duel.ring.steps(1);
        return found;
    }

    WeaponDuel duel;
    PlayerRoot &bearer = duel.ring.fighter(), &foe = duel.ring.fighter(1);
    Game::NewWeaponBase& weapon = duel.give(GetParam());
};

TEST_P(LeftInSceneTest, WhatHangsOnSomebodyStaysWithHimThroughADisarm) {
    inEachSkill([&] {
        for (const PlayerRoot* fighter : {&bearer, &foe}) {
            const auto before = hangingOn(*fighter);
            bearer.abnormalState->EnterAbnormalState(AbnormalType::Disarm, 2);
            const auto after = hangingOn(*fighter);
            for (const Object* thing : before)
                EXPECT_TRUE(after.contains(thing) || !thing->isShown()) << thing->name();
            bearer.abnormalState->ExitAbnormalState(AbnormalType::Disarm);
        }
    });
}

TEST_P(LeftInSceneTest, WhatHangsOnAVictimGoesWhenHeFalls) {
    inEachSkill([&] {
        const auto his = hangingOn(foe);
        foe.deadAnimation();
        duel.ring.steps(2);
        for (const Object* thing : his) EXPECT_FALSE(thing->isShown()) << thing->name();
    });
}

TEST_P(LeftInSceneTest, WhoIsDisarmedCanWalk) {
    constexpr int lid = 1, straw = 47, clock = 67;
    if (std::ranges::count(std::initializer_list{lid, straw, clock}, GetParam()))
        GTEST_SKIP() << "he has vanished, or hangs in a bubble, until it is over";
    inEachSkill([&] {
        duel.bringFoe(-12);
        bearer.abnormalState->EnterAbnormalState(AbnormalType::Disarm, 5);
        duel.ring.steps(25);
        const float start = duel.place(0);
        duel.ring.stick().pushed = {0.25f, 0};
        duel.ring.steps(75);
        duel.letGo();
        EXPECT_GT(duel.place(0), start + 2);
    });
}

INSTANTIATE_TEST_SUITE_P(Weapons, LeftInSceneTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
