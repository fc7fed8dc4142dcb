#include "engine/network/TestMatch.h"

#include "engine/network/NetworkObject.h"
#include "engine/network/Snapshots.h"
#include "engine/physics/Body.h"

namespace {

struct StreamedTest : testing::Test, TestMatch {
    StreamedTest() { fight(); }
    static Object& head() { return *fighter(1).object().find("head"); }
    static float x() { return head().position().x; }
    void moveTo(float to) {
        games.host([=] { head().setPosition(Vec2(to, 1)); });
        games.frames(1);
    }
};

// Five units in a second, over a line like that of a full house.
TEST_F(StreamedTest, JoinersSeeItMoveSmoothlyAndSoon) {
    games.line.set({.delay = 0.03, .jitter = 0.02, .loss = 0.02});
    float last = 0, farthest = 0, slowest = 1, fastest = 0;
    for (int step = 0; step < 500; ++step) {
        moveTo(static_cast<float>(step) * 0.1f);
        const float now = games.joiner(x);
        if (step > 150) {
            farthest = std::max(farthest, static_cast<float>(step) * 0.1f - now);
            slowest = std::min(slowest, now - last);
            fastest = std::max(fastest, now - last);
        }
        last = now;
    }
    EXPECT_LT(farthest, 0.7f) << "seven steps, 140 ms";
    EXPECT_GT(slowest, 0.08f);
    EXPECT_LT(fastest, 0.12f);
}

TEST_F(StreamedTest, JumpsAreNotFlights) {
    moveTo(0);
    games.frames(10);
    for (int step = 0; step < 20; ++step) {
        moveTo(20);
        const float now = games.joiner(x);
        EXPECT_TRUE(std::fabs(now) < 0.01f || std::fabs(now - 20) < 0.01f) << now;
    }
    EXPECT_NEAR(games.joiner(x), 20, 0.01f);
}

// No packet of the stream has to arrive for that.
TEST_F(StreamedTest, WhatIsShownAgainShowsUpWhereItIs) {
    games.both([] { the<Network>().registerTemplate("Prefabs/Bullet"); });
    const uint32_t id = games.host([] {
        Object& made = *instantiate(resources().prefab("Prefabs/Bullet"));
        the<Network>().spawn(made);
        return made.get<TestFighter>()->netId();
    });
    for (const float place : {5.0f, -7.0f, -7.5f}) {
        games.frames(20);
        games.host([=] {
            the<Network>().find(id)->setPosition(Vec2(place, 0));
            the<Network>().find(id)->get<TestFighter>()->call(&TestFighter::Show, true);
        });
        ASSERT_TRUE(games.until(games.joinerThread(), [=] { return the<Network>().find(id)->isShown(); }));
        games.joiner([=] {
            EXPECT_NEAR(the<Network>().find(id)->position().x, place, 0.01f);
            EXPECT_TRUE(the<Network>().find(id)->get<Body>()->isStreamed());
        });
        games.host([=] { the<Network>().find(id)->get<TestFighter>()->call(&TestFighter::Show, false); });
    }
}

// Its last way is still being played back.
TEST_F(StreamedTest, WhatACallShowsElsewhereStaysThere) {
    games.both([] { the<Network>().registerTemplate("Prefabs/Bullet"); });
    const uint32_t id = games.host([] {
        Object& made = *instantiate(resources().prefab("Prefabs/Bullet"));
        the<Network>().spawn(made);
        return made.get<TestFighter>()->netId();
    });
    for (const float place : {5.0f, -7.0f}) {
        games.host([=] { the<Network>().find(id)->get<TestFighter>()->call(&TestFighter::Show, false); });
        games.frames(20);
        games.host(
            [=] { the<Network>().find(id)->get<TestFighter>()->call(&TestFighter::ShowAt, {place, 0}); });
        ASSERT_TRUE(games.until(games.joinerThread(), [=] { return the<Network>().find(id)->isShown(); }));
        for (int i = 0; i < 20; ++i) {
            games.joiner([=] { EXPECT_NEAR(the<Network>().find(id)->position().x, place, 0.01f) << i; });
            games.frames(1);
        }
    }
}

TEST_F(StreamedTest, TurnsAndSizesTravelToo) {
    const auto hand = [] { return fighter(1).object().find("hand"); };
    games.host([=] {
        hand()->setDegrees(350);
        hand()->setLocalScale({-2, 0.5f, 1});
    });
    games.frames(20);
    games.host([=] { hand()->setDegrees(10); });
    float nearest = 180;
    for (int i = 0; i < 20; ++i) {
        games.frames(1);
        nearest = std::min(nearest, std::fabs(games.joiner([=] { return hand()->degrees(); }) - 180));
    }
    EXPECT_GT(nearest, 165) << "the short way round";
    games.joiner([=] {
        EXPECT_NEAR(hand()->degrees(), 10, 0.1f);
        EXPECT_EQ(hand()->localScale(), Vec3(-2, 0.5f, 1));
    });
}

// A part within two units of the one before it travels in a shorter form.
TEST_F(StreamedTest, PartsArriveWhereTheyAreHoweverFarApart) {
    games.both([] { the<Network>().registerTemplate("Prefabs/Puppet"); });
    const uint32_t id = games.host([] {
        Object& made = *instantiate(resources().prefab("Prefabs/Puppet"));
        the<Network>().spawn(made);
        return made.get<NetworkObject>()->id;
    });
    const auto parts = [id] { return the<Network>().find(id)->allBelow<Streamed>(); };
    for (const float apart : {0.0f, 0.3f, -0.3f, 511 / 256.0f, -511 / 256.0f, 2.0f, -2.0f, 9.0f}) {
        SCOPED_TRACE(apart);
        const auto placeOf = [apart](float i) { return Vec2(-3 + i * apart, 5 - i * apart / 2); };
        const auto turnOf = [](float i) { return 359.99f - i * 29.03f; };
        games.host([&] {
            for (float i = 0; const Streamed* part : parts()) {
                part->object().setPosition(placeOf(i));
                part->object().setDegrees(turnOf(i++));
            }
        });
        games.frames(20);
        games.joiner([&] {
            for (float i = 0; const Streamed* part : parts()) {
                EXPECT_LT(distance(part->object().position2(), placeOf(i)), 0.004f);
                EXPECT_NEAR(wrappedDegrees(part->object().degrees() - turnOf(i++)), 0, 0.05f);
            }
        });
    }
}

TEST_F(StreamedTest, WhatRestsIsNotSentAgainForEachBullet) {
    games.both([] {
        for (const char* path : {"Prefabs/Puppet", "Prefabs/Bullet"}) the<Network>().registerTemplate(path);
    });
    const auto spawn = [&](const char* path) {
        games.host([=] { the<Network>().spawn(*instantiate(resources().prefab(path))); });
    };
    const auto bytesOfASecond = [&] {
        const uint64_t before = games.line.fromHost().bytes;
        games.frames(50);
        return games.line.fromHost().bytes - before;
    };
    for (int i = 0; i < 5; ++i) spawn("Prefabs/Puppet");
    games.frames(20);
    const uint64_t atRest = bytesOfASecond();
    spawn("Prefabs/Bullet");
    EXPECT_LT(bytesOfASecond(), atRest + 200) << "its coming, and its own place six times";
}

TEST_F(StreamedTest, WhoComesLaterSeesWhatHasLongBeenAtRest) {
    games.host([] { fighter(0).object().find("head")->setPosition(Vec2(3, 4)); });
    games.frames(100);
    EXPECT_NEAR(games.joiner([] { return fighter(0).object().find("head")->position().x; }), 3, 0.01f);
}

// The host notices at once when a device falls silent. But answers would push aside places on their way.
TEST_F(StreamedTest, WhoIsQuietIsHeardAndSeldomAnswered) {
    games.host([] { fighter(0).object().find("head")->setPosition(Vec2(3, 4)); });
    games.frames(100);
    const auto fromHost = games.line.fromHost(), toHost = games.line.toHost();
    double longest = 0;
    for (int step = 0; step < 500; ++step) {
        games.frames(1);
        longest = std::max(longest, games.host([] {
            return the<Network>().silenceOf(*the<Network>().connections().back());
        }));
    }
    EXPECT_LT(longest, 0.1);
    EXPECT_LT(games.line.toHost().packets - toHost.packets, 200u);
    EXPECT_LT(games.line.fromHost().packets - fromHost.packets, 60u) << "of ten seconds, places among them";
}

// What he steers with tells it, too.
TEST_F(StreamedTest, WhoIsBusyNeedsNoSignsBesides) {
    const auto toHost = games.line.toHost();
    for (int step = 0; step < 500; ++step) {
        games.joiner(
            [=] { fighter(1).command(&TestFighter::CmdStick, {0.001f * static_cast<float>(step), 0}); });
        games.frames(1);
    }
    EXPECT_LT(games.line.toHost().packets - toHost.packets, 500u + 25u) << "and a question twice a second";
}

// Two fighters of twelve parts that never rest, some hundred calls, and a stick that is never still.
TEST_F(StreamedTest, AMatchNeedsLittleOfTheLine) {
    games.both([] { the<Network>().registerTemplate("Prefabs/Puppet"); });
    games.host([] {
        for (int i = 0; i < 2; ++i) the<Network>().spawn(*instantiate(resources().prefab("Prefabs/Puppet")));
    });
    games.frames(10);
    const auto fromHost = games.line.fromHost(), toHost = games.line.toHost();
    constexpr int seconds = 4;
    for (int step = 0; step < seconds * 50; ++step) {
        games.host([=] {
            for (Object* o : the<World>().roots())
                for (Streamed* part : o->allBelow<Streamed>()) part->object().moveOwn({0.05f, 0.01f, 0});
            for (const int i : {0, 1}) fighter(i).call(&TestFighter::Answer, 0);
            fighter(step % 2).hp = static_cast<float>(step);
        });
        games.joiner(
            [=] { fighter(1).command(&TestFighter::CmdStick, {0.001f * static_cast<float>(step), 0}); });
        games.frames(1);
    }
    constexpr uint64_t head = 46;  // of a packet: the internet's and the transport's
    const auto perSecond = [](const auto& now, const auto& before) {
        return (now.bytes - before.bytes + head * (now.packets - before.packets)) / seconds;
    };
    const uint64_t down = perSecond(games.line.fromHost(), fromHost),
                   up = perSecond(games.line.toHost(), toHost);
    RecordProperty("down", static_cast<int>(down));
    RecordProperty("up", static_cast<int>(up));
    EXPECT_LT(down, 20000u);
    EXPECT_LT(up, 5000u);
}

}  // namespace
