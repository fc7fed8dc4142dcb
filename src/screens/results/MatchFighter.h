#pragma once
#include "engine/prelude.h"

class PlayerSpine;

// Makes the page's fighter on its object look like one of the running match, each time he is shown.
class MatchFighter : public Component {
public:
    void describe(Fields& f) override { f("fighter", _fighter); }
    void enabled() override;

    static Color dress(PlayerSpine& doll, size_t fighter);  // answers his colour

private:
    int _fighter = 0;
};
