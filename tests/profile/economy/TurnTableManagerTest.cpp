#include "profile/economy/TurnTableManager.h"

#include "common/neighbours/UnansweredAdverts.h"
#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/EconomyTest.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"

namespace {

struct Videos : UnansweredAdverts {
    bool showRewardVideo(const std::string&) override { return isLoaded; }
    bool isLoaded = true;
};

struct TurnTableManagerTest : EconomyTest {
    // Wheel 1 costs 10 gold. Its prizes are 1, 2 and 3 gold, weapon 3, and skin 4, which comes by luck only
    // in one of 1000 spins.
    TurnTableManagerTest() {
        startWith(
            {table("TurnTableConfig", "turnTableID|price|isAds|adsCD|totalProbability|type|id|probability\n"
                                      "1|10|1|600|5000|1|1|500\n"
                                      "|||||1|2|300\n"
                                      "|||||1|3|199\n"
                                      "|||||4|4|1\n"
                                      "2|10|0|0|100|1|5|100\n"
                                      "3|10|1|0|100|2|3|0\n"
                                      "4|10|0|0|10|2|3|10\n")});
        reset();
    }
    void reset() {
        auto adverts = std::make_unique<Videos>();
        videos = adverts.get();
        the<Neighbours>().adverts = std::move(adverts);
        Gold::GoldManager::getInstance().addGold(1'000'000);
        done = 0;
    }
    static TurnTableManager& wheels() { return TurnTableManager::GetInstance(); }
    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
    static int spins(int wheel) { return wheels().GetTurnTableTotalRewardCount(wheel); }
    enum Payment { withGold, withVideo, freeOfCharge };
    void spin(int wheel, Payment payment) {
        wheels().TurnTable(wheel, payment == withVideo, [this] { ++done; }, payment == freeOfCharge);
    }
    int wonGold(int wheel) {
        const int before = gold();
        spin(wheel, freeOfCharge);
        return gold() - before;
    }

    Videos* videos = nullptr;
    int done = 0;
};

TEST_F(TurnTableManagerTest, PrizesComeByTheirWeights) {
    std::map<int, int> won;
    for (int i = 0; i < 20'000; ++i) ++won[wonGold(1)];
    EXPECT_NEAR(won[1], 10'000, 500);
    EXPECT_NEAR(won[2], 6'000, 500);
    EXPECT_NEAR(won[3], 3'980, 500);
    EXPECT_EQ(done, 20'000);
}

TEST_F(TurnTableManagerTest, EveryEleventhSpinBringsSomethingNew) {
    for (int i = 0; i < 10; ++i) EXPECT_GT(wonGold(1), 0);
    EXPECT_FALSE(wheels().IsTurnTableAllReward(1));
    startAgain();
    reset();
    EXPECT_EQ(wonGold(1), 0);
    EXPECT_TRUE(Skin::SkinManager::getInstance().checkSkinIsUnlock(4));
    EXPECT_TRUE(wheels().IsTurnTableAllReward(1));
    EXPECT_EQ(asked("OnTurnTableSpineFinish"), 1);
    for (int i = 0; i < 9; ++i) wonGold(1);
    const int before = spins(1);
    spin(1, withGold);
    EXPECT_EQ(before, 20);
    EXPECT_EQ(spins(1), 21) << "nothing new is left, so anything comes";
}

TEST_F(TurnTableManagerTest, GoldIsOnlyTakenForAPrize) {
    const struct {
        const char* what;
        int wheel, gold;
        bool isPaid;
    } cases[] = {{"enough", 1, 10, true},
                 {"one too little", 1, 9, false},
                 {"a wheel without weights", 3, 100, false},
                 {"no such wheel", 9, 100, false}};
    for (const auto& c : cases) {
        Gold::GoldManager::getInstance().minusGold(gold());
        Gold::GoldManager::getInstance().addGold(c.gold);
        const int counted = spins(c.wheel);
        done = 0;
        spin(c.wheel, withGold);
        EXPECT_EQ(done, c.isPaid) << c.what;
        EXPECT_EQ(spins(c.wheel) - counted, c.isPaid) << c.what;
        EXPECT_EQ(c.isPaid || gold() == c.gold, true) << c.what;
    }
    EXPECT_EQ(wheels().GetTurnTableRewardCount(1, false), 1);
    EXPECT_EQ(wheels().GetTurnTableRewardCount(1, true), 0);
}

TEST_F(TurnTableManagerTest, AVideoPaysOnceItHasEnded) {
    the<WallClock>().set({2025, 3, 5, 10}, 3);
    spin(1, withVideo);
    EXPECT_EQ(spins(1), 0);
    adverts().onAdRewarded();
    EXPECT_EQ(done, 1);
    EXPECT_EQ(wheels().GetTurnTableRewardCount(1, true), 1);
    EXPECT_EQ(wheels().GetTurnTableAdsCDTime(1), DateTime(2025, 3, 5, 10, 10).ticks());
    adverts().onAdRewarded();
    EXPECT_EQ(spins(1), 1) << "that video was another page's";

    spin(2, withVideo);
    adverts().onAdRewarded();
    EXPECT_EQ(spins(2), 0) << "this wheel takes no videos";
}

TEST_F(TurnTableManagerTest, WhoPressesAgainBeforeTheVideoBeginsIsStillPaid) {
    spin(1, withVideo);
    videos->isLoaded = false;  // a phone takes it away while it gets it ready
    spin(1, withVideo);
    adverts().onAdRewarded();
    EXPECT_EQ(spins(1), 1);
}

TEST_F(TurnTableManagerTest, AfterAVideoInTheFutureTheNextOneComesInTenMinutes) {
    the<WallClock>().set({2036, 3, 5, 10});
    spin(1, withVideo);
    adverts().onAdRewarded();
    for (const int minute : {0, 5}) {
        the<WallClock>().set(DateTime(2026, 3, 5, 10, minute));
        EXPECT_EQ(wheels().GetTurnTableAdsCDTime(1), DateTime(2026, 3, 5, 10, 10).ticks());
    }
}

TEST_F(TurnTableManagerTest, AnAbandonedVideoIsForgotten) {
    const auto laterSpins = [&] {
        adverts().onAdRewarded();
        return spins(1);
    };
    spin(1, withVideo);
    adverts().onAdRewardFail();
    EXPECT_EQ(laterSpins(), 0);
    EXPECT_FALSE(adverts().onAdRewardFail.hasListeners());

    videos->isLoaded = false;
    spin(1, withVideo);
    EXPECT_EQ(the<Unanswered>().last("ShowNotices")->details[0].asText(), "UI/VideoLoading");
    EXPECT_EQ(laterSpins(), 0);

    videos->isLoaded = true;
    spin(1, withVideo);
    spin(1, withVideo);
    EXPECT_EQ(laterSpins(), 1) << "the first one never ended";
    EXPECT_EQ(done, 1);
}

TEST_F(TurnTableManagerTest, ASpinIsShownAndReported) {
    spin(4, freeOfCharge);
    const Unanswered::Call& shown = *the<Unanswered>().last("ShowTurnTableView");
    EXPECT_EQ(shown.details[0].asWhole(), 0);
    const Unanswered::Call& first = *the<Unanswered>().last("OnTurnTableRewardEvent");
    EXPECT_EQ(first.details[0].asText(), "spin_freefinish");
    EXPECT_EQ(first.details[2].asText(), "Weapon_3");
    EXPECT_EQ(first.details[3].asWhole(), 0) << "it was new";
    EXPECT_EQ(first.details[4].asWhole(), shown.details[1].asWhole() + 1);
    EXPECT_EQ(asked("OnWeaponGainEvent"), 1);
    EXPECT_FALSE(Weapon::WeaponManager::getInstance().isLocked(3));
    spin(4, withGold);
    const Unanswered::Call& second = *the<Unanswered>().last("OnTurnTableRewardEvent");
    EXPECT_EQ(second.details[0].asText(), "spin_costfinish");
    EXPECT_EQ(second.details[3].asWhole(), 1) << "it was owned already";
    EXPECT_EQ(asked("OnWeaponGainEvent"), 1);
}

TEST_F(TurnTableManagerTest, TheFirstSpinIsFree) {
    EXPECT_TRUE(wheels().IsTurnTableFirstFree(1));
    wheels().SetTurnTableFirstFree(1);
    startAgain();
    EXPECT_FALSE(wheels().IsTurnTableFirstFree(1));
    EXPECT_TRUE(wheels().IsTurnTableFirstFree(2));
}

TEST_F(TurnTableManagerTest, AnUnreadableCoolDownIsOver) {
    stored().setText("TurnTableAdsCDKey1", "soon");
    EXPECT_EQ(wheels().GetTurnTableAdsCDTime(1), 0);
}

}  // namespace
