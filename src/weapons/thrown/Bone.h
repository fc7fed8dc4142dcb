#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// Thrown away, and a dog fetches it through everybody. The dog is a part of the template and comes out at the
// fighter's chest. Should it not be back in time, the bone is.
class Bone : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void OnDisarm() override;
    void step() override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    enum class Phase { held, thrown, fetching, returning };
    void SetDog();
    void ShowDog(Vec2 at);
    void DogBack();
    void takeFromDog();
    bool run(Vec2 to);  // answers whether it is there

    float _throwSpeed = 15;  // units a second
    float _dogSpeed = 30;    // units a second
    float _dogTime = 1;      // seconds after the throw
    Ref<Object> _dog;        // its place is that of its mouth
    const Sound *_dogClip = nullptr, *_takeClip = nullptr;

    Phase _phase = Phase::held;
    Ref<Body> _dogrig;
    Ref<HingeJoint> _dogJoint;  // holds the bone on the way back
};

}  // namespace Game
