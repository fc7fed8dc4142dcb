#include "app/Installation.h"
#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

std::string faultWith(const std::vector<TestApp::File>& files) {
    const TestApp game(files);
    return faultOfInstallation();
}

TEST(InstallationTest, ItsFirstFaultIsNamed) {
    EXPECT_EQ(faultWith({}), "Scenes/Start.json");
    EXPECT_EQ(faultWith({{"Settings/style.json", ""}}), "Settings/style.json");
    std::vector<TestApp::File> scenes;
    for (const char* scene : {"Start", "Guide", "Main", "duel"})
        scenes.push_back({fmt::format("Scenes/{}.json", scene), R"({"name": "scene"})"});
    EXPECT_EQ(faultWith(scenes), "Clips");
    const TestApp real;
    EXPECT_EQ(faultOfInstallation(), "");
}

}  // namespace
