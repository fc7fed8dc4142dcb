// Blows that would tear a badly built ragdoll apart.
#include "Seeds.h"
#include "common/fights/Ring.h"
#include "engine/object/World.h"
#include "engine/physics/Joint.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/barre.h"

#include <gtest/gtest.h>

namespace {

// Looks at all hinges in each step: how far they open, and for how long.
class Hinges {
public:
    explicit Hinges(const PlayerRoot& fighter)
        : _all(fighter.object().allBelow<HingeJoint>()), _open(_all.size()) {}

    void look() {
        for (size_t i = 0; i < _all.size(); ++i) {
            const float gap = _all[i]->gap();
            widest = std::max(widest, gap);
            _open[i] = gap > closed ? _open[i] + 1 : 0;
            longest = std::max(longest, _open[i]);
        }
    }

    float widest = 0;
    int longest = 0;  // steps

private:
    static constexpr float closed = 0.05f;
    std::vector<HingeJoint*> _all;
    std::vector<int> _open;
};

void expectWhole(const Numbers& widest, const Numbers& longest) {
    EXPECT_LE(widest.max(), 0.25f) << "hinges open: " << widest;
    EXPECT_LE(longest.max(), 3) << "steps until they are closed again: " << longest;
}

// How far the worst part has got beyond a wall at x.
float behind(const PlayerRoot& fighter, float wall) {
    float worst = -100;
    for (const Body* body : fighter.object().allBelow<Body>())
        worst = std::max(worst, body->position().x - wall);
    return worst;
}

TEST(BlowTest, TwoFightersPushedIntoEachOtherStayWhole) {
    const auto [widest, longest] = measure<2>([](uint64_t seed) {
        Ring ring({.seed = seed, .fighters = std::vector<std::string>(2, "Prefabs/Fighter"), .apart = 4});
        ring.steps(30 + static_cast<int>(seed) % 30);
        Hinges one(ring.fighter(0)), other(ring.fighter(1));
        ring.stick(0).pushed = {1, 0};
        ring.stick(1).pushed = {-1, 0};
        for (int i = 0; i < 300; ++i) {
            ring.steps(1);
            one.look();
            other.look();
        }
        return std::array{std::max(one.widest, other.widest),
                          static_cast<float>(std::max(one.longest, other.longest))};
    });
    expectWhole(widest, longest);
}

TEST(BlowTest, ThrownAtAWallHeStaysWholeAndBeforeIt) {
    const auto [widest, longest, through] = measure<3>([](uint64_t seed) {
        Ring ring({.seed = seed, .halfWidth = 8});
        dropInRandomPose(ring.fighter(), the<Random>());
        ring.fighter().corpsDeAutreStick->teleportGroup({3, 2});
        for (Body* body : ring.fighter().object().allBelow<Body>()) body->setVelocity({20, 0});
        Hinges hinges(ring.fighter());
        float through = -100;
        for (int i = 0; i < 100; ++i) {
            ring.steps(1);
            hinges.look();
            through = std::max(through, behind(ring.fighter(), 8));
        }
        return std::array{hinges.widest, static_cast<float>(hinges.longest), through};
    });
    expectWhole(widest, longest);
    EXPECT_LE(through.max(), 0) << "no part gets behind the wall: " << through;
}

TEST(BlowTest, AClubOfThreeKilosPushesSparksSoundsAndHurts) {
    const auto [widest, longest, pushed, sparks, sounds, damage] = measure<6>([](uint64_t seed) {
        Ring ring(
            {.seed = seed, .fighters = std::vector<std::string>(2, "Prefabs/Fighter"), .halfWidth = 20});
        PlayerRoot& fighter = ring.fighter(0);
        ring.steps(100 + static_cast<int>(seed) % 50);
        // Higher up it only brushes the top of his head.
        const float height = the<Random>().range(0.4f, 2.8f);
        Object& club = *instantiate(resources().prefab("Prefabs/Duel/Weapons/BaseBallBat/BaseBallBat"),
                                    Vec3(fighter.tranHead->position().x - 2.5f, height));
        club.get<HingeJoint>()->destroy();
        club.setLayer(12);
        club.get<Body>()->setMass(3);
        club.get<Body>()->setVelocity({20, 0});
        Hinges hinges(fighter);
        const float before = centerOfMass(fighter).x;
        bool spark = false;
        for (int i = 0; i < 50; ++i) {
            ring.steps(1);
            hinges.look();
            spark |= the<World>().find("Blow") != nullptr;
        }
        const auto& played = the<Sounds>().played();
        const bool sound = std::any_of(played.begin(), played.end(), [](const Sounds::Played& p) {
            return p.sound->name().starts_with("hit_");
        });
        return std::array{hinges.widest,
                          static_cast<float>(hinges.longest),
                          centerOfMass(fighter).x - before,
                          spark ? 1.0f : 0.0f,
                          sound ? 1.0f : 0.0f,
                          1 - fighter.barre->Hp};
    });
    expectWhole(widest, longest);
    EXPECT_GE(pushed.min(), 0.2f) << pushed;
    EXPECT_EQ(sparks.min(), 1);
    EXPECT_EQ(sounds.min(), 1);
    EXPECT_GE(damage.min(), 0.05f / 2 - 1e-5f) << damage;
}

}  // namespace
