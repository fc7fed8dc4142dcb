/*
 * Keeps objects in a tree and works out where they are, whether they are shown and when they are
 * marked to go. Places are computed lazily: a change makes an object and all below it stale, and
 * the next question recomputes the place through its parents. A move in the tree goes through
 * detach, attach, setInScene and refreshShown in that order, as each needs what the former left.
 * Component callbacks are started through the world, after the flags of the whole subtree are set.
 */
#include "engine/object/Object.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/object/World.h"

#include <algorithm>

namespace engine {

namespace {
// Each thread counts for itself. The first object gets 1, so 0 is never given out.
thread_local uint64_t objectsMade = 0;

Vec3 along(const Vec3& x, const Vec3& y, const Vec3& z, Vec3 v) {
    return x * v.x + y * v.y + z * v.z;
}
Vec3 cross(Vec3 a, Vec3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
float dot(Vec3 a, Vec3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
// Turns a wanted world scale into a local one: 6 below a parent of 2 gives 3. Below a parent of 0
// the wanted value itself is kept.
float ratio(float a, float b) {
    return b == 0 ? a : a / b;
}
}  // namespace

Object::Object(std::string name) : _name(std::move(name)), _number(++objectsMade) {}

Object::~Object() {
    for (Object* c : _children) {
        // Without this the child's destructor would erase itself from the list that this loop is
        // walking.
        c->_parent = nullptr;
        delete c;
    }
    _children.clear();
    // Only a parent's list is updated here; the world's list of roots is not.
    if (_parent) std::erase(_parent->_children, this);
}

Object& Object::make(std::string name, Object* parent) {
    auto* o = new Object(std::move(name));
    o->attach(parent);
    o->setInScene(!parent || parent->_inScene);
    o->refreshShown();
    return *o;
}

void Object::setLayer(int layer) {
    if (layer == _layer || layer < 0 || layer > 31) return;
    _layer = layer;
    if (_placeListener) _placeListener->placeChanged();  // colliders look at it together with the place
}

void Object::setLayerBelow(int layer) {
    setLayer(layer);
    for (Object* c : _children) c->setLayerBelow(layer);
}

// ---- place

const Object::Placed& Object::placed() const {
    if (!_placedStale) return _placed;
    _placedStale = false;
    Placed& p = _placed;
    // The axes carry the scale, so a child's offset is multiplied by it: at 3 below a parent at 10
    // with scale 2, it lands at 10 + 2 * 3 = 16.
    p.x = _rotation * Vec3(_scale.x, 0, 0);
    p.y = _rotation * Vec3(0, _scale.y, 0);
    p.z = _rotation * Vec3(0, 0, _scale.z);
    p.rotation = _rotation;
    p.position = _position;
    if (_parent) {
        const Placed& q = _parent->placed();
        p.x = along(q.x, q.y, q.z, p.x);
        p.y = along(q.x, q.y, q.z, p.y);
        p.z = along(q.x, q.y, q.z, p.z);
        // The rotation is tracked apart from the axes, since stretched or mirrored parents can
        // skew those until no plain rotation describes them.
        p.rotation = q.rotation * throughParent(_rotation);
        p.position = along(q.x, q.y, q.z, _position) + q.position;
    }
    p.affine = {Vec2(p.x), Vec2(p.y), Vec2(p.position)};
    return p;
}

void Object::placeChanged() {
    // This holds because placed() refreshes all parents too: an object with a fresh place has no
    // stale one above it.
    if (_placedStale) return;  // then everything below is stale as well
    _placedStale = true;
    if (_placeListener) _placeListener->placeChanged();
    for (Object* c : _children) c->placeChanged();
}

// The world's point in the parent's own units.
Vec3 Object::toParent(Vec3 world) const {
    if (!_parent) return world;
    const Placed& q = _parent->placed();
    const Vec3 d = world - q.position;
    // Solves for the three coordinates by Cramer's rule. For the world's 16 below a parent at 10
    // with scale 2, d.x is 6, the cross product 4 and the volume 8, which gives 6 * 4 / 8 = 3.
    const float volume = dot(q.x, cross(q.y, q.z));
    if (volume == 0) return _position;  // below something without extent every place is the same
    return {dot(d, cross(q.y, q.z)) / volume, dot(d, cross(q.z, q.x)) / volume,
            dot(d, cross(q.x, q.y)) / volume};
}

// In a mirror everything turns the other way round.
Rotation Object::throughParent(Rotation r) const {
    // Needs a parent. A negative volume means mirrored axes, and a turn of 30 degrees about z
    // becomes -30. Applied twice it gives back its input, so placed() and setRotation can both use
    // it.
    const Placed& q = _parent->placed();
    return dot(q.x, cross(q.y, q.z)) < 0 ? Rotation{-r.x, r.y, -r.z, r.w} : r;
}

Vec3 Object::position() const {
    return placed().position;
}
void Object::setPosition(Vec3 p) {
    setLocalPosition(toParent(p));
}
void Object::setLocalPosition(Vec3 p) {
    if (p == _position) return;
    _position = p;
    placeChanged();
}
Rotation Object::rotation() const {
    return placed().rotation;
}
void Object::setRotation(Rotation r) {
    setLocalRotation(_parent ? throughParent(_parent->rotation().inverse() * r) : r);
}
void Object::setLocalRotation(Rotation r) {
    if (r == _rotation) return;
    _rotation = r;
    placeChanged();
}
Vec3 Object::scale() const {
    Vec3 s = _scale;
    // Multiplies axis by axis and leaves rotations out, unlike the axes in placed().
    for (const Object* o = _parent; o; o = o->_parent)
        s = {s.x * o->_scale.x, s.y * o->_scale.y, s.z * o->_scale.z};
    return s;
}
void Object::setLocalScale(Vec3 s) {
    if (s == _scale) return;
    _scale = s;
    placeChanged();
}
void Object::pointRight(Vec2 v) {
    if (v.length() > 0) setRotation(Rotation::aboutZ(v.degrees()));
}

// ---- tree

void Object::detach() {
    std::vector<Object*>& siblings = _parent ? _parent->_children : the<World>()._roots;
    std::erase(siblings, this);
    _parent = nullptr;
}

// Only appends; an object that is already in a list must be detached first.
void Object::attach(Object* parent) {
    _parent = parent;
    (parent ? parent->_children : the<World>()._roots).push_back(this);
    placeChanged();
}

void Object::setParent(Object* parent, Keep keep) {
    if (parent == _parent || _leaving || (parent && parent->_leaving)) return;
    // isBelow also counts the object itself, so this rules out every cycle.
    if (parent && parent->isBelow(this)) return logError("{} can't be put below itself", _name);
    // The world placement must be read before the move, as afterwards it would be worked out from
    // the new parent.
    const Vec3 position = this->position(), scale = this->scale();
    const Rotation rotation = this->rotation();
    detach();
    attach(parent);
    setInScene(!parent || parent->_inScene);
    // Below a parent that is itself marked, the object stays marked.
    if (!parent || !parent->_marked) spare();
    if (_inScene) the<World>().tellTree(*this);
    if (keep == Keep::world) {
        const Vec3 outer = parent ? parent->scale() : Vec3(1, 1, 1);
        setLocalScale({ratio(scale.x, outer.x), ratio(scale.y, outer.y), ratio(scale.z, outer.z)});
        setRotation(rotation);
        setPosition(position);
    }
    // Comes last, so that callbacks already find the object in its final place.
    refreshShown();
}

Object* Object::find(std::string_view path) const {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (Object* c : _children) {
        if (c->_marked || c->_name != first) continue;
        if (slash == path.npos) return c;
        // If the rest of the path fails here, the search goes on with the next child of the same
        // name.
        if (Object* found = c->find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

size_t Object::index() const {
    const std::vector<Object*>& siblings = _parent ? _parent->_children : the<World>()._roots;
    return static_cast<size_t>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Object::setIndex(int index) {
    std::vector<Object*>& siblings = _parent ? _parent->_children : the<World>()._roots;
    const auto from = std::find(siblings.begin(), siblings.end(), this);
    const auto to = siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    // Shifts those in between by one and keeps their order: in a, b, c, d, moving b to 3 gives a,
    // c, d, b, and moving d to 0 gives d, a, b, c.
    if (from < to) std::rotate(from, from + 1, to + 1);
    else std::rotate(to, from, from + 1);
}

bool Object::isBelow(const Object* other) const {
    for (const Object* o = this; o; o = o->_parent)
        if (o == other) return true;
    return false;
}

// ---- shown and hidden

void Object::setInScene(bool inScene) {
    _inScene = inScene;
    for (Object* c : _children) c->setInScene(inScene);
}

void Object::show(bool shown) {
    if (_own == shown) return;
    _own = shown;
    refreshShown();
}

// Every object below learns first whether it is shown; then the callbacks run, all created ones before the
// enabled ones.
void Object::refreshShown() {
    // Below a hidden parent a changed flag of its own makes no difference yet, and nothing runs.
    const bool now = _own && _inScene && (!_parent || _parent->_shown);
    if (now == _shown) return;
    std::vector<Component*> concerned;
    const auto spread = [&](Object& o, const auto& again) -> void {
        o._shown = now;
        o._timesHidden += !now;
        for (const auto& c : o._components) concerned.push_back(c.get());
        // Children hidden by their own flag are passed over with all that is below them, since
        // they were not shown and won't be.
        for (Object* child : o._children)
            if (child->_own && child->_shown != now && (child->_inScene || !now)) again(*child, again);
    };
    spread(*this, spread);

    World& world = the<World>();
    if (!now) {
        // A callback run earlier in this loop may have shown the object again; its components are
        // then not left.
        for (Component* c : concerned)
            if (c->_counting && !c->_object->_shown) world.leave(*c);
        return;
    }
    for (Component* c : concerned) world.create(*c);
    for (Component* c : concerned) world.enter(*c);
}

void Object::destroy() {
    std::vector<Ref<Object>>& going = the<World>()._marked;
    // The list holds what was destroyed by its own call, not what is marked through a parent. A
    // child already marked that way still gets its entry, and spare() then lets it go even if it
    // moves elsewhere.
    if (std::find(going.begin(), going.end(), this) != going.end()) return;
    going.emplace_back(this);
    const auto mark = [](Object& o, const auto& again) -> void {
        if (o._marked) return;
        o._marked = true;
        for (const auto& c : o._components) the<World>().silence(*c);
        for (Object* child : o._children) again(*child, again);
    };
    mark(*this, mark);
}

// What was to go only because its parent goes, and has left it in time, lives on.
void Object::spare() {
    const std::vector<Ref<Object>>& going = the<World>()._marked;
    if (!_marked || std::find(going.begin(), going.end(), this) != going.end()) return;
    _marked = false;
    for (const auto& c : _components)
        if (c->_counting && !c->_marked) the<World>().hear(*c);
    // Children destroyed by their own call stop the recursion and stay marked.
    for (Object* child : _children) child->spare();
}

void Object::survive() {
    _survives = true;
}

Object* objectOf(Referable* thing) {
    // For null both casts give null, and so does the function.
    if (auto* component = dynamic_cast<Component*>(thing)) return &component->object();
    return dynamic_cast<Object*>(thing);
}

// ---- components

Component& Object::add(const ClassInfo& type) {
    std::unique_ptr<Component> made = type.create();
    Component& c = *made;
    c._object = this;
    // Stored before any callback runs, so that a search on the object finds it. The reference
    // stays valid when the list grows, because the list holds pointers.
    _components.push_back(std::move(made));
    // The world learns of it even on a hidden object; creating and entering wait until it is
    // shown.
    if (_inScene) the<World>().tellTree(c);
    if (_shown) {
        the<World>().create(c);
        the<World>().enter(c);
    }
    return c;
}

Component& Object::add(const std::type_info& type) {
    const ClassInfo* info = ClassInfo::find(type);
    if (!info) throw std::logic_error(std::string("not registered as a component: ") + type.name());
    return add(*info);
}

}  // namespace engine
