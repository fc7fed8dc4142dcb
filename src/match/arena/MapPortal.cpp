#include "match/arena/MapPortal.h"

#include "engine/draw/Particles.h"
#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/carry.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/WeaponHit.h"

#include <algorithm>

namespace {

const Registered<MapPortal> registered("MapPortal");

bool isBody(const Object& part) {
    const Layers& layers = the<Layers>();
    const uint32_t bodies =
        layers.mask("body1") | layers.mask("body2") | layers.mask("body3") | layers.mask("body4");
    return layers.mask(part.layer()) & bodies;
}

// Who holds on to him comes along, and may hang lower than he stands: they come out so high that nobody is in
// the floor.
Vec2 aboveFloor(const Body& hips, Vec2 place) {
    float lift = 0;
    for (const Body* part : hips.group()) {
        const Collider* solid = part->object().get<Collider>();
        if (!solid || !isPartOfFighter(part->object())) continue;
        const Vec2 sole = place + solid->center() - hips.position() - Vec2(0, solid->size().y / 2);
        if (sole.y > place.y) continue;
        const RayHit floor =
            the<Physics>().ray({sole.x, place.y}, {0, -1}, place.y - sole.y, the<Layers>().mask("map"));
        if (floor) lift = std::max(lift, floor.point.y - sole.y);
    }
    return place + Vec2(0, lift);
}

// On a weapon that comes through a door with its fighter, until it is free of whoever stands there. Solid at
// once it would shoot one of them away.
class ComesThrough : public Game::SolidWhenFree {
public:
    void step() override {
        SolidWhenFree::step();
        if (object().layer() == layer()) destroy();
    }
};
const Registered<ComesThrough> comesThrough("ComesThrough");

void passWithWeapon(const PlayerRoot& fighter) {
    for (const Collider* part : fighter.object().allBelow<Collider>())
        if (Object& held = part->object(); held.hasTag("arme") && !held.get<Game::SolidWhenFree>())
            held.add<ComesThrough>();
    Game::passUntilFree(fighter);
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
    Game::carryTo(*fighter, aboveFloor(*fighter->corpsDeAutreStick, AutrePortal->object().position2()));
    passWithWeapon(*fighter);
    announce(&MapPortal::PlayPassage);
}

void MapPortal::PlayPassage() {
    for (const MapPortal* door : {this, AutrePortal.get()}) door->_effect->play();
    the<Sounds>().play(PowerAbility1, object().position2());
}
