#include "weapons/parts/TimedSkill.h"

#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/brace.h"

#include <limits>
#include <utility>

namespace Game {

namespace {

// Steps. What changes its size or comes home touches everything anew at once, which would be as many blows.
constexpr int settles = 5;

// Stays in the scene while the weapon is hidden, alone or with its fallen fighter.
class SkillKeeper : public Component {
public:
    void step() override {
        if (weapon && weapon->isDisarmed()) weapon->stepUnseen();
    }
    Ref<TimedSkill> weapon;
};
const Registered<SkillKeeper> registered("SkillKeeper");

}  // namespace

void TimedSkill::describe(Fields& f) {
    NewWeaponBase::describe(f);
    f("_stateTime", _stateTime)("_waitTime", _waitTime)("_stateCD", _stateCD);
    f("_goesOnDisarmed", _goesOnDisarmed)("_firesLate", _firesLate);
    f("_readyEffect", _readyEffect)("_skillEffect", _skillEffect)("_skillClip", _skillClip);
    f("_endClip", _endClip);
    f.operation("SetSkillActive", &TimedSkill::SetSkillActive);
    f.operation("SetReadyEffectActive", &TimedSkill::SetReadyEffectActive);
}

void TimedSkill::OnInit(GamingPlayerManager* manager, int playerIndex) {
    NewWeaponBase::OnInit(manager, playerIndex);
    Object& keeper = Object::make("keeper");
    keeper.add<SkillKeeper>().weapon = this;
    putInScene(keeper);
    startRound();
}

void TimedSkill::ResetWeapon() {
    undoSkill();
    NewWeaponBase::ResetWeapon();
    startRound();
}

void TimedSkill::DestroyWeapon() {
    undoSkill();
    NewWeaponBase::DestroyWeapon();
}

void TimedSkill::OnDisarm() {
    NewWeaponBase::OnDisarm();
    if (_roots) brace(*_playerRoot, false);
}

// The button has gone on meanwhile.
void TimedSkill::ExitDisarm() {
    NewWeaponBase::ExitDisarm();
    if (_roots) brace(*_playerRoot, true);
    const float left = _isUsingSkill ? _buttonFills : _curTime;
    if (decides() && _isStateCooling && left > 0) announce(&TimedSkill::SetSkillCD, left);
}

void TimedSkill::root(bool rooted) {
    if (std::exchange(_roots, rooted) != rooted) brace(*_playerRoot, rooted && !isDisarmed());
}

void TimedSkill::startRound() {
    _isSeen = false;
    SetSkillActive(false);
    SetReadyEffectActive(false);
    _isStateCooling = true;
    _curTime = firstWait();
}

void TimedSkill::step() {
    if (!decides() || !_dirPlayer) return;
    if (!_firesLate) UpdateDirection();
    if (IsSkillReady()) UseSkill();
    UpdateSkill();
    if (_firesLate) UpdateDirection();
}

// In a team battle the round goes on without one who has fallen, but his skill does not.
void TimedSkill::stepUnseen() {
    if (!decides() || !_isUsingSkill) return;
    if (!_playerRoot->object().isShown()) {
        undoSkill();
        return EndSkill();
    }
    if (!_goesOnDisarmed) return;
    _direction = GetInputDirection();
    UpdateSkill();
}

void TimedSkill::TakeSkill() {
    if (_isSkillReady && !isDisarmed()) UseSkill();
}

// Who asks too early has to push the stick again.
void TimedSkill::UseSkill() {
    _isSkillReady = false;
    if (!_isUsingSkill && (_isStateCooling || !canUseSkill())) return;
    _wrist.pointAtOnce(_fireDir);
    if (_isUsingSkill) return OnUsedAgain();
    _isStateCooling = true;
    _isUsingSkill = _stateCD <= 0 || _stateTime > 0;
    _sinceUse = 0;
    _curTime = _isUsingSkill ? _stateTime : _stateCD;
    announce(&TimedSkill::SetReadyEffectActive, false);
    announce(&TimedSkill::SetSkillActive, true);
    OnSkillStart();
    if (_stateCD > 0) announce(&TimedSkill::SetSkillCD, _isUsingSkill ? _stateCD : _curTime);
    else if (_isUsingSkill) announce(&TimedSkill::SetSkillInActiveState);
}

void TimedSkill::UpdateSkill() {
    if (!_isStateCooling) return;
    _curTime -= Clock::step;
    _sinceUse += Clock::step;
    _buttonFills -= Clock::step;
    if (_isUsingSkill) return _curTime < 0 ? OnSkillTimeOver() : OnSkillStep();
    if (_curTime >= 0) return;
    _isStateCooling = false;
    OnSkillReady();
}

void TimedSkill::EndSkill() {
    _isUsingSkill = false;
    announce(&TimedSkill::SetSkillActive, false);
    if (_stateCD > 0) _curTime = _stateCD - _sinceUse;
    else coolDown(_waitTime);
}

void TimedSkill::coolDown(float seconds) {
    _isUsingSkill = false;
    _isStateCooling = true;
    _curTime = seconds;
    announce(&TimedSkill::SetSkillCD, seconds);
}

void TimedSkill::lastUntilEnded() {
    _curTime = std::numeric_limits<float>::infinity();
}

void TimedSkill::SetSkillActive(bool active) {
    const bool ends = std::exchange(_isSeen, active) && !active;
    // He has fallen in its middle; the host has done so in `stepUnseen`.
    if (ends && !decides() && !_playerRoot->object().isShown()) undoSkill();
    if (ends && _collision) _collision->TimeCollision = settles;
    if (_skillEffect) _skillEffect->show(active);
    if (active) PlaySound(_skillClip);
    else if (ends) PlaySound(_endClip);
}

void TimedSkill::SetReadyEffectActive(bool active) {
    if (_readyEffect) _readyEffect->show(active);
}

}  // namespace Game
