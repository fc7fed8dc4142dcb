/*
 * Checks how RestClient fetches the remote configuration, which replies end the matter, and how it
 * spaces its retries. ConfigGame points the client at a local server with scripted replies, and
 * ask turns the requests the server has seen into a list of waits. Once its script is used up, the
 * server repeats the last reply.
 */
#include "platform/services/RestClient.h"

#include "common/TestApp.h"
#include "common/WebServer.h"
#include "platform/services/KorvaConfig.h"
#include "platform/services/Publisher.h"

#include <gmock/gmock.h>

namespace {

struct ConfigGame : TestApp {
    explicit ConfigGame(std::vector<WebServer::Reply> replies) : server(std::move(replies)) {
        the<Publisher>().config = server.address();
        // Only a notification that names this client as its sender adds to the count.
        client.onRemoteDataChanged.add(&client, [this](RestClient* sender) { changes += sender == &client; });
    }
    // The seconds between each answer and the next request, until none comes any more. A request may begin
    // and end within one frame.
    std::vector<float> ask() {
        size_t requests = server.requests().size();
        client.initConfig();
        std::vector<float> waits;
        // Gives up after 2100 quiet frames, which is 210 seconds and so longer than the longest
        // wait of 102.4.
        for (int frames = 0; frames <= 2100; ++frames) {
            framesUntil([] { return !the<Http>().isBusy(); });
            if (const size_t now = server.requests().size(); now > requests) {
                requests = now;
                // Reading the count also sets it back to zero. The loop then raises it once per
                // frame, so a request seen two frames later gives 2 / 10 = 0.2 seconds.
                waits.push_back(static_cast<float>(std::exchange(frames, 0)) / 10);
            }
            app->frame(0.1f);
        }
        // Needs initConfig to have sent at least one request, otherwise there is nothing to erase.
        waits.erase(waits.begin());  // the first one was asked for
        return waits;
    }
    WebServer server;
    RestClient& client = RestClient::create();
    int changes = 0;
};

TEST(RestClientTest, AReplyThatIsFinal) {
    const struct {
        WebServer::Reply reply;
        bool hasConfig;
        int changes;
    } cases[] = {
        {{200, "{}"}, true, 1}, {{404, ""}, true, 0}, {{200, ""}, false, 0}, {{200, "[1]"}, false, 0}};
    for (const auto& c : cases) {
        ConfigGame game({c.reply});
        game.ask();
        EXPECT_THAT(
            game.server.requests(),
            testing::ElementsAre("POST /api/v1/getConfig "
                                 "pkg_name=com.korvanide.tolvaren&ver_code=6700&ver_name=6.7.0&os=android"));
        EXPECT_TRUE(game.client.hasInternet);
        // A 404 settles the configuration without announcing a change, while an empty body or an
        // array leaves it unset. None of these is asked for again.
        EXPECT_EQ(Config::KorvaConfig::getInstance().config.has_value(), c.hasConfig) << c.reply.body;
        EXPECT_EQ(game.changes, c.changes) << c.reply.body;
    }
}

// Waits are measured in whole frames of 0.1 seconds, so they may be off by one frame.
auto about(const std::vector<float>& seconds) {
    return testing::Pointwise(testing::FloatNear(0.11f), seconds);
}

TEST(RestClientTest, ItTriesTenTimesMoreAndWaitsTwiceAsLongEachTime) {
    ConfigGame game({{500, "oops"}});
    EXPECT_THAT(game.ask(), about({0.2f, 0.4f, 0.8f, 1.6f, 3.2f, 6.4f, 12.8f, 25.6f, 51.2f, 102.4f}));
    // A server that answers with an error still proves that there is a connection.
    EXPECT_TRUE(game.client.hasInternet);
}

TEST(RestClientTest, AnyBodyLetsTheWaitsBeginAgain) {
    const WebServer::Reply broken{.manner = WebServer::Reply::Manner::notHttp};
    ConfigGame game({{500}, broken, {200, ""}, broken, {404}, broken});
    // The 500 and the broken reply cause the two waits, and the empty 200 ends the attempt. The
    // next call meets a broken reply and then the 404, and its wait starts at 0.2 again, not at
    // 0.8.
    EXPECT_THAT(game.ask(), about({0.2f, 0.4f}));
    the<World>().load("Playground");
    EXPECT_THAT(game.ask(), about({0.2f}));
    the<World>().find("RestClient")->get<RestClient>()->initConfig();
    framesUntil([] { return !the<Http>().isBusy(); });
    EXPECT_FALSE(game.client.hasInternet);
}

}  // namespace
