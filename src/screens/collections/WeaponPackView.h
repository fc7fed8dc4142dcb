#pragma once
#include "screens/collections/PackView.h"

namespace Pack {

// A board of weapons. In duels for fun one is picked; into ranked play and chapters all that are owned come
// along, and the board only shows them and the way to the others.
class WeaponPackView : public PackView {
public:
    void describe(Fields& f) override;
    void created() override;
    void precheckSelectedWeapon() { closeBoard(); }  // ranked play was refused for want of weapons

    BoundEvent<> closeBoard;

protected:
    PackItemType type() const override { return PackItemType::Weapon; }
    bool isChoice() const override;
    int pool() const override;
    int stored() const override;
    RedDot& redDot() const override;
};

}  // namespace Pack
