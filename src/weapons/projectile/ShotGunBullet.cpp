#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"
#include "weapons/parts/StraightBullet.h"

namespace {

// A cork. It goes through everything, and hurts alike wherever it enters a fighter, but only every few steps.
class ShotGunBullet : public Game::StraightBullet {
public:
    void describe(Fields& f) override {
        StraightBullet::describe(f);
        f("_flatDamage", _flatDamage)("TimeCollision", TimeCollision);
    }
    void step() override {
        StraightBullet::step();
        --_tempTimeCollision;
    }

protected:
    bool endsByTouch() const override { return false; }
    bool OnTouch(const Object& touched) override {
        if (_tempTimeCollision >= 0 || !Game::hurtFighter(touched, _flatDamage)) return false;
        _tempTimeCollision = TimeCollision;
        return true;
    }

private:
    float _flatDamage = 0;  // parts of a full health bar
    int TimeCollision = 5;  // steps of rest after a hit
    int _tempTimeCollision = 0;
};

const Registered<ShotGunBullet> registered("ShotGunBullet");
const Online<ShotGunBullet> online("NetworkShotGunBullet", {}, Moved::everywhere);

}  // namespace
