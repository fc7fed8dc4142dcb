#include "common/neighbours/UnansweredGameCentre.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"
#include "screens/ScreenTest.h"
#include "screens/dialogs/AntiAddictionDialogCtrl.h"

namespace {

struct DialogsTest : testing::Test, ScreenTest {};

TEST_F(DialogsTest, WhoAgreesToThePrivacyTermsIsAskedOnlyOnce) {
    std::string told;
    struct Store : UnansweredGameCentre {
        explicit Store(std::string& told) : told(told) {}
        void OnUserAgreed() override { told += find("Canvas/PrivacyDialog") ? "too early" : "agreed "; }
        void OnStartLogin() override { told += "login "; }
        std::string& told;
    };
    the<Neighbours>().gameCentre = std::make_unique<Store>(told);
    const std::string answers = "Canvas/PrivacyDialog/panel/answers/";

    the<World>().load("Guide");
    seconds(1);
    tap(answers + "yes");
    EXPECT_EQ(told, "agreed login ");
    EXPECT_TRUE(sees("Canvas/start/go"));
    the<World>().load("Guide");
    seconds(1);
    EXPECT_FALSE(sees("Canvas/PrivacyDialog"));
}

TEST_F(DialogsTest, WhoRefusesThemLeaves) {
    the<World>().load("Guide");
    seconds(1);
    EXPECT_FALSE(app->quitting);
    tap("Canvas/PrivacyDialog/panel/answers/no");
    EXPECT_TRUE(app->quitting);
}

TEST_F(DialogsTest, ALegalNameNeedsANumber) {
    instantiate(resources().prefab("Prefabs/UI/Canvas"));
    AntiAddictionDialogCtrl::show();
    seconds(0.5f);
    const std::string panel = "Canvas/ToastUI/AntiAddictionDialog/panel/";
    const std::pair<const char*, const char*> missing[] = {{"name", "This name"}, {"number", "The number"}};
    for (const auto& [field, notice] : missing) {
        tap(panel + "answers/yes");
        ASSERT_EQ(find("Canvas/ToastUI")->childCount(), 2u);
        EXPECT_TRUE(find("Canvas/ToastUI/NoticeMessage")->getBelow<Text>()->shown().starts_with(notice));
        seconds(1.1f);
        find(panel + field)->get<TextField>()->setText("1234");
    }
    tap(panel + "answers/yes");
    EXPECT_EQ(find("Canvas/ToastUI")->childCount(), 1u) << "it stays open and says nothing";
    tap(panel + "answers/no");
    EXPECT_EQ(find("Canvas/ToastUI")->childCount(), 0u);
}

}  // namespace
