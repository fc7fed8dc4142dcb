#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"
#include "match/flow/MatchPages.h"

// A plain panel between two rounds: who has won, and the way on. It goes on by itself after a while, so that computers can fight
// among themselves.
class RoundResult : public Component, public IResultPage {
public:
    void describe(Fields& f) override;
    void OnShowResult(bool isPlayer1Win, BaseGameEndCtrl& gameEndCtrl) override;
    void OnClickContinue();
    void showSeriesEnd();  // ranked play: the last battle of a series

private:
    void showOutcome(bool isPlayer1Win);
    void wait();

    Ref<BaseGameEndCtrl> _end;
    Ref<Text> _outcome, _score;
    Ref<Object> _continue;
    float _patience = 4;  // seconds
};
