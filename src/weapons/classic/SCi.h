#pragma once
#include "weapons/classic/ClassicWeapon.h"

#include "engine/draw/Sprite.h"

// A saw for both hands. Its skill puts it away for a smaller one on each hand and a round one as a hat. That hurts him, too.
class SCi : public ClassicWeapon<> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;

private:
    float _hpLose = 0.05f;                     // the part of his health that it costs
    Ref<Object> _sciSprite;                    // what is seen of the large one
    std::vector<Ref<AnchoredJoint>> _objSaws;  // the small ones: left, right
    Ref<Object> _hat;
};
