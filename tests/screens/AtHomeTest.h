#pragma once
#include "common/neighbours/ScriptedCloud.h"
#include "neighbours/Neighbours.h"
#include "platform/Reported.h"
#include "screens/ScreenTest.h"

// The home page with an account service that the test answers for. Nothing may be logged.
struct AtHomeTest : testing::Test, ScreenTest {
    AtHomeTest() {
        the<Neighbours>().cloud.reset(&account);
        the<World>().load("Main");
        seconds(0.5f);
        reported.take();
    }
    ~AtHomeTest() override { EXPECT_THAT(log, testing::IsEmpty()); }

    static std::string textAt(const std::string& path) { return find(path)->getBelow<Text>()->shown(); }
    // The names of the events since the last time.
    std::vector<std::string> events() {
        std::vector<std::string> names = reported.take();
        for (std::string& name : names) name = name.substr(0, name.find(' '));
        return names;
    }

    ScriptedCloud& account = *new ScriptedCloud;
    Reported reported;
    const std::string mid = "Canvas/MidUI/", toast = "Canvas/ToastUI/";
};
