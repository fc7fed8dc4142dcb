#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Sprite.h"

namespace Game {

// Leaves the hand, twice as large, flies straight on, hangs in the air for a while and comes back. It hurts by touch, like in the hand.
// It is dark from its return until it can be thrown again.
class WeaponFuhmaShuriken : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;
    void triggerEnter(Collider& other) override;
    void SetWeaponColor(Color color, int colorIndex) override;

protected:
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
    void darken(bool dark);

    float _moveTime = 1, _hoverTime = 2;    // seconds
    float _moveSpeed = 5, _backSpeed = 10;  // units a second
    float _rotateSpeed = 900;               // degrees a second
    Ref<Object> _tranSprict;                // the picture, which spins
    Ref<Sprite> _sprite, _stripes;          // the stripes have the fighter's colour
    Ref<Object> _effWait;                   // while it hangs in the air
    const Sound *_clipWait = nullptr, *_clipCatch = nullptr;
    Color _tired;  // the picture's when it is dark

    Phase _phase = Phase::flying;
    Vec2 _normalized;  // where it flies
    bool _isOut = false;
    float _gravityScale = 1;  // in the hand
};

}  // namespace Game
