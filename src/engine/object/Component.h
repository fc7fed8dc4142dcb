#pragma once
#include "engine/object/Fields.h"

#include <memory>
#include <type_traits>
#include <typeindex>

// A part of an object that gives it something: a picture, a body, a rule of the game. Derive from Component,
// describe the fields that templates set, and override only the callbacks that are needed; they must be
// public. A class's own callback replaces that of its base. Register each class in its own .cpp file:
//
//     namespace { const Registered<Barrier> registered("Barrier"); }
//
// An exception that leaves a callback is logged with the component's name, and the frame goes on.
namespace engine {

class Object;
class Collider;
class Joint;
struct Collision;
struct ClassInfo;
class World;

class Component : public Referable {
public:
    ~Component() override = default;

    virtual void describe(Fields&) {}

    // Its place in the tree is new: it came into being there, or it or something above it got another parent.
    // Parents hear it before their children, hidden ones too, and all of them before `created`.
    virtual void treeChanged() {}
    // Once, when the object is shown for the first time: inside `instantiate`, or in the call that shows it.
    virtual void created() {}
    // Whenever the component starts or stops to count: shown and switched on, or no longer.
    virtual void enabled() {}
    virtual void disabled() {}
    // Once, before the first step or frame, after the created callbacks of everything made with it.
    virtual void firstRun() {}
    virtual void step() {}       // every fixed step
    virtual void frame() {}      // every picture
    virtual void lateFrame() {}  // every picture, when all else has moved
    virtual void destroyed() {}

    // After the simulation, one after the other; they may do anything.
    virtual void collisionEnter(const Collision&) {}
    virtual void collisionExit(const Collision&) {}
    virtual void triggerEnter(Collider& /*other*/) {}
    virtual void triggerStay(Collider& /*other*/) {}  // once a step
    virtual void triggerExit(Collider& /*other*/) {}
    virtual void jointBroken(Joint&) {}

    Object& object() const { return *_object; }
    const std::string& className() const;
    const ClassInfo& classInfo() const { return *_class; }

    // Its own switch. A disabled component gets no step, frame and contact callbacks; calls still reach it.
    bool isEnabled() const { return _on; }
    void setEnabled(bool on);
    // Enabled, and its object is shown.
    bool counts() const { return _counting; }

    void destroy();  // marks it; see Object::destroy
    bool isMarked() const { return _marked; }

    // Calls an operation that it described. Answers false, and logs it, when there is none of that name.
    bool call(std::string_view operation, std::span<const Value> arguments = {});

    // Delayed calls of a described operation, in game time unless said otherwise. Never at once: see Calls.h.
    // They go on while the object is hidden and end with it.
    void callLater(std::string_view operation, float seconds, bool unscaled = false);
    void callEvery(std::string_view operation, float first, float interval, bool unscaled = false);
    void cancelCalls(std::string_view operation);
    void cancelCalls();

private:
    friend class Object;
    friend class World;
    friend struct ClassInfo;
    friend class TreeCopier;
    friend class TemplateLoader;

    Object* _object = nullptr;
    const ClassInfo* _class = nullptr;
    uint64_t _number = 0;  // in order of creation
    mutable Component* _copy = nullptr;
    bool _on = true, _counting = false, _created = false, _ran = false, _marked = false;
};

// What the engine knows of a component class.
struct ClassInfo {
    enum Callback : unsigned {
        onStep = 1,
        onFrame = 2,
        onLateFrame = 4,
        onFirstRun = 8,
        onContact = 16,
        onStay = 32,
        onTreeChanged = 64
    };

    std::string name;
    std::unique_ptr<Component> (*make)();
    std::type_index type;
    unsigned callbacks;
    Fields fields;

    static const ClassInfo* find(std::string_view name);
    static const ClassInfo* find(const std::type_info& type);
    static std::vector<const ClassInfo*> all();  // by name
    std::unique_ptr<Component> create() const;   // with the values of its constructor

    static void add(std::string name, const std::type_info& type, unsigned callbacks,
                    std::unique_ptr<Component> (*make)());
};

template <class T> class Registered {
public:
    explicit Registered(const char* name) {
        ClassInfo::add(name, typeid(T), callbacks(),
                       [] { return std::unique_ptr<Component>(std::make_unique<T>()); });
    }

private:
    // An override has its own class in its type; the callback of Component does not.
    template <class Method> static constexpr bool own(Method) {
        return !std::is_same_v<Method, void (Component::*)()>;
    }
    static constexpr unsigned callbacks() {
        using C = ClassInfo;
        unsigned set = 0;
        if (own(&T::step)) set |= C::onStep;
        if (own(&T::frame)) set |= C::onFrame;
        if (own(&T::lateFrame)) set |= C::onLateFrame;
        if (own(&T::firstRun)) set |= C::onFirstRun;
        if (own(&T::treeChanged)) set |= C::onTreeChanged;
        if (!std::is_same_v<decltype(&T::triggerStay), void (Component::*)(Collider&)>) set |= C::onStay;
        if ((set & C::onStay) ||
            !std::is_same_v<decltype(&T::collisionEnter), void (Component::*)(const Collision&)> ||
            !std::is_same_v<decltype(&T::collisionExit), void (Component::*)(const Collision&)> ||
            !std::is_same_v<decltype(&T::triggerEnter), void (Component::*)(Collider&)> ||
            !std::is_same_v<decltype(&T::triggerExit), void (Component::*)(Collider&)>)
            set |= C::onContact;
        return set;
    }
};

}  // namespace engine
