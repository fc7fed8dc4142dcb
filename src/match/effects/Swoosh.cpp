#include "match/effects/Swoosh.h"

#include "engine/draw/Sprite.h"

#include <algorithm>

namespace {

const Registered<Swoosh> registered("Swoosh");

constexpr float fullSpeed = 13;            // of the tip around the grip, in units a second
constexpr float longest = 3.5f, jump = 2;  // units
constexpr float furthest = 135;            // degrees in one picture: nobody swings that far
constexpr int piecesBetween = 4;           // two moments, which makes the arc round

}  // namespace

void Swoosh::describe(Fields& f) {
    Drawn::describe(f);
    f("color", _color)("leastSpeed", _leastSpeed)("life", _life)("width", _width);
}

float Swoosh::length() const {
    float most = 0;
    for (const Sprite* sprite : object().allBelow<Sprite>()) {
        if (!sprite->picture || sprite->edge <= 0 || !sprite->counts()) continue;
        const float end = (sprite->picture->size().x - sprite->picture->origin().x) / Picture::unitsInWorld;
        const Vec2 tip = object().toOwn(sprite->object().toWorld(Vec2(end, 0)));
        if (tip.x < longest) most = std::max(most, tip.x);
    }
    return most;
}

void Swoosh::lateFrame() {
    if (!the<Painter>().ready()) return;
    const double now = the<Clock>().seconds();
    std::erase_if(_way, [&](const Moment& m) { return m.second < now - _life; });
    const Affine at = place();
    Moment next{at.origin, at.right * length(), 0, now};
    if (!_way.empty()) {
        const float turn = wrappedDegrees(next.reach.degrees() - _way.back().reach.degrees());
        if (std::abs(turn) > furthest || distance(_way.back().grip, next.grip) > jump) _way.clear();
    }
    if (!_way.empty()) {
        const Moment& last = _way.back();
        if (now <= last.second || (last.grip == next.grip && last.reach == next.reach)) return;
        const float turned = distance(last.reach.normalized(), next.reach.normalized()) * next.reach.length();
        const float speed = turned / static_cast<float>(now - last.second);
        next.strength = std::clamp((speed - _leastSpeed) / (fullSpeed - _leastSpeed), 0.0f, 1.0f);
    }
    _way.push_back(next);
}

Swoosh::Moment Swoosh::between(const Moment& a, const Moment& b, float part) const {
    const Vec2 reach =
        mix(a.reach, b.reach, part).normalized() * mix(a.reach.length(), b.reach.length(), part);
    return {mix(a.grip, b.grip, part), reach, mix(a.strength, b.strength, part),
            a.second + (b.second - a.second) * part};
}

// A sickle: as it gets older its inner side closes in on the tip's way.
void Swoosh::draw(Painter& painter) {
    const auto across = [&](const Moment& m) {
        const float young = std::max(0.0f, 1 - static_cast<float>(the<Clock>().seconds() - m.second) / _life);
        const Color color = _color.withAlpha(_color.a * std::min(1.0f, 3 * m.strength));
        const Vec2 tip = m.grip + m.reach, inner = tip - m.reach * (_width * young * m.strength);
        const Vec2 fade = m.reach.normalized() * 0.04f;
        return std::array<Painter::Corner, 4>{{{tip + fade, color.withAlpha(0)},
                                               {tip, color},
                                               {inner, color},
                                               {inner - fade, color.withAlpha(0)}}};
    };
    std::vector<Painter::Corner> corners;
    for (size_t i = 1; i < _way.size(); ++i) {
        if (_way[i - 1].strength + _way[i].strength <= 0) continue;
        for (float piece = 0; piece < piecesBetween; ++piece) {
            const auto a = across(between(_way[i - 1], _way[i], piece / piecesBetween));
            const auto b = across(between(_way[i - 1], _way[i], (piece + 1) / piecesBetween));
            for (size_t k = 0; k + 1 < a.size(); ++k)
                corners.insert(corners.end(), {a[k], b[k], b[k + 1], a[k], b[k + 1], a[k + 1]});
        }
    }
    if (!corners.empty()) painter.triangles(corners);
}
