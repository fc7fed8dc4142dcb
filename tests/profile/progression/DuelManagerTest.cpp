#include "profile/progression/DuelManager.h"

#include "profile/ProfileTest.h"
#include "profile/store/UserDataManager.h"

namespace {

using namespace Duel;

class DuelManagerTest : public ProfileTest {
protected:
    DuelManagerTest() {
        duels().onFunPatternRoundEnd.add(&_listener, [this](int rounds) { funRounds = rounds; });
    }
    static DuelManager& duels() { return DuelManager::getInstance(); }
    static int newcomerRounds() { return stored().getInt("player.newer.round.count", 1); }

    int funRounds = 0;

private:
    Referable _listener;
};

TEST_F(DuelManagerTest, RoundsCountByMode) {
    const struct {
        DuelType type;
        const char* ended;
        const char* interrupted;
    } cases[] = {{DuelType::One, "1 0 0", "1 0 0"},        {DuelType::Two, "1 0 0", "1 0 0"},
                 {DuelType::Level, "0 1 0", "0 1 0"},      {DuelType::Rank, "0 0 1", "0 0 1"},
                 {DuelType::TeamBattle, "0 0 0", "1 0 0"}, {DuelType::NetworkTwo, "0 0 0", "1 0 0"}};
    DuelSaveData& rounds = *UserDataManager::GetInstance().duelSaveData;
    const auto after = [&](DuelType type, void (DuelManager::*end)()) {
        rounds = {};
        funRounds = 0;
        duels().startDuel(type);
        (duels().*end)();
        EXPECT_EQ(funRounds, rounds.funRounds) << "listeners hear of rounds for fun";
        EXPECT_EQ(stored().getText("USER_DUEL_SAVE_DATA_KEY"), toJson(rounds));
        return fmt::format("{} {} {}", rounds.funRounds, rounds.levelRounds, rounds.rankRounds);
    };
    for (const auto& c : cases) {
        EXPECT_EQ(after(c.type, &DuelManager::endRound), c.ended) << static_cast<int>(c.type);
        EXPECT_EQ(after(c.type, &DuelManager::interruptDuel), c.interrupted) << static_cast<int>(c.type);
    }
}

TEST_F(DuelManagerTest, OnlyTheFirstRoundsCountForNewcomers) {
    duels().startDuel(DuelType::One);
    for (int i = 0; i < 9; ++i) duels().endRound();
    EXPECT_EQ(newcomerRounds(), 4);
    EXPECT_EQ(duels().duelState, DuelManager::DuelState::DUELING);
    duels().interruptDuel();
    EXPECT_EQ(newcomerRounds(), 5);
    duels().interruptDuel();
    EXPECT_EQ(newcomerRounds(), 5) << "no duel was running";
    for (int i = 0; i < 20; ++i) {
        duels().startDuel(DuelType::One);
        duels().interruptDuel();
    }
    EXPECT_EQ(newcomerRounds(), 11);
}

TEST_F(DuelManagerTest, AChapterRunEndsWithItsDuel) {
    Level::LevelSaveData& progress = *UserDataManager::GetInstance().levelSaveData;
    const auto runEnds = [&](DuelType type, void (DuelManager::*end)()) {
        progress.levelArchive.chapterId = 3;
        progress.currentLevelRevivedCount = 2;
        duels().startDuel(type);
        (duels().*end)();
        return !progress.levelArchive.exists() && progress.currentLevelRevivedCount == 1;
    };
    EXPECT_TRUE(runEnds(DuelType::Level, &DuelManager::endDuel));
    EXPECT_TRUE(runEnds(DuelType::Level, &DuelManager::interruptDuel));
    EXPECT_FALSE(runEnds(DuelType::Level, &DuelManager::endRound));
    EXPECT_FALSE(runEnds(DuelType::One, &DuelManager::endDuel));
}

}  // namespace
