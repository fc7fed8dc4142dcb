#include "match/round/AdManagerExtend.h"

#include "common/TestApp.h"
#include "common/neighbours/UnansweredAdverts.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

using Ad::AdManagerExtend;
using Duel::DuelType;
using testing::ElementsAre;

namespace {

struct OneAdvert : UnansweredAdverts {
    bool shownFullScreenVideo(std::function<void(bool)> done, const std::string& scene) override {
        scenes.push_back(scene);
        done(isLoaded);
        return isLoaded;
    }
    bool isLoaded = true;
    std::vector<std::string> scenes;
};

struct AdManagerExtendTest : testing::Test {
    TestApp app;
    OneAdvert& advert = *new OneAdvert;
    GameManager& match = Object::make("match").add<GameManager>();

    AdManagerExtendTest() { the<Neighbours>().adverts.reset(&advert); }
    // Whether it came to an advert; it goes on in any case.
    bool showAfterRound(DuelType type, int round) {
        match.duelType = type;
        match.round = round;
        const size_t before = advert.scenes.size();
        bool wentOn = false;
        AdManagerExtend::shownFullScreenVideoWithGameEnd([&] { wentOn = true; });
        EXPECT_TRUE(wentOn);
        return advert.scenes.size() > before;
    }
};

TEST_F(AdManagerExtendTest, ItAlwaysGoesOnAndReportsWhatWasShown) {
    int wentOn = 0;
    const auto show = [&] {
        AdManagerExtend::showBetweenPages("int_main_show", "main_show", [&] { ++wentOn; });
    };
    show();
    EXPECT_EQ(the<Unanswered>().count("OnEventShowAds"), 1u);
    EXPECT_EQ(the<Unanswered>().last("OnEventAdInt")->details[0].asText(), "main_show");
    advert.isLoaded = false;
    show();
    UserDataManager::GetInstance().banAds = true;
    show();
    EXPECT_EQ(wentOn, 3);
    EXPECT_EQ(the<Unanswered>().count("OnEventShowAds"), 1u);
    EXPECT_THAT(advert.scenes, ElementsAre("int_main_show", "int_main_show"))
        << "none for who bought them off";
}

TEST_F(AdManagerExtendTest, TheFirstRoundOfADuelEndsWithoutAny) {
    EXPECT_FALSE(showAfterRound(DuelType::One, 1));
    EXPECT_TRUE(showAfterRound(DuelType::TeamBattle, 2));
    EXPECT_TRUE(showAfterRound(DuelType::NetworkTwo, 2));
    EXPECT_THAT(advert.scenes, ElementsAre("int_team_over", ""));
    EXPECT_EQ(the<Unanswered>().count("OnEventAdInt"), 1u);
    EXPECT_EQ(the<Unanswered>().last("OnEventAdInt")->details[0].asText(), "team_over");
    UserDataManager::GetInstance().banAds = true;
    EXPECT_FALSE(showAfterRound(DuelType::One, 2));
}

}  // namespace
