#include "engine/network/Http.h"

#include "common/TestApp.h"
#include "common/WebServer.h"

#include <gmock/gmock.h>

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using Manner = WebServer::Reply::Manner;
using enum HttpAnswer::Outcome;

struct Asker : Referable {
    Routine ask(std::string address, Http::Form form) {
        co_await the<Http>().post(address, form, answer);
        isAnswered = true;
    }
    HttpAnswer answer;
    bool isAnswered = false;
};

HttpAnswer answerOf(const std::string& address, const Http::Form& form = {}) {
    Asker asker;
    startRoutine(asker, asker.ask(address, form));
    EXPECT_TRUE(framesUntil([&] { return asker.isAnswered; }));
    return asker.answer;
}

TEST(HttpTest, AFormGoesOutEncoded) {
    const TestApp app;
    const WebServer server({{200, "fine"}});
    EXPECT_EQ(answerOf(server.address() + "/a/b", {{"name", "Zoë & co=1"}, {"no thing", ""}}).body, "fine");
    EXPECT_THAT(server.requests(), ElementsAre("POST /a/b name=Zo%C3%AB%20%26%20co%3D1&no%20thing="));
}

TEST(HttpTest, EveryReplyHasItsOutcome) {
    const std::string garbage("\xFF\0\x01{", 4);
    const struct {
        WebServer::Reply reply;
        HttpAnswer expected;
    } cases[] = {{{200, ""}, {body, 200}},
                 {{200, garbage}, {body, 200, garbage}},
                 {{404, "not here"}, {httpError, 404, "", "404"}},
                 {{500, "oops"}, {httpError, 500, "", "500"}},
                 {{200, "", Manner::endless}, {noConnection, 200, "", "too long"}},
                 {{200, garbage, Manner::notHttp}, {noConnection, 0}}};
    const TestApp app;
    for (const auto& [reply, expected] : cases) {
        const HttpAnswer answer = answerOf(WebServer(std::vector{reply}).address());
        EXPECT_EQ(answer.outcome, expected.outcome) << answer.error;
        EXPECT_EQ(answer.status, expected.status);
        EXPECT_EQ(answer.body, expected.body);
        EXPECT_THAT(answer.error, HasSubstr(expected.error));
    }
}

TEST(HttpTest, RefusalSilenceAndAStrangeCertificateAreNoConnection) {
    const TestApp app;
    const auto expectFailure = [](const std::string& address, const char* why) {
        const HttpAnswer answer = answerOf(address);
        EXPECT_EQ(answer.outcome, noConnection) << why;
        EXPECT_THAT(answer.error, HasSubstr(why));
    };
    const std::string closed = WebServer({{200, "fine"}}).address();
    expectFailure(closed, "connect");
    expectFailure(WebServer({{}}, WebServer::Speaks::withOwnCertificate).address(), "certificate");
    expectFailure("https://127.0.0.1@news.invalid/", "stay on this device");
    EXPECT_EQ(the<Http>().timeOut, 10s);
    the<Http>().timeOut = 200ms;
    expectFailure(WebServer({{.manner = Manner::silent}}).address(), "Timeout");
}

TEST(HttpTest, NeitherAFrameNorTheEndOfTheGameWaitsForASilentServer) {
    const WebServer server({{.manner = Manner::silent}});
    const auto begin = std::chrono::steady_clock::now();
    {
        TestApp app;
        Asker asker;
        startRoutine(asker, asker.ask(server.address(), {}));
        ASSERT_TRUE(framesUntil([&] { return !server.requests().empty(); }));
        app.steps(100);
        EXPECT_FALSE(asker.isAnswered);
    }
    EXPECT_LT(std::chrono::steady_clock::now() - begin, 5s) << "half the time-out";
}

}  // namespace
