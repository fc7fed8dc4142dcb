#pragma once
#include "weapons/parts/TimedSkill.h"

#include "match/weapons/WeaponTiggerBullet.h"

namespace Game {

// Spins and swells while it flies, sticks to the first thing that it touches and bursts, the harder the
// larger it is. Half a second later it comes back through everybody.
class VikingAxe : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;
    void collisionEnter(const Collision& c) override;

protected:
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    void ShowEffect(Vec2 at, float size);
    void WeaponBack();

    float _throwSpeed = 14;                       // units a second
    float _retrunspeed = 20;                      // newton
    float _rotateSpeed = 1000;                    // degrees a second
    float _growth = 1, _maxScale = 3;             // so much larger each second, up to that
    float _stickTime = 0.5f;                      // seconds
    float _explosionDamage = 0.05f;               // for each size that it has
    Ref<WeaponTiggerBullet> _explosionCollision;  // hides by itself
    const Sound *_axeClip = nullptr, *_catchClip = nullptr;

    bool _isRotate = false, _isBacking = false, _throwIsLeft = false;
    float _size = 1;
};

}  // namespace Game
