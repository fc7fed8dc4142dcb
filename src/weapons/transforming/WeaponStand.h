#pragma once
#include "weapons/parts/Ride.h"
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Sprite.h"

namespace Game {

// Stops time: its fighter vanishes, everything round that place moves like in honey, and he steers a ring.
// When time goes on, something heavy falls on it; he can't move until it has landed.
class WeaponStand : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;
    void SetWeaponColor(Color color, int colorIndex) override;

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    Vec2 aimed() const;
    bool isEnemy(const PlayerRoot& fighter) const;
    void UnFreezeLeg();
    void ShowStandEffect(Vec2 place);  // seen by everybody

    float _aimPointSpeed = 50, _aimReach = 50;  // units a second, units for a stick that is one unit long
    Ref<Object> _img;                           // its picture
    float _fallTime = 1;                        // seconds
    Ref<Sprite> _dial, _ring;                   // have the fighter's colour
    Ref<Body> _area;                            // where time stands still
    Ref<Body> _aimPoint;                        // the ring
    Ref<Object> _standEffect;                   // what falls

    Ride _ride;  // to nowhere
};

// Holds back whatever moves inside its trigger.
class StandAreaTrigger : public Component {
public:
    void describe(Fields& f) override { f("_drag", _drag); }
    void triggerStay(Collider& other) override;

private:
    float _drag = 100;  // the part of the speed lost in a second
};

}  // namespace Game
