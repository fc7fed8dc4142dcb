#include "match/fighter/Pied.h"

#include "engine/physics/Collider.h"
#include "match/fighter/IJumpPad.h"
#include "match/fighter/standsOn.h"

#include <algorithm>

namespace {
const Registered<Pied> registered("Pied");
constexpr float floorPush = 5.5f, padPush = 25;  // units a second
constexpr int freshTouch = IPlayerDirection::freshTouch;
constexpr int throwing = 2;  // steps
}  // namespace

void Pied::describe(Fields& f) {
    f("rg", rg)("jump", jump)("puissanceJump", puissanceJump)("playerDirectionParent", playerDirectionParent);
}

void Pied::created() {
    if (playerDirectionParent) DirectionJoueur = playerDirectionParent->get<IPlayerDirection>();
}

void Pied::collisionEnter(const Collision& c) {
    const Object& ground = c.otherObject();
    if (!DirectionJoueur || !isGround(ground)) return;
    DirectionJoueur->SetColTime(freshTouch);
    if (_throws > 0) return;
    const bool isFloor = ground.hasTag("sol");
    IJumpPad* pad = isFloor ? nullptr : ground.get<IJumpPad>();
    const float push = isFloor ? puissanceJump + floorPush : pad ? pad->push() : padPush;
    if (push == 0) return;
    if (pad) {
        pad->PlayEffect(object().position());
        _throws = throwing;
    }
    // A big head is heavy, and would throw him more than twice as high.
    jump.y = pad ? push / std::max(1.0f, rg->object().localScale().y) : push;
    TimeControll = 0;
    haut = true;
}

void Pied::collisionExit(const Collision& c) {
    haut = _throws > 0;
    if (DirectionJoueur && isGround(c.otherObject())) DirectionJoueur->SetColTime(freshTouch);
}

void Pied::step() {
    if (haut) rg->moveBy(jump * Clock::step);
    if (++TimeControll > freshTouch || (_throws > 0 && --_throws == 0)) haut = false;
}
