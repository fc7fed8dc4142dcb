#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Sprite.h"

namespace Game {

// For both hands. Its skill shoves it to the side that he faces, and a wave of sand stands before him. Its
// blade is bright while that is possible.
class Shovel : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    Vec2 placeOfSand() const;

    float _throwSpeed = 3000;  // the force of the shove, in newton for one step
    Ref<Sprite> _sp;
    const Picture *_skillSprite = nullptr, *_nomalSprite = nullptr;
};

}  // namespace Game
