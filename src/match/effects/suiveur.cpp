#include "match/effects/suiveur.h"

namespace {
const Registered<suiveur> registered("suiveur");
}

void suiveur::step() {
    const Vec2 gap = Joueur->position2() - object().position2() + Vec2(0, delay);
    object().move(gap * speed * Clock::step);
}
