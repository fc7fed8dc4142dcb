#pragma once
#include "match/weapons/NewWeaponBase.h"

namespace Game {

// A weapon whose skill follows the clock. In the first form it lasts `_stateTime` and then cools down for `_waitTime`; in the
// second it happens at once, and `_stateCD` later it can be used again. A sign shows when it is ready.
// A weapon overrides what is special about its skill. What begins with On is a rule and runs only where the match is decided; it
// announces what players see. What begins with Set runs on every device.
class TimedSkill : public NewWeaponBase {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void step() override;
    void TakeSkill() override;

protected:
    virtual void startRound();  // on every device: nothing runs, and he has to wait
    virtual void OnSkillStart() {}
    virtual void OnSkillStep() {}  // every step while it lasts, the first one too
    virtual void OnSkillTimeOver() { EndSkill(); }
    virtual void OnUsedAgain() {}  // while it still lasts
    virtual void OnSkillReady() { announce(&TimedSkill::SetReadyEffectActive, true); }
    void EndSkill();
    // Where its tip is while he aims. What leaves it begins there, even if it hangs down by now.
    Vec2 aimedTip() const { return object().position2() + _fireDir.normalized() * _length; }

    virtual void SetSkillActive(bool active);  // its look; also at the start of each round, with false
    virtual void SetReadyEffectActive(bool active);

    float _stateTime = 0, _waitTime = 0, _stateCD = 0;  // seconds
    float _curTime = 0;                                 // left of what runs now
    float _length = 1;                                  // from the hand to the tip
    Ref<Object> _readyEffect, _skillEffect;             // shown while it is ready, and while it lasts
    const Sound* _skillClip = nullptr;                  // when it begins

private:
    void UseSkill(bool byButton);
    void UpdateSkill();
};

}  // namespace Game
