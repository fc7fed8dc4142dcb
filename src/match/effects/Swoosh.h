#pragma once
#include "engine/prelude.h"

#include "engine/draw/Drawn.h"

#include <deque>

// The white arc behind the tip of something that is swung fast. Its object is the grip and points to the
// right; the tip is where its pictures end. Being carried along makes none.
class Swoosh : public Drawn {
public:
    void describe(Fields& f) override;
    void disabled() override { _way.clear(); }
    void lateFrame() override;
    void draw(Painter& painter) override;

private:
    struct Moment {
        Vec2 grip, reach;  // from the grip to the tip
        float strength;    // 0 to 1
        double second;
    };
    float length() const;
    Moment between(const Moment& a, const Moment& b, float part) const;

    Color _color;
    float _leastSpeed = 6;    // of the tip around the grip, in units a second
    float _life = 0.2f;       // seconds
    float _width = 0.6f;      // at the weapon, as a part of its length
    std::deque<Moment> _way;  // the oldest first
};
