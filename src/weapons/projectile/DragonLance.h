#pragma once
#include "weapons/parts/PiercingBullet.h"
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"

namespace Game {

// Its skill sends off one slow thing after the other, each to where he aims at that moment.
class DragonLance : public Shooting<> {
public:
    DragonLance() : Shooting(_bulletPool) {}
    void describe(Fields& f) override;

protected:
    void OnSkillStart() override { _shots.restart(); }
    void OnSkillStep() override;

private:
    void PlayShot() { PlaySound(_shotClip); }

    float _fireInterval = 0.5f;  // seconds
    Ref<Object> _dragonBulletPre;
    const Sound* _shotClip = nullptr;
    BulletPool<PiercingBullet> _bulletPool;
    Rhythm _shots;
};

// The same, and meanwhile it whirls round, forwards over the top, so that they leave to all sides.
class DragonBlade : public DragonLance {
public:
    void describe(Fields& f) override;

protected:
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    float _speed = 9000;  // times the length of a step: the force across it, in newton
};

}  // namespace Game
