#include "common/TestApp.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Painter.h"
#include "engine/store/Preferences.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"
#include "engine/widgets/WidgetCanvas.h"
#include "match/controls/DualJoystickTouchContoller.h"
#include "match/controls/Joystick.h"
#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/effects/ThingPicture.h"

#include <gtest/gtest.h>

namespace {

struct ControlsTest : testing::Test {
    TestApp app;
    Object* controls = nullptr;
    Input& input = the<Input>();
    float frameTime = 1 / 60.0f;

    ControlsTest() { open(); }
    void open() {
        if (controls) controls->parent()->destroy();
        Object& canvas = Object::make("Canvas");
        canvas.add<WidgetCanvas>();
        controls = instantiate(resources().prefab("Prefabs/Duel/Controls"), &canvas);
        frame();
    }
    void frame() { app.app->frame(frameTime); }
    Joystick& left() { return *controls->find("left")->get<Joystick>(); }
    Joystick& right() { return *controls->find("right")->get<Joystick>(); }
    Object& ring(const Joystick& stick) { return *stick.object().find("ring"); }
    Vec2 knob(const Joystick& stick) {
        return stick.object().find("knob")->position2() - ring(stick).position2();
    }
    static Vec2 direction(const Joystick& stick) { return Vec2(stick.GetInputDirection()).normalized(); }
};

void expectNear(Vec2 is, Vec2 wanted, float by = 0.02f) {
    EXPECT_LT(distance(is, wanted), by)
        << is.x << ", " << is.y << " and not " << wanted.x << ", " << wanted.y;
}

TEST_F(ControlsTest, EachStickFollowsItsOwnFingerAndOnlyTheFirst) {
    const Vec2 home = ring(left()).position2();
    input.down(1, {200, 200});
    input.down(2, {1100, 300});
    frame();
    EXPECT_TRUE(left().IsTouching());
    EXPECT_EQ(direction(left()), Vec2()) << "it steers from where the finger came down";
    input.move(1, {235, 200});
    input.move(2, {1100, 250});
    input.down(3, {300, 100});
    input.move(3, {100, 100});
    frame();
    expectNear(Vec2(left().GetInputDirection()), {0.125f, 0});
    expectNear(knob(left()), {17.5f, 0}, 0.1f);
    expectNear(direction(right()), {0, -1});
    input.up(3);
    frame();
    expectNear(direction(left()), {1, 0});
    input.up(1);
    frame();
    EXPECT_FALSE(left().IsTouching());
    EXPECT_EQ(left().GetInputDirection(), Vec3());
    expectNear(ring(left()).position2(), home);
    expectNear(direction(right()), {0, -1});
}

TEST_F(ControlsTest, BothSetsOfKeysPushAStickThatIsAlone) {
    input.press("Left");
    frame();
    EXPECT_EQ(direction(left()), Vec2()) << "they are the other player's";
    right().object().hide();
    frame();
    expectNear(direction(left()), {-1, 0});
}

TEST_F(ControlsTest, EachButtonHasAKeyThatClicksOnceAndNotWhileTheClockStands) {
    controls->find("buttons")->show();
    for (const auto& [name, key] :
         {std::pair("skill", "J"), {"jump", "K"}, {"jump", "Space"}, {"shield", "L"}}) {
        const auto clicks = std::make_shared<int>(0);
        controls->find("buttons")->find(name)->get<Button>()->click.add(nullptr, [clicks] { ++*clicks; });
        for (const bool stopped : {true, false}) {
            the<Clock>().setStopped(stopped);
            input.press(key);
            for (int i = 0; i < 3; ++i) frame();
            input.release(key);
            frame();
            EXPECT_EQ(*clicks, stopped ? 0 : 1) << key;
        }
    }
}

// The same thumb, seen 20 and 60 times a second: it runs to the right, too far, holds, and turns round.
TEST_F(ControlsTest, AHeldStickDoesTheSameAtAnyRate) {
    for (const int rate : {20, 60, 144}) {
        frameTime = 1 / static_cast<float>(rate);
        input.down(1, {200, 200});
        frame();
        const auto moveTo = [&](Vec2 from, Vec2 to, float seconds) {
            const int frames = std::max(1, static_cast<int>(seconds * static_cast<float>(rate)));
            for (int i = 1; i <= frames; ++i) {
                input.move(1, mix(from, to, static_cast<float>(i) / static_cast<float>(frames)));
                frame();
            }
        };
        moveTo({200, 200}, {400, 200}, 0.1f);
        for (int i = 0; i < rate; ++i) {
            frame();
            ASSERT_EQ(Vec2(left().GetInputDirection()), Vec2(0.25f, 0)) << rate << " a second";
        }
        moveTo({400, 200}, {400, 201}, 0.1f);
        expectNear(direction(left()), {1, 0});
        moveTo({400, 201}, {290, 201}, 0.1f);
        expectNear(direction(left()), {-1, 0}, 0.05f);
        moveTo({290, 201}, {290, 201}, 0.2f);
        input.up(1);
        frame();
        EXPECT_EQ(left().GetInputDirection(), Vec3());
    }
}

TEST_F(ControlsTest, AFingerThatTremblesWhereItCameDownDoesNotSteer) {
    input.down(1, {200, 200});
    input.move(1, {206, 195});
    frame();
    EXPECT_EQ(left().GetInputDirection(), Vec3());
    input.move(1, {210, 200});
    frame();
    input.move(1, {202, 200});
    frame();
    expectNear(direction(left()), {1, 0});
}

TEST_F(ControlsTest, WhatIsHiddenOrEditedLetsGo) {
    int shots = 0;
    left().skillAttack.add(&left(), [&] { ++shots; });
    const auto hold = [&] {
        input.up(1);
        input.down(1, {200, 200});
        input.move(1, {300, 200});
        frame();
        ASSERT_TRUE(left().IsTouching());
    };
    hold();
    left().object().hide();
    EXPECT_FALSE(left().IsTouching());
    left().object().show();
    frame();
    EXPECT_EQ(left().GetInputDirection(), Vec3());
    hold();
    controls->get<DualJoystickTouchContoller>()->SetEditorModelState(true);
    EXPECT_EQ(left().GetInputDirection(), Vec3());
    controls->get<DualJoystickTouchContoller>()->SetEditorModelState(false);
    EXPECT_EQ(left().GetInputDirection(), Vec3());
    EXPECT_EQ(shots, 2);
    left().object().hide();
    right().object().hide();
    frame();
    EXPECT_FALSE(controls->find("edit")->isShown()) << "there is nothing to arrange";
}

TEST_F(ControlsTest, AThumbThatStaysBetweenTwoRoundsSteersAgainAndPressesNothingMeanwhile) {
    Object& buttons = *controls->find("buttons");
    buttons.show();
    int clicks = 0;
    buttons.find("skill")->get<Button>()->click.add(&left(), [&] { ++clicks; });
    const Vec2 place = buttons.find("skill")->position2();
    const auto slide = [&](Vec2 by) {
        for (int i = 1; i <= 4; ++i, frame()) input.move(1, place + by * (static_cast<float>(i) / 4));
    };
    for (const bool lifts : {false, true}) {
        buttons.hide();
        input.down(1, place);
        slide({0, 60});
        expectNear(direction(right()), {0, 1});
        right().object().hide();
        buttons.show();
        frame();
        slide({0, 5});
        if (lifts) input.up(1);
        frame();
        EXPECT_EQ(clicks, 0);
        buttons.hide();
        right().object().show();
        frame();
        EXPECT_FALSE(right().IsTouching()) << "until it moves";
        slide({60, 0});
        expectNear(direction(right()), lifts ? Vec2() : Vec2(1, 0), 0.1f);
        input.up(1);
        frame();
        frame();
    }
}

TEST_F(ControlsTest, KeysPushTheSticksAndShowIt) {
    input.press("W");
    input.press("D");
    input.press("Left");
    frame();
    expectNear(direction(left()), Vec2(1, 1).normalized());
    expectNear(direction(right()), {-1, 0});
    EXPECT_GT(knob(left()).y, 10);
    for (int i = 0; i < 185; ++i) frame();
    EXPECT_TRUE(DualJoystickTouchContoller::isTwoPlayerTouch()) << "two played for more than 3 s";
    input.release("W");
    input.release("D");
    for (int i = 0; i < 4; ++i) frame();
    EXPECT_EQ(left().GetInputDirection(), Vec3());
    expectNear(knob(left()), {});
}

TEST_F(ControlsTest, WhereButtonsFireNoKeyWaitsForAnother) {
    controls->find("buttons")->show();
    input.press("W");
    input.press("D");
    frame();
    input.release("W");
    frame();
    expectNear(direction(left()), {1, 0});
}

// ---- real hands

// Hears a stick as weapons do: pushed it is armed, let go it fires.
struct Trigger : Component {
    void step() override {
        const Vec2 push(stick->GetInputDirection());
        if (push != Vec2()) aim = push;
        else if (aim != Vec2() && !stick->IsTouching()) shots.push_back(std::exchange(aim, {}).normalized());
    }
    Ref<Joystick> stick;
    Vec2 aim;
    std::vector<Vec2> shots;
};
const Registered<Trigger> triggerClass("TestTrigger");

struct FingersTest : ControlsTest {
    struct Move {
        float at;  // seconds
        std::function<void()> make;
    };
    Trigger& trigger = Object::make("trigger").add<Trigger>();

    FingersTest() { trigger.stick = &left(); }
    // A frame hears what has happened before it. Answers the only shot, which comes after the last move, but
    // not much later.
    Vec2 shotOf(const std::vector<Move>& moves, float within = 0.1f) {
        trigger.shots.clear();
        float now = 0;
        for (const Move& move : moves) {
            for (; now + frameTime < move.at; now += frameTime) frame();
            EXPECT_EQ(trigger.shots.size(), 0) << "before " << move.at;
            move.make();
        }
        for (const float end = now + frameTime + within; now < end; now += frameTime) frame();
        EXPECT_EQ(trigger.shots.size(), 1);
        return trigger.shots.empty() ? Vec2() : trigger.shots.front();
    }
    Move press(float at, const char* key) {
        return {at, [this, key] { input.press(key); }};
    }
    Move release(float at, const char* key) {
        return {at, [this, key] { input.release(key); }};
    }
};

// Two fingers never go down or come up in the same moment.
TEST_F(FingersTest, KeysAimWhereTheyWereMeantTo) {
    const Vec2 up(0, 1), back(-1, 0), forth(1, 0), slantwise = Vec2(1, 1).normalized();
    const std::tuple<const char*, Vec2, std::vector<Move>> cases[] = {
        {"taps", forth, {press(0, "D"), release(0.04f, "D")}},
        {"turns round, and both are down meanwhile",
         back,
         {press(0, "D"), press(0.3f, "A"), release(0.34f, "D"), release(0.6f, "A")}},
        {"turns round, and none is",
         back,
         {press(0, "D"), release(0.3f, "D"), press(0.34f, "A"), release(0.6f, "A")}},
        {"turns round from slantwise",
         back,
         {press(0, "D"), press(0.02f, "W"), release(0.3f, "W"), release(0.33f, "D"), press(0.37f, "A"),
          release(0.6f, "A")}},
        {"lets go of up first",
         slantwise,
         {press(0, "D"), press(0.03f, "W"), release(0.3f, "W"), release(0.34f, "D")}},
        {"lets go of up last",
         slantwise,
         {press(0, "D"), press(0.2f, "W"), release(0.3f, "D"), release(0.34f, "W")}},
        {"taps slantwise",
         slantwise,
         {press(0, "D"), press(0.02f, "W"), release(0.09f, "D"), release(0.12f, "W")}},
        {"taps slantwise with both at once",
         slantwise,
         {press(0, "D"), press(0, "W"), release(0.06f, "D"), release(0.08f, "W")}},
        {"rolls over", up, {press(0, "D"), press(0.3f, "W"), release(0.34f, "D"), release(0.6f, "W")}},
        {"rolls over and taps",
         up,
         {press(0, "D"), press(0.3f, "W"), release(0.33f, "D"), release(0.37f, "W")}},
        {"changes his mind", up, {press(0, "D"), press(0, "W"), release(0.3f, "D"), release(0.4f, "W")}}};
    for (const int rate : {30, 60, 144})
        for (const auto& [what, wanted, moves] : cases) {
            SCOPED_TRACE(fmt::format("who {}, {} a second", what, rate));
            frameTime = 1 / static_cast<float>(rate);
            expectNear(shotOf(moves), wanted);
        }
}

// The ring has come along, so who comes back lifts beyond its middle, or beside it.
TEST_F(FingersTest, AThumbAimsWhereItPushedBeforeItCameBack) {
    const std::tuple<const char*, std::vector<Vec2>, float, Vec2> cases[] = {
        {"lifts where it is", {{150, 0}, {150, 0}}, 0, {1, 0}},
        {"comes back", {{60, 0}, {5, 0}}, 0, {1, 0}},
        {"comes back from far", {{150, 0}, {5, 0}}, 0, {1, 0}},
        {"comes back past the middle", {{100, 0}, {-10, 0}}, 0, {1, 0}},
        {"turns round", {{150, 0}, {5, 0}}, 0.15f, {-1, 0}},
        {"turns round from near", {{60, 0}, {-60, 0}}, 0.15f, {-1, 0}},
        {"goes round a bend", {{90, 0}, {0, 90}, {0, 10}}, 0, {0, 1}},
        {"goes round half a bend", {{90, 0}, {64, -64}, {10, -10}}, 0, Vec2(1, -1).normalized()},
        {"turns and comes back to the ring's new middle", {{150, 0}, {5, 0}, {70, 0}}, 0, {-1, 0}},
        {"has drifted and comes back to there", {{120, 0}, {-40, 0}, {110, 0}, {35, 0}}, 0, {1, 0}}};
    for (const int rate : {30, 60, 144})
        for (const float takes : {0.08f, 0.25f})  // a thumb, and a mouse
            for (const auto& [what, path, rests, wanted] : cases) {
                SCOPED_TRACE(fmt::format("who {} in {} s, {} a second", what, takes, rate));
                frameTime = 1 / static_cast<float>(rate);
                std::vector<Move> moves = {{0, [&] { input.down(1, {200, 200}); }}};
                float at = 0;
                Vec2 from;
                for (const Vec2 to : path) {
                    for (int i = 1; i <= 8; ++i)
                        moves.push_back({at + takes * static_cast<float>(i) / 8, [this, from, to, i] {
                                             const Vec2 way = mix(from, to, static_cast<float>(i) / 8);
                                             input.move(1, Vec2(200, 200) + way);
                                         }});
                    from = to;
                    at += takes + 0.22f;
                }
                moves.push_back({at - 0.21f + rests, [&] { input.up(1); }});
                expectNear(shotOf(moves), wanted);
            }
}

// No hand goes back on the line on which it came.
TEST_F(FingersTest, WhoComesBackInALoopHasAimedAtItsFarEnd) {
    constexpr float reach = 90;
    for (const int rate : {30, 60, 144})
        for (const float takes : {0.2f, 0.4f, 0.7f})
            for (const float width : {-0.2f, -0.1f, 0.1f, 0.2f}) {
                SCOPED_TRACE(fmt::format("{} wide in {} s, {} a second", width, takes, rate));
                frameTime = 1 / static_cast<float>(rate);
                std::vector<Move> moves = {{0, [&] { input.down(1, {200, 200}); }}};
                for (int i = 1; i <= 100; ++i) {
                    const float part = static_cast<float>(i) / 100, turned = 180 * part * degreesToRadians;
                    const Vec2 way = Vec2(std::sin(turned), width * std::sin(2 * turned)) * reach;
                    moves.push_back({takes * part, [this, way] { input.move(1, Vec2(200, 200) + way); }});
                }
                moves.push_back({takes, [&] { input.up(1); }});
                EXPECT_GT(shotOf(moves).x, 0.9f);
            }
}

TEST_F(FingersTest, AThumbThatStaysInTheMiddleSteersNowhereAndStillThrowsWhereItAimed) {
    for (const Vec2 middle : {Vec2(), Vec2(-4, 3)}) {
        const auto stands = [this] {
            EXPECT_EQ(left().GetInputDirection(), Vec3());
            EXPECT_TRUE(left().IsTouching());
        };
        std::vector<Move> moves = {{0, [&] { input.down(1, {200, 200}); }}};
        const auto go = [&](float at, Vec2 to) {
            moves.push_back({at, [this, to] { input.move(1, Vec2(200, 200) + to); }});
        };
        go(0.05f, {30, 0});
        go(0.1f, {60, 0});
        go(0.4f, {30, 0});
        go(0.45f, middle);
        moves.push_back({0.7f, stands});
        moves.push_back({0.8f, [&] { input.up(1); }});
        expectNear(shotOf(moves), {1, 0});
    }
}

TEST_F(FingersTest, WhatIsShorterThanAFrameCounts) {
    frameTime = 0.1f;
    expectNear(shotOf({press(0, "A"), release(0.05f, "A")}, 0.2f), {-1, 0});
    const auto down = [&] { input.down(1, {200, 200}); };
    const auto push = [&] { input.move(1, {200, 260}); };
    const auto up = [&] { input.up(1); };
    expectNear(shotOf({{0, down}, {0.02f, push}, {0.05f, up}}, 0.2f), {0, 1});
}

TEST_F(ControlsTest, NothingLiesUnderANotchOnAnyScreen) {
    controls->find("buttons")->show();
    for (const Vec2 size : {Vec2(1280, 720), Vec2(2340, 1080), Vec2(1024, 768), Vec2(800, 360)}) {
        the<Painter>().useImage(static_cast<int>(size.x), static_cast<int>(size.y));
        frame();
        the<Screen>().setHidden({size.y * 0.09f, 0, size.y * 0.09f, size.y * 0.04f});
        frame();
        const Box safe = the<Screen>().safe();
        for (const char* path :
             {"left/ring", "right/ring", "buttons/skill", "buttons/jump", "buttons/shield", "edit"}) {
            const Object& o = *controls->find(path);
            const Box box = Rect::boxOf(o);
            EXPECT_TRUE(safe.contains(o.toWorld(box.min)) && safe.contains(o.toWorld(box.max)))
                << path << " at " << size.x;
        }
    }
}

TEST_F(ControlsTest, TheLayoutIsKeptAndGoesBackToItsFirstState) {
    auto* editor = controls->get<DualJoystickTouchContoller>();
    Object* skill = controls->find("buttons/skill");
    controls->find("buttons")->show();
    const Vec2 home = ring(left()).position2(), first = skill->position2();
    const auto drag = [&](Vec2 from, Vec2 by) {
        input.down(1, from);
        input.move(1, from + by / 2);
        frame();
        input.move(1, from + by);
        input.up(1);
        frame();
    };
    editor->SetEditorModelState(true);
    EXPECT_TRUE(the<Clock>().stopped()) << "nobody is beaten while he arranges his buttons";
    drag(home, {60, 40});
    drag(ring(right()).position2(), {500, 0});
    drag(first, {-100, 30});
    EXPECT_EQ(right().initialPosition().y, 0);
    EXPECT_LE(ring(right()).position2().x + 84, the<Screen>().size().x);
    editor->OnSaveButtonClick();
    EXPECT_FALSE(the<Clock>().stopped());
    EXPECT_EQ(the<Preferences>().getText("PlayerOneJoystickKey"), "60@40");
    open();
    expectNear(ring(left()).position2(), home + Vec2(60, 40));
    expectNear(controls->find("buttons/skill")->position2(), first + Vec2(-100, 30));
    controls->get<DualJoystickTouchContoller>()->OnDefaultClick();
    expectNear(ring(left()).position2(), home);
    expectNear(controls->find("buttons/skill")->position2(), first);
    open();
    expectNear(ring(left()).position2(), home + Vec2(60, 40));
}

TEST_F(ControlsTest, StoredNonsenseLeavesTheStickWhereItWas) {
    const Vec2 home = ring(left()).position2();
    for (const char* text : {"", "12", "a@5", "1@2@3", "nan@4"}) {
        the<Preferences>().setText("PlayerOneJoystickKey", text);
        open();
        expectNear(ring(left()).position2(), home);
    }
    the<Preferences>().setText("PlayerOneJoystickKey", "90000@-90000");
    open();
    EXPECT_TRUE(the<Screen>().box().contains(ring(left()).position2()));
}

// ---- the buttons

struct Driver : Component, IPlayerDirection {
    float ShieldCDTime() const override { return 7; }
    float GetDirectionX() const override { return 0; }
    void SetColTime(int time) override { ground = time; }
    int GetColTime() const override { return ground; }
    bool canJump() const override { return canShield() && !rooted; }
    bool canShield() const override { return !dizzy; }
    void TakeJump() override { ++jumps; }
    void TakeShiled() override { ++shields; }
    void ClearAbilityBarre() override {}
    int ground = 100, jumps = 0, shields = 0;
    bool dizzy = false, rooted = false;
};
const Registered<Driver> driverClass("TestDriver");

struct Weapon : Component, IWeapon {
    void TakeSkill() override { ++shots; }
    int shots = 0;
};
const Registered<Weapon> weaponClass("TestWeapon");

struct TwoHandTest : ControlsTest {
    TwoHandController& hands = TwoHandController::GetInstance();
    Driver& driver = Object::make("driver").add<Driver>();
    Weapon& weapon = Object::make("weapon").add<Weapon>();

    TwoHandTest() {
        hands.playerDirection = &driver;
        hands.weapon = &weapon;
        controls->find("buttons")->show();
        frame();
    }
    void tap(const char* button) {
        const Vec2 at = controls->find(std::string("buttons/") + button)->position2();
        input.down(5, at);
        input.up(5);
        frame();
    }
    float veil(const char* button) {
        return controls->find(std::string("buttons/") + button + "/veil")->get<Image>()->fill;
    }
    void seconds(float s) {
        for (int i = 0; i < std::lround(s * 60); ++i) frame();
    }
};

TEST_F(TwoHandTest, AJumpNeedsTheGroundAndAPause) {
    tap("jump");
    EXPECT_EQ(driver.jumps, 1);
    hands.jumpCDTime -= 30;
    tap("jump");
    hands.TakeJump();
    EXPECT_EQ(driver.jumps, 1);
    hands.jumpCDTime = 0;
    driver.ground = 30;
    hands.TakeJump();
    EXPECT_EQ(driver.jumps, 1);
    driver.ground = 31;
    hands.TakeJump();
    EXPECT_EQ(driver.jumps, 2);
}

TEST_F(TwoHandTest, WhoIsDizzyHasGreyButtonsForJumpAndShieldAndWhoIsRootedForTheJumpAlone) {
    const auto colour = [&](const char* button) {
        return controls->find(std::string("buttons/") + button + "/icon")->get<Image>()->color;
    };
    const Color usual = colour("jump");
    for (bool* state : {&driver.dizzy, &driver.rooted}) {
        *state = true;
        tap("jump");
        EXPECT_EQ(driver.jumps, 0);
        EXPECT_NE(colour("jump"), usual);
        EXPECT_EQ(colour("shield") != usual, driver.dizzy);
        tap("shield");
        EXPECT_EQ(driver.shields, driver.rooted);
        *state = false;
        frame();
        EXPECT_EQ(colour("jump"), usual);
    }
}

TEST_F(TwoHandTest, TheShieldButtonRestsAsLongAsTheShield) {
    tap("shield");
    tap("shield");
    EXPECT_EQ(driver.shields, 1);
    seconds(3.5f);
    EXPECT_NEAR(veil("shield"), 0.5f, 0.01f);
    seconds(3.6f);
    EXPECT_EQ(veil("shield"), 0);
    tap("shield");
    EXPECT_EQ(driver.shields, 2);
}

TEST_F(TwoHandTest, TheSkillButtonFiresWhenItsWeaponSaysSo) {
    tap("skill");
    weapon.object().hide();  // he is disarmed
    tap("skill");
    weapon.object().show();
    EXPECT_EQ(weapon.shots, 1);
    hands.SetSkillActiveState(false);
    tap("skill");
    hands.SetSkillActiveState(true);
    hands.SetSkillCDTimer(2);
    tap("skill");
    EXPECT_EQ(weapon.shots, 1);
    seconds(1);
    EXPECT_NEAR(veil("skill"), 0.5f, 0.02f);
    hands.OnGameReset();
    the<Clock>().setStopped(true);
    frame();
    EXPECT_EQ(veil("skill"), 0) << "a rest of no length is none";
    tap("skill");
    EXPECT_EQ(weapon.shots, 2);
    hands.SetSkillCDProgress(1.7f);
    EXPECT_EQ(veil("skill"), 1);
    hands.SetSkillCDProgress(-1);
    EXPECT_EQ(veil("skill"), 0);
}

TEST_F(TwoHandTest, WeaponsAlsoDriveAHiddenButton) {
    controls->find("buttons")->hide();
    open();
    hands.SetSkillIcon(1);
    controls->find("buttons")->show();
    frame();
    const Picture* icon = controls->find("buttons/skill/icon")->get<ThingPicture>()->picture;
    ASSERT_TRUE(icon);
    EXPECT_EQ(icon->path(), "WeaponIcon/weapon_icon_1") << "as the boards show it";
}

}  // namespace
