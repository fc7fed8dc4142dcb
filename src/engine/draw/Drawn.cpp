#include "engine/draw/Drawn.h"

#include "engine/assets/Style.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <unordered_map>

namespace engine {

namespace {

// Asking each component of the scene in every picture costs more than drawing it; its class answers for all.
struct Kind {
    bool drawn, drawsBelow;
};
Kind kindOf(const Component& c) {
    thread_local std::unordered_map<const ClassInfo*, Kind> known;
    const auto at = known.find(&c.classInfo());
    if (at != known.end()) return at->second;
    const Kind kind{dynamic_cast<const Drawn*>(&c) != nullptr,
                    dynamic_cast<const DrawsBelow*>(&c) != nullptr};
    return known.emplace(&c.classInfo(), kind).first->second;
}

void collect(const Object& object, bool asking, std::vector<Drawn*>& found) {
    if (!object.isShown()) return;
    const auto& components = object.components();
    const auto takesAll = [](const auto& c) { return c->counts() && kindOf(*c).drawsBelow; };
    const auto taker =
        asking ? components.end() : std::find_if(components.begin(), components.end(), takesAll);
    if (taker != components.end()) {
        if (auto* drawn = dynamic_cast<Drawn*>(taker->get())) found.push_back(drawn);
        return;
    }
    for (const auto& c : components)
        if (c->counts() && kindOf(*c).drawn && !kindOf(*c).drawsBelow)
            found.push_back(static_cast<Drawn*>(c.get()));
    for (const Object* child : object.children()) collect(*child, false, found);
}

void sort(std::vector<Drawn*>& all) {
    struct Place {
        int order;
        float z;
        Drawn* drawn;
    };
    std::vector<Place> places;
    places.reserve(all.size());
    for (Drawn* d : all) places.push_back({d->order(), d->depth(), d});
    std::stable_sort(places.begin(), places.end(), [](const Place& a, const Place& b) {
        return a.order != b.order ? a.order < b.order : a.z > b.z;
    });
    std::transform(places.begin(), places.end(), all.begin(), [](const Place& p) { return p.drawn; });
}

}  // namespace

std::vector<Drawn*> drawnOf(const std::vector<Object*>& objects) {
    std::vector<Drawn*> found;
    for (const Object* o : objects) collect(*o, false, found);
    sort(found);
    return found;
}

std::vector<Drawn*> drawnBelow(const Object& object) {
    std::vector<Drawn*> found;
    collect(object, true, found);
    sort(found);
    return found;
}

void draw(Painter& painter, const std::vector<Drawn*>& all) {
    for (Drawn* d : all) {
        try {
            d->drawEdge(painter);
            d->draw(painter);
        } catch (...) {
            logFailure(fmt::format("drawing {} on \"{}\"", d->className(), d->object().name()).c_str());
        }
    }
}

Color paperEdge(float opacity) {
    const Color* paper = the<Style>().color("paper");
    return (paper ? *paper : Color()).withAlpha(opacity);
}

void Drawn::describe(Fields& f) {
    f("order", _order);
}

}  // namespace engine
