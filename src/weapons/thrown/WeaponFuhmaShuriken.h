#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Sprite.h"

namespace Game {

// Leaves the hand, twice as large, flies straight on, hangs in the air for a while and comes back. It hurts
// by touch, like in the hand. Nothing moves it while it is out, and it pushes aside whom it meets. It is dark
// from its return until it can be thrown again.
class WeaponFuhmaShuriken : public TimedSkill {
public:
    void describe(Fields& f) override;
    void step() override;
    void SetWeaponColor(Color color, int colorIndex) override;

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    enum class Phase { flying, waiting, backing };
    void MovingEnd();
    void WaitingEnd();
    void PlayCatch() { PlaySound(_clipCatch); }
    void SetEffect(bool isFire, bool isWait);
    void darken(bool dark);

    float _moveTime = 1;  // seconds; it hangs for `_waitTime` and cools down for `_stateTime`
    float _moveSpeed = 5, _backSpeed = 10;  // units a second
    float _rotateSpeed = 900;               // degrees a second
    Ref<Object> _tranSprict;                // the picture, which spins
    Ref<Sprite> _sprite, _stripes;          // the stripes have the fighter's colour
    Ref<Object> _effFire;                   // until it hangs in the air
    Ref<Object> _effWait1, _effWait2;       // while it does
    const Sound *_clipWait = nullptr, *_clipCatch = nullptr;
    Color _tired;  // the picture's when it is dark

    Phase _phase = Phase::flying;
    Vec2 _normalized;  // where it flies
    bool _isOut = false;
    Color _color;  // of the stripes
};

}  // namespace Game
