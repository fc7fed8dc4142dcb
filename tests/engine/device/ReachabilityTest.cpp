#include "engine/device/Reachability.h"

#include "common/TestApp.h"

#include <gtest/gtest.h>

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sched.h>
#include <sys/wait.h>

namespace {

constexpr unsigned connected = IFF_UP | IFF_RUNNING;

TEST(ReachabilityTest, OnlyAConnectedInterfaceThatLeadsOutCounts) {
    const struct {
        const char* address;
        unsigned flags;
        Reachability expected;
    } cases[] = {{"192.168.1.7", connected, Reachability::localNetwork},
                 {"192.168.1.7", IFF_UP, Reachability::none},
                 {"127.0.0.1", connected | IFF_LOOPBACK, Reachability::none},
                 {"fe80::1", connected, Reachability::none},
                 {"2001:db8::1", connected, Reachability::carrier}};
    for (const auto& c : cases) {
        sockaddr_in6 address{};
        address.sin6_family = inet_pton(AF_INET6, c.address, &address.sin6_addr) == 1 ? AF_INET6 : AF_INET;
        ifaddrs it{}, withoutAddress{};
        it.ifa_flags = withoutAddress.ifa_flags = c.flags;
        it.ifa_addr = reinterpret_cast<sockaddr*>(&address);
        withoutAddress.ifa_next = &it;
        EXPECT_EQ(reachabilityBy(&withoutAddress), c.expected) << c.address;
    }
}

[[noreturn]] void playWhileTheNetworkGoes() {
    TestApp app(AppSettings{.live = true});
    the<Device>();
    app.steps(1);
    if (unshare(CLONE_NEWNET) != 0 && unshare(CLONE_NEWUSER | CLONE_NEWNET) != 0) _exit(2);
    app.steps(55);
    _exit(the<Device>().reachability == Reachability::none ? 0 : 1);
}

TEST(ReachabilityTest, APlayersGameNoticesWithinASecondThatTheNetworkIsGone) {
    const pid_t game = fork();
    if (game == 0) playWhileTheNetworkGoes();
    int end = 0;
    waitpid(game, &end, 0);
    ASSERT_TRUE(WIFEXITED(end));
    if (WEXITSTATUS(end) == 2) GTEST_SKIP() << "this system gives no process a network of its own";
    EXPECT_EQ(WEXITSTATUS(end), 0);
}

}  // namespace
