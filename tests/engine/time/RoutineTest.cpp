#include "common/TestApp.h"

#include "engine/object/World.h"
#include "engine/time/Routine.h"

#include <gtest/gtest.h>

namespace {

std::string heard;

struct Ending {
    ~Ending() { heard += "ending "; }
};

class Narrator : public Component {
public:
    Routine tell() {
        const Ending ending;
        say("a");
        co_await nextFrame();
        say("b");
        co_await seconds(0.06f);
        say("c");
        while (!ready) co_await nextFrame();
        say("d");
        co_await chapter("e");
        say("f");
    }
    Routine chapter(std::string name) {
        say(name);
        co_await nextFrame();
        if (failing) throw std::runtime_error("on purpose");
        say(name);
    }
    Routine careful() {
        try {
            co_await chapter("g");
        } catch (const std::exception& e) {
            say(e.what());
        }
        co_await chapter("h");
    }
    Routine parent() {
        startRoutine(*this, chapter("child"));
        say("parent");
        co_return;
    }
    Routine frameByFrame() {
        const Wait end = endOfFrame();
        for (;;) {
            co_await end;
            say("end");
        }
    }
    Routine patient() {
        co_await seconds(0.04f, true);
        say("unscaled");
        co_await seconds(0.04f);
        say("scaled");
    }
    // The frame since the last look, and what happened.
    void say(const std::string& what) { heard += what + std::to_string(the<Clock>().frames() - start) + " "; }

    bool ready = false, failing = false;
    long start = the<Clock>().frames();
};
const Registered<Narrator> narrator("Narrator");

struct RoutineTest : testing::Test {
    RoutineTest() { heard.clear(); }
    std::string take() { return std::exchange(heard, {}); }
    TestApp app;
    Object& object = Object::make("stage");
    Narrator& narrator = object.add<Narrator>();
};

TEST_F(RoutineTest, RunsAtOnceAndGoesOnAfterEachWait) {
    startRoutine(narrator, narrator.tell());
    EXPECT_EQ(take(), "a0 ");
    app.steps(5);
    EXPECT_EQ(take(), "b1 c4 ");
    narrator.ready = true;
    app.steps(3);
    EXPECT_EQ(take(), "d6 e6 e7 f7 ending ");
}

TEST_F(RoutineTest, EndsWithItsOwnerAndWhenItWasHidden) {
    for (const bool destroy : {false, true}) {
        startRoutine(narrator, narrator.tell());
        app.steps(1);
        take();
        if (destroy) object.destroy();
        else object.hide(), object.show();
        app.steps(1);
        EXPECT_EQ(take(), "ending ");
    }
    EXPECT_TRUE(app.log.empty());
}

TEST_F(RoutineTest, DoesNotStartOnWhatIsHidden) {
    object.hide();
    startRoutine(narrator, narrator.tell());
    EXPECT_EQ(take(), "");
    EXPECT_TRUE(app.logged("\"stage\" is hidden"));
}

TEST_F(RoutineTest, ExceptionsReachWhoWaitsAndAtLastTheLog) {
    narrator.failing = true;
    startRoutine(narrator, narrator.careful());
    app.steps(3);
    EXPECT_EQ(take(), "g0 on purpose1 h1 ");
    EXPECT_EQ(app.log, std::vector<std::string>{"a routine failed: on purpose"});
}

TEST_F(RoutineTest, OneCanStartAnotherThatRunsOnItsOwn) {
    startRoutine(narrator, narrator.parent());
    app.steps(1);
    EXPECT_EQ(take(), "child0 parent0 child1 ");
}

TEST_F(RoutineTest, WaitsForTheEndOfEachFrame) {
    app.app->at(Stage::draw, [this] { narrator.say("draw"); });
    startRoutine(narrator, narrator.frameByFrame());
    app.steps(2);
    EXPECT_EQ(take(), "draw1 end1 draw2 end2 ");
}

TEST_F(RoutineTest, GameTimeStandsStillForThem) {
    the<Clock>().setStopped(true);
    startRoutine(narrator, narrator.patient());
    app.steps(5);
    EXPECT_EQ(take(), "unscaled2 ");
    the<Clock>().setStopped(false);
    app.steps(2);
    EXPECT_EQ(take(), "scaled7 ");
}

TEST(SceneRoutineTest, AnObjectThatSurvivesCanWaitForTheNextScene) {
    TestApp app(std::vector<TestApp::File>{{"Scenes/duel.json", R"({"children": [{"name": "floor"}]})"}});
    heard.clear();
    Object& page = Object::make("loading page");
    page.survive();
    startRoutine(page, []() -> Routine {
        World& world = the<World>();
        world.prepare("duel");
        while (world.progress() < 0.9f) co_await nextFrame();
        heard += world.find("floor") ? "too early " : "loaded ";
        world.allowStart();
        co_await nextFrame();
        heard += world.find("floor") ? "stands" : "missing";
    }());
    app.steps(4);
    EXPECT_EQ(heard, "loaded stands");
}

}  // namespace
