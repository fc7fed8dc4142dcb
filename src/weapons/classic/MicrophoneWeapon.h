#pragma once
#include "weapons/classic/ClassicGun.h"
#include "weapons/parts/StaysLit.h"

// A short note leaves it every second. Its skill is a long one: a ring that grows around it, and whoever is
// touched by it sees stars.
class MicrophoneWeapon : public Game::StaysLit<ClassicGun> {
public:
    void step() override;

protected:
    void SetSkillActive(bool active) override;

private:
    float _ringTime = 0;  // seconds since it began, and so its size
};
