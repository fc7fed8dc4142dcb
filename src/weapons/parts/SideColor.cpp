#include "engine/draw/Particles.h"
#include "engine/object/Layers.h"
#include "match/weapons/NewWeaponManager.h"

namespace Game {

namespace {

// Tells whose something is: its particles have one colour for each side, found by the weapon layer or bullet
// layer that it lies on.
class SideColor : public Component {
public:
    void describe(Fields& f) override { f("colors", _colors); }
    void frame() override {
        const int own = object().layer();
        for (size_t side = 0; side < _colors.size(); ++side) {
            const int weapons = the<Layers>().number(side == 0 ? "arme" : "arme" + std::to_string(side + 1));
            if (own == weapons || own == NewWeaponManager::GetBulletLayer(weapons))
                object().get<Particles>()->startColor = _colors[side];
        }
    }

private:
    std::vector<Color> _colors;
};
const Registered<SideColor> registered("SideColor");

}  // namespace

}  // namespace Game
