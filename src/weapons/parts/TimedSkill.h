#pragma once
#include "match/weapons/NewWeaponBase.h"

namespace Game {

// A weapon whose skill follows the clock. Its template chooses the form:
//   `_stateTime`, `_waitTime`  it lasts, with a grey button, and then cools down, while that fills.
//   `_stateCD`                 it happens at once, and is ready that much later. Meanwhile the button fills.
//   `_stateCD`, `_stateTime`   the same, but it lasts for a while. Ending it early makes it ready no sooner.
// A sign shows when it is ready. While he is disarmed nothing fires and its times stand still.
// A weapon overrides what is special about its skill. What begins with On is a rule and runs only where the
// match is decided; it announces what players see. What begins with Set runs on every device.
class TimedSkill : public NewWeaponBase {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void DestroyWeapon() override;
    void OnDisarm() override;
    void ExitDisarm() override;
    void step() override;
    void TakeSkill() override;
    void stepUnseen();  // in place of `step` while he is disarmed or has fallen
    bool firesLate() const { return _firesLate; }

protected:
    virtual void startRound();  // on every device: nothing runs, and he has to wait
    // On every device, before a reset and before it is destroyed, whether or not the skill runs: takes back
    // what it did to any fighter. Also when he falls in its middle.
    virtual void undoSkill() {}
    virtual bool canUseSkill() const { return true; }  // beside being ready
    virtual void OnSkillStart() {}
    virtual void OnSkillStep() {}  // every step while it lasts, the first one too
    virtual void OnSkillTimeOver() { EndSkill(); }
    virtual void OnUsedAgain() {}  // while it still lasts
    virtual void OnSkillReady() { announce(&TimedSkill::SetReadyEffectActive, true); }
    void EndSkill();
    void coolDown(float seconds);                 // from now on, whatever ran; the button fills
    void lastUntilEnded();                        // the present phase has no time limit
    float sinceUse() const { return _sinceUse; }  // seconds
    void root(bool rooted);  // him to the spot; who is disarmed can walk until he has it back

    virtual void SetSkillActive(bool active);  // its look; also at the start of each round, with false
    virtual void SetReadyEffectActive(bool active);

    float _stateTime = 0, _waitTime = 0, _stateCD = 0;       // seconds
    float _curTime = 0;                                      // left of what runs now
    Ref<Object> _readyEffect, _skillEffect;                  // shown while it is ready, and while it lasts
    const Sound *_skillClip = nullptr, *_endClip = nullptr;  // when it begins, and when it is over

private:
    void UseSkill();
    void UpdateSkill();

    bool _isSeen = false;          // what the skill does, on this device
    bool _goesOnDisarmed = false;  // a skill that has begun, for what has left his hand
    bool _firesLate = false;       // one step after he has let go, to where he aimed then
    float _sinceUse = 0;
    bool _roots = false;
};

}  // namespace Game
