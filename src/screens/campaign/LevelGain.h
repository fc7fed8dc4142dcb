#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

class GradeBar;

// What the level that was just won has brought: gold, trophies and experience. Without a connection there is
// only the experience.
class LevelGain : public Component {
public:
    void describe(Fields& f) override;
    void tell();

private:
    Ref<Text> goldText, _cupText, _txtExp;
    Ref<GradeBar> _gradeBar;  // may be missing
};
