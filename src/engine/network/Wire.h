#pragma once
#include "engine/network/Synchronised.h"

#include <functional>

namespace engine {

class Networked;

enum class To { everybody, notOwner };  // who runs a call; what nobody owns goes to everybody

// Something that can be called over the network. It is known by its identity, "System.Void
// NetworkBarre::RpcHit(System.Single)", from which its number comes.
struct WireCall {
    std::string name, identity;
    uint32_t number = 0;
    bool isCommand = false;
    To to = To::everybody;
    MethodId method{};
    std::function<void(Networked&, MessageReader&)> run;  // reads all arguments first
};

// What of a component class travels. The class says it once, in `Networked::wire`; a derived class begins
// with what its base says. Arguments and fields can be all that has a `Packed`. Their names are part of the
// protocol, and two calls can't share one.
class Wire {
public:
    // From the device that owns the object to the host.
    template <class C, class... Taken> Wire& command(const char* name, void (C::*body)(Taken...)) {
        WireCall call = described(name, body);
        call.isCommand = true;
        return add(std::move(call));
    }
    // From the host to everybody, himself included.
    template <class C, class... Taken>
    Wire& call(const char* name, void (C::*body)(Taken...), To to = To::everybody) {
        WireCall call = described(name, body);
        call.to = to;
        return add(std::move(call));
    }

    // For classes that stand for others and learn from data what they pass on. Arguments travel as values
    // that say what they are, so the name may go without types: "RpcSetSkillActive".
    using ByName = std::function<void(Networked& self, std::span<const Value> arguments)>;
    Wire& commandByName(const std::string& name, ByName body);
    Wire& callByName(const std::string& name, ByName body, To to = To::everybody);

    // Fields, up to 64 with those of the bases. A hook is a method that takes old and new value, or nothing.
    template <class T> Wire& synchronised(Synchronised<T>& field) { return add(field, {}); }
    template <class T, class C, class... Taken>
    Wire& synchronised(Synchronised<T>& field, void (C::*hook)(Taken...)) {
        return add(field, [hook](Networked& self, const void* old, const void* now) {
            C& target = dynamic_cast<C&>(self);
            if constexpr (sizeof...(Taken) == 0) (target.*hook)();
            else (target.*hook)(*static_cast<const T*>(old), *static_cast<const T*>(now));
        });
    }
    template <class... Named> Wire& operator()(Named&&... named) {
        return synchronised(std::forward<Named>(named)...);
    }

    // ---- for the network
    using Hook = std::function<void(Networked&, const void* old, const void* now)>;
    struct Field {
        std::ptrdiff_t offset;  // from the start of the Networked
        Hook hook;
    };
    explicit Wire(const Networked& described);
    static const Wire& of(const Networked& component);  // made for all classes at once, on first use
    const WireCall* find(uint32_t number) const;
    const WireCall* find(const MethodId& method) const;
    const WireCall* find(std::string_view name) const;

    std::vector<Field> fields;
    std::vector<WireCall> calls;

private:
    template <class C, class... Taken>
    static WireCall described(const char* name, void (C::*body)(Taken...)) {
        std::string types;
        ((types += (types.empty() ? "" : ",") + Packed<std::decay_t<Taken>>::name()), ...);
        WireCall call;
        call.name = name;
        call.identity = "System.Void " + wireName(typeid(C)) + "::" + name + "(" + types + ")";
        call.method = idOf(body);
        call.run = [body](Networked& self, MessageReader& message) {
            std::tuple<std::decay_t<Taken>...> values;
            std::apply([&](auto&... value) { (message(value), ...); }, values);
            if (!message.good()) return;
            std::apply([&](auto&... value) { (dynamic_cast<C&>(self).*body)(value...); }, values);
        };
        return call;
    }
    Wire& add(WireCall call);
    Wire& add(const SynchronisedField& field, Hook hook);
    WireCall named(const std::string& name, ByName body) const;

    const Networked* _described;
};

}  // namespace engine
