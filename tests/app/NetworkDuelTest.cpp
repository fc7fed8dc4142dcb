// Two whole games, picture by picture in step, whose players have nothing but thumbs and eyes: from the title
// into a duel over the network. The same players play in real time between two processes: tools/netduel.
#include "app/Services.h"
#include "common/network/Duellist.h"
#include "common/network/InStep.h"
#include "common/network/ownPort.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;
using Moment = Duellist::Moment;
using Way = Duellist::Way;

namespace {

struct NetworkDuelTest : testing::Test {
    using Told = std::vector<std::string>;

    void play(const Duellist::Leaving& leaving) {
        const auto troubles =
            step.play(games.hostThread(), games.joinerThread(), [&](size_t i) { play(i, leaving); });
        for (const size_t i : {0, 1}) EXPECT_THAT(troubles[i], IsEmpty()) << (i == 0 ? "host" : "joiner");
    }
    void play(size_t i, const Duellist::Leaving& leaving) {
        the<Random>().seed(i + 1);
        startServices();
        Duellist player({.isHost = i == 0,
                         .weapon = 8,
                         .map = 3,
                         .port = ownPort(2),
                         .leaveAfter = 1,
                         .leaving = leaving},
                        {.frame = [&] { step.frame(); },
                         .tell = [&, i](const std::string& line) { tell(i, line); },
                         .vanish = [] { throw InStep::Over(); },
                         .cut = [&] { games.line.cut(); }});
        player.play();
    }
    // Enough is told when both have seen so many rounds, or whoever is left over knows where he is.
    void tell(size_t i, const std::string& line) {
        if (line.starts_with("round")) rounds[i].push_back(line);
        if (line.starts_with("free")) ends[i] = line.substr(5, line.find(" after") - 5), ++done;
        if (rounds[i].size() == wantedRounds) ++done;
        if (done >= wanted) step.end();
    }

    TwoGames games;
    InStep step;
    size_t wantedRounds = 1000;
    int wanted = 2;
    std::atomic<int> done = 0;
    std::array<Told, 2> rounds;
    std::array<std::string, 2> ends;
};

// Between two rounds the host leads both back into the room, or the joiner goes home and comes again.
TEST_F(NetworkDuelTest, BothSeeTheSameRounds) {
    games.line.set({.delay = 0.08, .jitter = 0.015, .loss = 0.02});
    wantedRounds = 3;
    play({});
    EXPECT_EQ(rounds[0].size(), 3u);
    EXPECT_EQ(rounds[0], rounds[1]);
}

struct WayOut {
    const char* name;
    Duellist::Leaving leaving;
    std::array<std::string, 2> ends;  // where host and joiner end up
};
void PrintTo(const WayOut& exit, std::ostream* out) {
    *out << exit.name;
}
class NetworkDuelWayOutTest : public NetworkDuelTest, public testing::WithParamInterface<WayOut> {};

TEST_P(NetworkDuelWayOutTest, LeavesNobodyStranded) {
    games.line.set({.delay = 0.02});
    const WayOut& exit = GetParam();
    wanted = exit.leaving.how == Way::gone ? 1 : 2;
    play(exit.leaving);
    EXPECT_EQ(ends, exit.ends);
}

const std::string room = "in the room", home = "at home", gone;
const WayOut waysOut[] = {{"HostLeavesTheRoom", {Moment::room, Way::button, true}, {home, home}},
                          {"JoinerLeavesTheRoom", {Moment::ready, Way::button, false}, {room, home}},
                          {"HostLeavesAtTheBanner", {Moment::banner, Way::button, true}, {room, room}},
                          {"JoinerLeavesThePause", {Moment::paused, Way::button, false}, {room, home}},
                          {"HostLeavesAtTheResult", {Moment::result, Way::button, true}, {room, room}},
                          {"HostIsGoneInTheRoom", {Moment::ready, Way::gone, true}, {gone, home}},
                          {"HostIsGoneInAPause", {Moment::paused, Way::gone, true}, {gone, home}},
                          {"JoinerIsGoneAtTheBanner", {Moment::banner, Way::gone, false}, {room, gone}},
                          {"JoinerIsGoneInAPause", {Moment::paused, Way::gone, false}, {room, gone}},
                          {"CutInTheFight", {Moment::fight, Way::cut, true}, {room, home}},
                          {"CutAtTheResult", {Moment::result, Way::cut, true}, {room, home}}};
INSTANTIATE_TEST_SUITE_P(Ways, NetworkDuelWayOutTest, testing::ValuesIn(waysOut),
                         [](const auto& wayOut) { return std::string(wayOut.param.name); });

}  // namespace
