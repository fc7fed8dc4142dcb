#pragma once
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"
#include "weapons/parts/StraightBullet.h"

namespace Game {

// Deals cards while he aims: a blue one, then three green ones like a fan, in turns. Its skill deals a large yellow one.
class MagicCard : public Shooting<> {
public:
    MagicCard() : Shooting(_blue, _green, _yellow) {}
    void describe(Fields& f) override;
    void step() override;

protected:
    void OnSkillStart() override;

private:
    void deal(BulletPool<StraightBullet>& pool, const Object* card, Vec2 way);
    void PlayShot() { PlaySound(_dealClip); }

    float _fireInterval = 0.5f;  // seconds
    float _fan = 10;             // degrees between two green ones
    Ref<Object> _blueCard, _greenCard, _yellowCard;
    const Sound* _dealClip = nullptr;

    BulletPool<StraightBullet> _blue, _green, _yellow;
    Rhythm _throws;
    bool _isBlue = true;  // the next one
};

}  // namespace Game
