#include "weapons/transforming/GiantKiller.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Follower.h"
#include "weapons/parts/Ground.h"

namespace Game {

namespace {
const Registered<GiantKiller> registered("GiantKiller");
const Registered<GiantKillerArrow> registeredArrow("GiantKillerArrow");
const OnlineWeapon<GiantKiller> online("NetworkGiantKiller", {{"SetSkillActive", "RpcActiveSkill"},
                                                              {"SetStateTime", "RpcSetStateTime"},
                                                              {"SetFlying", "RpcFly"}});
}  // namespace

void GiantKiller::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_coolTime", _coolTime)("_stuckTime", _stuckTime)("_arrowSpeed", _arrowSpeed)("_flySpeed", _flySpeed);
    f("_near", _near)("_skills", _skills)("_skillsParent", _skillsParent)("_arrow", _arrow)("_line", _line);
    f("_effect", _effect)("_artRush", _artRush);
    f.operation("SetStateTime", &GiantKiller::SetStateTime).operation("SetFlying", &GiantKiller::SetFlying);
}

void GiantKiller::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(_arrow->object());
    putBeside(*_skillsParent);
    _skillsParent->setRotation({});
    _skillsParent->get<Follower>()->target = _playerRoot->tranHead;
    wear(*_effect, "hips");
    SetStateTime(static_cast<int>(_skills.size()));
}

void GiantKiller::OnSkillStart() {
    _state = GiantKillerState::shoot;
    _shot = _fireDir.normalized();
    _arrow->setConstraints(Freeze::rotation);
    _arrow->teleport(object().position2(), _shot.degrees());
    _arrow->setVelocity(_shot * _arrowSpeed);
}

void GiantKiller::SetFly() {
    if (!decides() || !_isUsingSkill || _state != GiantKillerState::shoot) return;
    _state = GiantKillerState::stuck;
    _arrow->setConstraints(Freeze::all);
    _curTime = _stuckTime;
    const Vec2 hook = _arrow->position();
    const RayHit wall = the<Physics>().ray(hook, _shot, _near, the<Layers>().mask("map"));
    const bool isClear = wall && wall.distance > 0;
    _landing = roomToStand(hook + (isClear ? wall.normal : -_shot) * (_near / 2));
    announce(&GiantKiller::SetSkillCD, 0);
}

void GiantKiller::OnUsedAgain() {
    if (_state != GiantKillerState::stuck) return;
    _state = GiantKillerState::fly;
    lastUntilEnded();
    announce(&GiantKiller::SetSkillInActiveState);
    _dash.begin(*_playerRoot, Dash::Pose::spinning);
    announce(&GiantKiller::SetFlying, true);
}

// He slides along what is in his way, and goes through it when that gets him nowhere.
bool GiantKiller::Fly() {
    const Vec2 hips = _playerRoot->corpsDeAutreStick->position();
    const bool passes = _state == GiantKillerState::flyThroughWalls;
    const Vec2 way = (passes ? _landing : _arrow->position()) - hips;
    if (way.length() <= (passes ? _flySpeed * Clock::step : _near)) return true;
    if (!_dash.fly(way.normalized() * _flySpeed) && !passes) {
        _state = GiantKillerState::flyThroughWalls;
        _dash.passWalls();
    }
    return false;
}

void GiantKiller::OnSkillStep() {
    if (!_dash.isOn() || !Fly()) return;
    const int left = _stateTime - 1;
    announce(&GiantKiller::SetStateTime, left);
    Finish(left > 0 ? 0 : _coolTime);
}

void GiantKiller::OnSkillReady() {
    TimedSkill::OnSkillReady();
    if (_stateTime == 0) announce(&GiantKiller::SetStateTime, static_cast<int>(_skills.size()));
}

void GiantKiller::OnSkillTimeOver() {
    Finish(0);
}

void GiantKiller::Finish(float rest) {
    if (_dash.isOn()) {
        _dash.end();
        announce(&GiantKiller::SetFlying, false);
    }
    _state = GiantKillerState::shoot;
    _waitTime = rest;
    EndSkill();
}

void GiantKiller::GameEndResetWeapon() {
    if (_isUsingSkill) Finish(0);
}

void GiantKiller::undoSkill() {
    _dash.end();
    SetFlying(false);
    SetStateTime(static_cast<int>(_skills.size()));
}

void GiantKillerArrow::collisionEnter(const Collision& c) {
    const Object& map = c.otherObject();
    if (!map.hasTag("sol") && !map.hasTag("mur") && !map.hasTag("rebond")) return;
    the<Sounds>().play(_clip, object().position2());
    _parent->SetFly();
}

// ---- seen by everybody

void GiantKiller::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _arrow->object().setLocalScale({1, isLeft() ? -1.0f : 1.0f, 1});
    _arrow->object().show(active);
    _line->show(active);
}

void GiantKiller::SetStateTime(int left) {
    _stateTime = left;
    for (size_t i = 0; i < _skills.size(); ++i) _skills[i]->show(static_cast<int>(i) < left);
}

void GiantKiller::SetFlying(bool flies) {
    _effect->show(flies);
    if (flies) PlaySound(_artRush);
}

}  // namespace Game
