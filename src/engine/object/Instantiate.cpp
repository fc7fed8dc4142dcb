/*
 * Makes live objects or templates out of an existing tree. A copy is built, filled and relieved of
 * its bookkeeping while it has no parent yet; after that it is attached, made known to the world,
 * placed and shown, so that component callbacks meet a finished tree. The `_copy` pointers on the
 * originals link the rounds: build sets them, fill and the counterparts read them, and forget
 * clears them.
 */
#include "engine/App.h"
#include "engine/object/Object.h"

#include "engine/object/World.h"

namespace engine {

// Copies a tree in two rounds: first all objects and components, then their fields, so that references can
// already find what stands for their targets.
class TreeCopier : private Copier {
public:
    Object* copy(const Object& original) {
        Object* root = build(original);
        fill(original);
        forget(original);
        return root;
    }
    static void place(Object& o, Object* parent) {
        o.attach(parent);
        o.setInScene(!parent || parent->_inScene);
        if (o._inScene) the<World>().tellTree(o);
    }
    static void show(Object& o) { o.refreshShown(); }

private:
    // Marked children and components are left out, though a marked root is still copied. The copy
    // itself starts unmarked, hidden and outside the scene, since those flags are not taken over.
    static Object* build(const Object& from) {
        auto* to = new Object(from._name);
        to->_tag = from._tag;
        to->_layer = from._layer;
        to->_own = from._own;
        to->_position = from._position;
        to->_rotation = from._rotation;
        to->_scale = from._scale;
        from._copy = to;
        for (const auto& c : from._components) {
            if (c->_marked) continue;
            std::unique_ptr<Component> made = c->_class->create();
            made->_object = to;
            made->_on = c->_on;
            c->_copy = made.get();
            to->_components.push_back(std::move(made));
        }
        for (const Object* child : from._children) {
            if (child->_marked) continue;
            Object* made = build(*child);
            made->_parent = to;
            to->_children.push_back(made);
        }
        return to;
    }
    void fill(const Object& from) {
        for (const auto& c : from._components)
            if (c->_copy)
                for (const Field& f : c->_class->fields.fields)
                    f.type->copy(f.in(static_cast<void*>(c->_copy)), f.in(static_cast<const void*>(c.get())),
                                 *this);
        for (const Object* child : from._children)
            if (child->_copy) fill(*child);
    }
    // A pointer left behind would make a later copy of another tree redirect its references into
    // this one.
    static void forget(const Object& from) {
        from._copy = nullptr;
        for (const auto& c : from._components) c->_copy = nullptr;
        for (const Object* child : from._children) forget(*child);
    }
    // A target outside the copied tree has no copy, so the reference keeps pointing at the
    // original.
    Object* counterpart(Object* original) override {
        return original && original->_copy ? original->_copy : original;
    }
    Component* counterpart(Component* original) override {
        return original && original->_copy ? original->_copy : original;
    }
};

Object* instantiate(const Object* original, Object* parent) {
    if (!original) return nullptr;
    Object* made = TreeCopier().copy(*original);
    TreeCopier::place(*made, parent);
    TreeCopier::show(*made);
    return made;
}

Object* instantiate(const Object* original, Vec3 position, Rotation rotation, Object* parent) {
    if (!original) return nullptr;
    Object* made = TreeCopier().copy(*original);
    // The parent comes first, because the two setters below convert world values into its units.
    TreeCopier::place(*made, parent);
    made->setRotation(rotation);
    made->setPosition(position);
    TreeCopier::show(*made);
    return made;
}

// It is never attached here, so it joins neither a parent nor the world's roots.
Object* copyAsTemplate(const Object* original) {
    return original ? TreeCopier().copy(*original) : nullptr;
}

}  // namespace engine
