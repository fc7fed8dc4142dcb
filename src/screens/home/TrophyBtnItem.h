#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

// How many trophies the player has, on the home page. It stands where a way to the leaderboard would, and
// leads nowhere.
class TrophyBtnItem : public Component {
public:
    void describe(Fields& f) override {
        f("_trophyText", _trophyText);
        f.operation("ShowLeaderboardView", &TrophyBtnItem::ShowLeaderboardView);
    }
    void created() override;
    void Refresh();
    void ShowLeaderboardView() {}

private:
    Ref<Text> _trophyText;
};
