#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// For both hands. The skill calls a wave that rises below its fighter's feet and then runs to the side that he aims at, with him on top, and back when something is in its way. What the
// wave does to others says the `AreaHit` in it.
class Surfboard : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    bool isLeftBehind() const;
    void Face(bool left);  // seen by everybody

    float _seaWaveMoveSpeed = 20, _seaWaveMoveOffestY = 5;  // units a second to the side, units that it rises
    Ref<Object> _sp;                                        // the board in his hands
    Ref<Body> _seaWave;                                     // where he stands
    Ref<Object> _side;  // all that is seen of it, mirrored when it runs to the left
    std::vector<Ref<AnchoredJoint>> _seaWaveJoints;  // to his left and right foot, and to his hips
    int _seaWaveMovedir = 1;
    int _runs = 0;  // steps since it set off to this side
};

}  // namespace Game
