#include "screens/ModeTest.h"

namespace {

struct DoubleTapTest : ModeTest {
    // From one touch to the next, in seconds.
    void tapTwice(const std::string& path, float gap) {
        constexpr float held = 0.06f;
        ASSERT_TRUE(sees(path)) << path;
        const Vec2 at = find(path)->toWorld(Rect::boxOf(*find(path)).center());
        for (const float rest : {gap - held, 1.0f}) {
            the<Input>().down(1, at);
            seconds(held);
            the<Input>().up(1);
            seconds(rest);
        }
    }
    static inline const std::string one = "Canvas/FunPatternPage/", team = "Canvas/TeamBattlePage/",
                                    rank = "Canvas/RankPatternPage/", safe = home + "/safe/",
                                    wheel = "Canvas/MidUI/TurnTableMainView",
                                    maps = "Canvas/MapSelectView/safe/", pass = "Canvas/MidUI/LevelPassView/";
};

TEST_F(DoubleTapTest, PressesOnce) {
    const struct {
        std::vector<std::string> road;  // from the home page; its end is tapped twice
        std::string seen;
    } cases[] = {
        {{safe + "left/two"}, toast + "TwoPlayerSelectView"},
        {{safe + "wheel"}, wheel + "/safe/spins/free"},
        {{safe + "wheel", wheel + "/safe/odds"}, "Canvas/MidUI/ProbabilityShowView"},
        {{safe + "left/solo", one + "safe/middle/map", maps + "done"}, one + "safe/start"},
        {{safe + "left/team", team + "safe/middle/rules", team + "rules/done"}, team + "safe/start"},
        {{safe + "right/rank", rank + "safe/middle/rewards", rank + "rewards/close"},
         rank + "safe/middle/start"},
        {{safe + "right/rank", rank + "safe/middle/helps/aegis/offer"}, toast + "RankBuffRewardVideo"},
    };
    for (const auto& c : cases)
        for (const float gap : {0.1f, 0.2f, 0.3f, 0.45f, 0.56f}) {
            setGold(5000);
            the<World>().load("Main");
            seconds(0.5f);
            for (size_t i = 0; i + 1 < c.road.size(); ++i) {
                tap(c.road[i]);
                seconds(1);
            }
            tapTwice(c.road.back(), gap);
            EXPECT_TRUE(sees(c.seen)) << c.road.back() << " again after " << gap;
            EXPECT_EQ(the<World>().scene(), "Main") << c.road.back();
            EXPECT_EQ(gold(), 5000) << c.road.back();
        }
}

TEST_F(DoubleTapTest, TwoCalmTapsGoBackTwice) {
    for (const float gap : {0.2f, 0.4f}) {
        the<World>().load("Main");
        seconds(0.5f);
        tap(safe + "left/solo");
        seconds(1);
        tap(one + "safe/toolbar/pass");
        seconds(1);
        tapTwice(pass + "safe/back", gap);
        EXPECT_TRUE(sees(gap == 0.4f ? home : one + "safe")) << gap;
    }
}

}  // namespace
