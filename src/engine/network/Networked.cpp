#include "engine/network/Networked.h"

#include "engine/network/Network.h"
#include "engine/network/NetworkObject.h"
#include "engine/network/NetworkObjects.h"
#include "engine/network/Post.h"
#include "engine/network/Snapshots.h"
#include "engine/object/Guarded.h"

namespace engine {

Networked::~Networked() = default;

bool Networked::isServer() {
    return the<Network>().serverActive();
}
bool Networked::isClient() {
    return the<Network>().clientActive();
}
bool Networked::isOwnedHere() const {
    return _net && _net->isOwnedHere;
}
uint32_t Networked::netId() const {
    return _net ? _net->id : 0;
}
Connection* Networked::owner() const {
    return _net ? _net->owner.get() : nullptr;
}

void Networked::enter(NetworkObject& object, size_t index) {
    _net = &object;
    _index = index;
    _wire = &Wire::of(*this);
    for (size_t i = 0; i < _wire->fields.size(); ++i) {
        field(i)._of = this;
        field(i)._number = i;
    }
}

void Networked::leave() {
    for (size_t i = 0; i < _wire->fields.size(); ++i) field(i)._of = nullptr;
    _net = nullptr;
}

// ---- calls

const WireCall& Networked::declared(const MethodId& body) const {
    if (const WireCall* call = Wire::of(*this).find(body)) return *call;
    throw std::logic_error(className() + " sends something that its wire doesn't name");
}

const WireCall& Networked::declared(std::string_view name) const {
    if (const WireCall* call = Wire::of(*this).find(name)) return *call;
    throw std::logic_error(className() + " has no " + std::string(name) + " on its wire");
}

void Networked::commandByName(std::string_view name, const std::vector<Value>& arguments) {
    sendCommand(declared(name), packed(arguments));
}

void Networked::callByName(std::string_view name, const std::vector<Value>& arguments) {
    sendCall(declared(name), packed(arguments), nullptr);
}

MessageWriter Networked::addressed(const WireCall& call, const MessageWriter& arguments) const {
    MessageWriter message;
    message(_net->id).whole(_index);
    message.fixed(call.number, 4);
    message.bytes += arguments.bytes;
    return message;
}

void Networked::sendCommand(const WireCall& command, const MessageWriter& arguments) {
    if (!command.isCommand) throw std::logic_error(command.identity + " is no command");
    Post& post = the<Network>().post();
    if (!isClient() || !_net) return;
    if (!isOwnedHere())
        return logWarning("{} belongs to somebody else, so {} is not sent", object().name(), command.name);
    post.send(*post.connections().front(), MessageKind::command, addressed(command, arguments));
}

void Networked::sendCall(const WireCall& call, const MessageWriter& arguments, Connection* only) {
    if (call.isCommand) throw std::logic_error(call.identity + " is a command");
    if (!isServer()) return;
    if (!_net && object().isMarked()) return;
    if (!_net) return logWarning("{} is not on the network, so {} is not sent", object().name(), call.name);
    the<Network>().snapshots().beforeCallTo(*_net);
    const MessageWriter message = addressed(call, arguments);
    Post& post = the<Network>().post();
    for (const auto& c : post.connections()) {
        const bool isLeftOut = only ? c.get() != only : call.to == To::notOwner && c.get() == owner();
        if (c->isReady() && !isLeftOut) post.send(*c, MessageKind::call, message);
    }
}

// ---- fields

SynchronisedField& Networked::field(size_t number) {
    return *reinterpret_cast<SynchronisedField*>(reinterpret_cast<char*>(this) +
                                                 _wire->fields[number].offset);
}

void Networked::fieldChanged(size_t number, const void* old, const void* now) {
    if (!isServer()) return;
    MessageWriter message;
    message(_net->id).whole(_index);
    message.whole(uint64_t{1} << number);
    field(number).write(message);
    the<Network>().sendToOthers(MessageKind::fields, message);
    runHook(number, old, now);
}

void Networked::takeFields(MessageReader& message) {
    const uint64_t changed = message.whole();
    for (size_t i = 0; i < 64 && message.good(); ++i) {
        if (!(changed >> i & 1)) continue;
        if (!_net || i >= _wire->fields.size()) return message.fail();
        field(i).receive(message);
    }
}

// A hook that assigns its own field is not called again for that.
void Networked::runHook(size_t number, const void* old, const void* now) {
    const Wire::Hook& hook = _wire->fields[number].hook;
    const uint64_t bit = uint64_t{1} << number;
    if (!hook || _inHook & bit) return;
    _inHook |= bit;
    guarded(*this, "a hook", [&] { hook(*this, old, now); });
    _inHook &= ~bit;
}

void SynchronisedField::changed(const void* old, const void* now) {
    if (_of) _of->fieldChanged(_number, old, now);
}

void SynchronisedField::received(const void* old, const void* now) const {
    if (_of) _of->runHook(_number, old, now);
}

}  // namespace engine
