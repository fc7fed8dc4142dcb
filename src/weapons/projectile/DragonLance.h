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
    void created() override;
    void keepSide() { _keepsSide = true; }  // from now on it goes on whirling the way it began

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    float _speed = 9000;  // times the length of a step: the force across it, in newton
    float _whirlingGravity = 0, _usualGravity = 1;
    Vec2 _dir;  // its x tells which way round
    bool _keepsSide = false;
};

}  // namespace Game
