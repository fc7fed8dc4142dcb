#pragma once
#include "weapons/parts/ThrownBullet.h"

// Goes up from one hand and, after a while in the air, comes down to the other one, wherever that is by then.
class JugglingStickBullet : public Game::ThrownBullet {
public:
    void describe(Fields& f) override;
    void step() override;
    void OnThrow(const Object& from, Object& to, Vec2 speed, float spin);

private:
    float _backTime = 0.6f, _curBackTime = 0;  // seconds
    float _backSpeed = 20;                     // units a second
    Ref<Object> _endPos;
};
