#include "screens/modes/FunPatternPageCtrl.h"

#include "../ScreenTest.h"
#include "common/players/Thumbs.h"
#include "engine/widgets/TextField.h"
#include "match/controls/ControlModeCtrl.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/PackItem.h"
#include "screens/collections/WeaponPackView.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/maps/MapSelectItem.h"
#include "screens/showcase/PlayerShowCtrl.h"

#include <gtest/gtest.h>

using Duel::DuelType;
using UI::MainUI::FunPatternPageCtrl;

namespace {

constexpr int bat = 8, duck = 31, suit = 46;

struct FunPatternPageTest : testing::Test {
    ScreenTest game;

    FunPatternPageTest() {
        the<World>().load("Main");
        game.seconds(0.1f);
    }
    static std::string on(const char* part) { return std::string("Canvas/FunPatternPage/") + part; }
    FunPatternPageCtrl& open(DuelType type) {
        UI::MainRouteCtrl& router = *UI::MainRouteCtrl::GetMainRouteCtrl();
        type == DuelType::One ? router.showFunPatternPage() : router.ShowFunTwoPlayerPage();
        game.seconds(0.5f);
        return *ScreenTest::find("Canvas/FunPatternPage")->get<FunPatternPageCtrl>();
    }
    // As it was stored.
    static const Common::SettingSaveData& settings() {
        Saved<Common::SettingSaveData>& saved = UserDataManager::GetInstance().settingSaveData;
        const Value now = FieldOf<Common::SettingSaveData>::write(*saved);
        saved.load();
        EXPECT_EQ(now.write(), FieldOf<Common::SettingSaveData>::write(*saved).write())
            << "something was not stored";
        return *saved;
    }
    static const Picture* weaponOf(const char* side) {
        return ScreenTest::find(on(side) + "/fighter/body/hips/chest/near arm/hand/weapon")
            ->get<Sprite>()
            ->picture;
    }
};

TEST_F(FunPatternPageTest, EveryEditIsStoredAtOnceInTheRecordOfItsDuel) {
    FunPatternPageCtrl& page = open(DuelType::One);
    page.chooseWeaponEvent(true, bat);
    page.chooseWeaponEvent(false, duck);
    page.chooseSkinEvent(false, 0);
    EXPECT_EQ(settings().funDuelData.player1Weapon, bat);
    EXPECT_EQ(settings().funDuelData.player2Weapon, duck);
    EXPECT_EQ(settings().funDuelData.player1Suit.dressIndex, suit);
    EXPECT_EQ(settings().funDuelData.player2Suit.avatarIndex, 0);
    EXPECT_EQ(weaponOf("safe/left"), resources().get<Picture>("Pictures/Weapons/bat"));

    game.tap(on("safe/right/fighter"));  // changes the colour
    EXPECT_NE(settings().funDuelData.player2Suit.skinIndex, Suit::player2Default().skinIndex);
    game.tap(on("safe/left/fighter"));
    EXPECT_NE(settings().funDuelData.player1Suit.skinIndex, Suit::player1Default().skinIndex);

    const int weapon = settings().twoPlayerFunDuelData.player1Weapon;
    open(DuelType::Two).chooseWeaponEvent(true, duck);
    EXPECT_EQ(weapon, 0);
    EXPECT_EQ(settings().twoPlayerFunDuelData.player1Weapon, duck);
    EXPECT_EQ(settings().funDuelData.player1Weapon, bat);
}

TEST_F(FunPatternPageTest, TheSameWeaponForBothIsAlwaysASurprise) {
    FunPatternPageCtrl& page = open(DuelType::One);
    page.chooseWeaponEvent(true, bat);
    page.chooseWeaponEvent(false, duck);
    game.tap(on("safe/middle/single/mirror"));
    EXPECT_TRUE(settings().funDuelData.isMirrorMode);
    EXPECT_EQ(settings().funDuelData.player1Weapon, 0);
    EXPECT_EQ(settings().funDuelData.player2Weapon, 0);
    EXPECT_TRUE(ScreenTest::sees(on("safe/middle/single/mirror/on")));
    page.chooseWeaponEvent(false, duck);
    EXPECT_FALSE(settings().funDuelData.isMirrorMode);
    EXPECT_FALSE(ScreenTest::sees(on("safe/middle/single/mirror/on")));
}

TEST_F(FunPatternPageTest, HowThePlayerSteersSurvivesTheOtherSwitches) {
    Saved<Common::SettingSaveData>& saved = UserDataManager::GetInstance().settingSaveData;
    saved->controllerType = ControllerType::TwoHand;
    saved.save();
    open(DuelType::One);
    game.tap(on("safe/middle/single/mirror"));
    EXPECT_EQ(settings().controllerType, ControllerType::TwoHand);

    const auto taken = [&] {
        game.tap(on("safe/middle/single/control"));
        return std::pair(settings().controllerType, settings().isLeftCtrl);
    };
    EXPECT_EQ(taken(), std::pair(ControllerType::LeftHand, true));
    EXPECT_EQ(taken(), std::pair(ControllerType::RightHand, false));
    EXPECT_EQ(taken(), std::pair(ControllerType::TwoHand, true));
}

TEST_F(FunPatternPageTest, FollowsAWayOfSteeringThatWasChosenInTheSettingsMeanwhile) {
    open(DuelType::One);
    UI::ControlModeCtrl::SelectControllerType(ControllerType::TwoHand);
    game.seconds(0.1f);
    EXPECT_TRUE(ScreenTest::sees(on("safe/middle/single/control/both")));
    game.tap(on("safe/middle/single/mirror"));
    EXPECT_EQ(settings().controllerType, ControllerType::TwoHand);
}

TEST_F(FunPatternPageTest, TheOpponentIsTheComputerOrASecondPlayer) {
    open(DuelType::One);
    const auto& level = *ScreenTest::find(on("safe/right/place/level"))->get<DropDown>();
    game.tap(on("safe/right/place/level"));
    game.tap(*level.object().find("list/items")->child(3));
    EXPECT_EQ(level.value(), 2);
    EXPECT_GE(settings().funDuelData.aiLevel, 7);

    game.tap(on("safe/middle/single/players/one"));
    EXPECT_TRUE(level.object().isShown()) << "the half that counts takes no taps";
    game.tap(on("safe/middle/single/players/two"));
    EXPECT_FALSE(level.object().isShown());
    EXPECT_TRUE(ScreenTest::sees(on("safe/right/place/name")));
    game.tap(on("safe/middle/double/players/one"));
    EXPECT_TRUE(level.object().isShown());
}

// The page keeps the record that it was opened with when the second player comes.
TEST_F(FunPatternPageTest, TheDiceAreThoseOfTheDuelThatIsSeen) {
    using enum Weapon::RandomWeaponType;
    const auto& weapons = Weapon::WeaponManager::getInstance();
    open(DuelType::One);
    game.tap(on("safe/middle/single/players/two"));
    game.tap(on("pack/left/weapons"));
    game.seconds(5);
    const Pack::WeaponPackView& board =
        *ScreenTest::find(on("pack/boards/left/content/weapons"))->get<Pack::WeaponPackView>();
    game.tap(*board.object().find("pool"));
    game.tap(*board.getPackItem(bat)->object().find("random"));
    EXPECT_TRUE(weapons.CanRandomWeapon(PlayerOneSingle, bat));
    EXPECT_FALSE(weapons.CanRandomWeapon(PlayerOneDouble, bat));
    game.tap(on("pack/boards/left/content/close"));

    game.tap(on("safe/middle/map"));
    game.seconds(4);
    MapSelectManager& maps = MapSelectManager::GetInstance();
    const size_t all = maps.OnePlayerMapRandomList().size();
    game.tap(
        *ScreenTest::find("Canvas/MapSelectView")->allBelow<MapSelectItem>().at(1)->object().find("dice"));
    EXPECT_EQ(maps.OnePlayerMapRandomList().size(), all);
    EXPECT_EQ(maps.twoPlayerMapRandomList().size(), all - 1);
}

TEST_F(FunPatternPageTest, AnOpenBoardDoesNotCoverTheFighterWhomItIsFor) {
    open(DuelType::One);
    const Object& fighter = *ScreenTest::find(on("safe/left/fighter"));
    const float home = fighter.position().x;
    game.tap(on("pack/left/weapons"));
    game.seconds(1);
    const Object& board = *ScreenTest::find(on("pack/boards/left"));
    EXPECT_GT(fighter.position().x, board.toWorld(Rect::boxOf(board).max).x);
    EXPECT_LT(fighter.position().x, ScreenTest::find(on("safe/right/fighter"))->position().x - 200);
    const float aside = fighter.position().x;
    game.tap(on("pack/right/suits"));
    game.seconds(1);
    EXPECT_EQ(fighter.position().x, home) << "between two boards there is no room";
    game.tap(on("pack/boards/right/content/close"));
    game.seconds(1);
    EXPECT_EQ(fighter.position().x, aside);
    game.tap(on("pack/boards/left/content/close"));
    game.seconds(1);
    EXPECT_EQ(fighter.position().x, home);
}

TEST_F(FunPatternPageTest, WhoTypesNothingButBlanksSeesHisUsualNameAgain) {
    open(DuelType::Two);
    Thumbs thumbs{*game.app};
    const std::string field = on("safe/right/place/name");
    for (const auto& [typed, name] : {std::pair("Ann", "Ann"), {"     ", "Player 2"}}) {
        thumbs.write(field, typed);
        the<Input>().press("Return");
        the<Input>().release("Return");
        game.seconds(0.1f);
        EXPECT_EQ(ScreenTest::find(field)->get<TextField>()->text(), name);
        EXPECT_EQ(settings().playerName2, name);
    }
}

TEST_F(FunPatternPageTest, TheDuelIsFoughtWithWhatIsSeen) {
    FunPatternPageCtrl& page = open(DuelType::One);
    page.chooseWeaponEvent(true, bat);
    game.tap(on("safe/start"));
    for (int i = 0; i < 100 && the<World>().scene() != "duel"; ++i) game.seconds(0.1f);
    ASSERT_EQ(the<World>().scene(), "duel");
    const GameManager& match = *GameManager::Instance();
    EXPECT_EQ(match.duelType, DuelType::One);
    EXPECT_EQ(match.weaponB, bat);
    EXPECT_EQ(match.player1Suit.dressIndex, suit);
}

}  // namespace
