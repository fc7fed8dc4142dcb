#pragma once
#include "engine/prelude.h"
#include "profile/config/ChapterConfig.h"
#include "profile/store/LevelSaveData.h"

namespace Level {

// How the player gets on in the campaign: which chapters are passed, what a running one has cost and where it
// can go on, and which rewards were taken. The progress itself is the profile's `levelSaveData`. Chapters
// never end: after those of the table come others that are like the last one.
class ChapterManager {
public:
    static ChapterManager& getInstance() { return the<ChapterManager>(); }

    const ChapterConfig::Chapter& getCurrentChapter() const;  // the one to play next
    const ChapterConfig::Chapter& getChapter(int index) const;
    const ChapterConfig::Chapter& chosenChapter() const;  // on the chapters' page; the match goes by it
    int getChapterCount() const;                          // pages show those from 1 to this one
    int countUnlockedChapter() const;
    int getChapterIndex(int chapterId) const;  // its place in the table
    // The chapter that gives a map to whoever passes it, or nothing.
    const ChapterConfig::Chapter* getChapterByMap(int mapId) const;

    bool isUnlock(int chapterId) const;  // it is passed
    void unlock(int chapterId);          // it was just passed
    Event<int> onChapterUnlocked;        // for the first time

    // How many levels of the current chapter the player has got through at best.
    int getCurrentChapterMaxPassedLevel() const;
    void updateTopRecord(int round);

    // In a running chapter.
    int getCurrentLevelRevivedCount() const;  // 1: not revived yet; revives are priced by it
    void revive();
    const LevelSaveData::LevelArchive* getLevelArchive() const;  // where it can go on, or nothing
    // Its level was fought to the end. That is kept at once, so that no page can be escaped by closing the
    // game on it.
    void endLevel(bool isWon);
    void getUp();  // from a lost one
    // The run is over: there is nothing to go on with any more, and revives cost as at first.
    void endChapter();
    Event<> _endChapterAction;

    // For the whole chapter. A video doubles it, and brings the weapon too.
    void takeReward(const ChapterConfig::Chapter& chapter, bool isForVideo);
    void acceptReward(const ChapterConfig::Chapter& chapter);  // the gold once, and the weapon
    bool hasAcceptedReward(int chapterId) const;
    bool hasAcceptedWeaponReward(int chapterId, int weaponId) const;
    // The trophies of all chapters up to this one.
    int GetAllRewardCupExByChapterID(int chapterid) const;

private:
    int lastPassed() const;
};

}  // namespace Level
