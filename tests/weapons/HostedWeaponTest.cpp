// Every weapon as it runs on the host of a network match: what it announces comes back as a message after the step.
#include "engine/object/Layers.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"
#include "weapons/transforming/FireLeg.h"

#include <gmock/gmock.h>

#include <functional>

namespace {

struct Wire : Announcing::Link {
    bool decides() const override { return host; }
    bool ownedHere() const override { return true; }
    void send(Announcing& from, const Operation& change, std::vector<Value> arguments) override {
        names.push_back(change.name);
        waiting.push_back(
            [&from, &change, arguments] { change.call(static_cast<Component*>(&from), arguments); });
    }
    void deliver() {
        for (const auto& change : std::exchange(waiting, {})) change();
    }
    bool host = true;
    std::vector<std::string> names;
    std::vector<std::function<void()>> waiting;
};

class HostedWeaponTest : public testing::TestWithParam<int> {
protected:
    HostedWeaponTest() {
        setLogListener([this](LogLevel level, const std::string& text) {
            if (level != LogLevel::info) log.push_back(text);
        });
        duel.weapons[1]->setLink(&wire);
    }
    ~HostedWeaponTest() override {
        duel.weapons[1]->setLink(nullptr);
        setLogListener({});
    }
    // Aims to both sides and lets go, over and over.
    void play(int seconds) {
        for (int step = 0; step < seconds * 50; ++step) {
            const int phase = step % 60;
            duel.ring.stick().pushed = {phase < 10 ? 0 : phase < 35 ? -0.25f : 0.25f, 0};
            duel.ring.steps(1);
            wire.deliver();
        }
    }
    std::vector<std::string> log;
    WeaponDuel duel{GetParam()};
    Wire wire;
};

TEST_P(HostedWeaponTest, EverythingThatPlayersSeeIsAMessage) {
    play(20);
    EXPECT_THAT(log, testing::IsEmpty());
    constexpr int sparkler = 44;  // whose second use waits for a spark
    EXPECT_GE(std::count(wire.names.begin(), wire.names.end(), "SetSkillActive"),
              GetParam() == sparkler ? 2 : 3)
        << "begins, ends, begins";
    EXPECT_THAT(wire.names, testing::Contains("Turn"));
}

TEST_P(HostedWeaponTest, OtherDevicesDecideNothing) {
    wire.host = false;
    play(10);
    EXPECT_THAT(log, testing::IsEmpty());
    EXPECT_THAT(wire.names, testing::IsEmpty());
}

TEST_P(HostedWeaponTest, NothingOfItTouchesItsOwnFighter) {
    const Layers& layers = the<Layers>();
    const PlayerRoot& fighter = duel.ring.fighter();
    for (const Collider* part : fighter.object().allBelow<Collider>(Hidden::include))
        EXPECT_FALSE(layers.meet(part->object().layer(), fighter.tranHead->layer())) << part->object().name();
}

// ---- what must not count twice, or from the last time, because messages come after the step

struct HostedDuel : testing::Test {
    ~HostedDuel() override { duel.weapons[1]->setLink(nullptr); }
    template <class Weapon = Game::NewWeaponBase> Weapon& give(int id) {
        Weapon& weapon = duel.give<Weapon>(id);
        weapon.setLink(&wire);
        steps(160);
        return weapon;
    }
    void steps(int count) {
        for (int i = 0; i < count; ++i) {
            duel.ring.steps(1);
            wire.deliver();
        }
    }
    void use(Vec2 aim) {
        duel.ring.stick().pushed = aim;
        steps(1);
        duel.ring.stick().pushed = {};
        steps(1);
    }
    WeaponDuel duel;
    Wire wire;
};

TEST_F(HostedDuel, HoneyThatFliesMarksNobodyWhomTheLastOneHasHit) {
    give(60);
    const Object& bee = *duel.find("DeathNoteMonster");
    duel.bringFoe(6);
    use({0.25f, 0});
    steps(48);
    ASSERT_TRUE(bee.isShown());
    steps(600);
    ASSERT_FALSE(bee.isShown());
    duel.bringFoe(8);
    use({-0.25f, 0});
    steps(5);
    EXPECT_TRUE(duel.find("honey")->isShown()) << "no bee has burst in his own hand";
}

TEST_F(HostedDuel, ANewspaperThatArrivesDealsOneBlow) {
    give(70);
    duel.ring.stick().pushed = {0.25f, 0};
    steps(20);
    use({0.25f, 0});
    steps(5);
    EXPECT_NEAR(duel.health(1), 0.7f, 1e-5f);
}

TEST_F(HostedDuel, WhoIsTouchedTwiceInAStepBurnsOnce) {
    auto& skates = give<Game::FireLeg>(81);
    use({-0.25f, 0});
    const PlayerRoot& foe = duel.ring.fighter(1);
    skates.AddFire(*foe.tranHead);
    skates.AddFire(*foe.tranBodyUpper);
    steps(2);
    EXPECT_EQ(foe.object().allBelow<Game::FireLegDamage>().size(), 1u);
}

INSTANTIATE_TEST_SUITE_P(Weapons, HostedWeaponTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
