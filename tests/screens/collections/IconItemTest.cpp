#include "screens/collections/IconItem.h"

#include "engine/widgets/Toggle.h"
#include "profile/economy/SkinManager.h"
#include "screens/ScreenTest.h"

namespace {

struct IconItemTest : testing::Test, ScreenTest {
    Object& faces = Object::make("faces", instantiate(resources().prefab("Prefabs/UI/Canvas")));
    std::vector<int> chosen;

    IconItem& face(int suit, bool unlock) {
        Object* made = instantiate(resources().prefab("Prefabs/UI/Data/IconItem"), &faces);
        made->get<Rect>()->setAnchored({static_cast<float>(faces.childCount()) * 120 - 300, 0});
        auto& icon = *made->get<IconItem>();
        icon.toggle().setGroup(faces.get<ToggleGroup>());
        icon.Init(Skin::SkinManager::getInstance().getSkinIconSprite(suit), suit, unlock,
                  [this](int id) { chosen.push_back(id); });
        return icon;
    }
};

TEST_F(IconItemTest, OnlyTheFaceOfAnOwnedSuitCanBeChosen) {
    faces.add<ToggleGroup>();
    const IconItem &own = face(46, true), &other = face(43, true), &locked = face(64, false);
    EXPECT_TRUE(own.toggle().isOn()) << "it is in the settings";
    EXPECT_EQ(chosen, std::vector<int>());
    tap(locked.object());
    EXPECT_TRUE(sees("Canvas/ToastUI/NoticeMessage"));
    EXPECT_TRUE(own.toggle().isOn());
    tap(other.object());
    EXPECT_EQ(chosen, std::vector{43});
    EXPECT_FALSE(own.toggle().isOn());
    EXPECT_FALSE(face(0, true).object().isShown()) << "there is no picture";
}

}  // namespace
