#pragma once
#include "weapons/classic/ClassicGun.h"

// A short note leaves it every second. Its skill is a long one: a ring that grows around it, and whoever is touched by it sees stars.
class MicrophoneWeapon : public ClassicGun {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    void SetSkillActive(bool active) override;

private:
    float _ringSize = 1;  // of the ring at the end, as a part of the template's
    float _ringTime = 0;  // seconds since it began
};
