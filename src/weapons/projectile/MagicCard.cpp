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
    f("_fireInterval", _fireInterval)("_fan", _fan)("_mostSpin", _mostSpin)("_dealClip", _dealClip);
    f("_greenCard1", _greenCard1)("_greenCard2", _greenCard2)("_greenCard3", _greenCard3);
    f("_blueCard", _blueCard)("_yellowCard", _yellowCard)("_sp", _sp);
    f.operation("ThrowBlueCard", &MagicCard::ThrowBlueCard);
    f.operation("ThrowGreenCard", &MagicCard::ThrowGreenCard);
    f.operation("ThrowYellowCard", &MagicCard::ThrowYellowCard);
}

std::array<StraightBullet*, 5> MagicCard::cards() const {
    return {_blueCard.get(), _greenCard1.get(), _greenCard2.get(), _greenCard3.get(), _yellowCard.get()};
}

void MagicCard::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    for (StraightBullet* card : cards()) putInScene(card->object());
}

void MagicCard::ResetWeapon() {
    TimedSkill::ResetWeapon();
    for (StraightBullet* card : cards()) card->HideGameObj();
}

void MagicCard::step() {
    TimedSkill::step();
    if (decides() && _normalFire && _throws.due(_fireInterval)) NormalShoot();
}

void MagicCard::CheckSkillReady() {
    _normalFire = _direction != Vec2() && (_normalFire || !_isSkillReady);
    TimedSkill::CheckSkillReady();
}

void MagicCard::NormalShoot() {
    _wrist.pointAtOnce(_fireDir);
    if (std::exchange(_isBlue, !_isBlue)) {
        announce(&MagicCard::ThrowBlueCard);
        return deal(*_blueCard);
    }
    announce(&MagicCard::ThrowGreenCard);
    deal(*_greenCard1);
    deal(*_greenCard2, _fan);
    deal(*_greenCard3, -_fan);
}

void MagicCard::OnSkillStart() {
    announce(&MagicCard::ThrowYellowCard);
    deal(*_yellowCard);
}

void MagicCard::deal(StraightBullet& card, float turn) {
    card.OnFire(object().position2(), fireAxis().rotated(turn));
}

void MagicCard::ThrowBlueCard() {
    spin(*_blueCard);
    showDealt(*_blueCard);
}

// The deck takes the colour of what it has dealt.
void MagicCard::showDealt(const StraightBullet& card) {
    _sp->color = card.object().get<Sprite>()->color;
    PlaySound(_dealClip);
}

void MagicCard::spin(StraightBullet& card) const {
    card.setSpin(the<Random>().range(-_mostSpin, _mostSpin));
}

}  // namespace Game
