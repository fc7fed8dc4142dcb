#include "weapons/effect/OnePunch.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Follower.h"
#include "weapons/parts/Volley.h"

namespace Game {

namespace {
const Registered<OnePunch> registered("OnePunch");
const OnlineWeapon<OnePunch> online("NetworkOnePunch", {{"Summon", "RpcUseSkill"},
                                                        {"SetReadyEffectActive", "RpcSkillReady"},
                                                        {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void OnePunch::OnInit(GamingPlayerManager* manager, int playerIndex) {
    SummoningWeapon::OnInit(manager, playerIndex);
    for (const Ref<Object>& hail : _objSkills)
        for (Follower* follower : hail->all<Follower>()) follower->target = _playerRoot->tranHandLeft;
}

void OnePunch::OnDisarm() {
    SummoningWeapon::OnDisarm();
    pauseHail(true);
}

void OnePunch::ExitDisarm() {
    SummoningWeapon::ExitDisarm();
    pauseHail(false);
}

void OnePunch::pauseHail(bool paused) {
    for (const Ref<Object>& hail : _objSkills)
        for (Volley* volley : hail->all<Volley>()) volley->pause(paused);
}

void OnePunch::undoSkill() {
    for (const Ref<Object>& hail : _objSkills) hail->hide();
}

}  // namespace Game
