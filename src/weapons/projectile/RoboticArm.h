#pragma once
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/DrawnSkill.h"
#include "weapons/parts/Shooting.h"
#include "weapons/parts/ThrownBullet.h"

namespace Game {

// One for each hand, with two skills. The blue one braces him while something far away where he aims makes
// everybody stiff; the yellow one throws things, a bit crooked.
class RoboticArm : public Shooting<DrawnSkill> {
public:
    RoboticArm() : Shooting(_pipes, _nuts, _screws) {}
    void describe(Fields& f) override;
    void OnDisarm() override;
    void step() override;

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    bool keepsSign() const override { return kind() == Yellow; }

private:
    enum RoboticArmType { Blue, Yellow };
    void UseBlueSkill();
    void holdArms();
    void releaseArms();
    bool wouldLiftHim() const;
    void CreateBullet();

    float _distance = 10;                // units
    float _createBulletInterval = 0.2f;  // seconds
    float _bulletSpeed = 20;             // units a second
    // Degrees by which each shot turns the muzzle further; a skill begins straight.
    float _minAngle = -10, _maxAngle = 10;
    std::vector<Ref<Object>> _otherEffectObj;  // the signs again, on the second one
    Ref<Object> _blueSkillEffect;
    Ref<Object> _nut, _screw;  // in turns

    BulletPool<DelayedStrike> _pipes;
    BulletPool<ThrownBullet> _nuts, _screws;
    bool _isNut = false;  // the last one
    float _temptime = 0;  // seconds since then
};

}  // namespace Game
