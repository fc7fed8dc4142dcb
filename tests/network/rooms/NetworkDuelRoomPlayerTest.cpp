/*
 * Sends the joiner's commands to the host and checks what becomes of them. The constructor opens a
 * room and joins it, so each test starts with two players, the joiner at index 1. Good choices
 * must show on the pages, while senseless ones must leave the host's data as they were.
 */
#include "match/state/GameManager.h"
#include "network/rooms/RoomTest.h"
#include "profile/progression/NetworkDuelData.h"
#include "weapons/AllWeapons.h"

#include <limits>

using testing::ElementsAre;

namespace {

struct NetworkDuelRoomPlayerTest : RoomTest {
    NetworkDuelRoomPlayerTest() {
        open();
        join();
    }
    // From the joiner's device.
    template <class Body, class... Values> void tell(Body body, Values... values) {
        // The command and its values are copied into the lambda that runs on the joiner's device;
        // the frames then carry it to the host.
        games.joiner([=] { self().command(body, values...); });
        games.frames(4);
    }
    using Player = NetworkDuelRoomPlayer;
};

TEST_F(NetworkDuelRoomPlayerTest, ChoicesAreSeenOnBothDevices) {
    tell(&Player::CmdChangeWeaponID, 8);
    tell(&Player::CmdChangeSkinID, 2, 2);
    tell(&Player::CmdChangePlayerName, std::string("Anna"));
    games.both([] {
        const NetworkPlayerData& joined = page().players[1];
        EXPECT_EQ(joined.weaponIndex, 8);
        EXPECT_EQ(joined.dressIndex, 2);
        EXPECT_EQ(joined.playerName, "Anna");
    });
    tell(&Player::CmdChangeColorIndex, 6);
    EXPECT_EQ(games.host([] { return page().players[1].skinIndex; }), 6) << "now he may look like the host";
    EXPECT_EQ(games.joiner([] { return page().players[1].skinIndex; }), 4) << "his own page knows already";
}

TEST_F(NetworkDuelRoomPlayerTest, NonsenseFromAnotherDeviceChangesNothing) {
    constexpr int huge = std::numeric_limits<int>::max();
    // Reads the player in the host's room itself and not what a page shows.
    const auto all = [] {
        const NetworkPlayerData it = dynamic_cast<Player&>(*room().roomSlots()[1]).data();
        return std::array{it.weaponIndex, it.dressIndex, it.avatarIndex, it.skinIndex};
    };
    const auto before = games.host(all);
    // 16 is the first number that is no colour, but it is not tried as a weapon or skin, hence the
    // exceptions.
    for (const int id : {-1, 16, beyondWeapons(), 5000, huge, -huge}) {
        if (id != 16) tell(&Player::CmdChangeWeaponID, id);
        if (id != 16) tell(&Player::CmdChangeSkinID, id, 1);
        tell(&Player::CmdChangeColorIndex, id);
        tell(&Player::CmdPlayerData, NetworkPlayerData{id, id == 16 ? 0 : id, -1, huge, id, "Anna"});
    }
    EXPECT_EQ(games.host(all), before);
    // Lists are sifted, not refused as a whole: of 8, -5, huge and 0 only the 8 stays, and of huge
    // and 3 only the 3.
    tell(&Player::CmdPlayerRandomList, std::vector<int>{8, -5, huge, 0}, std::vector<int>{huge, 3});
    games.host([] {
        const auto& record = dynamic_cast<Duel::NetworkDuelData&>(*GameManager::Instance()->duelData);
        EXPECT_THAT(record.player2WeaponRandomList, ElementsAre(8));
        EXPECT_THAT(record.player2SkinRandomList, ElementsAre(3));
    });
}

}  // namespace
