#include "weapons/effect/GodSword.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<GodSword> registered("GodSword");
const OnlineWeapon<GodSword> online("Game.NetworkGodSword",
                                    {{"Summon", "RpcUseSkill"}, {"SetReadyEffectActive", "RpcSkillReady"}});
}  // namespace

void GodSword::describe(Fields& f) {
    SummoningWeapon::describe(f);
    f("_checkMinRange", _checkMinRange)("_checkMaxRange", _checkMaxRange);
    f("_randomRange", _randomRange)("_checkTime", _checkTime);
}

void GodSword::step() {
    if (!decides() || !_dirPlayer) return;
    SummoningWeapon::step();
    Hover();
}

void GodSword::Hover() {
    const Vec2 place = _joint->connectedAnchor();
    _tempCheckTime += Clock::step;
    if (_tempCheckTime < _checkTime) return _joint->setConnectedAnchor(place + Vec2(0, _checkPos));
    _tempCheckTime = 0;
    if (place.y > _checkMaxRange) _checkPos = -_randomRange;
    else if (place.y < _checkMinRange) _checkPos = _randomRange;
    else _checkPos = _randomRange * static_cast<float>(the<Random>().range(-1, 2));
}

}  // namespace Game
