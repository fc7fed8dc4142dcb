#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Collider.h"

#include <vector>

class Equilibre;

// A coloured part of a fighter. It takes the colour of his player, goes limp with him when a weapon strikes
// it, and slips through other fighters for a while after touching them again and again, so that two of them
// never wedge into each other.
class skinad : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void step() override;
    void collisionEnter(const Collision& c) override;

    void SetColor(Color color);  // of the first picture on or below its object
    void SetEquilibreStun(float value);
    void CacheOriginalLayer() { _originalLayer = object().layer(); }
    void ResetLayer() { object().setLayer(_originalLayer); }
    void passUntilFree();  // through other fighters, until none is inside it any more

    bool Player1 = false;  // takes the colour of player 2, in spite of its name; player 1's without it
    int invincib = 0;      // counts touches; grows by 20 with each, falls by 1 a step
    int layer = 0;         // the own one, remembered at the first touch
    int Desactive = -5;    // steps until AIAllBody is hidden; below 0: never
    Ref<Object> AIAllBody;

private:
    void takeColor();
    void slipThrough();
    bool insideAnother() const;

    std::vector<Ref<Equilibre>> _equilibreList;  // the whole fighter's
    int _originalLayer = 0;
    float _shade = 1;  // below 1 for the limbs on his far side
};
