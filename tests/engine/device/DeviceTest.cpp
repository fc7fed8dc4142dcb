#include "engine/device/Device.h"

#include "common/TestApp.h"
#include "engine/widgets/Input.h"

#include <gtest/gtest.h>

namespace {

TEST(DeviceTest, TheBackKeyCountsOncePerPress) {
    TestApp app;
    std::string presses;
    for (const char key : std::string("-ddd-dd---")) {
        if (key == 'd') the<Input>().press("Escape");
        else the<Input>().release("Escape");
        app.steps(1);
        presses += the<Input>().backPressed() ? '!' : '.';
    }
    EXPECT_EQ(presses, ".!...!....");
    the<Input>().press("AC Back");
    the<Input>().release("AC Back");
    app.steps(1);
    EXPECT_TRUE(the<Input>().backPressed()) << "a press within one frame counts too";
}

TEST(DeviceTest, OnlyWebPagesAreOpened) {
    const TestApp app;
    Device& device = the<Device>();
    for (const char* wrong : {"", "--help", "/etc/passwd", "file:///etc/passwd"}) device.openLink(wrong);
    EXPECT_EQ(device.openedLink, "");
    EXPECT_EQ(app.log.size(), 4u);
    device.openLink("https://example.org/news");
    EXPECT_EQ(device.openedLink, "https://example.org/news");
}

TEST(DeviceTest, WhatIsCopiedCanBePasted) {
    const TestApp app;
    the<Device>().copy("Player12345678");
    EXPECT_EQ(the<Device>().clipboard(), "Player12345678");
}

TEST(DeviceTest, PlayersHaveAFolderAndChanceOfTheirOwn) {
    const std::string home = std::filesystem::temp_directory_path() / "game-test-home";
    setenv("XDG_DATA_HOME", home.c_str(), 1);
    const AppSettings first = settingsOfPlayer("Fight"), second = settingsOfPlayer("Fight");
    unsetenv("XDG_DATA_HOME");
    EXPECT_EQ(first.store, home + "/Fight/saved");
    EXPECT_EQ(second.store, first.store);
    EXPECT_NE(second.seed, first.seed);
    EXPECT_TRUE(first.live);
    std::filesystem::remove_all(home);
}

}  // namespace
