#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

class PlayerSpine;

// The end of a ranked series, won or lost: what it brought, and where the player stands now. From here he
// starts the next series or goes home. A hasty finger that still wants to fight is ignored for a moment.
class ResultPage : public Component {
public:
    void describe(Fields& f) override;
    void init();
    void continueDuel();
    void OnClickBack();
    void showScoreDetail();

private:
    void showScore();
    void showReward() { _isClickContinue = true; }

    bool _isClickContinue = false;  // its buttons take presses
    Ref<Text> _txtDivisionScore, _txtScoreBuf;
    Ref<Object> _objDetail;
    Ref<PlayerSpine> _fighter;
    Color _gained, _lost;  // of the score
};
