#pragma once
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"
#include "weapons/parts/StraightBullet.h"

namespace Game {

// Shoots while he aims. Its skill is a long beam that burns whatever it points at.
class LaserGun : public Shooting<> {
public:
    LaserGun() : Shooting(_bullets) {}
    void describe(Fields& f) override;
    void ResetWeapon() override;
    void step() override;

protected:
    void CheckSkillReady() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetReadyEffectActive(bool active) override;

private:
    void NormalFire();
    void PlayShot() { PlaySound(_norShootClip); }
    void SetLinePos(Vec3 start, Vec3 end);

    float _fireInterval = 0.5f;  // seconds
    float _damage = 0.005f;      // of the beam, in each step; parts of a full health bar
    Ref<Object> _shootPoint;     // the muzzle; shots leave along its x axis
    Ref<Object> _fireEffect;     // where the beam ends
    Ref<Object> _sight;          // shows where it would, while it is ready
    Ref<Object> _bulletPre;
    const Sound* _norShootClip = nullptr;

    BulletPool<StraightBullet> _bullets;
    bool _normalFire = false;
    Rhythm _shots;
};

}  // namespace Game
