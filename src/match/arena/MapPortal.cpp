#include "match/arena/MapPortal.h"

#include "engine/draw/Particles.h"
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/carry.h"
#include "match/weapons/WeaponHit.h"

namespace {

const Registered<MapPortal> registered("MapPortal");

bool isBody(const Object& part) {
    const Layers& layers = the<Layers>();
    const uint32_t bodies =
        layers.mask("body1") | layers.mask("body2") | layers.mask("body3") | layers.mask("body4");
    return layers.mask(part.layer()) & bodies;
}

}  // namespace

void MapPortal::describe(Fields& f) {
    f("AutrePortal", AutrePortal)("portalCDTime", portalCDTime)("PowerAbility1", PowerAbility1);
    f("_effect", _effect).operation("PlayPassage", &MapPortal::PlayPassage);
}

void MapPortal::step() {
    if (TimeRecup > 0) --TimeRecup;
}

void MapPortal::triggerEnter(Collider& other) {
    if (!decides() || TimeRecup != 0 || !isBody(other.object())) return;
    const PlayerRoot* fighter = other.object().getAbove<PlayerRoot>();
    if (!fighter) return;
    TimeRecup = AutrePortal->TimeRecup = portalCDTime;
    Game::carryTo(*fighter, AutrePortal->object().position2());
    Game::passUntilFree(*fighter);
    announce(&MapPortal::PlayPassage);
}

void MapPortal::PlayPassage() {
    for (const MapPortal* door : {this, AutrePortal.get()}) door->_effect->play();
    the<Sounds>().play(PowerAbility1, object().position2());
}
