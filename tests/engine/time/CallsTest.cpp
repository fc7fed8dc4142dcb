#include "common/TestApp.h"

#include "engine/time/Calls.h"

#include <gtest/gtest.h>

namespace {

class Bell : public Component {
public:
    void describe(Fields& f) override {
        f.operation("Ring", &Bell::ring).operation("RingOnce", &Bell::ringOnce);
    }
    void ring() { ++rung; }
    void ringOnce() {
        ring();
        cancelCalls("Ring");
    }
    int rung = 0;
};
const Registered<Bell> bell("Bell");

struct CallsTest : testing::Test {
    // The frame, counted from now, in which each call came.
    auto note(const std::string& name) {
        return [this, name] { heard += name + std::to_string(the<Clock>().frames() - start) + " "; };
    }
    TestApp app;
    Referable owner;
    std::string heard;
    const long start = the<Clock>().frames();
};

TEST_F(CallsTest, ComeAfterTheirTimeAndNeverInTheFrameThatAskedForThem) {
    Calls& calls = the<Calls>();
    calls.after(0, &owner, [&] {
        note("a")();
        calls.after(0, &owner, note("b"));
    });
    calls.after(0.1f, &owner, note("c"));
    calls.every(0.04f, 0.06f, &owner, note("d"));
    app.steps(8);
    EXPECT_EQ(heard, "a1 b2 d2 c5 d5 d8 ");
}

TEST_F(CallsTest, ALongFrameKeepsTheirOrderAndNumber) {
    Calls& calls = the<Calls>();
    calls.after(0.15f, &owner, note("late"));
    calls.every(0.06f, 0.05f, &owner, note("again"));
    calls.after(0.01f, &owner, note("early"));
    app.app->frame(0.2f);
    EXPECT_EQ(heard, "early1 again1 again1 late1 again1 ");
}

TEST_F(CallsTest, StandStillWithTheClockUnlessUnscaled) {
    Calls& calls = the<Calls>();
    calls.after(0, &owner, note("scaled"));
    calls.after(0.04f, &owner, note("unscaled"), true);
    the<Clock>().setStopped(true);
    app.steps(3);
    EXPECT_EQ(heard, "unscaled2 ");
    the<Clock>().setStopped(false);
    app.steps(1);
    EXPECT_EQ(heard, "unscaled2 scaled4 ");
}

TEST_F(CallsTest, CanBeCancelledByNameAlsoFromWithinACall) {
    Object& object = Object::make("tower");
    Bell& a = object.add<Bell>();
    Bell& b = object.add<Bell>();
    for (Bell* one : {&a, &b}) {
        one->callLater("RingOnce", 0.02f);
        one->callLater("Ring", 0.02f);
        one->callEvery("Ring", 0.02f, 0.02f);
    }
    b.cancelCalls("RingOnce");
    app.steps(3);
    EXPECT_EQ(a.rung, 1) << "the others of that name, due in the same frame, no longer came";
    EXPECT_EQ(b.rung, 4);
    b.cancelCalls();
    app.steps(3);
    EXPECT_EQ(b.rung, 4);
}

TEST_F(CallsTest, AFailingOneIsNamedAndStopsNoOther) {
    the<Calls>().every(0.02f, 0.02f, &owner, [] { throw std::runtime_error("on purpose"); });
    the<Calls>().after(0.02f, &owner, note("other"));
    app.steps(2);
    EXPECT_EQ(heard, "other1 ");
    EXPECT_EQ(app.log.size(), 2u) << "it goes on";
}

}  // namespace
