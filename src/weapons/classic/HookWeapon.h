#pragma once
#include "weapons/classic/ClassicGun.h"
#include "weapons/parts/ThrownBullet.h"

class PlayerRoot;

// Its skill casts a hook on a rope. Where it meets the map it holds, and the rope draws the fighter there until he has arrived or the
// rope lets go. What happens to a fighter whom it meets is told by the weapon. Anything else brings it back.
class HookWeapon : public ClassicGun {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;
    virtual void OnHooked(PlayerRoot& fighter, Object& part) = 0;

    void hold();  // it stays where it is; from now on `_holdTime` counts
    Object& hook() const { return _hook->object(); }
    Vec2 toHook() const { return hook().position2() - _shootPoint->position2(); }

    float _near = 3;                         // units at which who is drawn has arrived
    float _pullSpeed = 12, _pullForce = 60;  // units a second, and so many faster each second

private:
    void OnTouch(Object& touched);

    Ref<Game::ThrownBullet> _hook;
    float _shoot = 20;           // its speed, in units a second
    float _holdTime = 4;         // seconds
    float _steering = 0;         // newton by which his stick steers it in the air
    bool _holdsWeapons = false;  // whose weapon it meets is met himself
    bool _isHolding = false;
};
