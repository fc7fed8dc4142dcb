#pragma once
#include "engine/base/Event.h"
#include "engine/base/Random.h"
#include "engine/draw/Drawn.h"

namespace engine {

// Many small pictures that fly, turn and fade: sparks, dust, confetti, flames. Particles on objects below
// belong to the same effect: they play and stop with it, and it is over when all are. An effect that is
// hidden loses its particles; shown again, it starts anew. Pairs of numbers are the least and the most; each
// particle gets its own. Works in the scene and in a widget canvas; lengths are units of what it lies in. Its
// numbers may be changed while it plays.
class Particles : public Drawn {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override;
    void frame() override;
    void drawEdge(Painter& painter) override;
    void draw(Painter& painter) override;

    void play();  // from its beginning; while particles still come, nothing changes
    void stop();  // no new particles; those in the air live out
    void emit(int count);
    bool isStopped() const;  // nothing comes, and nothing is in the air any more
    // Once for each time it was played, when it has stopped; never for being hidden.
    Event<> stopped;

    // ---- when they come
    bool playWhenShown = true;
    bool looping = false;
    float duration = 1;     // seconds in which particles come
    float rate = 0;         // so many a second
    int burst = 0;          // so many at once, at the beginning
    bool unscaled = false;  // goes on while the game's clock stands still

    // ---- where they come from, and how they fly
    Vec2 area;              // half the width and height of the box they start in
    float angle = 90;       // degrees; 90 is up
    float spread = 360;     // degrees around it
    Vec2 speed{1, 1};       // units a second
    Vec2 acceleration;      // (0, -10) falls
    float drag = 0;         // part of the speed lost in a second, 5 stops quickly
    bool ownSpace = false;  // they move along with the object, in place of staying behind

    // ---- how they look
    const Picture* picture = nullptr;
    Vec2 lifetime{1, 1};        // seconds; "life" in templates
    Vec2 size{1, 1};            // times the picture's
    float growth = 1;           // their size at the end, as a part of that at the start
    std::vector<float> sizes;   // over their life, evenly spread; multiplied with the two above
    float edge = 0;             // width of their sticker edge, at size 1
    Vec2 turned;                // degrees at the start
    Vec2 spin;                  // degrees a second
    bool pointed = false;       // turned to where they fly
    Color startColor;           // of those that come from now on
    float pale = 0;             // how much of it is paper
    std::vector<Color> colors;  // over their life, evenly spread; multiplied with the start colour

private:
    struct Particle {
        Vec2 from, velocity;
        float age, life, size, turned, spin;
        Color color;
    };
    void begin();
    void come(float seconds);
    void add(Vec2 shift, float age, float side);  // side: 0 to 1 across the spread
    void paint(Painter& painter, bool edges) const;

    std::vector<Particle> _particles;
    bool _playing = false, _reported = true, _begins = false;
    float _time = 0, _due = 0;  // seconds since the beginning; part of the next particle
    Vec2 _before;               // where it was in the last frame
};

}  // namespace engine
