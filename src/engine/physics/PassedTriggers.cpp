#include "engine/physics/PassedTriggers.h"

#include "engine/physics/ColliderState.h"
#include "engine/physics/Fixtures.h"
#include "engine/physics/Presence.h"
#include "engine/physics/Simulation.h"

#include <algorithm>

namespace engine {

namespace {
constexpr float shortest = 0.01f;  // units; less than that hides nothing
}

void tellPassed(Presence& presence, const b2Transform& from) {
    const b2Transform to = presence.raw->GetTransform();
    if ((to.p - from.p).LengthSquared() < shortest * shortest) return;
    Contacts& contacts = presence.simulation.contacts;
    for (const b2Fixture* f = presence.raw->GetFixtureList(); f; f = f->GetNext()) {
        if (!f->IsSensor()) continue;
        const b2AABB start = boundsOf(*f, from), end = boundsOf(*f, to);
        const float size = std::min(start.GetExtents().x, start.GetExtents().y);
        const float length = (end.GetCenter() - start.GetCenter()).Length();
        const int places = static_cast<int>(std::min(length / std::max(size, 0.05f), 200.0f));
        b2AABB all = start;
        all.Combine(end);
        const float angle = from.q.GetAngle(), turn = std::remainder(to.q.GetAngle() - angle, 2 * b2_pi);
        eachNear(presence.simulation.world, all, [&](const b2Fixture& other) {
            if (other.GetBody() == f->GetBody() || !contacts.meet(*f, other)) return;
            for (int i = 1; i <= places; ++i) {  // the ends are found anyway
                const float part = static_cast<float>(i) / static_cast<float>(places + 1);
                const b2Transform at(from.p + part * (to.p - from.p), b2Rot(angle + part * turn));
                if (!overlap(*f, at, other)) continue;
                contacts.begin(contacts.touch(colliderOf(*f), colliderOf(other)), {0, 0});
                return;
            }
        });
    }
}

}  // namespace engine
