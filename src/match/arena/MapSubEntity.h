#pragma once
#include "match/arena/MapSubComponent.h"

#include "engine/physics/Body.h"

#include <vector>

// Loose things that lie about on a map: crates, cherries. Fighters may push them anywhere; each round begins
// with them where they were at first.
class MapSubEntity : public MapSubComponent {
public:
    void describe(Fields& f) override { f("_trans", _trans); }
    void created() override;
    void ResetMap() override;

private:
    std::vector<Ref<Object>> _trans;
    std::vector<Vec2> _initPosition;  // below their parents
    std::vector<Vec3> _initRotates;   // degrees
    std::vector<Ref<Body>> _rigidbodys;
};
