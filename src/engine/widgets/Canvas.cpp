#include "engine/widgets/Canvas.h"

#include "engine/App.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"

#include <algorithm>

namespace engine {

namespace {

const Registered<Canvas> canvas("Canvas");
const Registered<CanvasGroup> group("CanvasGroup");
const Registered<Mask> mask("Mask");

// The upright box around an object's room, on the screen.
Box around(const Object& object) {
    const Box own = Rect::boxOf(object);
    const Affine& place = object.affine();
    Box all{place * own.min, place * own.min};
    for (const Vec2 corner : {Vec2(own.max.x, own.min.y), own.max, Vec2(own.min.x, own.max.y)}) {
        const Vec2 p = place * corner;
        all.min = {std::min(all.min.x, p.x), std::min(all.min.y, p.y)};
        all.max = {std::max(all.max.x, p.x), std::max(all.max.y, p.y)};
    }
    return all;
}

}  // namespace

void Canvas::enabled() {
    std::vector<Ref<Canvas>>& all = the<Canvases>()._all;
    std::erase_if(all, [&](const Ref<Canvas>& c) { return !c || c == this; });
    all.emplace_back(this);
}

void Canvas::adjust(View& view) const {
    if (view.order == order) return;
    view.order = order;
    view.clip = the<Screen>().box();
}

void CanvasGroup::adjust(View& view) const {
    view.alpha *= alpha;
    view.usable &= interactable;
    view.touched &= touchable;
}

void Mask::adjustChildren(View& view) const {
    view.clip = view.clip.cut(around(object()));
}

Canvases::Canvases() {
    the<Screen>().resized.add(nullptr, [this] {
        for (const Ref<Canvas>& c : _all)
            if (c) Rect::placeAll(c->object());
    });
}

void Canvases::look(Object& object, View view, std::vector<Seen>& seen) {
    const size_t first = _widgets.size();
    for (const auto& c : object.components())
        if (c->counts())
            if (auto* w = dynamic_cast<Widget*>(c.get())) _widgets.push_back(w);
    const size_t end = _widgets.size();
    for (size_t i = first; i < end; ++i) _widgets[i]->adjust(view);
    for (size_t i = first; i < end; ++i)
        if (Graphic* g = _widgets[i]->graphic()) seen.push_back({g, view});
    for (size_t i = first; i < end; ++i) _widgets[i]->adjustChildren(view);
    _widgets.resize(first);
    for (Object* child : object.children())
        if (child->isShown() && !child->isMarked()) look(*child, view, seen);
}

// All that shows, in the order in which it is drawn.
std::vector<Canvases::Seen> Canvases::look() {
    std::vector<Seen> seen;
    for (const Ref<Canvas>& c : _all) {
        if (!c || !c->counts() || c->isMarked() || c->object().isMarked()) continue;
        const Object* parent = c->object().parent();
        if (parent && parent->getAbove<Canvas>()) continue;
        View view;
        view.clip = the<Screen>().box();
        look(c->object(), view, seen);
    }
    std::stable_sort(seen.begin(), seen.end(),
                     [](const Seen& a, const Seen& b) { return a.view.order < b.view.order; });
    return seen;
}

Object* Canvases::touched(Vec2 point) {
    const std::vector<Seen> seen = look();
    for (auto at = seen.rbegin(); at != seen.rend(); ++at) {
        Graphic& g = *at->graphic;
        if (!g.touchable || !at->view.touched || !at->view.clip.contains(point)) continue;
        const Affine& place = g.object().affine();
        if (std::abs(place.area()) > 1e-9f && g.covers(place.inverse() * point)) return &g.object();
    }
    return nullptr;
}

View Canvases::viewOf(const Object& object) {
    const Object* parent = object.parent();
    View view = parent ? viewOf(*parent) : View();
    if (!parent) view.clip = the<Screen>().box();
    const auto each = [](const Object& o, auto call) {
        for (const auto& c : o.components())
            if (c->counts())
                if (const auto* w = dynamic_cast<const Widget*>(c.get())) call(*w);
    };
    if (parent) each(*parent, [&](const Widget& w) { w.adjustChildren(view); });
    each(object, [&](const Widget& w) { w.adjust(view); });
    return view;
}

}  // namespace engine
