#pragma once
#include "match/arena/MapSubComponent.h"

namespace engine {
class Particles;
}

// Patrols between two places and stops now and then to switch on a light: a moth with a lantern. What the
// light does to fighters is its own business. A new round only puts the light out; the patrol goes on from
// where it is.
class MapUFO : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void created() override { _tempTime = _moveTime; }
    void step() override;
    void ResetMap() override;

private:
    void patrol();
    void ShowLight(bool on);

    float _minPosX = 0, _maxPosX = 0;    // in the world
    float _moveTime = 0, _stayTime = 0;  // seconds
    Vec3 _moveSpeed;                     // units a second along its own axes, on the way to the right
    Ref<Object> _objLight;
    Ref<Particles> _lightEffect;

    float _tempTime = 0;  // seconds left, of moving or of staying
    bool _isStay = false, _isLeft = true;
};
