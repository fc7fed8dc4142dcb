#pragma once
#include "engine/prelude.h"

#include "engine/draw/Camera.h"
#include "engine/widgets/Text.h"

#include <functional>
#include <vector>

namespace engine {
class Tween;
}
class TeamBattleGameBeginUI;

// The banner before each round: the score over the fighters' heads, "Ready", "Go". When it closes it runs the
// action that lets the fighters go, once for each time it was armed. Whoever stops the round meanwhile stops
// the banner too and arms it again later.
class BattleVS : public Component {
public:
    void describe(Fields& f) override;
    void lateFrame() override;

    void InitByGameBegin();                      // arms it: it is shown, and soon counts
    void SetHeads(Object* left, Object* right);  // over which the scores are
    void SetCloseAction(std::function<void()> action) { _closeAction = std::move(action); }
    void ReadyGoInvoke();
    void CloseInvoke();  // it no longer counts, whatever was under way
    void Stop();         // the same, and it is hidden
    void readyGo();
    void OnClose();

private:
    void refreshScore();

    // One side's texts, over a fighter's head.
    struct BattleInfoVS {
        Ref<Text> score;
        Ref<Object> head;
        void describe(Fields& f) { f("score", score)("head", head); }
    };
    std::vector<BattleInfoVS> lor;
    Ref<Object> _tranReady, _tranGo;
    Ref<Camera> _mainCamera;
    Ref<TeamBattleGameBeginUI> _teamBattleGameBeginUI;
    std::function<void()> _closeAction;
    Ref<Tween> _seq;
    float _waitTime = 0;  // seconds
    Vec2 _scoreOffset{0, 1};
};
