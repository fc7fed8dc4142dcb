#pragma once
#include "weapons/classic/ClassicGun.h"
#include "weapons/parts/ThrownBullet.h"

// Its skill casts a hook on a rope, to where he has aimed last. Once the hook holds, the rope draws him there
// by his hand, the faster the farther it is, until he has arrived or the rope lets go. The hook itself says
// what it does with the things that it touches.
class HookWeapon : public ClassicGun {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

    // ---- for its hook
    bool isOut() const { return decides() && _isUsingSkill; }
    static bool givesHold(const Object& touched);  // a wall, a floor, or what one bounces off
    void hold();                                   // it stays where it is; `_holdTime` counts anew
    void comeBack() { EndSkill(); }

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;
    virtual Vec2 ropeStart() const = 0;  // from where its length counts
    virtual void pull();                 // each step while it holds
    virtual void OnArrived() { comeBack(); }

    Object& hook() const { return _hook->object(); }
    float Distance() const { return distance(ropeStart(), hook().position2()); }
    float pullSpeed() const;  // units a second

private:
    void ShowHold(Vec2 at);

    Ref<Game::ThrownBullet> _hook;
    float shoot = 20;     // the speed of the cast, in units a second
    float speed = 10;     // of the pull: units a second, times the logarithm of the rope's length
    float _near = 3;      // units at which who is drawn has arrived
    float _holdTime = 4;  // seconds
    float _steering = 0;  // newton by which his stick steers it in the air
    const Sound* _holdClip = nullptr;
    bool _isHolding = false;
};
