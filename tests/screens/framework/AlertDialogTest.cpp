#include "screens/framework/AlertDialog.h"
#include "engine/device/Device.h"
#include "engine/widgets/DropDown.h"
#include "engine/widgets/WidgetCanvas.h"
#include "screens/ScreenTest.h"

namespace {

using Select = AlertDialog::AlertSelect;

struct AlertDialogTest : testing::Test, ScreenTest {
    Object& canvas = *instantiate(resources().prefab("Prefabs/UI/Canvas"));
    std::vector<Select> answers;

    AlertDialog& ask() {
        AlertDialog& question = *AlertDialog::Load();
        question.init("UI/QuitOrNot", "UI/NotSave", "", "UI/Quit");
        question.alertEvent.add(&canvas, [this](Select answer) { answers.push_back(answer); });
        seconds(0.5f);
        return question;
    }
};

TEST_F(AlertDialogTest, TheGameWaitsForTheAnswer) {
    const std::pair<const char*, Select> cases[] = {{"panel/answers/yes", Select::Yes},
                                                    {"panel/answers/no", Select::No}};
    for (const auto& [button, answer] : cases) {
        ask();
        EXPECT_TRUE(the<Clock>().stopped());
        tap(std::string("Canvas/ToastUI/AlertDialog/") + button);
        EXPECT_EQ(answers.back(), answer);
        EXPECT_FALSE(the<Clock>().stopped());
        EXPECT_FALSE(find("Canvas/ToastUI/AlertDialog"));
    }
    EXPECT_EQ(answers.size(), 2u);
}

TEST_F(AlertDialogTest, YesCanBeRefused) {
    bool allowed = false;
    ask().yesCondition = [&] { return allowed; };
    tap("Canvas/ToastUI/AlertDialog/panel/answers/yes");
    EXPECT_TRUE(answers.empty());
    allowed = true;
    tap("Canvas/ToastUI/AlertDialog/panel/answers/yes");
    EXPECT_EQ(answers, std::vector{Select::Yes});
}

TEST_F(AlertDialogTest, WithoutAConnectionItStaysUntilThereIsOne) {
    AlertDialog::NetworkChecker();
    EXPECT_FALSE(find("Canvas/ToastUI/AlertDialog"));
    for (const Reachability reach : {Reachability::none, Reachability::carrier}) {
        the<Device>().reachability = reach;
        AlertDialog::NetworkChecker();
        seconds(0.5f);
        tap("Canvas/ToastUI/AlertDialog/panel/answers/yes");
        EXPECT_EQ(find("Canvas/ToastUI/AlertDialog") != nullptr, reach == Reachability::none);
    }
}

TEST_F(AlertDialogTest, LiesAboveAnOpenListAndClosesIt) {
    Object& page = *instantiate(resources().prefab("Prefabs/UI/PlayerShow"), &canvas);
    DropDown& level = *page.find("place/level")->get<DropDown>();
    level.object().show();
    level.open();
    const Object& lists = *level.object().find("list");
    EXPECT_LT(lists.get<WidgetCanvas>()->order, find("Canvas/MidUI")->get<WidgetCanvas>()->order);
    ask();
    EXPECT_FALSE(level.isOpen());
}

TEST_F(AlertDialogTest, OnlyTheLastQuestionIsOpen) {
    ask();
    ask();
    EXPECT_EQ(find("Canvas/ToastUI")->childCount(), 1u);
    EXPECT_TRUE(answers.empty());
    tap("Canvas/ToastUI/AlertDialog/panel/answers/no");
    EXPECT_EQ(answers.size(), 1u);
    EXPECT_FALSE(the<Clock>().stopped());
}

}  // namespace
