/*
 * Checks the tables that decide what players win, buy or redeem. Rows come from ConfigsManager,
 * except those of the codes, which are read straight from the file. Pass, wheel and codes send
 * their rewards through expectPrize, each with the source that it stands for, so a prize must
 * agree that it is won in this way. The odds are worked out again from the wheel's own slots, so a
 * change to the wheel's weights can call for a change in both tables.
 */
#include "common/assets/CheckedTable.h"
#include "common/assets/Prize.h"
#include "engine/store/Preferences.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/ItemConfig.h"
#include "profile/config/PassConfig.h"
#include "profile/config/ProbabilityShowConfig.h"
#include "profile/config/RedeemConfig.h"
#include "profile/config/ShopConfig.h"
#include "profile/config/TaskConfig.h"
#include "profile/config/TurnTableConfig.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"

#include <map>

// What players get for playing: tasks, season pass, wheel, codes.
namespace {

// A limit for one row of rewards: expectPrizes applies it to the free and the advanced rewards
// separately, and the shop to all that one purchase brings.
constexpr size_t mostAtOnce = 8;
const std::string tooMany = fmt::format("the dialog of what was won has room for {} things", mostAtOnce);

ConfigsManager& configs() {
    return ConfigsManager::getInstance();
}

void expectPrize(const CheckedTable& table, size_t row, const Prize& prize, UnlockItemSource source) {
    // Type and id as plain numbers, since a prize that doesn't exist may have no name to show:
    // type 2 with id 15 reads "2 15".
    const std::string number = std::to_string(static_cast<int>(prize.type)) + " " + std::to_string(prize.id);
    table.expect(!prize.name().empty() && prize.id > 0, row, "there is no prize " + number);
    table.expect(prize.isWonBy(source), row, prize.name() + ": its own row says that it is won otherwise");
    table.expect(!prize.isDisabled(), row, prize.name() + " is switched off");
}

void expectPrizes(const CheckedTable& table, size_t row, const std::vector<LevelPassType>& types,
                  const std::vector<int>& ids, const char* note, UnlockItemSource source) {
    table.expect(types.size() == ids.size(), row, "each reward has a type and an id");
    table.expect(types.size() <= mostAtOnce, row, tooMany);
    std::string names;
    // Stops at the shorter list, because the lists may still differ in length here: the check
    // above reports that, and the pairs that are complete are examined all the same.
    for (size_t i = 0; i < types.size() && i < ids.size(); ++i) {
        const Prize prize{types[i], ids[i]};
        expectPrize(table, row, prize, source);
        // Builds the text that the note column is checked against, such as "A, B" for two prizes
        // and an empty text for none.
        names += (i > 0 ? ", " : "") + prize.name();
    }
    table.expectNote(row, note, names);
}

const AssetRule pass("Configs/PassConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<PassConfig::Pass>& levels = configs().GetPassConfig().passList;
    // The number of videos asked for by the last level that had one; it carries over levels
    // without any.
    int videos = 0;
    for (size_t row = 0; row < levels.size(); ++row) {
        const PassConfig::Pass& level = levels[row];
        table.expect(level.level == static_cast<int>(row) + 1, row,
                     "levels are counted from 1, without a gap");
        expectPrizes(table, row, level.nomalRewardTypes, level.nomalRewardIDs, "#free",
                     UnlockItemSource::LEVEL_PASS);
        expectPrizes(table, row, level.advancedRewardTypes, level.advancedRewardIDs, "#videos",
                     UnlockItemSource::ADVANCED_LEVEL_PASS);
        // A level without a number of videos is left out, so the next one is compared with the
        // level before the gap: 1, none, 3 is in order, but 3, none, 2 is reported.
        if (level.advancedRewardADTimes.empty()) continue;
        table.expect(
            level.advancedRewardADTimes[0] >= videos, row,
            "advancedRewardADTimes: later levels ask for no fewer videos, or pages count them wrongly");
        videos = level.advancedRewardADTimes[0];
    }
});

const AssetRule wheel("Configs/TurnTableConfig.tsv", [](const AssetFile& file) {
    using Wheel = TurnTable::TurnTableDataConfig;
    const CheckedTable table(file);
    const std::vector<Wheel>& wheels = configs().GetTurnTableConfig().turnTableDataConfigs;
    table.expect(!wheels.empty() && wheels[0].turnTableID == 1, "pages show the wheel 1");
    // Rows are counted through all wheels, as each slot has a row of its own: if the first wheel
    // has 8 slots, the second begins at row 8.
    size_t row = 0;
    for (const Wheel& wheel : wheels) {
        // What concerns the wheel as a whole is reported at its first slot, because row has moved
        // past its last one by then.
        const size_t first = row;
        int sum = 0;
        bool hasThing = false;
        for (const TurnTable::TurnTableProbability& slot : wheel.turnTableProbabilities) {
            const Prize prize{slot.type, slot.id};
            expectPrize(table, row, prize, UnlockItemSource::TURNTABLE_ONE);
            table.expect(prize.type != LevelPassType::Map, row, "a wheel gives no maps");
            table.expect(slot.probability > 0, row, "a prize can be won: probability");
            table.expectNote(row, "#prize", prize.name());
            sum += slot.probability;
            // One prize other than gold is enough to set this for the whole wheel.
            hasThing |= prize.type != LevelPassType::Gold;
            ++row;
        }
        // The odds are shares of totalProbability, so they only come to 100% if it equals the sum
        // of the slots.
        table.expect(wheel.totalProbability == sum, first,
                     "totalProbability: the prizes add up to " + std::to_string(sum));
        table.expect(hasThing, first, "a wheel with nothing but gold never turns");
        table.expect(wheel.price > 0, first, "a spin has a price above 0");
    }
});

// The line of the odds that a slot of the wheel belongs to.
std::string oddsOf(const TurnTable::TurnTableProbability& slot) {
    // Weapons are split by quality, suits share one line, and all other types are split by id: 299
    // is small and 300 is big. The names returned are compared with typeName in the odds table and
    // are also keys of texts.
    switch (slot.type) {
        case LevelPassType::Weapon:
            return configs().GetWeaponConfig().getWeapon(slot.id).quality == 5 ? "Odds/Legend"
                                                                               : "Odds/Weapon";
        case LevelPassType::Skin: return "Odds/Suit";
        default: return slot.id >= 300 ? "Odds/Big" : "Odds/Small";
    }
}

const AssetRule odds("Configs/ProbabilityShowConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    size_t row = 0;
    for (const auto& shown : configs().GetProbabilityShowConfig().probabilityDatas) {
        const TurnTable::TurnTableDataConfig* wheel =
            configs().GetTurnTableConfig().GetTurnTableDataConfig(shown.dataID);
        table.expect(wheel, row, "there is no wheel " + std::to_string(shown.dataID));
        // Without its wheel there is nothing to compare with, and row would no longer fit the
        // lines after it, so the whole rule ends here.
        if (!wheel) return;
        std::map<std::string, int> weights;
        // Slots of the same line are added up, since players see one figure for all of them.
        for (const auto& slot : wheel->turnTableProbabilities) weights[oddsOf(slot)] += slot.probability;
        for (const auto& line : shown.probabilityDetailDatas) {
            // Multiplying by 100.0 keeps the division from dropping its fraction: a weight of 5
            // out of 200 gives "2.5%". A name that no slot has gets a weight of 0 and must
            // therefore show "0.0%".
            const std::string part =
                fmt::format("{:.1f}%", 100.0 * weights[line.typeName] / wheel->totalProbability);
            table.expect(line.probability == part, row,
                         "the wheel has it at " + part + ", not " + line.probability);
            table.expectText(row, line.typeName);
            // What has been shown is taken out, so the names left after the loop are those missing
            // from the table. A name listed twice finds a weight of 0 the second time.
            weights.erase(line.typeName);
            ++row;
        }
        for (const auto& [name, weight] : weights)
            table.expect(false, "players don't read the odds of " + name);
    }
});

const AssetRule tasks("Configs/TaskConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<TaskConfig::Task>& all = configs().GetTaskConfig().tasks;
    table.expect(!all.empty(), "there must be a task for today");
    // A row's place gives its id, from 1 on. The weapon must come from the DEFAULT source, because
    // a task may fall to a player who has unlocked nothing yet.
    for (size_t row = 0; row < all.size(); ++row) {
        const TaskConfig::Task& task = all[row];
        const WeaponConfig::Weapon& weapon = configs().GetWeaponConfig().getWeapon(task.weapon);
        table.expect(task.id == static_cast<int>(row) + 1, row, "ids are counted from 1, without a gap");
        table.expect(task.win >= 1 && task.reward > 0 && task.difficulty >= 1, row,
                     "win, reward and difficulty are 1 or more");
        table.expect(task.AI >= 1 && task.AI <= 3, row, "AI is 1, 2 or 3");
        table.expect(task.modle == Duel::DuelType::One, row,
                     "modle: only duels against the computer know the weapon that was chosen");
        table.expect(task.weapon > 0 && !weapon.isDisable && weapon.source == UnlockItemSource::DEFAULT, row,
                     "not everybody has this weapon");
        table.expectNote(row, "#weapon", Prize{LevelPassType::Weapon, task.weapon}.name());
    }
});

const AssetRule codes("Configs/RedeemConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    // Both unlocks must come before the loop, as has() can only find names under which something
    // is already saved.
    Weapon::WeaponManager::getInstance().unlock(1);  // stores under most names that a code could have
    Skin::SkinManager::getInstance().unlockNewSkin(Skin::SkinManager::getInstance().getLockSkinList().back());
    const auto codes = readTable<RedeemConfig::RedeemInfo>(file.path);
    for (size_t row = 0; row < codes.size(); ++row) {
        const std::string& code = codes[row].code;
        // An empty code needs its own test: it contains no wrong character, so the search alone
        // would let it pass.
        table.expect(
            !code.empty() && code.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789") == code.npos, row,
            "a code is made of capital letters and digits, so that it is no name of a saved value");
        table.expect(!the<Preferences>().has(code), row, "the game saves something of its own by this name");
        table.expect(codes[row].maxTimes >= 1, row, "maxTimes is 1 or more");
        // The count of a code takes the place of the prize's id, so it has to be above 0 as well.
        expectPrize(table, row, {codes[row].type, codes[row].count}, UnlockItemSource::REDRRM_CODE);
    }
});

const AssetRule items("Configs/ItemConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<Item::ItemData>& all = configs().GetItemConfig().itemList;
    // These ids are looked up one by one, so a table can have rows enough and still lack one of
    // them.
    for (int id : {1, 2, 3})
        table.expect(configs().GetItemConfig().getItem(id), fmt::format("item {} is missing", id));
    for (size_t row = 0; row < all.size(); ++row) {
        table.expectText(row, all[row].name);
        table.expectText(row, all[row].desc);
    }
});

const AssetRule shop("Configs/ShopConfig.tsv", [](const AssetFile& file) {
    const CheckedTable table(file);
    const std::vector<ShopConfig::ShopItem>& all = configs().GetShopConfig().shopItems;
    // Eight rows are needed because the last one that is named is row 8; together with ids that
    // follow the rows, this keeps each named id in its place.
    table.expect(all.size() >= 8, "the game names the rows 1, 7 and 8");
    for (size_t row = 0; row < all.size(); ++row) {
        const ShopConfig::ShopItem& item = all[row];
        table.expect(item.id == static_cast<int>(row) + 1, row, "ids are counted from 1, without a gap");
        using Kind = ShopConfig::Kind;
        const bool isThing = item.itemType == Kind::weapon || item.itemType == Kind::skin;
        table.expect(!isThing || !item.itemId.empty(), row, "a weapon or a suit has its itemId");
        if (item.itemType != Kind::gold) table.expectText(row, item.itemName);
        // Gold takes one place in the dialog, however much it is: 500 gold, two items and three
        // extra ones need 6 of the 8 places.
        const size_t gold = item.itemCount > 0 ? 1 : 0;
        table.expect(gold + item.itemId.size() + item.extraItemIDList.size() <= mostAtOnce, row, tooMany);
    }
});

}  // namespace
