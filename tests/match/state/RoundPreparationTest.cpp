#include "match/state/RoundPreparation.h"
#include "common/TestApp.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/NetworkDuelData.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

using Duel::DuelType;
using testing::Contains;

namespace {

struct RoundPreparationTest : TestApp, testing::Test {
    RoundPreparationTest() : match(Object::make("GameManager").add<GameManager>()) {}
    void start(DuelType type, Duel::IDuelData* data) {
        match.duelType = type;
        match.duelData = data;
        match.startDuel();
    }
    GameManager& match;
};

}  // namespace

TEST_F(RoundPreparationTest, AFunDuelTakesWhatWasChosen) {
    Duel::FunPatternDuelData chosen;
    chosen.player1Weapon = 4;
    chosen.aiLevel = 5;
    chosen.map = 1;
    chosen.player1Suit = {0, 5, 3};
    start(DuelType::One, &chosen);
    Weapon::WeaponManager::getInstance().tempRandomID = 9;
    match.startRound();
    EXPECT_TRUE(match.isOnePlayer);
    EXPECT_EQ(match.weaponB, 9) << "the recommended weapon, for one round";
    EXPECT_EQ(match.map, 1);
    EXPECT_EQ(match.player1Suit, (Suit{0, 5, 3})) << "only two zeros stand for a random look";
    EXPECT_TRUE(match.AiLevel >= 4 && match.AiLevel <= 6);
    match.startRound();
    EXPECT_EQ(match.weaponB, 4);
    EXPECT_EQ(match.round, 2);
}

TEST_F(RoundPreparationTest, TheSameForBothHoldsForABoughtWeaponToo) {
    Duel::FunPatternDuelData chosen;
    chosen.isMirrorMode = true;
    start(DuelType::One, &chosen);
    Weapon::WeaponManager::getInstance().tempRandomID = 9;
    match.startRound();
    EXPECT_EQ(match.weaponB, 9);
    EXPECT_EQ(match.weaponR, 9);
    match.startRound();
    EXPECT_EQ(match.weaponR, 0) << "a surprise again";
}

TEST_F(RoundPreparationTest, MapsThatAreNotThereAreDrawnAnew) {
    Duel::FunPatternDuelData chosen;
    start(DuelType::Two, &chosen);
    for (const int map : {0, -3, 12, 34, 100000}) {
        chosen.map = map;
        match.startRound();
        EXPECT_TRUE(RoundPreparation::isPlayable(match.map)) << map << " gives " << match.map;
    }
}

TEST_F(RoundPreparationTest, ARankedSeriesKeepsItsLooks) {
    Duel::RankPatternDuelData chosen;
    chosen.player1Suit.ResetTempSuit();
    start(DuelType::Rank, &chosen);
    match.rankSet();
    const Suit other = match.player2Suit;
    match.startRound();
    const Suit own = match.player1Suit;
    EXPECT_NE(own.avatarIndex, 0);
    for (int i = 0; i < 10; ++i) match.startRound();
    EXPECT_EQ(match.player1Suit, own);
    EXPECT_EQ(match.player2Suit, other);
}

TEST_F(RoundPreparationTest, NoOpponentLooksLikeThePlayer) {
    Duel::RankPatternDuelData ranked;
    Duel::LevelPatternDuelData campaign;
    ranked.player1Suit.ResetTempSuit();
    for (int series = 0; series < 48; ++series) {
        ranked.player1Suit.skinIndex = campaign.player1Suit.skinIndex = series % 16;
        start(DuelType::Rank, &ranked);
        match.rankSet();
        match.startRound();
        EXPECT_NE(match.player2Suit.skinIndex, match.player1Suit.skinIndex);
        EXPECT_NE(match.player2Suit.avatarIndex, match.player1Suit.avatarIndex);
        start(DuelType::Level, &campaign);
        match.startRound();
        EXPECT_NE(match.player2Suit.skinIndex, match.player1Suit.skinIndex);
    }
}

TEST_F(RoundPreparationTest, ACampaignGoesOnWhereItWasLeft) {
    Duel::LevelPatternDuelData chosen;
    chosen.chapterId = 2;
    start(DuelType::Level, &chosen);
    match.startRound();
    const ChapterConfig::Chapter& chapter = Level::ChapterManager::getInstance().getChapter(2);
    EXPECT_THAT(chapter.weaponAI, Contains(match.weaponR));
    EXPECT_EQ(match.AiLevel, chapter.aiLevel);
    EXPECT_EQ(match.round, 1);

    match.isRevival = true;
    const int weapon = match.weaponR;
    match.startRound();
    EXPECT_EQ(match.round, 1) << "a revived player fights the same level again";
    EXPECT_EQ(match.weaponR, weapon);
    EXPECT_FALSE(match.isRevival);

    UserDataManager::GetInstance().levelSaveData->levelArchive = {.chapterId = 2,
                                                                  .level = 3,
                                                                  .player1Weapon = 7,
                                                                  .player2Weapon = 8,
                                                                  .aiLevel = 6,
                                                                  .map = 1,
                                                                  .player1Suit = {5, 5, 1}};
    chosen.isResumeArchive = true;
    match.startRound();
    EXPECT_EQ(match.round, 3);
    EXPECT_EQ(match.weaponB, 7);
    match.player1Suit.skinIndex = 9;
    EXPECT_EQ(UserDataManager::GetInstance().levelSaveData->levelArchive.player1Suit, (Suit{5, 5, 1}))
        << "what is stored does not change with the match";
}

TEST_F(RoundPreparationTest, TimeIsRoundedToTheEvenSecond) {
    match.gameStartTime = the<Clock>().seconds();
    steps(74);
    EXPECT_EQ(match.GetGameTime(), 1);
    steps(1);
    EXPECT_EQ(match.GetGameTime(), 2);
    steps(50);
    EXPECT_EQ(match.GetGameTime(), 2);
}

TEST_F(RoundPreparationTest, ADuelOverTheNetworkTakesWhatTheHostHasDrawn) {
    Duel::NetworkDuelData room;
    room.map = 1;
    room.duelMapId = 100000;  // only there for duels over the network
    room.player1Weapon = 4;
    room.player1DuelWeaponID = 7;
    start(DuelType::NetworkTwo, &room);
    match.startRound();
    EXPECT_EQ(match.map, 100000) << "another one here than there would part the two devices";
    EXPECT_EQ(match.weaponB, 4);
    EXPECT_TRUE(match.isOnePlayer);
}
