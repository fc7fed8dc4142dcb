#include "common/neighbours/UnansweredAdverts.h"
#include "engine/sound/Sounds.h"
#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/SystemConfig.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/MatchTest.h"
#include "screens/results/RankInfo.h"

using Duel::DuelType;
using Rank::RankBuffType;
using Rank::RankManager;

namespace {

const std::string ending = "Canvas/ToastUI/SeriesEnd/page/";

struct SeriesTest : testing::Test, MatchTest {
    RankManager& ranked = RankManager::getInstance();

    void playSeries(std::vector<size_t> losers) {
        start(DuelType::Rank);
        for (const size_t loser : losers) {
            ASSERT_TRUE(untilGo());
            knockOut(loser);
            seconds(1.2f);
            goOn();
            seconds(0.6f);
        }
        ASSERT_TRUE(sees("Canvas/ToastUI/SeriesEnd"));
        seconds(1);
    }
    static std::string on(const char* path) { return text(ending + path); }
    static auto jingles() {
        return std::ranges::count(the<Sounds>().played(), resources().get<Sound>("Audio/Effect/fanfare"),
                                  &Sounds::Played::sound);
    }
};

TEST_F(SeriesTest, FiveBattlesEndInAPageThatLeadsToTheNextOnes) {
    playSeries({1, 1, 0, 1, 1});
    EXPECT_EQ(on("title/label"), "Series won");
    EXPECT_EQ(jingles(), 1);
    EXPECT_EQ(on("panel/score/points"), fmt::format("+{}", ranked.ballteEndScore()));
    seconds(3);
    EXPECT_EQ(on("panel/points"), std::to_string(ranked.getCurrRankPoint()));
    tap(ending + "again");
    EXPECT_TRUE(untilGo());
    EXPECT_EQ(match().GaucheVictory + match().DroiteVictory, 0);
    EXPECT_FALSE(sees("Canvas/ToastUI/SeriesEnd"));
    EXPECT_THAT(log, testing::IsEmpty());
}

TEST_F(SeriesTest, AFightCountsOnceAndBeforeItsResultIsLeft) {
    const struct {
        size_t loser;
        bool goesHome;
        int points;
    } cases[] = {{1, false, 913}, {1, true, 913}, {0, false, 890}, {0, true, 890}};
    for (const auto& it : cases) {
        UserDataManager::GetInstance().rankPoint = 900;
        ranked.Refresh();
        start(DuelType::Rank);
        knockOut(it.loser);
        seconds(0.1f);
        EXPECT_EQ(ranked.getCurrRankPoint(), it.points) << "the game may be closed now";
        seconds(1.2f);
        tap(it.goesHome ? "Canvas/top/safe/toolbar/home" : result + "continue");
        if (it.goesHome) tap("Canvas/ToastUI/AlertDialog/panel/answers/no");
        seconds(1);
        EXPECT_EQ(the<World>().scene(), it.goesHome ? "Main" : "duel");
        EXPECT_EQ(ranked.getCurrRankPoint(), it.points);
    }
}

TEST_F(SeriesTest, FiveLossesAreNoReasonToDivideByNothing) {
    playSeries({0, 0, 0, 0, 0});
    EXPECT_EQ(on("title/label"), "Series lost");
    EXPECT_EQ(jingles(), 0);
    EXPECT_EQ(on("panel/score/more"), "");
    tap(ending + "panel/score/details");
    const Object* lines = find("Canvas/ToastUI/ScoreDetailDialog/panel/lines");
    ASSERT_TRUE(lines && lines->childCount() > 1);
    EXPECT_EQ(lines->child(0)->find("Desc")->get<Text>()->shown(), "Soft landing");
    tap("Canvas/ToastUI/ScoreDetailDialog/panel/close");
    tap(ending + "home");
    EXPECT_EQ(the<World>().scene(), "Main");
}

TEST_F(SeriesTest, AHelpForAVideo) {
    struct Videos : UnansweredAdverts {
        bool showRewardVideo(const std::string&) override { return true; }
    };
    the<Neighbours>().adverts = std::make_unique<Videos>();
    playSeries({0, 1, 1, 0, 0});
    tap(ending + "helps/aegis/offer");
    adverts().onAdRewarded();
    EXPECT_TRUE(ranked.getRankBuffByType(RankBuffType::KratosAegis).Over())
        << "that was another page's video";
    tap("Canvas/ToastUI/RankBuffRewardVideo/panel/answers/yes");
    adverts().onAdRewarded();
    seconds(1.2f);
    EXPECT_FALSE(find("Canvas/ToastUI/RankBuffRewardVideo"));
    EXPECT_FALSE(ranked.getRankBuffByType(RankBuffType::KratosAegis).Over());
    const int minutes = ConfigsManager::getInstance().GetSystemConfig().rankBuffMaxTime;
    EXPECT_THAT(on("helps/aegis/active/left"), testing::StartsWith(fmt::format("{:02}:5", minutes - 1)));
}

TEST_F(SeriesTest, ItsLastMomentIsNoNegativeTime) {
    const int seconds = ConfigsManager::getInstance().GetSystemConfig().rankBuffMaxTime * 60;
    ranked.activeRankBuff(RankBuffType::KratosGlory);
    const DateTime begin = the<WallClock>().utc();
    const std::pair<int, int> cases[] = {
        {0, seconds - 1}, {61, seconds - 62}, {seconds - 1, 0}, {seconds, 0}};
    for (const auto& [passed, left] : cases) {
        the<WallClock>().set(begin.plusSeconds(passed));
        EXPECT_FALSE(ranked.getRankBuffByType(RankBuffType::KratosGlory).Over());
        EXPECT_EQ(ranked.getRankBuffByType(RankBuffType::KratosGlory).Left(), left) << "after " << passed;
    }
}

TEST_F(SeriesTest, StarsAndBarFollowTheDivision) {
    instantiate(resources().prefab("Prefabs/UI/Rank/SuccessResultPage"), find("Canvas/ToastUI"));
    RankInfo& info = *find(ending + "panel")->get<RankInfo>();
    const struct {
        int rank, points, stars;
        float bar;
        const char* name;
    } cases[] = {{0, 0, 5, 0, "Crumb"},
                 {1, 10, 1, 0.4f, "Crumb"},
                 {5, 125 - 5, 5, 0.8f, "Crumb"},
                 {6, 140, 1, 0.5f, "Teaspoon"},
                 {40, 2400, 5, 1, "Fridge"}};
    for (const auto& it : cases) {
        info.refresh(it.rank, it.points);
        int stars = 0;
        for (const Object* star : find(ending + "panel/stars")->children())
            stars += star->find("full")->isShown();
        EXPECT_EQ(stars, it.stars) << it.rank;
        EXPECT_FLOAT_EQ(find(ending + "panel/bar/fill")->get<Image>()->fill, it.bar) << it.rank;
        EXPECT_EQ(on("panel/name"), it.name);
    }
}

TEST_F(SeriesTest, ThePointsRunThroughAllDivisionsBetween) {
    const auto& divisions = ConfigsManager::getInstance().GetDivisionConfig().divisions;
    Saved<int>& points = UserDataManager::GetInstance().rankPoint;
    for (const auto& [from, to] : {std::pair{20, 200}, {200, 20}}) {
        points = from;
        ranked.Refresh();
        ranked.gameStart();
        points = to;
        ranked.Refresh();
        const Ref<Object> page =
            instantiate(resources().prefab("Prefabs/UI/Rank/SuccessResultPage"), find("Canvas/ToastUI"));
        for (int i = 0; i < 30; ++i) {
            seconds(0.1f);
            const int shown = std::stoi(on("panel/points"));
            const auto division = std::ranges::find_if(
                divisions, [shown](const auto& it) { return shown >= it.min && shown < it.max; });
            EXPECT_EQ(on("panel/next"), fmt::format("Points to the next star: {}", division->max - shown));
        }
        EXPECT_EQ(on("panel/points"), std::to_string(to));
        page->destroy();
    }
}

TEST_F(SeriesTest, ANewDivisionIsCelebratedWithItsStars) {
    UserDataManager::GetInstance().rankPoint = 120;
    ranked.Refresh();
    playSeries({1, 1, 1, 1, 1});
    seconds(2);
    const Object* badge = find("Canvas/ToastUI/RankUpperLayer/badge/stars");
    ASSERT_TRUE(badge);
    EXPECT_TRUE(badge->find("1/full")->isShown());
    EXPECT_EQ(badge->find("5/full")->isShown(), RankInfo::starsOf(ranked.getCurrRank()) == 5);
    EXPECT_EQ(jingles(), 2) << "the series, and the division";
    seconds(3);
    EXPECT_FALSE(find("Canvas/ToastUI/RankUpperLayer"));
}

TEST_F(SeriesTest, TheCelebrationDoesNotCoverTheNextFight) {
    UserDataManager::GetInstance().rankPoint = 120;
    ranked.Refresh();
    playSeries({1, 1, 1, 1, 1});
    for (int i = 0; i < 30 && !sees("Canvas/ToastUI/RankUpperLayer"); ++i) seconds(0.1f);
    ASSERT_TRUE(sees("Canvas/ToastUI/RankUpperLayer"));
    tap(ending + "again");
    EXPECT_FALSE(sees("Canvas/ToastUI/RankUpperLayer"));
}

TEST_F(SeriesTest, DefeatsThatCostNothingAddUpToNothing) {
    ranked.activeRankBuff(RankBuffType::KratosAegis);
    playSeries({0, 0, 0, 0, 0});
    EXPECT_EQ(on("panel/score/points"), "+0");
    EXPECT_FALSE(sees(ending + "panel/score/details")) << "there is nothing to list";
}

}  // namespace
