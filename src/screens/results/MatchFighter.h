#pragma once
#include "engine/prelude.h"

class PlayerSpine;

// Makes the page's fighter on its object look like one of the running match, each time he is shown.
class MatchFighter : public Component {
public:
    void describe(Fields& f) override { f("fighter", _fighter)("move", _move)("loops", _loops); }
    void enabled() override;

    static void dress(PlayerSpine& doll, size_t fighter);
    static Color colorOf(size_t fighter);

private:
    int _fighter = 0;
    std::string _move;  // what he does then; else he stands
    bool _loops = false;
};
