#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

#include <vector>

class TierBadge;

// The part of the profile that tells how far the player has come: grade, collections, division, chapter,
// trophies, and his rounds against the computer.
class DataBase : public Component {
public:
    void describe(Fields& f) override;
    void Init();

private:
    void SetExp();
    void SetWeaponProgress();
    void SetHeroProgress();
    void SetRankProgress();
    void SetChapterProgress();
    void SetKillNum();
    void SetTrophyNum();

    Ref<Image> _passSlider, _weaponSlider, _heroSlider;
    Ref<Text> _passLevelPreText, _passLevelcurText;
    // Parts of the grade's bar: how long the way to a grade is, and where it goes on behind the second label.
    float _wayToGrade = 0, _behindLabel = 0;
    Ref<Text> _weaponText, _weaponProgressText, _heroText, _heroProgressText;
    Ref<Text> _rankText, _rankPointText;
    Ref<TierBadge> _rankImg;
    Ref<Object> _star, _superStar;  // the row of stars; the points that take its place at the top
    std::vector<Ref<Object>> _allStars;
    Ref<Text> _chapterText, _killEasyAiText, _killNormalAiText, _killHardAiText, _trophyNumText;
};
