#include "engine/widgets/ScrollView.h"

#include "engine/assets/Style.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Layout.h"
#include "engine/widgets/WidgetCanvas.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

const Registered<ScrollView> registered("ScrollView");

constexpr float slowing = 2;        // how fast it comes to rest, per second
constexpr float returning = 14;     // how fast it comes back from past its end
constexpr float resistance = 0.6f;  // the part of a push that is lost there
constexpr float slowest = 8;        // units a second
constexpr float aimable = 150;      // the same; at more, half a cell goes by between a look and the touch
constexpr float wheelTurn = 90;     // units

}  // namespace

void ScrollView::describe(Fields& f) {
    TouchCatcher::describe(f);
    f("content", _content)("across", across)("down", down)("glides", glides);
}

void ScrollView::adjustChildren(View& view) const {
    view.clip = view.clip.cut(Mask::around(object()));
}

void ScrollView::disabled() {
    _held = false;
    _speed = _pushed = {};
}

Box ScrollView::box() const {
    const Affine place = object().affine().inverse() * _content->object().affine();
    const Box own = _content->box();
    return {place * own.min, place * own.max};
}

// How far the content must move to leave no gap. One that is smaller than the window stays at its upper left.
Vec2 ScrollView::outside() const {
    const Box room = Rect::boxOf(object()), content = box();
    const float left = room.min.x - content.min.x, right = room.max.x - content.max.x;
    const float bottom = room.min.y - content.min.y, top = room.max.y - content.max.y;
    Vec2 back;
    if (across) back.x = left < 0 || content.size().x <= room.size().x ? left : std::max(0.0f, right);
    if (down) back.y = top > 0 || content.size().y <= room.size().y ? top : std::min(0.0f, bottom);
    return back;
}

void ScrollView::push(Vec2 by) {
    if (by == Vec2()) return;
    Object& content = _content->object();
    content.setPosition(content.position2() + object().affine().direction(by));
}

Vec2 ScrollView::place() const {
    if (!_content) return {0, 1};
    layOut(object(), false);
    const Box room = Rect::boxOf(object()), content = box();
    const Vec2 hidden = content.size() - room.size(), before = room.min - content.min;
    return {hidden.x > 0 ? before.x / hidden.x : 0, hidden.y > 0 ? before.y / hidden.y : 1};
}

void ScrollView::setPlace(Vec2 place) {
    if (!_content) return;
    const Vec2 now = this->place(), hidden = box().size() - Rect::boxOf(object()).size();
    push({across && hidden.x > 0 ? (now.x - place.x) * hidden.x : 0,
          down && hidden.y > 0 ? (now.y - place.y) * hidden.y : 0});
    _speed = {};
}

bool ScrollView::touchNear(const Touch&) {
    const float speed = std::exchange(_speed, {}).length();
    return !_held && speed > aimable;
}

bool ScrollView::wantsDrag(const Touch& t) const {
    const Vec2 way = t.position - t.start;
    const bool mostlyAcross = std::abs(way.x) > std::abs(way.y);
    return _content && way.length() > the<Style>().number("controls.drag") && (mostlyAcross ? across : down);
}

void ScrollView::touchDrag(const Touch& t) {
    if (!_content) return;
    _held = true;
    Vec2 by = object().affine().inverse().direction(t.movement);
    if (!across) by.x = 0;
    if (!down) by.y = 0;
    const Vec2 before = outside();
    push(by);
    const Vec2 after = outside();
    Vec2 back;
    if (std::abs(after.x) > std::abs(before.x)) back.x = (after.x - before.x) * resistance;
    if (std::abs(after.y) > std::abs(before.y)) back.y = (after.y - before.y) * resistance;
    push(back);
    _pushed += by + back;
}

void ScrollView::touchDragEnd(const Touch&) {
    _held = false;
    if (!glides) _speed = {};
}

bool ScrollView::touchWheel(Vec2 turns) {
    if (!_content) return false;
    Vec2 by(across ? -turns.x : 0, down ? -turns.y : 0);
    if (!down) by.x += turns.y;  // a wheel that turns one way only still gets everywhere
    push(by * wheelTurn);
    push(outside());
    return true;
}

void ScrollView::frame() {
    const float time = the<Clock>().unscaledFrame();
    if (!_content || time <= 0) return;
    if (_held) {
        _speed = mix(_speed, std::exchange(_pushed, {}) / time, std::min(1.0f, time * 15));
        return;
    }
    const Vec2 back = outside();
    if (back.length() > 0.01f) {
        const float part = back.length() < 0.5f ? 1 : 1 - std::exp(-returning * time);
        if (back.x != 0) _speed.x = 0;
        if (back.y != 0) _speed.y = 0;
        push(back * part);
    }
    _speed *= std::exp(-slowing * time);
    if (_speed.length() < slowest) _speed = {};
    push(_speed * time);
}

}  // namespace engine
