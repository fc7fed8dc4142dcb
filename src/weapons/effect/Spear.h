#pragma once
#include "weapons/parts/SummoningWeapon.h"

#include "engine/draw/Sprite.h"

namespace Game {

// More of its kind come up around its fighter, row after row. All have his colour.
class Spear : public SummoningWeapon {
public:
    void describe(Fields& f) override;
    void SetWeaponColor(Color color, int colorIndex) override;

private:
    void paintLikeItself(Object& candle) const;

    Ref<Sprite> _spearSpriteRenderer;  // what is coloured; on the others, the sprite of the same name
};

}  // namespace Game
