#include "engine/network/TestMatch.h"

#include "common/network/ownPort.h"
#include "engine/network/Discovery.h"

#include <unistd.h>

namespace {

struct Question {
    void pack(auto&) {}
};

class TestDiscovery : public Discovery<Question, TestSuit> {
public:
    TestDiscovery() { port = ownPort(1), interval = 0.05f, handshake = 77; }
    void use(int64_t other) { handshake = other; }
    std::optional<TestSuit> respond(const Question&, const Endpoint&) override {
        if (room.name == "broken") throw std::runtime_error("on purpose");
        return room.name.empty() ? std::nullopt : std::optional(room);
    }
    void found(const TestSuit& response, const Endpoint& from) override {
        rooms.push_back(response.name);
        addresses.push_back(from.address);
    }
    TestSuit room;
    std::vector<std::string> rooms, addresses;
};
const Registered<TestDiscovery> registered("TestDiscovery");

struct DiscoveryTest : testing::Test {
    static TestDiscovery& make(const std::string& room = {}) {
        auto& made = Object::make("discovery").add<TestDiscovery>();
        made.room.name = room;
        return made;
    }
    // Until something is found; as long as it takes to be sure when nothing is.
    void look(const TestDiscovery& seeker, size_t rooms = 1) {
        for (int i = 0; i < 200 && seeker.rooms.size() < rooms; ++i) {
            app.app->frame(0.01f);
            usleep(1000);
        }
    }
    TestApp app;
};

TEST_F(DiscoveryTest, RoomsAreFoundAgainAndAgainAlsoWhileTheClockStandsStill) {
    the<Clock>().setStopped(true);
    TestDiscovery &host = make("Kitchen"), &seeker = make();
    ASSERT_TRUE(host.advertise());
    seeker.startDiscovery();
    look(seeker, 5);
    EXPECT_THAT(seeker.rooms, testing::Each("Kitchen"));
    EXPECT_THAT(seeker.rooms, testing::SizeIs(testing::Ge(5)));
    EXPECT_THAT(seeker.addresses, testing::Contains("127.0.0.1"));

    seeker.stopDiscovery();
    seeker.rooms.clear();
    look(seeker);
    EXPECT_THAT(seeker.rooms, testing::IsEmpty());
    seeker.startDiscovery();
    seeker.startDiscovery();
    host.object().hide();
    look(seeker);
    seeker.rooms.clear();
    look(seeker);
    EXPECT_THAT(seeker.rooms, testing::IsEmpty()) << "a hidden host is silent";
}

TEST_F(DiscoveryTest, TwoRoomsOnOneDeviceAreBothFound) {
    TestDiscovery &host = make("Kitchen"), &other = make("Garden"), &seeker = make();
    ASSERT_TRUE(host.advertise());
    ASSERT_TRUE(other.advertise());
    seeker.startDiscovery();
    look(seeker, 10);
    EXPECT_THAT(seeker.rooms, testing::IsSupersetOf({"Kitchen", "Garden"}));
}

TEST_F(DiscoveryTest, OthersAreNotHeard) {
    TestDiscovery &host = make("Kitchen"), &seeker = make();
    ASSERT_TRUE(host.advertise());
    seeker.use(78);
    seeker.startDiscovery();
    look(seeker);
    EXPECT_THAT(seeker.rooms, testing::IsEmpty());
    seeker.use(77);
    for (const char* silent : {"", "broken"}) {
        host.room.name = silent;
        look(seeker);
        EXPECT_THAT(seeker.rooms, testing::IsEmpty());
    }
}

}  // namespace
