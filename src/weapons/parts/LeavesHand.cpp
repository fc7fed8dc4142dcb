#include "weapons/parts/LeavesHand.h"

#include "engine/physics/Collider.h"
#include "weapons/parts/Tether.h"
#include "weapons/parts/lieAsBullet.h"

#include <utility>

namespace Game {

namespace {
const Registered<LeavesHand> registered("LeavesHand");
}

void LeavesHand::describe(Fields& f) {
    f("_joints", _joints)("_mass", _mass)("_drag", _drag)("_gravityScale", _gravityScale);
    f("_turns", _turns)("_passes", _passes);
}

void LeavesHand::created() {
    _grip = object().localRotation();
    if (_joints.empty()) _joints.emplace_back(object().get<AnchoredJoint>());
}

void LeavesHand::letGo() {
    if (!_inHand) _inHand = weight();
    become({_mass.value_or(_inHand->mass), _drag.value_or(_inHand->drag),
            _gravityScale.value_or(_inHand->gravityScale)});
    if (!_turns) body().setConstraints(Freeze::rotation);
    setPassing(_passes);
    lieOut(true);
    hold(false);
}

// It may hang on the floor.
void LeavesHand::throwAlong(Vec2 aim, float speed) {
    letGo();
    object().pointRight(aim);
    body().setVelocity(aim.normalized() * speed);
}

void LeavesHand::takeBack() {
    if (!_inHand) return;
    comeToRest();
    hold(true);
}

// Its hinges close last, or they would drag its fighter to where it was.
void LeavesHand::putBack(Vec2 place) {
    comeToRest();
    body().teleport(place, (hand().object().rotation() * _grip).degrees());
    hold(true);
}

void LeavesHand::comeToRest() {
    lieOut(false);
    if (_inHand) become(*std::exchange(_inHand, std::nullopt));
    setPassing(false);
    body().setType(BodyType::dynamic);
    body().setVelocity({});
    if (_turns) body().setAngularVelocity(0);
    else body().setConstraints(Freeze::none);
}

LeavesHand::Weight LeavesHand::weight() const {
    const Body& own = body();
    return {own.mass(), own.drag(), own.gravityScale()};
}

void LeavesHand::become(const Weight& weight) {
    body().setMass(weight.mass);
    body().setDrag(weight.drag);
    body().setGravityScale(weight.gravityScale);
}

void LeavesHand::setPassing(bool passes) {
    for (Collider* own : object().all<Collider>()) own->setTrigger(passes);
}

void LeavesHand::lieOut(bool out) {
    if (Tether* band = object().get<Tether>()) out ? band->letOut(hand()) : band->takeIn();
    else lieAsBullet(object(), out);
}

void LeavesHand::hold(bool held) {
    for (const Ref<AnchoredJoint>& joint : _joints) joint->setEnabled(held);
}

}  // namespace Game
