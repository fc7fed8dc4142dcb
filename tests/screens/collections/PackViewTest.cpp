#include "profile/config/ConfigsManager.h"
#include "profile/config/LevelPassType.h"
#include "profile/config/WeaponConfig.h"
#include "screens/collections/BoardsTest.h"

#include "engine/store/Language.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "match/state/GameManager.h"
#include "platform/Reported.h"
#include "screens/framework/GameScreens.h"

using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using Weapon::RandomWeaponType;

namespace {

class PackViewTest : public BoardsTest {
protected:
    // Whose surprises the dice of a board switch.
    void editPool(const std::string& side) { tap("Canvas/pack/boards/" + side + "/content/weapons/pool"); }
};

TEST_F(PackViewTest, ShowsTheSurpriseThenWhatIsOwnedThenWhatIsLocked) {
    open("left/weapons");
    std::vector<int> expected{0};
    for (const int id : weapons().getUnlockedWeapoinList(false)) expected.push_back(id);
    for (const int id : weapons().getLockedWeaponList())
        if (id != 0) expected.push_back(id);
    EXPECT_EQ(idsOn(board()), expected);
}

TEST_F(PackViewTest, TellsThePageWhatIsPickedOnEachSide) {
    const int other = weapons().getUnlockedWeapoinList(false).at(3);
    open("left/weapons");
    tapCell(board(), 8);
    open("right/weapons");
    tapCell(board("right"), other);
    EXPECT_EQ(record.player1Weapon, 8);
    EXPECT_EQ(record.player2Weapon, other);
    tapCell(board(), 8);
    EXPECT_EQ(record.player1Weapon, 8) << "the pick can't be taken back, only changed";
    tapCell(board(), 0);
    EXPECT_EQ(record.player1Weapon, 0);
}

TEST_F(PackViewTest, OpensWithWhatThePageHasStored) {
    record.player1Weapon = 8;
    record.player1Suit.SetAvatarAndDressIndex(43);
    open("left/weapons");
    EXPECT_TRUE(board().getPackItem(8)->toggle().isOn());
    open("left/suits");
    EXPECT_TRUE(board<Pack::SkinPackView>().getPackItem(43)->toggle().isOn());
    EXPECT_EQ(record.player1Weapon, 8);
    EXPECT_EQ(record.player1Suit.avatarIndex, 43);
}

TEST_F(PackViewTest, TakesWeaponsOutOfThePoolOfSurprisesAndBackIn) {
    const auto isIn = [](RandomWeaponType pool) { return weapons().CanRandomWeapon(pool, 8); };
    open("left/weapons");
    editPool("left");
    tapCell(board(), 8);
    EXPECT_FALSE(isIn(RandomWeaponType::PlayerOneSingle));
    EXPECT_TRUE(isIn(RandomWeaponType::PlayerOneAI)) << "the other side's pool is its own";
    EXPECT_EQ(record.player1Weapon, 0) << "nothing was picked";
    tapCell(board(), 8);
    EXPECT_TRUE(isIn(RandomWeaponType::PlayerOneSingle));
    editPool("left");
    tapCell(board(), 8);
    EXPECT_EQ(record.player1Weapon, 8) << "a tap picks again";

    for (const int id : weapons().getUnlockedWeapoinList(false))
        if (id != 8) weapons().SetRandomWeapon(RandomWeaponType::PlayerOneSingle, id, false);
    editPool("left");
    tapCell(board(), 8);
    EXPECT_TRUE(isIn(RandomWeaponType::PlayerOneSingle)) << "the last one stays";
    EXPECT_TRUE(sees("Canvas/ToastUI/NoticeMessage"));
}

// The same page serves one player and two.
TEST_F(PackViewTest, SwitchesThePoolOfTheModeThatItWasOpenedFor) {
    open("left/weapons");
    tap("Canvas/pack/boards/left/content/close");
    hub->duelType = Duel::DuelType::Two;
    hub->init(&record);
    open("left/weapons");
    editPool("left");
    tapCell(board(), 8);
    EXPECT_TRUE(weapons().CanRandomWeapon(RandomWeaponType::PlayerOneSingle, 8));
    EXPECT_FALSE(weapons().CanRandomWeapon(RandomWeaponType::PlayerOneDouble, 8));
}

TEST_F(PackViewTest, PutsWhatWasUnlockedElsewhereAmongTheOwned) {
    open("left/weapons");
    tapCell(board(), 8);
    const int won = lockedWeapon(UnlockItemSource::TURNTABLE_ONE);
    weapons().unlock(won);
    std::vector<int> expected{0};
    for (const int id : weapons().getUnlockedWeapoinList(false)) expected.push_back(id);
    std::vector<int> shown = idsOn(board());
    shown.resize(expected.size());
    EXPECT_EQ(shown, expected);
    EXPECT_TRUE(board().getPackItem(8)->toggle().isOn());
    tapCell(board(), won);
    EXPECT_EQ(record.player1Weapon, won);
}

TEST_F(PackViewTest, OnlyShowsWeaponsWhereAllAreTakenAlong) {
    for (const auto mode : {Duel::DuelType::Rank, Duel::DuelType::Level}) {
        record.player1Weapon = -5;
        hub->duelType = mode;
        hub->init(&record);
        open("left/weapons");
        EXPECT_FALSE(sees("Canvas/pack/right/suits")) << "there is nobody to choose for";
        EXPECT_THAT(idsOn(board()), Not(Contains(0)));
        tapCell(board(), 8);
        EXPECT_EQ(record.player1Weapon, -5);
        tap("Canvas/pack/boards/left/content/close");
    }
}

TEST_F(PackViewTest, ReportsPicksInDuelsForFunOnly) {
    GameManager& match = Object::make("match").add<GameManager>();
    const int locked = lockedSuit(UnlockItemSource::GOLD);
    Reported reported;
    const auto clicks = [&](int suit) {
        reported.take();
        tapCell(board<Pack::SkinPackView>(), suit);
        const std::vector<std::string> events = reported.take();
        return std::count_if(events.begin(), events.end(),
                             [](const std::string& event) { return event.starts_with("skin_click"); });
    };
    open("left/suits");
    for (const auto mode : {Duel::DuelType::One, Duel::DuelType::Rank, Duel::DuelType::Level}) {
        match.duelType = mode;
        EXPECT_EQ(clicks(43), mode == Duel::DuelType::One);
        EXPECT_EQ(clicks(locked), 1) << "a look at a locked one always counts";
        tap(unlockDialog + "/panel/close");
        tapCell(board<Pack::SkinPackView>(), 0);
    }
}

TEST_F(PackViewTest, OffersOnlyWeaponsThatAreFitForTheNetworkThere) {
    // All of ours are.
    const_cast<WeaponConfig&>(ConfigsManager::getInstance().GetWeaponConfig()).weapons.at(28).isWifi = false;
    hub->duelType = Duel::DuelType::NetworkTwo;
    hub->init(&record);
    open("left/weapons");
    const std::vector<int> ids = idsOn(board());
    EXPECT_THAT(ids, Contains(8));
    EXPECT_THAT(ids, Not(Contains(28))) << "hot sauce";
}

TEST_F(PackViewTest, KeepsTheChosenSuitWhileALockedOneIsLookedAt) {
    open("left/suits");
    tapCell(board<Pack::SkinPackView>(), 43);
    tapCell(board<Pack::SkinPackView>(), lockedSuit(UnlockItemSource::GOLD));
    EXPECT_TRUE(sees(unlockDialog));
    EXPECT_EQ(record.player1Suit.dressIndex, 43);
}

TEST_F(PackViewTest, NamesTheCellLastTouchedAlsoWhereNothingIsPicked) {
    hub->duelType = Duel::DuelType::Rank;
    hub->init(&record);
    open("left/weapons");
    for (const int id : {8, lockedWeapon(UnlockItemSource::GOLD)}) {
        tapCell(board(), id);
        EXPECT_EQ(board().object().find("name")->get<Text>()->shown(), weapons().getWeaponName(id));
    }
}

TEST_F(PackViewTest, HasRoomAtItsFootForEveryThingInEveryLanguage) {
    const auto readAll = [&](Pack::PackView& board) {
        for (const std::string& language : the<Language>().all()) {
            the<Language>().set(language);
            for (const int id : idsOn(board)) {
                board.getPackItem(id)->touched(id);
                for (const char* line : {"name", "about"}) {
                    const Text& text = *board.object().find(line)->get<Text>();
                    EXPECT_TRUE(text.fits()) << text.shown();
                }
            }
        }
    };
    open("left/weapons");
    readAll(board());
    open("left/suits");
    readAll(board<Pack::SkinPackView>());
}

TEST_F(PackViewTest, ALockedCellTellsItsQualityAndEveryWayToIt) {
    constexpr int snowman = 7;  // 240 gold, or two videos
    open("left/suits");
    const Object& cell = board<Pack::SkinPackView>().getPackItem(snowman)->object();
    const auto reads = [&](const char* path) {
        const Object& label = *cell.find(path);
        return label.isShown() ? label.get<Text>()->shown() : "";
    };
    EXPECT_TRUE(cell.find("pips")->isShown());
    EXPECT_EQ(reads("lock/pill/cost"), "x240");
    skins().OnVedioUnlockSkin(snowman, 1);
    EXPECT_EQ(reads("lock/pill/cost"), "x120");
    EXPECT_EQ(reads("lock/badge/videos"), "<color=#FED336>1</color>/2");
}

struct SeasonPass : GameScreens {
    void OpenLevelPassView(LevelPassType showType, int showID, Done) override {
        asked.emplace_back(showType, showID);
    }
    std::vector<std::pair<LevelPassType, int>> asked;
};

TEST_F(PackViewTest, LeadsFromAPrizeOfTheSeasonPassToThePass) {
    SeasonPass* pass = new SeasonPass;
    the<Neighbours>().screens.reset(pass);
    const int prize = lockedWeapon(UnlockItemSource::LEVEL_PASS);
    open("left/weapons");
    tapCell(board(), prize);
    EXPECT_THAT(pass->asked, ElementsAre(std::pair(LevelPassType::Weapon, prize)));
    EXPECT_FALSE(sees(unlockDialog));
}

TEST_F(PackViewTest, RollsThroughTheWholeBoardTheFirstTimeUntilItIsTouched) {
    the<Preferences>().remove("FIRST_SHOW_WEAPON");
    open("left/weapons");
    const auto* scroll = board().object().getBelow<ScrollView>();
    EXPECT_LT(scroll->place().y, 0.1f);
    seconds(1);
    tap("Canvas/pack/boards/left/content/weapons/scroll");
    const float stopped = scroll->place().y;
    EXPECT_GT(stopped, 0);
    seconds(3);
    EXPECT_NEAR(scroll->place().y, stopped, 0.01f);
    EXPECT_EQ(record.player1Weapon, 0) << "that touch picked nothing";
    open("left/suits");
    open("left/weapons");
    EXPECT_NEAR(scroll->place().y, stopped, 0.01f);
}

}  // namespace
