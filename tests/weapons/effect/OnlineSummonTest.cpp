// What a skill calls up or throws: both devices must show it at the same place.
#include "common/fights/Ring.h"
#include "common/network/NetworkFight.h"
#include "engine/object/World.h"

#include <gmock/gmock.h>

#include <optional>

namespace {

struct Summoned {
    int weapon;
    const char* path;  // below the fighter
    float off;         // units by which it may be elsewhere, since the devices are a moment apart
};
void PrintTo(const Summoned& s, std::ostream* out) {
    *out << s.weapon << " " << s.path;
}

class OnlineSummonTest : public testing::TestWithParam<Summoned> {};

TEST_P(OnlineSummonTest, IsAtTheSamePlaceOnBothDevices) {
    const Summoned what = GetParam();
    NetworkFight fight({.weapons = {8, what.weapon}, .hasButtons = false});
    const auto seen = [what]() -> std::optional<Vec2> {
        const Object* it = NetworkFight::fighter(1).object().find(what.path);
        if (!it) it = the<World>().find(what.path);
        if (!it || !it->isShown()) return {};
        return it->position2();
    };
    int both = 0, one = 0, apart = 0;
    for (int i = 0; i < 260; ++i) {
        fight.games.joiner([i] { NetworkFight::stick().pushed = i % 60 < 4 ? Vec2() : Vec2(-0.2f, 0.05f); });
        fight.games.frames(4);
        const std::optional<Vec2> host = fight.games.host(seen), joiner = fight.games.joiner(seen);
        one += host.has_value() != joiner.has_value();
        if (!host || !joiner) continue;
        ++both;
        apart += distance(*host, *joiner) > what.off;
    }
    EXPECT_GT(both, 10);
    EXPECT_LT(one, 12);
    EXPECT_LT(apart, both / 5);
}

INSTANTIATE_TEST_SUITE_P(Summoners, OnlineSummonTest,
                         testing::Values(Summoned{17, "RedAnnihilatorEffect/engine", 1.5f},
                                         Summoned{25, "GodSwordEffect", 0.1f},
                                         Summoned{50, "second box", 1}));

}  // namespace
