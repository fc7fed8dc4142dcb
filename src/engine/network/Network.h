#pragma once
#include "engine/App.h"
#include "engine/network/Post.h"

namespace engine {

class NetworkObjects;
class RoomManager;
class Snapshots;

// Why a joiner is no longer connected: the line is dead, or the host has said why he may not come in, or has
// closed the room.
enum class Lost { connection, full, wrongPassword, otherVersion, notInRoom, tooSoon, closed };

// The match with other devices: who is connected, and what travels between them. `the<Network>()` is there at
// any time, also when nobody plays over the network. Who begins and ends matches, and lets people in, is the
// `RoomManager`.
//
// Messages are handled on the main thread only: in each frame before its steps, also while the clock stands
// still. What the host sends goes to his own device too, and runs there after each step and in each frame.
// What a frame has sent leaves before it is drawn.
class Network : private Post::Receiver {
public:
    Network();
    ~Network() override;

    bool serverActive() const { return _serverActive; }  // this device is the host
    bool clientActive() const { return _clientActive; }  // this device takes part, the host's own too
    double roundTrip() const;  // to the host and back, in milliseconds; 0 on the host
    // On the host: seconds since anything came from that device. While it is there, it says something many
    // times a second.
    double silenceOf(const Connection& device) const { return _post->silenceOf(device); }

    // ---- objects
    // Everybody who is to see what is spawned must know its template first, the host too. Twice the same does
    // nothing. What is there already stays when its template is withdrawn.
    void registerTemplate(const std::string& path);
    void unregisterTemplate(const std::string& path);
    // On the host: makes a copy of a registered template known to everybody, with the place and the values
    // that it has now. Does nothing for what is on the network already, and on other devices.
    void spawn(Object& object, Connection* owner = nullptr);
    // On the host it goes everywhere, elsewhere at once from this device alone. On the host `Object::destroy`
    // does the same a little later.
    void destroy(Object& object);
    // On the host, when it was put elsewhere with all below it: others see it there at once and whole.
    void placeAtOnce(const Object& object);
    Object* find(uint32_t netId) const;
    // On the host everybody, his own device first; elsewhere the host.
    std::vector<Connection*> connections() const;

    // Tests put another line here before the match begins.
    std::function<std::unique_ptr<Transport>()> makeTransport = &Transport::onEnet;
    const Transport* transport() const { return _post->transport(); }

    // ---- for the files of this folder
    bool listen(uint16_t port, int peers);
    bool connect(const Uri& host);
    void start(bool server, bool client);
    void end();  // of whatever runs
    Post& post() { return *_post; }
    NetworkObjects& objects() { return *_objects; }
    Snapshots& snapshots() { return *_snapshots; }
    // From the host to everybody else who is ready.
    void sendToOthers(MessageKind kind, const MessageWriter& message);
    Ref<RoomManager> manager;

private:
    void opened(Connection& connection) override;
    void closed(Connection& connection) override;
    void take(Connection& from, MessageKind kind, MessageReader& message) override;
    void takeFromHost(MessageKind kind, MessageReader& message);

    bool _serverActive = false, _clientActive = false;
    std::unique_ptr<Post> _post;
    std::unique_ptr<NetworkObjects> _objects;
    std::unique_ptr<Snapshots> _snapshots;
};

}  // namespace engine
