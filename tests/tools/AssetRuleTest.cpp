#include "common/AssetRule.h"
#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

const AssetRule ladders("Tables/ladder*.json", [](const AssetFile& file) {
    for (const Value& step : readData(file.path).asList())
        if (step["height"].asNumber() <= 0) reportMistake(step["height"], "a step goes up");
});

using Lines = std::vector<std::string>;

// What the check says of these files, without the folder that they are in.
Lines mistakes(const std::vector<TestApp::File>& files) {
    TestApp app(files);
    checkAssets();
    for (std::string& line : app.log)
        if (const size_t folder = line.find(app.app->settings().assets); folder != line.npos)
            line.erase(folder, app.app->settings().assets.size() + 1);
    return app.log;
}

TEST(AssetRuleTest, EachMistakeIsNamedWithItsPlace) {
    const struct {
        TestApp::File file;
        Lines mistakes;
    } cases[] = {
        {{"Prefabs/Good.json", R"({"children": [{"name": "arm"}]})"}, {}},
        {{"Prefabs/UI/Odd One.json", "{\n\"colour\": 1\n}"},
         {"Prefabs/UI/Odd One.json:2: an object has no \"colour\""}},
        {{"Prefabs/List.json", "[1]"}, {"Prefabs/List.json: holds no template"}},
        {{"Scenes/Town.json", "{\n\"components\": {\n\"Hous\": {}\n}\n}"},
         {"Scenes/Town.json:3: there is no component \"Hous\""}},
        {{"Tables/ladder7.json", "[{\"height\": 1},\n{\"height\": -1}]"},
         {"Tables/ladder7.json:2: a step goes up"}},
        {{"notes.doc", ""}, {"notes.doc: nothing in the game loads such a file"}},
    };
    for (const auto& c : cases) EXPECT_EQ(mistakes({c.file}), c.mistakes) << c.file.path;
}

TEST(AssetRuleTest, OfTwoFilesWithOnePathTheSecondIsNamed) {
    EXPECT_EQ(mistakes({{"Configs/a.json", "1"}, {"Configs/a.txt", "1"}}).front(),
              "Configs/a.txt: has the same path as Configs/a.json, so the game finds only one of them");
}

}  // namespace
