#include "match/weapons/SolidWhenFree.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/CollisionWeapon.h"

#include <algorithm>
#include <utility>

namespace Game {

namespace {
const Registered<SolidWhenFree> registered("SolidWhenFree");
}

void SolidWhenFree::pass() {
    if (_layer >= 0 && object().layer() != _layer) return;  // it does already
    _layer = object().layer();
    object().setLayer(the<Layers>().number("passing"));
}

void SolidWhenFree::yield() {
    setYielding(true);
}

void SolidWhenFree::keepYielding() {
    setYielding(true);
    _yields = false;
}

void SolidWhenFree::setYielding(bool yielding) {
    _yields = yielding;
    for (Collider* own : object().all<Collider>()) own->setYielding(yielding);
}

void SolidWhenFree::step() {
    if (_yields && !isSomebodyInside(object().layer(), true)) setYielding(false);
    if (_layer >= 0 && !isSomebodyInside(_layer, false)) stopPassing();
}

void SolidWhenFree::stopPassing() {
    if (_layer >= 0) object().setLayer(std::exchange(_layer, -1));
}

bool SolidWhenFree::isSomebodyInside(int layer, bool orWeapon) const {
    const auto isEnemy = [&](const Collider* other) {
        const Object& part = other->object();
        const bool counts = CollisionWeapon::zoneDamage(part, 1) > 0 || (orWeapon && part.hasTag("arme"));
        return counts && the<Layers>().meet(layer, part.layer());
    };
    for (const Collider* own : object().all<Collider>()) {
        const std::vector<Collider*> inside = the<Physics>().overlapping(*own);
        if (std::any_of(inside.begin(), inside.end(), isEnemy)) return true;
    }
    return false;
}

int solidLayer(const Object& weapon) {
    const SolidWhenFree* solid = weapon.get<SolidWhenFree>();
    return solid ? solid->layer() : weapon.layer();
}

}  // namespace Game
