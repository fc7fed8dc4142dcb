#pragma once
#include "weapons/parts/DrawnSkill.h"
#include "weapons/parts/Rope.h"
#include "weapons/parts/ThrownBullet.h"

namespace Game {

// Blows hot or cold air for a while, or is thrown itself; the ring at its mouth shows beforehand which it
// will be. What the winds do stands in the template.
class Dryer : public DrawnSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;

protected:
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;

private:
    enum DryerType { redSkill, blueSkill, greenSkill };
    bool isThrown() const { return kind() == greenSkill; }

    float _velocity = 15, _angularVelocity = 700;  // of the thrown one, in units and degrees a second
    std::vector<Ref<Object>> _skills;              // the winds; the last skill has none
    Ref<Object> _dryerObj;                         // its picture
    Ref<ThrownBullet> _throwDryer;
    Ref<Rope> _cable;  // from his hand to that one
};

}  // namespace Game
