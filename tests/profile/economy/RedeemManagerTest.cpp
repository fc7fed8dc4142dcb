/*
 * Types codes into the redeem manager and checks what they pay, how often, and for whom. A code is
 * either typed as it stands in RedeemConfig or wrapped in an encrypted text that also names a
 * player. redeem() boils each attempt down to one string, the gold paid or the key of the notice,
 * and checks on the way that the attempt was answered exactly once.
 */
#include "profile/economy/RedeemManager.h"

#include "common/neighbours/Unanswered.h"
#include "profile/economy/EconomyTest.h"
#include "profile/economy/GoldManager.h"
#include "profile/store/AESManager.h"
#include "profile/store/PlayerDataManager.h"

namespace {

struct RedeemManagerTest : EconomyTest {
    RedeemManagerTest() {
        startWith({{"Configs/vesk.bin", "0123456789abcdef0123456789abcdef0123456789abcdef"},
                   table("RedeemConfig", "code|type|count|maxTimes|isWithPlayer\n"
                                         "GIFT|1|100|1\nTHREE|1|10|3\nBOUND|1|1000|2|1\n")});
    }
    // The answer to a typed text: what it paid, or the notice.
    static std::string redeem(const std::string& text) {
        // Forgets earlier calls, so that the counts below belong to this attempt alone.
        the<Unanswered>().calls.clear();
        const int before = Gold::GoldManager::getInstance().getGold();
        RedeemManager::GetInstance().RedeemCDK(text);
        const int paid = Gold::GoldManager::getInstance().getGold() - before;
        EXPECT_EQ(asked("OnRedeemReturnEvent"), 1);
        EXPECT_EQ(asked("OpenLevelPassRewardView"), paid > 0);
        const Unanswered::Call* const notice = the<Unanswered>().last("ShowNotices");
        return notice ? notice->details[0].asText() : std::to_string(paid);
    }
    static std::string encrypted(const std::string& text) {
        // If there is no encrypted text, "no key" is typed instead, which is not a code of the
        // table.
        return AESManager::GetInstance().AESEncrypt(text).value_or("no key");
    }
    static std::string boundTo(const std::string& player, const std::string& code) {
        return encrypted(player + "," + code);
    }
    static std::string me() { return PlayerDataManager::GetInstance().PlayerDataID(); }
};

TEST_F(RedeemManagerTest, EachCodePaysSoManyTimes) {
    EXPECT_EQ(redeem(""), "DC/CodeEmpty");
    EXPECT_EQ(redeem("GIFT"), "100");
    EXPECT_EQ(redeem("GIFT"), "DC/CodeMax");
    EXPECT_EQ(redeem("gift"), "DC/CodeErrer");
    EXPECT_EQ(redeem("THREE"), "10");
    EXPECT_EQ(redeem("THREE"), "DC/CodeMax") << "the same text pays once";
    startAgain();
    // The letter at the end makes each text a new one, so the limit of 3 for the code itself is
    // what counts. The first use was before the restart and is still counted, which is why "c"
    // comes too late.
    for (const char* letter : {"a", "b"})
        EXPECT_EQ(redeem(boundTo(me(), std::string("THREE,") + letter)), "10");
    EXPECT_EQ(redeem(boundTo(me(), "THREE,c")), "DC/CodeMax");
    EXPECT_EQ(RedeemManager::GetInstance().GetEventStr(), "GIFT_1,THREE_3,");
}

TEST_F(RedeemManagerTest, SomeCodesBelongToOnePlayer) {
    EXPECT_EQ(RedeemManager::GetInstance().GetEventStr(), "0");
    // A code with isWithPlayer set is refused in plain form; it has to come encrypted together
    // with the id of this player.
    EXPECT_EQ(redeem("BOUND"), "DC/CodeErrer");
    EXPECT_EQ(redeem(boundTo("Player00000000", "BOUND,1")), "DC/CodeErrer");
    EXPECT_EQ(redeem(boundTo(me(), "OTHER,1")), "DC/CodeErrer");
    EXPECT_EQ(redeem(boundTo(me(), "BOUND,1")), "1000");
    // BOUND has one of its 2 uses left, so the refusal comes from the changed file and not from
    // the limit.
    startWith({{"Configs/vesk.bin", "short"}});
    EXPECT_EQ(redeem(boundTo(me(), "BOUND,2")), "DC/CodeErrer");
}

// What was paid out stands in the store beside the profile, under the typed text.
TEST_F(RedeemManagerTest, TheKeysOfTheProfileAreNoCodes) {
    // Puts gold and a redeem count into the store first, so that some of the keys below really
    // exist when they are typed.
    redeem("GIFT");
    const int gold = stored().getInt("USER_GOLD_KEY");
    for (const char* key : {"USER_GOLD_KEY", "player.weapons", "RedeemCountKeyGIFT", "SaveData"})
        EXPECT_EQ(redeem(key), "DC/CodeErrer") << key;
    EXPECT_EQ(stored().getInt("USER_GOLD_KEY"), gold);
    EXPECT_FALSE(stored().has("SaveData"));
    // A very long text gets the ordinary refusal too.
    EXPECT_EQ(redeem(std::string(100'000, 'A')), "DC/CodeErrer");
}

}  // namespace
