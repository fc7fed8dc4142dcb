#include "engine/network/NetworkObject.h"

#include "engine/network/Network.h"
#include "engine/network/NetworkObjects.h"
#include "engine/network/Streamed.h"
#include "engine/object/Guarded.h"

namespace engine {

namespace {
const Registered<NetworkObject> registered("NetworkObject");
}

void NetworkObject::enter(uint32_t number, Connection* belongsTo, bool ownedHere) {
    id = number;
    owner = belongsTo;
    isOwnedHere = ownedHere;
    for (Networked* c : object().allBelow<Networked>(Hidden::include)) {
        if (c->_net) continue;  // of another object on the network that hangs below this one
        c->enter(*this, components.size());
        components.emplace_back(c);
    }
    for (Streamed* s : object().allBelow<Streamed>(Hidden::include))
        if (s->enter()) streamed.emplace_back(s);
}

void NetworkObject::begin() {
    _begun = true;
    for (const Ref<Networked>& c : components)
        if (c) guarded(*c, "networkStarted", [&] { c->networkStarted(); });
}

void NetworkObject::leave() {
    if (std::exchange(_begun, false))
        for (const Ref<Networked>& c : components)
            if (c) guarded(*c, "networkStopped", [&] { c->networkStopped(); });
    for (const Ref<Networked>& c : components)
        if (c) c->leave();
    for (const Ref<Streamed>& s : streamed)
        if (s) s->leave();
    components.clear();
    streamed.clear();
    id = 0;
    isOwnedHere = false;
}

void NetworkObject::destroyed() {
    if (id) the<Network>().objects().remove(*this);
}

// Who was never shown hears of no end.
NetworkObject::~NetworkObject() {
    if (id) the<Network>().objects().forget(id);
}

Networked* NetworkObject::component(uint64_t index) const {
    return index < components.size() ? components[index].get() : nullptr;
}

void NetworkObject::writeState(MessageWriter& message) const {
    for (const Ref<Networked>& c : components)
        for (size_t i = 0; c && i < c->_wire->fields.size(); ++i) c->field(i).write(message);
}

void NetworkObject::readState(MessageReader& message) {
    for (const Ref<Networked>& c : components)
        for (size_t i = 0; c && c->_wire && i < c->_wire->fields.size(); ++i) c->field(i).receive(message);
}

}  // namespace engine
