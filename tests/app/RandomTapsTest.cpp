#include "app/Services.h"
#include "common/TestApp.h"
#include "common/Thumbs.h"
#include "engine/widgets/Control.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"
#include "profile/economy/GoldManager.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <set>

// Somebody who doesn't read, and presses whatever there is at any moment, often two things at once. Nothing that he does may break the
// game, lead into a place without a way out, or leave the clock stopped for good.
namespace {

int taps() {
    const char* wanted = std::getenv("TAPS");
    return wanted ? std::atoi(wanted) : 1500;
}

std::vector<Vec2> buttons() {
    std::vector<Vec2> places;
    for (const Object* root : the<World>().roots())
        for (const Control* control : root->allBelow<Control>())
            if (control->isUsable())
                places.push_back(control->object().toWorld(Rect::boxOf(control->object()).center()));
    return places;
}

Vec2 anywhere() {
    const Vec2 size = the<Screen>().size();
    Random& random = the<Random>();
    return {random.range(0.0f, size.x), random.range(0.0f, size.y)};
}

}  // namespace

class RandomTapsTest : public testing::TestWithParam<int> {};

TEST_P(RandomTapsTest, NeverBreakTheGame) {
    std::multiset<std::string> scenes;
    TestApp app(static_cast<uint64_t>(GetParam()));
    startServices();
    UserDataManager::GetInstance().Guide = 1;
    Gold::GoldManager::getInstance().addGold(1000);
    the<World>().load("Main");
    Thumbs thumbs(*app.app);
    thumbs.wait(0.5f);

    the<World>().sceneLoaded.add(nullptr, [&](const std::string& scene) { scenes.insert(scene); });
    Random& random = the<Random>();
    double moving = the<Clock>().unscaledSeconds(), longestStop = 0;
    for (int i = 0; i < taps() && app.log.empty(); ++i) {
        const std::vector<Vec2> places = buttons();
        const bool aims = !places.empty() && random.range(0, 4) > 0;
        thumbs.tap(aims ? places[static_cast<size_t>(random.range(0, static_cast<int>(places.size())))]
                        : anywhere());
        thumbs.wait(random.range(0.0f, 0.5f));
        const double now = the<Clock>().unscaledSeconds();
        if (!the<Clock>().stopped()) moving = now;
        longestStop = std::max(longestStop, now - moving);
    }
    EXPECT_THAT(app.log, testing::IsEmpty());
    EXPECT_LT(longestStop, 120) << "seconds";
    EXPECT_GT(scenes.count("duel"), 0u);
    EXPECT_GT(scenes.count("Main"), 0u) << "there is a way home";
}
INSTANTIATE_TEST_SUITE_P(Seeds, RandomTapsTest, testing::Range(1, 5));
