#include "engine/object/World.h"

#include "engine/App.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/object/Guarded.h"

#include <algorithm>

namespace engine {

namespace {

template <class Visit> void eachBelow(Object& o, const Visit& visit) {
    visit(o);
    for (Object* c : o.children()) eachBelow(*c, visit);
}

}  // namespace

// ---- Roster

void Roster::add(Component& c, uint64_t number) {
    _arrived.push_back({number, &c});
    if (_running == 0) settle();
}

void Roster::remove(uint64_t number) {
    std::erase_if(_arrived, [&](const Member& m) { return m.number == number; });
    const auto at = std::lower_bound(_members.begin(), _members.end(), number,
                                     [](const Member& m, uint64_t n) { return m.number < n; });
    if (at == _members.end() || at->number != number) return;
    at->component = nullptr;
    _gaps = true;
}

void Roster::settle() {
    if (_gaps) std::erase_if(_members, [](const Member& m) { return !m.component; });
    _gaps = false;
    if (_arrived.empty()) return;
    const auto earlier = [](const Member& a, const Member& b) { return a.number < b.number; };
    std::sort(_arrived.begin(), _arrived.end(), earlier);
    const auto middle = static_cast<std::ptrdiff_t>(_members.size());
    _members.insert(_members.end(), _arrived.begin(), _arrived.end());
    _arrived.clear();
    if (middle > 0 &&
        _members[static_cast<size_t>(middle)].number < _members[static_cast<size_t>(middle) - 1].number)
        std::inplace_merge(_members.begin(), _members.begin() + middle, _members.end(), earlier);
}

// ---- World

World::World() = default;
World::~World() = default;

Object* World::find(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    const auto search = [&](const std::vector<Object*>& among, const auto& again) -> Object* {
        for (Object* o : among) {
            if (!o->isShown() || o->isMarked()) continue;
            if (o->name() == first) {
                Object* found = slash == path.npos ? o : o->find(path.substr(slash + 1));
                if (found && found->isShown()) return found;
            }
            if (Object* found = again(o->children(), again)) return found;
        }
        return nullptr;
    };
    return search(_roots, search);
}

Object* World::findTagged(std::string_view tag) const {
    const auto search = [&](const std::vector<Object*>& among, const auto& again) -> Object* {
        for (Object* o : among) {
            if (!o->isShown() || o->isMarked()) continue;
            if (o->hasTag(tag)) return o;
            if (Object* found = again(o->children(), again)) return found;
        }
        return nullptr;
    };
    return search(_roots, search);
}

std::vector<Object*> World::roots() const {
    return _roots;
}

void World::tellTree(Component& c) {
    if (c._class->callbacks & ClassInfo::onTreeChanged) guarded(c, "treeChanged", [&] { c.treeChanged(); });
}

void World::tellTree(Object& moved) {
    for (size_t i = 0; i < moved._components.size(); ++i) tellTree(*moved._components[i]);
    for (size_t i = 0; i < moved._children.size(); ++i) tellTree(*moved._children[i]);
}

void World::create(Component& c) {
    if (c._created || c._marked || !c._object->isShown()) return;
    c._created = true;
    guarded(c, "created", [&] { c.created(); });
}

void World::enter(Component& c) {
    if (c._counting || !c._on || c._marked || !c._object->isShown() || c._object->isMarked()) return;
    create(c);
    c._counting = true;
    hear(c);
    guarded(c, "enabled", [&] { c.enabled(); });
}

void World::hear(Component& c) {
    const unsigned callbacks = c._class->callbacks;
    if (callbacks & ClassInfo::onStep) _steppers.add(c, c._number);
    if (callbacks & ClassInfo::onFrame) _framers.add(c, c._number);
    if (callbacks & ClassInfo::onLateFrame) _lateFramers.add(c, c._number);
    if (callbacks & ClassInfo::onFirstRun && !c._ran) _first.emplace_back(&c);
}

void World::leave(Component& c) {
    if (!c._counting) return;
    c._counting = false;
    silence(c);
    guarded(c, "disabled", [&] { c.disabled(); });
}

void World::silence(Component& c) {
    const unsigned callbacks = c._class->callbacks;
    if (callbacks & ClassInfo::onStep) _steppers.remove(c._number);
    if (callbacks & ClassInfo::onFrame) _framers.remove(c._number);
    if (callbacks & ClassInfo::onLateFrame) _lateFramers.remove(c._number);
}

void World::runFirst() {
    while (!_first.empty()) {
        const std::vector<Ref<Component>> now = std::move(_first);
        _first.clear();
        for (const Ref<Component>& c : now) {
            if (!c || !c->_counting || c->_ran || c->_marked || c->_object->isMarked()) continue;
            c->_ran = true;
            guarded(*c, "firstRun", [&] { c->firstRun(); });
        }
    }
}

void World::runSteps() {
    runFirst();
    _steppers.each([](Component& c) { guarded(c, "step", [&] { c.step(); }); });
}

void World::runFrames() {
    runFirst();
    _framers.each([](Component& c) { guarded(c, "frame", [&] { c.frame(); }); });
}

void World::runLateFrames() {
    runFirst();
    _lateFramers.each([](Component& c) { guarded(c, "lateFrame", [&] { c.lateFrame(); }); });
}

// Callbacks of what goes may mark more; that goes as well, within reason.
void World::removeMarked() {
    for (int round = 0; round < 100 && (!_marked.empty() || !_markedComponents.empty()); ++round) {
        const std::vector<Ref<Component>> components = std::move(_markedComponents);
        _markedComponents.clear();
        for (const Ref<Component>& c : components) {
            if (!c) continue;
            leave(*c);
            if (c->_created) guarded(*c, "destroyed", [&] { c->destroyed(); });
            auto& siblings = c->_object->_components;
            siblings.erase(std::find_if(siblings.begin(), siblings.end(),
                                        [&](const auto& s) { return s.get() == c.get(); }));
        }
        const std::vector<Ref<Object>> objects = std::move(_marked);
        _marked.clear();
        for (const Ref<Object>& o : objects)
            if (o) remove({o.get()});
    }
}

// All disabled callbacks, then all destroyed ones, then the memory.
void World::remove(const std::vector<Object*>& trees) {
    std::vector<Component*> gone;
    for (Object* tree : trees)
        eachBelow(*tree, [&](Object& o) {
            o._leaving = true;  // no callback can hang it elsewhere or show it again
            for (const auto& c : o._components) gone.push_back(c.get());
        });
    for (Object* tree : trees) {
        tree->setInScene(false);
        tree->refreshShown();
    }
    for (Component* c : gone)
        if (c->_created) guarded(*c, "destroyed", [&] { c->destroyed(); });
    for (Object* tree : trees) {
        tree->detach();
        delete tree;
    }
}

void World::unload() {
    // What goes may leave something behind.
    for (int round = 0; round < 100 && !_roots.empty(); ++round) remove(std::vector<Object*>(_roots));
    removeMarked();
    _first.clear();
}

// ---- scenes

void World::load(const std::string& scene) {
    _next = scene;
    _prepared.clear();
}

void World::prepare(const std::string& scene) {
    _prepared = scene;
    _ready = _startAllowed = false;
}

float World::progress() const {
    return _ready ? 0.9f : 0.0f;
}

void World::allowStart() {
    _startAllowed = true;
}

void World::beginFrame() {
    if (!_prepared.empty()) {
        if (_ready && _startAllowed) _next = std::exchange(_prepared, {});
        else if (!_ready) {
            resources().prefab("Scenes/" + _prepared);
            _ready = true;
        }
    }
    if (!_next.empty()) replaceScene(std::exchange(_next, {}));
}

void World::replaceScene(const std::string& name) {
    const Object* scene = resources().prefab("Scenes/" + name);
    if (!scene) return logError("there is no scene \"{}\"", name);
    std::vector<Object*> leaving = _roots;
    std::erase_if(leaving, [](const Object* o) { return o->_survives; });
    remove(leaving);
    removeMarked();
    _scene = name;

    Object* holder = copyAsTemplate(scene);
    const std::vector<Object*> arriving = holder->children();
    // Together, so that references between them hold before the first callback runs.
    for (Object* o : arriving) {
        o->detach();
        o->attach(nullptr);
        o->setInScene(true);
    }
    delete holder;
    for (Object* o : arriving) tellTree(*o);
    std::vector<Component*> all;
    for (Object* o : arriving) {
        const auto spread = [&](Object& at, const auto& again) -> void {
            if (!at._own) return;
            at._shown = true;
            for (const auto& c : at._components) all.push_back(c.get());
            for (Object* child : at._children) again(*child, again);
        };
        spread(*o, spread);
    }
    for (Component* c : all) create(*c);
    for (Component* c : all) enter(*c);
    sceneLoaded.raise(name);
}

}  // namespace engine
