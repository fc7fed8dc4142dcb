#include "network/rooms/RoundDraw.h"
#include "common/TestApp.h"
#include "engine/assets/Resources.h"
#include "network/rooms/NetworkPlayerData.h"
#include "network/rooms/RoomRules.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/NetworkDuelData.h"

#include <gmock/gmock.h>

using testing::Contains;

namespace {

struct RoundDrawTest : TestApp, testing::Test {
    Duel::NetworkDuelData round;
    const NetworkPlayerData chance{.skinIndex = 3};  // wants a random weapon and suit in this colour
};

}  // namespace

TEST_F(RoundDrawTest, WhatWasChosenIsFoughtWith) {
    round.map = 2;
    drawRound(round, {.weaponIndex = 8, .dressIndex = 2, .avatarIndex = 1, .skinIndex = 3},
              {.weaponIndex = 9, .avatarIndex = 5});
    EXPECT_EQ(round.player1DuelWeaponID, 8);
    EXPECT_EQ(round.player2DuelWeaponID, 9);
    EXPECT_EQ(round.player1DuelSuit, (Suit{1, 2, 3}));
    EXPECT_EQ(round.player2DuelSuit, (Suit{5, 0, 0})) << "only two zeros ask for a random suit";
    EXPECT_EQ(round.duelMapId, 2);
}

TEST_F(RoundDrawTest, ChanceDrawsFromEachPlayersOwnPool) {
    round.player2WeaponRandomList = {70, 71};
    round.player2SkinRandomList = {60, 61};
    const auto& hosts = Weapon::WeaponManager::getInstance().GetRandomList(Weapon::RandomWeaponType::Network);
    for (int i = 0; i < 30; ++i) {
        drawRound(round, chance, chance);
        EXPECT_THAT(hosts, Contains(round.player1DuelWeaponID));
        EXPECT_THAT(round.player2WeaponRandomList, Contains(round.player2DuelWeaponID));
        EXPECT_THAT(round.player2SkinRandomList, Contains(round.player2DuelSuit.avatarIndex));
        EXPECT_EQ(round.player2DuelSuit.avatarIndex, round.player2DuelSuit.dressIndex);
        EXPECT_EQ(round.player2DuelSuit.skinIndex, 3) << "the colour is the player's";
        EXPECT_TRUE(round.duelMapId != 0 && RoomRules::isMap(round.duelMapId)) << round.duelMapId;
    }
}

TEST_F(RoundDrawTest, WithoutTheOthersListsTheHostsPoolsServe) {
    drawRound(round, chance, chance);
    EXPECT_TRUE(round.player2DuelWeaponID != 0 && RoomRules::isWeapon(round.player2DuelWeaponID));
    EXPECT_NE(round.player2DuelSuit.avatarIndex, 0);
}

TEST_F(RoundDrawTest, EveryRoundHasAMapWhateverTheTablesPromise) {
    for (const MapConfig::Map& map : ConfigsManager::getInstance().GetMapConfig().maps) {
        round.map = map.id;
        drawRound(round, chance, chance);
        EXPECT_TRUE(resources().prefab("Prefabs/Map/Map_" + std::to_string(round.duelMapId))) << map.id;
    }
}
