#include "common/players/Thumbs.h"
#include "engine/device/Device.h"
#include "engine/store/Preferences.h"
#include "engine/widgets/TextField.h"
#include "match/effects/ThingPicture.h"
#include "profile/economy/SkinManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/PlayerDataManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/AtHomeTest.h"
#include "screens/collections/IconItem.h"
#include "screens/framework/UIHandler.h"

#include <SDL2/SDL.h>

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

struct ProfileScreensTest : AtHomeTest {
    void open() {
        tap("Canvas/HomePage/safe/profile");
        seconds(0.5f);
    }
    void logIn() {
        find(view)->find("panel/me/account")->show();
        tap(me + "account/in");
    }
    static std::string storedSettings() { return the<Preferences>().getText("USER_SETTING_SAVE_DATA_KEY"); }

    Thumbs thumbs{*app};
    UserDataManager& profile = UserDataManager::GetInstance();
    const std::string view = mid + "PlayerDataView", me = view + "/panel/me/",
                      record = view + "/panel/record/", close = view + "/panel/close",
                      faces = mid + "PlayerIconChangeView/panel/";
};

TEST_F(ProfileScreensTest, ANameIsMaskedCutAndKept) {
    open();
    EXPECT_FALSE(sees(me + "account"));
    thumbs.write(me + "name", "Sir fuck Crumb");
    for (const char letter : std::string("alot of Tea")) the<Input>().type({letter});
    seconds(0.1f);
    tap(me + "copy");
    EXPECT_THAT(storedSettings(), HasSubstr(R"("name":"Sir * Crumbalo")"));
    EXPECT_EQ(the<Device>().clipboard(), PlayerDataManager::GetInstance().EncryptPlayerDataID());
    tap(close);
    EXPECT_THAT(events(), ElementsAre("data_show", "id_copy", "data_close"));
}

TEST_F(ProfileScreensTest, ANewcomerWhoGivesNoNameKeepsHis) {
    const std::string prompt = mid + "PlayerNameView/panel/", given = profile.settingSaveData->name;
    for (const auto& [typed, kept] :
         {std::pair<std::string, std::string>{"", given}, {"     ", given}, {" Ann ", "Ann"}}) {
        UIHandler::ShowPlayerNameView();
        seconds(0.5f);
        EXPECT_EQ(textAt(prompt + "name"), given);
        thumbs.write(prompt + "name", typed);
        tap(prompt + "answers/yes");
        EXPECT_EQ(profile.settingSaveData->name, kept);
        EXPECT_THAT(events(), ElementsAre("nickname_show", "nickname_close"));
    }
}

TEST_F(ProfileScreensTest, WhoHasKeysWritesHisNameWithOrWithoutAClick) {
    const std::string prompt = mid + "PlayerNameView/panel/";
    for (const bool clicks : {false, true}) {
        UIHandler::ShowPlayerNameView();
        seconds(0.5f);
        if (clicks) tap(prompt + "name");
        the<Input>().type(clicks ? "Ann" : "Bo");
        tap(prompt + "answers/yes");
        EXPECT_EQ(profile.settingSaveData->name, clicks ? "Ann" : "Bo");
    }
    SDL_Event finger{};
    for (const uint32_t type : {SDL_FINGERDOWN, SDL_FINGERUP}) {
        finger.type = type;
        the<Input>().handle(finger);
    }
    UIHandler::ShowPlayerNameView();
    seconds(0.5f);
    EXPECT_FALSE(find(prompt + "name")->get<TextField>()->isEdited()) << "a phone's keyboard would cover it";
}

TEST_F(ProfileScreensTest, EnterPressesTheButtonBesideTheField) {
    UIHandler::ShowPlayerNameView();
    seconds(0.5f);
    thumbs.write(mid + "PlayerNameView/panel/name", "Bo");
    the<Input>().press("Return");
    seconds(0.3f);
    EXPECT_FALSE(sees(mid + "PlayerNameView"));
    EXPECT_EQ(profile.settingSaveData->name, "Bo");
    open();
    const int gold = profile.gold;
    thumbs.write(me + "code", "LASTBISCUIT");
    the<Input>().press("Return");
    seconds(0.5f);
    EXPECT_EQ(profile.gold, gold + 300);
}

TEST_F(ProfileScreensTest, OnlyTheFaceOfAnOwnedSuitBecomesThePlayersAndOnlyWhenSaved) {
    Skin::SkinManager& suits = Skin::SkinManager::getInstance();
    suits.unlockNewSkin(7);
    open();
    const auto choose = [&](bool isOwned, const char* then) {
        tap(me + "portrait");
        seconds(0.5f);
        const std::vector<IconItem*> icons = find(faces + "scroll")->allBelow<IconItem>();
        const auto isSeven = [](const IconItem* icon) { return icon->index() == 7; };
        tap((isOwned ? *std::ranges::find_if(icons, isSeven) : icons.at(suits.getUnlockSkinList().size()))
                ->object());
        tap(faces + then);
        seconds(3);
        return profile.settingSaveData->iconid;
    };
    EXPECT_EQ(choose(false, "save"), 46);
    EXPECT_EQ(choose(true, "close"), 46);
    EXPECT_EQ(choose(true, "save"), 7);
    EXPECT_THAT(storedSettings(), HasSubstr(R"("iconid":7)"));
    for (const std::string& shown : {me + "portrait/face", std::string("Canvas/HomePage/safe/profile/icon")})
        EXPECT_EQ(find(shown)->get<ThingPicture>()->picture, suits.getSkinIconSprite(7));
    EXPECT_EQ(std::ranges::count(events(), "profile_close"), 3);
}

TEST_F(ProfileScreensTest, ACodePaysOnce) {
    open();
    const std::pair<const char*, const char*> tries[] = {{"", "Type a code"},
                                                         {"lastbiscuit", "do not know"},
                                                         {" LASTBISCUIT ", nullptr},
                                                         {"LASTBISCUIT", "used up"}};
    for (const auto& [code, notice] : tries) {
        const int gold = profile.gold;
        thumbs.write(me + "code", code);
        tap(me + (*code ? "redeem/ready" : "redeem/empty"));
        EXPECT_EQ(profile.gold - gold, notice ? 0 : 300) << code;
        EXPECT_EQ(find(me + "code")->get<TextField>()->text(), notice ? code : "") << "he may correct it";
        if (notice) EXPECT_THAT(textAt(toast + "NoticeMessage"), HasSubstr(notice));
        else thumbs.tap(mid + "LevelPassRewardView/panel/take");
        seconds(4);
    }
}

TEST_F(ProfileScreensTest, TheRecordTellsHowFarHeHasCome) {
    const struct {
        int grade, points;
        const char *last, *now;
        float bar;
        bool isAtTop;
    } cases[] = {{0, 0, "0", "1", 0.2175f, false}, {3, 9'999'999, "2", "3", 0.7775f, true}};
    for (const auto& c : cases) {
        auto& grade = Game::PlayerGradeManager::GetInstance();
        grade.SetLevel(c.grade);
        grade.OnUpgrade(grade.upradeExp() / 2 - grade.Exp());
        profile.rankPoint = c.points;
        profile.KillHardAiNum = 12;
        Rank::RankManager::getInstance().Refresh();
        open();
        EXPECT_EQ(textAt(record + "grade/bar/last"), c.last);
        EXPECT_EQ(textAt(record + "grade/bar/now"), c.now);
        EXPECT_NEAR(find(record + "grade/bar/fill")->get<Image>()->fill, c.bar, 0.02f);
        EXPECT_EQ(sees(record + "rank/top"), c.isAtTop);
        EXPECT_EQ(sees(record + "rank/stars/1/full"), !c.isAtTop);
        EXPECT_FALSE(sees(record + "rank/stars/2/full"));
        EXPECT_THAT(textAt(record + "weapons/count"), testing::StartsWith("12/"));
        EXPECT_EQ(textAt(record + "campaign/chapter"), "Chapter 1");
        EXPECT_EQ(textAt(record + "computer/hard"), "12");
        tap(close);
    }
}

TEST_F(ProfileScreensTest, TheRecordNamesTheChosenChapterUnlessItIsLocked) {
    profile.levelSaveData->unlockChapterList = {1, 2};
    for (const auto& [chosen, named] : {std::pair(2, "Chapter 2"), std::pair(9, "Chapter 3")}) {
        profile.settingSaveData->levelDuelData.chapterId = chosen;
        open();
        EXPECT_EQ(textAt(record + "campaign/chapter"), named);
        tap(close);
    }
}

TEST_F(ProfileScreensTest, ALoginLocksTheViewUntilItFailsOrIsCancelled) {
    for (const bool isCancelled : {false, true}) {
        open();
        logIn();
        tap(close);
        ASSERT_TRUE(sees(view));
        if (isCancelled) account.cancelled();
        else account.result(false);
        for (const char* button : {"save", "delete"}) tap(me + "account/" + button);
        tap(close);
        EXPECT_FALSE(sees(view));
    }
    EXPECT_EQ(the<Unanswered>().count("DeletCould"), 0u);
    EXPECT_THAT(events(), Contains("login_click"));
}

TEST_F(ProfileScreensTest, ALoginBringsTheOtherProfileAlsoWhenTheViewIsGone) {
    open();
    logIn();
    account.isSignedIn = true;
    account.result(true);
    the<Preferences>().setInt("TROPHYNUM_KEY", 41);
    account.loaded();
    EXPECT_EQ(textAt(record + "campaign/trophies"), "41");
    EXPECT_EQ(textAt(me + "account/state"), "Connected");
    tap(me + "account/delete");
    EXPECT_EQ(the<Unanswered>().count("DeletCould"), 1u);
    tap(me + "account/out");
    EXPECT_EQ(textAt(me + "account/state"), "Not connected");
    EXPECT_THAT(events(), Contains("logout_click"));

    tap(close);
    the<Preferences>().setInt("USER_GOLD_KEY", 900);
    account.result(true);
    account.loaded();
    account.signedOut();
    EXPECT_EQ(textAt("Canvas/HomePage/safe/toolbar/gold"), "900");
}

}  // namespace
