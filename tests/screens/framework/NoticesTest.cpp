#include "common/neighbours/UnansweredAdverts.h"
#include "engine/device/Device.h"
#include "engine/store/Language.h"
#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/config/Global.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/ScreenTest.h"
#include "screens/framework/CountDownUI.h"
#include "screens/framework/GridLayoutScroll.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/framework/OfflineDialogCtrl.h"
#include "screens/framework/UIHandler.h"
#include "screens/framework/VersionUpdateDialogCtrl.h"

namespace {

struct NoticesTest : testing::Test, ScreenTest {
    Object& page = *instantiate(resources().prefab("Prefabs/UI/Canvas"));
    static size_t open() { return UIHandler::toast()->childCount(); }
};

TEST_F(NoticesTest, ACountDownGoesByTheRealTime) {
    Object& label = Object::make("label", &page);
    label.add<Text>();
    CountDownUI& countDown = label.add<CountDownUI>();
    *static_cast<Ref<Text>*>(
        countDown.classInfo().fields.find("_txtTime")->in(static_cast<Component*>(&countDown))) =
        label.get<Text>();
    int over = 0;
    const auto written = [&](double seconds) {
        countDown.SetTime(static_cast<int64_t>(seconds * DateTime::second), [&] { ++over; });
        return label.get<Text>()->shown();
    };
    EXPECT_EQ(written(((24 + 2) * 60 + 3) * 60 + 4), "02:03:04") << "without the day";
    EXPECT_EQ(over, 0);
    EXPECT_EQ(written(-1), "00:00:00");
    EXPECT_EQ(over, 1);
    the<Clock>().setStopped(true);
    written(3.5);
    seconds(2.1f);
    EXPECT_EQ(label.get<Text>()->shown(), "00:00:01");
    EXPECT_EQ(over, 1);
    seconds(3);
    EXPECT_EQ(over, 2) << "once";
}

TEST_F(NoticesTest, ThereIsOnlyOneQuestionAboutANewerVersion) {
    const std::pair<const char*, bool> versions[] = {{"6.0.3", true},  {"5.9.9", true},  {"6.0.4", false},
                                                     {"6.1.0", false}, {"7.0.0", false}, {"6.0", false}};
    for (const auto& [version, outdated] : versions)
        EXPECT_EQ(VersionUpdateDialogCtrl::isOutdated(version), outdated) << version;
    UIHandler::ShowVersionUpdateDialog();
    EXPECT_TRUE(the<Global>().isUpdatedVersion);
    EXPECT_EQ(open(), 0u) << "this one is new enough, and there is no other";
}

TEST_F(NoticesTest, WithoutInternetANoticeComesAndGoes) {
    UI::OfflineDialogCtrl::ShowInGaming();
    EXPECT_EQ(open(), 0u);
    the<Device>().reachability = Reachability::none;
    the<Clock>().setStopped(true);
    for (int hasty = 0; hasty < 3; ++hasty) UI::OfflineDialogCtrl::ShowInGaming();
    EXPECT_EQ(open(), 1u);
    seconds(2.2f);
    EXPECT_EQ(open(), 1u);
    seconds(0.5f);
    EXPECT_EQ(open(), 0u);
}

TEST_F(NoticesTest, AListScrollsToOneOfItsChildren) {
    for (const Spot pivot : {Spot(0, 1), Spot(0.5f, 0.5f)}) {
        Rect& window = Object::make("window", &page).add<Rect>();
        window.setPivot(pivot);
        window.setSize({100, 300});
        Rect& list = Object::make("list", &window.object()).add<Rect>();
        Object& item = Object::make("item", &list.object());
        item.setLocalPosition({0, -900});
        auto& scroll = window.object().add<UI::Common::GridLayoutScroll>();
        const Fields& fields = scroll.classInfo().fields;
        *static_cast<Ref<Rect>*>(fields.find("viewPort")->in(static_cast<Component*>(&scroll))) = &window;
        *static_cast<Ref<Rect>*>(fields.find("content")->in(static_cast<Component*>(&scroll))) = &list;
        scroll.scrollToByLeftUp(&item);
        seconds(0.1f);
        EXPECT_NEAR(item.position2().y, window.object().toWorld(window.box().center()).y, 0.01f);
    }
}

TEST_F(NoticesTest, ModesOpenWithTheGradeAndTellItBefore) {
    UI::MainRouteCtrl& router = *UI::MainRouteCtrl::GetMainRouteCtrl();
    const struct {
        UI::PattenPageType page;
        void (UI::MainRouteCtrl::*open)();
        int grade;
        const char* notice;
    } modes[] = {
        {UI::PattenPageType::TeamBattle, &UI::MainRouteCtrl::ShowTeamBattlePage, 3,
         "Team battle opens at grade 3"},
        {UI::PattenPageType::Level, &UI::MainRouteCtrl::showLevelPatternPage, 5, "Chapters open at grade 5"},
        {UI::PattenPageType::Rank, &UI::MainRouteCtrl::showRankPatternPage, 10,
         "Ranked series open at grade 10"}};
    for (const auto& mode : modes) {
        Game::PlayerGradeManager::GetInstance().SetLevel(mode.grade - 1);
        const size_t pages = page.childCount();
        (router.*mode.open)();
        EXPECT_EQ(page.childCount(), pages) << "no page was made";
        ASSERT_EQ(open(), 1u);
        EXPECT_TRUE(UIHandler::toast()->getBelow<Text>()->shown().starts_with(mode.notice))
            << UIHandler::toast()->getBelow<Text>()->shown();
        seconds(3.6f);
        EXPECT_EQ(open(), 0u);
    }
}

struct OneAdvert : UnansweredAdverts {
    bool IsInterstitialLoaded() override { return isLoaded; }
    bool shownFullScreenVideo(std::function<void(bool)> done, const std::string&) override {
        done(true);
        return true;
    }
    bool isLoaded = false;
};

TEST(PlayAdsTest, AnAdvertIsShownOnlyWhenItIsLoaded) {
    ScreenTest game;
    auto* advert = new OneAdvert;
    the<Neighbours>().adverts.reset(advert);
    std::vector<bool> heard;
    for (const bool isLoaded : {false, true}) {
        advert->isLoaded = isLoaded;
        UIHandler::ShowPlayAdsView([&](bool wasShown) { heard.push_back(wasShown); }, "");
        UIHandler::ShowPlayAdsView({}, "");
    }
    EXPECT_EQ(heard, std::vector({false, true}));
}

}  // namespace
