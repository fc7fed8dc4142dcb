/*
 * Checks when the daily notice is fetched and what ends up in the preferences. A LocalTimerManager
 * placed in the scene compares the stamp in timer.24h with the wall clock, posts a request if a
 * day has passed, and stores the text and its new mark. The tests drive it through frames and a
 * set clock, and read the result from the preferences alone.
 */
#include "platform/services/LocalTimerManager.h"

#include "common/TestApp.h"
#include "common/WebServer.h"
#include "engine/device/Device.h"
#include "engine/store/Preferences.h"
#include "engine/time/WallClock.h"
#include "platform/services/Publisher.h"

#include <gmock/gmock.h>

namespace {

const DateTime noon(2026, 3, 10, 12);

// Starts a game at noon with a known stamp and recognisable old values. Address, clock and stamp
// must be in place before the manager is added, since the two steps after that may already send
// the request.
struct NoticeGame : TestApp {
    explicit NoticeGame(const std::string& address, const std::string& stamp = "") {
        the<Publisher>().notice = address;
        the<WallClock>().set(noon);
        saved.setText("timer.24h", stamp);
        saved.setText("notice.text", "old");
        saved.setInt("notice.new", 7);
        Object::make("timer").add<LocalTimerManager>();
        steps(2);
    }
    // Works only where the request succeeds with a notice or fails, because both replace the text.
    // An unusable reply with status 200 would leave "old" in place.
    bool hasAsked() const { return saved.getText("notice.text") != "old"; }
    Preferences& saved = the<Preferences>();
};

TEST(LocalTimerManagerTest, WhatTheServiceSaysIsStored) {
    // Declared ahead of the cases, which keep a pointer into it. A notice of 900,000 characters is
    // stored cut to these 4000.
    const std::string longest(4000, '<');
    const struct {
        WebServer::Reply reply;
        const char* text;
        int isNew;
    } cases[] = {{{200, R"({"notice": "Tea at five", "more": 1})"}, "Tea at five", 1},
                 {{200, R"({"notice": ")" + std::string(900'000, '<') + "\"}"}, longest.c_str(), 1},
                 {{404, "no"}, "", 0},
                 {{200, "??", WebServer::Reply::Manner::notHttp}, "", 0},
                 {{200, ""}, "old", 7},
                 {{200, "<html>"}, "old", 7},
                 {{200, std::string(500'000, '[')}, "old", 7}};
    // A failed request clears the notice, but a 200 reply that holds no readable notice leaves
    // text and mark as they were. The deeply nested brackets must be refused without exhausting
    // the stack.
    for (const auto& c : cases) {
        const WebServer server({c.reply});
        const NoticeGame game(server.address());
        ASSERT_TRUE(framesUntil([] { return !the<Http>().isBusy(); }));
        EXPECT_THAT(server.requests(),
                    testing::ElementsAre("POST /api/v1/fetch pkg_name=com.korvanide.tolvaren&ver_code=6700&"
                                         "ver_name=6.7.0&os=android&bucket=notice"));
        EXPECT_EQ(game.saved.getText("notice.text"), c.text);
        EXPECT_EQ(game.saved.getInt("notice.new"), c.isNew);
        // The stamp is written whatever the reply was, so a bad answer is not followed by another
        // request on the same day.
        EXPECT_EQ(game.saved.getText("timer.24h"), "2026031012:00:00");
    }
}

TEST(LocalTimerManagerTest, TheLogHasOneShortLineOfAReply) {
    std::vector<std::string> lines;
    TestApp app;
    the<Device>().logging = true;
    setLogListener([&](LogLevel, const std::string& line) { lines.push_back(line); });
    Publisher::isReadable("NoticeClient", "{\"notice\": \"a\"}\n\x1b[2J" + std::string(5000, 'x'));
    // The listener refers to a local vector, so it is removed before the lines are looked at.
    setLogListener({});
    for (const std::string& line : lines) {
        EXPECT_LT(line.size(), 500u);
        EXPECT_EQ(line.find_first_of("\n\x1b"), line.npos) << line;
    }
    // Without this the loop would also pass if nothing had been logged.
    EXPECT_FALSE(lines.empty());
}

// No test reaches that address, so a request fails at once and clears the notice.
TEST(LocalTimerManagerTest, ItAsksOnceADay) {
    const struct {
        const char* stamp;
        bool atOnce, aMinuteLater;
    } cases[] = {{"", true, true},
                 {"last Tuesday", true, true},
                 {"2026030912:00:00", true, true},
                 {"2026030912:01:00", false, true},
                 {"2026030912:02:00", false, false},
                 {"2036031012:00:00", false, false}};
    for (const auto& c : cases) {
        NoticeGame game("https://notice.invalid", c.stamp);
        // Fifty steps make a second. This stops at about 58 seconds and the next steps pass the
        // full minute, when a stamp of 12:01:00 the day before becomes a day old.
        game.steps(58 * 50);
        EXPECT_EQ(game.hasAsked(), c.atOnce) << c.stamp;
        game.steps(3 * 50);
        EXPECT_EQ(game.hasAsked(), c.aMinuteLater) << c.stamp;
        the<WallClock>().set(noon.plusDays(1));
        game.steps(62 * 50);
        // Holds for the stamp of 2036 too: a date in the future must not silence the notice for
        // years.
        EXPECT_TRUE(game.hasAsked()) << c.stamp;
    }
}

TEST(LocalTimerManagerTest, ComingHomeAgainMakesNoSecondOne) {
    TestApp app;
    the<World>().load("Main");
    app.steps(2);
    const LocalTimerManager* first = LocalTimerManager::Instance();
    ASSERT_TRUE(first);
    the<World>().load("Main");
    app.steps(2);
    EXPECT_EQ(LocalTimerManager::Instance(), first);
    // Instance alone would not reveal a second manager, so the scene's roots are counted.
    EXPECT_EQ(std::ranges::count_if(the<World>().roots(),
                                    [](const Object* o) { return o->get<LocalTimerManager>(); }),
              1);
}

}  // namespace
