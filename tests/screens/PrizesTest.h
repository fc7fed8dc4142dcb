#pragma once
#include "neighbours/Neighbours.h"
#include "platform/Reported.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/ScreenTest.h"
#include "screens/framework/UIHandler.h"

// A scene with layers for views, in which a test opens one where something is won.
struct PrizesTest : testing::Test, ScreenTest {
    PrizesTest() {
        instantiate(resources().prefab("Prefabs/UI/Canvas"));
        adverts().init();
        seconds(3);
    }
    ~PrizesTest() override { EXPECT_THAT(log, testing::IsEmpty()); }

    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
    static std::string text(const std::string& path) { return find(path)->get<Text>()->shown(); }
    void watchVideo(const std::string& button, const char* end = "take") {
        tap(button);
        for (int i = 0; i < 40 && !sees("Film/safe/take") && (i < 2 || end == std::string("take")); ++i)
            seconds(1);
        tap(std::string("Film/safe/") + end);
        seconds(3);
    }
    const std::string takeListed = "Canvas/MidUI/LevelPassRewardView/panel/take";
    Reported reported;
};
