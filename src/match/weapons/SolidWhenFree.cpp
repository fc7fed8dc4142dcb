#include "match/weapons/SolidWhenFree.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/CollisionWeapon.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<SolidWhenFree> registered("SolidWhenFree");
}

void SolidWhenFree::pass() {
    if (_layer >= 0 && object().layer() != _layer) return;  // it does already
    _layer = object().layer();
    object().setLayer(the<Layers>().number("passing"));
}

void SolidWhenFree::step() {
    if (_layer < 0 || isSomebodyInside()) return;
    object().setLayer(_layer);
    _layer = -1;
}

bool SolidWhenFree::isSomebodyInside() const {
    const auto isEnemy = [this](const Collider* other) {
        const Object& part = other->object();
        return CollisionWeapon::zoneDamage(part, 1) > 0 && the<Layers>().meet(_layer, part.layer());
    };
    for (const Collider* own : object().all<Collider>()) {
        const std::vector<Collider*> inside = the<Physics>().overlapping(*own);
        if (std::any_of(inside.begin(), inside.end(), isEnemy)) return true;
    }
    return false;
}

}  // namespace Game
