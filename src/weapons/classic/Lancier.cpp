#include "weapons/classic/Lancier.h"

#include "match/effects/RepeatedEffect.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/LeavesWith.h"

namespace {
const Registered<Lancier> registered("Lancier");
const OnlineWeapon<Lancier> online("NetworkLancier",
                                   {{"SetReadyEffectActive", "RpcSkillReady"}, {"Throw", "RpcTakeSkill"}});
}  // namespace

void Lancier::describe(Fields& f) {
    OnlyStickWaits::describe(f);
    f("Montagne", Montagne)("_impulse", _impulse)("EffetLier", EffetLier);
    f.operation("Throw", &Lancier::Throw).operation("ShowDisemblrEffect", &Lancier::ShowDisemblrEffect);
}

void Lancier::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicWeapon::OnInit(manager, playerIndex);
    putInScene(Montagne->object());
    Game::LeavesWith::tie(Montagne->object(), _playerRoot->object());
    putInScene(*EffetLier);
    Montagne->met.add(this, &Lancier::OnBound);
}

void Lancier::startRound() {
    OnlyStickWaits::startRound();
    Montagne->object().hide();
    EffetLier->hide();
}

void Lancier::OnSkillStart() {
    announce(&Lancier::Throw, object().position2(), power);
}

void Lancier::Throw(Vec2 from, Vec2 way) {
    Object& thrown = Montagne->object();
    thrown.pointRight(object().right());
    showAnew(thrown, from);
    Body& body = *thrown.get<Body>();
    body.setVelocity({});
    body.addImpulse(way * _impulse);
}

void Lancier::OnBound(PlayerRoot& fighter) {
    if (!decides()) return;
    Montagne->bind(fighter);
    announce(&Lancier::ShowDisemblrEffect, fighter.playerIndex);
}

void Lancier::ShowDisemblrEffect(int playerIndex) {
    if (const PlayerRoot* bound = fighterAt(playerIndex))
        showAnew(*EffetLier, bound->tranBodyUpper->position2());
}
