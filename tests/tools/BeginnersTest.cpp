/*
 * Checks the tools that judge computer fights: a seed must repeat its round, and the watches must
 * tell a fault from proper play. Hands work the keys, the fighter follows whatever steers him, and
 * StickWatch adds to a Handling how often he did as meant. RiseWatch says how much a fighter was
 * flung without a cause. Both are tried on good and on bad cases, since a watch that reports
 * nothing proves nothing.
 */
#include "common/fights/FightReport.h"
#include "common/fights/Hands.h"
#include "common/fights/RiseWatch.h"
#include "common/fights/StickWatch.h"
#include "engine/widgets/Input.h"
#include "match/controls/Joystick.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "weapons/parts/Haul.h"

#include <gtest/gtest.h>

#include <functional>

namespace {

TEST(BeginnersTest, ASeedPlaysTheSameRoundAgain) {
    const FightSettings settings{{.seed = 5, .beginners = 2}, 1, 20};
    EXPECT_EQ(FightReport::line(fight(settings).front()), FightReport::line(fight(settings).front()));
}

// Counts nothing but what is held in this very moment.
class BareKeys : public Component, public IJoystick {
public:
    // Opposite keys cancel each other, and two keys of a corner give (1, 1), which is longer than
    // 1.
    Vec3 GetInputDirection() const override {
        const auto held = [](const char* key) { return the<Input>().isHeld(key) ? 1.0f : 0.0f; };
        return {held("D") - held("A"), held("W") - held("S"), 0};
    }
    bool IsTouching() const override { return GetInputDirection() != Vec3(); }
};

const Registered<BareKeys> registered("BareKeys");

TEST(StickWatchTest, FindsTurnsAimsAndSkillsThatAStickMisunderstands) {
    for (const bool isBare : {false, true}) {
        ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
        PlayerRoot& fighter = duel.fighter(0);
        // The cast throws if the stick is of another kind. Hands get this stick and the same seed
        // in both rounds, also when the bare keys steer, so only the steering differs.
        auto& stick = dynamic_cast<Joystick&>(const_cast<IJoystick&>(*fighter.playerDirection->stick()));
        if (isBare) fighter.playerDirection->letSteer(fighter.object().add<BareKeys>());
        else fighter.playerDirection->letSteer(stick);
        const auto hands = Hands::make(Hands::On::keys, stick, 1);
        Handling counted;
        fighter.object().add<StickWatch>().watch(fighter, *hands, counted);
        for (int i = 0; i < 40; ++i)
            for (const Vec2 way :
                 {Vec2(1, 0), Vec2(-1, 0), Vec2(0, 0), Vec2(1, 1).normalized(), Vec2(0, 0)}) {
                // Hit points are set anew at every change of direction, so that the blows of 40
                // rounds, 4000 pictures in all, don't add up.
                for (const size_t who : {0, 1}) duel.fighter(who).barre->SetHp(1);
                hands->steer(way);
                for (int pictures = 0; pictures < 20; ++pictures) {
                    // The hand must act before the frame, which then works with the keys as they
                    // are now.
                    hands->picture();
                    App::current().frame(1.0f / Hands::perSecond);
                }
            }
        const auto &turns = counted.shares[Handling::turnByKeys],
                   &aims = counted.shares[Handling::slantByKeys],
                   &skills = counted.shares[Handling::skillByKeys];
        // Enough cases must have been counted, or the shares below would mean little.
        EXPECT_GT(turns.all, 20);
        EXPECT_GT(aims.all, 20);
        EXPECT_GT(skills.all, 5);
        // Each comparison checks two things: the Joystick must reach the share, and the bare keys
        // must miss it.
        EXPECT_EQ(turns.percent() >= 95, !isBare) << turns.percent();
        EXPECT_EQ(aims.percent() >= 95, !isBare) << aims.percent();
        EXPECT_EQ(skills.percent() == 100, !isBare) << skills.percent();
    }
}

TEST(StickWatchTest, ASkillThatRunsOutUnusedWasNotFired) {
    constexpr int hammers = 2;  // which may dash off a second time, but not for long
    ComputerDuel duel({.map = 1, .weapons = {hammers, 8}, .levels = {0, 0}});
    PlayerRoot& fighter = duel.fighter(0);
    auto& stick = dynamic_cast<Joystick&>(const_cast<IJoystick&>(*fighter.playerDirection->stick()));
    fighter.playerDirection->letSteer(stick);
    const auto hands = Hands::make(Hands::On::keys, stick, 1);
    Handling counted;
    fighter.object().add<StickWatch>().watch(fighter, *hands, counted);
    for (int pictures = 0; pictures < 5 * Hands::perSecond; ++pictures) {
        // The direction is held for 10 pictures and then let go for the rest of the 5 seconds.
        // That makes one skill; the second dash that the weapon allows runs out unused and must
        // not count as one that failed.
        hands->steer(pictures < 10 ? Vec2(1, 0) : Vec2());
        hands->picture();
        App::current().frame(1.0f / Hands::perSecond);
    }
    EXPECT_EQ(counted.shares[Handling::skillByKeys].all, 1);
    EXPECT_EQ(counted.shares[Handling::skillByKeys].asMeant, 1);
}

TEST(HandlingTest, AWatchThatNoLongerCountsIsNoGoodSign) {
    for (size_t player = 0; player < Handling::players; ++player) {
        Handling hands;
        EXPECT_TRUE(hands.isSound());
        // So much play with nothing else counted can't be right, and one player alone must be
        // enough to show it.
        hands.played[player] = 1000;
        EXPECT_FALSE(hands.isSound());
    }
}

TEST(RiseWatchTest, TellsWhoFliesWithoutACauseAndNobodyElse) {
    using Begin = std::function<void(PlayerRoot&)>;
    // Every body below the fighter gets the same speed, so that no part holds back the others.
    const auto throwUp = [](const PlayerRoot& fighter) {
        for (Body* body : fighter.object().allBelow<Body>()) body->setVelocity({0, 25});
    };
    const auto meetEnemysWeapon = [&](PlayerRoot& fighter, float above) {
        constexpr int enemysWeapon = 12;
        Object& blow = Object::make("blow");
        blow.setLayer(enemysWeapon);
        // With 0 the blow is upon him from the start; with 10 he can meet it only after he has
        // begun to rise, so it is no cause of the rise.
        blow.setPosition(fighter.tranBodyUpper->position() + Vec3(0, above, 0));
        blow.add<CircleCollider>().setTrigger(true);
        throwUp(fighter);
    };
    const Begin struck = [&](PlayerRoot& fighter) { meetEnemysWeapon(fighter, 0); };
    const Begin touchedOnHisWay = [&](PlayerRoot& fighter) { meetEnemysWeapon(fighter, 10); };
    const Begin kicked = [&](PlayerRoot& fighter) {
        constexpr int enemysBody = 11;
        Object& leg = Object::make("leg");
        leg.setLayer(enemysBody);
        leg.setPosition(fighter.tranBodyUpper->position() + Vec3(0.5f, 0, 0));
        leg.add<Body>().setVelocity({0, 25});
        leg.add<CircleCollider>();
        throwUp(fighter);
    };
    const Begin carried = [&](PlayerRoot& fighter) {
        Game::haul(fighter, {0, 25}, 1000);
        throwUp(fighter);
    };
    const Begin jump = [](PlayerRoot& fighter) { fighter.playerDirection->TakeJump(); };
    for (const auto& [begin, isHisFault] : {std::pair(Begin(throwUp), true),
                                            {struck, false},
                                            {touchedOnHisWay, true},
                                            {kicked, false},
                                            {carried, false},
                                            {jump, false}}) {
        ComputerDuel duel({.map = 1, .weapons = {8, 8}, .levels = {0, 0}});
        PlayerRoot& fighter = duel.fighter(0);
        // Must exist before begin() acts, since the cause of the rise happens there.
        RiseWatch watch(fighter);
        begin(fighter);
        float flung = 0;
        for (int steps = 0; steps < 100; ++steps) {
            duel.step();
            // The peak is kept, because a value that falls again later would otherwise be missed.
            flung = std::max(flung, watch.flungBy());
        }
        EXPECT_EQ(flung > 8, isHisFault) << flung;
    }
}

}  // namespace
