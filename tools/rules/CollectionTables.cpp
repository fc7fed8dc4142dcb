/*
 * Checks the tables of weapons, suits, suit effects and maps, one rule for each table. A rule goes
 * through the rows that ConfigsManager holds and reports what is wrong through a CheckedTable made
 * from the same file, so a row must have the same number in both. Weapons and suits share the
 * checks for id, quality, index and the way to win them, while maps have their own. Besides the
 * single rows, the rules for weapons, suits and maps look at the table as a whole, such as whether
 * enough is there for players from the start.
 */
#include "common/assets/CheckedTable.h"
#include "common/assets/Prize.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/config/SuitEffectConfig.h"
#include "profile/config/WeaponConfig.h"

#include <algorithm>
#include <set>

// Weapons, suits and maps: what players collect.
namespace {

ConfigsManager& configs() {
    return ConfigsManager::getInstance();
}

// Prices, videos and prizes must lead to what they promise.
template <class Thing>
void canBeWon(const CheckedTable& table, size_t row, const Thing& thing, LevelPassType type) {
    using enum UnlockItemSource;
    const UnlockItemSource source = thing.source;
    // GOLDORVIDEO counts as both, so such a thing needs a price and a number of videos.
    const bool isBought = source == GOLD || source == GOLDORVIDEO;
    const bool isWatched = source == VIDEO || source == GOLDORVIDEO;
    table.expect(!isBought || thing.gold > 0, row, "what is sold has a price above 0: gold");
    table.expect(!isWatched || thing.vTimes > 0, row, "what videos unlock says how many: vTimes");
    table.expect(source != DEFAULT || thing.vTimes == 0, row,
                 "what everybody has asks for no videos: vTimes");
    // What is disabled needs no giver. For the rest the type, id and source together must be known
    // to Prize.
    table.expect(thing.isDisable || Prize::isGiven(type, thing.id, source), row,
                 "nothing gives it to players: neither the season pass nor the wheel nor a code");
}

template <class Thing>
void isWellFormed(const CheckedTable& table, size_t row, const Thing& thing, std::set<int>& places) {
    // Row 0 is checked here too, and ids therefore have to run from 0 without gaps.
    table.expect(thing.id == static_cast<int>(row), row,
                 "the row must stand at the place of its id, " + std::to_string(row));
    table.expect(thing.quality >= 0 && thing.quality <= 5, row, "quality goes from 0 to 5");
    // The set belongs to one run over the table; the second row with an index is the one reported,
    // not the first.
    table.expect(places.insert(thing.index).second, row, "another row has the same index");
}

void expectFile(const CheckedTable& table, size_t row, const std::string& path) {
    // The path has no ending, and a file with one of the three is enough.
    table.expect(!resources().file(path, {".svg", ".png", ".json"}).empty(), row,
                 "there is no file \"" + path + "\"");
}

const AssetRule weapons("Configs/WeaponConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<WeaponConfig::Weapon>& all = configs().GetWeaponConfig().weapons;
    std::set<int> places;
    for (size_t row = 0; row < all.size(); ++row) {
        const WeaponConfig::Weapon& weapon = all[row];
        isWellFormed(table, row, weapon, places);
        // Row 0 only has to be well formed; the checks below are for the weapons after it.
        if (row == 0) continue;
        table.expect(std::count(weapon.name.begin(), weapon.name.end(), '/') == 1, row,
                     "name: its description is found by the one slash in it");
        // Weapon/Sword has its description under Weapon/Desc/Sword. Without a slash the name stays
        // as it is, and the check above has already reported it.
        std::string description = weapon.name;
        if (const size_t slash = description.find('/'); slash != description.npos)
            description.insert(slash, "/Desc");
        table.expectText(row, weapon.name);
        table.expectText(row, description);
        table.expectNote(row, "#name", Prize{LevelPassType::Weapon, weapon.id}.name());
        table.expect(!weapon.isFirstRandom || weapon.source == UnlockItemSource::DEFAULT, row,
                     "isFirstRandom: new players don't have this weapon");
        canBeWon(table, row, weapon, LevelPassType::Weapon);
        // A disabled weapon still needs its texts and a good id, but not its files.
        if (weapon.isDisable) continue;
        expectFile(table, row, weapon.SkillPath);
        expectFile(table, row, weapon.prefab);
    }
    const auto isForEverybody = [](const WeaponConfig::Weapon& weapon) {
        // Row 0 is in the list too, so the id keeps it out of the count below.
        return weapon.id > 0 && !weapon.isDisable && weapon.source == UnlockItemSource::DEFAULT;
    };
    const WeaponConfig::Weapon& first = configs().GetWeaponConfig().getWeapon(1);
    table.expect(isForEverybody(first) && first.isWifi, 1,
                 "weapon 1 stands in for missing ones: everybody has it, also over the network");
    table.expect(std::count_if(all.begin(), all.end(), isForEverybody) >= 3,
                 "chapters begin with a choice of three weapons that everybody has");
    table.expect(std::any_of(all.begin(), all.end(),
                             [](const WeaponConfig::Weapon& weapon) {
                                 // The source doesn't matter here: opponents may hold what the
                                 // player still has to win.
                                 return weapon.id > 0 && !weapon.notForOpponents && !weapon.isDisable;
                             }),
                 "ranked opponents need a weapon: one without notForOpponents");
});

const AssetRule suits("Configs/AvatarConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<AvatarConfig::Avatar>& all = configs().GetAvatarConfig().avatars;
    table.expect(all.size() >= 73, "there are 72 suits at least, and 0 for none");
    std::set<int> places;
    for (size_t row = 0; row < all.size(); ++row) {
        const AvatarConfig::Avatar& suit = all[row];
        isWellFormed(table, row, suit, places);
        if (row == 0) continue;
        table.expectText(row, "Hero/Hero" + std::to_string(row));
        table.expectText(row, "AVATAR/Desc/Head" + std::to_string(row));
        table.expectNote(row, "#name", Prize{LevelPassType::Skin, suit.id}.name());
        table.expect(suit.pos >= 1 && suit.pos <= 4, row, "pos goes from 1 to 4");
        // Together with the line above: a disabled suit may have 1 to 4, one in use must have 3.
        table.expect(suit.isDisable || suit.pos == 3, row, "pos: the boards know only whole suits, 3");
        canBeWon(table, row, suit, LevelPassType::Skin);
        if (!suit.isDisable) expectFile(table, row, suit.icon);
    }
    const auto isForEverybody = [](const AvatarConfig::Avatar& suit) {
        return suit.pos == 3 && !suit.isDisable && suit.source == UnlockItemSource::DEFAULT;
    };
    const AvatarConfig::Avatar& usual = configs().GetAvatarConfig().getAvatar(46);
    table.expect(isForEverybody(usual) && usual.isWifi, 46,
                 "everybody wears suit 46 at first, on every device");
    table.expect(std::count_if(all.begin(), all.end(), isForEverybody) >= 5,
                 "four fighters who look different need five suits that everybody has");
});

const AssetRule suitEffects("Configs/SuitEffectConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const auto& all = configs().GetSuitEffectConfig()._suitEffects;
    for (size_t row = 0; row < all.size(); ++row) {
        const SuitEffectConfig::SuitEffect& effects = all[row];
        table.expect(!configs().GetAvatarConfig().getAvatar(effects.id).isDisable, row,
                     "there is no suit " + std::to_string(effects.id));
        table.expectNote(row, "#name", Prize{LevelPassType::Skin, effects.id}.name());
        for (const int slot : effects.bindType)
            table.expect(slot >= 0 && slot <= 13, row, "bindType: a fighter has the slots 0 to 13");
        // effectName sets the length: two names need two slots and two positions.
        table.expect(effects.bindType.size() == effects.effectName.size() &&
                         effects.bindPos.size() == effects.effectName.size(),
                     row, "each effect has one entry in effectName, bindType and bindPos");
        for (const std::string& name : effects.effectName)
            table.expect(resources().prefab("Prefabs/Effect/" + name), row,
                         "there is no effect \"" + name + "\"");
    }
});

const AssetRule maps("Configs/MapConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<MapConfig::Map>& all = configs().GetMapConfig().maps;
    std::set<int> places, firsts;
    for (size_t row = 0; row < all.size(); ++row) {
        const MapConfig::Map& map = all[row];
        table.expect(map.id == static_cast<int>(row), row,
                     "the row must stand at the place of its id, " + std::to_string(row));
        // As many different numbers as rows, each from 0 to one less than the rows, leave no gap.
        // The range comes first, so a number outside it isn't put in the set.
        table.expect(map.order >= 0 && map.order < static_cast<int>(all.size()) &&
                         places.insert(map.order).second,
                     row, "order numbers all maps from 0, each once");
        if (row == 0) continue;
        // 0 means no place and may come often. For a map that isn't there from the start, the &&
        // stops before the place is put in the set, so it doesn't block another map's.
        table.expect(map.firstRandomIndex == 0 ||
                         (map.get == 0 && firsts.insert(map.firstRandomIndex).second),
                     row, "firstRandomIndex: each place once, and only for maps that everybody has");
        // A disabled map has only been held to its id, order and firstRandomIndex.
        if (map.isDisable) continue;
        expectFile(table, row, fmt::format("Prefabs/Map/Map_{}", map.id));
        // Two digits at least, as tools/preview writes it: map 3 is Map/Preview/03.
        expectFile(table, row, fmt::format("Map/Preview/{:02}", map.id));
        table.expect(!resources().file("Audio/" + map.BGM, {".ogg", ".wav"}).empty(), row,
                     "there is no music \"" + map.BGM + "\"");
        const auto& chapters = configs().GetChapterConfig().chapters;
        // A chapter with several maps doesn't count, even if this one is among them: the list must
        // be equal to this single id.
        const bool inChapter = std::any_of(chapters.begin(), chapters.end(), [&](const auto& chapter) {
            return chapter.map == std::vector{map.id};
        });
        table.expect(map.get == 0 || (map.get >= 3 && map.get <= 5), row,
                     "get: players come by a map from the start (0), a chapter (3) or the pass (4, 5)");
        table.expect(map.get != 3 || inChapter, row,
                     "no chapter gives this map: one must have it as its only map");
        // get is used as an UnlockItemSource here, so 4 and 5 must mean the same in both.
        table.expect((map.get != 4 && map.get != 5) ||
                         Prize::isGiven(LevelPassType::Map, map.id, static_cast<UnlockItemSource>(map.get)),
                     row, "the season pass doesn't give this map");
    }
    table.expect(std::any_of(all.begin(), all.end(),
                             [](const MapConfig::Map& map) {
                                 // One and the same map must meet all of this; a local one and a
                                 // disabled network one together aren't enough.
                                 return map.id > 0 && map.get == 0 && map.isNetwork && !map.isDisable;
                             }),
                 "everybody needs a map for himself and for the network");
});

}  // namespace
