#include "engine/widgets/Rect.h"

#include "engine/App.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Graphic.h"
#include "engine/widgets/Screen.h"

#include <algorithm>
#include <sstream>

namespace engine {

namespace {

const Registered<Rect> registered("Rect");

struct Word {
    std::string_view text;
    int axis;  // 2: both
    float min, max;
};
constexpr Word words[] = {{"left", 0, 0, 0},   {"right", 0, 1, 1},       {"wide", 0, 0, 1},
                          {"bottom", 1, 0, 0}, {"top", 1, 1, 1},         {"high", 1, 0, 1},
                          {"fill", 2, 0, 1},   {"center", 2, 0.5f, 0.5f}};

Vec2 times(Vec2 a, Vec2 b) {
    return {a.x * b.x, a.y * b.y};
}

}  // namespace

void FieldOf<Anchors>::read(Anchors& f, const Value& v, Reader& r) {
    if (v.isList()) {
        float n[4] = {};
        readNumbers(n, 2, 4, v, r);
        f.min = {n[0], n[1]};
        f.max = v.asList().size() == 4 ? Vec2(n[2], n[3]) : f.min;
        return;
    }
    f.min = f.max = {0.5f, 0.5f};
    std::istringstream text(v.asText());
    bool known = v.isText();
    for (std::string one; text >> one;) {
        const auto word =
            std::find_if(std::begin(words), std::end(words), [&](const Word& w) { return w.text == one; });
        if (word == std::end(words)) {
            known = false;
            continue;
        }
        if (word->axis != 1) f.min.x = word->min, f.max.x = word->max;
        if (word->axis != 0) f.min.y = word->min, f.max.y = word->max;
    }
    if (!known) r.mistake(v, name() + " belongs here, not " + v.write());
}

void FieldOf<Spot>::read(Spot& f, const Value& v, Reader& r) {
    Anchors place;
    FieldOf<Anchors>::read(place, v, r);
    f = place.min;
}

void FieldOf<Margins>::read(Margins& f, const Value& v, Reader& r) {
    if (v.isNumber()) {
        const float all = static_cast<float>(v.asNumber());
        f = {all, all, all, all};
        return;
    }
    float n[4] = {};
    readNumbers(n, 2, 4, v, r);
    f = v.asList().size() == 4 ? Margins{n[0], n[1], n[2], n[3]} : Margins{n[0], n[1], n[0], n[1]};
}

void Rect::describe(Fields& f) {
    f("at", _at)("pivot", _pivot)("size", _size)("margin", _margin)("free", free)("safe", safe);
}

Box Rect::boxOf(const Object& object) {
    for (const Object* o = &object; o; o = o->parent())
        if (const Rect* r = o->get<Rect>()) return r->box();
    return the<Screen>().box();
}

void Rect::placeAll(Object& top) {
    if (Rect* r = top.get<Rect>()) r->place();
    for (Object* child : top.children()) placeAll(*child);
}

void Rect::placeBelow(const Object& o) {
    for (Object* child : o.children()) {
        if (Rect* r = child->get<Rect>()) r->place();
        else placeBelow(*child);
    }
}

void Rect::treeChanged() {
    place();
}

// What the template says becomes a pivot, a size beyond the anchors, and a place counted from them.
void Rect::decide() {
    Vec2 size = _size.value_or(Vec2());
    if (!_size)
        for (const Graphic* g : object().all<Graphic>())
            if (size == Vec2()) size = g->naturalSize();
    _pivot = pivot();
    Vec2 shift;
    const Margins m = _margin.value_or(Margins());
    const auto axis = [&](float Vec2::* x, float low, float high) {
        const float min = _at.min.*x, max = _at.max.*x, pivot = (*_pivot).*x;
        if (min != max) {
            size.*x = -(low + high);
            shift.*x = low * (1 - pivot) - high * pivot;
        } else if (_margin && min == 0) shift.*x = low + pivot * size.*x;
        else if (_margin && min == 1) shift.*x = -high - (1 - pivot) * size.*x;
    };
    axis(&Vec2::x, m.left, m.right);
    axis(&Vec2::y, m.bottom, m.top);
    _size = size;
    _margin.reset();
    _at.point = Vec2();
    object().setLocalPosition(object().localPosition() + Vec3(shift));
}

Rect::Hold Rect::hold() const {
    const Object* parent = object().parent();
    Box room = parent ? boxOf(*parent) : the<Screen>().box();
    if (safe) {
        const Affine own = parent ? parent->affine().inverse() : Affine();
        const Box seen{own * the<Screen>().safe().min, own * the<Screen>().safe().max};
        room = room.cut(seen);
    }
    const Vec2 low = room.min + times(_at.min, room.size()), span = times(_at.max - _at.min, room.size());
    return {span, low + times(span, pivot())};
}

void Rect::place() {
    if (!_at.point) decide();
    const Vec2 anchored = this->anchored();
    const Hold held = hold();
    _at.point = held.point;
    setAnchored(anchored);
    const Vec2 size = held.span + *_size, now(std::max(0.0f, size.x), std::max(0.0f, size.y));
    if (now == _now) return;
    _now = now;
    placeBelow(object());
}

void Rect::setSize(Vec2 size) {
    if (size == _now) return;
    if (!_at.point) {  // in a template
        _size = size;
        return;
    }
    _size = size - hold().span;
    place();
}

Vec2 Rect::anchored() const {
    return Vec2(object().localPosition()) - _at.point.value_or(Vec2());
}

void Rect::setAnchored(Vec2 place) {
    object().setLocalPosition(Vec3(place + _at.point.value_or(Vec2()), object().localPosition().z));
}

void Rect::setAnchors(Vec2 min, Vec2 max) {
    if (min == _at.min && max == _at.max) return;
    _at.min = min;
    _at.max = max;
    if (!_at.point) return;
    const Hold held = hold();
    _size = _now - held.span;
    _at.point = held.point;
}

void Rect::setPivot(Vec2 pivot) {
    const Vec2 by = times(pivot - this->pivot(), _now);
    _pivot = pivot;
    if (!_at.point || by == Vec2()) return;
    _at.point = hold().point;
    Object& o = object();
    const Vec3 scale = o.localScale();
    o.setLocalPosition(o.localPosition() + o.localRotation() * Vec3(by.x * scale.x, by.y * scale.y));
    for (Object* child : o.children())
        if (!child->get<Rect>()) child->setLocalPosition(child->localPosition() - Vec3(by));
    placeBelow(o);
}

Tween& moveTo(Rect& widget, Vec2 anchored, float seconds) {
    return tweenProperty<Vec2>(widget, seconds, anchored, &Rect::anchored, &Rect::setAnchored);
}
Tween& moveXTo(Rect& widget, float anchored, float seconds) {
    return tweenAxis(widget, seconds, &Vec2::x, anchored, &Rect::anchored, &Rect::setAnchored);
}
Tween& moveYTo(Rect& widget, float anchored, float seconds) {
    return tweenAxis(widget, seconds, &Vec2::y, anchored, &Rect::anchored, &Rect::setAnchored);
}

}  // namespace engine
