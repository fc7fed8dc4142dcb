#include "platform/Reported.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/BoardsTest.h"
#include "screens/collections/GetSkinDialog.h"
#include "screens/showcase/PlayerSpine.h"

using testing::ElementsAre;

namespace {

class UnlockDialogCtrlTest : public BoardsTest {
protected:
    // Opens the board and touches the locked one.
    void ask(Pack::PackItemType type, int id) {
        const bool isWeapon = type == Pack::PackItemType::Weapon;
        if (isWeapon) open("left/weapons"), tapCell(board(), id);
        else open("left/suits"), tapCell(board<Pack::SkinPackView>(), id);
        ASSERT_TRUE(sees(unlockDialog));
    }
    void buy() { tap(unlockDialog + "/panel/ways/gold"); }
    void take(const std::string& dialog) {
        tap("Canvas/MidUI/" + dialog);
        EXPECT_FALSE(sees(unlockDialog));
    }
    static constexpr auto aWeapon = Pack::PackItemType::Weapon, aSuit = Pack::PackItemType::Skin;
};

TEST_F(UnlockDialogCtrlTest, SellsAWeaponThatIsPickedAtOnce) {
    const int id = lockedWeapon(UnlockItemSource::GOLD), price = weapons().getWeaponCostGold(id);
    setGold(price + 7);
    ask(aWeapon, id);
    EXPECT_EQ(find(unlockDialog + "/panel/way")->get<Text>()->shown(), "Bought once, yours for good.");
    buy();
    EXPECT_FALSE(weapons().isLocked(id));
    EXPECT_EQ(gold().getGold(), 7);
    take("GetItemDialog/panel/take");
    EXPECT_EQ(record.player1Weapon, id);
}

TEST_F(UnlockDialogCtrlTest, ABoughtSuitIsWornOnlyWhenItIsPicked) {
    const int id = lockedSuit(UnlockItemSource::GOLD);
    record.player1Suit.SetAvatarAndDressIndex(43);
    setGold(5000);
    ask(aSuit, id);
    buy();
    take("GetSkinDialog/take");
    EXPECT_EQ(record.player1Suit.dressIndex, 43);
    tapCell(board<Pack::SkinPackView>(), id);
    EXPECT_EQ(record.player1Suit.dressIndex, id);
}

TEST_F(UnlockDialogCtrlTest, TheFighterHasThePlayersColour) {
    UserDataManager::GetInstance().settingSaveData->funDuelData.player1Suit.skinIndex = 5;
    setGold(5000);
    ask(aSuit, lockedSuit(UnlockItemSource::GOLD));
    EXPECT_EQ(find(unlockDialog + "/panel/stage/fighter")->get<PlayerSpine>()->colorIndex, 5);
    buy();
    EXPECT_EQ(find("Canvas/MidUI/GetSkinDialog/fighter")->get<PlayerSpine>()->colorIndex, 5);
}

TEST_F(UnlockDialogCtrlTest, OpensOnceForTwoLockedCellsInQuickSuccession) {
    const Pack::Collection::Ids locked = Pack::Collection::of(aWeapon).locked(false);
    open("left/weapons");
    seconds(0.5f);
    for (const int id : {locked[0], locked[1]}) tapAt(board().getPackItem(id)->object().position2());
    seconds(0.5f);
    EXPECT_EQ(find("Canvas/MidUI")->children().size(), 1);
    EXPECT_EQ(find(unlockDialog + "/panel/name")->get<Text>()->shown(), weapons().getWeaponName(locked[0]));
}

TEST_F(UnlockDialogCtrlTest, GoldAndAVideoPressedTogetherCostOnlyOne) {
    const int id = lockedSuit(UnlockItemSource::GOLDORVIDEO);
    setGold(5000);
    ask(aSuit, id);
    for (const char* way : {"gold", "video"})
        tapAt(find(unlockDialog + "/panel/ways/" + way)
                  ->toWorld(Rect::boxOf(*find(unlockDialog + "/panel/ways/" + way)).center()));
    seconds(0.5f);
    EXPECT_LT(gold().getGold(), 5000);
    EXPECT_EQ(videos->asked, std::vector<std::string>());
    EXPECT_EQ(find("Canvas/MidUI")->allBelow<GetSkinDialog>().size(), 1u);
}

TEST_F(UnlockDialogCtrlTest, ReportsWhatTheBuyerHadBefore) {
    for (const auto type : {aWeapon, aSuit}) {
        const bool isWeapon = type == aWeapon;
        const int id = isWeapon ? lockedWeapon(UnlockItemSource::GOLD) : lockedSuit(UnlockItemSource::GOLD);
        setGold(5000);
        ask(type, id);
        Reported reported;
        buy();
        const std::string player = "grade_num=l_0 exp_num=exp_0 gold_num=g_5000 enter_type=e_1";
        const std::string sale = isWeapon ? fmt::format("weapon_buy {} weapon_num=W_{}", player, id)
                                          : fmt::format("skin_buy {} avatar_id=A_{}", player, id);
        EXPECT_THAT(reported.events, testing::Contains(sale));
        EXPECT_LT(gold().getGold(), 5000);
        take(isWeapon ? "GetItemDialog/panel/take" : "GetSkinDialog/take");
    }
}

TEST_F(UnlockDialogCtrlTest, TakesNothingFromWhoHasTooLittle) {
    const int id = lockedWeapon(UnlockItemSource::GOLD), price = weapons().getWeaponCostGold(id);
    setGold(price - 1);
    ask(aWeapon, id);
    buy();
    EXPECT_TRUE(weapons().isLocked(id));
    EXPECT_EQ(gold().getGold(), price - 1);
    EXPECT_TRUE(sees("Canvas/ToastUI/NoticeMessage"));
    tap("Canvas/ToastUI/GoldVideoView/panel/close");
    tap(unlockDialog + "/panel/close");
    EXPECT_FALSE(sees(unlockDialog));
}

TEST_F(UnlockDialogCtrlTest, ChargesOnceHoweverFastTheThumbIs) {
    const int id = lockedWeapon(UnlockItemSource::GOLD), price = weapons().getWeaponCostGold(id);
    setGold(price * 3);
    ask(aWeapon, id);
    const Vec2 button = find(unlockDialog + "/panel/ways/gold")->position2();
    for (int i = 0; i < 8; ++i) tapAt(button);
    seconds(0.5f);
    EXPECT_EQ(gold().getGold(), price * 2);
}

TEST_F(UnlockDialogCtrlTest, CountsVideosOneByOne) {
    const int id = lockedWeapon(UnlockItemSource::VIDEO), videosNeeded = weapons().getWeaponVideoTimesMax(id);
    for (int i = 1; i <= videosNeeded; ++i) {
        ask(aWeapon, id);
        watchVideo();
        EXPECT_EQ(weapons().getWeaponVideoTimes(id), videosNeeded - i);
        EXPECT_FALSE(sees(unlockDialog));
        EXPECT_EQ(weapons().isLocked(id), i < videosNeeded);
    }
    take("GetItemDialog/panel/take");
    EXPECT_EQ(record.player1Weapon, id);
}

TEST_F(UnlockDialogCtrlTest, EachVideoMakesASuitCheaper) {
    const int id = lockedSuit(UnlockItemSource::GOLDORVIDEO), price = skins().getSkinPrice(id),
              videosNeeded = skins().getskinVideoTimesMax(id);
    ASSERT_GT(videosNeeded, 1);
    setGold(price);
    ask(aSuit, id);
    watchVideo();
    EXPECT_TRUE(sees(unlockDialog)) << "there is more to decide";
    const int now = price * (videosNeeded - 1) / videosNeeded;
    buy();
    EXPECT_TRUE(skins().checkSkinIsUnlock(id));
    EXPECT_EQ(gold().getGold(), price - now);
    take("GetSkinDialog/take");
}

TEST_F(UnlockDialogCtrlTest, AVideoPaysOnlyWhoAskedForIt) {
    const int id = lockedWeapon(UnlockItemSource::VIDEO), videosNeeded = weapons().getWeaponVideoTimesMax(id);
    ask(aWeapon, id);
    adverts().onAdRewarded();
    EXPECT_EQ(weapons().getWeaponVideoTimes(id), videosNeeded) << "somebody else's video";

    tap(unlockDialog + "/panel/ways/video");
    adverts().onAdRewardFail();
    adverts().onAdRewarded();
    EXPECT_EQ(weapons().getWeaponVideoTimes(id), videosNeeded) << "the one from here was broken off";
    tap(unlockDialog + "/panel/close");
    adverts().onAdRewarded();
    EXPECT_EQ(weapons().getWeaponVideoTimes(id), videosNeeded) << "that dialog is gone";
    EXPECT_FALSE(adverts().onAdRewarded.hasListeners());
}

TEST_F(UnlockDialogCtrlTest, SaysSoWhenNoVideoIsLoaded) {
    videos->areLoaded = false;
    ask(aWeapon, lockedWeapon(UnlockItemSource::VIDEO));
    tap(unlockDialog + "/panel/ways/video");
    EXPECT_TRUE(sees("Canvas/ToastUI/NoticeMessage"));
    EXPECT_TRUE(sees(unlockDialog));
}

}  // namespace
