#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "match/state/MatchPages.h"
#include "profile/config/ChapterConfig.h"

enum class LevelProgressType { Main, Deul, Result };  // on the chapters' page, during a level, after one

// How hard a chapter is, and a mark for each of its levels: done ones have the difficulty's colour. During a
// level the mark that is fought for stands out. The template is "Prefabs/UI/Level/LevelProgress".
class LevelProgress : public Component, public ILevelProgress {
public:
    void describe(Fields& f) override;
    void firstRun() override;

    void SetData(const ChapterConfig::Chapter& chapter, LevelProgressType type);
    void SetData(int chapterId) override;  // a level of it begins
    void EndChapter();

private:
    void showDifficulty(int difficulty);
    void showMark(Image& mark, bool isDone, int difficulty) const;

    std::vector<Ref<Image>> _child;  // as many as the longest chapter has levels
    Ref<Image> _difficultyIcon;
    Ref<Text> _difficultyText;
    Ref<Text> _txtChapter, _txtLevel;  // may be missing
    std::vector<const Picture*> _allIcons;
    const Picture *_graySprite = nullptr, *_norSprite = nullptr;
    int _curLevel = 0;  // how many are done
};
