#pragma once
#include "engine/network/Networked.h"

namespace engine {

class Streamed;

// Makes its object one that exists on all devices, under one number. Objects that stand in a scene name it in
// their template; whoever registers a template needs not. It has the networked components of the whole tree,
// hidden ones too, as they are at the moment when the object comes onto the network; their places in that
// list are the same everywhere, since all devices made the tree from one template.
class NetworkObject : public Component {
public:
    void describe(Fields& f) override { f("made", made); }
    void destroyed() override;
    ~NetworkObject() override;

    void enter(uint32_t id, Connection* owner, bool ownedHere);
    void begin();  // tells the components
    void leave();  // and again
    void writeState(MessageWriter& message) const;
    void readState(MessageReader& message);
    Networked* component(uint64_t index) const;

    uint32_t made = 0;  // from which template; its copies know it from there. 0: stands in a scene
    uint32_t id = 0;
    Ref<Connection> owner;  // on the host
    bool isOwnedHere = false;
    std::vector<Ref<Networked>> components;
    std::vector<Ref<Streamed>> streamed;

private:
    bool _begun = false;
};

}  // namespace engine
