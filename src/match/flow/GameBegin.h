#pragma once
#include "engine/prelude.h"

#include "match/arena/MapReset.h"
#include "match/flow/IGameBegin.h"

class GamingPlayerManager;

// Sets up the rounds of a match scene: fighters, sticks, map. While it does so the fighters are frozen; `GameStart` lets them go.
class GameBegin : public Component, public IGameBegin {
public:
    void describe(Fields& f) override;
    void GameStart();

    Ref<MapReset> objMap;  // the map that is played on

protected:
    Ref<GamingPlayerManager> _gamingPlayerManager;
};
