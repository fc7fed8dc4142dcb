#pragma once
#include "match/weapons/WeaponTiggerBullet.h"

// Whoever steps into it gets a large head for a while.
class VomenEffect : public Game::WeaponTiggerBullet {
public:
    void describe(Fields& f) override;
    static void swell(const Object& touched, float seconds);

protected:
    void OnTouch(const Object& touched) override { swell(touched, _bigHeadTime); }

private:
    float _bigHeadTime = 2;  // seconds
};
