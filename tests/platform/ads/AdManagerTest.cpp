#include "platform/ads/AdManager.h"

#include "common/TestApp.h"
#include "engine/device/Device.h"
#include "engine/sound/Sounds.h"
#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "platform/Phone.h"
#include "platform/Reported.h"
#include "platform/ads/ScriptedAdverts.h"

#include <gmock/gmock.h>

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct AdManagerTest : testing::Test {
    TestApp app;
    std::shared_ptr<ScriptedAdverts> phone = std::make_shared<ScriptedAdverts>();
    Reported reported;
    int paid = 0, failed = 0;
    std::vector<bool> answers;

    AdManagerTest() {
        the<Device>().logging = false;
        the<Phone>().adverts = phone;
        the<Neighbours>().adverts = std::make_unique<Ad::AdManager>();
        adverts().onAdRewarded.add(this, &AdManagerTest::pay);
        adverts().onAdRewardFail.add(this, &AdManagerTest::fail);
    }
    void pay() { ++paid; }
    void fail() { ++failed; }

    void start() {
        adverts().init();
        app.steps(2);
    }
    void wait(float seconds) { app.steps(static_cast<int>(seconds / Clock::step)); }
    void tellOfVideo(const std::string& story) {
        for (const char what : story) {
            if (what == '.') wait(11);
            else phone->tellOfVideo(what);
            app.steps(1);
        }
    }
    void tellOfFullScreen(const std::string& story) {
        for (const char what : story) {
            if (what == '.') wait(11);
            else phone->tellOfFullScreen(what);
            app.steps(1);
        }
    }
    bool askForFullScreen() {
        return adverts().shownFullScreenVideo([this](bool shown) { answers.push_back(shown); },
                                              "int_main_show");
    }
    static bool isHeard() {
        Sounds& sounds = the<Sounds>();
        const size_t before = sounds.played().size();
        sounds.play(resources().get<Sound>("Audio/Effect/click"));
        return sounds.played().size() > before;
    }
};

TEST_F(AdManagerTest, BeforeTheStartThereAreNone) {
    EXPECT_FALSE(adverts().showRewardVideo("rv_buff1"));
    EXPECT_FALSE(askForFullScreen());
    EXPECT_THAT(answers, ElementsAre(false)) << "the page goes on at once";
    EXPECT_FALSE(adverts().shownFullScreenVideo({}, ""));
    EXPECT_TRUE(isHeard());
}

TEST_F(AdManagerTest, AVideoPaysOnceIfItWasWatched) {
    // s started, r reward, c closed, e can't be played, f failed, l next one loaded, a dot eleven seconds
    // without a word
    const struct {
        std::string story;
        int paid, failed;
        const char* why;
    } cases[] = {{"src", 1, 0, "watched to the end"},
                 {"rc", 1, 0, "some phones don't tell when it starts"},
                 {"sc", 0, 1, "closed early"},
                 {"srrc", 1, 0, "rewarded twice"},
                 {"srcrc", 1, 1, "told twice"},
                 {"e", 0, 1, "could not be played"},
                 {"sfrc", 1, 0, "the next one could not be loaded meanwhile"},
                 {"frc", 1, 0, "the same on a phone that doesn't tell when it starts"},
                 {"sre", 1, 0, "broke down after the reward"},
                 {"...rc", 1, 0, "a long one, of which only the end is told"},
                 {"s..rc", 1, 0, "a long one"},
                 {".src", 1, 0, "came late"}};
    start();
    for (const auto& c : cases) {
        paid = failed = 0;
        ASSERT_TRUE(adverts().showRewardVideo("rv_buff1")) << c.why;
        tellOfVideo(c.story);
        EXPECT_EQ(paid, c.paid) << c.why;
        EXPECT_EQ(failed, c.failed) << c.why;
    }
    EXPECT_THAT(app.log, IsEmpty());
}

TEST_F(AdManagerTest, WithoutALoadedVideoNothingFollows) {
    start();
    phone->hasVideo = false;
    reported.take();
    EXPECT_FALSE(adverts().showRewardVideo("rv_buff1"));
    wait(11);
    EXPECT_EQ(paid + failed, 0);
    EXPECT_THAT(reported.events,
                ElementsAre("br_sdk_ad_check adId=e0f5a71d48c92b3e6d0f17a4c5b8e2d9 isLoaded=false"));
}

TEST_F(AdManagerTest, TheNextVideoIsAskedForWhenOneHasClosed) {
    start();
    adverts().showRewardVideo("rv_buff1");
    reported.take();
    tellOfVideo("src");
    EXPECT_EQ(phone->videosAskedFor, 1);
    EXPECT_THAT(reported.events,
                ElementsAre("gt_ad_closereward ad_type=rev", "gt_ad_requestreward ad_type=rev"));
}

TEST_F(AdManagerTest, AVideoThatCannotBeLoadedIsOnlyReportedAtFirst) {
    start();
    adverts().showRewardVideo("rv_buff1");
    reported.take();
    tellOfVideo("f");
    EXPECT_EQ(phone->videosAskedFor + failed, 0);
    EXPECT_THAT(reported.events, ElementsAre("gt_ad_failedreward ad_type=rev"));
}

TEST_F(AdManagerTest, WithoutAConnectionItAsksLessAndLessOftenAndNeverGivesUp) {
    const auto askedFor = [this] { return std::array{phone->videosAskedFor, phone->fullScreensAskedFor}; };
    start();
    phone->isOffline = true;
    tellOfVideo("f");
    tellOfFullScreen("f");
    wait(10);
    EXPECT_EQ(askedFor(), (std::array{5, 5})) << "after 0.2, 0.4, 0.8, 1.6 and 3.2 seconds";
    wait(1000);
    const auto before = askedFor();
    EXPECT_LT(before[0], 20);
    phone->isOffline = false;
    wait(110);
    EXPECT_EQ(askedFor(), (std::array{before[0] + 1, before[1] + 1}));
    tellOfVideo("lf");
    wait(0.3f);
    EXPECT_EQ(phone->videosAskedFor, before[0] + 2) << "one that came begins it anew";
}

TEST_F(AdManagerTest, EachStepOfAFullScreenAdvertIsReported) {
    start();
    wait(101);
    askForFullScreen();
    tellOfFullScreen("clf");
    wait(0.3f);
    EXPECT_EQ(phone->fullScreensAskedFor, 2) << "after the end and after the failure";
    EXPECT_THAT(reported.events,
                ElementsAre("br_sdk_ad_toshow ad_type=fullScreenVideo", "gt_ad_closefullScreen ad_type=int",
                            "gt_ad_sendfullScreen ad_type=int", "gt_ad_errordfullScreen ad_type=int"));
}

TEST_F(AdManagerTest, EveryFullScreenAdvertIsAnsweredOnceAndTheSoundComesBack) {
    const struct {
        std::string story;
        bool shown;
        const char* why;
    } cases[] = {{"sc", true, "closed"},
                 {"c", true, "some phones don't tell when it starts"},
                 {"scc", true, "closed twice"},
                 {"s..c", true, "looked at for long"},
                 {"f", false, "failed, and didn't say why"},
                 {"fc", false, "failed, and closed all the same"},
                 {"...c", true, "a long one, of which only the end is told"}};
    start();
    for (const auto& c : cases) {
        answers.clear();
        wait(101);
        ASSERT_TRUE(askForFullScreen()) << c.why;
        EXPECT_FALSE(isHeard()) << c.why;
        tellOfFullScreen(c.story);
        EXPECT_THAT(answers, ElementsAre(c.shown)) << c.why;
        EXPECT_TRUE(isHeard()) << c.why;
    }
}

TEST_F(AdManagerTest, APageThatFailsAfterAnAdvertLeavesNobodyWaiting) {
    start();
    wait(101);
    askForFullScreen();
    adverts().shownFullScreenVideo([](bool) { throw NothingThere(); }, "");
    adverts().shownFullScreenVideo({}, "");
    tellOfFullScreen("sc");
    EXPECT_THAT(answers, ElementsAre(true));
    EXPECT_TRUE(isHeard());
    EXPECT_EQ(app.log.size(), 1u);
}

// A page that offers a video for a reward.
struct Offer : Component {
    void created() override { adverts().onAdRewarded.add(this, &Offer::pay); }
    void pay() { rewards.push_back(object().name()); }
    static inline std::vector<std::string> rewards;
};
const Registered<Offer> registered("TestOffer");

TEST_F(AdManagerTest, ARewardMayComeWhenThePageIsGone) {
    start();
    Offer::rewards.clear();
    Object::make("old").add<Offer>();
    adverts().showRewardVideo("rv_buff1");
    adverts().shownFullScreenVideo({}, "");
    tellOfVideo("sr");
    the<World>().load("Playground");
    app.steps(1);
    Object::make("new").add<Offer>();
    tellOfVideo("c");
    EXPECT_THAT(Offer::rewards, ElementsAre("new"));
    EXPECT_THAT(app.log, IsEmpty());
}

TEST_F(AdManagerTest, FullScreenAdvertsKeepTheirDistance) {
    start();
    EXPECT_FALSE(askForFullScreen()) << "the game has only just begun";
    wait(101);
    ASSERT_TRUE(askForFullScreen());
    tellOfFullScreen("sc");
    wait(98);
    EXPECT_FALSE(askForFullScreen());
    wait(3);
    ASSERT_TRUE(askForFullScreen());
    tellOfFullScreen("f");
    ASSERT_TRUE(askForFullScreen()) << "one that failed doesn't count";
    tellOfFullScreen("sc");
    wait(101);
    adverts().showRewardVideo("rv_buff1");
    tellOfVideo("src");
    EXPECT_FALSE(askForFullScreen()) << "the player has just watched a video";
}

}  // namespace
