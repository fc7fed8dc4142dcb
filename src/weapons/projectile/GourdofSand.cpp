#include "weapons/projectile/GourdofSand.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/AreaHit.h"

namespace Game {

namespace {
const Registered<GourdofSand> registered("GourdofSand");
const OnlineWeapon<GourdofSand> online("NetworkGourdofSand", {{"SetSkillCD", "RPCSetSkillCD"}});
}  // namespace

void GourdofSand::describe(Fields& f) {
    StrikingWeapon::describe(f);
    f("_readyScale", _readyScale)("_flour", _flour.original);
    f.operation("Whiten", &GourdofSand::Whiten);
}

void GourdofSand::ResetWeapon() {
    StrikingWeapon::ResetWeapon();
    setSize(_readyScale);
}

void GourdofSand::OnSkillStart() {
    const DelayedStrike* cloud = callStrike(firePlace());
    AreaHit* bang = cloud ? cloud->object().getBelow<AreaHit>(Hidden::include) : nullptr;
    if (bang && !bang->hit.hasListeners()) bang->hit.add(this, &GourdofSand::OnHit);
}

void GourdofSand::OnHit(PlayerRoot& fighter) {
    announce(&GourdofSand::Whiten, fighter.playerIndex);
}

void GourdofSand::Whiten(int fighter) {
    if (const PlayerRoot* dusty = fighterAt(fighter)) _flour.give(*dusty->tranHead->find("face"));
}

void GourdofSand::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    const float size = active ? _readyScale : 1;
    setSize(size);
}

}  // namespace Game
