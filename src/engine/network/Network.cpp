#include "engine/network/Network.h"

#include "engine/network/NetworkObjects.h"
#include "engine/network/RoomManager.h"
#include "engine/network/Snapshots.h"
#include "engine/time/Clock.h"

namespace engine {

Network::Network()
    : _post(new Post(*this)), _objects(std::make_unique<NetworkObjects>(*this)),
      _snapshots(std::make_unique<Snapshots>(*this)) {
    App& app = App::current();
    app.at(Stage::input, [this] {
        if (_post->transport() && !manager) end();
        _post->receive();
        _post->deliverOwn();
    });
    app.at(Stage::beforeStep, [this] { _snapshots->play(); });
    app.at(Stage::afterStep, [this] {
        _post->deliverOwn();
        _snapshots->stepIsOver(the<Clock>().steps());
    });
    app.at(Stage::layout, [this] {
        _snapshots->send();
        _post->flush();
    });
}

Network::~Network() = default;

// ---- the match

bool Network::listen(uint16_t port, int peers) {
    std::unique_ptr<Transport> transport = makeTransport();
    if (!transport->listen(port, peers)) return false;
    _post->open(std::move(transport));
    return true;
}

bool Network::connect(const Uri& host) {
    std::unique_ptr<Transport> transport = makeTransport();
    if (!transport->connect(host)) return false;
    _post->open(std::move(transport));
    return true;
}

void Network::start(bool server, bool client) {
    _serverActive |= server;
    _clientActive |= client;
}

void Network::end() {
    _serverActive = _clientActive = false;
    manager = nullptr;
    _objects->removeAll();
    _snapshots->forget();
    _post->close();
}

double Network::roundTrip() const {
    return _serverActive || _post->connections().empty() ? 0 : _post->connections().front()->roundTrip;
}

std::vector<Connection*> Network::connections() const {
    std::vector<Connection*> all;
    for (const auto& c : _post->connections())
        if (c->stage != Connection::Stage::greeting) all.push_back(c.get());
    return all;
}

// ---- objects

void Network::registerTemplate(const std::string& path) {
    _objects->registerTemplate(path);
}
void Network::unregisterTemplate(const std::string& path) {
    _objects->unregisterTemplate(path);
}
void Network::spawn(Object& object, Connection* owner) {
    _objects->spawn(object, owner);
}
void Network::destroy(Object& object) {
    NetworkObject* known = object.get<NetworkObject>();
    if (known && known->id) _objects->remove(*known);
    object.destroy();
}
void Network::placeAtOnce(const Object& object) {
    if (!_serverActive) return;
    for (const NetworkObject* moved : object.allBelow<NetworkObject>(Hidden::include))
        if (moved->id) _snapshots->placeAtOnce(*moved);
}

Object* Network::find(uint32_t netId) const {
    const NetworkObject* found = _objects->find(netId);
    return found ? &found->object() : nullptr;
}

// ---- messages

void Network::sendToOthers(MessageKind kind, const MessageWriter& message) {
    if (!_serverActive) return;
    for (const auto& c : _post->connections())
        if (c->isReady() && !c->isHere()) _post->send(*c, kind, message);
}

void Network::opened(Connection& connection) {
    if (manager) manager->opened(connection);
}

void Network::closed(Connection& connection) {
    if (manager) manager->closed(connection);
}

void Network::take(Connection& from, MessageKind kind, MessageReader& message) {
    const bool isCall = kind == MessageKind::command || kind == MessageKind::call;
    if (kind <= MessageKind::ready) {
        if (manager) manager->take(from, kind, message);
    } else if (from.stage == Connection::Stage::greeting) message.fail();
    else if (isCall) _objects->takeCall(kind, from, message);
    else if (_serverActive) from.complain("sent what only a host sends");
    else takeFromHost(kind, message);
}

void Network::takeFromHost(MessageKind kind, MessageReader& message) {
    switch (kind) {
        case MessageKind::spawn: return _objects->takeSpawn(message);
        case MessageKind::destroy: return _objects->takeDestroy(message);
        case MessageKind::fields: return _objects->takeFields(message);
        case MessageKind::places: return _snapshots->take(message);
        default: return message.fail();
    }
}

}  // namespace engine
