#include "engine/device/Device.h"
#include "platform/services/Publisher.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/WeaponConfig.h"
#include "screens/collections/BoardsTest.h"
#include "screens/community/DiscordNameItem.h"
#include "screens/framework/UIHandler.h"

namespace {

// The game's own table credits nobody.
struct CreditsTest : BoardsTest {
    static void credit(int weapon) {
        const WeaponConfig::Weapon& row = ConfigsManager::getInstance().GetWeaponConfig().getWeapon(weapon);
        const_cast<WeaponConfig::Weapon&>(row).discordName = "Ann|Bo";
    }
};

TEST_F(CreditsTest, NamesRunThroughThePickedCell) {
    const std::vector<int> owned = Pack::Collection::of(Pack::PackItemType::Weapon).owned(false);
    credit(owned[0]);
    open("left/weapons");
    const Object& cell = board().getPackItem(owned[0])->object();
    EXPECT_TRUE(cell.find("club")->isShown());
    EXPECT_FALSE(board().getPackItem(owned[1])->object().find("club")->isShown());

    board().selectItem(owned[0]);
    const Text& names = *cell.getBelow<DiscordNameItem>()->object().getBelow<Text>();
    EXPECT_EQ(names.shown(), "Ann | Bo");
    for (int run = 0; run < 2; ++run) {
        seconds(2.5f);
        EXPECT_NEAR(names.object().get<Rect>()->anchored().x, (100 - names.width()) / 2, 3);
        seconds(2.5f);
    }
    board().selectItem(owned[1]);
    EXPECT_FALSE(names.object().isShown());
    for (const int back : {0, 1, 0, 1, 0}) board().selectItem(owned[static_cast<size_t>(back)]);
    const Object& strip = cell.getBelow<DiscordNameItem>()->object();
    EXPECT_GT(strip.index(), cell.find("thing")->index()) << "it sinks behind its cell";
}

TEST_F(CreditsTest, TheUnlockDialogNamesThemAndLeadsToTheClubForItsSuit) {
    const int weapon = lockedWeapon(UnlockItemSource::GOLD);
    credit(weapon);
    UIHandler::showUnlockDialog(Pack::PackItemType::Weapon, weapon, {});
    seconds(0.5f);
    EXPECT_TRUE(sees(unlockDialog + "/panel/credit"));
    EXPECT_EQ(find(unlockDialog + "/panel/credit/names")->get<Text>()->shown(), "Ann\nBo");
    EXPECT_EQ(find(unlockDialog + "/panel/way")->get<Text>()->shown(), "") << "the names take its place";
    EXPECT_FALSE(sees(unlockDialog + "/panel/ways/club"));
    tap(unlockDialog + "/panel/close");

    the<Publisher>().clubInvite = "https://example.org/join";
    UIHandler::showUnlockDialog(Pack::PackItemType::Skin, 72, {});
    seconds(0.5f);
    EXPECT_FALSE(sees(unlockDialog + "/panel/credit"));
    tap(unlockDialog + "/panel/ways/club");
    EXPECT_EQ(the<Device>().openedLink, the<Publisher>().clubInvite);
    EXPECT_FALSE(sees(unlockDialog));
}

}  // namespace
