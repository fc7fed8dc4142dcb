#include "common/neighbours/UnansweredCloud.h"
#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/ProfileTest.h"
#include "profile/store/AESManager.h"
#include "profile/store/PlayerDataBase.h"
#include "profile/store/PlayerDataManager.h"
#include "profile/store/PlayerManager.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

namespace {

using testing::MatchesRegex;

// A game that was built with this key, or without one.
class PlayerTest : public ProfileTest {
protected:
    void startWithKey(const std::string& key) { startWith({{"Configs/vesk.bin", key}}); }
    static void loginAt(DateTime utc, double hoursAhead = 0) {
        the<WallClock>().set(utc, hoursAhead);
        PlayerNameSpace::PlayerManager::getInstance().login();
    }
};

TEST_F(PlayerTest, TheIdIsDrawnOnce) {
    startWithKey("0123456789abcdef0123456789abcdef0123456789abcdef");
    const std::string id = PlayerDataManager::GetInstance().PlayerDataID();
    const std::string code = PlayerDataManager::GetInstance().EncryptPlayerDataID();
    EXPECT_THAT(id, MatchesRegex("Player[1-9][0-9]{7}"));
    EXPECT_EQ(AESManager::GetInstance().AESDecrypt(code), id);
    EXPECT_EQ(stored().getText("OriginalPlayerIDKey"), id);
    EXPECT_EQ(stored().getText("EncryptPlayerIDKey"), code);
    startAgain();
    EXPECT_EQ(PlayerDataManager::GetInstance().PlayerDataID(), id);
    EXPECT_EQ(PlayerDataManager::GetInstance().EncryptPlayerDataID(), code);
}

TEST_F(PlayerTest, AShortKeyIsNoneAndTheCodeComesWithALaterBuild) {
    startWithKey("0123456789abcdef0123456789abcdef0123456789abcde");
    const std::string id = PlayerDataManager::GetInstance().PlayerDataID();
    EXPECT_THAT(id, MatchesRegex("Player[1-9][0-9]{7}"));
    EXPECT_EQ(PlayerDataManager::GetInstance().EncryptPlayerDataID(), "");
    EXPECT_FALSE(stored().has("EncryptPlayerIDKey"));
    EXPECT_FALSE(AESManager::GetInstance().AESEncrypt("text"));
    startWithKey("0123456789abcdef0123456789abcdef0123456789abcdef");
    EXPECT_EQ(AESManager::GetInstance().AESDecrypt(PlayerDataManager::GetInstance().EncryptPlayerDataID()),
              id);
}

TEST_F(PlayerTest, DaysCountByThePlayersClock) {
    const Saved<PlayerNameSpace::LoginSaveData>& logins = UserDataManager::GetInstance().loginSaveData;
    loginAt({2025, 3, 5, 20});
    EXPECT_EQ(logins->loginDays, 1);
    loginAt({2025, 3, 5, 23, 59});
    EXPECT_EQ(logins->loginDays, 1);
    loginAt({2025, 3, 6, 0, 1});
    EXPECT_EQ(logins->loginDays, 2);
    EXPECT_EQ(logins->loginTime - logins->lastLoginTime, 120'000);
    loginAt({2025, 3, 4});
    EXPECT_EQ(logins->loginDays, 2) << "the clock was set back";
    loginAt({2025, 3, 4, 22}, 3);
    EXPECT_EQ(logins->loginDays, 3) << "it is after midnight where the player is";
    EXPECT_EQ(stored().getText("USER_LOGIN_SAVE_DATA_KEY"),
              R"({"lastLoginTime":1741046400000,"loginTime":1741125600000,"loginDays":3})");
}

struct SignedIn : UnansweredCloud {
    bool Authenticated() override { return true; }
    void SaveToCloud(const std::string& snapshot) override { saved = snapshot; }
    std::string saved;
};

TEST_F(PlayerTest, ProgressGoesToAnAccountOnlyWhenSomebodyIsSignedIn) {
    the<WallClock>().set({2001, 9, 9, 1, 46, 40});
    PlayerDataBase::Instance().SaveToCould();
    EXPECT_EQ(stored().getInt("TIMESTAMP_KEY"), 1'000'000'000);
    EXPECT_EQ(asked("SaveToCloud"), 0);

    UserDataManager& profile = UserDataManager::GetInstance();
    profile.settingSaveData->name = "Ann";
    profile.levelSaveData->unlockChapterList = {1, 2};
    stored().setText("player.weapons", "1,5");
    auto account = std::make_unique<SignedIn>();
    const SignedIn& seen = *account;
    the<Neighbours>().cloud = std::move(account);
    profile.UnlockSkins = {0, 7};
    EXPECT_EQ(
        seen.saved,
        R"({"_level":0,"_exp":0,"_LevelPassReceive":"","_LevelPassAdvancedReceive":"","_gold":15,)"
        R"("_unLockWeapon":"1,5","_unLockSkin":"0@7","_survival":0,"_rank":0,"_nickName":"Ann","_iconid":46,)"
        R"("_killEasyAiNum":0,"_killNormalAiNum":0,"_killHardAiNum":0,"_remedname":"","_playerdataID":"",)"
        R"("_timestamp":1000000000,"_trophyNum":0,"_maxUnlockChapter":2})");

    the<WallClock>().set({2038, 2, 1});
    EXPECT_EQ(PlayerDataBase::Instance().GetTimestamp(), 0);
}

}  // namespace
