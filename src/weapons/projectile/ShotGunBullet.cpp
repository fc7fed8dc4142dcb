#include "engine/draw/Sprite.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"
#include "weapons/parts/StraightBullet.h"

namespace {

constexpr float fading = 5;  // the part of the way to its last colour, in a second

// A cork. It goes through everything, and hurts alike wherever it enters a fighter, but only every few steps.
class ShotGunBullet : public Game::StraightBullet {
public:
    void describe(Fields& f) override {
        StraightBullet::describe(f);
        f("_flatDamage", _flatDamage)("TimeCollision", TimeCollision)("targetColor", targetColor);
    }
    void enabled() override { object().get<Sprite>()->color = {}; }
    void step() override {
        StraightBullet::step();
        --_tempTimeCollision;
        Color& color = object().get<Sprite>()->color;
        color = mix(color, targetColor, fading * Clock::step);
    }

protected:
    bool endsByTouch() const override { return false; }
    bool OnTouch(const Object& touched) override {
        if (_tempTimeCollision >= 0 || !Game::hurtFighter(touched, _flatDamage)) return false;
        _tempTimeCollision = TimeCollision;
        return true;
    }

private:
    Color targetColor;
    float _flatDamage = 0;  // parts of a full health bar
    int TimeCollision = 5;  // steps of rest after a hit
    int _tempTimeCollision = 0;
};

const Registered<ShotGunBullet> registered("ShotGunBullet");
const Online<ShotGunBullet> online("NetworkShotGunBullet", {}, Moved::everywhere);

}  // namespace
