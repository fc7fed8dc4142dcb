#include "engine/physics/OverlapScan.h"

#include "engine/physics/ColliderState.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Fixtures.h"
#include "engine/physics/Presence.h"
#include "engine/physics/Simulation.h"

#include <algorithm>

namespace engine {

void OverlapScan::add(Presence& changed) {
    if (!std::exchange(changed.scanned, true)) _changed.push_back(&changed);
}

void OverlapScan::forget(Presence& presence) {
    if (std::exchange(presence.scanned, false)) std::erase(_changed, &presence);
}

void OverlapScan::run() {
    for (Presence* p : _changed) {
        p->scanned = false;
        if (p->raw && !p->isDynamic())
            for (Collider* c : p->carried) scan(*c);
    }
    _changed.clear();
}

bool OverlapScan::concerns(const b2Fixture& own, const b2Fixture& other) const {
    const b2Body &a = *own.GetBody(), &b = *other.GetBody();
    if (&a == &b || b.GetType() == b2_dynamicBody) return false;
    const bool trigger = own.IsSensor() || other.IsSensor();
    if (!trigger && a.GetType() == b2_staticBody && b.GetType() == b2_staticBody) return false;
    return _simulation.contacts.meet(own, other) && !joinedApart(a, b);
}

void OverlapScan::scan(Collider& collider) {
    _found.clear();
    for (b2Fixture* own : collider.state().fixtures)
        eachNear(_simulation.world, boundsOf(*own, own->GetBody()->GetTransform()), [&](b2Fixture& other) {
            if (concerns(*own, other) && overlap(*own, other))
                _found.push_back({&colliderOf(other), own, &other});
        });
    std::stable_sort(_found.begin(), _found.end(), [](const Found& a, const Found& b) {
        return a.other->state().number < b.other->state().number;
    });

    Contacts& contacts = _simulation.contacts;
    for (TouchingPair* t : collider.state().touches) {
        const bool still = std::any_of(_found.begin(), _found.end(),
                                       [&](const Found& f) { return f.other == &t->other(collider); });
        if (!t->scanned || still) continue;
        t->scanned = false;
        contacts.changed(*t);
    }
    for (const Found& f : _found) {
        TouchingPair& t = contacts.touch(collider, *f.other);
        if (t.scanned && t.scannedTime != contacts.time()) continue;
        const bool ownFirst = t.first == &collider;
        if (!t.scanned) {
            t.scanned = true;
            t.scannedTime = contacts.time();
            const Vec2 velocity = vec(f.other->state().carrier->speed() - collider.state().carrier->speed());
            contacts.begin(t, ownFirst ? velocity : -velocity);
        }
        if (t.trigger || t.pointsTime != contacts.time()) continue;
        b2WorldManifold points;
        const int count =
            ownFirst ? touchPoints(*f.own, *f.others, points) : touchPoints(*f.others, *f.own, points);
        for (int i = 0; i < count; ++i) t.points.push_back(vec(points.points[i]));
    }
}

}  // namespace engine
