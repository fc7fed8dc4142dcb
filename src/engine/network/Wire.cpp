#include "engine/network/Networked.h"

#include "engine/base/Log.h"

#include <unordered_map>

namespace engine {

namespace {

using Wires = std::unordered_map<const ClassInfo*, Wire>;

Wires describeAll() {
    Wires wires;
    std::unordered_map<uint32_t, std::string> identities;
    for (const ClassInfo* info : ClassInfo::all()) {
        const std::unique_ptr<Component> one = info->create();
        auto* networked = dynamic_cast<Networked*>(one.get());
        if (!networked) continue;
        Wire wire(*networked);
        networked->wire(wire);
        for (const WireCall& call : wire.calls) {
            const std::string& known = identities.emplace(call.number, call.identity).first->second;
            if (known != call.identity)
                throw std::logic_error("these calls have the same number: " + known + " and " +
                                       call.identity);
        }
        wires.emplace(info, std::move(wire));
    }
    return wires;
}

}  // namespace

Wire::Wire(const Networked& described) : _described(&described) {}

const Wire& Wire::of(const Networked& component) {
    static const Wires all = describeAll();
    return all.at(&component.classInfo());
}

// A derived class declares an operation of its base anew under its own name, and then means that one: the
// last one counts.
template <class Is> static const WireCall* findLast(const std::vector<WireCall>& calls, Is is) {
    const auto at = std::find_if(calls.rbegin(), calls.rend(), is);
    return at == calls.rend() ? nullptr : &*at;
}
const WireCall* Wire::find(uint32_t number) const {
    return findLast(calls, [&](const WireCall& c) { return c.number == number; });
}
const WireCall* Wire::find(const MethodId& method) const {
    return findLast(calls, [&](const WireCall& c) { return c.method == method; });
}
const WireCall* Wire::find(std::string_view name) const {
    return findLast(calls, [&](const WireCall& c) { return c.name == name; });
}

Wire& Wire::add(WireCall call) {
    call.number = textNumber(call.identity);
    const WireCall* same = call.method == MethodId{} ? nullptr : find(call.method);
    if (same && same->name != call.name)
        throw std::logic_error("one method has two names: " + same->identity + " and " + call.identity);
    if (const WireCall* twice = find(call.number); twice && twice->isCommand != call.isCommand)
        throw std::logic_error(call.identity + " is both a call and a command");
    calls.push_back(std::move(call));
    return *this;
}

Wire& Wire::add(const SynchronisedField& field, Hook hook) {
    if (fields.size() == 64)
        throw std::logic_error(_described->className() + " has more than 64 synchronised fields");
    const auto* start = reinterpret_cast<const char*>(_described);
    fields.push_back({reinterpret_cast<const char*>(&field) - start, std::move(hook)});
    return *this;
}

// A name may begin with the class under which the call is known: "NetworkGameBegin::RpcNetworkEndRound".
WireCall Wire::named(const std::string& name, ByName body) const {
    WireCall call;
    call.name = name.substr(0, name.find('('));
    const bool hasClass = call.name.find("::") != call.name.npos;
    call.identity = "System.Void " + (hasClass ? "" : _described->className() + "::") + name;
    call.run = [body = std::move(body)](Networked& self, MessageReader& message) {
        const auto arguments = message.take<std::vector<Value>>();
        if (message.good() && message.left() == 0) body(self, arguments);
    };
    return call;
}

Wire& Wire::commandByName(const std::string& name, ByName body) {
    WireCall call = named(name, std::move(body));
    call.isCommand = true;
    return add(std::move(call));
}

Wire& Wire::callByName(const std::string& name, ByName body, To to) {
    WireCall call = named(name, std::move(body));
    call.to = to;
    return add(std::move(call));
}

}  // namespace engine
