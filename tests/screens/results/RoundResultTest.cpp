#include "common/neighbours/UnansweredAdverts.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/sound/Sounds.h"
#include "engine/store/Preferences.h"
#include "engine/time/WallClock.h"
#include "engine/widgets/Screen.h"
#include "engine/widgets/WidgetCanvas.h"
#include "match/controls/ControlModeCtrl.h"
#include "match/state/INetworkDuel.h"
#include "match/state/TeamBattleManager.h"
#include "neighbours/Neighbours.h"
#include "platform/Reported.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/RewardConfig.h"
#include "profile/config/TaskConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/DailyTaskManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/MatchTest.h"
#include "screens/results/Outcome.h"
#include "screens/results/RoundPay.h"

using Duel::DuelType;
using testing::Contains;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

struct RoundResultTest : testing::Test, MatchTest {
    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
    static bool covers(const Object& one, const Object& other) {
        const Vec2 both = Mask::around(one).cut(Mask::around(other)).size();
        return both.x > 0 && both.y > 0;
    }
    static std::string value(const char* row) { return text(result + "panel/" + row + "/value"); }
};

TEST_F(RoundResultTest, ItSaysWhoHasWon) {
    const struct {
        DuelType type;
        std::vector<size_t> losers;
        const char* title;
    } cases[] = {{DuelType::One, {1}, "You won"},
                 {DuelType::One, {0}, "You lost"},
                 {DuelType::Two, {0}, "Player 2 won"},
                 {DuelType::Rank, {0}, "You lost"},
                 {DuelType::TeamBattle, {2, 3}, "Team Yellow won"},
                 {DuelType::Level, {1}, "You won"}};
    for (const auto& it : cases) {
        start(it.type);
        for (const size_t loser : it.losers) knockOut(loser);
        seconds(1.2f);
        EXPECT_EQ(text(result + "title/label"), it.title);
        EXPECT_EQ(sees(result + "continue"), it.type != DuelType::Level);
        if (it.type == DuelType::Level) continue;
        goOn();
        EXPECT_TRUE(untilGo()) << it.title;
    }
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(RoundResultTest, NoBarCrossesTheScoreAtReady) {
    constexpr float halfDigit = 28, halfBar = 7;  // units of the screen
    startDuel(DuelType::One);
    seconds(1);
    ASSERT_TRUE(sees("Canvas/banner/left") && !isFight());
    const Object* charge = fighters().playerRoots.at(0)->barre->object().find("charge");
    ASSERT_TRUE(charge) << "the higher one of his bars";
    const float top = the<Screen>().toUnits(Camera::ofScene()->toScreen(charge->position2())).y + halfBar;
    EXPECT_GT(find("Canvas/banner/left")->position2().y - halfDigit, top);
}

TEST_F(RoundResultTest, TheFightIsSoftWhileAPageLiesOverIt) {
    Mix& mix = the<Sounds>().useTape();
    // Of something that happens in its middle, when all else has faded away.
    const auto loudness = [&] {
        std::vector<float> samples(10 * Mix::rate);
        mix.addTo(samples);
        the<Sounds>().play(resources().get<Sound>("Audio/Effect/accordion"),
                           Camera::ofScene()->view().center());
        samples.assign(Mix::rate / 2, 0);
        mix.addTo(samples);
        return *std::ranges::max_element(samples);
    };
    start(DuelType::Rank);
    const float before = loudness();
    for (int battle = 0; battle < 5; ++battle) {
        EXPECT_TRUE(untilGo());
        knockOut(0);
        seconds(1.5f);
        EXPECT_NEAR(loudness() / before, 0.33f, 0.05f);
        goOn();
        seconds(0.6f);
    }
    EXPECT_NEAR(loudness() / before, 0.33f, 0.05f) << "the page of the series";
    tap("Canvas/ToastUI/SeriesEnd/page/again");
    EXPECT_TRUE(untilGo());
    EXPECT_NEAR(loudness() / before, 1, 0.02f);
}

TEST_F(RoundResultTest, OverTheNetworkEachSeesHimselfInHisOwnColour) {
    struct Guest : Referable, INetworkDuel {
        bool NetworkPlayerIsReady(bool) const override { return false; }
        bool isHost() const override { return false; }
        void OnRoomBackHome() override {}
    } guest;
    the<NetworkDuels>().running = &guest;
    match().duelType = DuelType::NetworkTwo;
    for (const bool isPlayer1Win : {true, false}) {
        const Outcome seen = Outcome::of(isPlayer1Win);
        EXPECT_EQ(seen.isWin, !isPlayer1Win);
        EXPECT_EQ(seen.fighter, 1u);
        EXPECT_EQ(seen.colored, 1u);
    }
}

TEST_F(RoundResultTest, TheRewardIsPaidAtOnceAndShown) {
    start(DuelType::Two);
    const int before = gold();
    knockOut(0);
    seconds(0.1f);
    const int reward = ConfigsManager::getInstance().GetRewardConfig().twoPlayerBattleGold;
    EXPECT_EQ(gold(), before + reward) << "also for those who leave before they see the page";
    seconds(3.5f);
    EXPECT_EQ(value("gold"), "+" + std::to_string(reward));
    Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    const int experience = std::stoi(value("experience"));
    EXPECT_EQ(experience, grade.Level() ? 8 + grade.Exp() : grade.Exp());
    EXPECT_EQ(text(result + "panel/grade/label"), fmt::format("Grade {}", grade.Level()));
}

TEST_F(RoundResultTest, TheDailyTaskCountsTheWeaponInHisHand) {
    DailyTaskManager& tasks = DailyTaskManager::GetInstance();
    const TaskConfig::Task& task = *ConfigsManager::getInstance().GetTaskConfig().GetTask(1);
    tasks.curTaskID = task.id;
    Duel::FunPatternDuelData& chosen = UserDataManager::GetInstance().settingSaveData->funDuelData;
    ASSERT_EQ(chosen.player1Weapon, 0) << "newcomers fight with surprises";
    Weapon::WeaponManager::getInstance().tempRandomID = task.weapon;
    start(DuelType::One);
    knockOut(1);
    seconds(0.1f);
    EXPECT_EQ(*tasks.curTaskFinishCount, 1);
}

TEST_F(RoundResultTest, ANewGradeCoversNeitherTheWinnerNorTheWayOn) {
    Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    grade.SetLevel(3);
    grade.OnUpgrade(grade.upradeExp() - 1);
    start(DuelType::One);
    knockOut(1);
    seconds(1);
    const Object& badge = *find("Canvas/Center/EndMessage/new grade/badge");
    float highest = 0;
    for (int i = 0; i < 25; ++i) {
        seconds(0.1f);
        for (const char* part : {"panel/stage/fighter", "panel/gold/icon", "continue"})
            EXPECT_FALSE(covers(badge, *find(result + part))) << part;
        highest = std::max(highest, badge.localScale().x);
    }
    EXPECT_GT(highest, 1.3f) << "it is seen";
}

TEST_F(RoundResultTest, SteeringChosenOnTheResultShowsWithTheNextRound) {
    start(DuelType::One);
    knockOut(1);
    seconds(1.2f);
    UI::ControlModeCtrl::SelectControllerType(ControllerType::TwoHand);
    seconds(0.1f);
    for (const char* control : {"left", "right", "buttons"})
        EXPECT_FALSE(sees(std::string("Canvas/controls/") + control));
    goOn();
    ASSERT_TRUE(untilGo());
    EXPECT_TRUE(sees("Canvas/controls/buttons"));
}

TEST_F(RoundResultTest, ADoubleRewardIsUsedUpAndShown) {
    the<Preferences>().setInt("GradeUpReward_curRewardCount", 1);
    start(DuelType::Two);
    const int reward = ConfigsManager::getInstance().GetRewardConfig().twoPlayerBattleGold;
    for (const int gained : {2 * reward, reward}) {
        const int before = gold();
        knockOut(0);
        seconds(2.5f);
        EXPECT_EQ(gold(), before + gained);
        EXPECT_EQ(value("gold"), "+" + std::to_string(gained));
        goOn();
        ASSERT_TRUE(untilGo());
    }
}

TEST_F(RoundResultTest, WithoutInternetThereIsNothingToWin) {
    start(DuelType::One);
    const int before = gold();
    the<Device>().reachability = Reachability::none;
    const Reported reported;
    knockOut(1);
    seconds(1.2f);
    EXPECT_EQ(gold(), before);
    EXPECT_EQ(Game::PlayerGradeManager::GetInstance().Exp(), 0);
    EXPECT_THAT(reported.events, Contains(StartsWith("Netoff_Show enter_type=e_1 ")));
    EXPECT_TRUE(sees(result + "panel/offline"));
    EXPECT_FALSE(sees(result + "panel/gold"));
    goOn();
    EXPECT_TRUE(untilGo());
}

TEST_F(RoundResultTest, EachResultCountsTheMinutesOfPlay) {
    analytics().OnInit();
    start(DuelType::Two);
    the<WallClock>().set(the<WallClock>().utc().plusSeconds(20 * 60));
    const Reported reported;
    knockOut(0);
    seconds(0.1f);
    EXPECT_THAT(reported.events, Contains("TF_playtime_20"));
}

TEST_F(RoundResultTest, TwoHastyPressesStartOneRound) {
    start(DuelType::Two);
    knockOut(1);
    seconds(1.2f);
    const Vec2 at = find(result + "continue")->position2();
    for (int i = 0; i < 2; ++i) {
        the<Input>().down(1, at);
        the<Input>().up(1);
    }
    EXPECT_TRUE(untilGo());
    EXPECT_EQ(match().round, 2);
}

// ---- what a round brings

const RoundPay& pay(bool isWin) {
    RoundPay::pay(isWin);
    return RoundPay::last();
}

TEST_F(RoundResultTest, WhatAComputerIsWorth) {
    const RewardConfig& rewards = ConfigsManager::getInstance().GetRewardConfig();
    const std::pair<int, int> cases[] = {
        {3, rewards.easyAIGold}, {4, rewards.nomalAIGold}, {6, rewards.nomalAIGold}, {7, rewards.hardAIGold}};
    match().duelType = DuelType::One;
    for (const auto& [level, gold] : cases) {
        match().AiLevel = level;
        EXPECT_EQ(pay(true).gold, gold) << level;
    }
    const RoundPay& lost = pay(false);
    EXPECT_EQ(std::pair(lost.gold, lost.experience), std::pair(1, 1));
}

TEST_F(RoundResultTest, TeamsArePaidForEachComputerThatIsOut) {
    using Who = TeamBattlePlayerType;
    constexpr int hard = 16;
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    match().duelType = DuelType::TeamBattle;
    const auto gain = [&](Who first, std::vector<int> standing) {
        teams.duelTeamPlayerDatas = {{.isActive = true, .playerType = first, .aiLevel = 9},
                                     {.isActive = true, .playerType = Who::AI_Hard, .aiLevel = 8},
                                     {.isActive = true, .playerType = Who::AI_Hard, .aiLevel = 7}};
        teams.surviveTeamPlayer = std::move(standing);
        return pay(true);
    };
    const RoundPay two = gain(Who::Player1, {0});
    EXPECT_EQ(two.gold, 2 * hard);
    EXPECT_EQ(two.experience % 2, 0);
    EXPECT_THAT(two.experience, testing::AllOf(testing::Ge(14), testing::Le(22)));
    EXPECT_EQ(gain(Who::Player1, {1}).gold, hard) << "one on his own side counts too";
    const RoundPay none = gain(Who::Player1, {1, 2});
    EXPECT_EQ(std::pair(none.gold, none.experience), std::pair(1, 1));
    EXPECT_EQ(gain(Who::AI_Hard, {0}).gold, 0) << "nobody here has fought";
}

// ---- adverts between rounds

struct SlowAdverts : UnansweredAdverts {
    bool shownFullScreenVideo(std::function<void(bool)> done, const std::string& scene) override {
        scenes.push_back(scene);
        close = std::move(done);
        return true;
    }
    std::vector<std::string> scenes;
    std::function<void(bool)> close;
};

TEST_F(RoundResultTest, AnAdvertComesAfterTheSecondRound) {
    auto* adverts = new SlowAdverts;
    the<Neighbours>().adverts.reset(adverts);
    start(DuelType::Two);
    knockOut(1);
    seconds(1.2f);
    goOn();
    ASSERT_TRUE(untilGo());
    EXPECT_THAT(adverts->scenes, IsEmpty());
    knockOut(1);
    seconds(1.2f);
    goOn();
    EXPECT_FALSE(untilGo(3)) << "it is being watched";
    ASSERT_EQ(adverts->scenes, std::vector<std::string>{"int_2player_over"});
    adverts->close(true);
    EXPECT_TRUE(untilGo());
}

TEST_F(RoundResultTest, WhoLeavesDuringTheAdvertIsLeftAlone) {
    auto* adverts = new SlowAdverts;
    the<Neighbours>().adverts.reset(adverts);
    start(DuelType::Two);
    match().round = 2;
    knockOut(1);
    seconds(1.2f);
    goOn();
    the<World>().load("Main");
    seconds(0.1f);
    adverts->close(true);
    seconds(0.5f);
    EXPECT_EQ(the<World>().scene(), "Main");
    EXPECT_THAT(log, IsEmpty());
}

}  // namespace
