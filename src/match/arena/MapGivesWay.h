#pragma once
#include "match/weapons/SolidWhenFree.h"

// For what moves on a map whatever is in its way: once it squeezes a fighter so hard that a hinge of his opens, it passes through him.
// Otherwise it would tear him apart.
class MapGivesWay : public Game::SolidWhenFree {
public:
    void step() override;
};
