/*
 * Changes gold, trophies and the like with and without a cause and checks what the ledger
 * complains of. start() begins a new game and opens the ledger on it; faultsAfter() acts, lets one
 * step pass, closes the ledger and takes its faults. The ledger outlives the game, so it can
 * notice what a new start has lost.
 */
#include "common/players/Ledger.h"
#include "app/Services.h"
#include "common/TestApp.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/progression/CupManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct LedgerTest : testing::Test {
    LedgerTest() { start(); }
    void start() {
        game.reset();
        game.emplace();
        startServices();
        ledger.open();
    }
    std::vector<std::string> faultsAfter(const std::function<void()>& act) {
        act();
        game->steps(1);
        ledger.close();
        return std::exchange(ledger.faults, {});
    }

    Ledger ledger;
    std::optional<TestApp> game;
};

TEST_F(LedgerTest, NamesWhatComesForNothing) {
    // He begins with 15 gold, and 15 + 5 = 20 has no cause. The next call names only the trophies,
    // so a fault found once is not told again.
    EXPECT_THAT(faultsAfter([] { Gold::GoldManager::getInstance().addGold(5); }),
                ElementsAre("he has 20 gold instead of 15"));
    EXPECT_THAT(faultsAfter([] { CupManager::getInstance().AddCup(2); }),
                ElementsAre("he has 2 trophies instead of 0"));
    EXPECT_THAT(faultsAfter([] { Game::PlayerGradeManager::GetInstance().OnUpgrade(9); }),
                ElementsAre("he has 9 experience instead of 0"));
}

TEST_F(LedgerTest, NamesARewardThatIsPaidAgain) {
    const auto take = [] { Rank::RankManager::getInstance().receiveReward(1); };
    EXPECT_THAT(faultsAfter(take), IsEmpty());
    // Without this note the manager pays the same reward again, but the ledger remembers the first
    // time.
    UserDataManager::GetInstance().rankReceivedRewards->clear();
    EXPECT_THAT(faultsAfter(take), ElementsAre(HasSubstr("gold instead of")));
}

TEST_F(LedgerTest, NamesWhatANewStartHasLost) {
    EXPECT_THAT(faultsAfter([] { LevelPassManager::GetInstance().ReceiveReward(1, false); }), IsEmpty());
    start();  // nothing was saved
    // These faults come from open() inside start(), as faultsAfter() has taken away those before.
    EXPECT_THAT(ledger.faults,
                ElementsAre("the profile has forgotten free pass 1", HasSubstr("he has 15 gold")));
}

}  // namespace
