#pragma once
#include "weapons/parts/TimedSkill.h"

#include "weapons/parts/Rope.h"

namespace Game {

// Both fists shoot out on stretched arms and snap back, the faster and the larger the farther they are. They
// can be used again at once.
class RubberFruit : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void SetWeaponColor(Color color, int colorIndex) override;
    void step() override;

protected:
    void undoSkill() override { lockHands(false); }
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    struct Punch {
        Ref<Body> fist, hand;
        Ref<Rope> arm;
        bool isStraight = false;  // and held so
        float away() const { return distance(fist->position(), hand->position()); }
    };
    void ThrowPaunch();
    void lockHands(bool locked);
    void straighten(Punch& punch);
    void fitSizes();

    float _speed = 40;        // units a second
    float _scaleRate = 0.2f;  // so much larger for each unit from its hand
    bool _isOut = false, _handsLocked = false;
    Vec2 _aim;                      // of this throw
    std::vector<Ref<Rope>> _lines;  // the left arm and the right one
    std::array<Punch, 2> _punches;
};

}  // namespace Game
