#include "profile/config/LevelPassType.h"
#include "screens/maps/MapSelectView.h"

#include "../ScreenTest.h"
#include "engine/store/Language.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "platform/Reported.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/maps/MapManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/GameScreens.h"

#include <gtest/gtest.h>

using Duel::DuelType;
using Map::MapManager;

namespace {

constexpr int meadow = 1, breakfast = 2, lockedByChapter = 4, inPass = 11;

struct Offers : GameScreens {
    void OpenLevelPassView(LevelPassType type, int id, Done) override { opened = {type, id}; }
    void ShowNotices(const std::string& key, const std::string&, const std::vector<Value>& values) override {
        told = formatText(the<Language>().text(key), values);
    }
    std::pair<LevelPassType, int> opened;
    std::string told;
};

struct MapSelectTest : testing::Test {
    ScreenTest game;
    GameManager& match = Object::make("GameManager").add<GameManager>();
    Offers& offers = *new Offers;
    UI::MainUI::MapPickerCtrl& picker =
        *ScreenTest::page("Prefabs/UI/MapSelect/MapPicker").get<UI::MainUI::MapPickerCtrl>();

    MapSelectTest() { the<Neighbours>().screens.reset(&offers); }
    void open() {
        game.tap("Canvas/map");
        game.seconds(4);  // the first time the list rolls by
    }
    static std::vector<MapSelectItem*> items() {
        return ScreenTest::find("Canvas/MapSelectView")->allBelow<MapSelectItem>();
    }
    static MapSelectItem& item(int id) {
        for (MapSelectItem* it : items())
            if (it->MapID() == id) return *it;
        throw std::out_of_range("there is no such map on the page");
    }
    static bool shows(int id, const char* part) { return item(id).object().find(part)->isShown(); }
    static int chosen() { return UserDataManager::GetInstance().settingSaveData->funDuelData.map; }
};

TEST_F(MapSelectTest, ItGoesWithThePageThatOpenedIt) {
    open();
    picker.object().hide();
    EXPECT_FALSE(ScreenTest::find("Canvas/MapSelectView"));
    picker.object().show();
    picker.OnMapSelectClick();
    picker.object().hide();
    game.seconds(0.5f);
    EXPECT_FALSE(ScreenTest::find("Canvas/MapSelectView"));
}

TEST_F(MapSelectTest, APickIsKeptAtOnceAndShownByThePicker) {
    open();
    EXPECT_TRUE(shows(0, "mark"));
    game.tap(item(breakfast).object());
    EXPECT_EQ(chosen(), breakfast);
    EXPECT_TRUE(shows(breakfast, "mark"));
    EXPECT_FALSE(shows(0, "mark"));
    UserDataManager::GetInstance().settingSaveData.load();
    EXPECT_EQ(chosen(), breakfast) << "it was not stored";

    game.tap("Canvas/MapSelectView/safe/done");
    EXPECT_FALSE(ScreenTest::sees("Canvas/MapSelectView"));
    EXPECT_FALSE(ScreenTest::sees("Canvas/map/random"));
    EXPECT_EQ(ScreenTest::find("Canvas/map/picture")->get<Image>()->picture,
              MapManager::GetInstance().TryGetSprite(breakfast));
}

TEST_F(MapSelectTest, ALockedMapTellsHowItIsWonOrOpensTheSeasonPass) {
    open();
    EXPECT_TRUE(shows(lockedByChapter, "lock/chapter"));
    EXPECT_TRUE(shows(inPass, "lock/pass"));
    EXPECT_FALSE(shows(inPass, "lock/chapter"));
    EXPECT_FALSE(shows(lockedByChapter, "dice"));
    item(inPass).OnMapClick();
    EXPECT_EQ(offers.opened, std::pair(LevelPassType::Map, inPass));
    item(lockedByChapter).OnMapClick();
    EXPECT_EQ(offers.opened, std::pair(LevelPassType::Map, inPass)) << "the pass doesn't give that one";
    EXPECT_EQ(offers.told, item(lockedByChapter).object().find("lock/label")->get<Text>()->shown());
    EXPECT_EQ(chosen(), 0);

    MapManager::GetInstance().unlock(lockedByChapter);  // there, for example
    EXPECT_FALSE(shows(lockedByChapter, "lock"));
    EXPECT_TRUE(shows(lockedByChapter, "dice"));
    item(lockedByChapter).OnMapClick();
    EXPECT_EQ(chosen(), lockedByChapter);
}

TEST_F(MapSelectTest, TheDiceTakeMapsOutButTheLastOneStays) {
    open();
    const std::vector<int> pool = MapSelectManager::GetInstance().OnePlayerMapRandomList();
    ASSERT_GT(pool.size(), 1u);
    const Reported reported;
    for (const int id : pool) item(id).OnRandomClick();
    EXPECT_EQ(reported.events.front(),
              fmt::format("map_ban level_id=1p_0 game_modle=g_1 ban_type=ban_{}", pool.front()));
    EXPECT_EQ(MapSelectManager::GetInstance().OnePlayerMapRandomList(), std::vector{pool.back()});
    EXPECT_TRUE(shows(pool.front(), "dice/out"));
    EXPECT_FALSE(shows(pool.back(), "dice/out"));
    EXPECT_EQ(chosen(), 0) << "the dice are not the map";
    game.tap(*item(pool.front()).object().find("dice"));
    EXPECT_FALSE(shows(pool.front(), "dice/out"));
}

// New maps don't join the surprises of team battles by themselves.
TEST_F(MapSelectTest, TheDiceOfAMapThatIsWonMeanwhileTellWhetherItCanCome) {
    match.duelType = DuelType::TeamBattle;
    open();
    MapManager::GetInstance().unlock(inPass);
    EXPECT_TRUE(shows(inPass, "dice/out"));
    item(inPass).OnRandomClick();
    EXPECT_FALSE(shows(inPass, "dice/out"));
    EXPECT_TRUE(MapSelectManager::GetInstance().IsMapCanRandom(inPass, DuelType::TeamBattle));
}

TEST_F(MapSelectTest, TheListRollsByOnceAndATouchStopsIt) {
    const ScrollView* list = nullptr;
    const auto openFor = [&](float seconds) {
        game.tap("Canvas/map");
        list = ScreenTest::find("Canvas/MapSelectView")->getBelow<ScrollView>();
        game.seconds(seconds);
    };
    openFor(0.5f);
    EXPECT_LT(list->place().y, 0.1f);
    game.seconds(1);
    const float rolled = list->place().y;
    EXPECT_GT(rolled, 0.01f);
    game.tap("Canvas/MapSelectView/safe/hint");
    game.seconds(1);
    EXPECT_LT(list->place().y, 0.9f);
    game.tap("Canvas/MapSelectView/safe/done");
    openFor(0.1f);
    EXPECT_GT(list->place().y, 0.9f);
}

TEST_F(MapSelectTest, OverTheNetworkTheRoomHearsTheChoice) {
    match.duelType = DuelType::NetworkTwo;
    int told = -1;
    picker.onChanged = [&](int id) { told = id; };
    open();
    const MapConfig& maps = ConfigsManager::getInstance().GetMapConfig();
    for (const MapSelectItem* it : items())
        EXPECT_TRUE(it->MapID() == 0 || maps.GetMap(it->MapID()).isNetwork) << it->MapID();
    game.tap(item(meadow).object());
    game.tap("Canvas/MapSelectView/safe/done");
    EXPECT_EQ(told, meadow);
    EXPECT_EQ(chosen(), 0);
    picker.SetNetworkClickState(false);
    game.tap("Canvas/map");
    EXPECT_FALSE(ScreenTest::sees("Canvas/MapSelectView")) << "only the host chooses";
}

}  // namespace
