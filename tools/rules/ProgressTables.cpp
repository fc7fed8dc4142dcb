/*
 * Checks the tables that order a player's progress, and whether they agree with each other. Grades
 * must reach as far as ranked play and the season pass need, chapters may only name maps, weapons
 * and suits that are switched on, and rewards must point to divisions that exist. In chapters and
 * divisions the row is the id, and row 0 is a placeholder that is excused from most checks. Most
 * rules read the tables through ConfigsManager, while the grades are read from the file itself.
 */
#include "common/assets/CheckedTable.h"
#include "common/assets/Prize.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/DivisionRewardConfig.h"
#include "profile/config/GradeConfig.h"
#include "profile/config/MapConfig.h"
#include "profile/config/PassConfig.h"
#include "profile/config/RewardConfig.h"
#include "profile/config/SystemConfig.h"
#include "profile/config/WeaponConfig.h"

#include <algorithm>
#include <set>

// Grades, chapters, ranked play, and the numbers that belong to no other table.
namespace {

// Also the grade for which weapons are counted and the least length of the grade table. Messages
// below name grade 10 in words, so they have to change along with it.
constexpr int rankedGrade = 10;

ConfigsManager& configs() {
    return ConfigsManager::getInstance();
}

// Weapons that everybody has who reaches a grade, without gold and videos.
int weaponsAtGrade(int grade) {
    // Adds the enabled weapons of the DEFAULT source to the weapons among the free pass rewards up
    // to this grade; advanced rewards are left out. With four default weapons and free ones at
    // levels 3, 8 and 12, grade 10 gives 6.
    int count = 0;
    for (const WeaponConfig::Weapon& weapon : configs().GetWeaponConfig().weapons)
        count += weapon.id > 0 && !weapon.isDisable && weapon.source == UnlockItemSource::DEFAULT;
    for (const PassConfig::Pass& pass : configs().GetPassConfig().passList)
        if (pass.level <= grade)
            count += static_cast<int>(std::count(pass.nomalRewardTypes.begin(), pass.nomalRewardTypes.end(),
                                                 LevelPassType::Weapon));
    return count;
}

const AssetRule system("Configs/SystemConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const SystemConfig& numbers = configs().GetSystemConfig();
    const std::vector<DivisionConfig::Division>& divisions = configs().GetDivisionConfig().divisions;
    // Wins in a row serve as the index, so 0 to 5 take six entries.
    table.expectField(numbers.winDidvision.size() >= 6, "winDidvision",
                      "needs points for 0 to 5 wins in a row");
    table.expectField(numbers.goldVideoTimesPerDay == 5, "goldVideoTimesPerDay",
                      "only the last five videos of a day have a price");
    table.expectField(numbers.levelUnlock == 5, "levelUnlock", "chapters open at grade 5");
    table.expectField(numbers.divisionUnlock == rankedGrade, "divisionUnlock",
                      "ranked play opens at grade 10");
    // A higher limit would keep out players who reach ranked play without having bought or watched
    // anything.
    table.expectField(numbers.divisionWeaponLimit <= weaponsAtGrade(rankedGrade), "divisionWeaponLimit",
                      fmt::format("players of grade 10 can have as few as {}", weaponsAtGrade(rankedGrade)));
    // The test for an empty list must come first, as back() needs an element.
    table.expectField(!divisions.empty() && numbers.maxDivision == divisions.back().min, "maxDivision",
                      "is where the last division begins");
});

const AssetRule rewards("Configs/RewardConfig.tsv", [](const AssetFile& file) {
    const RewardConfig& gold = configs().GetRewardConfig();
    // Each step must be a real rise: 5, 10, 20 passes, while 5, 5, 20 and 0, 10, 20 are refused.
    CheckedTable(file).expect(0 < gold.easyAIGold && gold.easyAIGold < gold.nomalAIGold &&
                                  gold.nomalAIGold < gold.hardAIGold,
                              "harder opponents bring more gold, and all of them some");
    CheckedTable(file).expect(
        gold.fallenForOneDuel >= 3,
        "a team battle, in which three may fall by themselves, pays no more than a duel");
});

const AssetRule grades("Configs/GradeConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const auto grades = readTable<GradeConfig::Grade>(file.path);
    for (size_t row = 0; row < grades.size(); ++row)
        table.expect(grades[row].exp > 0, row, "a grade asks for experience: exp");
    // The larger demand decides: a pass of 30 levels needs 30 grades, and one of 8 levels still
    // needs 10.
    const int last = std::max(rankedGrade, configs().GetPassConfig().GetMaxLevel());
    table.expect(static_cast<int>(grades.size()) >= last,
                 fmt::format("grade {} must be in reach, for ranked play and the season pass", last));
});

const AssetRule chapters("Configs/ChapterConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<ChapterConfig::Chapter>& all = configs().GetChapterConfig().chapters;
    table.expect(all.size() > 1, "there must be a chapter besides 0, which is never played");
    for (size_t row = 0; row < all.size(); ++row) {
        const ChapterConfig::Chapter& chapter = all[row];
        table.expect(chapter.id == static_cast<int>(row), row,
                     "the row must stand at the place of its id, " + std::to_string(row));
        // Chapter 0 only has to hold its place, so that the ids of the others equal their rows.
        if (row == 0) continue;
        table.expect(chapter.num > 0 && !chapter.weaponAI.empty() && !chapter.heroSuitIDsAI.empty(), row,
                     "needs levels, and weapons and suits for the computer: num, weaponAI, heroSuitIDsAI");
        table.expect(!chapter.map.empty(), row, "needs a map");
        for (const int id : chapter.map)
            table.expect(id > 0 && !configs().GetMapConfig().GetMap(id).isDisable, row,
                         fmt::format("there is no map {}", id));
        for (const int id : chapter.weaponAI)
            table.expect(!configs().GetWeaponConfig().getWeapon(id).isDisable, row,
                         fmt::format("there is no weapon {}", id));
        for (const int id : chapter.heroSuitIDsAI)
            table.expect(!configs().GetAvatarConfig().getAvatar(id).isDisable, row,
                         fmt::format("there is no suit {}", id));
        // Unlike the maps to play on, the two rewards are judged by isDisable alone, without
        // asking for an id above 0.
        table.expect(!configs().GetMapConfig().GetMap(chapter.rewardMap).isDisable, row,
                     "rewardMap: there is no such map");
        table.expect(!configs().GetWeaponConfig().getWeapon(chapter.rewardWeapon).isDisable, row,
                     "rewardWeapon: there is no such weapon");
        table.expect(chapter.aiLevel >= 1 && chapter.aiLevel <= 9, row, "aiLevel goes from 1 to 9");
        table.expect(chapter.difficulty >= 1 && chapter.difficulty <= 5, row, "difficulty goes from 1 to 5");
        // The keys of the texts are made from the row: chapter 3 needs Chapter/Name3 and
        // Chapter/Story3.
        for (const char* text : {"Name", "Story"})
            table.expectText(row, fmt::format("Chapter/{}{}", text, row));
        table.expectText(row, fmt::format("Chapter/Difficulty{}", chapter.difficulty));
    }
    // Leaves space for that one step: 8 becomes 9, whereas 9 would become 10.
    table.expect(all.empty() || all.back().aiLevel <= 8, all.size() - 1,
                 "aiLevel: the chapters after the last one are one harder, and 9 is the most");
});

const AssetRule divisions("Configs/DivisionConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<DivisionConfig::Division>& all = configs().GetDivisionConfig().divisions;
    table.expect(all.size() > 1, "there must be a division besides 0, which nobody holds");
    for (size_t row = 0; row < all.size(); ++row) {
        const DivisionConfig::Division& division = all[row];
        table.expect(division.id == static_cast<int>(row), row,
                     "the row must stand at the place of its id, " + std::to_string(row));
        table.expectText(row, division.title);
        table.expect(division.aiLevel >= 1 && division.aiLevel <= 9, row, "aiLevel goes from 1 to 9");
        // Holds for rows 0 and 1; from row 2 on, dropKey is free.
        table.expect(row > 1 || division.dropKey == 1, row, "dropKey: the first defeats cost nothing");
        // Row 0 has no row before it, and row - 1 would wrap around to a huge index.
        if (row == 0) continue;
        const DivisionConfig::Division& before = all[row - 1];
        // Points must be covered without gap or overlap: if division 1 goes from 0 to 100,
        // division 2 begins at 100. Division 1 begins at 0 whatever the placeholder's max says.
        table.expect(division.min == (row == 1 ? 0 : before.max) && division.max > division.min, row,
                     "min is where the division before ends, and max is more");
        table.expect(row == 1 || division.aimScore > before.aimScore, row, "aimScore rises");
        // Whole-number division makes the tiers: rows 1 to 5 give 1, and row 6 gives 2.
        table.expect(division.idDivision == 1 + static_cast<int>(row - 1) / 5, row,
                     "idDivision: five divisions make a tier, counted from 1");
    }
});

const AssetRule divisionRewards("Configs/DivisionRewardConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const auto& all = configs().GetDivisionRewardConfig().divisionRewards;
    // The highest id, as ids equal rows and start at 0: 26 rows allow rewards for divisions 1 to
    // 25.
    const int last = static_cast<int>(configs().GetDivisionConfig().divisions.size()) - 1;
    std::set<int> ids;
    for (size_t row = 0; row < all.size(); ++row) {
        // insert() tells in second whether the id was new, so the later of two equal rows is the
        // one reported.
        table.expect(ids.insert(all[row].id).second, row, "another row has the same id");
        table.expect(all[row].divisionId >= 1 && all[row].divisionId <= last, row,
                     "there is no such division");
    }
});

}  // namespace
