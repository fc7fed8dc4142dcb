#include "common/TestApp.h"
#include "common/assets/AssetRule.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace {

using Lines = std::set<std::string>;

// The real tables with their texts, for one game after the other in which something is wrong.
class TableRuleTest : public testing::Test {
protected:
    TableRuleTest() {
        for (const auto& entry : std::filesystem::directory_iterator("assets/Configs"))
            if (entry.path().extension() == ".tsv") add("Configs/" + entry.path().filename().string());
        for (const char* path : {"Texts/English.txt", "Settings/languages.json"}) add(path);
        for (const char* tune : {"battle", "breakfast", "night"})
            _files.push_back({std::string("Audio/") + tune + ".ogg", ""});
        for (const auto& entry : std::filesystem::directory_iterator("assets/Prefabs/Effect/Suit"))
            _files.push_back({"Prefabs/Effect/Suit/" + entry.path().filename().string(), "{}"});
    }

    // What the check says of the tables once `from` reads `to` in one of them.
    Lines mistakes(const std::string& table, const std::string& from, const std::string& to) {
        std::vector<TestApp::File> changed = _files;
        for (TestApp::File& file : changed) {
            if (file.path != "Configs/" + table + ".tsv") continue;
            const size_t at = file.content.find(from);
            EXPECT_NE(at, std::string::npos) << from;
            if (at != std::string::npos) file.content.replace(at, from.size(), to);
        }
        TestApp app(changed);
        checkAssets();
        Lines lines;
        for (const std::string& line : app.log)
            if (const size_t name = line.find("Configs/"); name != line.npos)
                lines.insert(line.substr(name + 8));
        return lines;
    }

private:
    void add(const std::string& path) { _files.push_back({path, *readFile("assets/" + path)}); }
    std::vector<TestApp::File> _files;
};

TEST_F(TableRuleTest, EachMistakeIsNamedWithItsRow) {
    const struct {
        const char *table, *from, *to, *mistake;
    } cases[] = {
        {"WeaponConfig", "\n3\tWeapon/W3", "\n4\tWeapon/W3",
         "WeaponConfig.tsv:5: the row must stand at the place of its id, 3"},
        {"WeaponConfig", "Weapon/W9\t", "Weapon/W900\t",
         "WeaponConfig.tsv:11: there is no text \"Weapon/W900\""},
        {"WeaponConfig", "Fishing Rod", "Angel", "WeaponConfig.tsv:5: #name should say \"Fishing Rod\""},
        {"WeaponConfig", "GOLD\t220", "GOLD\t", "WeaponConfig.tsv:5: what is sold has a price above 0: gold"},
        {"WeaponConfig", "LEVEL_PASS", "TURNTABLE_ONE",
         "WeaponConfig.tsv:8: nothing gives it to players: neither the season pass nor the wheel nor a code"},
        {"AvatarConfig", "Kitchen Knight\t1\tDEFAULT\t", "Kitchen Knight\t1\tGOLD\t99",
         "AvatarConfig.tsv:48: everybody wears suit 46 at first, on every device"},
        {"AvatarConfig", "TURNTABLE_ONE\t\t\t64\t3\t", "TURNTABLE_ONE\t\t\t64\t3\t1",
         "TurnTableConfig.tsv:12: Knitted Dragon is switched off"},
        {"AvatarConfig", "REDRRM_CODE\t\t\t71\t3\t", "REDRRM_CODE\t\t\t71\t3\t1",
         "RedeemConfig.tsv:2: Cardboard Box is switched off"},
        {"AvatarConfig", "120\t\t7\t3", "120\t\t7\t1",
         "AvatarConfig.tsv:6: pos: the boards know only whole suits, 3"},
        {"RedeemConfig", "BOXCLUB\t4\t72", "BOXCLUB\t1\t72",
         "AvatarConfig.tsv:74: nothing gives it to players: neither the season pass nor the wheel nor a "
         "code"},
        {"SuitEffectConfig", "Steam\t10", "Steam\t14",
         "SuitEffectConfig.tsv:2: bindType: a fighter has the slots 0 to 13"},
        {"MapConfig", "Desk Lamp\t5\t3", "Desk Lamp\t5\t1",
         "MapConfig.tsv:6: get: players come by a map from the start (0), a chapter (3) or the pass (4, 5)"},
        {"MapConfig", "Breakfast Table\t2", "Breakfast Table\t3",
         "MapConfig.tsv:5: order numbers all maps from 0, each once"},
        {"MapConfig", "battle", "silence", "MapConfig.tsv:3: there is no music \"silence\""},
        {"ChapterConfig", "3\t5\t11 43", "3\t99\t11 43", "ChapterConfig.tsv:3: there is no map 99"},
        {"MapConfig", "Saucers\t11\t4\tbreakfast\t\t1", "Saucers\t11\t4\tbreakfast\t\t1\t1",
         "ChapterConfig.tsv:6: there is no map 11"},
        {"MapConfig", "Saucers\t11\t4\tbreakfast\t\t1", "Saucers\t11\t4\tbreakfast\t\t1\t1",
         "PassConfig.tsv:6: Tea Saucers is switched off"},
        {"DivisionConfig", "\t25\t50\t50", "\t26\t50\t50",
         "DivisionConfig.tsv:4: min is where the division before ends, and max is more"},
        {"GradeConfig", "\n7\t32", "\n7\t0", "GradeConfig.tsv:9: a grade asks for experience: exp"},
        {"TaskConfig", "1\t1\tPot Lid", "1\t3\tFishing Rod",
         "TaskConfig.tsv:2: not everybody has this weapon"},
        {"PassConfig", "2\t71\tFolding Ruler", "2\t3\tFishing Rod",
         "PassConfig.tsv:3: Fishing Rod: its own row says that it is won otherwise"},
        {"PassConfig", "2\t71\tFolding Ruler", "1 1 1 1 1 1 1 1 1\t9 9 9 9 9 9 9 9 9\t",
         "PassConfig.tsv:3: the dialog of what was won has room for 8 things"},
        {"ShopConfig", "3 20", "3 20 21 22 23 24 25 26",
         "ShopConfig.tsv:8: the dialog of what was won has room for 8 things"},
        {"TurnTableConfig", "968", "970",
         "TurnTableConfig.tsv:2: totalProbability: the prizes add up to 968"},
        {"ProbabilityShowConfig", "6.6%", "66%",
         "ProbabilityShowConfig.tsv:2: the wheel has it at 6.6%, not 66%"},
        {"RedeemConfig", "BOXCLUB", "PLAYERUNLOCKSKINS",
         "RedeemConfig.tsv:2: the game saves something of its own by this name"},
        {"SystemConfig", "0 10 12 14 17 20", "0 10",
         "SystemConfig.tsv:3: winDidvision: needs points for 0 to 5 wins in a row"},
        {"SystemConfig", "divisionWeaponLimit\t12", "divisionWeaponLimit\t40",
         "SystemConfig.tsv:4: divisionWeaponLimit: players of grade 10 can have as few as 14"},
    };
    Lines asTheyAre = mistakes("WeaponConfig", "id", "id");
    std::erase_if(asTheyAre,
                  [](const std::string& line) { return line.find("there is no file") != line.npos; });
    EXPECT_EQ(asTheyAre, Lines());
    for (const auto& c : cases)
        EXPECT_TRUE(mistakes(c.table, c.from, c.to).contains(c.mistake))
            << c.mistake << "\n  but: " << testing::PrintToString(mistakes(c.table, c.from, c.to));
}

// The tables stand here without the pictures and templates of their things.
TEST_F(TableRuleTest, WhatIsSwitchedOnNeedsItsFiles) {
    const Lines lines = mistakes("AvatarConfig", "\t3\t\tSuit/hero5/", "\t3\t1\tSuit/hero5/");
    for (const char* missing : {"WeaponConfig.tsv:6: there is no file \"Pictures/Weapons/pencil\"",
                                "AvatarConfig.tsv:6: there is no file \"Suit/hero4/head_4\"",
                                "MapConfig.tsv:4: there is no file \"Prefabs/Map/Map_2\"",
                                "MapConfig.tsv:4: there is no file \"Map/Preview/02\""})
        EXPECT_TRUE(lines.contains(missing)) << missing;
    EXPECT_FALSE(lines.contains("AvatarConfig.tsv:7: there is no file \"Suit/hero5/head_5\"")) << "it is off";
}

}  // namespace
