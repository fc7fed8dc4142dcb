#pragma once
#include "engine/prelude.h"

#include "engine/draw/Camera.h"
#include "engine/widgets/Text.h"

#include <vector>

// How many rounds each fighter of a team battle has won, over his head.
class TeamBattleGameBeginUI : public Component {
public:
    void describe(Fields& f) override;
    void lateFrame() override;
    void Init(bool isTeamBattle);  // at each round

private:
    std::vector<Ref<Text>> _txtScores;
    std::vector<Ref<Object>> _transPlayer;  // their heads
    Ref<Camera> _mainCamera;
    Vec2 _offset{0, 1};
};
