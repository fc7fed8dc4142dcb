#include "app/Services.h"
#include "common/TestApp.h"
#include "common/asOftenAsAsked.h"
#include "common/players/Thumbs.h"
#include "engine/widgets/Canvases.h"
#include "engine/widgets/Control.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

#include <map>
#include <optional>
#include <set>

// Somebody who doesn't read, and presses whatever there is at any moment, often two things at once. Nothing
// that he does may break the game, lead into a place without a way out, or leave the clock stopped for good.
namespace {

constexpr int highestGrade = 60;
constexpr double patience = 60, longest = 120;  // seconds that the clock may stand: for him, and for anybody

int taps() {
    return asOftenAsAsked("TAPS", 1500);
}

bool isReachable(const Object& button, Vec2 at) {
    const Object* touched = the<Canvases>().touched(at);
    return touched && (touched->isBelow(&button) || button.isBelow(touched));
}

bool leadsOn(const Object& button) {
    return std::set<std::string>{"close", "continue", "yes"}.contains(button.name());
}

// One that nothing covers. Boards have hundreds of one name, which count as one; many buttons have been
// scrolled away or lie below a dialog, so he looks a few times.
std::optional<Vec2> someButton(bool wantsOn) {
    std::map<std::string, std::vector<const Object*>> buttons;
    for (const Object* root : the<World>().roots())
        for (const Control* control : root->allBelow<Control>())
            if (const Object& button = control->object();
                control->isUsable() && (!wantsOn || leadsOn(button)))
                buttons[button.name()].push_back(&button);
    const auto any = [](const auto& all) {
        return std::next(all.begin(), the<Random>().range(0, static_cast<int>(all.size())));
    };
    for (int looks = 0; looks < 30 && !buttons.empty(); ++looks) {
        const Object& button = **any(any(buttons)->second);
        const Vec2 at = button.toWorld(Rect::boxOf(button).center());
        if (isReachable(button, at)) return at;
    }
    return {};
}

Vec2 anywhere() {
    const Vec2 size = the<Screen>().size();
    Random& random = the<Random>();
    return {random.range(0.0f, size.x), random.range(0.0f, size.y)};
}

}  // namespace

// By seed and grade.
class RandomTapsTest : public testing::TestWithParam<std::tuple<int, int>> {};

TEST_P(RandomTapsTest, NeverBreakTheGame) {
    std::multiset<std::string> scenes;
    const auto [seed, grade] = GetParam();
    TestApp app(static_cast<uint64_t>(seed));
    startServices();
    Game::PlayerGradeManager::GetInstance().SetLevel(grade);
    ASSERT_EQ(Game::PlayerGradeManager::GetInstance().IsMax(), grade == highestGrade);
    UserDataManager::GetInstance().Guide = 1;
    Gold::GoldManager::getInstance().addGold(1000);
    the<World>().load("Main");
    Thumbs thumbs(*app.app);
    thumbs.wait(0.5f);
    adverts().init();

    the<World>().sceneLoaded.add(nullptr, [&](const std::string& scene) { scenes.insert(scene); });
    Random& random = the<Random>();
    double moving = the<Clock>().unscaledSeconds(), longestStop = 0;
    const auto wasEverywhere = [&] { return scenes.count("duel") && scenes.count("Main"); };
    for (int i = 0; app.log.empty() && (i < taps() || (!wasEverywhere() && i < 10 * taps())); ++i) {
        const bool isImpatient = the<Clock>().unscaledSeconds() - moving > patience;
        const std::optional<Vec2> button = random.range(0, 4) > 0 ? someButton(isImpatient) : std::nullopt;
        thumbs.tap(button.value_or(anywhere()));
        thumbs.wait(random.range(0.0f, 0.5f));
        ASSERT_GE(Gold::GoldManager::getInstance().getGold(), 0);
        const double now = the<Clock>().unscaledSeconds();
        if (!the<Clock>().stopped()) moving = now;
        longestStop = std::max(longestStop, now - moving);
    }
    EXPECT_THAT(app.log, testing::IsEmpty());
    EXPECT_LT(longestStop, longest);
    EXPECT_TRUE(wasEverywhere()) << "there is a way into a duel, and home";
}
INSTANTIATE_TEST_SUITE_P(Seeds, RandomTapsTest,
                         testing::Combine(testing::Range(1, 4), testing::Values(0, 10, highestGrade)));
