#include "engine/time/WallClock.h"
#include "engine/widgets/Control.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/Global.h"
#include "profile/economy/ShopManager.h"
#include "profile/economy/StoreGiftManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/AtHomeTest.h"
#include "screens/collections/BoardsTest.h"
#include "screens/collections/ItemCtrl.h"
#include "screens/framework/UIHandler.h"
#include "screens/shop/ShopItemCtrl.h"
#include "screens/shop/StoreGiftButton.h"

namespace {

using testing::ElementsAre;
using testing::StartsWith;

struct ShopTest : AtHomeTest {
    // The game's own table sells no single weapons or suits.
    static std::vector<ShopConfig::ShopItem>& table() {
        return const_cast<ShopConfig&>(ConfigsManager::getInstance().GetShopConfig()).shopItems;
    }
    static void list(ShopConfig::Kind itemType, int thing) {
        ShopConfig::ShopItem& row = table().emplace_back();
        row.id = row.index = static_cast<int>(table().size());
        row.itemName = "Label/Name";
        row.itemType = itemType;
        row.itemId = {thing};
    }
    void open() {
        UIHandler::ShowShopIAP();
        seconds(0.5f);
    }
    const Object& card(size_t place) const {
        return find(shop + "scroll")->allBelow<ShopItemCtrl>().at(place)->object();
    }
    static bool sells(const Object& card) { return card.getBelow<Control>()->interactable; }
    void complete(int shopID) {
        Shop::ShopManager::getInstance().onItemBuy(table().at(static_cast<size_t>(shopID - 1)));
        seconds(0.5f);
    }
    size_t thingsShown() const { return find(toast + "GetItemDialog")->allBelow<ItemCtrl>().size(); }

    const std::string shop = toast + "ShopIAP/panel/", gift = "Canvas/Router/StoreGiftDialog/panel/";
};

TEST_F(ShopTest, ATapOnlyAsksTheStore) {
    table()[2].localizedPriceString = "2,99 €";
    open();
    EXPECT_EQ(textAt(shop + "noAds/buy"), "$2.99");
    EXPECT_EQ(textAt(shop + "noAds/contents/gold"), "X500");
    EXPECT_EQ(card(1).find("buy")->getBelow<Text>()->shown(), "2,99 €");
    tap(*card(0).find("buy"));
    tap(shop + "close");
    EXPECT_THAT(reported.take(),
                ElementsAre("shop_click weapon_num=12 enter_type=1 level_id=0 shop_id=gold_1",
                            StartsWith("shop_purchaseclick"),
                            "shop_close weapon_num=12 enter_type=1 level_id=0"));
    EXPECT_EQ(*UserDataManager::GetInstance().gold, 15);
}

TEST_F(ShopTest, WhatWasBoughtIsShownAboveItAndIsSoldNoMore) {
    list(ShopConfig::Kind::weapon, 8);
    list(ShopConfig::Kind::skin, 7);
    open();
    EXPECT_FALSE(sells(card(5))) << "everybody has the bat";
    EXPECT_TRUE(sells(card(6)));
    complete(10);
    EXPECT_FALSE(sells(card(6)));
    EXPECT_EQ(thingsShown(), 1u);
    tap(toast + "GetItemDialog/panel/take");

    UserDataManager::GetInstance().banAds = true;
    complete(1);
    EXPECT_EQ(thingsShown(), 3u);
    EXPECT_FALSE(sells(*find(shop + "noAds")) || sees(shop + "restore"));
    complete(2);
    EXPECT_TRUE(sees(toast + "LevelPassRewardView"));
}

TEST_F(ShopTest, OnlyTheNewPlayersPackCountsDown) {
    the<WallClock>().set(DateTime(2026, 3, 10, 12));
    StoreGiftManager& gifts = StoreGiftManager::GetInstance();
    gifts.newUserEndTime = DateTime(2026, 3, 11, 14, 0, 30).ticks();
    gifts.OpenStoreGiftDialog(1);
    seconds(0.5f);
    EXPECT_FALSE(sees(gift + "stage/time"));
    tap(gift + "close");
    gifts.OpenStoreGiftDialog(7);
    seconds(0.5f);
    EXPECT_THAT(textAt(gift + "stage/time"), StartsWith("26:00:2"));
    EXPECT_EQ(textAt(gift + "buy") + textAt(gift + "old") + textAt(gift + "stage/off"), "$1.99$3.9950%\nOFF");
    tap(gift + "buy");
    EXPECT_THAT(events(), ElementsAre("shop_noadshow", "shop_beginnergiftshow", "shop_purchaseclick"));
    table()[6].extraItemIDList = {0, 5};
    complete(7);
    EXPECT_EQ(thingsShown(), 1u);
    EXPECT_FALSE(sees(gift + "buy"));
}

TEST_F(ShopTest, RecommendationsHaveAPackWhileItIsOnOffer) {
    const auto recommend = [this] {
        UIHandler::ShowRecommendWeapon({20}, {});
        seconds(0.5f);
        return find("Canvas/WeaponRecommendView");
    };
    Object* unsold = recommend();
    EXPECT_FALSE(unsold->getBelow<StoreGiftButton>());
    unsold->destroy();
    the<Global>().IAP_ENABLE = true;
    const Object& view = *recommend();
    const Object& pack = view.getBelow<StoreGiftButton>()->object();
    EXPECT_EQ(pack.find("amount")->get<Text>()->shown(), "X500");
    tap(pack);
    UserDataManager::GetInstance().banAds = true;
    complete(1);
    EXPECT_EQ(thingsShown(), 3u);
    EXPECT_FALSE(pack.isShown());
    EXPECT_THAT(events(), testing::IsSupersetOf({"shop_recommendshow", "shop_purchaseclick"}));
}

TEST_F(ShopTest, TheHomePageLeadsToItAndItsVideoPaysInSight) {
    the<Global>().IAP_ENABLE = true;
    Videos& videos = *new Videos;
    the<Neighbours>().adverts.reset(&videos);
    the<World>().load("Main");
    seconds(0.5f);
    tap("Canvas/HomePage/safe/toolbar/gold");
    seconds(0.5f);
    const int offered = std::stoi(textAt(shop + "scroll/content/free gold/amount"));
    tap(shop + "scroll/content/free gold/watch");
    videos.onAdRewarded();
    EXPECT_EQ(*UserDataManager::GetInstance().gold, 15 + offered);
    EXPECT_TRUE(sees(toast + "LevelPassRewardView"));
}

}  // namespace
