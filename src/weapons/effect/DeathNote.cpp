#include "weapons/effect/DeathNote.h"

#include "match/effects/RepeatedEffect.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/effect/DeathNoteApple.h"
#include "weapons/parts/AreaHit.h"
#include "weapons/parts/LeavesWith.h"

namespace Game {

namespace {
const Registered<DeathNote> registered("DeathNote");
const OnlineWeapon<DeathNote> online("NetworkDeathNote", {{"HideMonster", ""}});
constexpr float sulkingTime = 1;  // seconds for which a monster that came too late stays
}  // namespace

void DeathNote::describe(Fields& f) {
    ThrowingWeapon::describe(f);
    f("_noteApple", _noteApple)("_noteMonster", _noteMonster)("_objboom", _objboom);
    f("_timeOutEffect", _timeOutEffect)("_monsterReadyEffect", _monsterReadyEffect);
    f("_activeMonsterAudio", _activeMonsterAudio)("_monsterAttackAudio", _monsterAttackAudio);
    f("_monsterHieAudio", _monsterHieAudio)("_skillCD", _skillCD)("_minShowMonsterTime", _minShowMonsterTime);
    f("_moveSpeed", _moveSpeed)("_near", _near)("_boomForce", _boomForce);
    f.operation("SetMonsterReady", &DeathNote::SetMonsterReady);
    f.operation("ShowMonster", &DeathNote::ShowMonster).operation("HideMonster", &DeathNote::HideMonster);
    f.operation("MonsterAttack", &DeathNote::MonsterAttack)
        .operation("AppleTimeOut", &DeathNote::AppleTimeOut);
}

void DeathNote::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ThrowingWeapon::OnInit(manager, playerIndex);
    for (const Ref<Object>& part : {_noteMonster, _objboom, _timeOutEffect}) {
        putInScene(*part);
        LeavesWith::tie(*part, _playerRoot->object());
    }
    for (AreaHit* burst : _objboom->all<AreaHit>()) burst->hit.add(this, &DeathNote::pushHead);
}

void DeathNote::pushHead(PlayerRoot& fighter) {
    Body& head = *fighter.headRigibody;
    head.addForce((head.position() - _objboom->position2()).normalized() * _boomForce);
}

void DeathNote::undoSkill() {
    for (const Ref<Object>& part : {_noteMonster, _objboom, _monsterReadyEffect}) part->hide();
}

void DeathNote::SetSkillInActiveState() {
    if (_noteMonster->isShown()) ThrowingWeapon::SetSkillInActiveState();
    else SetSkillCD(_skillCD);
}

void DeathNote::Throw(Vec2, Vec2 velocity) {
    ThrowingWeapon::Throw(beforeWalls(_readyEffect->position2()), velocity);
}

void DeathNote::OnSkillStart() {
    _deathNodeState = DeathNodeState::ShotApple;
    ThrowingWeapon::OnSkillStart();
}

void DeathNote::OnSkillStep() {
    if (const PlayerRoot* marked = _noteApple->followTarget(); marked && !marked->object().isShown())
        return _noteMonster->isShown() ? OnSkillTimeOver() : EndSkill();  // he has fallen
    if (_deathNodeState == DeathNodeState::ActiveMonster) return Fly();
    if (_noteApple->followTarget() || _curTime <= _minShowMonsterTime) return ForceShowMonster();
    if (_deathNodeState == DeathNodeState::MonsterReady || _stateTime - _curTime < _skillCD) return;
    _deathNodeState = DeathNodeState::MonsterReady;
    announce(&DeathNote::SetMonsterReady);
    announce(&DeathNote::SetSkillCD, 0);
}

void DeathNote::OnUsedAgain() {
    if (_deathNodeState == DeathNodeState::MonsterReady) ForceShowMonster();
}

void DeathNote::ForceShowMonster() {
    _deathNodeState = DeathNodeState::ActiveMonster;
    _isSkillReady = false;
    _noteMonster->setPosition(object().position2());
    announce(&DeathNote::ShowMonster, object().position2());
    announce(&DeathNote::SetSkillInActiveState);
}

void DeathNote::ShowMonster(Vec2 place) {
    _noteMonster->setPosition(place);
    _noteMonster->show();
    _monsterReadyEffect->hide();
    PlaySound(_activeMonsterAudio);
}

void DeathNote::Fly() {
    const Vec2 way = _noteApple->object().position2() - _noteMonster->position2();
    _noteMonster->setPosition(_noteMonster->position2() + way.normalized() * _moveSpeed * Clock::step);
    if (way.length() > _near) return;
    announce(&DeathNote::MonsterAttack, _noteMonster->position2());
    EndSkill();
}

void DeathNote::MonsterAttack(Vec2 place) {
    HideMonster();
    showAnew(*_objboom, place);
    PlaySound(_monsterAttackAudio);
}

void DeathNote::OnSkillTimeOver() {
    announce(&DeathNote::AppleTimeOut, _noteMonster->position2());
    EndSkill();
}

void DeathNote::AppleTimeOut(Vec2 place) {
    callLater("HideMonster", sulkingTime);
    showAnew(*_timeOutEffect, place);
    PlaySound(_monsterHieAudio);
}

}  // namespace Game
