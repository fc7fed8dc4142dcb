#pragma once
#include "engine/network/Wire.h"

namespace engine {

class Connection;
class NetworkObject;

// A component that exists on every device of a match. It says once what of it travels:
//
//     class NetworkPlayerRoot : public Networked {
//     public:
//         void wire(Wire& w) override {
//             // From its owner's device to the host, from the host to everybody, kept the same by the host.
//             w.command("CmdUpdataInput", &NetworkPlayerRoot::CmdUpdataInput);
//             w.call("RpcSetPlayerPosition", &NetworkPlayerRoot::placeAt);
//             w.synchronised(playerIndex)(weapon, &NetworkPlayerRoot::OnWeaponChange);
//         }
//         Synchronised<int> playerIndex;
//         Synchronised<Ref<Object>> weapon;
//     };
//
//     root->command(&NetworkPlayerRoot::CmdUpdataInput, stick);
//     root->call(&NetworkPlayerRoot::placeAt, place);
//
// Nothing runs inside the sending call, on the host neither: a body runs there after the present step, so the
// next statement still sees the old state. What one device sends arrives in the order it was sent: calls,
// fields, objects that come and go. Hidden objects are reached too. A command when there is no match, or a
// call by somebody who isn't the host, does nothing.
class Networked : public Component {
public:
    virtual void wire(Wire&) {}
    // Once in its object's life on each device, the host's too: it is on the network with all its values. And
    // when it no longer is.
    virtual void networkStarted() {}
    virtual void networkStopped() {}

    static bool isServer();  // this device is the host
    static bool isClient();  // this device takes part, the host's too
    bool isOwnedHere() const;
    uint32_t netId() const;                  // of its object; 0 while it has none
    Connection* owner() const;               // on the host; nothing for what belongs to nobody
    size_t index() const { return _index; }  // among the networked components of its object

    template <class C, class... Taken>
    void command(void (C::*body)(Taken...), const std::type_identity_t<std::decay_t<Taken>>&... values) {
        sendCommand(declared(idOf(body)), packed(values...));
    }
    template <class C, class... Taken>
    void call(void (C::*body)(Taken...), const std::type_identity_t<std::decay_t<Taken>>&... values) {
        sendCall(declared(idOf(body)), packed(values...), nullptr);
    }
    // To one device only.
    template <class C, class... Taken>
    void callOne(Connection& receiver, void (C::*body)(Taken...),
                 const std::type_identity_t<std::decay_t<Taken>>&... values) {
        sendCall(declared(idOf(body)), packed(values...), &receiver);
    }
    void commandByName(std::string_view name, const std::vector<Value>& arguments);
    void callByName(std::string_view name, const std::vector<Value>& arguments);

    ~Networked() override;

private:
    friend class NetworkObject;
    friend class NetworkObjects;
    friend class SynchronisedField;

    template <class... Values> static MessageWriter packed(const Values&... values) {
        MessageWriter message;
        (message(values), ...);
        return message;
    }
    const WireCall& declared(const MethodId& body) const;
    const WireCall& declared(std::string_view name) const;
    MessageWriter addressed(const WireCall& call, const MessageWriter& arguments) const;
    void sendCommand(const WireCall& command, const MessageWriter& arguments);
    void sendCall(const WireCall& call, const MessageWriter& arguments, Connection* only);

    void enter(NetworkObject& object, size_t index);
    void leave();
    SynchronisedField& field(size_t number);
    void takeFields(MessageReader& message);
    void fieldChanged(size_t number, const void* old, const void* now);
    void runHook(size_t number, const void* old, const void* now);

    NetworkObject* _net = nullptr;
    size_t _index = 0;
    const Wire* _wire = nullptr;
    uint64_t _inHook = 0;  // fields whose hook runs
};

}  // namespace engine
