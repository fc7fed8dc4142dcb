#pragma once
#include "engine/prelude.h"

class GameMapSetting;

// Stands for a moment where a fighter has touched a ring-out zone, if players have switched the rebound on.
// What throws him back is in its template.
class MapRebound : public Component {
public:
    void describe(Fields& f) override { f("timeToDesactive", timeToDesactive); }
    void enabled() override { time = 0; }
    void step() override;

    void SetMapSetting(GameMapSetting* mapSetting) { _mapSetting = mapSetting; }
    void OnShow(Vec2 position);
    void OnRecycle() { object().hide(); }

private:
    int time = 0;             // steps since it was shown
    int timeToDesactive = 0;  // steps
    GameMapSetting* _mapSetting = nullptr;
};
