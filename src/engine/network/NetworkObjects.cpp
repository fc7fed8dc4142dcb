#include "engine/network/NetworkObjects.h"

#include "engine/assets/Resources.h"
#include "engine/network/Network.h"
#include "engine/network/Post.h"
#include "engine/network/RoomManager.h"
#include "engine/network/Snapshots.h"
#include "engine/object/Guarded.h"
#include "engine/object/World.h"

namespace engine {

namespace {

// What stands in a scene has numbers of its own: this, the scene's number, its place there.
constexpr uint32_t inScene = 0x80000000;
constexpr size_t mostObjects = 250;  // a match with two watering cans has some 165

}  // namespace

// ---- templates

void NetworkObjects::registerTemplate(const std::string& path) {
    Object* made = resources().prefab(path);
    if (!made) return logError("there is no template \"{}\" for the network", path);
    const uint32_t number = textNumber(path);
    const std::string& known = _templates.emplace(number, path).first->second;
    if (known != path)
        throw std::logic_error("these templates have the same number: " + known + " and " + path);
    NetworkObject* mark = made->get<NetworkObject>();
    (mark ? *mark : made->add<NetworkObject>()).made = number;
}

void NetworkObjects::unregisterTemplate(const std::string& path) {
    _templates.erase(textNumber(path));
}

// ---- coming

void NetworkObjects::add(NetworkObject& object, uint32_t id, Connection* owner, bool ownedHere) {
    _all[id] = &object;
    object.enter(id, owner, ownedHere);
}

void NetworkObjects::begin(NetworkObject& object) {
    auto* player = object.object().get<RoomPlayer>();
    RoomManager* manager = RoomManager::current();
    if (player && manager) manager->enter(*player);
    if (object.id) object.begin();
}

void NetworkObjects::spawn(Object& object, Connection* owner) {
    if (!_network.serverActive()) return;
    NetworkObject* made = object.get<NetworkObject>();
    if (!made || !_templates.contains(made->made))
        return logError("\"{}\" can't come onto the network: its template is not registered", object.name());
    if (made->id) return;
    add(*made, ++_last, owner, owner && owner->isHere());
    for (const auto& c : _network.post().connections())
        if (c->isReady() && !c->isHere()) introduce(*c, {made});
    begin(*made);
}

void NetworkObjects::introduceAll(Connection& to) {
    std::vector<NetworkObject*> objects;
    for (const auto& [id, object] : _all)
        if (!object->object().isMarked()) objects.push_back(object);
    introduce(to, objects);
    _network.snapshots().sendAll();
}

// First what they all are, then their values, which may refer to any of them.
void NetworkObjects::introduce(Connection& to, const std::vector<NetworkObject*>& objects) const {
    MessageWriter message;
    std::vector<Arrival> arrivals;
    for (const NetworkObject* o : objects) {
        const Object& object = o->object();
        arrivals.push_back(
            {o->id, o->made, o->owner.get() == &to, object.position(), object.rotation(), object.scale()});
    }
    message(arrivals);
    for (const NetworkObject* o : objects) {
        MessageWriter state;
        o->writeState(state);
        message.whole(state.bytes.size());
        message.bytes += state.bytes;
    }
    _network.post().send(to, MessageKind::spawn, message);
}

// On another device. What it has already is only told its owner anew.
NetworkObject* NetworkObjects::appear(const Arrival& arrival) {
    NetworkObject* object = find(arrival.id);
    if (object) object->isOwnedHere = arrival.ownedHere;
    if (object || arrival.id == 0 || _all.size() >= mostObjects) return object;
    if (arrival.made == 0) {
        const auto placed = _placed.find(arrival.id);
        if (placed == _placed.end() || !placed->second) return nullptr;
        object = placed->second.get();
    } else {
        const auto known = _templates.find(arrival.made);
        if (known == _templates.end()) {
            logWarning("something came over the network whose template is not registered here");
            return nullptr;
        }
        Object* made = instantiate(resources().prefab(known->second), arrival.position, arrival.rotation);
        made->setLocalScale(arrival.scale);
        object = made->get<NetworkObject>();
    }
    add(*object, arrival.id, nullptr, arrival.ownedHere);
    return object;
}

void NetworkObjects::takeSpawn(MessageReader& message) {
    const auto arrivals = message.take<std::vector<Arrival>>();
    std::vector<Ref<NetworkObject>> objects, arrived;
    for (const Arrival& arrival : arrivals) {
        const bool isKnown = find(arrival.id);
        objects.emplace_back(appear(arrival));
        if (!isKnown) arrived.push_back(objects.back());
    }
    for (const Ref<NetworkObject>& object : objects) {
        MessageReader state(message.raw(message.whole()));
        if (!object || !object->id) continue;
        object->readState(state);
        if (!state.good()) message.fail();
    }
    for (const Ref<NetworkObject>& object : arrived)
        if (object && object->id) begin(*object);
}

// Both sides have loaded the same scene, so what stands in it has the same order.
void NetworkObjects::adoptScene(uint32_t scene) {
    _placed.clear();
    uint32_t id = inScene | (scene & 0x7FFF) << 16;
    for (const Object* root : the<World>().roots())
        for (NetworkObject* o : root->allBelow<NetworkObject>(Hidden::include)) {
            if (o->made || o->id) continue;
            ++id;
            if (_network.serverActive()) add(*o, id, nullptr, false), begin(*o);
            else _placed[id] = o;
        }
}

// ---- going

NetworkObject* NetworkObjects::find(uint32_t id) const {
    const auto at = _all.find(id);
    return at == _all.end() || at->second->object().isMarked() ? nullptr : at->second;
}

void NetworkObjects::remove(NetworkObject& object) {
    forget(object.id);
    auto* player = object.object().get<RoomPlayer>();
    object.leave();
    RoomManager* manager = RoomManager::current();
    if (player && manager) manager->leave(*player);
}

void NetworkObjects::forget(uint32_t id) {
    if (!_all.erase(id)) return;
    MessageWriter message;
    message(id);
    _network.sendToOthers(MessageKind::destroy, message);
}

void NetworkObjects::removeAll() {
    for (const auto& [id, object] : std::exchange(_all, {})) {
        if (object->object().get<RoomPlayer>()) object->object().destroy();
        object->leave();
    }
    _placed.clear();
    _last = 0;
}

void NetworkObjects::takeDestroy(MessageReader& message) {
    if (NetworkObject* object = find(message.take<uint32_t>())) _network.destroy(object->object());
}

// ---- calls and fields

// What is gone, or never came, is no mistake: messages cross.
Networked* NetworkObjects::componentOf(MessageReader& message) const {
    const NetworkObject* object = find(message.take<uint32_t>());
    const uint64_t index = message.whole();
    return object ? object->component(index) : nullptr;
}

void NetworkObjects::takeFields(MessageReader& message) {
    if (Networked* component = componentOf(message)) component->takeFields(message);
}

void NetworkObjects::takeCall(MessageKind kind, Connection& from, MessageReader& message) {
    Networked* component = componentOf(message);
    const auto number = static_cast<uint32_t>(message.fixed(4));
    if (!component) return;
    const WireCall* call = Wire::of(*component).find(number);
    if (!call) return from.complain("called something that " + component->className() + " doesn't have");
    const bool isHost = _network.serverActive();
    if (call->isCommand && !isHost) return from.complain("Command " + call->name + " called on client.");
    if (!call->isCommand && isHost && !from.isHere())
        return from.complain("RPC " + call->name + " called on server.");
    if (call->isCommand != (kind == MessageKind::command)) return message.fail();
    if (call->isCommand && component->owner() != &from)
        return from.complain(call->name + " is only for who owns " + component->object().name());
    guarded(*component, call->name.c_str(), [&] { call->run(*component, message); });
}

// ---- references

void Packed<Ref<Object>>::write(MessageWriter& m, const Ref<Object>& v) {
    const NetworkObject* object = v ? v->get<NetworkObject>() : nullptr;
    m(object ? object->id : 0u);
}

void Packed<Ref<Object>>::read(MessageReader& m, Ref<Object>& v) {
    const NetworkObject* object = the<Network>().objects().find(m.take<uint32_t>());
    v = object ? &object->object() : nullptr;
}

void Packed<Ref<Networked>>::write(MessageWriter& m, const Ref<Networked>& v) {
    m(v ? v->netId() : 0u).whole(v ? v->index() : 0);
}

void Packed<Ref<Networked>>::read(MessageReader& m, Ref<Networked>& v) {
    const NetworkObject* object = the<Network>().objects().find(m.take<uint32_t>());
    const uint64_t index = m.whole();
    v = object ? object->component(index) : nullptr;
}

}  // namespace engine
