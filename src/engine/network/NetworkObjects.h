#pragma once
#include "engine/network/Connection.h"
#include "engine/network/MessageKind.h"
#include "engine/network/NetworkObject.h"

#include <map>
#include <unordered_map>

namespace engine {

class Network;

// All that is on the network, by its number: how it comes onto it and leaves it, and whom a call is for.
class NetworkObjects {
public:
    explicit NetworkObjects(Network& network) : _network(network) {}

    void registerTemplate(const std::string& path);
    void unregisterTemplate(const std::string& path);

    // ---- on the host
    void spawn(Object& object, Connection* owner);
    void introduceAll(Connection& to);  // to somebody who is ready now
    // ---- on every device
    // Numbers what stands in the scene; on the host it is on the network at once.
    void adoptScene(uint32_t scene);
    void remove(NetworkObject& object);
    void forget(uint32_t id);
    void removeAll();  // the match is over; what is seen stays, but players of the room go
    NetworkObject* find(uint32_t id) const;  // nothing for what is about to go, too
    const std::map<uint32_t, NetworkObject*>& all() const { return _all; }

    // ---- messages
    void takeSpawn(MessageReader& message);
    void takeDestroy(MessageReader& message);
    void takeFields(MessageReader& message);
    void takeCall(MessageKind kind, Connection& from, MessageReader& message);

private:
    // How others learn of an object; its values follow.
    struct Arrival {
        uint32_t id = 0, made = 0;
        bool ownedHere = false;
        Vec3 position;
        Rotation rotation;
        Vec3 scale;
        void pack(auto& message) { message(id)(made)(ownedHere)(position)(rotation)(scale); }
    };
    NetworkObject* appear(const Arrival& arrival);
    Networked* componentOf(MessageReader& message) const;
    void begin(NetworkObject& object);
    void introduce(Connection& to, const std::vector<NetworkObject*>& objects) const;
    void add(NetworkObject& object, uint32_t id, Connection* owner, bool ownedHere);

    Network& _network;
    std::unordered_map<uint32_t, std::string> _templates;  // by number: the path
    std::map<uint32_t, NetworkObject*> _all;
    // On a joiner: in the scene, and not told of yet.
    std::unordered_map<uint32_t, Ref<NetworkObject>> _placed;
    uint32_t _last = 0;
};

}  // namespace engine
