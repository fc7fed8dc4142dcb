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
    // Who is dizzy or hidden by a skill can do neither. Who is rooted, by ice or by his own skill, can still
    // raise his shield.
    virtual bool canJump() const = 0;
    virtual bool canShield() const = 0;
    virtual void TakeJump() = 0;
    virtual void TakeShiled() = 0;
    virtual void ClearAbilityBarre() = 0;  // nothing is being charged
};
