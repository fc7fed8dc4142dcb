#include "engine/device/Device.h"
#include "engine/store/Preferences.h"
#include "engine/widgets/ScrollView.h"
#include "platform/Reported.h"
#include "platform/services/Publisher.h"
#include "profile/economy/SkinManager.h"
#include "screens/ScreenTest.h"
#include "screens/community/CommentDialogCtrl.h"
#include "screens/community/DiscordEntranceCtrl.h"
#include "screens/community/FeedbackDialogCtrl.h"
#include "screens/community/NoticeBoardCtrl.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

struct CommunityDialogsTest : testing::Test, ScreenTest {
    CommunityDialogsTest() {
        the<World>().load("Main");
        seconds(0.5f);
        reported.take();
    }
    ~CommunityDialogsTest() override { EXPECT_THAT(log, testing::IsEmpty()); }
    static bool hasCommented() {
        return the<Preferences>().getText("USER_SETTING_SAVE_DATA_KEY").find(R"("hasCommented":true)") !=
               std::string::npos;
    }
    static size_t open() { return find("Canvas/ToastUI")->childCount(); }

    Reported reported;
    const std::string toast = "Canvas/ToastUI/", who = " language_id=L_English level_id=L_0";
};

TEST_F(CommunityDialogsTest, TheBoardHoldsANoticeOfAnyLength) {
    const std::string scroll = toast + "NoticeBoard/panel/sheet/scroll";
    std::string notice;
    for (int i = 0; i < 400; ++i) notice += "Tea at five. ";
    for (const std::string& stored : {std::string(), notice}) {
        the<Preferences>().setText("notice.text", stored);
        NoticeBoardCtrl::Show();
        seconds(0.5f);
        const Text& detail = *find(scroll)->getBelow<Text>();
        EXPECT_THAT(detail.shown(), StartsWith(stored.empty() ? "No news" : stored));
        EXPECT_TRUE(detail.fits());
        EXPECT_EQ(Rect::boxOf(*find(scroll + "/content")).size().y > 2000, !stored.empty());
        tap(toast + "NoticeBoard/panel/answers/yes");
        EXPECT_EQ(open(), 0u);
    }
}

TEST_F(CommunityDialogsTest, WhoLikesTheGameIsAskedNoMore) {
    UI::Dialog::CommentDialogCtrl::show();
    seconds(0.5f);
    EXPECT_FALSE(hasCommented());
    tap(toast + "CommentDialog/panel/answers/yes");
    EXPECT_TRUE(hasCommented());
    EXPECT_EQ(open(), 0u);
    EXPECT_THAT(reported.events,
                ElementsAre("evaluation_show" + who, "evaluation_close" + who + " enter_type=E_1"));
}

TEST_F(CommunityDialogsTest, WhoDoesNotIsAskedWhyAndMayKeepItToHimself) {
    UI::Dialog::CommentDialogCtrl::show();
    seconds(0.5f);
    tap(toast + "CommentDialog/panel/answers/no");
    seconds(0.5f);
    tap(toast + "FeedbackDialog/panel/answers/no");
    EXPECT_TRUE(hasCommented());
    EXPECT_EQ(open(), 0u);
    EXPECT_THAT(reported.events,
                ElementsAre("evaluation_show" + who, "evaluation_close" + who + " enter_type=E_2",
                            "feedback_show" + who, "feedback_close" + who + " enter_type=E_1"));
}

TEST_F(CommunityDialogsTest, FeedbackNeedsFiveUnits) {
    const std::pair<const char*, bool> cases[] = {
        {"", false}, {"four", false}, {"很好玩啊", false}, {"fives", true}, {"😀😀!", true}};
    for (const auto& [words, isEnough] : cases) {
        if (!find(toast + "FeedbackDialog")) UI::Dialog::FeedbackDialogCtrl::show();
        seconds(5);  // the last notice goes
        reported.take();
        find(toast + "FeedbackDialog")->getBelow<TextField>()->setText(words);
        tap(toast + "FeedbackDialog/panel/answers/yes");
        EXPECT_EQ(sees(toast + "NoticeMessage"), !isEnough) << words;
        EXPECT_EQ(sees(toast + "FeedbackDialog"), !isEnough) << words;
        EXPECT_EQ(reported.take(),
                  std::vector<std::string>(isEnough, "feedback_close" + who + " enter_type=E_2"));
    }
}

TEST_F(CommunityDialogsTest, OfLongFeedbackThePartThatIsBeingWrittenIsSeen) {
    UI::Dialog::FeedbackDialogCtrl::show();
    seconds(0.5f);
    TextField& field = *find(toast + "FeedbackDialog")->getBelow<TextField>();
    const Text& label = *field.object().getBelow<Text>();
    field.edit();
    field.typed("First " + std::string(150, 'w') + " last");
    EXPECT_THAT(label.shown(), testing::EndsWith("ww last"));
    EXPECT_TRUE(label.fits());
    field.keyPressed("Home");
    seconds(0.1f);
    EXPECT_THAT(label.shown(), StartsWith("First ww"));
    EXPECT_TRUE(label.fits());
}

TEST_F(CommunityDialogsTest, TheClubInvitesStrangersAndLetsMembersIn) {
    auto& entrance = *find("Canvas/HomePage")->getBelow<DiscordEntranceCtrl>(Hidden::include);
    EXPECT_FALSE(entrance.object().isShown());
    the<Publisher>().clubInvite = "https://example.org/join";
    the<Publisher>().clubChannel = "https://example.org/kitchen";
    entrance.OnInit(5, 3);
    seconds(0.3f);
    const std::string& opened = the<Device>().openedLink;
    for (const char* answer : {"close", "join"}) {
        EXPECT_EQ(opened, "");
        tap(entrance.object());
        tap(toast + "DiscordDialog/panel/" + answer);
        EXPECT_EQ(open(), 0u);
    }
    EXPECT_EQ(opened, the<Publisher>().clubInvite);
    EXPECT_THAT(reported.take(),
                ElementsAre(StartsWith("main_dc_show"), StartsWith("main_dc_click"), HasSubstr("E_2"),
                            StartsWith("main_dc_click"), HasSubstr("E_1")));
    Skin::SkinManager::getInstance().unlockNewSkin(72);
    tap(entrance.object());
    EXPECT_EQ(opened, the<Publisher>().clubChannel);
    EXPECT_EQ(open(), 0u);
}

}  // namespace
