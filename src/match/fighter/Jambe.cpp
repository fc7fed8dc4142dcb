#include "match/fighter/Jambe.h"

namespace {
const Registered<Jambe> registered("Jambe");
constexpr float changeOver = 45;  // degrees
}  // namespace

void Jambe::describe(Fields& f) {
    f("jambe2", jambe2)("pied", pied)("DirectionBras", DirectionBras)("rb", rb);
    f("state", state)("revSpeed", revSpeed)("WeaponMoove", WeaponMoove);
}

void Jambe::created() {
    BrasMove = DirectionBras->get<IPlayerDirection>();
    autrejambe = jambe2->get<Jambe>();
    _piedHingeJoint2D = pied->get<HingeJoint>();
    _selfHingeJoint2D = object().get<HingeJoint>();
}

void Jambe::step() {
    anglejambe = _selfHingeJoint2D->angle();
    rb->turnBy(revSpeed * direction * Clock::step);
    const float x = BrasMove->GetDirectionX();
    limitKnee(x);
    if (state == 1 || state == 2) swing(state, x);
}

// Walking, the knee bends backwards only; standing, each leg keeps to its own side.
void Jambe::limitKnee(float x) {
    if (x > 0.1f || WeaponMoove.x > 0.1f) _piedHingeJoint2D->setLimits({0, 90});
    else if (x < -0.1f || WeaponMoove.x < -0.1f) _piedHingeJoint2D->setLimits({-90, 0});
    else if (x == 0 && WeaponMoove.x == 0 && state == 1) _piedHingeJoint2D->setLimits({-40, 0});
    else if (x == 0 && WeaponMoove.x == 0 && state == 2) _piedHingeJoint2D->setLimits({0, 40});
}

void Jambe::swing(int towards, float x) {
    const int back = 3 - towards;
    const float side = towards == 1 ? 1.0f : -1.0f;
    direction = -side;
    ++time;
    // Nothing has moved yet in this step, so the angle still reads as above. Two legs that swing the same way
    // are parted here.
    if (time >= 3 && autrejambe->state == towards) {
        const bool turnsBack = (_selfHingeJoint2D->angle() - anglejambe) * side > 0;
        state = turnsBack ? back : towards;
        autrejambe->state = turnsBack ? towards : back;
    }
    const bool walks = std::abs(x) > 0.4f || std::abs(WeaponMoove.x) > 0.4f;
    if (walks && _selfHingeJoint2D->angle() * side > changeOver &&
        autrejambe->anglejambe * side < -changeOver) {
        state = back;
        time = 0;
    }
}
