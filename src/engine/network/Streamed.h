#pragma once
#include "engine/object/Object.h"

namespace engine {

// The place of its object comes from the host. It stands on whatever only the host moves: the parts of a fighter, weapons, bullets,
// platforms, anywhere in an object that is on the network. Nothing else has to be done, and no code sends places.
//
// Other devices show what was a few steps ago, smoothly. Where something jumped on the host it jumps there too, and a call to a
// jumped or hidden object takes its place along, so that it never shows up where it was before. Its Body follows and still reports
// what it touches.
class Streamed : public Component {
public:
    void describe(Fields& f) override;

private:
    friend class Snapshots;
    bool _turns = true;    // its rotation counts too
    bool _scales = false;  // and its scale
    bool _smooth = true;   // else it stands where it was seen last
};

}  // namespace engine
