#include "engine/widgets/Canvases.h"

#include "engine/base/Log.h"
#include "engine/draw/Display.h"
#include "engine/draw/Newcomers.h"
#include "engine/widgets/Graphic.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"
#include "engine/widgets/WidgetCanvas.h"

#include <algorithm>
#include <unordered_map>

namespace engine {

namespace {

const Registered<WidgetCanvas> canvas("Canvas");
const Registered<CanvasGroup> group("CanvasGroup");
const Registered<Mask> mask("Mask");

// Every picture asks this of each component; its class answers for all.
struct Kind {
    bool widget, drawn, drawsBelow;
};
const Kind& kindOf(const Component& c) {
    thread_local std::unordered_map<const ClassInfo*, Kind> known;
    const auto at = known.find(&c.classInfo());
    if (at != known.end()) return at->second;
    return known
        .emplace(&c.classInfo(),
                 Kind{dynamic_cast<const Widget*>(&c) != nullptr, dynamic_cast<const Drawn*>(&c) != nullptr,
                      dynamic_cast<const DrawsBelow*>(&c) != nullptr})
        .first->second;
}

// Scrolled out of its window. What has no size of its own, like a single line of text, may reach anywhere.
bool isOutside(const Graphic& graphic, const Box& clip) {
    constexpr float rim = 40;  // for edges and shadows, which lie around it
    const Box box = Mask::around(graphic.object());
    if (box.size().x <= 0 || box.size().y <= 0) return false;
    return box.max.x + rim < clip.min.x || box.min.x - rim > clip.max.x || box.max.y + rim < clip.min.y ||
           box.min.y - rim > clip.max.y;
}

// The ground of a page, below which nothing else shows.
bool hidesAllBelow(const Graphic& graphic, const View& view) {
    const auto* ground = dynamic_cast<const Image*>(&graphic);
    if (!ground || ground->picture || ground->fill < 1 || ground->color.a * view.alpha < 1) return false;
    const Box screen = the<Screen>().box();
    return Mask::around(ground->object()).cut(view.clip).cut(screen) == screen &&
           ground->object().right().y == 0;
}

}  // namespace

void WidgetCanvas::enabled() {
    std::vector<Ref<WidgetCanvas>>& all = the<Canvases>()._all;
    std::erase_if(all, [&](const Ref<WidgetCanvas>& c) { return !c || c == this; });
    all.emplace_back(this);
}

void WidgetCanvas::adjust(View& view) const {
    if (view.order == order) return;
    view.order = order;
    view.clip = the<Screen>().box();
}

void CanvasGroup::adjust(View& view) const {
    view.alpha *= alpha;
    view.usable &= interactable;
    view.touched &= touchable;
}

Box Mask::around(const Object& object) {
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

void Mask::adjustChildren(View& view) const {
    view.clip = view.clip.cut(around(object()));
}

Canvases::Canvases() {
    the<Screen>().resized.add(nullptr, [this] {
        for (const Ref<WidgetCanvas>& c : _all)
            if (c) Rect::placeAll(c->object());
    });
    the<Display>().add(Display::widgets, [this](Painter& painter) { draw(painter); });
    App::current().at(Stage::input, [] { the<Screen>().follow(); });
}

void Canvases::look(Object& object, View view, std::vector<Seen>& seen) {
    const size_t first = _parts.size();
    bool all = true;
    for (const auto& c : object.components()) {
        if (!c->counts()) continue;
        const Kind& kind = kindOf(*c);
        if (kind.widget || kind.drawn) _parts.push_back(c.get());
        all &= kind.widget || !kind.drawsBelow;
    }
    const size_t end = _parts.size();
    const auto eachWidget = [&](auto call) {
        for (size_t i = first; i < end; ++i)
            if (kindOf(*_parts[i]).widget) call(static_cast<Widget&>(*_parts[i]));
    };
    eachWidget([&](const Widget& w) { w.adjust(view); });
    for (size_t i = first; i < end; ++i) {
        const Kind& kind = kindOf(*_parts[i]);
        if (kind.widget) {
            if (Graphic* g = static_cast<Widget*>(_parts[i])->graphic()) seen.push_back({g, nullptr, view});
        } else if (all || kind.drawsBelow) {
            seen.push_back({nullptr, static_cast<Drawn*>(_parts[i]), view});
            seen.back().view.order += seen.back().drawn->order();
        }
    }
    eachWidget([&](const Widget& w) { w.adjustChildren(view); });
    _parts.resize(first);
    if (!all) return;
    for (Object* child : object.children())
        if (child->isShown() && !child->isMarked()) look(*child, view, seen);
}

// All that shows, in the order in which it is drawn.
std::vector<Canvases::Seen> Canvases::look() {
    std::vector<Seen> seen;
    for (const Ref<WidgetCanvas>& c : _all) {
        if (!c || !c->counts() || c->isMarked() || c->object().isMarked()) continue;
        const Object* parent = c->object().parent();
        if (parent && parent->getAbove<WidgetCanvas>()) continue;
        View view;
        view.clip = the<Screen>().box();
        look(c->object(), view, seen);
    }
    std::stable_sort(seen.begin(), seen.end(),
                     [](const Seen& a, const Seen& b) { return a.view.order < b.view.order; });
    return seen;
}

void Canvases::draw(Painter& painter) {
    the<Screen>().follow();
    const Screen& screen = the<Screen>();
    painter.setView(screen.box().center(), screen.size().y, 1);
    Newcomers& newcomers = the<Newcomers>();
    const std::vector<Seen> seen = look();
    const Seen* ground = seen.data();
    for (const Seen& s : seen)
        if (s.graphic && hidesAllBelow(*s.graphic, s.view)) ground = &s;
    for (const Seen& s : seen) {
        const View& view = s.view;
        if (view.alpha <= 0 || view.clip.size().x <= 0 || view.clip.size().y <= 0) continue;
        const bool cut = view.clip != screen.box();
        if (cut && s.graphic && isOutside(*s.graphic, view.clip)) continue;
        const Component& c = s.graphic ? static_cast<Component&>(*s.graphic) : *s.drawn;
        if (s.graphic && c.object().affine().area() == 0) continue;  // it has yet to grow
        newcomers.turnTo(&c);
        // What has come behind a curtain is painted once, to be ready when that lifts.
        if (&s < ground && !newcomers.haveTheTurn()) continue;
        if (cut) painter.pushClip(view.clip);
        try {
            if (s.graphic) {
                Affine place = s.graphic->object().affine();
                place.origin += view.shift;
                s.graphic->draw(painter, place, view);
            } else {
                s.drawn->drawEdge(painter);
                s.drawn->draw(painter);
            }
        } catch (...) {
            logFailure(fmt::format("drawing {} on \"{}\"", c.className(), c.object().name()).c_str());
        }
        if (cut) painter.popClip();
    }
    newcomers.endPicture();
}

Object* Canvases::touched(Vec2 point) {
    const std::vector<Seen> seen = look();
    for (auto at = seen.rbegin(); at != seen.rend(); ++at) {
        if (!at->graphic) continue;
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
