#include "common/TestApp.h"

#include "engine/time/Tween.h"

#include <gtest/gtest.h>

namespace {

class Lamp : public Component {
public:
    void describe(Fields& f) override { f("color", color); }
    Color color;
};
const Registered<Lamp> lamp("Lamp");

struct TweenTest : testing::Test {
    TestApp app;
    Object& object = Object::make("thing");
    Vec3 at() const { return object.localPosition(); }
};

TEST_F(TweenTest, EasingsStartAndEndExactlyAndSpreadAsNamed) {
    const struct {
        Ease ease;
        float half;
    } table[] = {{Ease::linear, 0.5f},
                 {Ease::quadraticIn, 0.25f},
                 {Ease::quadraticOut, 0.75f},
                 {Ease::sineIn, 0.29289f},
                 {Ease::quinticOut, 0.96875f}};
    for (const auto& row : table) {
        EXPECT_EQ(eased(row.ease, 0), 0);
        EXPECT_EQ(eased(row.ease, 1), 1);
        EXPECT_NEAR(eased(row.ease, 0.5f), row.half, 1e-4);
    }
}

TEST_F(TweenTest, MovesFromWhereItsTargetIsWhenItStartsAndTellsWhenDone) {
    int done = 0;
    Ref<Tween> tween = &moveTo(object, Vec2(3, 0), 0.1f).delay(0.04f).onDone([&] {
        EXPECT_FALSE(tween);
        ++done;
    });
    object.setPosition(Vec3(1, 0, 5));
    app.steps(1);
    EXPECT_EQ(at(), Vec3(1, 0, 5));
    object.setPosition(Vec2(2, 0));
    app.steps(4);
    EXPECT_EQ(done, 0);
    EXPECT_TRUE(tween);
    EXPECT_GT(at().x, 2.8f) << "fast at first, by default";
    app.steps(2);
    EXPECT_EQ(at(), Vec3(3, 0, 5));
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(tween);
    app.steps(3);
    EXPECT_EQ(done, 1);
}

TEST_F(TweenTest, EachPartOfAnObjectCanChange) {
    Lamp& light = object.add<Lamp>();
    Object& parent = Object::make("parent");
    parent.setPosition(Vec3(10, 0, 0));
    object.setParent(&parent, Object::Keep::local);
    object.setLocalRotation(Rotation::aboutZ(350));
    float counted = 0;
    moveTo(object, Vec2(12, 4), 0.2f).ease(Ease::linear);
    scaleTo(object, 3, 0.2f).ease(Ease::linear);
    turnLocalTo(object, Rotation::aboutZ(20), 0.2f).ease(Ease::linear);
    colorTo(light, Color{0, 0, 0, 1}, 0.2f).ease(Ease::linear);
    tweenNumber(light, 100, 200, 0.2f, [&](float n) { counted = n; }).ease(Ease::linear);
    app.steps(5);
    EXPECT_NEAR(distance(at(), Vec3(1, 2, 0)), 0, 1e-4);
    EXPECT_NEAR(object.localScale().y, 2, 1e-4);
    EXPECT_NEAR(object.degrees(), 5, 1e-3) << "the shortest way";
    EXPECT_NEAR(light.color.g, 0.5f, 1e-4);
    EXPECT_NEAR(counted, 150, 1e-2);
    fadeTo(light, 0, 0.1f);
    turnBy(object, -360, 0.2f).ease(Ease::linear);
    app.steps(5);
    EXPECT_EQ(light.color, (Color{0, 0, 0, 0}));
    EXPECT_NEAR(counted, 200, 1e-3);
}

TEST_F(TweenTest, RoundsStartAgainOrGoBackAndForth) {
    const struct {
        bool backAndForth;
        int rounds;
        std::vector<int> x;  // after each frame
    } table[] = {{false, 2, {1, 2, 3, 4, 1, 2, 3, 4, 4}},
                 {true, 2, {1, 2, 3, 4, 3, 2, 1, 0, 0}},
                 {true, Tween::endless, {1, 2, 3, 4, 3, 2, 1, 0, 1}}};
    for (const auto& row : table) {
        Object& o = Object::make("one");
        Tween& t = moveLocalXTo(o, 4, 0.08f).ease(Ease::linear);
        const Ref<Tween> tween = row.backAndForth ? &t.backAndForth(row.rounds) : &t.loop(row.rounds);
        for (size_t i = 0; i < row.x.size(); ++i) {
            app.steps(1);
            // At a turn both ends of the round are right.
            const float x = o.position().x, expected = static_cast<float>(row.x[i]);
            EXPECT_TRUE(std::fabs(x - expected) < 1e-3 || (!row.backAndForth && i == 3 && x == 0))
                << "frame " << i << ": " << x << ", not " << expected;
        }
        EXPECT_EQ(static_cast<bool>(tween), row.rounds == Tween::endless);
    }
}

TEST_F(TweenTest, KilledOrWithoutTargetItNeverCompletes) {
    int done = 0;
    const auto finish = [&] { ++done; };
    Lamp& light = object.add<Lamp>();
    Object& other = Object::make("other");
    moveTo(object, Vec2(1, 1), 0.1f).onDone(finish);
    fadeTo(light, 0, 0.1f).onDone(finish);
    sequence(other)
        .append(moveTo(other, Vec2(1, 1), 0.1f))
        .insert(0, scaleTo(object, 2, 0.1f).onDone(finish));
    Object& gone = Object::make("gone");
    const Ref<Tween> lost = &moveTo(gone, Vec2(1, 1), 0.1f).onDone(finish);
    app.steps(1);
    killTweens(object);
    gone.destroy();
    const Vec3 stopped = at();
    app.steps(10);
    EXPECT_EQ(done, 0);
    EXPECT_EQ(at(), stopped);
    EXPECT_LT(light.color.a, 1);
    EXPECT_GT(light.color.a, 0);
    EXPECT_LT(object.localScale().x, 2);
    EXPECT_EQ(other.position(), Vec3(1, 1, 0)) << "the sequence went on with its other parts";
    EXPECT_FALSE(lost);
    kill(lost);
}

TEST_F(TweenTest, GoesOnWhileHiddenAndStandsStillWithTheClock) {
    object.hide();
    Object& still = Object::make("still");
    moveLocalXTo(object, 1, 0.1f).unscaled();
    moveLocalXTo(still, 1, 0.1f);
    the<Clock>().setStopped(true);
    app.steps(5);
    EXPECT_EQ(at().x, 1);
    EXPECT_EQ(still.position().x, 0);
}

TEST_F(TweenTest, SequencesPlayTheirPartsInTurnAndRoundAgain) {
    std::string heard;
    const auto say = [&](const char* what) { return [&heard, what] { heard += what; }; };
    const Ref<Tween> played = &sequence(object)
                                   .call(say("a"))
                                   .append(moveLocalXTo(object, 4, 0.08f).ease(Ease::linear).onDone(say("b")))
                                   .pause(0.04f)
                                   .append(moveLocalXTo(object, 0, 0.04f).ease(Ease::linear))
                                   .insert(0.02f, scaleTo(object, 3, 0.02f))
                                   .loop(2)
                                   .onDone(say("c"));
    const float x[] = {1, 2, 3, 4, 4, 4, 2, 0, 1, 2, 3, 4, 4, 4, 2, 0};
    for (size_t i = 0; i < std::size(x); ++i) {
        app.steps(1);
        if (i == 7) continue;  // the turn
        EXPECT_NEAR(at().x, x[i], 1e-3) << "frame " << i;
        EXPECT_EQ(object.localScale().x == 3, i % 8 > 0) << "frame " << i;
    }
    EXPECT_EQ(heard, "ababc");
    EXPECT_FALSE(played);
}

TEST_F(TweenTest, ASequenceGoesBackThroughItsParts) {
    sequence(object)
        .append(moveLocalXTo(object, 2, 0.04f).ease(Ease::linear))
        .append(moveLocalXTo(object, 6, 0.04f).ease(Ease::linear))
        .backAndForth(2);
    const float x[] = {1, 2, 4, 6, 4, 2, 1, 0, 0};
    for (const float expected : x) {
        app.steps(1);
        EXPECT_NEAR(at().x, expected, 1e-3);
    }
}

TEST_F(TweenTest, AFailingCallbackEndsItsTweenOnly) {
    const Ref<Tween> failing =
        &tweenNumber(object, 0, 1, 1, [](float) { throw std::runtime_error("on purpose"); });
    moveLocalXTo(object, 1, 0.1f);
    app.steps(5);
    EXPECT_FALSE(failing);
    EXPECT_EQ(app.log.size(), 1u);
    EXPECT_EQ(at().x, 1);
}

}  // namespace
