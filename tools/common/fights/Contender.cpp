#include "common/fights/Contender.h"

#include "match/controls/Joystick.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponBase.h"

namespace {
constexpr float nearest = 3, furthest = 12;  // units
constexpr float crooked = 8;                 // degrees
constexpr float above = 2.5f;                // units, from where on he has to jump
}  // namespace

Contender::Contender(PlayerRoot& fighter, const PlayerRoot& enemy, bool usesSkill, uint64_t seed)
    : _dice(seed), _fighter(&fighter), _enemy(&enemy),
      _weapon(fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include)), _usesSkill(usesSkill),
      _from(_dice.range(nearest, furthest)) {
    const PlayerDirection& driver = *fighter.playerDirection;
    _hasButtons = driver.usesButtons();
    const Hands::On what = _dice.range(0, 2) ? Hands::On::keys : Hands::On::glass;
    _hands = Hands::make(what, dynamic_cast<const Joystick&>(*driver.stick()), _dice.next());
}

void Contender::picture() {
    if (!_hands || !_fighter->object().isShown()) return;
    if (_hands->isIdle()) decide();
    _hands->picture();
}

void Contender::letGo() {
    if (_hands) _hands->drop();
    _hands.reset();
}

void Contender::add(Vec2 way, float least, float most, const char* button) {
    _hands->plan(way, _dice.range(least, most), button);
}

Vec2 Contender::towardsEnemy() {
    return _enemy->tranBodyUpper->position2() - _fighter->tranBodyUpper->position2();
}

// What lasts may do something else when it is used again.
bool Contender::wantsSkill() {
    if (!_usesSkill || _weapon->isDisarmed()) return false;
    if (_weapon->isUsingSkill()) return _dice.range(0, 5) == 0;
    return !_weapon->isCooling() && towardsEnemy().length() < _from;
}

void Contender::decide() {
    const Vec2 way = towardsEnemy();
    const Vec2 aim = way.normalized().rotated(_dice.range(-crooked, crooked));
    if (wantsSkill()) {
        _from = _dice.range(nearest, furthest);
        add(aim, 0.1f, 0.2f);
        if (_hasButtons) add(aim, 0.1f, 0.2f, "skill");
        else add({}, 0.1f, 0.2f);
        return;
    }
    const Vec2 side(way.x < 0 ? -1.0f : 1.0f, 0);
    const int chance = _dice.range(0, 100);
    if (chance < 8) add(-side, 0.15f, 0.3f);  // swings it round
    else if (way.y > above) _hasButtons ? add(aim, 0.2f, 0.5f, "jump") : add({0, 1}, 0.65f, 0.8f);
    else if (chance < 30) add(side, 0.2f, 0.4f);
    else add(aim, 0.2f, 0.4f);
}
