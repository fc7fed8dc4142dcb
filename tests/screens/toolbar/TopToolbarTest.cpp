#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/ScreenTest.h"

namespace {

struct ToolbarTest : testing::Test, ScreenTest {
    GameManager& match = Object::make("GameManager").add<GameManager>();

    std::string text(const char* path) { return find(path)->get<Text>()->shown(); }
};

TEST_F(ToolbarTest, GoldAndGradeAreAlwaysRight) {
    Object& toolbar = page("Prefabs/UI/TopToolbar");
    seconds(0.1f);
    Gold::GoldManager::getInstance().addGold(100);
    EXPECT_EQ(text("Canvas/toolbar/gold/label"), "115");
    Game::PlayerGradeManager::GetInstance().OnUpgrade(8 + 5);
    toolbar.hide();
    toolbar.show();
    EXPECT_EQ(text("Canvas/toolbar/pass/label"), "Grade 1");
    EXPECT_FLOAT_EQ(find("Canvas/toolbar/pass/track/fill")->get<Image>()->fill, 0.5f);
}

TEST_F(ToolbarTest, HomeClosesThePageThatItStandsOn) {
    the<World>().load("Main");
    seconds(0.1f);
    Object& page = Object::make("shop", find("Canvas"));
    instantiate(resources().prefab("Prefabs/UI/PageToolbar"), &Object::make("safe", &page));
    seconds(0.1f);
    tap("Canvas/shop/safe/toolbar/home");
    EXPECT_FALSE(page.isShown());
    EXPECT_TRUE(find("Canvas")->isShown());
    EXPECT_EQ(the<World>().scene(), "Main");
}

}  // namespace
