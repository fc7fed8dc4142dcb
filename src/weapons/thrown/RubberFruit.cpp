#include "weapons/thrown/RubberFruit.h"

#include "engine/draw/Line.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/paint.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/LeavesHand.h"
#include "weapons/parts/Tether.h"

#include <utility>

namespace Game {

namespace {
const Registered<RubberFruit> registered("RubberFruit");
const OnlineWeapon<RubberFruit> online("NetworkRubberFruit", {{"SetSkillActive", "RpcSetSkillActiveState"}});
constexpr float quickestTurn = 20;  // degrees a step
}  // namespace

void RubberFruit::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_scaleRate", _scaleRate);
    f("_lines", _lines);
}

void RubberFruit::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    Object &left = *_playerRoot->tranHandLeft, &right = *_playerRoot->tranHandRight;
    _punches = {Punch{_rigidbody, left.get<Body>(), _lines.at(0)},
                Punch{_second->get<Body>(), right.get<Body>(), _lines.at(1)}};
    for (const Punch& punch : _punches) punch.arm->stretch(punch.hand->object(), punch.fist->object());
}

void RubberFruit::SetWeaponColor(Color color, int colorIndex) {
    TimedSkill::SetWeaponColor(color, colorIndex);
    for (const Ref<Rope>& arm : _lines)
        arm->object().get<Line>()->startColor = arm->object().get<Line>()->endColor = paintOf(color);
}

void RubberFruit::step() {
    if (_isOut) fitSizes();
    TimedSkill::step();
}

// Each device works them out from the places that it sees.
void RubberFruit::fitSizes() {
    const auto sizeOf = [this](const Punch& punch) { return _isOut ? 1 + punch.away() * _scaleRate : 1; };
    setSize(sizeOf(_punches[0]));
    const float right = sizeOf(_punches[1]);
    _second->setLocalScale({right, isLeft() ? -right : right, 1});
}

void RubberFruit::OnSkillStep() {
    for (Punch& punch : _punches) straighten(punch);
    ThrowPaunch();
}

// The left fist decides for both.
void RubberFruit::ThrowPaunch() {
    Tether &left = *object().get<Tether>(), &right = *_second->get<Tether>();
    right.pull(_punches[0].away());
    if (left.pull(_punches[0].away())) right.jerk();
    if (left.canBeCaught()) EndSkill();
}

void RubberFruit::lockHands(bool locked) {
    if (std::exchange(_handsLocked, locked) == locked || !decides()) return;
    for (Punch& punch : _punches) {
        if (locked) straighten(punch);
        else if (std::exchange(punch.isStraight, false)) punch.hand->release(Freeze::rotation);
    }
}

// An arm that hangs down would come off if its hand were turned at once.
void RubberFruit::straighten(Punch& punch) {
    if (punch.isStraight) return;
    const Vec2 way = _aim.rotated(90);  // a forearm points down at rest
    const float turn = wrappedDegrees(way.degrees() - punch.hand->rotation());
    if (std::abs(turn) > quickestTurn) return punch.hand->turnTowards(way.degrees(), quickestTurn);
    punch.hand->object().pointRight(way);
    punch.hand->freeze(Freeze::rotation);
    punch.isStraight = true;
}

void RubberFruit::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!_punches[0].fist) return;  // he has only just got them
    _isOut = active;
    if (active) _aim = _fireDir;
    fitSizes();
    lockHands(active);
    for (const Punch& punch : _punches) {
        punch.arm->object().show(active);
        LeavesHand& fist = *punch.fist->object().get<LeavesHand>();
        active ? fist.throwAlong(_aim, _speed) : fist.takeBack();
    }
}

}  // namespace Game
