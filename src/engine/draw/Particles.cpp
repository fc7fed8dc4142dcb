#include "engine/draw/Particles.h"

#include "engine/time/Clock.h"

#include <algorithm>

namespace engine {

namespace {

const Registered<Particles> registered("Particles");

constexpr float fastest = 180;  // units a second: nothing in a fight flies so quickly

// Effects have their own source of chance, so that what only looks good never changes how a fight ends.
struct Sparkle {
    Random random;
    float between(Vec2 range) { return range.x + (range.y - range.x) * random.part(); }
};

// Among values that are evenly spread over a life.
template <class T> T valueAt(const std::vector<T>& values, float part, T without) {
    if (values.empty()) return without;
    const float at = std::clamp(part, 0.0f, 1.0f) * static_cast<float>(values.size() - 1);
    const auto before = static_cast<size_t>(at);
    return mix(values[before], values[std::min(before + 1, values.size() - 1)],
               at - static_cast<float>(before));
}

}  // namespace

void Particles::describe(Fields& f) {
    Drawn::describe(f);
    f("playWhenShown", playWhenShown)("looping", looping)("duration", duration)("rate", rate)("burst", burst);
    f("unscaled", unscaled)("area", area)("angle", angle)("spread", spread)("speed", speed);
    f("acceleration", acceleration)("drag", drag)("ownSpace", ownSpace)("picture", picture)("life", lifetime);
    f("size", size)("growth", growth)("turned", turned)("spin", spin)("pointed", pointed);
    f("startColor", startColor)("pale", pale)("colors", colors)("sizes", sizes)("edge", edge);
    f.operation("Play", &Particles::play)
        .operation("Stop", &Particles::stop)
        .operation("Emit", &Particles::emit);
}

void Particles::enabled() {
    if (playWhenShown) begin();
}

void Particles::disabled() {
    _particles.clear();
    _playing = _begins = false;
    _reported = true;
}

void Particles::play() {
    for (Particles* p : object().allBelow<Particles>())
        if (p->counts() && !p->_playing) p->begin();
}

void Particles::stop() {
    for (Particles* p : object().allBelow<Particles>()) p->_playing = false;
}

bool Particles::isStopped() const {
    const std::vector<Particles*> all = object().allBelow<Particles>();
    return std::all_of(all.begin(), all.end(),
                       [](const Particles* p) { return !p->_playing && p->_particles.empty(); });
}

// Those that come together share the directions out, so that a few sparks never fly all to one side.
void Particles::emit(int count) {
    for (int i = 0; i < count && counts(); ++i)
        add({}, 0, (static_cast<float>(i) + the<Sparkle>().random.part()) / static_cast<float>(count));
}

void Particles::begin() {
    _playing = true;
    _reported = false;
    _begins = true;
    _time = _due = 0;
}

void Particles::frame() {
    if (std::exchange(_begins, false)) {  // whoever showed it has put it in its place by now
        _before = object().position2();
        emit(burst);
    }
    const Clock& clock = the<Clock>();
    const float seconds = unscaled ? clock.unscaledFrame() : clock.frame();
    if (seconds <= 0) return;
    for (Particle& p : _particles) p.age += seconds;
    std::erase_if(_particles, [](const Particle& p) { return p.age >= p.life; });
    if (_playing) come(seconds);
    _before = object().position2();
    if (_reported || !isStopped()) return;
    _reported = true;
    stopped.raise();
}

// Those of one frame are spread over its time and the object's way in it, unless that has jumped.
void Particles::come(float seconds) {
    const float left = looping ? seconds : std::min(seconds, duration - _time);
    _time += seconds;
    _due += rate * std::max(0.0f, left);
    Vec2 way = _before - object().position2();
    if (way.length() > fastest * seconds) way = {};
    const int count = static_cast<int>(_due);
    for (int i = 0; i < count; ++i) {
        const float ago = (static_cast<float>(i) + 0.5f) / static_cast<float>(count);
        add(way * ago, seconds * ago, the<Sparkle>().random.part());
    }
    _due -= static_cast<float>(count);
    if (_time < duration && (rate > 0 || looping)) return;
    if (!looping) _playing = false;
    else if (duration > 0) {
        _time = std::fmod(_time, duration);
        emit(burst);
    }
}

void Particles::add(Vec2 shift, float age, float side) {
    Sparkle& chance = the<Sparkle>();
    const Affine place = ownSpace ? Affine() : object().affine();
    const Vec2 start(area.x * chance.between({-1, 1}), area.y * chance.between({-1, 1}));
    const Vec2 way = Vec2(chance.between(speed), 0).rotated(angle + spread * (side - 0.5f));
    _particles.push_back({.from = place * start + (ownSpace ? Vec2() : shift),
                          .velocity = place.direction(way),
                          .age = age,
                          .life = chance.between(lifetime),
                          .size = chance.between(size),
                          .turned = chance.between(turned),
                          .spin = chance.between(spin),
                          .color = mix(startColor, paperEdge(startColor.a), pale)});
}

void Particles::drawEdge(Painter& painter) {
    if (edge > 0) paint(painter, true);
}

void Particles::draw(Painter& painter) {
    paint(painter, false);
}

void Particles::paint(Painter& painter, bool edges) const {
    if (!picture) return;
    const Affine own = place();
    const float scale = own.up.length();
    for (const Particle& p : _particles) {
        const float part = p.age / p.life, slowed = std::exp(-drag * p.age);
        const Vec2 at = p.from + p.velocity * (drag > 0 ? (1 - slowed) / drag : p.age) +
                        acceleration * (p.age * p.age / 2);
        const Vec2 towards = p.velocity * slowed + acceleration * p.age;
        const float degrees = p.turned + p.spin * p.age + (pointed ? towards.degrees() : 0);
        const float large =
            p.size * mix(1.0f, growth, part) * valueAt(sizes, part, 1.0f) * (ownSpace ? 1 : scale);
        const Affine place{Vec2(large, 0).rotated(degrees), Vec2(0, large).rotated(degrees), at};
        const Color color = p.color * valueAt(colors, part, Color());
        painter.picture(*picture, ownSpace ? own * place : place,
                        edges ? Look{.tint = paperEdge(color.a), .edge = edge} : Look{.tint = color});
    }
}

}  // namespace engine
