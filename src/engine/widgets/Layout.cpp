#include "engine/widgets/Layout.h"

#include "engine/App.h"

#include <algorithm>

namespace engine {

namespace {

constexpr int mostRounds = 8;  // sizes flow up and down between layouts within each other

int depth(const Object& o) {
    return o.parent() ? depth(*o.parent()) + 1 : 0;
}

}  // namespace

// Those that are shown.
class Layouts {
public:
    Layouts() {
        App::current().at(Stage::layout, [this] {
            std::erase_if(_all, [](const Ref<Layout>& l) { return !l || !l->counts(); });
            settle({_all.begin(), _all.end()}, false);
        });
    }
    void add(Layout& l) {
        if (std::find(_all.begin(), _all.end(), &l) == _all.end()) _all.emplace_back(&l);
    }
    static void settle(std::vector<Layout*> all, bool anew) {
        std::erase_if(all, [](const Layout* l) { return l->isMarked() || l->object().isMarked(); });
        std::stable_sort(all.begin(), all.end(), [](const Layout* a, const Layout* b) {
            return depth(a->object()) > depth(b->object());
        });
        for (int round = 0; round < mostRounds; ++round) {
            bool changed = false;
            for (Layout* l : all) {
                if (!l->rect() || (l->facts() == l->_last && !anew)) continue;
                l->arrange();
                l->_last = l->facts();
                changed = true;
            }
            if (!changed) return;
            anew = false;
        }
    }

private:
    std::vector<Ref<Layout>> _all;
};

void layOut(const Object& object, bool anew) {
    std::vector<Layout*> all = object.all<Layout>();
    for (const Object* child : object.children()) {
        const std::vector<Layout*> below = child->allBelow<Layout>();
        all.insert(all.end(), below.begin(), below.end());
    }
    std::erase_if(all, [](const Layout* l) { return !l->isEnabled(); });
    Layouts::settle(std::move(all), anew);
}

void Layout::enabled() {
    the<Layouts>().add(*this);
}

std::vector<Rect*> Layout::members() const {
    std::vector<Rect*> found;
    for (const Object* child : object().children()) {
        Rect* r = child->ownFlag() && !child->isMarked() ? child->get<Rect>() : nullptr;
        if (r && !r->free) found.push_back(r);
    }
    return found;
}

}  // namespace engine
