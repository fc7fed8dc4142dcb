#include "weapons/effect/OnePunch.h"

#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Follower.h"

namespace Game {

namespace {
const Registered<OnePunch> registered("OnePunch");
const OnlineWeapon<OnePunch> online("NetworkOnePunch", {{"Summon", "RpcUseSkill"},
                                                        {"SetReadyEffectActive", "RpcSkillReady"},
                                                        {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void OnePunch::OnInit(GamingPlayerManager* manager, int playerIndex) {
    SummoningWeapon::OnInit(manager, playerIndex);
    _objSkills.at(0)->get<Follower>()->target = &object();
}

}  // namespace Game
