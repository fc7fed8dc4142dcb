#pragma once
#include "weapons/parts/TimedSkill.h"

#include "weapons/parts/Rope.h"

namespace Game {

// Both fists shoot out on stretched arms and snap back, the faster the farther they are. They can be used again at once.
class RubberFruit : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void SetWeaponColor(Color color, int colorIndex) override;

protected:
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    struct Punch {
        Ref<Body> fist, hand;
        Ref<AnchoredJoint> joint;
        Ref<Rope> arm;
    };
    bool ThrowPaunch(const Punch& punch) const;  // answers whether it is back

    float _speed = 24;              // units a second
    float _retrunspeed = 8;         // newton that draw it back, for each unit; at 5 units, and more beyond
    float _outSize = 1.8f;          // how large they are meanwhile
    float _leastTime = 0.4f;        // seconds
    std::vector<Ref<Rope>> _lines;  // the left arm and the right one
    std::array<Punch, 2> _punches;
};

}  // namespace Game
