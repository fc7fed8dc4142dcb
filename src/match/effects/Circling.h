#pragma once
#include "engine/prelude.h"

// Lets the pictures below its object go round something, like stars round a dizzy head: now before it, now
// behind. They stay upright whichever way the head hangs.
class Circling : public Component {
public:
    void describe(Fields& f) override;
    void frame() override;

private:
    Vec2 _radius{0.5f, 0.15f};
    float _speed = 270;             // degrees a second
    int _before = 45, _behind = 5;  // drawing orders
    float _turned = 0;
};
