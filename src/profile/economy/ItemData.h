#pragma once
#include "engine/prelude.h"

namespace engine {
class Picture;
}

namespace Item {

// Something that a player gets, as dialogs show it: an item, a weapon, a skin or trophies. Also a row of the
// item table.
struct ItemData {
    int id = 0;
    const Picture* icon = nullptr;
    std::string name;
    int quality = 0;   // 0 to 5
    int saleGold = 0;  // how many; 0: not shown
    std::string desc;

    void describe(Fields& f) {  // the icon goes by the id
        f("id", id)("name", name)("quality", quality)("saleGold", saleGold)("desc", desc);
    }
};

}  // namespace Item
