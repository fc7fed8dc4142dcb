#include "engine/time/WallClock.h"
#include "profile/progression/DailyTaskManager.h"
#include "screens/PrizesTest.h"

namespace {

using DailyTaskItemTest = PrizesTest;

TEST_F(DailyTaskItemTest, AsksBeforeWinsAreLostAndBeginsAnewAtMidnight) {
    DailyTaskManager& tasks = DailyTaskManager::GetInstance();
    tasks.curTaskFinishCount = 1;
    tasks.refreshCount = 1;
    page("Prefabs/UI/Modes/DailyTask");
    tap("Canvas/task/another");
    EXPECT_EQ(*tasks.curTaskFinishCount, 1);
    tap("Canvas/ToastUI/DailyTaskRefreshDialog/panel/answers/yes");
    EXPECT_EQ(*tasks.curTaskFinishCount, 0);
    EXPECT_FALSE(sees("Canvas/task/another"));

    the<WallClock>().set(the<WallClock>().local().midnight().plusDays(1).plusSeconds(-2));
    seconds(0.5f);
    EXPECT_EQ(text("Canvas/task/time"), "0:00:01");
    seconds(2);
    EXPECT_EQ(text("Canvas/task/time"), "23:59:59");
    EXPECT_EQ(text("Canvas/task/another/count/label"), "3");
}

TEST_F(DailyTaskItemTest, ADoubleClickDrawsOneOtherTask) {
    DailyTaskManager& tasks = DailyTaskManager::GetInstance();
    page("Prefabs/UI/Modes/DailyTask");
    seconds(0.1f);
    const Object& button = *find("Canvas/task/another");
    const Vec2 place = button.toWorld(Rect::boxOf(button).center());
    int left = tasks.refreshCount;
    for (const float between : {0.1f, 0.25f, 0.4f}) {
        for (int click = 0; click < 2; ++click) {
            the<Input>().down(1, place);
            the<Input>().up(1);
            seconds(between);
        }
        seconds(1);
        EXPECT_EQ(*tasks.refreshCount, --left) << between;
    }
}

TEST_F(DailyTaskItemTest, AFinishedTaskIsStampedAndCannotBeChanged) {
    DailyTaskManager::GetInstance().Init();
    DailyTaskManager::GetInstance().taskFinsh = true;
    page("Prefabs/UI/Modes/DailyTask");
    seconds(0.1f);
    EXPECT_TRUE(sees("Canvas/task/done"));
    EXPECT_FALSE(sees("Canvas/task/another"));
    EXPECT_TRUE(find("Canvas/task/ground")->get<Image>()->grey);
}

}  // namespace
