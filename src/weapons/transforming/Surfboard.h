#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/physics/Collider.h"

namespace Game {

// For both hands. The skill calls a wave that rises below its fighter's feet and then runs to the side that
// he aims at, with him on top, until a wall stops it. It sweeps others along.
class Surfboard : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;
    void OnDisarm() override;

protected:
    void startRound() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    bool isLeftBehind() const;
    void fitWater();
    void Face(bool left, float floor);  // seen by everybody

    float _seaWaveMoveSpeed = 20, _seaWaveMoveOffestY = 5;  // units a second to the side, units that it rises
    Ref<Object> _sp;                                        // the board in his hands
    Ref<Body> _seaWave;                                     // where he stands
    Ref<Object> _side;  // all that is seen of it, mirrored when it runs to the left
    std::vector<Ref<AnchoredJoint>> _seaWaveJoints;  // to his left and right foot, and to his hips
    Ref<Object> _water;               // what it strikes with; it reaches down to where it began
    Ref<Object> _swell;               // its picture, wide from the beginning
    Ref<BoxCollider> _seaWaveEffect;  // where it pushes
    int _seaWaveMovedir = 1;
    float _start = 0, _floor = 0;  // the heights at which it began, and of its foot
};

}  // namespace Game
