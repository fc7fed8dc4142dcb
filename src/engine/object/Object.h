#pragma once
#include "engine/object/Component.h"

namespace engine {

// Hears at once when the place, the layer or the parent of an object, or of one above it, has changed. It
// must ask for the place afterwards, or it won't hear of the next change.
class PlaceListener {
public:
    virtual void placeChanged() = 0;

protected:
    ~PlaceListener() = default;
};

enum class Hidden { skip, include };  // whether a search also looks at hidden objects

// A thing in a scene: a name, a place, components and children. Objects are made from templates with
// `instantiate`. A template is itself such a tree that lies outside of every scene: none of its callbacks
// run, and its fields may be set before it is copied.
//
// "Shown" means: its own flag is set, and so are those of all its parents.
// Destroying only marks. The object stays usable until its removal before the next simulation, at the latest
// at the end of the frame; searches no longer find it.
class Object final : public Referable {
public:
    explicit Object(std::string name = {});
    ~Object() override;

    // ---- what it is
    const std::string& name() const { return _name; }
    void setName(std::string name) { _name = std::move(name); }
    const std::string& tag() const { return _tag; }  // "Untagged" by default
    void setTag(std::string tag) { _tag = std::move(tag); }
    bool hasTag(std::string_view tag) const { return _tag == tag; }
    int layer() const { return _layer; }         // 0 to 31
    void setLayer(int layer);                    // this object only
    void setLayerBelow(int layer);               // this object and everything below it
    uint64_t number() const { return _number; }  // the same for its whole life, and no other's

    // ---- shown and hidden
    bool isShown() const { return _shown; }
    bool ownFlag() const { return _own; }
    void show(bool shown = true);  // callbacks run before the next statement; equal values do nothing
    void hide() { show(false); }
    uint32_t timesHidden() const { return _timesHidden; }  // grows whenever it is no longer shown

    void destroy();
    bool isMarked() const { return _marked; }
    void survive();  // the next scenes too; for objects without a parent

    // ---- place; the parent's by default the world's
    Vec3 position() const;
    Vec2 position2() const { return Vec2(position()); }
    void setPosition(Vec3 p);  // x, y and z
    void setPosition(Vec2 p) { setPosition(Vec3(p, position().z)); }
    Vec3 localPosition() const { return _position; }
    void setLocalPosition(Vec3 p);
    Rotation rotation() const;
    void setRotation(Rotation r);
    Rotation localRotation() const { return _rotation; }
    void setLocalRotation(Rotation r);
    float degrees() const { return rotation().degrees(); }  // the turn about z
    void setDegrees(float degrees) { setRotation(rotation().withDegrees(degrees)); }
    Vec3 scale() const;  // its own times all its parents'
    Vec3 localScale() const { return _scale; }
    void setLocalScale(Vec3 s);
    void move(Vec3 by) { setPosition(position() + by); }  // along the world's axes
    void moveOwn(Vec3 by) { move(rotation() * by); }      // along its own axes
    void turn(float degrees) { setRotation(Rotation::aboutZ(degrees) * rotation()); }
    Vec2 right() const { return Vec2(rotation() * Vec3(1, 0, 0)); }
    Vec2 up() const { return Vec2(rotation() * Vec3(0, 1, 0)); }
    void pointRight(Vec2 along);  // turns about z only; a vector without length changes nothing
    // Where its own plane lands in the world's.
    const Affine& affine() const { return placed().affine; }
    Vec2 toWorld(Vec2 own) const { return affine() * own; }
    Vec2 toOwn(Vec2 world) const { return affine().inverse() * world; }
    // There is room for one; the physics uses it.
    void setPlaceListener(PlaceListener* listener) { _placeListener = listener; }
    PlaceListener* placeListener() const { return _placeListener; }

    // ---- tree
    Object* parent() const { return _parent; }
    enum class Keep { world, local };  // which placement stays the same
    void setParent(Object* parent, Keep keep = Keep::world);
    size_t childCount() const { return _children.size(); }
    Object* child(size_t i) const { return i < _children.size() ? _children[i] : nullptr; }
    const std::vector<Object*>& children() const { return _children; }
    Object* find(std::string_view path) const;  // a child by name, or "child/grandchild", hidden ones too
    size_t index() const;                       // among its siblings
    void setIndex(int index);                   // clamped
    void setFirst() { setIndex(0); }
    void setLast() { setIndex(1 << 30); }
    bool isBelow(const Object* other) const;  // or the same

    // ---- components; T may be an interface that components implement
    template <class T> T* get() const;               // on this object, the first one
    template <class T> std::vector<T*> all() const;  // on this object, in their order
    template <class T> T* getAbove() const;          // on this object or its nearest ancestor that has one
    template <class T> T* getBelow(Hidden hidden = Hidden::skip) const;  // this object included, depth first
    template <class T> std::vector<T*> allBelow(Hidden hidden = Hidden::skip) const;
    template <class T> T& add() { return static_cast<T&>(add(typeid(T))); }
    Component& add(const std::type_info& type);  // enabled at once when the object is shown
    Component& add(const ClassInfo& type);
    const std::vector<std::unique_ptr<Component>>& components() const { return _components; }

    // A new child or top-level object, empty.
    static Object& make(std::string name, Object* parent = nullptr);

private:
    friend class Component;
    friend class World;
    friend class TreeCopier;
    friend class TemplateLoader;

    void placeChanged();
    void refreshShown();  // after a flag or a parent changed
    void spare();
    void detach();
    void attach(Object* parent);
    void setInScene(bool inScene);

    // Its place in the world, worked out when it is asked for.
    struct Placed {
        Vec3 position, x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};  // where its own axes lead
        Rotation rotation;
        Affine affine;
    };
    const Placed& placed() const;
    Vec3 toParent(Vec3 world) const;
    Rotation throughParent(Rotation r) const;

    std::string _name, _tag = "Untagged";
    int _layer = 0;
    uint64_t _number;
    uint32_t _timesHidden = 0;
    bool _own = true, _shown = false, _inScene = false, _marked = false, _survives = false;
    bool _leaving = false;  // its removal has begun

    Vec3 _position, _scale{1, 1, 1};
    Rotation _rotation;
    mutable Placed _placed;
    mutable bool _placedStale = true;
    PlaceListener* _placeListener = nullptr;

    Object* _parent = nullptr;
    std::vector<Object*> _children;
    std::vector<std::unique_ptr<Component>> _components;
    mutable Object* _copy = nullptr;
};

// Copies a template, or a live object with its present values, into the running scene. References inside the
// tree point into the copy. The created and enabled callbacks have run when it returns. Without a place it
// keeps the one it has below its parent.
Object* instantiate(const Object* original, Object* parent = nullptr);
Object* instantiate(const Object* original, Vec3 position, Rotation rotation = {}, Object* parent = nullptr);
// The component's object is copied, and the same component of the copy returned.
template <class T> T* instantiate(const T* original, Object* parent = nullptr);
// A copy outside of every scene: an own template, whose fields can be set before it is copied in turn.
// It lives until it is destroyed.
Object* copyAsTemplate(const Object* original);

// The object itself, or a component's; nothing for managers and other things without one.
Object* objectOf(Referable* thing);

// ---- inline parts

template <class T> T* Object::get() const {
    for (const auto& c : _components)
        if (!c->isMarked())
            if (T* t = dynamic_cast<T*>(c.get())) return t;
    return nullptr;
}

template <class T> std::vector<T*> Object::all() const {
    std::vector<T*> found;
    for (const auto& c : _components)
        if (!c->isMarked())
            if (T* t = dynamic_cast<T*>(c.get())) found.push_back(t);
    return found;
}

template <class T> T* Object::getAbove() const {
    for (const Object* o = this; o; o = o->_parent)
        if (T* t = o->get<T>()) return t;
    return nullptr;
}

template <class T> T* Object::getBelow(Hidden hidden) const {
    if (_marked || (hidden == Hidden::skip && !_own)) return nullptr;
    if (T* t = get<T>()) return t;
    for (const Object* c : _children)
        if (T* t = c->getBelow<T>(hidden)) return t;
    return nullptr;
}

template <class T> std::vector<T*> Object::allBelow(Hidden hidden) const {
    std::vector<T*> found;
    const auto search = [&](const Object& o, const auto& again) -> void {
        if (o._marked || (hidden == Hidden::skip && !o._own)) return;
        for (const auto& c : o._components)
            if (!c->isMarked())
                if (T* t = dynamic_cast<T*>(c.get())) found.push_back(t);
        for (const Object* c : o._children) again(*c, again);
    };
    search(*this, search);
    return found;
}

template <class T> T* instantiate(const T* original, Object* parent) {
    const Object& from = original->object();
    size_t i = 0;
    while (dynamic_cast<const T*>(from.components()[i].get()) != original) ++i;
    Object* copy = instantiate(&from, parent);
    return dynamic_cast<T*>(copy->components()[i].get());
}

template <class T> void FieldOf<Ref<T>>::read(Ref<T>& f, const Value& v, Reader& r) {
    f = nullptr;
    connectReference(v, r, [&f](Object& o, Component* named) {
        T* found = named ? dynamic_cast<T*>(named) : o.get<T>();
        f = found;
        return found != nullptr;
    });
}

template <class T> void FieldOf<Ref<T>>::copy(Ref<T>& to, const Ref<T>& from, Copier& c) {
    to = from ? dynamic_cast<T*>(c.counterpart(dynamic_cast<Component*>(from.get()))) : nullptr;
}

}  // namespace engine
