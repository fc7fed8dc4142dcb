/*
 * Takes the rewards of a pass with two tracks: the free one opens with the player's grade, the
 * advanced one also asks for watched videos. Each test writes grade and videos into the store and
 * restarts, so that the manager reads them as it would from a saved profile. Rewards end up in the
 * gold, weapon, skin and map data of the other managers.
 */
#include "profile/economy/LevelPassManager.h"

#include "neighbours/Neighbours.h"
#include "profile/economy/EconomyTest.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

namespace {

using testing::ElementsAre;

struct LevelPassManagerTest : EconomyTest {
    // Free rewards on the levels 1, 2, 3 and 5; levels 2 to 4 also ask for 2, 3 and 5 videos.
    LevelPassManagerTest() {
        // Types and ids are lists matched by position: level 2 gives 50 gold (type 1) and weapon 3
        // (type 2). Level 4 has no free reward and level 5 no advanced one.
        startWith({table("PassConfig",
                         "level|nomalRewardTypes|nomalRewardIDs|advancedRewardTypes|advancedRewardIDs|"
                         "advancedRewardADTimes\n"
                         "1|1|10\n2|1 2|50 3|4|4|2\n3|4|3|1|300|3\n4|||3|2|5\n5|1|20\n")});
    }
    static LevelPassManager& pass() { return LevelPassManager::GetInstance(); }
    // The values have to be in the store before the restart, which is when they are read. Any
    // video at all also marks the advanced pass as active.
    void startAtGrade(int grade, int videos = 0) {
        stored().setInt("PlayerGrade_Level", grade);
        stored().setInt("LevelPassWatchVideoTimeKey", videos);
        stored().setInt("LevelPassAdvancedKey", videos > 0);
        startAgain();
    }
    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
};

TEST_F(LevelPassManagerTest, RewardsWaitForTheGrade) {
    EXPECT_FALSE(pass().CanReceive());
    startAtGrade(3);
    EXPECT_TRUE(pass().CanReceive());
    EXPECT_EQ(pass().GetRewardCount(), 3);
    EXPECT_TRUE(pass().CanReceived(3, false));
    EXPECT_FALSE(pass().CanReceived(4, false));
    EXPECT_FALSE(pass().CanReceived(0, false));
    startAtGrade(99);
    // Grade 99 reaches the whole pass, but level 4 has nothing free, which leaves 1, 2, 3 and 5.
    EXPECT_EQ(pass().GetRewardCount(), 4);
    EXPECT_FALSE(pass().CanReceived(6, false)) << "the pass has five levels";
}

TEST_F(LevelPassManagerTest, ARewardIsTakenOnce) {
    startAtGrade(3);
    EXPECT_TRUE(pass().ReceiveReward(2, false));
    EXPECT_EQ(gold(), 15 + 50);
    EXPECT_FALSE(Weapon::WeaponManager::getInstance().isLocked(3));
    EXPECT_THAT(Weapon::WeaponManager::getInstance().forceRandomWeaponList, ElementsAre(3));
    // One digit for each level, the first for level 1; the 1 in second place is level 2.
    EXPECT_EQ(stored().getText("LevelPassReceiveKey"), "01000");
    startAgain();
    EXPECT_TRUE(pass().HasReceived(2, false));
    EXPECT_FALSE(pass().HasReceived(2, true));
    // Level 2 is already taken and the others lie outside of the pass, so the gold must stay as it
    // is.
    for (const int level : {2, 0, 6, -1, std::numeric_limits<int>::max()})
        EXPECT_FALSE(pass().ReceiveReward(level, false)) << level;
    EXPECT_EQ(gold(), 15 + 50);
}

TEST_F(LevelPassManagerTest, PagesHearWhenTheLastRewardWasTaken) {
    startAtGrade(2);
    std::string heard;
    listen(pass().canReceiveChangeEvent, [&] { heard += pass().CanReceive() ? "yes " : "no "; });
    // Level 2 is still waiting after this, so the answer of CanReceive does not change and nothing
    // is heard. Taking level 2 turns it to no.
    pass().ReceiveReward(1, false);
    pass().ReceiveReward(2, false);
    EXPECT_EQ(heard, "no ");
    // Two videos and the active pass together open level 2 of the advanced track, which is heard
    // once. Activating again adds nothing.
    pass().SetVideoTime();
    pass().SetVideoTime();
    pass().ActiveAdvancedPass();
    pass().ActiveAdvancedPass();
    EXPECT_EQ(heard, "no yes ");
}

TEST_F(LevelPassManagerTest, TheAdvancedTrackAsksForVideos) {
    // Videos are used up level by level: 2 for level 2, 3 more for level 3, 5 more for level 4, so
    // these open at 2, 5 and 10 in all.
    const struct {
        int grade, videos;
        Ids open;  // levels
        // Videos not yet used up, and the number the next level asks for. 4 videos pay 2 for level
        // 2, which leaves 2 towards the 3 of level 3. At grade 3, 9 videos leave 9 - 5 = 4, and
        // nothing is asked because level 4 waits for the grade.
        int left, needed;
        // The advanced reward the latest video counted for, and how many it has so far. The ninth
        // video is the fourth for the third reward, whatever the grade; beyond the tenth it is {0,
        // 0}.
        std::pair<int, int> report;
        bool isJustCompleted;
        int row;
    } cases[] = {
        {5, 0, {}, 0, 2, {1, 0}, false, 1},         {5, 1, {}, 1, 2, {1, 1}, false, 1},
        {5, 2, {2}, 0, 3, {1, 2}, true, 1},         {5, 4, {2}, 2, 3, {2, 2}, false, 2},
        {5, 5, {2, 3}, 0, 5, {2, 3}, true, 2},      {5, 10, {2, 3, 4}, 0, 0, {3, 5}, true, 3},
        {5, 11, {2, 3, 4}, 1, 0, {0, 0}, false, 0}, {3, 9, {2, 3}, 4, 0, {3, 4}, false, 0},
        {1, 9, {}, 9, 0, {3, 4}, false, 0},
    };
    for (const auto& c : cases) {
        startAtGrade(c.grade, c.videos);
        Ids open;
        for (int level = 2; level < 5; ++level)
            if (pass().CanReceived(level, true)) open.push_back(level);
        const std::string at = fmt::format("grade {}, {} videos", c.grade, c.videos);
        EXPECT_EQ(open, c.open) << at;
        EXPECT_EQ(pass().GetAdvancedRewardCount(), open.size()) << at;
        EXPECT_EQ(pass().GetVideoTime().watched, c.left) << at;
        EXPECT_EQ(pass().GetVideoTime().needWatch, c.needed) << at;
        EXPECT_EQ(pass().GetPassadData(), c.report) << at;
        EXPECT_EQ(pass().CanShowPassUnLock(c.grade), c.isJustCompleted) << at;
        EXPECT_EQ(pass().FindCenterPos(), c.row) << at;
    }
    // The last case is still loaded: 9 videos would be plenty, but the grade is 1.
    EXPECT_TRUE(pass().IsLock(2)) << "the grade is too low";
}

TEST_F(LevelPassManagerTest, TheMarksOfTheFirstSeasonAreWipedOnce) {
    // The fixture has already started the game on this store. Emptying it makes the next start
    // meet the old marks as a first one would; the restart further down must then keep the new
    // mark.
    stored().removeAll();
    stored().setText("LevelPassReceiveKey", "11111");
    stored().setText("LevelPassAdvancedReceiveKey", "11111");
    startAtGrade(1);
    EXPECT_FALSE(pass().HasReceived(1, false));
    EXPECT_FALSE(pass().HasReceived(2, true));
    pass().ReceiveReward(1, false);
    startAgain();
    EXPECT_TRUE(pass().HasReceived(1, false));
}

TEST_F(LevelPassManagerTest, AShorterPassForgetsNothing) {
    startAtGrade(5);
    pass().ReceiveReward(5, false);
    const std::string whole =
        "level|nomalRewardTypes|nomalRewardIDs\n1|1|10\n2|1|10\n3|1|10\n4|1|10\n5|1|10\n";
    // Cuts the table off before level 3. Level 5 is unknown meanwhile, and taking level 1 stores
    // the marks anew, which must not drop the one of level 5.
    startWith({table("PassConfig", whole.substr(0, whole.find("3|")))});
    EXPECT_FALSE(pass().HasReceived(5, false));
    pass().ReceiveReward(1, false);
    startWith({table("PassConfig", whole)});
    EXPECT_TRUE(pass().HasReceived(5, false));
}

TEST_F(LevelPassManagerTest, RewardsGoByTypeAndId) {
    using enum LevelPassType;
    // The fifth type is unknown and is passed over with its id 1; the four pairs before it still
    // count.
    pass().GetReward({Gold, Skin, Map, Weapon, LevelPassType{9}, Gold}, {50, 3, 2, 3, 1});
    EXPECT_EQ(gold(), 15 + 50) << "the last type has no id";
    EXPECT_TRUE(Skin::SkinManager::getInstance().checkSkinIsUnlock(3));
    EXPECT_THAT(*UserDataManager::GetInstance().unlockMapList, testing::Contains(2));
    EXPECT_FALSE(Weapon::WeaponManager::getInstance().isLocked(3));
}

}  // namespace
