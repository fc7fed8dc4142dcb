#include "common/TestApp.h"
#include "common/fights/DuelStarter.h"
#include "common/fights/skipControlQuestions.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Style.h"
#include "engine/store/Preferences.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/WidgetCanvas.h"
#include "match/controls/ControlModeCtrl.h"
#include "match/controls/ControlModeManger.h"
#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/round/GameBegin.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/state/paint.h"
#include "profile/config/Global.h"
#include "profile/store/UserDataManager.h"

#include <gtest/gtest.h>

using Duel::DuelType;
using Game::ControlModeManger;

namespace {

struct Rounds : Component, IGameBegin {
    void setJoystick() override { ++shown; }
    void ReEnter() override {}
    int shown = 0;
};
const Registered<Rounds> registered("TestRounds");

struct ControlModeTest : testing::Test {
    TestApp app;
    ControlModeManger& question = ControlModeManger::getInstance();
    Rounds& rounds = Object::make("rounds").add<Rounds>();
    GameManager& match = Object::make("GameManager").add<GameManager>();
    Object& layer = Object::make("Canvas");
    std::vector<int> chosen;

    ControlModeTest() {
        layer.add<WidgetCanvas>();
        layer.setTag("ToastUI");
        TwoHandController::GetInstance().gameBegin = &rounds;
    }
    void open() {
        question.ShowView([this](int index) { chosen.push_back(index); });
        seconds(1);
    }
    void seconds(float s) {
        for (int i = 0; i < s * 60; ++i) app.app->frame(1 / 60.0f);
    }
    void tap(const char* choice) {
        const Vec2 at = layer.child(0)->find(std::string("root/panel/choices/") + choice)->position2();
        the<Input>().down(1, at);
        the<Input>().up(1);
        app.app->frame(1 / 60.0f);
    }
    std::string marked() {
        std::string names;
        for (const char* choice : {"left", "right", "both"})
            if (layer.child(0)->find(std::string("root/panel/choices/") + choice)->get<Image>()->color ==
                *the<Style>().color("accent"))
                names += choice;
        return names;
    }
};

TEST_F(ControlModeTest, EachKindOfDuelAsksOnce) {
    for (const DuelType type :
         {DuelType::One, DuelType::Two, DuelType::Rank, DuelType::Level, DuelType::TeamBattle}) {
        EXPECT_FALSE(question.IsShowedNotChange(type));
        EXPECT_FALSE(question.IsShowed(type));
        EXPECT_TRUE(question.IsShowed(type));
        EXPECT_TRUE(question.IsShowedNotChange(type));
    }
    EXPECT_EQ(the<Preferences>().getInt("ControlModeMangerTeamBattle"), 1);
    EXPECT_TRUE(question.IsShowed(DuelType::NetworkTwo));
    EXPECT_FALSE(question.IsShowedNotChange(DuelType::NetworkTwo));
}

TEST_F(ControlModeTest, TheMatchWaitsForTheChoiceAndTakesItOver) {
    open();
    EXPECT_TRUE(the<Clock>().stopped());
    tap("right");
    tap("left");
    EXPECT_FALSE(the<Clock>().stopped());
    EXPECT_EQ(chosen, std::vector{1});
    const Common::SettingSaveData& settings = *UserDataManager::GetInstance().settingSaveData;
    EXPECT_EQ(settings.controllerType, ControllerType::RightHand);
    EXPECT_FALSE(settings.isLeftCtrl);
    EXPECT_FALSE(match.LeftUser);
    EXPECT_EQ(rounds.shown, 1);
    seconds(7);
    EXPECT_EQ(layer.childCount(), 0u);
    EXPECT_FALSE(question.closeViewCallback);
    open();
    tap("both");
    EXPECT_TRUE(TwoHandController::GetInstance().isTwoHand);
    EXPECT_TRUE(match.LeftUser);
}

TEST_F(ControlModeTest, TheHintGoesWhileALevelWaitsForAWeapon) {
    open();
    tap("left");
    the<Clock>().setStopped(true);
    seconds(5);
    EXPECT_EQ(layer.childCount(), 1u);
    seconds(1.5f);
    EXPECT_EQ(layer.childCount(), 0u);
}

TEST_F(ControlModeTest, MarksTheButtonsWhereKeysAreSeenUntilHeHasChosen) {
    const auto tip = [this] {
        return layer.child(0)->find("root/panel/choices/both/tip")->get<Text>()->shown();
    };
    open();
    EXPECT_EQ(marked(), "both");
    EXPECT_EQ(tip(), "J: skill\nK: jump\nL: shield");
    tap("right");
    seconds(7);
    open();
    EXPECT_EQ(marked(), "right");
}

TEST_F(ControlModeTest, MarksWhatHeHasChosenOnAPageBefore) {
    UserDataManager::GetInstance().settingSaveData->controllerType = ControllerType::RightHand;
    open();
    EXPECT_EQ(marked(), "right");
}

TEST_F(ControlModeTest, ClosedWithoutAChoiceTheMatchStillGoesOn) {
    open();
    question.closeViewCallback();
    seconds(0.1f);
    EXPECT_EQ(chosen, std::vector{0});
    EXPECT_FALSE(the<Clock>().stopped());
    open();
    layer.child(0)->destroy();
    seconds(0.1f);
    EXPECT_FALSE(the<Clock>().stopped()) << "the scene was left meanwhile";
    EXPECT_EQ(chosen.size(), 1u);
}

TEST(FirstDuelTest, ItStartsOnceThePlayerHasAnswered) {
    const std::pair<DuelType, const char*> cases[] = {
        {DuelType::One, "ControlModeDialog/root/panel/choices/right"},
        {DuelType::Two, "TwoPlayerControllerView/panel/start"}};
    for (const auto& [type, answer] : cases) {
        TestApp app;
        const auto seconds = [&](float s) {
            for (int i = 0; i < s * 60; ++i) app.app->frame(1 / 60.0f);
        };
        the<World>().load("Main");
        seconds(0.1f);
        startDuel(type);
        seconds(5);
        const GameManager& match = *GameManager::Instance();
        EXPECT_TRUE(match.IsGameReadying) << "it waits";
        const Object* button = the<World>().find(std::string("Canvas/ToastUI/") + answer);
        ASSERT_TRUE(button) << answer;
        the<Input>().down(1, button->position2());
        the<Input>().up(1);
        seconds(5);
        EXPECT_FALSE(match.IsGameReadying);
        EXPECT_EQ(the<World>().find("Canvas/controls/left") != nullptr, type == DuelType::Two);
        EXPECT_TRUE(the<World>().find("Canvas/controls/right"));
        startDuel(type);
        seconds(5);
        EXPECT_FALSE(match.IsGameReadying) << "it asks once";
        EXPECT_EQ(app.log, std::vector<std::string>());
    }
}

TEST(ButtonDuelTest, ASkillThatRestsAlsoRestsOnAButtonThatComesLater) {
    TestApp app;
    UserDataManager::GetInstance().settingSaveData->funDuelData.player1Weapon = 8;
    the<World>().load("Main");
    app.steps(1);
    skipControlQuestions();
    startDuel(DuelType::One);
    app.steps(50);  // of the two seconds at the start
    UI::ControlModeCtrl::SelectControllerType(ControllerType::TwoHand);
    const SkillButton& skill = *TwoHandController::GetInstance().twoHandUI->skillButton;
    EXPECT_TRUE(skill.object().isShown());
    EXPECT_TRUE(skill.isCooling());
    app.steps(60);
    EXPECT_FALSE(skill.isCooling());

    UI::ControlModeCtrl::SelectControllerType(ControllerType::LeftHand);
    the<Input>().press("D");
    app.steps(5);
    the<Input>().release("D");
    app.steps(5);
    UI::ControlModeCtrl::SelectControllerType(ControllerType::TwoHand);
    EXPECT_FALSE(skill.IsActiveState()) << "he has used it with the stick";
}

TEST(ButtonDuelTest, TheSkillButtonFiresTheWeaponAndRestsAtEachStart) {
    TestApp app;
    Common::SettingSaveData& settings = *UserDataManager::GetInstance().settingSaveData;
    settings.controllerType = ControllerType::TwoHand;
    settings.funDuelData.player1Weapon = 8;  // the bat
    TwoHandController& buttons = TwoHandController::GetInstance();
    buttons.ReSet();
    the<World>().load("Main");
    app.steps(1);
    skipControlQuestions();
    startDuel(DuelType::One);
    app.steps(1);
    const SkillButton& skill = *buttons.twoHandUI->skillButton;
    for (int round = 0; round < 2; ++round) {
        EXPECT_TRUE(skill.object().isShown());
        EXPECT_TRUE(skill.isCooling()) << "round " << round;
        app.steps(300);
        EXPECT_FALSE(skill.isCooling());
        the<Input>().press("D");
        app.steps(5);
        EXPECT_TRUE(skill.IsActiveState());
        the<Input>().down(1, skill.object().position2());
        the<Input>().up(1);
        app.steps(2);
        EXPECT_FALSE(skill.IsActiveState()) << "while it is used";
        the<Input>().release("D");
        GameBegin::GetInstance()->ReEnter();
    }
}

}  // namespace

TEST(FirstDuelTest, TwoPlayersOfATeamBattleAreShownInTheirTeamsColours) {
    TestApp app;
    the<World>().load("Main");
    app.steps(2);
    startDuel(DuelType::TeamBattle);
    app.steps(1);
    auto& team = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    ASSERT_GE(team.size(), 2u);
    for (TeamPlayerData& it : team) it.isActive = false;
    for (const size_t i : {0, 1}) {
        team[i].isActive = true;
        team[i].playerType = i == 0 ? TeamBattlePlayerType::Player2 : TeamBattlePlayerType::Player1;
        team[i].teamID = static_cast<int>(i) + 2;
    }
    Object* page = instantiate(resources().prefab("Prefabs/UI/TwoPlayerControllerView"),
                               the<World>().findTagged("ToastUI"));
    app.steps(2);
    EXPECT_EQ(page->find("panel/screen/first")->get<Image>()->color,
              paintOf(Global::ColorConfig::teamBattleColors[3]));
    EXPECT_EQ(page->find("panel/screen/right/knob")->get<Image>()->color,
              paintOf(Global::ColorConfig::teamBattleColors[2]));
}
