#pragma once
#include "weapons/classic/ClassicWeapon.h"

#include "engine/draw/Sprite.h"

// A stick in the hand with a chain behind it, and a heavy one at its end. The skill whirls the first so fast that it becomes a wheel which
// hurts whoever gets into it, and whips the rest round it.
class Nunchakus : public ClassicWeapon<> {
public:
    void describe(Fields& f) override;

protected:
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    float _whip = 0;              // newton that drive the last one round the hand
    float _whipSpeed = 10;        // units a second at which that is enough
    Ref<Body> _objOtherNunchaku;  // the heavy one
    Ref<Sprite> _nomalSprites;    // the first one
};
