/*
 * Records progress through the campaign in the profile and hands out what chapters give.
 * endLevel() updates the archive of a running chapter, getUp() lifts a defeat from it and
 * endChapter() empties it. unlock() marks a chapter as passed, which also decides the current one,
 * since that is worked out from the last entry of the list. Progress is saved before the events
 * here go out, so listeners find the new state.
 */
#include "profile/progression/ChapterManager.h"

#include "profile/common/contains.h"
#include "profile/config/ConfigsManager.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/CupManager.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>
#include <limits>

namespace Level {

namespace {

const ChapterConfig& table() {
    return ConfigsManager::getInstance().GetChapterConfig();
}

LevelSaveData& progress() {
    return *UserDataManager::GetInstance().levelSaveData;
}

void save() {
    UserDataManager::GetInstance().SaveLevelSaveData();
}

}  // namespace

int ChapterManager::lastPassed() const {
    const std::vector<int>& passed = progress().unlockChapterList;
    // The newest entry counts, not the highest. The limits turn a negative number into 0 and keep
    // the + 1 of the callers from overflowing.
    return passed.empty() ? 0 : std::clamp(passed.back(), 0, std::numeric_limits<int>::max() - 1);
}

const ChapterConfig::Chapter& ChapterManager::getCurrentChapter() const {
    return getChapter(lastPassed() + 1);
}

const ChapterConfig::Chapter& ChapterManager::getChapter(int index) const {
    return table().getChapter(index);
}

const ChapterConfig::Chapter& ChapterManager::chosenChapter() const {
    return getChapter(UserDataManager::GetInstance().settingSaveData->levelDuelData.chapterId);
}

int ChapterManager::getChapterCount() const {
    const int lastRow = static_cast<int>(table().chapters.size()) - 1;
    // With rows 0 to 10 the pages end at 10 until chapter 10 is passed; from then on they end at
    // the chapter to play next, 11 at first.
    return lastPassed() >= lastRow ? lastPassed() + 1 : lastRow;
}

int ChapterManager::countUnlockedChapter() const {
    return static_cast<int>(progress().unlockChapterList.size());
}

int ChapterManager::getChapterIndex(int chapterId) const {
    const auto& rows = table().chapters;
    const auto row = std::find_if(rows.begin(), rows.end(), [=](const auto& c) { return c.id == chapterId; });
    return row == rows.end() ? chapterId : static_cast<int>(row - rows.begin());
}

const ChapterConfig::Chapter* ChapterManager::getChapterByMap(int mapId) const {
    // Only a chapter with exactly one map gives it away, the same rule as in unlock().
    for (const ChapterConfig::Chapter& chapter : table().chapters)
        if (chapter.map == std::vector{mapId}) return &chapter;
    return nullptr;
}

bool ChapterManager::isUnlock(int chapterId) const {
    return contains(progress().unlockChapterList, chapterId);
}

void ChapterManager::unlock(int chapterId) {
    if (isUnlock(chapterId)) return;
    progress().unlockChapterList.push_back(chapterId);
    // The best level belongs to the current chapter, which is now another one.
    progress().currentChapterMaxPassedLevel = 0;
    save();
    const std::vector<int>& maps = getChapter(chapterId).map;
    if (maps.size() == 1) Map::MapManager::GetInstance().unlock(maps.front());
    onChapterUnlocked(chapterId);
}

int ChapterManager::getCurrentChapterMaxPassedLevel() const {
    return progress().currentChapterMaxPassedLevel;
}

void ChapterManager::updateTopRecord(int round) {
    if (round <= progress().currentChapterMaxPassedLevel) return;
    progress().currentChapterMaxPassedLevel = round;
    save();
}

int ChapterManager::getCurrentLevelRevivedCount() const {
    return std::max(progress().currentLevelRevivedCount, 1);
}

void ChapterManager::revive() {
    const int count = getCurrentLevelRevivedCount();
    // The count goes from 1 to 2 to 3 and stops there, which leaves room for two revives.
    if (count >= 3) return;
    progress().currentLevelRevivedCount = count + 1;
    save();
}

const LevelSaveData::LevelArchive* ChapterManager::getLevelArchive() const {
    const LevelSaveData::LevelArchive& archive = progress().levelArchive;
    return archive.exists() ? &archive : nullptr;
}

void ChapterManager::endLevel(bool isWon) {
    LevelSaveData::LevelArchive& archive = progress().levelArchive;
    archive.isLost = !isWon;
    // A win moves on to the next level and clears the weapon; a defeat leaves both, so that
    // getUp() returns to the same level.
    if (isWon) {
        ++archive.level;
        archive.player1Weapon = 0;
    }
    save();
}

void ChapterManager::getUp() {
    progress().levelArchive.isLost = false;
    save();
}

void ChapterManager::endChapter() {
    progress().levelArchive = {};
    progress().currentLevelRevivedCount = 1;
    save();
    _endChapterAction();
}

void ChapterManager::takeReward(const ChapterConfig::Chapter& chapter, bool isForVideo) {
    // Both ways share the two payments at the end. With 100 gold and 5 trophies in the table, a
    // video brings 200 and 10, the first 100 from acceptReward(); without one it is 100 and 5.
    if (isForVideo) {
        acceptReward(chapter);
    } else {
        progress().rewardedChapterList.push_back({.chapterId = chapter.id});
        save();
    }
    Gold::GoldManager::getInstance().addGold(chapter.rewardGoldEx);
    CupManager::getInstance().AddCup((isForVideo ? 2 : 1) * chapter.rewardCupEx);
}

void ChapterManager::acceptReward(const ChapterConfig::Chapter& chapter) {
    if (chapter.rewardGoldEx > 0) Gold::GoldManager::getInstance().addGold(chapter.rewardGoldEx);
    Weapon::WeaponManager& weapons = Weapon::WeaponManager::getInstance();
    // Asked before unlock(), after which the weapon would no longer count as new. A weapon already
    // owned is noted as 0, so hasAcceptedWeaponReward() finds it only where the chapter itself
    // gave it.
    const bool isNew = chapter.rewardWeapon > 0 && weapons.isLocked(chapter.rewardWeapon);
    if (isNew) weapons.unlock(chapter.rewardWeapon);
    progress().rewardedChapterList.push_back({chapter.id, isNew ? chapter.rewardWeapon : 0});
    save();
}

bool ChapterManager::hasAcceptedReward(int chapterId) const {
    const auto& taken = progress().rewardedChapterList;
    return std::any_of(taken.begin(), taken.end(), [=](const auto& r) { return r.chapterId == chapterId; });
}

bool ChapterManager::hasAcceptedWeaponReward(int chapterId, int weaponId) const {
    const auto& taken = progress().rewardedChapterList;
    return std::any_of(taken.begin(), taken.end(),
                       [=](const auto& r) { return r.chapterId == chapterId && r.weaponId == weaponId; });
}

int ChapterManager::GetAllRewardCupExByChapterID(int chapterid) const {
    // Chapters after the table pay like its last row: with 5, 5 and 10 in rows 1 to 3, chapter 5
    // makes 20 + 2 * 10 = 40. The sum is kept in 64 bits until it is capped.
    int64_t cups = 0;
    const std::vector<ChapterConfig::Chapter>& rows = table().chapters;
    const int lastRow = static_cast<int>(rows.size()) - 1;
    for (int id = 1; id <= std::min(chapterid, lastRow); ++id) cups += rows[id].rewardCupEx;
    if (chapterid > lastRow && lastRow >= 0) cups += (int64_t{chapterid} - lastRow) * rows.back().rewardCupEx;
    return static_cast<int>(std::min<int64_t>(cups, std::numeric_limits<int>::max()));
}

}  // namespace Level
