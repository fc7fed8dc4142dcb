#pragma once
#include "engine/object/Object.h"

#include <vector>

namespace engine {

// The place of its object comes from the host. It stands on whatever only the host moves: the parts of a
// fighter, weapons, bullets, platforms, anywhere in an object that is on the network. Nothing else has to be
// done, and no code sends places.
//
// Other devices show what was a few steps ago, smoothly. Where something jumped on the host it jumps there
// too. A call to a jumped or hidden object takes its place along, and what a call shows stays where that puts
// it until later places arrive, so nothing ever shows up where it was before. Its Body follows and still
// reports what it touches. Depth does not travel.
class Streamed : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;

    // ---- for the network
    struct Pose {  // as it travels
        int16_t x = 0, y = 0, scaleX = 0, scaleY = 0;
        uint16_t turn = 0;
        bool operator==(const Pose&) const = default;
    };
    bool enter();  // false when it already belongs to an object on the network
    void leave() { _entered = false; }
    bool scales() const { return _scales; }
    Pose pose() const;
    static float distance(const Pose& a, const Pose& b);

    Pose sent;           // on the host
    long changedAt = 0;  // step

    void arrive(double step, const Pose& pose);  // on other devices
    void jump(double step, const Pose& pose);
    void show(double step);

private:
    struct Sample {
        double step;
        Pose pose;
    };
    void place(const Pose& from, const Pose& to, float part);

    bool _scales = false;  // its scale travels too
    bool _entered = false;
    std::vector<Sample> _known;  // the one that is shown now, and later ones
    long _hiddenUntil = -1;      // step of the host; places up to then don't count
};

}  // namespace engine
