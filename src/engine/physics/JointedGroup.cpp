/*
 * Collects bodies by walking the joints outward from one, then moves them all by the same vector.
 * Bodies that aren't dynamic join the list but aren't walked through; they mark the group as held,
 * as does a joint to a body without a Presence.
 */
#include "engine/physics/JointedGroup.h"

#include "engine/physics/Presence.h"
#include "engine/physics/Simulation.h"

#include <algorithm>
#include <box2d/b2_body.h>
#include <box2d/b2_joint.h>

namespace engine {

JointedGroup::JointedGroup(Presence& start) {
    start.simulation.settle();  // or what code has moved would be put back
    if (!start.raw) return;
    const uint64_t search = ++start.simulation.groupSearches;
    const auto take = [&](Presence& p) {
        if (std::exchange(p.group, search) != search) _members.push_back(&p);
    };
    take(start);
    // By index, because take appends to the list while it is walked.
    for (size_t i = 0; i < _members.size(); ++i) {
        b2Body& body = *_members[i]->raw;
        _mass += body.GetMass();
        if (body.GetType() != b2_dynamicBody) {  // what hangs on the other side of it is a group of its own
            _held = true;
            continue;
        }
        for (const b2JointEdge* e = body.GetJointList(); e; e = e->next) {
            if (auto* other = reinterpret_cast<Presence*>(e->other->GetUserData().pointer)) take(*other);
            else _held = true;
        }
    }
}

// Asks the list and not the marks, which a later search overwrites.
bool JointedGroup::contains(const Presence& one) const {
    return std::find(_members.begin(), _members.end(), &one) != _members.end();
}

void JointedGroup::shift(b2Vec2 by) {
    if (_members.empty()) return;
    for (Presence* p : _members) p->put(p->raw->GetPosition() + by, p->raw->GetAngle());
    _members.front()->simulation.lead();
}

}  // namespace engine
