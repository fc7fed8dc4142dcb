#include "engine/store/Language.h"
#include "match/state/GameManager.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "screens/ScreenTest.h"
#include "screens/network/NetworkPingUI.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct NetworkRoomJoinViewTest : testing::Test, ScreenTest {
    NetworkRoomJoinViewTest() {
        Object::make("GameManager").add<GameManager>();
        instantiate(resources().prefab("Prefabs/UI/Canvas"));
        NetworkDuelRoomManager::ActiveNewrokComponent();
        open();
    }
    void open() {
        instantiate(resources().prefab("Prefabs/UI/Network/NetworkRoomJoinView"), find("Canvas/ToastUI"));
        seconds(0.1f);
    }
    static void answer(int64_t server, const std::string& name, int players = 1, int newerBy = 0) {
        const int version = ConfigsManager::getInstance().GetSystemConfig().NetworkVersion + newerBy;
        TolvarenNetworkDiscovery& found = *NetworkDuelRoomManager::instance()->tolVarenNetworkDiscovery;
        found.OnServerFound(
            {"enet://192.168.0.7:7777", server, "", name, 2, players, version, found.questions()});
    }
    static std::vector<std::string> rows() {
        std::vector<std::string> shown;
        const Object* list = find("Canvas/ToastUI/NetworkRoomJoinView/safe/board/list/content");
        for (const Object* row : list->children())
            if (row->isShown())
                shown.push_back(row->find("name")->get<Text>()->shown() + " " +
                                row->find("people")->get<Text>()->shown() +
                                (row->find("join")->isShown() ? "" : " full"));
        return shown;
    }
    std::string notice() {
        const Object* words = find("Canvas/ToastUI/NoticeMessage/plate/label");
        return words ? words->get<Text>()->shown() : "";
    }
};

TEST_F(NetworkRoomJoinViewTest, EachRoomHasOneRowThatFollowsIt) {
    answer(7, "Kitchen");
    answer(-3, "Cellar");
    answer(7, "Kitchen", 2);
    EXPECT_THAT(rows(), ElementsAre("Kitchen 2/2 full", "Cellar 1/2"));
    tap("Canvas/ToastUI/NetworkRoomJoinView/safe/refresh");
    answer(-3, "Cellar");
    EXPECT_THAT(rows(), ElementsAre("Cellar 1/2"));
    for (int i = 0; i < 500; ++i) answer(100 + i, "Spam");
    EXPECT_LT(rows().size(), 100u);
}

// Rooms are asked for every three seconds.
TEST_F(NetworkRoomJoinViewTest, ARoomThatNoLongerAnswersGoes) {
    const std::string words = "Canvas/ToastUI/NetworkRoomJoinView/safe/board/searching/words";
    answer(7, "Kitchen");
    answer(8, "Cellar");
    seconds(9.5f);
    EXPECT_THAT(rows(), ElementsAre("Kitchen 1/2", "Cellar 1/2"));
    answer(8, "Cellar");
    seconds(3);
    EXPECT_THAT(rows(), ElementsAre("Cellar 1/2"));

    tap("Canvas/ToastUI/NetworkRoomJoinView/safe/refresh");
    EXPECT_THAT(rows(), ElementsAre("Cellar 1/2")) << "it had no time to answer";
    seconds(3);
    EXPECT_THAT(rows(), IsEmpty());
    EXPECT_EQ(find(words)->get<Text>()->shown(), the<Language>().text("Wifi/Searching"));
    seconds(6);
    EXPECT_EQ(find(words)->get<Text>()->shown(), the<Language>().text("Wifi/NothingFound"));
}

TEST_F(NetworkRoomJoinViewTest, ALongNameStaysInItsPlace) {
    answer(7, std::string(40, 'W'));
    EXPECT_TRUE(
        find("Canvas/ToastUI/NetworkRoomJoinView/safe/board/list/content/room/name")->get<Text>()->fits());
}

TEST_F(NetworkRoomJoinViewTest, FullRoomsAndOtherVersionsSayWhyNobodyComesIn) {
    answer(1, "Newer", 1, 1);
    tap("Canvas/ToastUI/NetworkRoomJoinView/safe/board/list/content/room/join");
    EXPECT_EQ(notice(), the<Language>().text("WLANver/mismatch"));
    seconds(2);
    answer(1, "Full", 2);
    tap("Canvas/ToastUI/NetworkRoomJoinView/safe/board/list/content/room/full");
    EXPECT_EQ(notice(), the<Language>().text("Wifi/Tips/Full"));
    EXPECT_EQ(RoomManager::current(), nullptr);
}

TEST_F(NetworkRoomJoinViewTest, AClosedListHearsNothingMore) {
    tap("Canvas/ToastUI/NetworkRoomJoinView/safe/close");
    EXPECT_TRUE(sees("Canvas/ToastUI/NetworkTypeSelectView"));
    answer(7, "Kitchen");
    open();
    answer(8, "Cellar");
    EXPECT_THAT(rows(), ElementsAre("Cellar 1/2"));
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(NetworkRoomJoinViewTest, ThePingIsGreenYellowOrRed) {
    NetworkPingUI& ping =
        *instantiate(resources().prefab("Prefabs/UI/Network/Ping"), find("Canvas"))->get<NetworkPingUI>();
    const Text& words = *find("Canvas/ping/label")->get<Text>();
    const Color green = words.color;
    const auto colorAt = [&](double milliseconds) {
        ping.show(milliseconds);
        return words.color;
    };
    EXPECT_EQ(colorAt(100), green);
    const Color yellow = colorAt(100.5);
    EXPECT_FALSE(yellow == green);
    EXPECT_EQ(words.shown(), "100") << "halves go to the even number";
    EXPECT_EQ(colorAt(200), yellow);
    EXPECT_EQ(colorAt(201), Color(1, 0, 0));
    EXPECT_EQ(colorAt(20), green);
}

}  // namespace
