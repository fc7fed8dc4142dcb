#pragma once
#include "engine/prelude.h"

// Makes its object trail another one: each step closes a part of the gap.
class suiveur : public Component {
public:
    void describe(Fields& f) override { f("Joueur", Joueur)("delay", delay)("speed", speed); }
    void step() override;

    Ref<Object> Joueur;  // whom it follows
    float delay = 0;     // how far above him it stays
    float speed = 0;     // the part of the gap that it closes in a second
};
