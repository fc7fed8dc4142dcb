#include "screens/showcase/PlayerSpine.h"

#include "common/TestApp.h"
#include "engine/assets/Resources.h"
#include "engine/widgets/WidgetCanvas.h"
#include "match/state/paint.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/Suit.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/SkinManager.h"
#include "screens/showcase/Puppet.h"

#include <gtest/gtest.h>

namespace {

constexpr int suit = 46, random = 0;

struct PlayerSpineTest : testing::Test {
    TestApp app;
    Object& canvas = Object::make("Canvas");

    PlayerSpineTest() { canvas.add<WidgetCanvas>(); }
    PlayerSpine& make() {
        return *instantiate(resources().prefab("Prefabs/UI/PlayerSpine"), &canvas)->get<PlayerSpine>();
    }
    template <class Check> void watch(float seconds, Check check) {
        for (int i = 0; i < seconds * 60; ++i) {
            app.app->frame(1 / 60.0f);
            check();
        }
    }
    void pass(float seconds) {
        watch(seconds, [] {});
    }
    static const Object& bone(const PlayerSpine& fighter, const char* path) {
        return *fighter.object().find(std::string("body/") + path);
    }
    static float heightOfHead(const PlayerSpine& fighter) {
        return fighter.object().toOwn(bone(fighter, "hips/chest/head").position2()).y;
    }
    static const Picture* pictureOf(const PlayerSpine& fighter, const char* path, size_t which = 0) {
        return bone(fighter, path).all<Sprite>().at(which)->picture;
    }
};

TEST_F(PlayerSpineTest, HeKnowsHowToHoldEveryWeapon) {
    const Puppet& puppet = *make().object().getBelow<Puppet>();
    for (const WeaponConfig::Weapon& weapon : ConfigsManager::getInstance().GetWeaponConfig().weapons)
        EXPECT_TRUE(weapon.SpineAnimation.empty() || puppet.knows(weapon.SpineAnimation)) << weapon.id;
}

TEST_F(PlayerSpineTest, HeLivesWhileTheClockStandsStillAndNoFootComesOff) {
    PlayerSpine& fighter = make();
    the<Clock>().setStopped(true);
    for (const char* move : {"idle", "swing", "cheer", "fall"}) {
        fighter.PlayAnimation(move, false);
        float lowest = 1e9f, highest = 0;
        watch(4, [&] {
            for (const std::string side : {"near", "far"}) {
                const Vec2 ankle = bone(fighter, ("hips/" + side + " thigh/leg").c_str()).toWorld({0, -58});
                EXPECT_LT(distance(ankle, bone(fighter, (side + " foot").c_str()).position2()), 7) << move;
            }
            lowest = std::min(lowest, heightOfHead(fighter));
            highest = std::max(highest, heightOfHead(fighter));
        });
        EXPECT_GT(highest - lowest, 2) << move;
    }
}

TEST_F(PlayerSpineTest, AfterASwingHeStandsAgainButAFallKeepsHimDown) {
    PlayerSpine& fighter = make();
    pass(1);
    const float standing = heightOfHead(fighter);
    fighter.PlayAnimation("fall", false);
    pass(3);
    EXPECT_LT(heightOfHead(fighter), standing / 2);
    fighter.PlayAnimation("swing", false);
    pass(3);
    EXPECT_NEAR(heightOfHead(fighter), standing, 12);
    fighter.PlayAnimation("no such thing", true);
    pass(1);
    EXPECT_NEAR(heightOfHead(fighter), standing, 12);
}

TEST_F(PlayerSpineTest, AWholeSuitBringsItsOwnHead) {
    PlayerSpine& fighter = make();
    fighter.SetHeadSkinData(random);
    fighter.SetClothSkinData(suit);
    EXPECT_FALSE(pictureOf(fighter, "hips/chest/head/hat")) << "he changes before he is told to";
    fighter.UpdatePlayerSkin();
    EXPECT_TRUE(pictureOf(fighter, "hips/chest/head/hat"));
    EXPECT_TRUE(pictureOf(fighter, "hips/chest", 1));
    fighter.SetHeadSkinData(random);
    fighter.SetClothSkinData(random);
    fighter.UpdatePlayerSkin();
    EXPECT_EQ(pictureOf(fighter, "hips/chest/head/hat"),
              resources().get<Picture>("Pictures/Fighter/surprise"));
    fighter.SetHeadSkinData(-1);
    fighter.UpdatePlayerSkin();
    EXPECT_FALSE(pictureOf(fighter, "hips/chest/head/hat"));
    EXPECT_FALSE(pictureOf(fighter, "hips/chest", 1));
}

TEST_F(PlayerSpineTest, ATapGivesTheNextColourThatNobodyHas) {
    PlayerSpine &one = make(), &other = make();
    int told = -1;
    one.onColorChanged = [&](int index) { told = index; };
    one.SetColor(3);
    other.SetColor(4);
    one.changeColor();
    EXPECT_EQ(one.colorIndex, 5);
    EXPECT_EQ(told, 5);
    one.SetColor(0);
    EXPECT_EQ(one.colorIndex, 5);
    one.SetColor(15);
    one.changeColor();
    EXPECT_EQ(one.colorIndex, 0);

    one.SetClothSkinData(suit);
    one.changeColor();
    EXPECT_EQ(one.colorIndex, 1) << "a suit leaves much of him bare";
}

TEST_F(PlayerSpineTest, ARecordShowsItsOwnColourAlsoTheFirstOne) {
    PlayerSpine& fighter = make();
    fighter.wear({.avatarIndex = 0, .dressIndex = 0, .skinIndex = 6}, 0);
    fighter.wear({.avatarIndex = 0, .dressIndex = 0, .skinIndex = 0}, 0);
    EXPECT_EQ(fighter.colorIndex, 0);
    EXPECT_EQ(bone(fighter, "hips/chest").get<Sprite>()->color, paintOf(Suit::GetSkinColor(0)));
}

TEST_F(PlayerSpineTest, OnlyWhoIsSeenKeepsHisColourFromOthers) {
    PlayerSpine &one = make(), &twin = make(), &other = make();
    one.SetColor(4);
    twin.SetColor(4);
    const auto nextAfterThree = [&other] {
        other.SetColor(3);
        other.changeColor();
        return other.colorIndex;
    };
    one.object().hide();
    EXPECT_EQ(nextAfterThree(), 5) << "the twin still has it";
    twin.object().destroy();
    pass(0.1f);
    EXPECT_EQ(nextAfterThree(), 4);
    other.SetColor(3);
    one.object().show();
    EXPECT_EQ(nextAfterThree(), 5);
}

}  // namespace
