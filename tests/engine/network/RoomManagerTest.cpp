#include "engine/network/TestMatch.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct RoomManagerTest : testing::Test, TestMatch {
    using Heard = std::vector<std::string>;
    static Heard take() { return std::exchange(TestManager::get().heard, {}); }
    void ready(bool isReady) {
        games.joiner([=] { TestManager::get().roomSlots()[1]->setReady(isReady); });
        games.frames(4);
    }
};

TEST_F(RoomManagerTest, PlayersMeetInTheRoomAndSayWhenTheyAreReady) {
    host();
    EXPECT_THAT(games.host(take), ElementsAre("server started", "client started", "enters 0"));
    join();
    EXPECT_THAT(games.host(take), ElementsAre("enters 1"));
    EXPECT_THAT(games.joiner(take), ElementsAre("client started", "enters 0", "enters 1"));
    EXPECT_TRUE(games.joiner([] {
        const auto slots = TestManager::get().roomSlots();
        return slots.size() == 2 && !slots[0]->isOwnedHere() && slots[1]->isOwnedHere();
    }));

    games.host([] { TestManager::get().roomSlots()[0]->setReady(true); });
    games.frames(2);
    EXPECT_THAT(games.host(take), IsEmpty());
    ready(true);
    EXPECT_THAT(games.host(take), ElementsAre("ready"));
    EXPECT_TRUE(games.joiner([] { return TestManager::get().roomSlots()[0]->readyToBegin.get(); }));
    ready(true);
    EXPECT_THAT(games.host(take), IsEmpty());
    ready(false);
    EXPECT_THAT(games.host(take), ElementsAre("not ready"));
}

TEST_F(RoomManagerTest, EverybodyGetsHisFighterInTheMatchAndComesBackToTheRoom) {
    host();
    join();
    ready(true);
    games.both(take);
    games.host([] { TestManager::get().serverChangeScene("Match"); });
    games.frames(10);
    EXPECT_THAT(games.host(take), ElementsAre("client finished Match"));
    EXPECT_THAT(games.joiner(take), ElementsAre("client finished Match"));
    for (const int i : {0, 1}) {
        const std::string started = "started " + std::to_string(i);
        EXPECT_THAT(heardOnHost(i), ElementsAre(started));
        EXPECT_THAT(heardOnJoiner(i), ElementsAre(started)) << "with the index from the beginning";
        EXPECT_EQ(games.host([=] { return fighter(i).isOwnedHere(); }), i == 0);
        EXPECT_EQ(games.joiner([=] { return fighter(i).isOwnedHere(); }), i == 1);
    }
    EXPECT_EQ(games.joiner([] { return the<World>().find("referee")->get<TestFighter>()->netId(); }),
              games.host([] { return the<World>().find("referee")->get<TestFighter>()->netId(); }));

    games.host([] { TestManager::get().serverChangeScene("Main"); });
    games.frames(10);
    games.both([] {
        EXPECT_EQ(the<World>().scene(), "Main");
        EXPECT_EQ(TestManager::get().roomSlots().size(), 2u);
        EXPECT_FALSE(TestManager::get().roomSlots()[1]->readyToBegin);
        EXPECT_THROW(fighter(1), std::runtime_error);
    });
    EXPECT_THAT(games.joiner(take), ElementsAre("client finished Main")) << "nobody entered a second time";
}

TEST_F(RoomManagerTest, TheHostStaysWhenTheJoinerLeaves) {
    fight();
    games.joiner([] { TestManager::get().stopClient(); });
    EXPECT_THAT(games.joiner(take), ElementsAre("client stopped"));
    games.frames(5);
    EXPECT_THAT(games.host(take), ElementsAre("closed, players: 1", "leaves 1"));
    EXPECT_THROW(games.host([] { fighter(1).hp = 1; }), std::runtime_error);
    EXPECT_NO_THROW(games.host([] { fighter(0).hp = 1; }));

    games.host([] { TestManager::get().serverChangeScene("Main"); });
    games.frames(5);
    join();
    EXPECT_EQ(games.joiner([] { return TestManager::get().roomSlots().size(); }), 2u) << "he can come back";
}

TEST_F(RoomManagerTest, TheJoinerHearsWhenTheHostIsGone) {
    fight();
    games.host([] { TestManager::get().stopHost(); });
    EXPECT_THAT(games.host(take), ElementsAre("server stopped", "client stopped"));
    games.frames(5);
    EXPECT_THAT(games.joiner(take), ElementsAre("lost", "client stopped"));
    EXPECT_EQ(games.joiner([] { return TestManager::get().lost; }), Lost::closed);
    EXPECT_FALSE(games.joiner([] { return the<Network>().clientActive(); }));
}

TEST_F(RoomManagerTest, ADeadLineIsNotTakenForAHostWhoHasLeft) {
    fight();
    games.line.cut();
    games.frames(600);
    EXPECT_FALSE(games.joiner([] { return the<Network>().clientActive(); }));
    EXPECT_EQ(games.joiner([] { return TestManager::get().lost; }), Lost::connection);
}

TEST_F(RoomManagerTest, WhoIsNotLetInHearsWhy) {
    const auto tryIt = [&](Lost why) {
        join();
        EXPECT_THAT(games.joiner(take), ElementsAre("not let in"));
        EXPECT_EQ(games.joiner([] { return TestManager::get().lost; }), why);
        EXPECT_EQ(games.joiner([] { return the<Network>().manager.get(); }), nullptr) << "he can try again";
    };
    tryIt(Lost::connection);  // nobody there
    host();
    games.host([] { TestManager::get().password = "duck"; });
    games.joiner([] { TestManager::get().password = "goose"; });
    tryIt(Lost::wrongPassword);
    games.joiner([] { TestManager::get().password = "duck", TestManager::get().version = 2; });
    tryIt(Lost::otherVersion);
    games.joiner([] { TestManager::get().version = 0; });
    games.host([] { TestManager::get().usePlaces(1); });
    tryIt(Lost::full);
    games.host([] { TestManager::get().usePlaces(2); });
    games.host([] { TestManager::get().serverChangeScene("Match"); });
    games.frames(5);
    tryIt(Lost::notInRoom);
    games.host([] { TestManager::get().serverChangeScene("Main"); });
    games.frames(5);
    join();
    EXPECT_THAT(games.joiner(take), ElementsAre("client started", "enters 0", "enters 1"));
    EXPECT_FALSE(games.host([] { return TestManager::get().startHost(); })) << "one match at a time";
}

// Somebody on the line whose game says only what the test says.
struct Stranger {
    explicit Stranger(RoomManagerTest& test) : games(test.games), line(games.line.end()) {
        games.joiner([&] { line->connect(*Uri::parse("simulated://host:7777")); });
    }
    ~Stranger() {
        games.joiner([&] { line.reset(); });
    }
    void answer() {
        MessageWriter answer, packet;
        answer(0)(std::string());
        packet.whole(answer.bytes.size() + 1);
        packet.byte(static_cast<uint8_t>(MessageKind::answer));
        games.joiner([&] { line->send(0, Channel::ordered, packet.bytes + answer.bytes); });
    }
    // His device answers, as each does as long as it is there.
    void wait(int seconds) {
        for (int i = 0; i < seconds; ++i) {
            games.joiner([&] {
                line->send(0, Channel::latest, std::string{static_cast<char>(MessageKind::pong), 0});
            });
            games.frames(50);
        }
    }
    bool isSentAway() {
        return games.joiner([&] {
            for (Transport::Event event; line->receive(event);)
                isClosed |= event.kind == Transport::Event::closed;
            return isClosed;
        });
    }
    TwoGames& games;
    std::unique_ptr<Transport> line;
    bool isClosed = false;
};

TEST_F(RoomManagerTest, WhoConnectsAndSaysNothingIsSentAway) {
    host();
    Stranger silent(*this);
    games.frames(200);
    EXPECT_FALSE(silent.isSentAway());
    games.frames(100);
    EXPECT_TRUE(silent.isSentAway());
    EXPECT_THAT(games.host(take), testing::Not(testing::Contains(HasSubstr("closed"))))
        << "nobody noticed him";
}

TEST_F(RoomManagerTest, WhoIsLetInAndNeverComesLosesHisPlaceAfterHalfAMinute) {
    host();
    Stranger late(*this);
    games.frames(3);
    late.answer();
    late.wait(29);
    EXPECT_FALSE(late.isSentAway()) << "he may still load";
    join();
    EXPECT_EQ(games.joiner([] { return TestManager::get().lost; }), Lost::full);
    late.wait(2);
    EXPECT_TRUE(late.isSentAway());
    join();
    games.frames(40 * 50);
    EXPECT_EQ(games.host([] { return TestManager::get().roomSlots().size(); }), 2u)
        << "who has come may stay";
}

TEST_F(RoomManagerTest, InTheMatchTheHostWaitsHalfAMinuteForASlowDevice) {
    const auto comesToTheMatch = [&](float hostLoads, float joinerLoads) {
        host();
        join();
        games.frames(40 * 50);  // how long he has been in the room doesn't count
        games.host([&] { TestManager::get().loadingTime = hostLoads; });
        games.joiner([&] { TestManager::get().loadingTime = joinerLoads; });
        games.host([] { TestManager::get().serverChangeScene("Match"); });
        games.frames(60 * 50);
        const bool isThere = games.host([] { return TestManager::get().roomSlots().size() == 2; });
        EXPECT_EQ(games.joiner([] { return the<Network>().clientActive(); }), isThere) << "both know it";
        EXPECT_NE(games.joiner([] { return TestManager::get().lost; }), Lost::closed) << "nobody has left";
        games.joiner([] { TestManager::get().stopClient(); });
        games.host([] { TestManager::get().stopHost(); });
        games.frames(5);
        return isThere;
    };
    EXPECT_TRUE(comesToTheMatch(0, 28));
    EXPECT_TRUE(comesToTheMatch(20, 45));
    EXPECT_FALSE(comesToTheMatch(0, 32));
}

// Meanwhile neither hears anything.
TEST_F(RoomManagerTest, TwoDevicesThatLoadForTenSecondsMeetInTheMatch) {
    host();
    join();
    games.host([] { TestManager::get().loadingTime = 9; });
    games.joiner([] { TestManager::get().loadingTime = 10.5f; });
    games.host([] { TestManager::get().serverChangeScene("Match"); });
    games.frames(5);
    games.host([&] { games.line.fallSilent(10.5); });
    games.frames(15 * 50);
    EXPECT_EQ(games.host([] { return TestManager::get().roomSlots().size(); }), 2u);
    EXPECT_TRUE(games.joiner([] { return the<Network>().clientActive(); }));
}

// He calls before he knows that the host has gone on, and the host answers before he has loaded.
TEST_F(RoomManagerTest, MessagesWaitWhileADeviceLoads) {
    host();
    join();
    games.line.set({.delay = 0.2});
    games.host([] { TestManager::get().serverChangeScene("Match"); });
    games.frames(1);
    games.host([] { TestManager::get().serverChangeScene("Main"); });  // nobody has followed him yet
    games.frames(60);
    games.both([] {
        EXPECT_EQ(the<World>().scene(), "Main");
        EXPECT_EQ(TestManager::get().roomSlots().size(), 2u);
    });
    EXPECT_THAT(games.joinerThread().log, IsEmpty());
    EXPECT_THAT(games.hostThread().log, IsEmpty());
}

}  // namespace
