#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Sprite.h"

namespace Game {

// Turns golden and hits harder for a while.
class BaseBallBat : public TimedSkill {
public:
    void describe(Fields& f) override;

protected:
    void SetSkillActive(bool active) override;

private:
    float _skillDamage = 0.1f, _nomalDamage = 0.05f;
    const Picture *_skillSprite = nullptr, *_nomalSprite = nullptr;
    Ref<Sprite> _sp;
};

}  // namespace Game
