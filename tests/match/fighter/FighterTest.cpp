#include "Seeds.h"
#include "common/fights/Ring.h"
#include "match/fighter/Jambe.h"
#include "match/fighter/PlayerDirection.h"

#include <gtest/gtest.h>

namespace {

constexpr float heightOfFighter = 3.4f;

// Each seed starts a little differently: a nudge, and some time to come to rest.
void settle(Ring& ring) {
    Random& random = the<Random>();
    const Vec2 nudge(random.range(-0.5f, 0.5f), random.range(0.0f, 0.5f));
    for (Body* body : ring.fighter().object().allBelow<Body>()) body->setVelocity(nudge);
    ring.steps(100 + random.range(0, 40));
}

float seconds(int steps) {
    return static_cast<float>(steps) * Clock::step;
}

}  // namespace

TEST(FighterTest, StandsStill) {
    const auto [lowest, trembling, offGround, gap] = measure<4>([](uint64_t seed) {
        Ring ring({.seed = seed});
        settle(ring);
        ring.steps(200);  // until his arms hang still
        float low = 10, tremble = 0, off = 0, open = 0;
        for (int second = 0; second < 60; ++second) {
            float bottom = 10, top = 0;
            for (int i = 0; i < 50; ++i) {
                ring.steps(1);
                const float head = ring.fighter().tranHead->position().y;
                bottom = std::min(bottom, head);
                top = std::max(top, head);
                off = std::max(off, heightOfSoles(ring.fighter()));
            }
            open = std::max(open, widestGap(ring.fighter()));
            low = std::min(low, bottom / restHeightOfHead());
            tremble = std::max(tremble, top - bottom);
        }
        return std::array{low, tremble, off, open};
    });
    EXPECT_GE(lowest.min(), 0.85f) << "the head's height as a part of its rest height: " << lowest;
    EXPECT_LE(offGround.max(), 0.05f) << "soles above the ground: " << offGround;
    EXPECT_LE(trembling.max(), 0.02f) << "less than a pixel up and down within a second: " << trembling;
    EXPECT_LE(gap.max(), 0.05f);
}

TEST(FighterTest, Walks) {
    const auto [time, swings, stop, gap] = measure<4>([](uint64_t seed) {
        Ring ring({.seed = seed});
        settle(ring);
        const PlayerRoot& fighter = ring.fighter();
        const float way = seed % 2 ? 1 : -1, start = centerOfMass(fighter).x;
        ring.stick().pushed = {way, 0};
        const Jambe& leg = *fighter.tranLeftCuisse->get<Jambe>();
        int steps = 0, swings = 0;
        float open = 0;
        while (way * (centerOfMass(fighter).x - start) < 16 && steps < 500) {
            const int before = leg.state;
            ring.steps(1);
            ++steps;
            swings += leg.state != before;
            open = std::max(open, widestGap(fighter));
        }
        ring.stick().pushed = {};
        const float released = centerOfMass(fighter).x;
        float furthest = 0;
        for (int i = 0; i < 100; ++i) {
            ring.steps(1);
            furthest = std::max(furthest, way * (centerOfMass(fighter).x - released));
        }
        return std::array{seconds(steps), static_cast<float>(swings) / seconds(steps), furthest, open};
    });
    EXPECT_GE(time.min(), 2) << time;
    EXPECT_LE(time.max(), 5) << time;
    EXPECT_GE(swings.min(), 2) << "his legs change over so many times a second: " << swings;
    EXPECT_LE(stop.max(), heightOfFighter) << stop;
    EXPECT_LE(gap.max(), 0.05f);
}

TEST(FighterTest, Jumps) {
    const auto [height, down, charged, gap] = measure<4>([](uint64_t seed) {
        Ring ring({.seed = seed});
        settle(ring);
        const PlayerRoot& fighter = ring.fighter();
        const PlayerDirection& driver = *fighter.playerDirection;
        const float from = fighter.corpsDeAutreStick->position().y;
        ring.stick().pushed = {the<Random>().range(-0.15f, 0.15f), 1};
        float charged = 0, open = 0, top = 0;
        int steps = 0;
        do {
            ring.steps(1);
            charged = std::max(charged, driver.shownCharge());
        } while (driver.charged() > 0 && ++steps < 200);
        ring.stick().pushed = {};
        int up = 0, since = 0;
        for (; up < 25 && since < 500; ++since) {
            ring.steps(1);
            top = std::max(top, fighter.corpsDeAutreStick->position().y - from);
            open = std::max(open, widestGap(fighter));
            up = since > 10 && isStanding(fighter) ? up + 1 : 0;
        }
        return std::array{top, seconds(since - 25), charged, open};
    });
    EXPECT_NEAR(charged.min(), 29.0f / 41, 1e-4f) << "the bar fills before he jumps";
    EXPECT_GE(height.min(), heightOfFighter) << height;
    EXPECT_LE(down.part(0.95f), 2) << "from take-off until he stands again: " << down;
    EXPECT_LE(gap.max(), 0.05f);
}

TEST(FighterTest, GetsUp) {
    const auto [up, gap] = measure<2>([](uint64_t seed) {
        Ring ring({.seed = seed});
        dropInRandomPose(ring.fighter(), the<Random>());
        int standing = 0, steps = 0;
        float open = 0;
        for (; standing < 40 && steps < 400; ++steps) {
            ring.steps(1);
            if (steps > 5) open = std::max(open, widestGap(ring.fighter()));
            standing = isStanding(ring.fighter()) ? standing + 1 : 0;
        }
        return std::array{seconds(steps - 40), open};
    });
    EXPECT_LE(up.part(0.95f), 3) << up;
    EXPECT_LE(gap.max(), 0.05f);
}
