#include "weapons/projectile/MagicCard.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<MagicCard> registered("MagicCard");
const OnlineWeapon<MagicCard> online("NetworkMagicCard",
                                     {{"SetReadyEffectActive", "RPCSetReadyEffectActive"}});
}  // namespace

void MagicCard::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_fireInterval", _fireInterval)("_fan", _fan)("_dealClip", _dealClip);
    f("_blueCard", _blueCard)("_greenCard", _greenCard)("_yellowCard", _yellowCard);
    f("_sp", _sp);
    f.operation("ThrowBlueCard", &MagicCard::ThrowBlueCard);
    f.operation("ThrowGreenCard", &MagicCard::ThrowGreenCard);
}

void MagicCard::step() {
    TimedSkill::step();
    if (!decides() || !_normalFire || !_throws.due(_fireInterval)) return;
    pointAtOnce();
    const Vec2 way = fireAxis();
    if (_isBlue) deal(_blue, _blueCard.get(), way);
    else
        for (const float turn : {0.0f, _fan, -_fan}) deal(_green, _greenCard.get(), way.rotated(turn));
    announce(_isBlue ? &MagicCard::ThrowBlueCard : &MagicCard::ThrowGreenCard);
    _isBlue = !_isBlue;
}

void MagicCard::CheckSkillReady() {
    _normalFire = _direction != Vec2() && (_normalFire || !_isSkillReady);
    TimedSkill::CheckSkillReady();
}

void MagicCard::showDealt(const Object& card) {
    _sp->color = card.get<Sprite>()->color;
    PlaySound(_dealClip);
}

void MagicCard::OnSkillStart() {
    ThrowYellowCard();
}

void MagicCard::deal(BulletPool<StraightBullet>& pool, const Object* card, Vec2 way) {
    if (StraightBullet* dealt = pool.TryGetBulletByPool(*this, card))
        dealt->OnFire(object().position2(), way);
}

}  // namespace Game
