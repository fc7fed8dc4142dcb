#include "common/players/Journey.h"
#include "app/Services.h"
#include "common/TestApp.h"
#include "common/players/PrizeEvening.h"
#include "engine/object/World.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/GameBegin.h"
#include "profile/progression/DailyTaskManager.h"

#include <gmock/gmock.h>

namespace {

// Its reward then lies over the result page.
void winRoundAndDailyTask() {
    constexpr int twoWinsWithTheBat = 3;
    DailyTaskManager& task = DailyTaskManager::GetInstance();
    task.curTaskID = twoWinsWithTheBat;
    task.curTaskFinishCount = 1;
    GameBegin::GetInstance()->object().get<GamingPlayerManager>()->playerRoots.at(1)->barre->SetHp(0);
}

}  // namespace

// From the first launch to a bought weapon and a suit won by videos, with two thumbs; `tools/journey` takes
// its pictures.
TEST(JourneyTest, ANewcomersFirstEveningHasNoDeadEnd) {
    TestApp app;
    startServices();
    the<World>().load("Start");
    std::vector<std::string> pages;
    Journey journey(*app.app, [&](const std::string& page) {
        pages.push_back(page);
        if (page == "first round") winRoundAndDailyTask();
    });
    ASSERT_NO_THROW(journey.play()) << "after " << pages.back();
    EXPECT_EQ(pages.back(), "home again");
    EXPECT_THAT(pages, testing::Contains("task done"));
    EXPECT_THAT(app.log, testing::IsEmpty());
}

TEST(JourneyTest, AnEveningOfPrizesHasNoDeadEnd) {
    TestApp app;
    startServices();
    std::string last;
    PrizeEvening evening(*app.app, [&](const std::string& page) { last = page; });
    ASSERT_NO_THROW(evening.play()) << "after " << last;
    EXPECT_THAT(app.log, testing::IsEmpty());
}
