#pragma once
#include "engine/base/Box.h"
#include "engine/object/Anchored.h"
#include "engine/object/Object.h"

#include <optional>

namespace engine {

// Parts of the parent's box that an edge or corner holds on to, 0 to 1 from the lower left. Where min and max
// differ, the widget is stretched along with its parent. Templates say "top left", "center", "bottom",
// "fill", "top wide", "left high", or give the numbers: [x, y] or [min x, min y, max x, max y].
struct Anchors {
    Vec2 min{0.5f, 0.5f}, max{0.5f, 0.5f};
    bool operator==(const Anchors& o) const { return min == o.min && max == o.max; }

private:
    friend class Rect;
    std::optional<Vec2> point;  // what the pivot is counted from; nothing before the first placement
};
template <> struct FieldOf<Anchors> : PlainField<Anchors> {
    static std::string name() {
        return "a place like \"top left\", \"top wide\" or \"fill\", or its numbers";
    }
    static void read(Anchors& f, const Value& v, Reader& r);
    static Value write(const Anchors& f) { return Value::List{f.min.x, f.min.y, f.max.x, f.max.y}; }
};

// A point of a box, 0 to 1 from the lower left. Templates say "left", "center", "top right", or numbers.
struct Spot : Vec2 {
    constexpr Spot(float x, float y) : Vec2(x, y) {}
    constexpr Spot(Vec2 v = {0.5f, 0.5f}) : Vec2(v) {}
};
template <> struct FieldOf<Spot> : PlainField<Spot> {
    static std::string name() { return "a place like \"left\" or \"top right\", or its numbers"; }
    static void read(Spot& f, const Value& v, Reader& r);
    static Value write(Spot f) { return Value::List{f.x, f.y}; }
};

// Distances from four edges, inwards. Templates give one number for all, two for the sides and for top and
// bottom, or four.
struct Margins {
    float left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Margins&) const = default;
    Vec2 size() const { return {left + right, top + bottom}; }
};
template <> struct FieldOf<Margins> : PlainField<Margins> {
    static std::string name() { return "a distance, [sides, top and bottom], or [left, top, right, bottom]"; }
    static void read(Margins& f, const Value& v, Reader& r);
    static Value write(const Margins& f) { return Value::List{f.left, f.top, f.right, f.bottom}; }
};

// The room that a widget takes up, in units of the screen. The object's place is the Rect's pivot, as a part
// of its size; children, `box` and the object's own units count from there. Moving, turning and scaling the
// object just works.
//
//     {"name": "back", "components": {"Rect": {"at": "top left", "margin": 24, "size": [72, 72]}}}
//
// In a template an object's "position" counts from its anchors. The pivot is where the anchors are, unless it
// is given; `margin` keeps the edges that hold on to the parent away from it. Without a size it has that of
// its picture. An object without a Rect passes on its parent's room, and the topmost Rect lies in the screen.
class Rect : public Component, public Anchored {
public:
    void describe(Fields& f) override;
    void treeChanged() override;

    Vec2 size() const { return _now; }
    Box box() const {
        const Vec2 min(-_now.x * pivot().x, -_now.y * pivot().y);
        return {min, min + _now};
    }
    // The pivot stays where it is. Anchors that stretch go on to do so from the new size.
    void setSize(Vec2 size);
    void setWidth(float width) { setSize({width, _now.y}); }
    void setHeight(float height) { setSize({_now.x, height}); }

    // From its anchors to its pivot. The object's local position counts from the parent's pivot.
    Vec2 anchored() const;
    void setAnchored(Vec2 place) override;
    // Neither moves anything on the screen.
    void setAnchors(Vec2 min, Vec2 max);
    void setAnchors(Vec2 point) { setAnchors(point, point); }
    void setPivot(Vec2 pivot);
    const Anchors& anchors() const { return _at; }
    Vec2 pivot() const { return _pivot.value_or((_at.min + _at.max) * 0.5f); }

    bool free = false;  // layout groups leave it alone
    // It holds on to what a notch and round corners leave of its parent. For all but a page's background.
    bool safe = false;

    // What an object takes up, in its own units: its Rect, or what its parents offer.
    static Box boxOf(const Object& object);
    static void placeAll(Object& top);  // the screen has another size

private:
    struct Hold {
        Vec2 span, point;  // between its anchors; where the pivot is counted from; in the parent's units
    };
    Hold hold() const;
    void decide();
    void place();
    static void placeBelow(const Object& o);

    Anchors _at;
    std::optional<Vec2> _pivot;
    std::optional<Vec2> _size;  // from the first placement on, what it has beyond its anchors
    std::optional<Margins> _margin;
    Vec2 _now;
};

class Tween;
Tween& moveTo(Rect& widget, Vec2 anchored, float seconds);  // counted from its anchors
Tween& moveXTo(Rect& widget, float anchored, float seconds);
Tween& moveYTo(Rect& widget, float anchored, float seconds);

}  // namespace engine
