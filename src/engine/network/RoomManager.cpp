#include "engine/network/RoomManager.h"

#include "engine/assets/Resources.h"
#include "engine/network/NetworkObjects.h"
#include "engine/object/World.h"

#include <algorithm>

namespace engine {

namespace {
constexpr int spareConnections = 4;  // so that who is refused hears why
}

void RoomManager::describe(Fields& f) {
    f("roomScene", roomScene)("gameplayScene", gameplayScene);
    f("roomPlayerTemplate", roomPlayerTemplate)("playerTemplate", playerTemplate);
    f("port", port)("maxConnections", maxConnections)("minPlayers", minPlayers);
}

void RoomManager::destroyed() {
    if (current() == this) the<Network>().end();
}

RoomManager* RoomManager::current() {
    return the<Network>().manager.get();
}

// ---- begin and end

bool RoomManager::begin() {
    Network& network = the<Network>();
    for (const std::string& path : {roomPlayerTemplate, playerTemplate})
        if (!path.empty()) network.registerTemplate(path);
    the<World>().sceneLoaded.removeAll(this);
    the<World>().sceneLoaded.add(this, &RoomManager::sceneStands);
    network.manager = this;
    networkScene.clear();
    _loading.clear();
    _scene = 0;
    _allReady = false;
    _wrongAnswers = {};
    _refused.reset();
    return true;
}

bool RoomManager::startHost() {
    Network& network = the<Network>();
    if (network.manager || !network.listen(static_cast<uint16_t>(port), maxConnections + spareConnections))
        return false;
    begin();
    network.start(true, false);
    network.objects().adoptScene(_scene);
    serverStarted();
    Connection& own = network.post().addOwn();
    network.start(true, true);
    clientStarted();
    if (current() == this) makeReady(own);
    return true;
}

bool RoomManager::startClient(const Uri& host) {
    Network& network = the<Network>();
    return !network.manager && network.connect(host) && begin();
}

void RoomManager::stop() {
    Network& network = the<Network>();
    if (current() != this) return;
    const bool wasServer = network.serverActive(), wasClient = network.clientActive();
    network.end();
    if (wasServer) serverStopped();
    if (wasClient) clientStopped();
}

void RoomManager::lose(Lost why) {
    clientLost(why);
    stop();
}

// ---- coming and going

void RoomManager::opened(Connection& connection) {
    if (!the<Network>().serverActive()) return;
    connection.challenge = challenge();
    MessageWriter message;
    message(connection.challenge);
    the<Network>().post().send(connection, MessageKind::challenge, message);
}

void RoomManager::closed(Connection& connection) {
    Network& network = the<Network>();
    if (!network.serverActive())
        return lose(_refused.value_or(connection.hasLeft ? Lost::closed : Lost::connection));
    if (connection.stage == Connection::Stage::greeting) return;
    connection.stage = Connection::Stage::closed;
    countReady();
    connectionClosed(connection);
    std::vector<Ref<Object>> owned;
    for (const auto& [id, object] : network.objects().all())
        if (object->owner == &connection) owned.emplace_back(&object->object());
    for (const Ref<Object>& object : owned)
        if (object) network.destroy(*object);
}

void RoomManager::take(Connection& from, MessageKind kind, MessageReader& message) {
    const bool isHost = the<Network>().serverActive();
    if (isHost && kind == MessageKind::answer && from.stage == Connection::Stage::greeting)
        return takeAnswer(from, message);
    if (isHost && kind == MessageKind::ready && from.stage == Connection::Stage::admitted) {
        if (message.take<uint32_t>() == _scene && _loading.empty()) makeReady(from);
        return;
    }
    if (isHost) return message.fail();
    // An answer may take a while, so there is one.
    if (kind == MessageKind::challenge && from.challenge.empty()) {
        from.challenge = message.take<std::string>();
        MessageWriter answer;
        answer(version)(answerTo(from.challenge));
        return the<Network>().post().send(from, MessageKind::answer, answer);
    }
    if (kind == MessageKind::refused) _refused = message.take<Lost>();
    else if (kind == MessageKind::welcome && from.stage == Connection::Stage::greeting) {
        from.stage = Connection::Stage::ready;
        takeWelcome(message);
    } else if (kind == MessageKind::scene && from.isReady()) takeScene(message);
    else message.fail();
}

void RoomManager::takeAnswer(Connection& from, MessageReader& message) {
    const int theirVersion = message.take<int>();
    const auto answer = message.take<std::string>();
    const bool isInRoom = _loading.empty() && (networkScene.empty() || networkScene == roomScene);
    if (!message.good() || theirVersion != version) return refuse(from, Lost::otherVersion);
    if (!isInRoom) return refuse(from, Lost::notInRoom);
    if (the<Network>().connections().size() >= static_cast<size_t>(maxConnections))
        return refuse(from, Lost::full);
    const double now = the<Network>().transport()->seconds();
    if (_wrongAnswers.mustWait(from.name, now)) return refuse(from, Lost::tooSoon);
    if (!admits(from.challenge, answer)) {
        _wrongAnswers.add(from.name, now);
        return refuse(from, Lost::wrongPassword);
    }
    _wrongAnswers.forget(from.name);
    from.stage = Connection::Stage::admitted;
    MessageWriter welcome;
    welcome(networkScene)(_scene);
    the<Network>().post().send(from, MessageKind::welcome, welcome);
}

void RoomManager::refuse(Connection& connection, Lost why) {
    MessageWriter message;
    message(why);
    the<Network>().post().send(connection, MessageKind::refused, message);
    the<Network>().post().refuse(connection);
}

void RoomManager::takeWelcome(MessageReader& message) {
    const auto scene = message.take<std::string>();
    _scene = message.take<uint32_t>();
    if (!message.good() || (!scene.empty() && !isScene(scene))) return message.fail();
    the<Network>().start(false, true);
    clientStarted();
    if (current() != this) return;
    if (!scene.empty() && scene != the<World>().scene()) return load(scene);
    networkScene = scene;
    the<Network>().objects().adoptScene(_scene);
    tellReady();
}

// ---- players

std::vector<RoomPlayer*> RoomManager::roomSlots() const {
    std::vector<RoomPlayer*> players;
    for (const auto& [id, object] : the<Network>().objects().all()) {
        auto* player = object->object().get<RoomPlayer>();
        if (player && !(object->owner && object->owner->stage == Connection::Stage::closed))
            players.push_back(player);
    }
    std::stable_sort(players.begin(), players.end(),
                     [](const RoomPlayer* a, const RoomPlayer* b) { return a->index < b->index; });
    return players;
}

RoomPlayer* RoomManager::roomPlayerOf(const Connection& connection) const {
    for (RoomPlayer* player : roomSlots())
        if (player->owner() == &connection) return player;
    return nullptr;
}

void RoomManager::enter(RoomPlayer& player) {
    player.object().survive();
    roomPlayerEntered(player);
}

void RoomManager::leave(RoomPlayer& player) {
    roomPlayerLeft(player);
}

void RoomManager::countReady() {
    const std::vector<RoomPlayer*> players = roomSlots();
    const bool all = players.size() >= static_cast<size_t>(minPlayers) &&
                     std::all_of(players.begin(), players.end(),
                                 [](const RoomPlayer* p) { return p->readyToBegin.get(); });
    if (std::exchange(_allReady, all) != all) playersReady(all);
}

void RoomManager::makeReady(Connection& connection) {
    Network& network = the<Network>();
    connection.stage = Connection::Stage::ready;
    if (!connection.isHere()) network.objects().introduceAll(connection);
    if (!roomPlayerOf(connection)) {
        Object* made = instantiate(resources().prefab(roomPlayerTemplate));
        RoomPlayer& player = *made->get<RoomPlayer>();
        int place = 0;
        for (const RoomPlayer* other : roomSlots()) place += other->index == place;
        player.index = place;
        connection.player = made;
        network.spawn(*made, &connection);
        countReady();
    }
    const bool isInMatch = !networkScene.empty() && networkScene == gameplayScene;
    if (isInMatch && !connection.isHere()) makePlayer(connection);
}

void RoomManager::makePlayer(Connection& connection) {
    Object* player = instantiate(resources().prefab(playerTemplate));
    if (!player) return;
    playerMade(*roomPlayerOf(connection), *player);
    the<Network>().spawn(*player, &connection);
    connection.player = player;
}

// ---- scenes

void RoomManager::serverChangeScene(const std::string& scene) {
    Network& network = the<Network>();
    if (!network.serverActive()) return;
    if (scene == roomScene)
        for (RoomPlayer* player : roomSlots()) {
            player->readyToBegin = false;
            player->owner()->player = &player->object();
        }
    countReady();
    networkScene = scene;
    MessageWriter message;
    message(scene)(++_scene);
    for (const auto& c : network.post().connections()) {
        if (c->stage == Connection::Stage::greeting) continue;
        c->stage = Connection::Stage::admitted;
        if (!c->isHere()) network.post().send(*c, MessageKind::scene, message);
    }
    load(scene);
}

void RoomManager::takeScene(MessageReader& message) {
    const auto scene = message.take<std::string>();
    const auto number = message.take<uint32_t>();
    if (!message.good() || !isScene(scene)) return message.fail();
    _scene = number;
    load(scene);
}

void RoomManager::load(const std::string& scene) {
    networkScene = _loading = scene;
    the<Network>().post().holding = true;
    loadScene(scene);
}

void RoomManager::loadScene(const std::string& scene) {
    the<World>().load(scene);
}

// The callback may change the scene again, or end the match.
void RoomManager::sceneStands(const std::string& scene) {
    Network& network = the<Network>();
    if (current() != this || _loading != scene) return;
    _loading.clear();
    const uint32_t number = _scene;
    network.post().holding = false;
    // While he loaded he could hear nobody. From now on he waits for them.
    for (const auto& c : network.post().connections()) c->since = c->heardAt = network.transport()->seconds();
    network.objects().adoptScene(_scene);
    if (!network.serverActive()) {
        tellReady();
        return clientFinishedScene();
    }
    Connection& own = *network.post().connections().front();
    makeReady(own);
    clientFinishedScene();
    if (current() == this && number == _scene && scene == gameplayScene) makePlayer(own);
}

void RoomManager::tellReady() {
    Network& network = the<Network>();
    MessageWriter message;
    message(_scene);
    network.post().send(*network.post().connections().front(), MessageKind::ready, message);
}

}  // namespace engine
