#pragma once
#include "engine/prelude.h"

namespace Game {

// For what comes back to a hand, or appears where somebody may stand: from `pass` on it goes through
// fighters, but not through the floor, until nobody is inside it any more. Something solid that appears
// inside a fighter gets stuck in him and tears him apart.
class SolidWhenFree : public Component {
public:
    void step() override;
    void pass();  // and lies on the layer that it has now when it is free
    // The same, but whoever is inside is hit by it. Weapons count, too, or hands would lose them.
    void yield();
    void keepYielding();  // even when it is free, until it is told otherwise
    void stopPassing();   // at once, whoever is inside
    int layer() const { return _layer < 0 ? object().layer() : _layer; }  // when it is free

private:
    bool isSomebodyInside(int layer, bool orWeapon) const;
    void setYielding(bool yielding);
    bool _yields = false;
    int _layer = -1;  // below 0 while it is solid
};

// The layer that tells whose weapon it is, also while it passes through somebody.
int solidLayer(const Object& weapon);

}  // namespace Game
