#pragma once
#include <box2d/b2_math.h>
#include <vector>

namespace engine {

class Presence;

// Bodies that joints hold together, found from one of them. They are moved as one, pose and speeds kept.
class JointedGroup {
public:
    explicit JointedGroup(Presence& start);

    const std::vector<Presence*>& members() const { return _members; }
    bool contains(const Presence& one) const;
    float mass() const { return _mass; }
    bool isHeld() const { return _held; }  // by the world, or by something that does not give way
    void shift(b2Vec2 by);                 // at once, whatever is between

private:
    std::vector<Presence*> _members;
    float _mass = 0;
    bool _held = false;
};

}  // namespace engine
