#include "profile/economy/StoreGiftManager.h"

#include "engine/time/WallClock.h"
#include "profile/ProfileTest.h"
#include "profile/economy/StoreGiftTimer.h"

namespace {

class StoreGiftManagerTest : public ProfileTest {};

TEST_F(StoreGiftManagerTest, TheOfferForNewPlayersEndsAfterThreeDays) {
    const DateTime now(2025, 3, 5, 10), end(2025, 3, 8);
    const struct {
        std::string stored;
        int64_t end;
    } cases[] = {{"", end.ticks()},
                 {"later", end.ticks()},
                 {std::to_string(now.ticks() + 1), now.ticks() + 1},
                 {std::to_string(now.ticks()), 0}};
    for (const auto& c : cases) {
        stored().setText("NEW_USER_GIFT_TIME_KEY", c.stored);
        startAgain();
        the<WallClock>().set(now.plusSeconds(-3600), 1);
        EXPECT_EQ(StoreGiftManager::GetInstance().newUserEndTime, c.end) << c.stored;
        for (const StoreGiftType type : {StoreGiftType::NoAds, StoreGiftType::NewUser})
            EXPECT_FALSE(StoreGiftManager::GetInstance().IsStoreGiftShow(type));
    }
}

TEST(StoreGiftTimerTest, TheLabelCountsDownAndHides) {
    const TestApp game(std::vector<TestApp::File>{
        {"Prefabs/Offer.json", R"({"components": {"StoreGiftTimer": {"_txtTime": "label"}},
                                   "children": [{"name": "label", "components": {"Rect": {}, "Text": {}}}]})"}});
    const Object& offer = *instantiate(resources().prefab("Prefabs/Offer"));
    const Object& label = *offer.child(0);
    offer.get<StoreGiftTimer>()->SetEndTime(the<WallClock>().local().plusSeconds(3).ticks());
    std::string seen;
    for (int i = 0; i < 10; ++i) {
        for (int frame = 0; frame < 2; ++frame) game.app->frame(0.25f);
        if (label.isShown()) seen += label.get<Text>()->shown() + ' ';
    }
    EXPECT_EQ(seen, " 0:00:02 0:00:02 0:00:01 0:00:01 0:00:00 0:00:00 ");
}

TEST(StoreGiftTimerTest, HoursCountOn) {
    const std::pair<int64_t, const char*> cases[] = {
        {59, "0:00:59"}, {93784, "26:03:04"}, {360000, "100:00:00"}, {3599, "0:59:59"}};
    for (const auto& [seconds, text] : cases)
        EXPECT_EQ(StoreGiftTimer::GetTimeString(seconds * DateTime::second), text);
}

}  // namespace
