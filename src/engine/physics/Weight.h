#pragma once

class b2Body;
class b2Joint;

namespace engine {

// Gives a dynamic body its mass, spread as its shapes tell: `mass`, or what they weigh when that is 0. The
// library forgets it whenever a shape, the type or the freezing changes, so it has to be given again then.
// Answers whether the centre has moved.
bool weigh(b2Body& body, float mass);

// Holds the frozen axes of a body. The library can only freeze rotation; places are held by a joint to the
// world, so that the body can still be hit, and its own joints hold. Whoever moves the body elsewhere has to
// set it again.
class Pin {
public:
    void set(b2Body& body, b2Body& ground, int frozen);  // bits of Freeze; drops what was there
    void forget() { _joint = nullptr; }                  // it went with the body

private:
    b2Joint* _joint = nullptr;
};

}  // namespace engine
