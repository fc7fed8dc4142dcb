#include "match/state/GameManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/PrizesTest.h"

namespace {

using Weapon::WeaponManager;

constexpr int swab = 20, swabPrice = 140, potLid = 1, surprise = 0;
const std::string view = "Canvas/WeaponRecommendView", buy = view + "/panel/scroll/content/card/buy",
                  dialog = "Canvas/GetItemDialog/panel/";

struct WeaponRecommendViewTest : PrizesTest {
    // After a round that was fought with `weapon`.
    void recommend(int weapon, int purse = 1000) {
        the<World>().load("duel");
        seconds(0.2f);
        GameManager::Instance()->duelType = Duel::DuelType::One;
        GameManager::Instance()->duelData = &record();
        chosen() = weapon;
        Gold::GoldManager::getInstance().addGold(purse - gold());
        UIHandler::ShowRecommendWeapon({swab}, [this] { ++ends; });
        seconds(0.5f);
    }
    void answer(const char* button) {
        seconds(0.5f);
        EXPECT_EQ(ends, 0);
        tap(dialog + button);
        EXPECT_EQ(ends, 1);
        EXPECT_FALSE(find(view));
    }
    Duel::FunPatternDuelData& record() const {
        Common::SettingSaveData& settings = *UserDataManager::GetInstance().settingSaveData;
        return isPageForTwo ? settings.twoPlayerFunDuelData : settings.funDuelData;
    }
    int& chosen() const { return record().player1Weapon; }
    static WeaponManager& weapons() { return WeaponManager::getInstance(); }

    bool isPageForTwo = false;
    int ends = 0;
};

TEST_F(WeaponRecommendViewTest, WhatIsTakenReplacesTheChosenWeapon) {
    recommend(potLid);
    tap(buy);
    answer("take");
    EXPECT_EQ(chosen(), swab);
    EXPECT_EQ(gold(), 1000 - swabPrice);
}

TEST_F(WeaponRecommendViewTest, AlsoForWhoSwitchedToOnePlayerOnThePageForTwo) {
    isPageForTwo = true;
    recommend(potLid);
    tap(buy);
    answer("take");
    EXPECT_EQ(chosen(), swab);
}

TEST_F(WeaponRecommendViewTest, WhoFightsWithSurprisesGetsItAsTheNextOne) {
    recommend(surprise);
    tap(buy);
    answer("take");
    EXPECT_EQ(chosen(), surprise);
    EXPECT_EQ(weapons().tempRandomID, swab);
}

TEST_F(WeaponRecommendViewTest, TapsAtOnceBuyOnceAndAClosedDialogKeepsTheChoice) {
    recommend(potLid);
    for (const std::string& button : {buy, buy, view + "/panel/close"}) {
        the<Input>().down(1, find(button)->toWorld(Rect::boxOf(*find(button)).center()));
        the<Input>().up(1);
        seconds(0.01f);
    }
    seconds(0.3f);
    answer("close");
    EXPECT_FALSE(weapons().isLocked(swab));
    EXPECT_EQ(gold(), 1000 - swabPrice);
    EXPECT_EQ(chosen(), potLid);
}

TEST_F(WeaponRecommendViewTest, TooLittleGoldBuysNothingAndTheMatchGoesOn) {
    recommend(potLid, swabPrice - 1);
    tap(buy);
    tap(view + "/panel/close");
    EXPECT_TRUE(weapons().isLocked(swab));
    EXPECT_EQ(ends, 1);
}

}  // namespace
