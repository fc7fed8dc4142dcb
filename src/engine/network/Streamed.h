#pragma once
#include "engine/object/Object.h"

#include <optional>
#include <vector>

namespace engine {

// The place of its object comes from the host. It stands on whatever only the host moves: the parts of a fighter, weapons, bullets,
// platforms, anywhere in an object that is on the network. Nothing else has to be done, and no code sends places.
//
// Other devices show what was a few steps ago, smoothly. Where something jumped on the host it jumps there too, and a call to a
// jumped or hidden object takes its place along, so that it never shows up where it was before. Its Body follows and still reports
// what it touches. Depth does not travel.
class Streamed : public Component {
public:
    void describe(Fields& f) override;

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
    void show(double step, double newest);  // the steps to show, and the last one that is known

private:
    struct Sample {
        double step;
        Pose pose;
    };
    bool waitsWhereShown(double step, double newest);
    void place(const Pose& from, const Pose& to, float part);

    bool _scales = false;  // its scale travels too
    bool _entered = false;
    std::vector<Sample> _known;  // the one that is shown now, and later ones
    Pose _placed;                // where the host has had it last
    uint32_t _timesHidden = 0;
    struct Move {
        Pose from, to;
        double until;  // step
    };
    std::optional<Move> _shownAnew;  // by a call, elsewhere; the host's places from there are still to come
};

}  // namespace engine
