// Every weapon as it runs on the host of a network match: what it announces comes back after the step.
#include "engine/object/Layers.h"
#include "match/weapons/WeaponDuel.h"
#include "weapons/AllWeapons.h"
#include "weapons/transforming/FireLeg.h"

#include <gmock/gmock.h>

#include <functional>

namespace {

constexpr int forks = 5, marshmallow = 27, sparkler = 44, football = 53, chickenLeg = 74;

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
    EXPECT_GE(std::count(wire.names.begin(), wire.names.end(), "SetSkillActive"),
              GetParam() == sparkler ? 2 : 3)  // its second use waits for a spark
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

// ---- one device and two

// He turns round before it is ready, and then uses it twice.
struct Played {
    Played(int id, bool hosted) : duel(id) {
        if (hosted) weapon.setLink(&wire);
        weapon.alwaysDraw(0);
        for (const float way : {0.25f, -0.25f})
            for (int i = 0; i < 35; ++i) {
                step({way, 0});
                fists.push_back(fighter.tranHandLeft->position2() - fighter.tranBodyUpper->position2());
            }
        // Two lie where they come to rest until they are fetched. At his feet that leaves nothing to chance.
        const Vec2 aim = id == marshmallow || id == chickenLeg ? Vec2(0.2f, -0.15f) : Vec2(0.25f, 0);
        for (int& lasted : uses) {
            while (weapon.isCooling() && !weapon.isUsingSkill()) step();
            for (int i = 0; i < 12; ++i) step(aim);
            for (int i = 0; i < 3; ++i) step();
            if (!weapon.isCooling()) lasted = -1;
            for (; weapon.isUsingSkill() && lasted < longest; ++lasted) step();
        }
        weapon.setLink(nullptr);
    }
    void step(Vec2 way = {}) {
        duel.push(way);
        wire.deliver();
    }
    static constexpr int longest = 450;  // the umbrella stays open until he closes it
    Wire wire;
    WeaponDuel duel;
    const PlayerRoot& fighter = duel.ring.fighter();
    Game::NewWeaponBase& weapon = *duel.weapons[1];
    std::vector<Vec2> fists;    // from his chest, while he turns round
    std::array<int, 2> uses{};  // steps; below 0: it was not used
};

class OneDeviceTest : public testing::TestWithParam<int> {};

TEST_P(OneDeviceTest, IsLikeTheHost) {
    const auto is = [](std::initializer_list<int> ids) { return std::ranges::count(ids, GetParam()) > 0; };
    const auto played = [](bool hosted) {
        const Played all(GetParam(), hosted);
        return std::pair(all.uses, all.fists);
    };
    const auto [uses, fists] = played(false);
    const auto [hostsUses, hostsFists] = played(true);
    // By its rules, a ball that has hit somebody is back 0.4 s later between two devices.
    const int apart = is({football}) ? 20 : 2;
    for (const size_t i : {0, 1}) {
        EXPECT_NEAR(hostsUses[i], uses[i], apart) << "steps of use " << i + 1;
        if (is({sparkler, football})) continue;  // it needs a spark; he has kicked too early, and waits
        EXPECT_GE(uses[i], 0) << "use " << i + 1;
    }
    if (is({forks})) return;  // between two devices his stick drags the right one
    for (size_t i = 0; i < fists.size(); ++i)
        ASSERT_LT(distance(hostsFists[i], fists[i]), 0.3f) << "his fist, after " << i << " steps";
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

INSTANTIATE_TEST_SUITE_P(Weapons, OneDeviceTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());
INSTANTIATE_TEST_SUITE_P(Weapons, HostedWeaponTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
