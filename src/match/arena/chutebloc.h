#pragma once
#include "match/arena/MapSubComponent.h"

// A piece of floor that crumbles away from the first touch on: a biscuit over a cup of cocoa. It gets smaller
// for nearly four seconds and is gone until the next round. Its full size is a scale of 4.
class chutebloc : public MapSubComponent {
public:
    void collisionEnter(const Collision& c) override;
    void step() override;
    void ResetMap() override;
    bool isOfGroup() const override { return true; }
    void Crumble();

private:
    void scaleTo(float size);

    float time = 0;  // what is left of it; 0 while nobody has touched it
};
