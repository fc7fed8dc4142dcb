#pragma once
#include "weapons/thrown/BulletUltra.h"
#include "weapons/thrown/TankBullet.h"

namespace Game {

// Grows high above the place, comes down, aims for a moment and shoots once. It leaves when its shell has
// burst. Between two devices it pauses neither before the shot nor after the burst.
class BulletPoliwrath : public BulletUltra {
public:
    void describe(Fields& f) override;
    void HideWeapon();  // its shell has burst

protected:
    Vec2 OnCome(const Release& release) override;
    void OnActed() override;
    void SetAppearance(Vec2 positon, float side) override;

private:
    void OnCompleteScale();
    float pause(float seconds) const { return link() ? 0 : seconds; }

    float _offesty = 15;                                   // units above
    float _moveTime = 1, _aimTime = 0.5f, _leaveTime = 1;  // seconds
    float _recoil = 4;                                     // units a second, backwards
    Ref<TankBullet> _bullet;                               // its template is a part of this one
    Ref<Object> _firePoint;                                // the muzzle

    Vec2 _targetPos;
};

}  // namespace Game
