#pragma once
#include "common/neighbours/UnansweredAdverts.h"
#include "neighbours/Neighbours.h"
#include "platform/Reported.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/MatchTest.h"

// A player to whom all modes are open, at home. His videos begin when he asks, and end when the test says so.
struct ModeTest : testing::Test, MatchTest {
    ModeTest() {
        Game::PlayerGradeManager::GetInstance().SetLevel(10);
        LevelPassManager::GetInstance().autoShow = false;
        auto own = std::make_unique<Videos>();
        videos = own.get();
        the<Neighbours>().adverts = std::move(own);
    }
    void TearDown() override { EXPECT_THAT(log, testing::IsEmpty()); }

    void open(const std::string& mode) {
        tap(home + "/safe/" + mode);
        seconds(0.4f);
    }
    // With a start button, up to the first frames of the match.
    void begin(const std::string& button) {
        tap(button);
        seconds(0.3f);
    }
    // Two fingers, a moment apart.
    void tapBoth(const std::string& first, const std::string& second) {
        ASSERT_TRUE(sees(first) && sees(second));
        const auto middleOf = [](const Object* widget) {
            return widget->toWorld(Rect::boxOf(*widget).center());
        };
        int finger = 1;
        for (const Vec2 place : {middleOf(find(first)), middleOf(find(second))}) {
            the<Input>().down(finger, place);
            the<Input>().up(finger++);
            app->frame(1 / 60.0f);
        }
        seconds(0.5f);
    }
    void endVideo() {
        adverts().onAdRewarded();
        seconds(0.5f);
    }
    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
    static void setGold(int amount) { Gold::GoldManager::getInstance().addGold(amount - gold()); }
    static UserDataManager& profile() { return UserDataManager::GetInstance(); }
    // That an event of this name was reported with this among its parameters.
    static auto hasEvent(const std::string& name, const std::string& parameter = "") {
        return testing::Contains(
            testing::AllOf(testing::StartsWith(name + " "), testing::HasSubstr(parameter)));
    }

    struct Videos : UnansweredAdverts {
        bool showRewardVideo(const std::string& scene) override {
            if (isLoaded) shown.push_back(scene);
            return isLoaded;
        }
        bool isLoaded = true;
        std::vector<std::string> shown;
    };
    Videos* videos = nullptr;
    Reported reported;

    static inline const std::string home = "Canvas/HomePage", toast = "Canvas/ToastUI/",
                                    listed = "Canvas/MidUI/LevelPassRewardView/panel/";
};
