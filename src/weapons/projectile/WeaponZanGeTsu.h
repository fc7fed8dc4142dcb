#pragma once
#include "weapons/parts/PiercingBullet.h"
#include "weapons/parts/Shooting.h"

namespace Game {

// Small and light until its skill makes it large: then it hits twice as hard and drags him where he aims. Used again meanwhile, it sends off a
// wave and is small again.
class WeaponZanGeTsu : public Shooting<> {
public:
    WeaponZanGeTsu() : Shooting(_bulletPool) {}
    void describe(Fields& f) override;
    void TakeSkill() override;

protected:
    void OnSkillStep() override;
    void OnUsedAgain() override;
    void SetSkillActive(bool active) override;

private:
    void PlayWave();

    float _moveForce = 60;     // newton
    float _damage = 0.05f;     // of the small one
    float _knifeScale = 0.6f;  // how large that is
    Ref<Object> _objWavePrefab, _fireEffect;
    const Sound* _clipFire = nullptr;
    BulletPool<PiercingBullet> _bulletPool;
};

}  // namespace Game
