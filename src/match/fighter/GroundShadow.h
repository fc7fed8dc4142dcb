#pragma once
#include "engine/draw/Drawn.h"
#include "engine/prelude.h"

// The soft shadow on the ground below its object: the higher up, the paler.
class GroundShadow : public Drawn {
public:
    void describe(Fields& f) override;
    void drawEdge(Painter& painter) override;  // under all of the fighter, his paper edge too
    void draw(Painter&) override {}

private:
    const Picture* _picture = nullptr;
    float _strength = 0.22f;  // its opacity on the ground
};
