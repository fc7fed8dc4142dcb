#pragma once
#include "weapons/thrown/BulletPokemon.h"
#include "weapons/thrown/TankBullet.h"

namespace Game {

// Comes down from above, aims for a moment and shoots once. It leaves when its shell has burst.
class BulletPoliwrath : public BulletPokemon {
public:
    void describe(Fields& f) override;
    void HideWeapon() { Leave(_leaveTime); }  // its shell has burst

protected:
    Vec2 OnCome(Vec2 positon) override;
    void OnActed() override;
    void SetAppearance(Vec2 positon, float side) override;

private:
    float _offesty = 15;                  // units above
    float _moveTime = 1, _leaveTime = 1;  // seconds
    float _recoil = 4;                    // units a second, backwards
    Ref<TankBullet> _bullet;              // its template is a part of this one
    Ref<Object> _firePoint;               // the muzzle
};

}  // namespace Game
