#pragma once
#include "weapons/classic/ClassicGun.h"
#include "weapons/parts/Rhythm.h"

#include "engine/draw/Sprite.h"

// Its skill grinds ten peppercorns in two seconds. After that it glows and smokes until it has cooled down.
class Gatling : public ClassicGun {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    void startRound() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    float _bulletTime = 0.2f;  // seconds
    Ref<Sprite> gatlingBody;
    Color _hot;  // its colour then
    Ref<Object> _smokeEffects;
    int _bulletCount = 10, _bulletIndex = 0;
    Game::Rhythm _shots;
    bool _isShoting = false;
};
