#pragma once
#include "match/round/GameBegin.h"

class GameEndCtrl;

// Two fighters, a floor and a wall, round after round: the place to tune the fighter in.
class Playground : public GameBegin {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void step() override;

    void setJoystick() override {}
    void ReEnter() override;

private:
    Ref<GameEndCtrl> _gameEndCtrl;
    float _sinceEnd = 0;
};
