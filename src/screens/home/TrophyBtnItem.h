#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

// How many trophies the player has, on the home page.
class TrophyBtnItem : public Component {
public:
    void describe(Fields& f) override { f("_trophyText", _trophyText); }
    void created() override;
    void Refresh();

private:
    Ref<Text> _trophyText;
};
