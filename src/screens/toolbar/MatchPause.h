#pragma once
#include "engine/prelude.h"

#include "match/state/MatchPages.h"

// What a match adds to its toolbar: the pause, and another layout between two rounds, with the way home,
// grade and gold.
class MatchPause : public Component, public ITopToolbar {
public:
    void describe(Fields& f) override;
    void frame() override;

    void OnClickPause();
    void OnClickContinue();
    void EnterResultModel() override;
    void ExitResultModel() override;

private:
    void showPaused(bool paused);

    Ref<Object> pauseBtn, continueBtn, homeBtn;
    Ref<Object> _objExp, _objGold, _objEidtor;
    Ref<Object> _objNetworkPing;  // between two devices only
    Ref<Object> _objPauseVeil;    // all that a paused match shows besides the bar
    // From the middle of the left or right edge.
    Vec2 _homeInMatch, _homeInResult, _goldInMatch, _goldInResult;
    float _resultDelay = 0;  // seconds until home, grade and gold come with the result page
};
