#include "common/asOftenAsAsked.h"
#include "common/neighbours/UnansweredAdverts.h"
#include "common/turnAway.h"
#include "engine/physics/Physics.h"
#include "engine/widgets/Control.h"
#include "engine/widgets/Screen.h"
#include "match/controls/ControlModeManger.h"
#include "match/state/GameSettingHelper.h"
#include "match/weapons/NewWeaponBase.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"
#include "screens/MatchTest.h"
#include "screens/toolbar/TopToolbarCtrl.h"

using Duel::DuelType;

namespace {

const std::string bar = "Canvas/top/safe/toolbar/", paused = "Canvas/top/paused/panel/",
                  question = "Canvas/ToastUI/AlertDialog/panel/answers/";

struct PauseTest : testing::Test, MatchTest {
    void closeSettings() {
        seconds(0.3f);
        tap("Canvas/ToastUI/SettingLayer/panel/close");
    }
};

TEST_F(PauseTest, TheFightStandsStillUntilThePlayerIsBack) {
    start(DuelType::Two);
    tap(bar + "pause");
    EXPECT_TRUE(the<Clock>().stopped());
    EXPECT_FALSE(sees(bar + "pause"));
    EXPECT_TRUE(sees(bar + "home") && sees(bar + "gold"));
    tap(paused + "continue");
    EXPECT_FALSE(the<Clock>().stopped());
    EXPECT_TRUE(sees(bar + "pause"));
    EXPECT_FALSE(sees(bar + "home") || sees(bar + "gold"));
}

TEST_F(PauseTest, SettingsEndNoPause) {
    start(DuelType::Two);
    tap(bar + "setting");
    EXPECT_TRUE(the<Clock>().stopped());
    closeSettings();
    EXPECT_FALSE(the<Clock>().stopped());
    tap(bar + "pause");
    tap(bar + "setting");
    closeSettings();
    EXPECT_TRUE(the<Clock>().stopped());
}

TEST_F(PauseTest, HomeAsksWhatTheFightIsWorth) {
    start(DuelType::One);
    tap(bar + "pause");
    seconds(0.3f);
    tap(bar + "home");
    seconds(0.3f);
    tap(question + "yes");
    EXPECT_EQ(the<World>().scene(), "duel");
    EXPECT_TRUE(the<Clock>().stopped()) << "it was paused before";
    tap(bar + "home");
    seconds(0.3f);
    tap(question + "no");
    EXPECT_EQ(the<World>().scene(), "Main");
    EXPECT_EQ(UserDataManager::GetInstance().duelSaveData->funRounds, 1)
        << "a round that was given up counts";
    EXPECT_FALSE(the<Clock>().stopped());
}

TEST_F(PauseTest, TeamsLeaveAtOnce) {
    start(DuelType::TeamBattle);
    tap(bar + "pause");
    tap(bar + "home");
    EXPECT_EQ(the<World>().scene(), "duel") << "who presses pause twice doesn't mean home";
    seconds(0.3f);
    tap(bar + "home");
    EXPECT_EQ(the<World>().scene(), "Main");
    EXPECT_FALSE(the<Clock>().stopped());
}

// On a phone as wide as this window the button reaches over the left stick.
TEST_F(PauseTest, WhoGoesOnCanSteerAtOnceWhereHePressed) {
    start(DuelType::Two);
    tap(bar + "pause");
    const Object& button = *find(paused + "continue");
    const Vec2 at = button.toWorld(Rect::boxOf(button).min + Vec2(20, 50));
    const auto& stick = *find("Canvas/controls/left")->get<IJoystick>();
    the<Input>().down(1, at);
    the<Input>().up(1);
    seconds(0.1f);
    EXPECT_FALSE(the<Clock>().stopped() || stick.IsTouching());
    the<Input>().down(1, at);
    seconds(0.1f);
    EXPECT_TRUE(stick.IsTouching());
}

// His keys come up by themselves, which must not fire his weapon.
TEST_F(PauseTest, WhoTurnsToAnotherWindowHasNotLetGo) {
    start(DuelType::One);
    const auto& weapon = *fighters().playerRoots.at(0)->object().getBelow<Game::NewWeaponBase>();
    for (int i = 0; i < 100 && weapon.isCooling(); ++i) seconds(0.1f);
    ASSERT_FALSE(weapon.isCooling());
    the<Input>().press("D");
    seconds(0.3f);
    turnAway();
    seconds(0.5f);
    ASSERT_TRUE(the<Clock>().stopped());
    tap(paused + "continue");
    seconds(0.5f);
    EXPECT_FALSE(the<Clock>().stopped() || weapon.isCooling());
}

TEST_F(PauseTest, WhatTeamsSwitchHoldsWhenTheyGoOn) {
    start(DuelType::TeamBattle);
    const Vec2 usual = the<Physics>().gravity();
    const auto switchAll = [this](const std::string& to) {
        tap(bar + "pause");
        for (const char* rule : {"bruises", "gravity", "edges"})
            tap("Canvas/top/paused/rules/" + (rule + ("/" + to)));
        tap(paused + "continue");
    };
    GameMapSetting& edges = GameSettingHelper::Instance().map;
    switchAll("on");
    EXPECT_TRUE(match().isNotHurtSetting);
    EXPECT_EQ(the<Physics>().gravity(), Vec2());
    EXPECT_TRUE(edges.SetPointEffector({}));
    switchAll("off");
    EXPECT_FALSE(match().isNotHurtSetting);
    EXPECT_EQ(the<Physics>().gravity(), usual);
    EXPECT_FALSE(edges.SetPointEffector({})) << "who was on it is thrown back all the same";
}

TEST_F(PauseTest, OtherDuelsKnowNoSwitches) {
    GameSettingHelper::Instance().hurt.SetToggle(true);
    GameSettingHelper::Instance().gravity.SetToggle(true);
    start(DuelType::One);
    tap(bar + "pause");
    tap(paused + "continue");
    EXPECT_FALSE(match().isNotHurtSetting);
    EXPECT_NE(the<Physics>().gravity(), Vec2());
}

TEST_F(PauseTest, BetweenTwoRoundsTheWayHomeIsOnTheLeft) {
    start(DuelType::Two);
    const Rect& home = *find("Canvas/top/safe/toolbar")->find("home")->get<Rect>();
    const Vec2 before = home.object().position2();
    knockOut(1);
    seconds(0.1f);
    EXPECT_EQ(home.anchored(), Vec2(55, 0));
    EXPECT_LT(home.object().position2().x, 200);
    seconds(1.2f);
    goOn();
    ASSERT_TRUE(untilGo());
    EXPECT_EQ(home.anchored(), Vec2(-152, 0));
    EXPECT_EQ(home.object().position2(), before);
}

// ---- whatever is pressed, in whatever order

// Adverts that take their time.
struct LateAdverts : UnansweredAdverts {
    bool shownFullScreenVideo(std::function<void(bool)> done, const std::string&) override {
        waiting.push_back(std::move(done));
        return true;
    }
    void closeAll() {
        for (const auto& done : std::exchange(waiting, {})) done(true);
    }
    std::vector<std::function<void(bool)>> waiting;
};

int presses() {
    return asOftenAsAsked("PRESSES", 1500);
}

struct Restless : PauseTest, testing::WithParamInterface<int> {
    Random dice;
    LateAdverts* late = new LateAdverts;

    Restless() {
        dice.seed(static_cast<uint64_t>(GetParam()));
        the<Neighbours>().adverts.reset(late);
    }
    bool chance(int oneIn) { return dice.range(0, oneIn) == 0; }

    void pressSomething() {
        std::vector<Vec2> places;
        for (const Object* root : the<World>().roots())
            for (const Control* control : root->allBelow<Control>())
                if (control->isUsable())
                    places.push_back(control->object().toWorld(Rect::boxOf(control->object()).center()));
        if (places.empty()) return;
        const int finger = dice.range(1, 3);
        the<Input>().down(finger,
                          places[static_cast<size_t>(dice.range(0, static_cast<int>(places.size())))]);
        if (chance(3)) seconds(0.05f);
        the<Input>().up(finger);
    }
    void meddle() {
        if (the<World>().scene() != "duel") return start(dice.range(0, 2) ? DuelType::One : DuelType::Two);
        if (chance(12) && isFight() && !the<Clock>().stopped())
            knockOut(static_cast<size_t>(dice.range(0, 2)));
        if (chance(40)) Game::ControlModeManger::getInstance().ShowView([](int) {});
        if (chance(5)) late->closeAll();
    }
    // Some page says why nothing moves.
    static bool isExplained() {
        const Object* layer = find("Canvas/ToastUI");
        return (layer && layer->childCount() > 0) || sees("Canvas/top/paused") ||
               sees("Canvas/controls/editor");
    }
    void calmDown() {
        late->closeAll();
        for (int i = 0; i < 30 && the<Clock>().stopped(); ++i) {
            if (Object* layer = find("Canvas/ToastUI"))
                for (Object* dialog : std::vector<Object*>(layer->children())) dialog->destroy();
            if (sees("Canvas/controls/editor/buttons/save")) tap("Canvas/controls/editor/buttons/save");
            if (sees(paused + "continue")) tap(paused + "continue");
            seconds(0.3f);
            late->closeAll();
        }
    }
};

TEST_P(Restless, TheClockRunsAndTheMatchLives) {
    for (int i = 0; i < presses() && log.empty(); ++i) {
        meddle();
        pressSomething();
        seconds(dice.range(0.0f, 0.4f));
        if (!isExplained()) seconds(0.02f);  // it may have gone in the last frame
        ASSERT_TRUE(!the<Clock>().stopped() || isExplained()) << "after " << i << " presses";
    }
    EXPECT_THAT(log, testing::IsEmpty());
    calmDown();
    EXPECT_FALSE(the<Clock>().stopped());
    if (the<World>().scene() != "duel") start(DuelType::Two);
    if (match().IsGameEnd) {
        seconds(1.5f);
        if (sees(result + "continue")) goOn();
        late->closeAll();
    }
    ASSERT_TRUE(untilGo());
    const int rounds = match().GaucheVictory;
    knockOut(1);
    seconds(0.2f);
    EXPECT_EQ(match().GaucheVictory, rounds + 1);
}
INSTANTIATE_TEST_SUITE_P(Seeds, Restless, testing::Range(1, 4));

}  // namespace
