#include "weapons/effect/OnePunch.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<OnePunch> registered("OnePunch");
const OnlineWeapon<OnePunch> online("NetworkOnePunch", {{"Summon", "RpcUseSkill"},
                                                        {"SetReadyEffectActive", "RpcSkillReady"},
                                                        {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void OnePunch::describe(Fields& f) {
    SummoningWeapon::describe(f);
    f("_otherForce", _otherForce);
}

void OnePunch::step() {
    if (!decides() || !_dirPlayer) return;
    if (_direction != Vec2()) _second->get<Body>()->addForce(_direction * _otherForce);
    SummoningWeapon::step();
}

}  // namespace Game
