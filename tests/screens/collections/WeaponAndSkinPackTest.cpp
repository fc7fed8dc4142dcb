#include "screens/collections/BoardsTest.h"

namespace {

class WeaponAndSkinPackTest : public BoardsTest {
protected:
    void closeBoard(const std::string& side) { tap("Canvas/pack/boards/" + side + "/content/close"); }
    static bool isOpen(const std::string& side, const std::string& kind) {
        return sees("Canvas/pack/boards/" + side + "/content/" + kind);
    }
};

TEST_F(WeaponAndSkinPackTest, EachSideShowsOneBoardUntilItsCrossIsPressed) {
    open("left/weapons");
    EXPECT_TRUE(isOpen("left", "weapons"));
    open("left/suits");
    EXPECT_FALSE(isOpen("left", "weapons"));
    EXPECT_TRUE(isOpen("left", "skins"));
    tapAt(find("Canvas/pack/left/suits")->position2());
    EXPECT_TRUE(isOpen("left", "skins")) << "an open tab can't be tapped away";
    open("right/weapons");
    closeBoard("left");
    EXPECT_FALSE(isOpen("left", "skins"));
    EXPECT_TRUE(isOpen("right", "weapons"));
    open("left/weapons");
    EXPECT_TRUE(isOpen("left", "weapons"));
    EXPECT_FALSE(isOpen("left", "skins")) << "it was closed before";
}

// Whatever the player leaves open, a page begins with closed boards when he comes back.
TEST_F(WeaponAndSkinPackTest, ClosesWithThePage) {
    open("left/weapons");
    open("right/suits");
    hub->object().hide();
    seconds(0.1f);
    hub->object().show();
    seconds(0.1f);
    EXPECT_FALSE(isOpen("left", "weapons"));
    EXPECT_FALSE(isOpen("right", "skins"));
    open("left/weapons");
    EXPECT_TRUE(isOpen("left", "weapons"));
}

TEST_F(WeaponAndSkinPackTest, WorksWhileTheClockStandsStill) {
    the<Clock>().setStopped(true);
    open("left/weapons");
    tapCell(board(), 8);
    EXPECT_EQ(record.player1Weapon, 8);
    closeBoard("left");
    EXPECT_FALSE(isOpen("left", "weapons"));
}

TEST_F(WeaponAndSkinPackTest, TellsOfSomethingNewUntilItsBoardIsOpened) {
    const auto isMarked = [] { return sees("Canvas/pack/left/weapons/new"); };
    EXPECT_FALSE(isMarked());
    weapons().unlock(lockedWeapon(UnlockItemSource::GOLD));
    EXPECT_TRUE(isMarked());
    open("right/weapons");
    EXPECT_TRUE(isMarked()) << "that is the opponent's board";
    open("left/weapons");
    EXPECT_FALSE(isMarked());
    weapons().unlock(lockedWeapon(UnlockItemSource::GOLD));
    EXPECT_FALSE(isMarked()) << "he is looking at it";
}

TEST_F(WeaponAndSkinPackTest, WhatASeasonPassForcedOnTheNextSurpriseEndsWithALookAtTheWeapons) {
    weapons().AddForceRandomWeapon(8);
    open("left/suits");
    EXPECT_FALSE(weapons().forceRandomWeaponList.empty());
    open("left/weapons");
    EXPECT_TRUE(weapons().forceRandomWeaponList.empty());
}

}  // namespace
