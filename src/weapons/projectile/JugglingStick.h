#pragma once
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"
#include "weapons/projectile/JugglingStickBullet.h"

namespace Game {

// Throws all the time, from the left hand over to the right one. During its skill there is a second one in
// the right hand, and things fly both ways, much faster.
class JugglingStick : public Shooting<> {
public:
    JugglingStick() : Shooting(_bullets) {}
    void describe(Fields& f) override;
    void step() override;

protected:
    void SetSkillActive(bool active) override;

private:
    void UpdateFire();
    void holdApart();

    float _fireInterval = 0.5f, _skillFireInterval = 0.2f;  // seconds
    float _throwSpeed = 9;                                  // units a second
    float _apart = 0;                                       // newton that hold the second one behind him
    Ref<Object> _bulletPre;

    BulletPool<JugglingStickBullet> _bullets;
    Rhythm _throws;
    bool _fromRight = false;  // the next one
};

}  // namespace Game
