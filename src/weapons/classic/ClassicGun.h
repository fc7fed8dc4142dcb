#pragma once
#include "match/weapons/BulletPool.h"
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/parts/StraightBullet.h"

#include <array>

// An old weapon that shoots. It may have several kinds of shots, each with a bullet and a sound of its own.
class ClassicGun : public ClassicWeapon<> {
public:
    void describe(Fields& f) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;

protected:
    void startRound() override;
    void Shoot(int kind, Vec2 way);
    virtual void PlayShot(int kind);
    // Each step, for those that shoot all the time: the next shot leaves where it points when due and wanted.
    void KeepShooting(bool wanted);

    Ref<Object> _shootPoint;  // the muzzle
    float _attackTime = 1;    // seconds between two shots
    float _sinceShot = 0;     // seconds

private:
    Vec2 _aim;                             // in the last step
    float _aimedFor = 0;                   // seconds since he has aimed elsewhere, or not at all
    float _scatter = 0;                    // units around the muzzle within which a shot begins
    bool _shotsStay = false;               // those in the air fly on when a new round begins
    std::vector<Ref<Object>> _bulletPres;  // templates
    std::vector<const Sound*> _shootClips;
    std::array<Game::BulletPool<Game::StraightBullet>, 3> _bullets;
};
