#include "weapons/thrown/RubberFruit.h"

#include "engine/draw/Line.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/paint.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<RubberFruit> registered("RubberFruit");
const OnlineWeapon<RubberFruit> online("NetworkRubberFruit", {{"SetSkillActive", "RpcSetSkillActiveState"}});
constexpr float caughtWithin = 1.2f;  // units
constexpr float stretched = 5;        // units
}  // namespace

void RubberFruit::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_retrunspeed", _retrunspeed)("_outSize", _outSize)("_leastTime", _leastTime);
    f("_lines", _lines);
}

void RubberFruit::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    Object &left = *_playerRoot->tranHandLeft, &right = *_playerRoot->tranHandRight;
    _punches = {Punch{_rigidbody, left.get<Body>(), _joint, _lines.at(0)},
                Punch{_second->get<Body>(), right.get<Body>(), _rightJoint, _lines.at(1)}};
    for (const Punch& punch : _punches) punch.arm->stretch(punch.hand->object(), punch.fist->object());
}

void RubberFruit::SetWeaponColor(Color color, int) {
    for (const Ref<Rope>& arm : _lines)
        arm->object().get<Line>()->startColor = arm->object().get<Line>()->endColor = paintOf(color);
}

void RubberFruit::OnSkillStep() {
    bool back = _curTime < _stateTime - _leastTime;
    for (const Punch& punch : _punches) back &= ThrowPaunch(punch);
    if (back) EndSkill();
}

bool RubberFruit::ThrowPaunch(const Punch& punch) const {
    const Vec2 way = punch.hand->position() - punch.fist->position();
    punch.fist->addForce(way * (_retrunspeed * way.length() / stretched));
    return way.length() < caughtWithin;
}

void RubberFruit::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    const float size = active ? _outSize : 1;
    for (const Punch& punch : _punches) {
        if (!punch.fist) continue;  // he has only just got them
        punch.fist->object().setLocalScale({size, size, 1});
        punch.fist->setConstraints(active ? Freeze::rotation : Freeze::none);
        punch.joint->setEnabled(!active);
        punch.arm->object().show(active);
        if (!active) continue;
        punch.fist->object().pointRight(_fireDir);
        punch.fist->setVelocity(_fireDir.normalized() * _speed);
    }
}

}  // namespace Game
