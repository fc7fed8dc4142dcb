#pragma once
#include "engine/base/Event.h"
#include "engine/object/Fields.h"

#include <optional>

// An event that templates can bind. A component has one as a member and describes it like any other field:
//
//     f("click", clicked);                              in the component
//     "Button": {"click": "Settings.OnClickTab(2)"}     in the template
//
// A call names an operation; before it, the object that has it: "Canvas/Router.showFunPatternPage". Without
// one, the nearest object upward that knows the operation is meant, so a page's buttons just say "btnClose".
// What stands in brackets is passed on; without brackets the event's own values are. Several calls stand in a
// list. Code listens as to any Event, and hears it after them.
namespace engine {

// What templates bound to one event.
class BoundCalls {
public:
    void read(const Value& calls, Reader& reader);
    Value write() const;
    void copy(const BoundCalls& from, Copier& copier);
    void run(std::span<const Value> values) const;
    bool any() const;

private:
    struct Call {
        Ref<Component> target;
        std::string operation;
        std::optional<Value::List> arguments;
        std::string text;
    };
    std::vector<Call> _calls;
};

template <class... Values> class BoundEvent : private Event<Values...> {
public:
    using Event<Values...>::add;
    using Event<Values...>::remove;
    using Event<Values...>::removeAll;
    using Event<Values...>::clear;  // what templates bound stays

    bool hasListeners() const { return bound.any() || Event<Values...>::hasListeners(); }
    void raise(const Values&... values) {
        if (bound.any()) {
            const Value given[] = {FieldOf<Values>::write(values)..., Value()};
            BoundCalls(bound).run({given, sizeof...(Values)});
        }
        Event<Values...>::raise(values...);
    }
    void operator()(const Values&... values) { raise(values...); }

    BoundCalls bound;
};

template <class... Values> struct FieldOf<BoundEvent<Values...>> {
    using E = BoundEvent<Values...>;
    static std::string name() { return "a call like \"Settings.OnClickTab(2)\", or a list of them"; }
    static void read(E& f, const Value& v, Reader& r) { f.bound.read(v, r); }
    static Value write(const E& f) { return f.bound.write(); }
    static void copy(E& to, const E& from, Copier& c) { to.bound.copy(from.bound, c); }
};

}  // namespace engine
