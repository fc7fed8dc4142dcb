#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "match/state/MatchPages.h"
#include "screens/results/Outcome.h"

class GradeBar;
class PlayerSpine;
namespace engine {
class Tween;
}

namespace Game {

// What a round of a match ends on: who has won, and what it brought. The reward is paid at once; the page is
// seen a moment later, when the knock-out has had its effect. When the player goes on, there may be an offer
// or an advert, and then the match continues. In a campaign, with its own dialogs, it only says who has won.
class UISingleModeResult : public Component, public IResultPage {
public:
    void describe(Fields& f) override;
    void disabled() override;  // whoever goes on: this player, or the host for both devices
    void OnShowResult(bool isPlayer1Win, BaseGameEndCtrl& gameEndCtrl) override;
    void OnClickContinue();
    void GameEnd();  // goes on without the offer

private:
    void appear();
    void tell();
    void pose();
    void SetState(bool isWin, Color color);
    void showReward();
    void doubleGold();
    void celebrateGrade();
    void ShowFullScreenCallback();

    Ref<BaseGameEndCtrl> _gameEndCtrl;  // until it goes on
    Outcome _outcome;
    bool _isClickContinue = false;

    Ref<Object> _veil, _page;  // behind it; the page itself
    Ref<Object> _panel;
    Ref<Object> _confetti;
    Ref<Text> _title;
    Ref<PlayerSpine> _fighter;
    Vec2 _standsAt, _liesAt;                  // lying he needs room below, for the weapon that he has dropped
    Ref<Image> _imgWin, _imgLose, _imgWinBg;  // behind the fighter, in his colour
    Ref<Object> _objGold, _objExp, _objOffline;
    Ref<Text> _txtGold, _txtExp;
    Ref<GradeBar> _gradeBar;
    Ref<Object> _objNewGrade;  // the badge that tells of it
    Ref<Text> _txtGrade;
    Ref<Object> _tranArrow;  // the gold counts twice
    Ref<Object> _objContinue, _objClientContine;
    Ref<Tween> _pulse;
};

}  // namespace Game
