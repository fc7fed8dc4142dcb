#include "profile/config/LevelPassType.h"
#include "screens/collections/BoardsTest.h"

#include "engine/sound/Sounds.h"
#include "engine/widgets/Text.h"
#include "profile/economy/ItemManager.h"

namespace {

class LevelPassRewardViewTest : public BoardsTest {
protected:
    // The amounts on the prizes, and "" for those without.
    std::vector<std::string> shown() const {
        std::vector<std::string> all;
        for (const Object* cell : find("Canvas/MidUI/LevelPassRewardView/panel/things")->children()) {
            const Object* count = cell->find("count");
            all.push_back(count->ownFlag() ? count->find("number")->get<Text>()->shown() : "");
        }
        return all;
    }
    std::vector<std::string> names() const {
        std::vector<std::string> all;
        for (const Object* cell : find("Canvas/MidUI/LevelPassRewardView/panel/things")->children())
            all.push_back(cell->find("name")->get<Text>()->shown());
        return all;
    }
    int closed = 0;
};

TEST_F(LevelPassRewardViewTest, ListsWhatWasWonAndGoesOnOnce) {
    using enum LevelPassType;
    screens().OpenLevelPassRewardView({Gold, Trophies, Weapon, Skin, AdvancedPass, Map}, {200, 6, 8, 46, 0},
                                      false, [this] { ++closed; });
    seconds(0.5f);
    EXPECT_EQ(shown(), (std::vector<std::string>{" 200", " 6", "", "", ""})) << "pairs only";
    ASSERT_FALSE(the<Sounds>().played().empty());
    EXPECT_EQ(the<Sounds>().played().back().sound->name(), "fanfare");
    EXPECT_EQ(names(), (std::vector<std::string>{"Gold", "Trophies", "Baseball Bat", "Kitchen Knight",
                                                 "Season pass"}));
    tap("Canvas/MidUI/LevelPassRewardView/panel/take");
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(sees("Canvas/MidUI/LevelPassRewardView"));
}

TEST_F(LevelPassRewardViewTest, ShowsGoldUnderATitleOfItsOwn) {
    Item::ItemManager::getInstance().OnShowWithGold(60, {}, "Breakfast");
    seconds(0.3f);
    EXPECT_EQ(find("Canvas/MidUI/LevelPassRewardView/panel/title/label")->get<Text>()->shown(), "Breakfast");
    EXPECT_EQ(shown(), std::vector<std::string>{" 60"});
}

}  // namespace
