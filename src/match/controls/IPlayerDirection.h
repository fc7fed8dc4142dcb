#pragma once

// What drives a fighter, here or over the network, as his feet, legs, head and buttons see it.
class IPlayerDirection {
public:
    virtual ~IPlayerDirection() = default;

    virtual float ShieldCDTime() const = 0;  // seconds
    virtual float GetDirectionX() const = 0;
    // Counts down from the last touch of the ground, in steps.
    static constexpr int freshTouch = 100;
    virtual void SetColTime(int time) = 0;
    virtual int GetColTime() const = 0;
    bool hasGround() const { return GetColTime() > 30; }  // lately enough to jump, or to charge a shield
    virtual bool IsDizzy() const = 0;                     // he can do neither of the two
    virtual bool isHidden() const { return false; }       // by a skill; the same
    virtual void TakeJump() = 0;
    virtual void TakeShiled() = 0;
    virtual void ClearAbilityBarre() = 0;  // nothing is being charged
    // By ice, or by a skill of his own that he aims: he can't jump.
    virtual bool isRooted() const { return false; }
    bool canShield() const { return hasGround() && !IsDizzy() && !isHidden(); }
    bool canJump() const { return canShield() && !isRooted(); }
};
