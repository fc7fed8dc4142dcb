#pragma once

// A fighter's weapon as buttons, settings and status effects see it.
class IWeapon {
public:
    virtual ~IWeapon() = default;
    virtual void SetControllerType() {}  // asks anew whether the skill button fires it
    virtual void arm() {}  // the next press counts, though he has not pushed his stick since the last one
    virtual void TakeSkill() {}  // the skill button was pressed
    virtual void OnDisarm() {}
    virtual void ExitDisarm() {}
};
