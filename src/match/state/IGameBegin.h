#pragma once

// What sets up the rounds of the running match scene.
class IGameBegin {
public:
    virtual ~IGameBegin() = default;
    virtual void setJoystick() = 0;  // shows and colours the sticks for the present control scheme
    virtual void ReEnter() = 0;      // sets up the next round
};
