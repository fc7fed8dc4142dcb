#include "match/fighter/Pied.h"

#include "engine/physics/Collider.h"
#include "match/fighter/IJumpPad.h"

namespace {
const Registered<Pied> registered("Pied");
constexpr float floorPush = 5.5f, padPush = 25;  // units a second
constexpr int freshTouch = 100;                  // steps

bool isGround(const Object& object) {
    return object.hasTag("sol") || object.hasTag("rebond");
}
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
    if (ground.hasTag("sol")) {
        jump.y = puissanceJump + floorPush;
    } else if (IJumpPad* pad = ground.get<IJumpPad>()) {
        jump.y = pad->push();
        pad->PlayEffect(object().position());
    } else {
        jump.y = padPush;
    }
    TimeControll = 0;
    haut = true;
    DirectionJoueur->SetColTime(freshTouch);
}

void Pied::collisionExit(const Collision& c) {
    haut = false;
    if (DirectionJoueur && isGround(c.otherObject())) DirectionJoueur->SetColTime(freshTouch);
}

void Pied::step() {
    if (haut) rg->moveBy(jump * Clock::step);
    if (++TimeControll > freshTouch) haut = false;
}
