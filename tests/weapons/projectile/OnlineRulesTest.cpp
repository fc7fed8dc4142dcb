// Where a weapon has another rule over the network.
#include "common/fights/Ring.h"
#include "common/network/NetworkFight.h"
#include "engine/object/World.h"
#include "match/weapons/NewWeaponBase.h"

#include <gtest/gtest.h>

#include <optional>

namespace {

constexpr Vec2 right{0.25f, 0}, up{0, 0.25f};

bool shows(const char* path) {
    const Object* thing = the<World>().find(path);
    return thing && thing->isShown();
}

struct OnlineRulesTest : testing::Test {
    static Game::NewWeaponBase& weapon() {
        return *NetworkFight::fighter(0).object().getBelow<Game::NewWeaponBase>();
    }
    void begin(int id, Vec2 aim) {
        fight.emplace(NetworkFight::Settings{.map = 1, .weapons = {id, 8}, .hasButtons = false});
        until([] { return !weapon().isCooling(); });
        use(aim);
    }
    void push(Vec2 aim, int frames) {
        fight->games.host([aim] { NetworkFight::stick().pushed = aim; });
        fight->games.frames(frames);
    }
    void use(Vec2 aim) {
        push(aim, 3);
        push({}, 3);
    }
    // Answers how many seconds it took on the host.
    template <class Is> double until(Is is) {
        const auto now = [] { return the<Clock>().seconds(); };
        const double start = fight->games.host(now);
        EXPECT_TRUE(fight->games.until(fight->games.hostThread(), is, 600));
        return fight->games.host(now) - start;
    }
    std::optional<NetworkFight> fight;
};

TEST_F(OnlineRulesTest, NobodyCanHurryTheStapler) {
    begin(26, up);
    use(up);
    EXPECT_TRUE(fight->games.host([] { return shows("magazine/4"); }));
    EXPECT_FALSE(fight->games.host([] { return shows("magazine/5"); }));
}

TEST_F(OnlineRulesTest, TheWoolSpinsHimForOneSecond) {
    begin(57, right);
    until([] { return shows("wound"); });
    EXPECT_NEAR(until([] { return !shows("wound"); }), 1, 0.1);
}

TEST_F(OnlineRulesTest, TheDuckWhirlsOnAsItBegan) {
    begin(31, right);
    const auto turned = [] { return weapon().object().get<Body>()->rotation(); };
    push(-right, 20);
    const float before = fight->games.host(turned);
    push({}, 90);
    EXPECT_LT(fight->games.host(turned), before - 360);
}

}  // namespace
