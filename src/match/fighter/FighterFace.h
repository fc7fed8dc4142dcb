#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Body.h"
#include "match/controls/IPlayerDirection.h"
#include "match/fighter/LoosePupils.h"

#include <vector>

class barre;

// What a fighter's face tells: he starts when he is hit, it hurts for a while, he is ready while he moves,
// and glad when he has won. His pupils are loose and slide to where he moves, a moment late.
class FighterFace : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void step() override;
    void frame() override;
    void laugh(float seconds) { _laughsFor = seconds; }  // whatever happens to him meanwhile

private:
    void choose();
    void slidePupils();

    Ref<barre> _health;
    Ref<IPlayerDirection> _driver;
    Ref<Body> _body;
    const Picture *_calm = nullptr, *_ready = nullptr, *_shock = nullptr, *_hurt = nullptr, *_joy = nullptr;
    float _shockTime = 0.15f, _hurtTime = 0.7f, _readyTime = 1.5f;  // seconds
    std::vector<Ref<Object>> _pupils;
    float _pupilTravel = 0.09f;  // units
    float _fullSpeed = 6;        // units a second at which they reach the rim

    Ref<Sprite> _sprite;
    std::vector<Vec3> _eyes;  // where the pupils rest
    LoosePupils _loose;
    Vec2 _place, _streamedSpeed;  // of a body that the network moves
    float _lastHealth = 1;
    float _laughsFor = 0;                      // seconds
    float _sinceHit = 100, _sinceMoved = 100;  // seconds
};
