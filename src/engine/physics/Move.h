#pragma once
#include <box2d/b2_math.h>

class b2Body;

namespace engine {

// What the coming step has to bring a body to: the place and angle that were asked for, or where game code
// has put something that isn't dynamic, so that it pushes what is in between. The last request wins.
class Move {
public:
    void to(b2Vec2 position) { _moving = true, _target = position; }
    void turnTo(float angle) { _turning = true, _angle = angle; }
    // Game code has moved the body's object away from here.
    void sweepFrom(b2Vec2 position, float angle);

    b2Vec2 wayToGo(const b2Body& body) const;
    // The body was brought along with its group; `done`: that was what it had asked for.
    void wasShifted(bool done, b2Vec2 by);

    void start(b2Body& body, int frozen);          // bits of Freeze
    void steer(b2Body& body, float timeLeft);      // before every substep
    void end(b2Body& body);                        // gravity and drag are the caller's to restore
    b2Vec2 velocity() const { return _velocity; }  // of something that isn't dynamic, during its last move

private:
    void startSweep(b2Body& body);

    bool _moving = false, _turning = false;
    b2Vec2 _target{0, 0};
    float _angle = 0;
    int _frozen = 0;
    float _fastest = 0;  // the speed it began with
    bool _sweeping = false;
    b2Vec2 _from{0, 0};
    float _fromAngle = 0;
    b2Vec2 _velocity{0, 0}, _velocityBefore{0, 0};
    float _spinBefore = 0;
};

}  // namespace engine
