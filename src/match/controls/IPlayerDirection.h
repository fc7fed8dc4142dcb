#pragma once

// What drives a fighter, here or over the network, as his feet, legs, head and buttons see it.
class IPlayerDirection {
public:
    virtual ~IPlayerDirection() = default;

    virtual float ShieldCDTime() const = 0;  // seconds
    virtual float GetDirectionX() const = 0;
    // Counts down from the last touch of the ground, in steps. Only above 30 can he charge a jump or a shield.
    virtual void SetColTime(int time) = 0;
    virtual int GetColTime() const = 0;
    virtual void TakeJump() = 0;
    virtual void TakeShiled() = 0;
    virtual void ClearAbilityBarre() = 0;  // nothing is being charged
};
