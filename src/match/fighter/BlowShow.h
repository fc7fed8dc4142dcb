#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "engine/sound/Sound.h"
#include "match/effects/RepeatedEffect.h"

#include <optional>

class barre;

// Shows that a fighter has lost health, whatever took it: a star where he was struck, the larger the more he
// lost, and a blow as heavy; his whole sticker flashes white. Losses that follow each other closely, as in a
// flame, are shown together.
class BlowShow : public Drawn {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void lateFrame() override;
    void destroyed() override { _star.destroy(); }
    void draw(Painter& painter) override;

    void struckAt(Vec2 place) { _struck = place; }  // for this frame
    bool isFlashing() const { return _sinceFlash < _flashTime; }

private:
    struct Blow {
        void describe(Fields& f) { f("upTo", upTo)("sound", sound); }
        float upTo = 1;  // the loss at which it is as loud as it can be
        const Sound* sound = nullptr;
    };
    void show(float loss);
    void sound(float loss, Vec2 place) const;

    Ref<barre> _health;
    Ref<Object> _middle;  // of the star, when nothing has touched him
    RepeatedEffect _star;
    float _fullLoss = 0.04f, _leastSize = 0.5f, _mostSize = 1.3f;  // the star's; its own at the full loss
    std::vector<Blow> _blows;                                      // the lightest first
    float _flashTime = 0.1f, _starsApart = 0.12f, _flashesApart = 0.34f;  // seconds

    std::optional<Vec2> _struck;
    float _lastHealth = 0, _unshown = 0;
    float _sinceStar = 100, _sinceFlash = 100;
};

// On each part of a fighter: tells his BlowShow where a weapon has touched it.
class BlowSpot : public Component {
public:
    void collisionEnter(const Collision& c) override;
};
