#include "weapons/classic/Networkdisemblr.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"

namespace {
const Registered<Networkdisemblr> registered("Networkdisemblr");
}

void Networkdisemblr::triggerEnter(Collider& other) {
    if (the<Clock>().seconds() < _bindsUntil) return;
    if (PlayerRoot* fighter = Game::struckFighter(other.object())) met(*fighter);
}

void Networkdisemblr::bind(PlayerRoot& fighter) {
    _bindsUntil = the<Clock>().seconds() + static_cast<double>(_bindTime);
    fighter.OnPalsy(_bindTime);
}
