// The dialogs that show what was won.
#include "common/running/openPage.h"
#include "engine/store/Language.h"
#include "profile/economy/ItemManager.h"
#include "screens/ScreenTest.h"
#include "screens/collections/GetMapDialogCtrl.h"

using Item::ItemManager;

namespace {

struct RewardDialogsTest : testing::Test, ScreenTest {};

TEST_F(RewardDialogsTest, OneThingIsShownLargeAndOnlyAWeaponGetsItsLine) {
    using enum ItemManager::Type;
    const struct {
        std::vector<ItemManager::Type> things;
        bool isLarge, hasLine;
    } cases[] = {
        {{Weapon}, true, true}, {{Item}, true, false}, {{Skin}, true, false}, {{Weapon, Item}, false, false}};
    instantiate(resources().prefab("Prefabs/UI/Canvas"));
    ItemManager& items = ItemManager::getInstance();
    const std::string panel = "Canvas/ToastUI/GetItemDialog/panel/";
    for (const auto& c : cases) {
        ItemManager::List won;
        for (const ItemManager::Type type : c.things) won.push_back(items.GetItemData(type, 1, 0));
        items.OnShowGetItemDialog(won, true, "", {}, {});
        seconds(0.5f);
        EXPECT_EQ(sees(panel + "single"), c.isLarge);
        EXPECT_EQ(find("Canvas/ToastUI")->find("GetItemDialog/panel/things")->children().size(),
                  c.isLarge ? 0 : won.size());
        EXPECT_EQ(sees(panel + "about"), c.hasLine);
        tap(panel + "take");
    }
}

TEST_F(RewardDialogsTest, ANewPrizeIsNotHeadedLikeOneThatWasOwnedBefore) {
    const Object& page = *openPage("Prefabs/UI/GetItemDialog");
    for (const char* language : {"Chinese", "Traditional", "Japanese", "Korean"}) {
        the<Language>().set(language);
        EXPECT_NE(page.find("panel/title/label")->get<Text>()->shown(), the<Language>().text("Label/Owned"));
    }
}

TEST_F(RewardDialogsTest, AMapIsTakenOrClosedOnce) {
    for (const std::string button : {"take", "close"}) {
        const Ref<Object> page = openPage("Prefabs/UI/GetMapDialog", {R"(OnInit("Map/Preview/02"))"});
        ASSERT_TRUE(page);
        std::string heard;
        page->get<GetMapDialogCtrl>()->onAccept = [&] { heard += "take"; };
        page->get<GetMapDialogCtrl>()->onClosed = [&] { heard += "close"; };
        seconds(0.5f);
        EXPECT_EQ(page->find("panel/frame/map")->get<Image>()->picture,
                  resources().get<Picture>("Map/Preview/02"));
        tap(*page->find("panel/" + button));
        EXPECT_EQ(heard, button);
        EXPECT_FALSE(page);
    }
}

}  // namespace
