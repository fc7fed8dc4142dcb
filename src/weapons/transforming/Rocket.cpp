#include "weapons/transforming/Rocket.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/effects/RepeatedEffect.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/paint.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/LeavesWith.h"
#include "weapons/parts/setSolid.h"

namespace Game {

namespace {
const Registered<Rocket> registered("Rocket");
const Registered<RocketEffect> registeredEffect("RocketEffect");
const Registered<ExplosionCollision> registeredExplosion("ExplosionCollision");
const OnlineWeapon<Rocket> online("Game.NetworkRocket");
}  // namespace

void Rocket::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_turn", _turn)("_dizzyTime", _dizzyTime);
    f("_sp", _sp)("_rocket", _rocket)("_hull", _hull);
    f("_pilot", _pilot)("_pilotHat", _pilotHat)("_explosion", _explosion)("_soot", _soot.original);
    f("_explosionClip", _explosionClip);
    f.operation("PlayEffect", &Rocket::PlayEffect);
}

void Rocket::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putBeside(_rocket->object());
    putInScene(*_explosion);
    LeavesWith::tie(*_explosion, _playerRoot->object());
}

void Rocket::SetWeaponColor(Color color, int) {
    _pilot->color = paintOf(color);
}

void Rocket::step() {
    _hull->setLocalScale({1, _rocket->object().right().x < 0 ? -1.0f : 1.0f, 1});
    TimedSkill::step();
}

void Rocket::OnSkillStart() {
    _heading = _fireDir.normalized();
    _rocket->teleport(_playerRoot->headRigibody->position(), _heading.degrees());
    _ride.begin(*_playerRoot, *_rocket, _stateTime + 1);
}

// It levels off below the upper edge of the picture, and bursts above the last ground.
void Rocket::OnSkillStep() {
    if (overGround(_rocket->position(), _heading) != _heading) return OnSkillTimeOver();
    Vec2 wanted = _direction != Vec2() ? _direction.normalized() : _heading;
    const bool rises = wanted.y > 0 || _heading.y > 0;
    if (rises && insideArena(*_playerRoot, *_rocket, _heading).y != _heading.y)
        wanted = Vec2(wanted.x < 0 ? -1.0f : 1.0f, std::min(wanted.y, 0.0f)).normalized();
    _heading = mix(_heading, wanted, _turn).normalized();
    _rocket->setVelocity(_heading * _speed);
    _rocket->turnTo(_heading.degrees());
    _ride.follow();
}

void Rocket::OnSkillTimeOver() {
    announce(&Rocket::PlayEffect, _rocket->position());
    _ride.end();
    _playerRoot->abnormalState->EnterAbnormalState(AbnormalType::Dizzy, _dizzyTime);
    EndSkill();
}

void Rocket::Explode() {
    if (decides() && _isUsingSkill) OnSkillTimeOver();
}

void Rocket::ExitPalsy() {
    _soot.takeBack();
    if (decides()) _playerRoot->abnormalState->ExitAbnormalState(AbnormalType::Dizzy);
}

void Rocket::GameEndResetWeapon() {
    _ride.end();
    if (_isUsingSkill) EndSkill();
    ExitPalsy();
    SetReadyEffectActive(false);
}

void Rocket::undoSkill() {
    _ride.end();
    ExitPalsy();
    _explosion->hide();
}

void RocketEffect::collisionEnter(const Collision&) {
    _parent->Explode();
}

void ExplosionCollision::triggerEnter(Collider& other) {
    if (isBodyPart(other.object())) _parent->ExitPalsy();
}

// ---- seen by everybody

void Rocket::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _pilotHat->picture = _playerRoot->parts.at(10)->picture;
    _rocket->object().show(active);
    _sp->show(!active);
    setSolid(object(), !active);
}

void Rocket::PlayEffect(Vec2 place) {
    _soot.give(*_playerRoot->tranHead->find("face"));
    showAnew(*_explosion, place);
    the<Sounds>().play(_explosionClip, place);
}

}  // namespace Game
