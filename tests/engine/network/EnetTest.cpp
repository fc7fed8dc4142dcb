// The real line, on this device.
#include "common/network/BadLine.h"
#include "common/network/ownPort.h"
#include "engine/network/TestMatch.h"

#include <enet/enet.h>
#include <netinet/in.h>
#include <random>
#include <sys/socket.h>
#include <unistd.h>

namespace {

struct EnetTest : testing::Test, TestMatch {
    EnetTest() {
        games.both([this] {
            the<Network>().makeTransport = &Transport::onEnet;
            TestManager::get().usePort(port);
        });
    }
    template <class Is> bool soon(GameThread& game, Is is) {
        for (int i = 0; i < 10000; ++i) {
            games.frames(1, 0.001f);
            bool yes = false;
            game.run([&] { yes = is(); });
            if (yes) return true;
            usleep(1000);
        }
        return false;
    }
    // On ENet's clock. What is sent leaves a few milliseconds apart.
    void passQuickly(enet_uint32 milliseconds) {
        enet_time_set(enet_time_get() + milliseconds);
        games.frames(1, 0.001f);
        usleep(5000);
    }
    void joinHere() { joinAt(port); }
    void joinAt(int port) {
        games.joiner([=] {
            ASSERT_TRUE(
                TestManager::get().startClient({"enet", "127.0.0.1", static_cast<uint16_t>(port), ""}));
        });
    }
    const int port = ownPort(2);  // and the next one for a bad line
};

TEST_F(EnetTest, TwoDevicesMeet) {
    host();
    joinHere();
    ASSERT_TRUE(soon(games.joinerThread(), [] { return TestManager::get().roomSlots().size() == 2; }));
    ASSERT_TRUE(soon(games.joinerThread(), [] { return the<Network>().roundTrip() > 0; }));
    EXPECT_LT(games.joiner([] { return the<Network>().roundTrip(); }), 200);
    EXPECT_FALSE(games.joiner([] { return TestManager::get().startHost(); }));

    games.host([] { TestManager::get().serverChangeScene("Match"); });
    ASSERT_TRUE(soon(games.joinerThread(), [] {
        const auto roots = the<World>().roots();
        return std::count_if(roots.begin(), roots.end(), [](Object* o) {
                   return o->get<TestFighter>() && o->get<TestFighter>()->netId();
               }) == 3;
    }));
    games.host([] { fighter(1).object().find("head")->setPosition(Vec2(5, 5)); });
    EXPECT_TRUE(
        soon(games.joinerThread(), [] { return fighter(1).object().find("head")->position().x > 4.9f; }));

    games.host([] { TestManager::get().stopHost(); });
    EXPECT_TRUE(soon(games.joinerThread(), [] { return !the<Network>().clientActive(); }));
    EXPECT_THAT(games.joiner([] { return TestManager::get().heard; }), testing::Contains("lost"));
    EXPECT_EQ(games.joiner([] { return TestManager::get().lost; }), Lost::closed);
}

TEST_F(EnetTest, WhoIsRefusedHearsWhy) {
    host();
    games.joiner([] { TestManager::get().version = 5; });
    joinHere();
    ASSERT_TRUE(soon(games.joinerThread(), [] { return !TestManager::get().heard.empty(); }));
    EXPECT_EQ(games.joiner([] { return TestManager::get().lost; }), Lost::otherVersion);
}

TEST_F(EnetTest, ABadLineOnlyTakesLonger) {
    const BadLine line(static_cast<uint16_t>(port + 1), static_cast<uint16_t>(port),
                       {.delay = 0.04, .jitter = 0.02, .loss = 0.05});
    host();
    joinAt(port + 1);
    ASSERT_TRUE(soon(games.joinerThread(), [] {
        return TestManager::get().roomSlots().size() == 2 && the<Network>().roundTrip() > 0;
    }));
    EXPECT_GT(games.joiner([] { return the<Network>().roundTrip(); }), 80);
    games.host([] { TestManager::get().serverChangeScene("Match"); });
    ASSERT_TRUE(soon(games.hostThread(),
                     [] { return TestManager::get().roomSlots()[1]->owner()->player->get<TestFighter>(); }));
    std::vector<std::string> all;
    for (int i = 0; i < 50; ++i) {
        all.push_back(std::to_string(i));
        games.host([&] { fighter(1).call(&TestFighter::Say, all.back()); });
        games.frames(1, 0.01f);
        usleep(10000);
    }
    const size_t wanted = all.size() + 1;
    EXPECT_TRUE(soon(games.joinerThread(), [=] { return fighter(1).heard.size() == wanted; }));
    all.insert(all.begin(), "started 1");
    EXPECT_EQ(heardOnJoiner(1), all);
}

// ENet by itself tries again each time after twice as long: if a try is due soon after the shorter silence,
// it is long after the other one.
TEST_F(EnetTest, ASilenceIsOverWhenTheLineIsBack) {
    BadLine line(static_cast<uint16_t>(port + 1), static_cast<uint16_t>(port), {});
    host();
    joinAt(port + 1);
    ASSERT_TRUE(soon(games.joinerThread(), [] { return TestManager::get().roomSlots().size() == 2; }));
    bool ready = false;
    const auto allSo = [&] {
        return std::ranges::count_if(TestManager::get().roomSlots(), [&](const RoomPlayer* player) {
                   return player->readyToBegin == ready;
               }) == 2;
    };
    for (const enet_uint32 silence : {3000, 4000}) {
        line.cut();
        ready = !ready;
        games.host([=] { TestManager::get().roomSlots().at(0)->setReady(ready); });
        games.joiner([=] { TestManager::get().roomSlots().at(1)->setReady(ready); });
        for (const enet_uint32 cut = enet_time_get(); enet_time_get() - cut < silence;) passQuickly(100);
        line.mend();
        const enet_uint32 back = enet_time_get();
        ASSERT_TRUE(soon(games.hostThread(), allSo));
        ASSERT_TRUE(soon(games.joinerThread(), allSo));
        EXPECT_LT(enet_time_get() - back, 500);
    }
}

// In a match both speak all the time. So whoever isn't understood still hears the other one.
TEST_F(EnetTest, ASilenceOfOneDirectionIsOverAsSoon) {
    const auto hostPort = static_cast<uint16_t>(port), linePort = static_cast<uint16_t>(port + 1);
    BadLine line(linePort, hostPort, {});
    const auto one = Transport::onEnet(), other = Transport::onEnet();
    ASSERT_TRUE(one->listen(hostPort, 1));
    ASSERT_TRUE(other->connect({"enet", "127.0.0.1", linePort, ""}));
    int arrived = 0;
    const auto pass = [&](enet_uint32 milliseconds) {
        enet_time_set(enet_time_get() + milliseconds);
        for (Transport* side : {one.get(), other.get()}) {
            for (Transport::Event event; side->receive(event);)
                arrived += event.kind == Transport::Event::message && event.channel == Channel::ordered;
            side->send(0, Channel::latest, "here");
            side->flush();
        }
        usleep(1000);
    };
    for (const BadLine::Direction silent : {BadLine::toHost, BadLine::fromHost}) {
        for (int i = 0; i < 300; ++i) pass(0);
        line.cut(silent);
        arrived = 0;
        for (Transport* side : {one.get(), other.get()}) side->send(0, Channel::ordered, "ready");
        for (const enet_uint32 cut = enet_time_get(); enet_time_get() - cut < 4000;) pass(20);
        line.mend();
        const enet_uint32 back = enet_time_get();
        while (arrived < 2 && enet_time_get() - back < 5000) pass(0);
        EXPECT_LT(enet_time_get() - back, 500) << "silent " << silent;
    }
}

TEST_F(EnetTest, ADeadLineIsGivenUpAfterFiveToTenSeconds) {
    BadLine line(static_cast<uint16_t>(port + 1), static_cast<uint16_t>(port), {});
    host();
    joinAt(port + 1);
    ASSERT_TRUE(soon(games.joinerThread(), [] { return TestManager::get().roomSlots().size() == 2; }));
    line.cut();
    const enet_uint32 cut = enet_time_get();
    std::array<enet_uint32, 2> lastThere{};
    for (enet_uint32 since = 0; since < 15000; since = enet_time_get() - cut) {
        passQuickly(100);
        if (games.host([] { return TestManager::get().roomSlots().size() == 2; })) lastThere[0] = since;
        if (games.joiner([] { return the<Network>().clientActive(); })) lastThere[1] = since;
    }
    // Half a second off: it counts from the last message before the cut, and is looked at now and then.
    EXPECT_THAT(lastThere, testing::Each(testing::AllOf(testing::Gt(4500), testing::Lt(10500))));
}

TEST_F(EnetTest, WhoIsGivenUpAsAGameEndsIsNotToldThatTheOtherOneHasLeft) {
    const auto hostPort = static_cast<uint16_t>(port);
    auto ending = Transport::onEnet();
    const auto other = Transport::onEnet();
    ASSERT_TRUE(ending->listen(hostPort, 1));
    ASSERT_TRUE(other->connect({"enet", "127.0.0.1", hostPort, ""}));
    Transport::Event here, there;
    for (int i = 0; i < 1000 && here.kind != Transport::Event::opened; ++i, usleep(1000)) {
        ending->receive(here);
        other->receive(there);
    }
    ASSERT_EQ(here.kind, Transport::Event::opened);
    ending->send(0, Channel::ordered, "still on its way");
    ending->close(0, false);
    ending.reset();
    for (int i = 0; i < 1000 && there.kind != Transport::Event::closed; ++i, usleep(1000))
        other->receive(there);
    ASSERT_EQ(there.kind, Transport::Event::closed);
    EXPECT_FALSE(there.isOnPurpose);
}

// A guesser would find a short password in minutes, so even the right one doesn't count at once.
TEST_F(EnetTest, AfterAWrongPasswordTheNextOneMustWait) {
    host();
    games.host([] { TestManager::get().password = "duck"; });
    const auto tryIt = [&](const char* password) {
        games.joiner([=] { TestManager::get().password = password, TestManager::get().heard.clear(); });
        joinHere();
        EXPECT_TRUE(soon(games.joinerThread(), [] { return !TestManager::get().heard.empty(); }));
        return games.joiner([] { return TestManager::get().lost; });
    };
    EXPECT_EQ(tryIt("goose"), Lost::wrongPassword);
    EXPECT_EQ(tryIt("duck"), Lost::tooSoon);
    sleep(1);
    tryIt("duck");
    EXPECT_TRUE(games.joiner([] { return the<Network>().clientActive(); }));
}

TEST_F(EnetTest, OneDeviceCannotTakeAllPlaces) {
    host();
    ENetAddress from{}, to{};
    enet_address_set_host_ip(&from, "127.0.0.2");
    enet_address_set_host_ip(&to, "127.0.0.1");
    to.port = static_cast<enet_uint16>(port);
    ENetHost* silent = enet_host_create(&from, 20, 2, 0, 0);
    for (int i = 0; i < 20; ++i) enet_host_connect(silent, &to, 2, 0);
    for (int i = 0; i < 50; ++i) {
        enet_host_service(silent, nullptr, 1);
        games.frames(1, 0.001f);
    }
    joinHere();
    EXPECT_TRUE(soon(games.joinerThread(), [] { return the<Network>().clientActive(); }));
    enet_host_destroy(silent);
}

// Anybody on the network can send a match's port anything: noise, and what looks like the transport's own.
TEST_F(EnetTest, NoiseFromStrangersChangesNothing) {
    host();
    joinHere();
    ASSERT_TRUE(soon(games.joinerThread(), [] { return TestManager::get().roomSlots().size() == 2; }));
    const int stranger = socket(AF_INET, SOCK_DGRAM, 0);
    sockaddr_in to{};
    to.sin_family = AF_INET;
    to.sin_port = htons(static_cast<uint16_t>(port));
    to.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    std::minstd_rand chance{1};
    for (int i = 0; i < 20000; ++i) {
        std::string noise(chance() % 100, '\0');
        for (char& byte : noise) byte = static_cast<char>(chance() >> 8);
        if (i % 2 && noise.size() > 4)
            noise.replace(0, 4, {'\x0F', '\xFF', static_cast<char>(0x80 | chance() % 14), '\xFF'});
        sendto(stranger, noise.data(), noise.size(), 0, reinterpret_cast<sockaddr*>(&to), sizeof to);
        if (i % 100 == 0) games.frames(1, 0.001f);
    }
    close(stranger);
    games.joiner([] { TestManager::get().roomSlots()[1]->setReady(true); });
    EXPECT_TRUE(
        soon(games.hostThread(), [] { return TestManager::get().roomSlots()[1]->readyToBegin.get(); }));
}

TEST_F(EnetTest, AHostNeedsHisPortForHimself) {
    host();
    EXPECT_FALSE(games.joiner([] { return TestManager::get().startHost(); }));
    EXPECT_FALSE(
        games.joiner([] { return TestManager::get().startClient({"carrier pigeon", "127.0.0.1", 1, ""}); }));
    joinHere();
    EXPECT_TRUE(soon(games.joinerThread(), [] { return the<Network>().clientActive(); }))
        << "what failed left nothing behind";
}

}  // namespace
