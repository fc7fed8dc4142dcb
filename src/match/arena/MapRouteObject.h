#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

// Goes round a closed route of points without end, and carries what stands on it: saucers over the tea.
class MapRouteObject : public MapSubComponent, public MovesItself {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void step() override;
    void ResetMap() override;

private:
    void approach(size_t index);

    std::vector<Ref<Object>> _routes;  // in the order of travel; it starts towards the first
    float _moveSpeed = 0.05f;          // units a step
    bool _useRotate = false;           // at each point it takes on the point's rotation
    bool _waitsForGo = false;          // its way leads through places where fighters wait, unable to give way
    std::vector<Vec3> _positions;
    Vec3 _movePos, _initPosition;
    size_t _index = 0;  // of the point that it goes to
    bool _isNearly = false;
};
