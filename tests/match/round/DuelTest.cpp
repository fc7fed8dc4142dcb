#include "common/Scenery.h"
#include "common/TestApp.h"
#include "common/asOftenAsAsked.h"
#include "common/fights/DuelStarter.h"
#include "common/fights/ToolStick.h"
#include "common/fights/skipControlQuestions.h"
#include "common/neighbours/UnansweredScreens.h"
#include "engine/store/Preferences.h"
#include "match/arena/MapReset.h"
#include "match/controls/ControlModeCtrl.h"
#include "match/controls/IWeapon.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/GameBegin.h"
#include "match/round/GameEndCtrl.h"
#include "match/round/WeaponCtrl.h"
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/NewWeaponManager.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"
#include "weapons/AllWeapons.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <array>
#include <cmath>

using Duel::DuelType;

namespace {

// A campaign's page, on which the player decides at once: for the bat, for another try, for the next level.
struct QuickLevelPage : Component, IChapterWeaponPicker, ILevelPage, ILevelFailedDialog {
    void RandomWeapon() override { chooseWeaponEvent(8); }
    void init(int, int) override {
        object().destroy();
        GameBegin::GetInstance()->ReEnter();
    }
    void show(int, int, std::function<void()> onAcceptRevival) override {
        object().destroy();
        onAcceptRevival();
    }
};

const Registered<QuickLevelPage> registered("QuickLevelPage");

struct QuickScreens : UnansweredScreens {
    Object* OnShow(const std::string& path, Object* parent) override {
        UnansweredScreens::OnShow(path, parent);
        if (!path.starts_with("Prefabs/UI/Level/") && path != "Prefabs/UI/SlotWeaponPicker") return nullptr;
        return &Object::make("page").add<QuickLevelPage>().object();
    }
};

// The scene "duel" as a player gets it from the home scene, with computers in everybody's place.
struct Duels : TestApp {
    explicit Duels(DuelType type, uint64_t seed = 1) : TestApp(seed) {
        the<Neighbours>().screens = std::make_unique<QuickScreens>();
        the<World>().load("Main");
        app->frame(0);
        skipControlQuestions();
        startDuel(type);
        app->frame(0);
    }
    GameManager& match() const { return *GameManager::Instance(); }
    GamingPlayerManager& fighters() const {
        return *GameBegin::GetInstance()->object().get<GamingPlayerManager>();
    }
    PlayerRoot& fighter(size_t i) const { return *fighters().playerRoots.at(i); }

    // Answers whether it came to that within the time.
    template <class Is> bool until(Is is, float seconds) {
        for (int steps = static_cast<int>(seconds / Clock::step); steps > 0 && !is(); --steps) {
            app->step();
            goOn();
        }
        return is();
    }
    // As a player does who has looked at the result for a while. A campaign goes on by itself.
    void goOn() {
        _looked = match().IsGameEnd ? _looked + 1 : 0;
        if (_looked % 200 != 199 || match().duelType == DuelType::Level) return;
        GameEndCtrl& end = *GameEndCtrl::of(fighters());
        if (end.isSeriesOver()) end.startNextSeries();
        else end.RestGame();
    }
    bool untilGo() {
        return until([&] { return !match().IsGameReadying; }, 5);
    }
    void letComputersFight() {
        for (const Ref<PlayerRoot>& it : fighters().playerRoots)
            if (it->object().isShown() && !it->playerDirection->isComputer())
                it->playerDirection->letComputerSteer(8);
    }
    bool untilEnd() {
        letComputersFight();
        return until([&] { return match().IsGameEnd; }, 180);
    }
    void knockOut(size_t i) { fighter(i).barre->SetHp(0); }

private:
    int _looked = 0;  // steps
};

void expectSound(const PlayerRoot& fighter) {
    EXPECT_TRUE(fighter.object().isShown());
    EXPECT_EQ(fighter.barre->Hp, 1);
    for (const Body* body : fighter.object().allBelow<Body>()) {
        const Vec2 at = body->position();
        EXPECT_TRUE(std::isfinite(at.x + at.y) && std::abs(at.x) < 30 && std::abs(at.y) < 30)
            << body->object().name() << " is at " << at.x << ", " << at.y;
    }
}

class EachDuel : public testing::TestWithParam<DuelType> {};

// `ROUNDS=100 tools/test '*RoundAfterRound*'` plays that many of each type.
int roundsWanted() {
    return std::max(4, asOftenAsAsked("ROUNDS", 4));
}

size_t objectsInScene() {
    size_t count = 0;
    const auto add = [&count](const Object& o, const auto& again) -> void {
        ++count;
        for (const Object* child : o.children()) again(*child, again);
    };
    for (const Object* root : the<World>().roots()) add(*root, add);
    return count;
}

}  // namespace

TEST(DuelTest, WhoFallsOutLoses) {
    Duels duel(DuelType::Two);
    ASSERT_TRUE(duel.untilGo());
    Object& zone =
        build("zone", {0, -20}, R"({"BoxCollider": {"size": [100, 2], "trigger": true}, "endgame": {}})");
    zone.get<endgame>()->OnInit(duel.fighters().gameEndCtrl.get(), DuelType::Two);
    // A thing that belongs to nobody decides nothing, whatever layer it is on.
    Object& thrown = build("thrown", {0, -18}, R"({"Body": {}, "BoxCollider": {}})");
    thrown.setLayer(20);
    duel.steps(50);
    ASSERT_FALSE(duel.match().IsGameEnd);
    duel.fighter(1).corpsDeAutreStick->teleportGroup({0, -20});
    ASSERT_TRUE(duel.until([&] { return duel.match().IsGameEnd; }, 3));
    EXPECT_EQ(duel.match().GaucheVictory, 1);
    duel.steps(50);
    EXPECT_EQ(duel.match().GaucheVictory, 1) << "once";
}

TEST(DuelTest, TheNextRoundWaitsForThePlayerAndThenComesSoon) {
    const std::pair<DuelType, int> cases[] = {
        {DuelType::One, 20}, {DuelType::Two, 20}, {DuelType::Rank, 20}, {DuelType::TeamBattle, 2}};
    for (const auto& [type, steps] : cases) {
        Duels duel(type);
        ASSERT_TRUE(duel.untilGo());
        for (size_t i = 1; i < duel.fighters().playerRoots.size(); ++i) duel.knockOut(i);
        ASSERT_TRUE(duel.until([&] { return duel.match().IsGameEnd; }, 1));
        duel.steps(150);
        GameEndCtrl::of(duel.fighters())->RestGame();
        duel.steps(steps - 1);
        EXPECT_TRUE(duel.match().IsGameEnd) << static_cast<int>(type);
        duel.steps(1);
        EXPECT_FALSE(duel.match().IsGameEnd) << static_cast<int>(type);
    }
}

// The sticks go when a round ends. That counts as letting go, so the winner's skill begins.
TEST(DuelTest, WhoStillRidesWhenTheNextRoundComesWaitsForGoLikeEverybody) {
    Duels duel(DuelType::Two);
    ASSERT_TRUE(duel.untilGo());
    constexpr int donut = 23;
    Game::NewWeaponManager::instance().ActivePlayerWeapon1(donut, 1, {});
    const PlayerRoot& winner = duel.fighter(0);
    ToolStick& stick = Object::make("stick").add<ToolStick>();
    winner.playerDirection->letSteer(stick);
    stick.pushed = {0.25f, 0};
    duel.steps(150);
    duel.knockOut(1);
    ASSERT_TRUE(duel.until([&] { return duel.match().IsGameEnd; }, 1));
    stick.pushed = {};
    duel.steps(50);
    ASSERT_TRUE(winner.object().get<AbnormalState>()->isActive(AbnormalType::Nihility));
    GameEndCtrl::of(duel.fighters())->RestGame();
    ASSERT_TRUE(duel.until([&] { return duel.match().IsGameReadying; }, 1));
    duel.steps(10);
    EXPECT_EQ(winner.headRigibody->constraints(), Freeze::all);
    ASSERT_TRUE(duel.untilGo());
    EXPECT_EQ(winner.headRigibody->constraints(), Freeze::none);
}

// The player picks a weapon before a campaign level; until then nobody may start.
TEST(DuelTest, AStoppedRoundDoesNotStartByItself) {
    Duels duel(DuelType::Two);
    duel.steps(50);
    GameBegin::GetInstance()->stopRound();
    duel.steps(300);
    EXPECT_TRUE(duel.match().IsGameReadying);
    GameBegin::GetInstance()->closeControlModeCallback(0);
    EXPECT_TRUE(duel.untilGo());
}

TEST(DuelTest, ACampaignRepeatsALostLevel) {
    Duels duel(DuelType::Level);
    for (const size_t loser : {1, 0, 1}) {
        ASSERT_TRUE(duel.untilGo());
        duel.knockOut(loser);
        ASSERT_TRUE(duel.until([&] { return duel.match().IsGameReadying; }, 5));
    }
    EXPECT_EQ(duel.match().round, 3) << "one level was fought twice";
}

TEST(DuelTest, OnlyAChaptersLastLevelOffersItsReward) {
    Duels duel(DuelType::Level);
    const int levels = Level::ChapterManager::getInstance().getChapter(1).num;
    for (int level = 1; level <= levels; ++level) {
        ASSERT_TRUE(duel.untilGo());
        duel.knockOut(1);
        ASSERT_TRUE(duel.until([&] { return duel.match().IsGameEnd; }, 1));
        the<Unanswered>().calls.clear();
        int steps = 0;
        for (; steps < 200 && duel.match().IsGameEnd; ++steps) duel.steps(1);
        EXPECT_NEAR(steps, 110, 1);
        const Unanswered::Call* opened = the<Unanswered>().last("OnShow");
        ASSERT_TRUE(opened);
        EXPECT_EQ(opened->details.at(0).asText(),
                  std::string(level < levels ? "Prefabs/UI/Level/LevelSuccessResultPage"
                                             : "Prefabs/UI/Level/ChapterRewardDialog"));
    }
}

TEST(DuelTest, AfterTheFirstQuestionOfATeamBattleHandsAreFreeToTakeAWeapon) {
    TestApp game;
    the<World>().load("Main");
    game.steps(2);
    startDuel(DuelType::TeamBattle);
    game.steps(5);
    const PlayerRoot& fighter =
        *GameBegin::GetInstance()->object().get<GamingPlayerManager>()->playerRoots[0];
    const Body& hand = *fighter.tranHandRight->get<Body>();
    ASSERT_EQ(hand.constraints(), Freeze::all) << "the round waits";
    GameBegin::GetInstance()->closeControlModeCallback(0);
    EXPECT_EQ(hand.constraints(), Freeze::none);
    EXPECT_EQ(fighter.headRigibody->constraints(), Freeze::all);
}

TEST(DuelTest, ARankedSeriesEndsAfterFiveBattles) {
    Duels duel(DuelType::Rank);
    for (int battle = 1; battle <= 5; ++battle) {
        ASSERT_TRUE(duel.untilGo());
        duel.knockOut(1);
        ASSERT_TRUE(duel.until([&] { return duel.match().IsGameReadying; }, 20));
    }
    EXPECT_EQ(the<Unanswered>().count("ShowRankSuccessView"), 1u);
    EXPECT_EQ(duel.match().GaucheVictory, 0) << "the next series has begun";
    EXPECT_GT(UserDataManager::GetInstance().rankPoint, 0);
}

TEST(DuelTest, TheComputerGrowsWithThePlayer) {
    Duels duel(DuelType::Rank);
    const ComputerStick& computer = duel.fighter(1).playerDirection->computer();
    const int first = computer.Level();
    UserDataManager::GetInstance().rankPoint = 100000;
    Rank::RankManager::getInstance().Refresh();
    GameBegin::GetInstance()->ReEnter();
    ASSERT_GT(duel.match().AiLevel, first);
    EXPECT_EQ(computer.Level(), duel.match().AiLevel);
    EXPECT_EQ(computer.weights().R_Cherche, 11 * duel.match().AiLevel + 5);
}

TEST(DuelTest, AStoredWeaponThatThisGameLacksIsDrawnAnew) {
    Duels duel(DuelType::One);
    duel.match().weaponB = beyondWeapons();
    duel.match().weaponR = -3;
    GameBegin::GetInstance()->object().get<WeaponCtrl>()->setWeapon();
    duel.steps(1);
    for (const size_t i : {0, 1}) EXPECT_EQ(duel.fighter(i).object().allBelow<IWeapon>().size(), 1u);
}

TEST(DuelTest, AWeaponThatWasWonIsASurpriseForOnePlayerOnce) {
    constexpr int bat = 8, train = 17;
    Duels duel(DuelType::Two);
    Common::SettingSaveData& chosen = *UserDataManager::GetInstance().settingSaveData;
    chosen.twoPlayerFunDuelData.player1Weapon = chosen.funDuelData.player1Weapon = bat;
    chosen.funDuelData.player2Weapon = train;
    TeamBattleManager::GetInstance().SetWeaponByUIPlayerIndex(0, bat);
    Weapon::WeaponManager& weapons = Weapon::WeaponManager::getInstance();
    for (const DuelType type : {DuelType::Two, DuelType::TeamBattle}) {
        weapons.AddForceRandomWeapon(train);
        startDuel(type);
        duel.app->frame(0);
        EXPECT_EQ(duel.fighters().looks[0].weapon, bat);
        EXPECT_EQ(duel.fighters().looks[1].weapon, train);
        EXPECT_THAT(weapons.forceRandomWeaponList, testing::IsEmpty());
    }
    weapons.AddForceRandomWeapon(train);
    startDuel(DuelType::One);
    duel.app->frame(0);
    EXPECT_EQ(duel.fighters().looks[1].weapon, train);
    EXPECT_THAT(weapons.forceRandomWeaponList, testing::ElementsAre(train)) << "only a computer has held it";
}

TEST(DuelTest, BouncyEdgesThrowHimBack) {
    Duels duel(DuelType::TeamBattle, 2);  // in which nobody else falls on the edge
    ASSERT_TRUE(duel.untilGo());
    GameEndCtrl& end = *GameEndCtrl::of(duel.fighters());
    const auto landOnEdge = [&](size_t i) {
        const Vec2 hips = duel.fighter(i).corpsDeAutreStick->position();
        Object& edge =
            build("edge", hips + Vec2(0, 6), R"({"BoxCollider": {"size": [6, 1]}, "endgame": {}})");
        edge.get<endgame>()->OnInit(&end, DuelType::TeamBattle);
        duel.fighter(i).corpsDeAutreStick->teleportGroup({0, 9});
        float highest = 0;
        for (int step = 0; step < 100; ++step) {
            duel.steps(1);
            highest = std::max(highest, duel.fighter(i).corpsDeAutreStick->position().y);
        }
        edge.destroy();
        return highest - hips.y - 9;
    };
    GameSettingHelper::Instance().map.SetToggle(true);
    EXPECT_GT(landOnEdge(0), 3) << "units up";
    EXPECT_LT(duel.fighter(0).barre->Hp, 1);
    EXPECT_THAT(end.survivePlayers, testing::Contains(0));
    GameSettingHelper::Instance().map.SetToggle(false);
    landOnEdge(1);
    EXPECT_THAT(end.survivePlayers, testing::Not(testing::Contains(1)));
}

TEST(DuelTest, NothingPilesUp) {
    Duels duel(DuelType::Two);
    const auto objects = [] {
        size_t count = 0;
        const auto add = [&](const Object& o, const auto& again) -> void {
            ++count;
            for (const Object* child : o.children()) again(*child, again);
        };
        for (const Object* root : the<World>().roots())
            if (!root->get<MapReset>()) add(*root, add);  // each map has its own number of things
        return count;
    };
    const auto round = [&](size_t loser) {
        duel.untilGo();
        // The weapons that were drawn go with all their parts.
        for (const int player : {1, 2}) Game::NewWeaponManager::instance().ActivePlayerWeapon1(8, player, {});
        duel.app->step();
        const size_t count = objects();
        duel.knockOut(loser);
        EXPECT_TRUE(duel.until([&] { return duel.match().IsGameReadying; }, 10));
        return count;
    };
    // Effects may still be under way.
    const auto leastOfTen = [&] {
        size_t least = round(0);
        for (size_t i = 1; i < 10; ++i) least = std::min(least, round(i % 2));
        return least;
    };
    const size_t first = leastOfTen();
    EXPECT_LT(leastOfTen(), first + 10);
}

TEST(DuelTest, TheOnlyHumanHasNoSticksOnceHeIsOut) {
    Duels duel(DuelType::TeamBattle);
    const auto sticks = [] {
        return the<World>().find("Canvas/controls/left") || the<World>().find("Canvas/controls/right");
    };
    ASSERT_TRUE(duel.untilGo());
    TeamBattleManager::GetInstance().duelTeamPlayerDatas.at(1).playerType = TeamBattlePlayerType::AI_Easy;
    EXPECT_TRUE(sticks());
    duel.knockOut(0);
    EXPECT_TRUE(duel.until([&] { return !sticks(); }, 5));
    UI::ControlModeCtrl::SelectControllerType(ControllerType::RightHand);
    EXPECT_FALSE(sticks()) << "he may still look at the settings";
    duel.letComputersFight();
    EXPECT_TRUE(duel.until([&] { return duel.match().round == 2; }, 180));
    EXPECT_TRUE(sticks());
}

TEST(DuelTest, GravityIsBackAfterATeamBattleWithoutIt) {
    Duels duel(DuelType::TeamBattle);
    GameSettingHelper& settings = GameSettingHelper::Instance();
    settings.gravity.SetToggle(true);
    const auto nextRoundOf = [&](DuelType type) {
        duel.match().duelType = type;
        duel.match().duelData = nullptr;
        GameBegin::GetInstance()->ReEnter();
        return the<Physics>().gravity().length();
    };
    EXPECT_EQ(nextRoundOf(DuelType::TeamBattle), 0);
    EXPECT_GT(nextRoundOf(DuelType::One), 1);
    EXPECT_EQ(nextRoundOf(DuelType::TeamBattle), 0);
}

TEST(StartTest, TheFirstStartIsKnownAndLeadsIntoTheTutorial) {
    TestApp game;
    the<World>().load("Start");
    game.app->frame(0);
    the<Clock>().setStopped(true);
    for (int i = 0; i < 32; ++i) game.app->frame(0.1f);
    EXPECT_TRUE(GameManager::Instance()->isFirstLaunch);
    EXPECT_EQ(the<Preferences>().getInt("first_open"), 1);
    EXPECT_EQ(the<World>().scene(), "Guide");
    EXPECT_THAT(game.log, testing::IsEmpty());
}

TEST_P(EachDuel, GoesOnRoundAfterRound) {
    Duels duel(GetParam());
    const int fighters = GetParam() == DuelType::TeamBattle ? 4 : 2, rounds = roundsWanted();
    size_t objects = 0;
    for (int round = 1; round <= rounds; ++round) {
        SCOPED_TRACE(round);
        ASSERT_TRUE(duel.untilGo());
        if (round == rounds / 2) objects = objectsInScene();
        Weapon::WeaponManager::getInstance().tempRandomID = std::array{8, 78, 47, 48}[round % 4];
        for (int i = 0; i < fighters; ++i) expectSound(duel.fighter(static_cast<size_t>(i)));
        EXPECT_FALSE(duel.match().IsGameEnd);
        EXPECT_GT(duel.match().map, 0);
        const int before = duel.match().GaucheVictory + duel.match().DroiteVictory;
        ASSERT_TRUE(duel.untilEnd()) << "nobody wins";
        const int counted = GetParam() == DuelType::TeamBattle ? 0 : 1;
        EXPECT_EQ(duel.match().GaucheVictory + duel.match().DroiteVictory, before + counted);
        ASSERT_TRUE(duel.until([&] { return duel.match().IsGameReadying; }, 30)) << "no next round";
    }
    EXPECT_LT(objectsInScene(), objects * 3 / 2) << "they pile up";
    EXPECT_EQ(UserDataManager::GetInstance().userTotalGameCount, rounds + 1);
    EXPECT_THAT(duel.log, testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Duels, EachDuel,
                         testing::Values(DuelType::One, DuelType::Two, DuelType::Rank, DuelType::Level,
                                         DuelType::TeamBattle));
