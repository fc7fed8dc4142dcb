#include "weapons/parts/ThrowingWeapon.h"

#include "match/controls/Joystick.h"
#include "match/fighter/PlayerRoot.h"
#include "weapons/parts/LeavesWith.h"

namespace Game {

void ThrowingWeapon::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_objSkill", _objSkill)("_shootPower", _shootPower)("_alwaysFull", _alwaysFull)("_spin", _spin);
    f.operation("Throw", &ThrowingWeapon::Throw);
}

void ThrowingWeapon::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(*_objSkill);
    LeavesWith::tie(*_objSkill, _playerRoot->object());
}

void ThrowingWeapon::OnSkillStart() {
    const Vec2 push = _alwaysFull ? _fireDir.normalized() : _fireDir / Joystick::full;
    announce(&ThrowingWeapon::Throw, object().position2(), push * _shootPower);
}

void ThrowingWeapon::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active) _objSkill->hide();
}

void ThrowingWeapon::Throw(Vec2 from, Vec2 velocity) {
    _objSkill->hide();  // it begins anew
    _objSkill->setPosition(from);
    _objSkill->setRotation({});
    _objSkill->show();
    Body& body = *_objSkill->get<Body>();
    body.setVelocity(velocity);
    body.setAngularVelocity(velocity.x < 0 ? _spin : -_spin);
}

}  // namespace Game
