#pragma once
#include "engine/prelude.h"

// The weapons and suits of a wheel, side by side. Those that the player has are ticked.
class TurnTablePrizes : public Component {
public:
    void describe(Fields& f) override { f("_tableID", _tableID)("_cell", _cell); }
    void created() override;

private:
    void fill();

    int _tableID = 1;
    Ref<Object> _cell;  // template of a LevelPassSubItem
};
