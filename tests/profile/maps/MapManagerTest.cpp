#include "profile/maps/MapManager.h"

#include "profile/ProfileTest.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

#include <set>

namespace {

using Duel::DuelType;
using testing::ElementsAre;
using testing::IsEmpty;

class MapManagerTest : public ProfileTest {
protected:
    // Everybody has 1, 3 and 5; 2 and 4 are won. The network knows 1, 2 and 5. New players see 3 first,
    // then 1.
    MapManagerTest() {
        startWithMaps(R"(0 0 0 1 0 0
1 1 0 1 2 0
2 2 3 1 0 0
3 4 0 0 1 0
4 3 3 0 0 0
5 5 0 1 0 0)");
    }

    // id, order, get, isNetwork, firstRandomIndex, isDisable
    void startWithMaps(std::string rows) {
        std::replace(rows.begin(), rows.end(), ' ', '\t');
        startWith(
            {{"Configs/MapConfig.tsv", "id\torder\tget\tisNetwork\tfirstRandomIndex\tisDisable\n" + rows}});
    }
    static Map::MapManager& maps() { return Map::MapManager::GetInstance(); }
    static MapSelectManager& choice() { return MapSelectManager::GetInstance(); }
    static const std::vector<int>& owned() { return *UserDataManager::GetInstance().unlockMapList; }
    static std::set<int> drawn(DuelType mode) {
        std::set<int> ids;
        for (int i = 0; i < 100; ++i) ids.insert(choice().GetRandomMap(mode, false));
        return ids;
    }
};

TEST_F(MapManagerTest, NewPlayersOwnTheFreeMaps) {
    EXPECT_TRUE(maps().isUnlock(0));
    EXPECT_THAT(owned(), ElementsAre(1, 3, 5));
    for (int id : {2, 4, 6, -1}) EXPECT_FALSE(maps().isUnlock(id)) << id;
    EXPECT_THAT(maps().mapIDs, ElementsAre(0, 1, 2, 4, 3, 5));
}

TEST_F(MapManagerTest, AWonMapJoinsThePoolsAndIsAnnouncedOnce) {
    std::vector<int> heard;
    Referable listener;
    maps().mapUnlockCallback.add(&listener, [&](int id) { heard.push_back(id); });
    choice().SetTeamBattleMapRandom(5, false);
    choice().OnePlayerMapRandomList();
    for (int id : {4, 2, 4, 0, 77}) maps().unlock(id);
    EXPECT_THAT(heard, ElementsAre(4, 2));
    startAgain();
    EXPECT_THAT(owned(), ElementsAre(1, 3, 5, 4, 2));
    EXPECT_THAT(choice().OnePlayerMapRandomList(), ElementsAre(1, 3, 5, 4, 2));
    EXPECT_THAT(choice().twoPlayerMapRandomList(), ElementsAre(1, 3, 5, 4, 2));
    EXPECT_THAT(choice().NetworkMapRandomList(), ElementsAre(1, 2, 5)) << "map 4 can't be played there";
    EXPECT_THAT(choice().TeamBattleMapRandomList(), ElementsAre(1, 3));
}

TEST_F(MapManagerTest, AFreeMapOfANewVersionBelongsToEverybody) {
    choice().SetOnePlayerMapRandom(3, false);
    stored().setText("USER_UNLOCK_MAP_KEY", "1@3");
    startAgain();
    int heard = 0;
    Referable listener;
    maps().mapUnlockCallback.add(&listener, [&](int) { ++heard; });
    EXPECT_TRUE(maps().isUnlock(5));
    EXPECT_EQ(heard, 0);
    EXPECT_EQ(stored().getText("USER_UNLOCK_MAP_KEY"), "1@3@5");
    EXPECT_TRUE(choice().IsMapCanRandom(5, DuelType::One));
}

TEST_F(MapManagerTest, PlayersChangePoolsButNeverEmptyThem) {
    EXPECT_FALSE(choice().IsMapBan(DuelType::Two));
    EXPECT_TRUE(choice().SetTwoPlayerMapRandom(1, false));
    EXPECT_TRUE(choice().IsMapBan(DuelType::Two));
    EXPECT_FALSE(choice().SetTwoPlayerMapRandom(1, false));
    EXPECT_TRUE(choice().SetTwoPlayerMapRandom(3, false));
    EXPECT_EQ(asked("ShowNotices"), 0);
    EXPECT_FALSE(choice().SetTwoPlayerMapRandom(5, false));
    EXPECT_EQ(asked("ShowNotices"), 1);
    EXPECT_FALSE(choice().SetTwoPlayerMapRandom(5, true));
    EXPECT_FALSE(choice().SetTwoPlayerMapRandom(2, true)) << "it isn't owned";
    EXPECT_FALSE(choice().SetNetworkMapRandom(3, true)) << "it can't be played there";
    EXPECT_FALSE(choice().SetOnePlayerMapRandom(0, true));
    EXPECT_EQ(drawn(DuelType::Two), std::set({5}));
    EXPECT_EQ(drawn(DuelType::One), std::set({1, 3, 5}));
    EXPECT_EQ(stored().getText("TwoPlayerMapRandomKey"), "5");
    EXPECT_EQ(stored().getText("OnePlayerMapRandomKey"), "");
}

TEST_F(MapManagerTest, NewPlayersSeeSomeMapsFirst) {
    EXPECT_EQ(choice().GetRandomMap(DuelType::NetworkTwo, true), 1)
        << "map 3 can't be played there, and waits";
    EXPECT_EQ(stored().getText("FirstRandomMapKey"), "3,");
    drawn(DuelType::One);
    startAgain();
    EXPECT_EQ(stored().getInt("UseFirstRandomMapKey"), 0);
    EXPECT_EQ(choice().GetRandomMap(DuelType::One, true), 3);
    EXPECT_EQ(stored().getInt("UseFirstRandomMapKey"), 1);
    startAgain();
    std::set<int> later;
    for (int i = 0; i < 100; ++i) later.insert(choice().GetRandomMap(DuelType::One, true));
    EXPECT_EQ(later.size(), 3);
}

TEST_F(MapManagerTest, StoredMapsThatAreGoneOrUnreadableHarmNothing) {
    const struct {
        const char *owned, *pool;
        std::set<int> drawn;
    } cases[] = {{"1@3@5", "3@5@900@x@", {3, 5}},
                 {"1@3@5", "900@-2", {1, 3, 5}},
                 {"??", "@@", {1, 3, 5}},
                 {"900", "", {1, 3, 5}}};
    for (const auto& c : cases) {
        stored().setText("USER_UNLOCK_MAP_KEY", c.owned);
        stored().setText("OnePlayerMapRandomKey", c.pool);
        stored().setText("FirstRandomMapKey", "800,x,-1,");
        startAgain();
        EXPECT_EQ(drawn(DuelType::One), c.drawn) << c.pool;
        choice().GetRandomMap(DuelType::One, true);
    }
}

TEST_F(MapManagerTest, WithdrawnMapsAreNotDrawn) {
    choice().SetOnePlayerMapRandom(1, false);
    choice().SetOnePlayerMapRandom(5, false);
    startWithMaps("0 0 0 1 0 0\n1 1 0 1 2 0\n2 2 3 1 0 0\n3 4 0 0 1 1\n4 3 3 0 0 0\n5 5 0 1 0 0");
    EXPECT_EQ(drawn(DuelType::One), std::set({1, 5})) << "nothing of the pool is left";
    EXPECT_EQ(choice().GetRandomMap(DuelType::Two, true), 1);
    std::set<int> any;
    for (int i = 0; i < 200; ++i) any.insert(maps().getRandomMap());
    EXPECT_EQ(any, std::set({1, 2, 4, 5}));

    startWithMaps("0 0 0 1 0 0\n1 1 0 1 0 1\n2 2 0 1 0 1");
    EXPECT_EQ(maps().getRandomMap(), 1) << "something has to be there";
    EXPECT_EQ(drawn(DuelType::One), std::set({1}));
}

}  // namespace
