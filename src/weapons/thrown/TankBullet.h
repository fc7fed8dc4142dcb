#pragma once
#include "match/state/Announcing.h"

#include "engine/sound/Sound.h"

namespace Game {

class BulletPoliwrath;

// The shell of a creature: flies straight on, and bursts where it touches something or when its time is over.
// Who is near is hurt by what lies below `_effect`.
class TankBullet : public Announcing {
public:
    void describe(Fields& f) override;
    void step() override;
    void collisionEnter(const Collision& c) override;

    void OnFire(Vec2 from, Vec2 direction, BulletPoliwrath& parent);

private:
    void Fly(Vec2 from, Vec2 direction);
    void ShowEffect();
    void Hide() { object().hide(); }
    void burst();

    float _speed = 20;                          // units a second
    float _destroyTime = 2, _burstTime = 0.5f;  // seconds
    Ref<Object> _picture, _effect;              // the shell itself, and the burst
    const Sound* _clipFire = nullptr;

    Ref<BulletPoliwrath> _parent;
    Vec2 _dir;
    float _left = 0;  // seconds of the flight or of the burst
    bool _isBursting = false;
};

}  // namespace Game
