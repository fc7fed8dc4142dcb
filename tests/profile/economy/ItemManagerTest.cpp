/*
 * Checks how rewards are turned into records for display and how those records reach the dialogs.
 * A record comes from GetItemData and goes back to ItemDataPool when it has been read, while
 * GetItemDatas gathers records in a list until a dialog is shown. What the dialogs were given is
 * read from the recorded calls of Unanswered.
 */
#include "profile/economy/ItemManager.h"

#include "common/neighbours/Unanswered.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/EconomyTest.h"

namespace {

using Item::ItemData;
using Item::ItemDataPool;
using Item::ItemManager;
using Type = ItemManager::Type;

struct ItemManagerTest : EconomyTest {
    ItemManagerTest() {
        startWith(
            {{"Texts/English.txt", "Item/Name1 = Gold\nItem/Desc1 = Buys things.\nWeapon/W3 = Fishing Rod\n"
                                   "Weapon/Desc/W3 = Hooks walls.\nHero/Hero1 = Pirate\n"}});
    }
    static ItemManager& items() { return ItemManager::getInstance(); }
};

TEST_F(ItemManagerTest, ARecordSaysNothingOfTheOneBefore) {
    // Expected are id, name, quality, saleGold and description. A count replaces the saleGold of
    // an item, and 0 keeps the 5 of the table. An item without a row loses its count as well,
    // whereas weapon 99 keeps it. A skin without a text for its description shows the key.
    const struct {
        Type type;
        int id, count;
        const char* expected;
    } cases[] = {{Type::Weapon, 3, 0, "0 Fishing Rod 0 0 Hooks walls."},
                 {Type::Cup, 3, 8, "0  0 8 "},
                 {Type::Item, 1, 0, "1 Gold 3 5 Buys things."},
                 {Type::Item, 1, 7, "1 Gold 3 7 Buys things."},
                 {Type::Item, 44, 2, "0  0 0 "},
                 {Type::Skin, 1, 2, "0 Pirate 0 2 AVATAR/Desc/Head1"},
                 {Type::Weapon, 99, 1, "0  0 1 "}};
    for (const auto& c : cases) {
        ItemData* const data = items().GetItemData(c.type, c.id, c.count);
        EXPECT_EQ(
            fmt::format("{} {} {} {} {}", data->id, data->name, data->quality, data->saleGold, data->desc),
            c.expected);
        // Going back before the next round, the record can be handed out again, and anything left
        // in it would show up there.
        ItemDataPool::Release(data);
    }
}

TEST_F(ItemManagerTest, ADialogShowsWhatWasGathered) {
    // The result is not needed: the next call adds to the same list, which then holds two records.
    items().GetItemDatas(Type::Weapon, 3, 0);
    ItemManager::List& gathered = items().GetItemDatas(Type::Item, 1, 50);
    items().OnShowGetItemDialog(gathered, true, "", {}, {});
    EXPECT_EQ(the<Unanswered>().last("ShowGetItemDialog")->details[0].asWhole(), 2);
    EXPECT_EQ(items().GetItemDatas(Type::Cup, 3, 1).size(), 1) << "the next one begins anew";
}

TEST_F(ItemManagerTest, GoldIsShownAsAReward) {
    items().OnShowWithGold(70, {}, "Well done");
    const Unanswered::Call& call = *the<Unanswered>().last("OpenLevelPassRewardView");
    EXPECT_EQ(call.details[0].asText(), "Well done");
    EXPECT_EQ(call.details[2].asText(), "1:70");
}

}  // namespace
