#include "common/faultsOfScene.h"
#include "common/running/openPage.h"
#include "engine/device/Device.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/ChapterManager.h"
#include "screens/ModeTest.h"
#include "screens/campaign/LevelProgress.h"
#include "screens/modes/SlotPicker.h"

#include <set>

using testing::ElementsAre;

namespace {

struct CampaignTest : ModeTest {
    Level::ChapterManager& chapters = Level::ChapterManager::getInstance();
    const ChapterConfig::Chapter first = chapters.getChapter(1);
    const std::string page = "Canvas/LevelPatternPage/safe/", card = page + "middle/card/",
                      picker = toast + "SlotWeaponPicker", lost = toast + "LevelFailedDialog",
                      won = toast + "LevelSuccessResultPage", reward = toast + "ChapterRewardDialog",
                      passed = toast + "ChapterSuccessSettlePage",
                      failed = toast + "ChapterFailedSettlePage/", resume = toast + "ChapterResumeDialog";

    void beginChapter() {
        open("right/level");
        begin(page + "middle/start");
    }
    void endLevel(bool isWon) {
        ASSERT_TRUE(untilGo());
        knockOut(isWon ? 1 : 0);
        seconds(2.9f);
    }
    void winChapter() {
        for (int level = 1; level < first.num; ++level) {
            endLevel(true);
            tap(won + "/page/continue");
        }
        endLevel(true);
    }
    void giveUp() {
        seconds(2);
        tap(lost + "/give up");
        seconds(1);
    }
    void leaveByToolbar() {
        ASSERT_TRUE(untilGo());
        tap("Canvas/top/safe/toolbar/pause");
        seconds(0.3f);
        tap("Canvas/top/safe/toolbar/home");
        seconds(0.3f);
        tap(toast + "AlertDialog/panel/answers/no");
        seconds(0.5f);
    }
    // "x" for a level that is done.
    static std::string marks(const std::string& progress) {
        std::string seen;
        for (const Image* mark : find(progress + "/marks")->allBelow<Image>())
            seen += mark->color == Color() && !mark->picture->path().ends_with("grey") ? 'o' : 'x';
        return seen;
    }
    static bool ownsWeapon(int id) { return !Weapon::WeaponManager::getInstance().isLocked(id); }
};

TEST_F(CampaignTest, TheArrowsGoRoundAndOnlyOpenChaptersStart) {
    chapters.unlock(1);
    open("right/level");
    EXPECT_EQ(marks(card + "progress"), "xxx");
    const Object& things = *find(card + "rewards/things");
    ASSERT_EQ(things.childCount(), 3u) << "gold, the weapon, trophies";
    for (const size_t i : {0, 1, 2}) EXPECT_EQ(things.children()[i]->find("video") != nullptr, i == 1);
    tap(page + "middle/previous");
    EXPECT_EQ(text(card + "number/label"), "Chapter 11");
    EXPECT_EQ(marks(card + "progress"), "ooooooo");
    EXPECT_TRUE(sees(card + "view/lock"));
    begin(page + "middle/start");
    EXPECT_EQ(the<World>().scene(), "Main");
    EXPECT_THAT(reported.take(), hasEvent("level_start", "chapter_id=C_11"));

    for (int i = 0; i < 2; ++i) tap(page + "middle/next");
    EXPECT_FALSE(sees(card + "view/lock"));
    begin(page + "middle/start");
    EXPECT_EQ(match().map, 9);
    EXPECT_EQ(text("Canvas/top/safe/level/chapter"), "Chapter 2");
    EXPECT_EQ(text("Canvas/top/safe/level/number"), "Level 1");
}

TEST_F(CampaignTest, ChaptersBeyondTheTableHaveAStoryAndAnyDifficultyHasMarks) {
    for (int id = 1; id <= 11; ++id) chapters.unlock(id);
    open("right/level");
    tap(page + "middle/previous");
    EXPECT_EQ(text(card + "number/label"), "Chapter 12");
    EXPECT_EQ(text(card + "name"), "Another Biscuit");
    ChapterConfig::Chapter hard = first;
    hard.difficulty = 6;
    find(card + "progress")->get<LevelProgress>()->SetData(hard, LevelProgressType::Main);
    EXPECT_EQ(text(card + "progress/difficulty"), "Burning");
    EXPECT_EQ(find(card + "progress/marks/1")->get<Image>()->color, Color());
    EXPECT_EQ(marks(card + "progress"), "xxx");
}

TEST_F(CampaignTest, TheChaptersNumberLiesBelowTheToolbar) {
    open("right/level");
    seconds(1);
    const Object &number = *find(card + "number"), &pass = *find(page + "toolbar/pass");
    EXPECT_LE(number.toWorld(Rect::boxOf(number).max).y, pass.toWorld(Rect::boxOf(pass).min).y);
}

TEST_F(CampaignTest, TheMatchWaitsForOneOfThreeOwnedWeapons) {
    beginChapter();
    seconds(1);
    EXPECT_TRUE(the<Clock>().stopped());
    std::vector<int> offered;
    for (const SlotPicker* one : find(picker)->allBelow<SlotPicker>()) offered.push_back(one->id);
    ASSERT_EQ(std::set(offered.begin(), offered.end()).size(), 3u);
    EXPECT_THAT(offered, testing::Each(testing::Truly(ownsWeapon)));
    tapBoth(picker + "/cards/3/card", picker + "/cards/1/card");
    EXPECT_EQ(match().weaponB, offered[2]);
    EXPECT_FALSE(the<Clock>().stopped());
    EXPECT_THAT(reported.events,
                hasEvent("level_weaponchoose",
                         fmt::format("weapon_use=L_{}_{}_{}", offered[2], offered[0], offered[1])));
}

TEST_F(CampaignTest, EveryStoryAndEveryWeaponsCardHasRoomInAllLanguages) {
    chapters.unlock(11);
    open("right/level");
    for (int i = 0; i < chapters.getChapterCount(); ++i) {
        tap(page + "middle/next");
        EXPECT_THAT(faultsOfScene(), testing::IsEmpty());
    }
    tap(page + "toolbar/home");
    find(home)->hide();
    SlotPicker& offered = *ScreenTest::page("Prefabs/UI/Modes/SlotPicker").get<SlotPicker>();
    for (const WeaponConfig::Weapon& weapon : ConfigsManager::getInstance().GetWeaponConfig().weapons) {
        offered.OnInit(weapon.id);
        offered.OnShow();
        EXPECT_THAT(faultsOfScene(), testing::IsEmpty());
    }
}

TEST(ChapterWeaponPickerTest, WhoHasTwoWeaponsIsOfferedTwo) {
    ScreenTest game;
    for (auto& weapon : const_cast<WeaponConfig&>(ConfigsManager::getInstance().GetWeaponConfig()).weapons)
        weapon.isDisable = weapon.id != 8 && weapon.id != 9;
    for (const int id : {8, 9}) Weapon::WeaponManager::getInstance().unlock(id);
    const Object* picker = openPage("Prefabs/UI/SlotWeaponPicker", {"RandomWeapon"});
    game.seconds(1);
    EXPECT_EQ(picker->allBelow<SlotPicker>().size(), 2u);
}

TEST_F(CampaignTest, GettingUpCostsMoreEachTimeButNotAfterAVideo) {
    beginChapter();
    setGold(100 + 400 + 800 + 799);
    for (const auto& [price, enterType] : {std::pair{100, "E_3"}, {400, "E_4"}, {800, "E_5"}}) {
        endLevel(false);
        tap(lost + "/panel/ways/video");
        endVideo();
        endLevel(false);
        EXPECT_EQ(text(lost + "/panel/ways/gold/label"), fmt::format("X{}", price));
        const int before = gold();
        tap(lost + "/panel/ways/gold");
        EXPECT_EQ(gold(), before - price);
        EXPECT_THAT(reported.take(), hasEvent("level_relive", enterType));
    }
    endLevel(false);
    tap(lost + "/panel/ways/gold");
    EXPECT_TRUE(sees(lost));
    EXPECT_EQ(gold(), 799);
    EXPECT_EQ(match().round, 1);
}

TEST_F(CampaignTest, TwoFingersAndForeignVideosPayNothingTwice) {
    beginChapter();
    setGold(500);
    endLevel(false);
    endVideo();
    ASSERT_TRUE(sees(lost)) << "that video was not asked for here";
    tapBoth(lost + "/panel/ways/video", lost + "/panel/ways/gold");
    EXPECT_EQ(gold(), 500);
    endVideo();
    endLevel(true);
    tapBoth(won + "/page/continue", won + "/page/video");
    endVideo();
    EXPECT_EQ(gold(), 500 + first.rewardGold);
    EXPECT_EQ(match().round, 2);
    EXPECT_THAT(videos->shown, ElementsAre("rv_level_revival"));
}

TEST_F(CampaignTest, WhoGivesUpSeesHisRecordAndEndsTheRun) {
    beginChapter();
    endLevel(true);
    tap(won + "/page/continue");
    endLevel(false);
    EXPECT_FALSE(sees(lost + "/give up"));
    EXPECT_EQ(text(lost + "/panel/progress/title"), "Level reached") << "the next page counts those he won";
    EXPECT_FALSE(sees("Canvas/Center/EndMessage")) << "the ribbon stands behind no dialog";
    giveUp();
    EXPECT_TRUE(sees(failed + "postcard/stamp"));
    EXPECT_EQ(text(failed + "page/records/best"), "Your best: <color=#FFE35B>1</color> of 3");
    EXPECT_EQ(chapters.getCurrentChapterMaxPassedLevel(), 1);
    EXPECT_FALSE(chapters.getLevelArchive());
    EXPECT_THAT(reported.events, hasEvent("level_fail", "chapter_id=C_1_2"));
    begin(failed + "page/back");
    EXPECT_TRUE(sees(card + "name"));
}

TEST_F(CampaignTest, WhoLosesInAPassedChapterHasStillWonAllOfIt) {
    chapters.unlock(1);
    beginChapter();
    endLevel(true);
    tap(won + "/page/continue");
    endLevel(false);
    giveUp();
    EXPECT_EQ(text(failed + "page/records/best"), "Your best: <color=#FFE35B>3</color> of 3");
    EXPECT_EQ(chapters.getCurrentChapterMaxPassedLevel(), 0) << "he has won nothing of chapter 2";
}

TEST_F(CampaignTest, TheBonusIsFiftyGoldAndLeadsOn) {
    beginChapter();
    setGold(0);
    endLevel(true);
    EXPECT_EQ(marks(won + "/page/progress"), "xoo");
    videos->isLoaded = false;
    tap(won + "/page/video");
    EXPECT_TRUE(sees(toast + "NoticeMessage"));
    videos->isLoaded = true;
    tap(won + "/page/video");
    endVideo();
    endVideo();
    EXPECT_EQ(gold(), first.rewardGold + 50);
    EXPECT_EQ(*profile().TrophyNum, first.rewardCup);
    tap(listed + "take");
    EXPECT_TRUE(sees(picker));
    EXPECT_EQ(match().round, 2);
    EXPECT_THAT(reported.events, hasEvent("level_win"));
}

TEST_F(CampaignTest, ThePauseShowsTheExperienceOfTheLevelBefore) {
    beginChapter();
    endLevel(true);
    tap(won + "/page/continue");
    ASSERT_TRUE(untilGo());
    tap("Canvas/top/safe/toolbar/pause");
    const float earned = Game::PlayerGradeManager::GetInstance().GetExpPercentage();
    ASSERT_GT(earned, 0);
    EXPECT_FLOAT_EQ(find("Canvas/top/safe/toolbar/grade/track/fill")->get<Image>()->fill, earned);
}

struct ChapterRewardTest : CampaignTest, testing::WithParamInterface<bool> {};

TEST_P(ChapterRewardTest, IsPaidOnceAndThenTheChapterIsPassed) {
    const bool isAll = GetParam();
    const int times = isAll ? 2 : 1;
    beginChapter();
    setGold(0);
    winChapter();
    EXPECT_EQ(text(reward + "/page/panel/gain/won"), "For this level");
    tap(reward + (isAll ? "/page/video" : "/page/take"));
    endVideo();
    EXPECT_EQ(gold(), 3 * first.rewardGold + times * first.rewardGoldEx);
    EXPECT_EQ(*profile().TrophyNum, 3 * first.rewardCup + times * first.rewardCupEx);
    EXPECT_EQ(ownsWeapon(first.rewardWeapon), isAll);
    EXPECT_FALSE(chapters.isUnlock(1));
    EXPECT_EQ(find(listed + "things")->children().size(), isAll ? 3 : 2) << "also the weapon";
    tap(listed + "take");
    EXPECT_TRUE(Map::MapManager::GetInstance().isUnlock(first.map.front()));
    EXPECT_THAT(reported.events, hasEvent("chapter_win", "chapter_id=C_1"));
    seconds(0.5f);
    begin(passed + "/page/continue");
    EXPECT_EQ(text(card + "number/label"), "Chapter 2");

    seconds(0.3f);
    tap(page + "middle/previous");
    EXPECT_EQ(text(card + "rewards/label"), "Taken");
    EXPECT_EQ(find(card + "rewards/things")->childCount(), isAll ? 3u : 2u) << "only what he has taken";
    begin(page + "middle/start");
    winChapter();
    tap(won + "/page/continue");
    EXPECT_TRUE(sees(passed));
}
INSTANTIATE_TEST_SUITE_P(TakeOrTakeAll, ChapterRewardTest, testing::Bool());

TEST_F(CampaignTest, OfflineThereIsOnlyExperienceAndTheRewardWaits) {
    the<Device>().reachability = Reachability::none;
    beginChapter();
    setGold(0);
    winChapter();
    tap(reward + "/page/take");
    EXPECT_TRUE(sees(passed));
    EXPECT_EQ(gold() + *profile().TrophyNum, 0);
    EXPECT_GE(Game::PlayerGradeManager::GetInstance().Exp(), 3 * 7);
    EXPECT_FALSE(chapters.hasAcceptedReward(1));
}

TEST_F(CampaignTest, ARunThatWasLeftGoesOnOrIsDropped) {
    beginChapter();
    endLevel(true);
    tap(won + "/page/continue");
    leaveByToolbar();
    const int weapon = match().weaponB;
    tap(home + "/safe/right/level");
    begin(page + "middle/start");  // before he is asked
    EXPECT_EQ(text(resume + "/panel/detail"), "Your last run waits at level 2 of 3.");
    tap(resume + "/panel/later");
    ASSERT_TRUE(sees(home));

    open("right/level");
    seconds(0.3f);
    begin(resume + "/panel/answers/continue");
    EXPECT_FALSE(sees(picker));
    EXPECT_EQ(match().round, 2);
    EXPECT_EQ(match().weaponB, weapon);
    EXPECT_THAT(reported.events, hasEvent("level_loadstart", "chapter_id=C_1_2"));

    leaveByToolbar();
    open("right/level");
    seconds(0.3f);
    EXPECT_EQ(marks(card + "progress"), "xoo");
    tap(resume + "/panel/answers/restart");
    EXPECT_EQ(marks(card + "progress"), "ooo");
    EXPECT_FALSE(chapters.getLevelArchive());
    tap(page + "toolbar/home");
    EXPECT_TRUE(sees(home));
    EXPECT_THAT(reported.events, hasEvent("level_backtomain", "enter_type=E_1"));
}

}  // namespace
