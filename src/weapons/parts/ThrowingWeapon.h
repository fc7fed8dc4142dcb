#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// A weapon whose skill throws something with a body of its own, the farther the more the stick was pushed.
// What becomes of it is the business of a component there.
class ThrowingWeapon : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;
    virtual void Throw(Vec2 from, Vec2 velocity);  // seen by everybody

    Ref<Object> _objSkill;  // what is thrown

private:
    float _shootPower = 15;    // units a second at a full push
    bool _alwaysFull = false;  // however little it was pushed
    float _spin = 0;           // degrees a second
};

}  // namespace Game
