#include "common/TestApp.h"
#include "common/neighbours/UnansweredAnalytics.h"
#include "common/turnAway.h"
#include "engine/physics/Body.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Text.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/tutorial/GameBegin.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

namespace {

struct Reports : UnansweredAnalytics {
    void onEvent(const std::string& eventId, const Parameters& parameters) override {
        std::string all = eventId;
        for (const auto& [name, value] : parameters)
            if (name != "newuser") all += " " + value;
        // Whether a blow lands before the skill is used is up to chance.
        if (eventId.starts_with("guid_") && eventId != "guid_3_hit") events.push_back(all);
    }
    std::vector<std::string> events;
};

// Somebody who plays for the first time and has nothing but two thumbs.
struct Newcomer : TestApp {
    Reports* reports = new Reports;

    explicit Newcomer(const std::string& scene = "Start") {
        the<Neighbours>().analytics.reset(reports);
        the<World>().load(scene);
        seconds(0.1f);
    }
    void seconds(float s) const {
        for (int i = 0; i < s * 60; ++i) app->frame(1 / 60.0f);
    }
    template <class Is> bool until(Is is, float atMost) const {
        for (int i = 0; i < atMost * 60 && !is(); ++i) app->frame(1 / 60.0f);
        return is();
    }
    static const Object* seen(const std::string& path) { return the<World>().find("Canvas/" + path); }
    bool sees(const std::string& path, float atMost) const {
        return until([&] { return seen(path) != nullptr; }, atMost);
    }
    void tap(const std::string& path) const {
        const Object* button = seen(path);
        ASSERT_TRUE(button) << path;
        the<Input>().down(9, button->position2());
        the<Input>().up(9);
        seconds(0.1f);
    }
    void agree() const {
        if (seen("PrivacyDialog")) tap("PrivacyDialog/panel/answers/yes");
    }
    void begin(const std::string& controls) {
        agree();
        stick = controls == "right" ? "controls/right/ring" : "controls/left/ring";
        tap("start/go");
        seconds(0.5f);
        tap("ToastUI/ControlModeDialog/root/panel/choices/" + controls);
        seconds(0.6f);  // until the question is gone
    }
    void push(Vec2 way, float s) const {
        const Vec2 middle = seen(stick)->position2();
        the<Input>().down(1, middle);
        the<Input>().move(1, middle + way.normalized() * 70);
        seconds(s);
        the<Input>().up(1);
        seconds(0.1f);
    }
    static GamingPlayerManager& fighters() {
        return *Guide::GameBegin::GetInstance()->object().get<GamingPlayerManager>();
    }
    static Vec2 place(size_t fighter) {
        return fighters().playerRoots.at(fighter)->tranBodyUpper->position2();
    }

    std::string stick;
};

class EachControls : public testing::TestWithParam<const char*> {};

}  // namespace

TEST_P(EachControls, LeadFromTheFirstPictureToTheHomeScene) {
    const std::string controls = GetParam();
    const bool buttons = controls == "both";
    Newcomer player;
    ASSERT_TRUE(player.sees("start/go", 5));
    player.begin(controls);
    EXPECT_EQ(player.seen("controls/left") != nullptr, controls != "right");
    EXPECT_EQ(player.seen("controls/right") != nullptr, controls == "right");
    EXPECT_EQ(player.seen("controls/buttons") != nullptr, buttons);
    EXPECT_TRUE(player.seen("walk"));
    player.push({1, 0}, 2.2f);
    ASSERT_TRUE(player.seen(buttons ? "jump button" : "jump"));
    if (buttons) player.tap("controls/buttons/jump");
    else player.push({0, 1}, 1.5f);
    ASSERT_TRUE(player.sees("skill", 3));
    for (int i = 0; i < 100 && !player.seen("end"); ++i) {
        player.push(player.place(1) - player.place(0), 1);
        if (buttons && !player.seen("end")) player.tap("controls/buttons/skill");
    }
    ASSERT_TRUE(player.seen("end"));
    EXPECT_EQ(UserDataManager::GetInstance().Guide, 1) << "also for whoever closes the game now";
    player.seconds(1);
    player.tap("end/home");
    EXPECT_EQ(the<World>().scene(), "Main");
    EXPECT_EQ(UserDataManager::GetInstance().Guide, 1);
    EXPECT_THAT(player.reports->events, testing::ElementsAre("guid_show", "guid_start", "guid_1_click",
                                                             "guid_1_finish", "guid_2_click", "guid_2_finish",
                                                             "guid_3_click", "guid_3_finish", "guid_finish"));
    EXPECT_THAT(player.log, testing::IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(GuideTest, EachControls, testing::Values("left", "right", "both"));

TEST(GuideTest, TheWordsNameTheKeysThatAreSeen) {
    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"left", "stick (WASD)", "stick (WASD)", "stick (WASD) down for a shield"},
        {"right", "stick (↑←↓→)", "stick (↑←↓→)", "stick (↑←↓→) down for a shield"},
        {"both", "button (K)", "skill (J)", "tap the shield (L)"}};
    for (const auto& [controls, jump, fight, shield] : cases) {
        Newcomer player("Guide");
        const auto words = [](const std::string& instruction) {
            return Newcomer::seen(instruction)->getBelow<Text>()->shown();
        };
        player.begin(controls);
        player.push({1, 0}, 2.2f);
        const bool buttons = controls == std::string("both");
        EXPECT_THAT(words(buttons ? "jump button" : "jump"), testing::HasSubstr(jump));
        if (buttons) player.tap("controls/buttons/jump");
        else player.push({0, 1}, 1.5f);
        ASSERT_TRUE(player.sees("skill", 3));
        EXPECT_THAT(words("skill"),
                    testing::AllOf(testing::HasSubstr(fight), testing::HasSubstr("lies down")));
        player.fighters().playerRoots[1]->barre->SetHp(0);
        ASSERT_TRUE(player.sees("end", 1));
        EXPECT_THAT(words("end/words/shield"), testing::HasSubstr(shield));
    }
}

TEST(GuideTest, ItWaitsForWhoLooksIntoAnotherWindow) {
    Newcomer player("Guide");
    const auto stands = [&player](bool away) {
        turnAway(away);
        player.seconds(0.1f);
        return the<Clock>().stopped();
    };
    EXPECT_TRUE(stands(true) && stands(false)) << "he still has to begin";
    player.begin("left");
    EXPECT_TRUE(stands(true));
    EXPECT_FALSE(stands(false));
}

TEST(GuideTest, WalkingCountsInAllAndOnlyToTheRight) {
    Newcomer player("Guide");
    player.begin("left");
    player.push({-1, 0}, 3);
    player.push({1, 0}, 1.2f);
    EXPECT_FALSE(player.seen("jump"));
    player.push({1, 0}, 0.9f);
    EXPECT_TRUE(player.seen("jump"));
}

TEST(GuideTest, WhoLeavesIsNotAskedAgain) {
    const std::pair<int, const char*> cases[] = {
        {0, "guid_skip"}, {1, "guid_quit e_1"}, {2, "guid_quit e_2"}, {3, "guid_quit e_3"}};
    for (const auto& [step, reported] : cases) {
        Newcomer player("Guide");
        player.agree();
        if (step > 0) player.begin("right");
        if (step > 1) player.push({1, 0}, 2.2f);
        if (step > 2) {
            player.push({0, 1}, 1);
            ASSERT_TRUE(player.sees("skill", 3));
        }
        player.tap(step ? "progress/leave" : "start/skip");
        EXPECT_EQ(player.reports->events.back(), reported);
        EXPECT_EQ(the<World>().scene(), "Main");
        EXPECT_EQ(UserDataManager::GetInstance().Guide, 1);
        EXPECT_FALSE(the<Clock>().stopped());
    }
}

TEST(GuideTest, TheOpponentFindsRoomAndHardlyHurts) {
    Newcomer player("Guide");
    player.begin("left");
    const Vec2 his = player.place(1);
    player.push({1, 0}, 2.2f);
    player.push({0, 1}, 1);
    player.fighters().playerRoots[0]->corpsDeAutreStick->teleportGroup(his);
    ASSERT_TRUE(player.sees("skill", 3));
    player.seconds(0.1f);
    EXPECT_GT(distance(player.place(0), player.place(1)), 5);
    const auto blows = player.fighters().playerRoots[1]->object().allBelow<CollisionWeapon>(Hidden::include);
    ASSERT_FALSE(blows.empty());
    for (const CollisionWeapon* it : blows) EXPECT_EQ(it->DAMAGE, 0.0005f);
    player.fighters().playerRoots[0]->barre->SetHp(-1);
    player.seconds(1);
    EXPECT_TRUE(player.fighters().playerRoots[0]->object().isShown()) << "nobody loses here";
    EXPECT_FALSE(player.seen("end"));
}

TEST(GuideTest, AgainBeginsFromTheStart) {
    Newcomer player("Guide");
    player.begin("left");
    player.push({1, 0}, 2.2f);
    player.push({0, 1}, 1);
    ASSERT_TRUE(player.sees("skill", 3));
    player.fighters().playerRoots[1]->barre->SetHp(0);
    player.seconds(1);
    player.tap("end/again");
    EXPECT_EQ(player.reports->events[player.reports->events.size() - 2], "guid_retry C_1");
    EXPECT_TRUE(player.seen("start/go"));
    EXPECT_TRUE(the<Clock>().stopped());
    player.begin("right");
    EXPECT_TRUE(player.seen("walk"));
    EXPECT_THAT(player.log, testing::IsEmpty());
}
