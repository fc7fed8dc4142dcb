#include "engine/network/Streamed.h"

#include "engine/network/Network.h"
#include "engine/network/Snapshots.h"
#include "engine/physics/Body.h"
#include "engine/time/Clock.h"

namespace engine {

namespace {

const Registered<Streamed> registered("Streamed");

constexpr float fineness = 256;   // of a unit
constexpr float fastest = 3;      // units in a step; what is farther away has jumped
constexpr double longestWay = 4;  // steps; who is not heard of for longer has been at rest
constexpr size_t mostKnown = 100;

int16_t packed(float v) {
    return static_cast<int16_t>(std::lround(std::clamp(v * fineness, -32767.0f, 32767.0f)));
}

}  // namespace

void Streamed::describe(Fields& f) {
    f("scales", _scales);
}

bool Streamed::enter() {
    if (std::exchange(_entered, true)) return false;
    _known.clear();
    _hiddenUntil = -1;
    Body* body = object().get<Body>();
    if (body && !the<Network>().serverActive()) body->setStreamed(true);
    return true;
}

// On the others a call has shown it, and where it was before that no longer counts. So on the host its place
// is news, even the same one.
void Streamed::enabled() {
    if (!_entered) return;
    changedAt = the<Clock>().steps();
    if (the<Network>().serverActive()) return;
    _hiddenUntil = the<Network>().snapshots().beforeCall();
    std::erase_if(_known, [this](const Sample& s) { return s.step <= static_cast<double>(_hiddenUntil); });
}

Streamed::Pose Streamed::pose() const {
    const Vec2 place = object().position2();
    const Vec3 scale = _scales ? object().localScale() : Vec3();
    const float turn = object().degrees() / 360;
    return {packed(place.x), packed(place.y), packed(scale.x), packed(scale.y),
            static_cast<uint16_t>(std::lround((turn - std::floor(turn)) * 65536))};
}

float Streamed::distance(const Pose& a, const Pose& b) {
    return std::hypot(static_cast<float>(a.x - b.x), static_cast<float>(a.y - b.y)) / fineness;
}

// ---- on devices that are told

void Streamed::arrive(double step, const Pose& pose) {
    if (step <= static_cast<double>(_hiddenUntil)) return;
    const double late = _known.empty() ? -1 : _known.back().step - step;
    if (late >= 0 && late < mostKnown) return;
    if (late >= 0 || _known.size() == mostKnown) _known.clear();
    _known.push_back({step, pose});
}

void Streamed::jump(double step, const Pose& pose) {
    _known = {{step, pose}};
    place(pose, pose, 0);
}

void Streamed::show(double step) {
    while (_known.size() > 1 && _known[1].step <= step) _known.erase(_known.begin());
    if (_known.empty()) return;
    const Sample& from = _known[0];
    if (_known.size() == 1 || from.step > step) return place(from.pose, from.pose, 0);
    const Sample& to = _known[1];
    const double start = std::max(from.step, to.step - longestWay);
    const double way = to.step - start;
    const bool jumps = distance(from.pose, to.pose) > fastest * way;
    place(from.pose, to.pose, jumps ? 0 : static_cast<float>(std::max(0.0, (step - start) / way)));
}

void Streamed::place(const Pose& from, const Pose& to, float part) {
    const auto between = [part](int16_t a, int16_t b) {
        return mix(static_cast<float>(a), static_cast<float>(b), part) / fineness;
    };
    object().setPosition(Vec2(between(from.x, to.x), between(from.y, to.y)));
    const auto way = static_cast<int16_t>(to.turn - from.turn);  // the shorter one
    object().setDegrees((static_cast<float>(from.turn) + static_cast<float>(way) * part) * 360 / 65536);
    if (_scales)
        object().setLocalScale(
            {between(from.scaleX, to.scaleX), between(from.scaleY, to.scaleY), object().localScale().z});
}

}  // namespace engine
