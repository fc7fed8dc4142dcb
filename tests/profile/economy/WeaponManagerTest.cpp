#include "profile/economy/WeaponManager.h"

#include "common/neighbours/Unanswered.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/DuelWeaponManager.h"
#include "profile/economy/EconomyTest.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/WeaponManagerHost.h"

namespace {

using testing::ElementsAre;
using Weapon::RandomWeaponType;

struct WeaponManagerTest : EconomyTest {
    static Weapon::WeaponManager& weapons() { return Weapon::WeaponManager::getInstance(); }
    static std::string storedPool(const char* name) {
        return stored().getText("BanWeaponKey" + std::string(name));
    }
    static Ids pool(RandomWeaponType type) { return weapons().GetRandomList(type); }
    static int draw(RandomWeaponType type) { return weapons().GetRandomWeapon(type, true); }
};

TEST_F(WeaponManagerTest, ANewPlayerOwnsWhatEverybodyHas) {
    EXPECT_EQ(weapons().countOwned(), 3);
    EXPECT_EQ(stored().getText("player.weapons"), "1,2,9");
    EXPECT_EQ(storedPool("PlayerOneSingle"), "1,2,9");
    EXPECT_EQ(storedPool("Network"), "1,9");
    EXPECT_THAT(pool(RandomWeaponType::PlayerOneAI), ElementsAre(1, 2)) << "9 is disabled";
    EXPECT_THAT(pool(RandomWeaponType::Network), ElementsAre(1));
    EXPECT_EQ(stored().getText("USER_WEAPON_VIDEO_TIMES_KEY"), "0@0@0@0@3@2@0@0@0@0");
    EXPECT_EQ(stored().getText("FirstRandomListKey"), "2,");
    EXPECT_THAT(weapons().getUnlockedWeapoinList(false), ElementsAre(2, 1)) << "in the order of the boards";
    EXPECT_THAT(weapons().getUnlockedWeapoinList(true), ElementsAre(1));
    EXPECT_THAT(weapons().getLockedWeaponList(), ElementsAre(0, 4, 3, 5, 6, 7, 8));
    EXPECT_FALSE(weapons().isLocked(0));
    EXPECT_TRUE(weapons().isLocked(Ids{1, 3}));
}

TEST_F(WeaponManagerTest, UnlockingStoresAllBeforeAnybodyHears) {
    std::string heard;
    listen(weapons().weaponUnlockEvent, [&](int id) {
        heard += fmt::format("{}: {} {}", id, stored().getText("player.weapons"), storedPool("Network"));
    });
    weapons().unlock(3);
    EXPECT_EQ(heard, "3: 1,2,9,3 1,3,9");
    EXPECT_EQ(stored().getText("PLAYERUNLOCKWEAPONS"), "1");
    EXPECT_EQ(the<Unanswered>().last("OnAutoSaveEvent")->details[1].asText(), "2");
    EXPECT_TRUE(stored().has("TIMESTAMP_KEY")) << "the account outside was told";
    weapons().unlock(8);
    EXPECT_FALSE(weapons().isLocked(8));
    EXPECT_FALSE(weapons().CanRandomWeapon(RandomWeaponType::PlayerOneSingle, 8)) << "it is disabled";
    EXPECT_FALSE(weapons().SetRandomWeapon(RandomWeaponType::PlayerOneSingle, 8, true));
    startAgain();
    EXPECT_FALSE(weapons().isLocked(Ids{3, 8}));
    EXPECT_THAT(pool(RandomWeaponType::Network), ElementsAre(1, 3));
}

TEST_F(WeaponManagerTest, AProfileFromAnotherDeviceTakesOver) {
    weapons().unlock(3);
    stored().setText("player.weapons", "1,2,9,6");
    weapons().RefreshUnlockWeapon();
    EXPECT_TRUE(weapons().isLocked(3));
    EXPECT_FALSE(weapons().isLocked(6));
    EXPECT_EQ(drawn([] { return weapons().GetRandomUnlockGoldWeapon(); }), std::set({3, 7}));
}

TEST_F(WeaponManagerTest, ALaterVersionTakesNothingAway) {
    weapons().unlock(8);
    weapons().unlock(4);
    startWith({table("WeaponConfig", "id|source\n0\n1|DEFAULT\n2|DEFAULT\n3|GOLD\n")});
    EXPECT_EQ(weapons().countOwned(), 2);
    weapons().unlock(3);
    startWith({table("WeaponConfig",
                     "id|source|vTimes|isWifi\n"
                     "0\n1|DEFAULT\n2|DEFAULT\n3|GOLD\n4|GOLD\n5|GOLD\n6|GOLD\n7|GOLD\n8|GOLD\n9|GOLD\n"
                     "10|DEFAULT||1\n11|VIDEO|4\n")});
    EXPECT_EQ(weapons().countOwned(), 7) << "the old ones are back, and 10 is new";
    EXPECT_FALSE(weapons().isLocked(Ids{1, 2, 3, 4, 8, 9, 10}));
    EXPECT_TRUE(weapons().CanRandomWeapon(RandomWeaponType::Network, 10));
    EXPECT_THAT(pool(RandomWeaponType::TeamPlayerOne), testing::UnorderedElementsAre(1, 2, 3, 4, 9, 10));
    EXPECT_EQ(weapons().getWeaponVideoTimes(11), 4);

    weapons().SetRandomWeapon(RandomWeaponType::TeamPlayerOne, 10, false);
    startAgain();
    EXPECT_FALSE(weapons().CanRandomWeapon(RandomWeaponType::TeamPlayerOne, 10))
        << "the player has taken it out";
}

TEST_F(WeaponManagerTest, OnlyWeaponsForVideosCountThem) {
    const struct {
        int id, times;
        bool isUnlocked;
        int left, heard;
    } cases[] = {
        {3, 1, true, 0, 0}, {5, 1, true, 2, 0}, {4, 1, false, 2, 1}, {4, 1, false, 1, 1}, {4, 7, true, 0, 1}};
    int heard = 0;
    listen(weapons().weaponVideoEvent, [&](int) { ++heard; });
    for (const auto& c : cases) {
        heard = 0;
        weapons().unlockEx(c.id, c.times);
        EXPECT_EQ(!weapons().isLocked(c.id), c.isUnlocked) << c.id << " after " << c.times;
        EXPECT_EQ(weapons().getWeaponVideoTimes(c.id), c.left) << c.id << " after " << c.times;
        EXPECT_EQ(heard, c.heard) << c.id;
    }
}

TEST_F(WeaponManagerTest, AVideoFromARecommendationCountsForSeveral) {
    weapons().acceptWeapon(4);
    EXPECT_EQ(weapons().getWeaponVideoTimes(4), 1);
    startAgain();
    weapons().acceptWeaponInMain(4);
    EXPECT_FALSE(weapons().isLocked(4));
}

TEST_F(WeaponManagerTest, TheLastWeaponOfAPoolStays) {
    const RandomWeaponType type = RandomWeaponType::PlayerTwoDouble;
    EXPECT_TRUE(weapons().SetRandomWeapon(type, 2, false));
    EXPECT_FALSE(weapons().SetRandomWeapon(type, 2, false)) << "it is not there any more";
    EXPECT_EQ(asked("ShowNotices"), 0);
    EXPECT_FALSE(weapons().SetRandomWeapon(type, 1, false));
    EXPECT_EQ(the<Unanswered>().last("ShowNotices")->details[0].asText(), "UI/WeaponLimite");
    startAgain();
    EXPECT_THAT(pool(type), ElementsAre(1));
    EXPECT_THAT(pool(RandomWeaponType::PlayerOneSingle), ElementsAre(1, 2));
}

TEST_F(WeaponManagerTest, NewPlayersDrawTheFirstWeaponsFirst) {
    startWith({table("WeaponConfig", "id|source|isFirstRandom\n"
                                     "0\n1|DEFAULT\n2|DEFAULT|1\n3|DEFAULT\n4|DEFAULT|1\n5|DEFAULT|1\n")});
    stored().removeAll();
    startAgain();
    weapons().SetRandomWeapon(RandomWeaponType::PlayerOneSingle, 5, false);
    for (int i = 0; i < 50; ++i) {
        draw(RandomWeaponType::PlayerOneAI);
        draw(RandomWeaponType::TeamPlayerTwo);
    }
    EXPECT_EQ(stored().getText("FirstRandomListKey"), "2,4,5,") << "not for them";
    for (int i = 0; i < 50; ++i) draw(RandomWeaponType::PlayerOneSingle);
    EXPECT_EQ(stored().getText("FirstRandomListKey"), "5,");
    startAgain();
    EXPECT_EQ(draw(RandomWeaponType::PlayerTwoDouble), 5);
    EXPECT_EQ(stored().getInt("UseFirstRandomWeaponKey"), 1);
    EXPECT_EQ(drawn([] { return draw(RandomWeaponType::PlayerTwoDouble); }), std::set({1, 2, 3, 4, 5}));
    startAgain();
    EXPECT_EQ(drawn([] { return draw(RandomWeaponType::PlayerTwoDouble); }), std::set({1, 2, 3, 4, 5}));
}

TEST_F(WeaponManagerTest, WhatWasJustWonComesFirstWhereTheDrawMayBeForced) {
    for (const int id : {3, 6, 8, 99}) weapons().AddForceRandomWeapon(id);
    EXPECT_EQ(draw(RandomWeaponType::TeamPlayerOne), 6);
    EXPECT_EQ(draw(RandomWeaponType::TeamPlayerOne), 6) << "until it was used";
    EXPECT_EQ(drawn([] { return weapons().GetRandomWeapon(RandomWeaponType::TeamPlayerOne, false); }),
              std::set({1, 2}));
    weapons().RemoveForceRandomWeapon(6);
    EXPECT_EQ(draw(RandomWeaponType::TeamPlayerOne), 3);
    weapons().ClearForceRandomWeapon();
    EXPECT_EQ(drawn([] { return draw(RandomWeaponType::TeamPlayerOne); }), std::set({1, 2}));
}

TEST_F(WeaponManagerTest, ADrawAlwaysGivesAWeapon) {
    const auto everyDraw = [] {
        std::set<int> all;
        for (int type = -1; type < 10; ++type) all.merge(drawn([&] { return draw(RandomWeaponType(type)); }));
        all.merge(drawn([] { return weapons().getRandomInAllWeapon(); }));
        all.merge(drawn([] { return Weapon::DuelWeaponManager::getInstance().getRankWeapon(); }));
        return all;
    };
    startWith({table("WeaponConfig", "id|source|isDisable|isFirstRandom\n0\n1|DEFAULT|1\n2|DEFAULT|1|1\n")});
    EXPECT_EQ(everyDraw(), std::set({1})) << "all were disabled by an update";
    startWith({table("WeaponConfig", "id")});
    EXPECT_EQ(everyDraw(), std::set({1})) << "there is no table";
}

TEST_F(WeaponManagerTest, OpponentsInRankedPlayGetAnyWeaponThatIsNotKeptFromThem) {
    startWith({table("WeaponConfig", "id|source|isDisable|notForOpponents\n"
                                     "0\n1|GOLD\n2|GOLD||1\n3|DEFAULT\n4|GOLD|1\n5|VIDEO\n")});
    EXPECT_EQ(drawn([] { return weapons().getRandomInAllWeapon(); }), std::set({1, 3, 5}));
}

TEST_F(WeaponManagerTest, PagesTemptWithWhatIsMissing) {
    const auto tempting = [] { return drawn([] { return weapons().GetRandomUnlockGoldWeapon(); }); };
    EXPECT_EQ(tempting(), std::set({3, 6, 7}));
    weapons().unlock(4);
    EXPECT_FALSE(weapons().newGoldWeapon) << "that was none of them";
    weapons().unlock(3);
    EXPECT_TRUE(weapons().newGoldWeapon);
    startAgain();
    EXPECT_TRUE(weapons().newGoldWeapon);
    weapons().newGoldWeapon = false;
    weapons().newGoldWeapon.boardOpened();
    weapons().newGoldWeapon.boardOpened();
    weapons().newGoldWeapon.boardClosed();
    weapons().unlock(6);
    EXPECT_FALSE(weapons().newGoldWeapon) << "the player is looking";
    EXPECT_EQ(tempting(), std::set({7}));
    EXPECT_FALSE(weapons().isUnlcokAllGoldWeapon());
    weapons().unlock(7);
    EXPECT_TRUE(weapons().isUnlcokAllGoldWeapon());
    EXPECT_EQ(tempting(), std::set({3, 5, 7})) << "from the beginning";
    startAgain();
    EXPECT_EQ(tempting(), std::set({3, 6, 7}));
}

TEST_F(WeaponManagerTest, RecommendsWhatThePlayerCanPay) {
    startWith({table("SystemConfig", "field|value\nrecommendWeaponTime|2\n")});
    Gold::GoldManager& gold = Gold::GoldManager::getInstance();
    game->steps(1);
    EXPECT_FALSE(weapons().TryRecommendWeapon({})) << "too little gold";
    gold.addGold(85);
    EXPECT_TRUE(weapons().TryRecommendWeapon({}));
    EXPECT_EQ(the<Unanswered>().last("ShowRecommendWeapon")->details[0].asWhole(), 1);
    EXPECT_FALSE(weapons().TryRecommendWeapon({})) << "there was one just now";
    game->steps(101);
    EXPECT_TRUE(weapons().TryRecommendWeapon({}));
    weapons().unlock(3);
    game->steps(101);
    EXPECT_FALSE(weapons().TryRecommendWeapon({}));
}

TEST_F(WeaponManagerTest, HasTextsForEveryWeapon) {
    startWith({{"Texts/English.txt",
                "UI/Random = Surprise\nWeapon/W3 = Fishing Rod\nWeapon/Desc/W3 = Hooks walls.\n"}});
    EXPECT_EQ(weapons().getWeaponName(0), "Surprise");
    EXPECT_EQ(weapons().getWeaponDesc(0), "");
    EXPECT_EQ(weapons().getWeaponName(3), "Fishing Rod");
    EXPECT_EQ(weapons().getWeaponDesc(3), "Hooks walls.");
    EXPECT_EQ(weapons().getWeaponName(99), "");
    EXPECT_EQ(weapons().getWeaponDesc(99), "");
}

TEST_F(WeaponManagerTest, UnknownWeaponsChangeNothing) {
    for (const int id : unknownIds) {
        EXPECT_TRUE(weapons().isLocked(id));
        weapons().unlock(id);
        weapons().unlockEx(id, 1);
        weapons().acceptWeapon(id);
        weapons().minusWeaponVideoTimes(id, 1);
        weapons().AddForceRandomWeapon(id);
        EXPECT_FALSE(weapons().SetRandomWeapon(RandomWeaponType::Network, id, true));
        EXPECT_FALSE(weapons().SetRandomWeapon(RandomWeaponType::Network, id, false));
        EXPECT_EQ(weapons().getWeaponVideoTimes(id) + weapons().getWeaponVideoTimesMax(id) +
                      weapons().getWeaponCostGold(id) + weapons().getWeaponQuality(id),
                  0);
        EXPECT_EQ(weapons().getWeaponSprite(id), nullptr);
    }
    EXPECT_EQ(stored().getText("player.weapons"), "1,2,9");
    EXPECT_THAT(pool(RandomWeaponType::Network), ElementsAre(1));
}

TEST_F(WeaponManagerTest, DamagedTextsCostNoMoreThanThemselves) {
    weapons().unlock(3);
    stored().setText("player.weapons", "1,x,,3,3,-7,99999999999,");
    stored().setText("BanWeaponKeyPlayerOneSingle", "what?");
    stored().setText("BanWeaponKeyPlayerOneDouble", "3,?,-1,99");
    stored().setText("FirstRandomListKey", "?,2,99,");
    stored().setText("USER_WEAPON_VIDEO_TIMES_KEY", "0@0@0@0@-5");
    startAgain();
    EXPECT_FALSE(weapons().isLocked(Ids{1, 2, 3}));
    EXPECT_EQ(weapons().countOwned(), 3);
    EXPECT_THAT(pool(RandomWeaponType::PlayerOneSingle), ElementsAre(1, 3, 2));
    EXPECT_THAT(pool(RandomWeaponType::PlayerOneDouble), ElementsAre(3, 2));
    EXPECT_EQ(draw(RandomWeaponType::PlayerOneSingle), 2);
    EXPECT_EQ(weapons().getWeaponVideoTimes(4), 0);
    EXPECT_EQ(weapons().getWeaponVideoTimes(5), 2);
}

TEST_F(WeaponManagerTest, RankedPlayTakesAllThatIsOwnedAndEnabled) {
    const Weapon::DuelWeaponManager& ranked = Weapon::DuelWeaponManager::getInstance();
    EXPECT_EQ(drawn([&] { return ranked.getRankWeapon(); }), std::set({1, 2}));
    EXPECT_TRUE(ranked.isUsed(2));
    EXPECT_FALSE(ranked.isUsed(9));
    EXPECT_FALSE(ranked.isUsed(3));
    EXPECT_TRUE(ranked.setRankUsedWeapons({1, 2}));
    EXPECT_FALSE(ranked.setRankUsedWeapons({1, 2, 3}));
}

TEST_F(WeaponManagerTest, TheHostCountsOnceARun) {
    const auto scenes = [] {
        Object::make("first").add<WeaponManagerHost>();
        Object::make("second").add<WeaponManagerHost>();
        return asked("OnEventSceondLaunch");
    };
    EXPECT_EQ(scenes(), 1);
    EXPECT_TRUE(stored().has("player.weapons"));
    startAgain();
    EXPECT_EQ(scenes(), 1);
}

}  // namespace
