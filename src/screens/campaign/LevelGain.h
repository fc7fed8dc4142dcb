#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"
#include "profile/config/ChapterConfig.h"

class GradeBar;

// Pays what a won level brings, and shows it: gold, trophies and experience. Without a connection there is only the experience.
class LevelGain : public Component {
public:
    void describe(Fields& f) override;
    void pay(const ChapterConfig::Chapter& chapter);

private:
    void payExperience();

    Ref<Text> goldText, _cupText, _txtExp;
    Ref<GradeBar> _gradeBar;  // may be missing
};
