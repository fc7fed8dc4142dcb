#pragma once
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/Shooting.h"
#include "weapons/parts/ThrownBullet.h"
#include "weapons/projectile/ChargedSkill.h"

namespace Game {

// Once charged it sends out a wave that he steers, braced behind it, until it bursts.
class Kamehameha : public Shooting<ChargedSkill> {
public:
    Kamehameha() : Shooting(_wavePool, _booms) {}
    void describe(Fields& f) override;

protected:
    void undoSkill() override;
    bool canUseSkill() const override { return bool(_objwavePrefab); }
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    void ControWave();

    float _waveSpeed = 7;    // units a second
    float lerpValue = 0.1f;  // the part of the way to where he points that the wave turns in a step
    Ref<Object> _objwavePrefab, _objBoomPrefab;

    BulletPool<ThrownBullet> _wavePool;
    BulletPool<DelayedStrike> _booms;
    Ref<ThrownBullet> _curWave;
    Vec2 _heading;
    Vec2 _moveDir;  // where he steers it; zero: straight on
};

}  // namespace Game
