#include "engine/network/TestMatch.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct NetworkedTest : testing::Test, TestMatch {
    NetworkedTest() { fight(); }
    static Object& make(const std::string& path) { return *instantiate(resources().prefab(path)); }
    static void withBullets() {
        the<Network>().registerTemplate("Prefabs/Bullet"), the<Network>().registerTemplate("Prefabs/Weapon");
    }
};

TEST_F(NetworkedTest, ACallRunsOnTheHostAfterThePresentStep) {
    games.host([] {
        fighter(0).call(&TestFighter::Say, "hello");
        EXPECT_THAT(fighter(0).heard, IsEmpty());
    });
    games.frames(1);
    EXPECT_THAT(heardOnHost(0), ElementsAre("hello"));
    EXPECT_THAT(heardOnJoiner(0), ElementsAre("hello"));
}

TEST_F(NetworkedTest, WhatABodySendsWaitsForTheNextStep) {
    games.host([] {
        fighter(0).call(&TestFighter::Answer, 9);
        App::current().frame(0.02f);
        EXPECT_LE(fighter(0).heard.size(), 2u) << "once at the frame's start, once after its step";
    });
    games.frames(10);
    EXPECT_EQ(heardOnHost(0).size(), 10u);
}

TEST_F(NetworkedTest, EverythingArrivesInTheOrderOfTheHost) {
    games.line.set({.delay = 0.05, .jitter = 0.05, .loss = 0.2});
    games.both(withBullets);
    games.host([] {
        TestFighter& f = fighter(1);
        f.hp = 0.5f;
        f.call(&TestFighter::Say, "one");
        Object& weapon = make("Prefabs/Weapon");
        weapon.setName("here only");
        the<Network>().spawn(weapon, f.owner());
        f.weapon = &weapon;
        f.call(&TestFighter::Say, "two");
        f.hp = f.hp - 0.25f;
        the<Network>().destroy(weapon);
        f.weapon = nullptr;
        f.call(&TestFighter::Wear, {3, "duck"}, TestMood::angry, {1, 2});
    });
    games.frames(50);
    EXPECT_THAT(heardOnJoiner(1), ElementsAre("hp 1 -> 0.5", "one", "nothing -> Weapon", "two",
                                              "hp 0.5 -> 0.25", "Weapon -> nothing", "duck3!2"));
    EXPECT_THAT(heardOnHost(1), ElementsAre("hp 1 -> 0.5", "nothing -> here only", "hp 0.5 -> 0.25",
                                            "here only -> nothing", "one", "two", "duck3!2"))
        << "fields at once, calls later";
}

TEST_F(NetworkedTest, FieldsFollowTheHostOnly) {
    games.host([] { fighter(0).hp = 1; });
    games.joiner([] { fighter(0).hp = 0.9f; });
    games.frames(3);
    EXPECT_THAT(heardOnHost(0), IsEmpty()) << "the same value is no change";
    EXPECT_THAT(heardOnJoiner(0), IsEmpty());
    EXPECT_EQ(games.joiner([] { return fighter(0).hp.get(); }), 0.9f) << "his own, until the host changes it";
    games.host([] { fighter(0).hp = 0.3f; });
    games.frames(3);
    EXPECT_THAT(heardOnJoiner(0), ElementsAre("hp 0.9 -> 0.3"));
}

TEST_F(NetworkedTest, SomeCallsLeaveTheOwnerOutAndSomeAreForOne) {
    games.host([] {
        for (const int i : {0, 1}) fighter(i).call(&TestFighter::Say2, "psst");
        fighter(0).callOne(*fighter(1).owner(), &TestFighter::Say, "for you");
    });
    games.frames(3);
    EXPECT_THAT(heardOnHost(0), IsEmpty());
    EXPECT_THAT(heardOnHost(1), ElementsAre("psst"));
    EXPECT_THAT(heardOnJoiner(0), ElementsAre("psst", "for you"));
    EXPECT_THAT(heardOnJoiner(1), IsEmpty());
}

TEST_F(NetworkedTest, OnlyTheOwnerCommands) {
    games.joiner([] {
        for (const int i : {0, 1}) fighter(i).command(&TestFighter::CmdStick, {0.1f, 0.2f});
        fighter(1).call(&TestFighter::Say, "I am no host");
    });
    games.host([] { fighter(0).command(&TestFighter::CmdStick, {0.3f, 0}); });
    games.frames(3);
    games.host([] {
        EXPECT_EQ(fighter(0).stick, Vec2(0.3f, 0));
        EXPECT_EQ(fighter(1).stick, Vec2(0.1f, 0.2f));
    });
}

TEST_F(NetworkedTest, HiddenObjectsAndStoppedClocksHearToo) {
    games.both([] { the<Clock>().setStopped(true); });
    games.host([] {
        fighter(1).object().hide();
        fighter(1).object().find("hand")->get<TestFighter>()->call(&TestFighter::Say, "in the dark");
    });
    games.frames(3);
    for (GameThread* game : {&games.hostThread(), &games.joinerThread()})
        game->run([] {
            EXPECT_THAT(fighter(1).object().find("hand")->get<TestFighter>()->heard,
                        ElementsAre("started -1", "in the dark"));
        });
}

TEST_F(NetworkedTest, ComponentsAreKnownOnAllDevices) {
    games.host([] { fighter(0).call(&TestFighter::Meet, {&fighter(0), nullptr, &fighter(1)}); });
    games.frames(3);
    EXPECT_THAT(heardOnJoiner(0), ElementsAre("met 0", "met nobody", "met 1"));
}

TEST_F(NetworkedTest, CallsCanBeNamedAtRunTime) {
    games.host([] { fighter(1).callByName("RpcByName", {3, "duck", Value::List{true, 0.5f}}); });
    games.joiner([] { fighter(1).commandByName("CmdByName", {}); });
    games.frames(3);
    EXPECT_THAT(heardOnJoiner(1), ElementsAre(R"([3,"duck",[true,0.5]])"));
    EXPECT_THAT(heardOnHost(1), testing::UnorderedElementsAre(R"([3,"duck",[true,0.5]])", "[]"));
    EXPECT_THROW(games.host([] { fighter(1).callByName("Unknown", {}); }), std::logic_error);
}

TEST_F(NetworkedTest, AFailingBodyFailsAlone) {
    games.host([] {
        fighter(1).call(&TestFighter::Fail);
        fighter(1).call(&TestFighter::Say, "still here");
    });
    games.frames(3);
    EXPECT_THAT(heardOnJoiner(1), ElementsAre("still here"));
    EXPECT_THAT(games.joinerThread().log, ElementsAre(HasSubstr("Fail of TestFighter")));
}

TEST_F(NetworkedTest, OnlyRegisteredTemplatesCome) {
    games.host(withBullets);
    const uint32_t id = games.host([] {
        Object& weapon = make("Prefabs/Weapon");
        the<Network>().spawn(weapon);
        weapon.get<TestFighter>()->call(&TestFighter::Say, "to nobody");
        weapon.get<TestFighter>()->hp = 0;
        return weapon.get<TestFighter>()->netId();
    });
    games.frames(3);
    EXPECT_EQ(games.joiner([=] { return the<Network>().find(id); }), nullptr);
    EXPECT_THAT(games.joinerThread().log, ElementsAre(HasSubstr("not registered here")));

    games.both([] {
        the<Network>().unregisterTemplate("Prefabs/Weapon");
        the<Network>().unregisterTemplate("Prefabs/Weapon");
        the<Network>().spawn(make("Prefabs/Weapon"));
    });
    games.frames(2);
    EXPECT_THAT(games.hostThread().log, ElementsAre(HasSubstr("not registered")));
    EXPECT_NE(games.host([=] { return the<Network>().find(id); }), nullptr) << "what is there stays";
}

TEST_F(NetworkedTest, AHostWhoSendsAThousandObjectsIsNotFollowed) {
    games.both(withBullets);
    games.host([] {
        for (int i = 0; i < 1000; ++i) the<Network>().spawn(make("Prefabs/Bullet"));
    });
    games.frames(3);
    EXPECT_LT(games.joiner([] { return the<World>().roots().size(); }), 300u);
}

TEST_F(NetworkedTest, WhatTheHostDestroysIsGoneEverywhere) {
    games.both(withBullets);
    const auto ids = games.host([] {
        std::vector<uint32_t> made;
        for (const char* path : {"Prefabs/Weapon", "Prefabs/Bullet"}) {
            Object& o = make(path);
            the<Network>().spawn(o);
            made.push_back(o.get<TestFighter>()->netId());
        }
        return made;
    });
    games.frames(2);
    for (const uint32_t id : ids) {
        ASSERT_TRUE(games.joiner([=] { return the<Network>().find(id); }));
        games.host([=] { the<Network>().find(id)->destroy(); });  // the usual way, seen or never seen
    }
    games.frames(3);
    for (const uint32_t id : ids) EXPECT_FALSE(games.joiner([=] { return the<Network>().find(id); }));
}

TEST(WireTest, IdentitiesNameClassAndTypes) {
    const TestApp app;
    TestFighter& f = Object::make("f").add<TestFighter>();
    const Wire& wire = Wire::of(f);
    EXPECT_EQ(wire.find("CmdStick")->identity, "System.Void TestFighter::CmdStick(Vec2)");
    EXPECT_EQ(wire.find("Answer")->identity, "System.Void TestFighter::Answer(System.Int32)");
    EXPECT_EQ(wire.find("Say")->identity, "System.Void TestFighter::Say(System.String)");
    EXPECT_NO_THROW(f.call(&TestFighter::Say, "there is no match"));
    EXPECT_NO_THROW(f.command(&TestFighter::CmdStick, {1, 1}));
}

}  // namespace
