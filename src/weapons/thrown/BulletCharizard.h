#pragma once
#include "weapons/thrown/BulletUltra.h"

#include "engine/draw/Particles.h"
#include "engine/sound/Sound.h"

namespace Game {

// Flies in from behind the thrower, hangs in the air before the place where the box has opened, blows at it
// in quick puffs, and flies on out of the view.
class BulletCharizard : public BulletUltra {
public:
    void describe(Fields& f) override;

protected:
    Vec2 OnCome(const Release& release) override;
    void OnStep() override;
    void OnActed() override;

private:
    static float outside(float side);  // the x beyond that edge of the view
    void PlayEffect();

    float _moveToSpeed = 3, _returnSpeed = 2;  // units a second
    Vec2 _halt{15.5f, 8.86f};                  // how far before the place, and above it
    float FireRate = 0.06f;                    // a puff comes when more seconds than these have gone by
    Ref<Particles> ProjectilePs, MuzzleFlashPs, SleevesPs;  // one of each with every puff
    const Sound* _clipFire = nullptr;

    float _time = 0;  // seconds since the last puff
};

}  // namespace Game
