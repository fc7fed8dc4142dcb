/*
 * Counts the finished levels of a chapter and paints them onto a row of marks, next to the
 * chapter's difficulty. EndChapter and the SetData that takes an id both lead to the other
 * SetData, which gets the count from levelsDone, keeps it in _curLevel and hands each mark to
 * showMark. During and after a level the count comes from the match's round, on the chapters' page
 * from the saved progress.
 */
#include "screens/campaign/LevelProgress.h"

#include "match/state/GameManager.h"
#include "profile/config/Global.h"
#include "profile/progression/ChapterManager.h"
#include "screens/campaign/ChapterRun.h"

#include <algorithm>

using Level::ChapterManager;

namespace {

const Registered<LevelProgress> registered("LevelProgress");

constexpr int colouredDifficulties = std::ssize(Global::ColorConfig::difficultyColors);
constexpr float standsOut = 1.3f;

// At round 3, Deul gives 2, because the third level is still being fought, and Result gives 3.
int levelsDone(const ChapterConfig::Chapter& chapter, LevelProgressType type) {
    if (type != LevelProgressType::Main)
        return std::max(0, GameManager::Instance()->round - (type == LevelProgressType::Deul ? 1 : 0));
    const ChapterManager& chapters = ChapterManager::getInstance();
    // An unlocked chapter other than the current one counts as passed in full.
    if (chapters.isUnlock(chapter.id) && chapter.id != chapters.getCurrentChapter().id) return chapter.num;
    const auto* archive = chapters.getLevelArchive();
    // The archived level isn't won yet, so level 4 means 3 done. An archive of another chapter
    // counts for nothing here.
    return archive && archive->chapterId == chapter.id ? archive->level - 1 : 0;
}

}  // namespace

void LevelProgress::describe(Fields& f) {
    f("_child", _child)("_difficultyIcon", _difficultyIcon)("_difficultyText", _difficultyText);
    f("_txtChapter", _txtChapter)("_txtLevel", _txtLevel);
    f("_allIcons", _allIcons)("_graySprite", _graySprite)("_norSprite", _norSprite);
}

void LevelProgress::firstRun() {
    ChapterManager::getInstance()._endChapterAction.add(this, &LevelProgress::EndChapter);
}

void LevelProgress::EndChapter() {
    SetData(ChapterRun::chapter(), LevelProgressType::Main);
}

void LevelProgress::SetData(int chapterId) {
    SetData(ChapterManager::getInstance().getChapter(chapterId), LevelProgressType::Deul);
}

void LevelProgress::SetData(const ChapterConfig::Chapter& chapter, LevelProgressType type) {
    showDifficulty(chapter.difficulty);
    _curLevel = levelsDone(chapter, type);
    const bool isFought = type == LevelProgressType::Deul;
    if (_txtChapter) _txtChapter->setKey("Chapter/ChapterNum", chapter.id);
    if (_txtLevel && isFought) _txtLevel->setKey("Label/Level", _curLevel + 1);
    for (int i = 0; i < std::ssize(_child); ++i) {
        Image& mark = *_child[static_cast<size_t>(i)];
        // Set anew for each mark, so that one enlarged for an earlier level shrinks back.
        const float size = isFought && i == _curLevel ? standsOut : 1;
        mark.object().show(i < chapter.num);
        mark.object().setLocalScale({size, size, 1});
        showMark(mark, i < _curLevel, chapter.difficulty);
    }
}

// What is harder than the hardest is called like it.
void LevelProgress::showDifficulty(int difficulty) {
    // Needs at least one icon, as the upper bound must not fall below 1. With four icons,
    // difficulty 6 is shown as 4.
    const int named = std::clamp(difficulty, 1, static_cast<int>(_allIcons.size()));
    _difficultyIcon->picture = _allIcons[static_cast<size_t>(named - 1)];
    _difficultyText->setKey(fmt::format("Chapter/Difficulty{}", named));
}

void LevelProgress::showMark(Image& mark, bool isDone, int difficulty) const {
    // Uses the difficulty as it came, not clamped: beyond the colour table a done mark takes the
    // grey picture instead of a tint.
    const bool hasColour = difficulty <= colouredDifficulties;
    mark.picture = isDone && !hasColour ? _graySprite : _norSprite;
    mark.color =
        isDone && hasColour ? colorOf(Global::ColorConfig::difficultyColors, difficulty - 1) : Color();
}
