#include "weapons/effect/DoubleHammer.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Follower.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/Haul.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<DoubleHammer> registered("DoubleHammer");
const Registered<DoubleHammerTigger> registeredTrigger("DoubleHammerTigger");
const OnlineWeapon<DoubleHammer> online("NetworkDoubleHammer",
                                        {{"SetSkillActive", "RPCHammerTiggerActive"},
                                         {"SetReadyEffectActive", "RPCReadySkillActive"}});
constexpr float pull = 300;  // units a second, each second

// With what he holds, at the end of a dash.
void slowDown(const PlayerRoot& fighter) {
    constexpr float left = 0.25f;  // of his speed
    for (Body* body : fighter.corpsDeAutreStick->group()) body->setVelocity(body->velocity() * left);
}
}  // namespace

void DoubleHammer::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_skillActiveTime", _skillActiveTime)("_skillPower", _skillPower)("_maxSkillCount", _maxSkillCount);
    f("_maxFlyTime", _maxFlyTime)("_rigHammers", _rigHammers);
    f("_objHammerTigger", _objHammerTigger)("_objHammerEffect", _objHammerEffect);
}

void DoubleHammer::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    for (const Ref<Object>& hammer : _objHammerEffect) putInScene(*hammer);
}

void DoubleHammer::ResetWeapon() {
    StaysLit::ResetWeapon();
    for (const Ref<Object>& hammer : _objHammerEffect) hammer->hide();
    _isSkilling = _isFly = false;
    _skillCount = 0;
}

void DoubleHammer::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _objHammerTigger->show(active);
}

// Who lets go while they fly has to push the stick anew.
void DoubleHammer::CheckSkillReady() {
    TimedSkill::CheckSkillReady();
    if (_isFly && IsSkillReady()) _isSkillReady = false;
}

void DoubleHammer::OnSkillStart() {
    _isSkilling = _isFly = true;
    _tempFlyTime = 0;
    if (++_skillCount >= _maxSkillCount) return;
    _tempSkillActiveTime = 0;
    _curTime = _maxFlyTime;
}

void DoubleHammer::step() {
    if (!decides() || !_dirPlayer) return;
    TimedSkill::step();
    if (_isSkilling && (_tempSkillActiveTime += Clock::step) >= _skillActiveTime) {
        CloseWindow();
        _curTime = _stateCD;
        announce(&DoubleHammer::SetReadyEffectActive, false);
        announce(&DoubleHammer::SetSkillCD, _stateCD);
    }
    if (_isFly) Fly();
}

void DoubleHammer::Fly() {
    if ((_tempFlyTime += Clock::step) >= _maxFlyTime) {
        _isFly = false;
        slowDown(*_playerRoot);
        _objHammerTigger->get<DoubleHammerTigger>()->stopWhomItHasMet();
        announce(&DoubleHammer::SetSkillActive, false);
        if (_skillCount >= _maxSkillCount) CloseWindow();
        return;
    }
    // The hammers alone are too light to take him along.
    const Vec2 wanted = insideArena(*_playerRoot, _fireDir.normalized() * _skillPower);
    const Vec2 velocity = alongWalls(*_playerRoot, wanted);
    haul(*_playerRoot, velocity, pull);
    for (const Ref<Body>& hammer : _rigHammers) drive(*hammer, velocity);
}

void DoubleHammer::CloseWindow() {
    _isSkilling = false;
    _isStateCooling = true;
    _skillCount = 0;
}

// ---- whom they meet

void DoubleHammerTigger::describe(Fields& f) {
    f("_dizzyTime", _dizzyTime)("_doubleHammerTween", _doubleHammerTween)("_skillAudioClip", _skillAudioClip);
}

void DoubleHammerTigger::enabled() {
    _hammerIndex = 1 - _hammerIndex;
    _playerRoots.clear();
}

void DoubleHammerTigger::stopWhomItHasMet() const {
    for (const Ref<const PlayerRoot>& fighter : _playerRoots)
        if (fighter) slowDown(*fighter);  // who leaves a network match takes his along
}

void DoubleHammerTigger::triggerEnter(Collider& other) {
    const PlayerRoot* fighter = fighterOf(other.object());
    if (!fighter || other.object().hasTag("arme")) return;
    if (std::find(_playerRoots.begin(), _playerRoots.end(), fighter) != _playerRoots.end()) return;
    _playerRoots.emplace_back(fighter);
    fighter->abnormalState->EnterAbnormalState(AbnormalType::Dizzy, _dizzyTime);
    Object& hammer = *_doubleHammerTween.at(_hammerIndex);
    hammer.hide();
    hammer.get<Follower>()->target = fighter->tranHead;
    hammer.setPosition(fighter->tranHead->position2());
    hammer.setRotation({});
    hammer.show();
    the<Sounds>().play(_skillAudioClip, hammer.position2());
}

}  // namespace Game
