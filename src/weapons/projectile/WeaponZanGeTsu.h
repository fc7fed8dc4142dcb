#pragma once
#include "weapons/parts/Shooting.h"
#include "weapons/projectile/BulletZanGeTsuWave.h"

namespace Game {

// Small and light until its skill makes it large: then it hits twice as hard. Used again meanwhile, it sends
// off a wave and is small again. Fog hangs around it, except while it rests from that.
class WeaponZanGeTsu : public Shooting<> {
public:
    WeaponZanGeTsu() : Shooting(_bulletPool) {}
    void describe(Fields& f) override;
    void step() override;

protected:
    void startRound() override;
    void OnSkillTimeOver() override;
    void OnSkillStep() override;
    void OnUsedAgain() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;
    void SetSkillInActiveState() override {}  // the button stays usable for the wave

private:
    void PlayWave();

    float _moveForce = 10;     // times the length of a step: newton
    float _damage = 0.05f;     // of the small one
    float _knifeScale = 0.6f;  // how large that is
    float _size = 1;           // how large it is now
    Ref<Object> _objWavePrefab, _objFogEffect, _fireEffect;
    const Sound* _clipFire = nullptr;
    BulletPool<BulletZanGeTsuWave> _bulletPool;
};

}  // namespace Game
