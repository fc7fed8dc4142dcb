#pragma once
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"
#include "weapons/parts/StraightBullet.h"

#include "engine/draw/Sprite.h"

namespace Game {

// Deals cards while he aims: a blue one, then three green ones like a fan, in turns. Its skill deals a large yellow one. Dealing
// begins with the push that arms the skill, so with buttons only once for each press.
class MagicCard : public Shooting<> {
public:
    MagicCard() : Shooting(_blue, _green, _yellow) {}
    void describe(Fields& f) override;
    void step() override;

protected:
    void CheckSkillReady() override;
    void OnSkillStart() override;

private:
    void deal(BulletPool<StraightBullet>& pool, const Object* card, Vec2 way);
    void ThrowYellowCard() { deal(_yellow, _yellowCard.get(), fireAxis()); }
    // The deck takes the colour of what it has dealt.
    void ThrowBlueCard() { showDealt(*_blueCard); }
    void ThrowGreenCard() { showDealt(*_greenCard); }
    void showDealt(const Object& card);

    float _fireInterval = 0.5f;  // seconds
    float _fan = 10;             // degrees between two green ones
    Ref<Object> _blueCard, _greenCard, _yellowCard;
    Ref<Sprite> _sp;
    const Sound* _dealClip = nullptr;

    BulletPool<StraightBullet> _blue, _green, _yellow;
    Rhythm _throws;
    bool _normalFire = false;
    bool _isBlue = true;  // the next one
};

}  // namespace Game
