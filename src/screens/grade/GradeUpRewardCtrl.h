#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <functional>

namespace Game {

// Offers gold for a video after a new grade, and starts the video itself when its count-down is over. It pays
// nothing: whoever opens it subscribes the GradeUpRewardManager's handlers, which also let the result page go
// on. Nothing in the game does so far.
class GradeUpRewardCtrl : public Component {
public:
    void describe(Fields& f) override;
    void frame() override;

    // Seconds; the callback runs when no video follows.
    void OnInit(int time, std::function<void()> CloseCallback);
    void OnClickReward();
    void OnClickClose();

private:
    void initAlone(int time) { OnInit(time, {}); }
    void PlayAds();
    void CloseView();

    Ref<Text> _txtTime, _txtGoldCount;
    Ref<Object> _tranBtnReward;
    bool _isCounting = false;
    int _waitTime = 0;  // whole seconds
    float _time = 0;    // until the next of them
    std::function<void()> _closeCallback;
};

}  // namespace Game
