#pragma once
#include "engine/network/Networked.h"
#include "match/state/Announcing.h"

#include <map>

// The networked side of a component that announces what players see. It sits beside it, is its link, and
// needs no code of its own: every operation that the component describes becomes a call from the host to
// everybody. One line says that there is one:
//
//     const Online<CollisionWeapon> online("NetworkCollisionWeapon");
//     const Online<barre, NetworkBarre> online("NetworkBarre");  // what differs, derived from TwinOf<barre>
//
// Nobody puts twins into templates: `NetworkTemplates.h` makes those for the network from the usual ones.
class Twin : public Networked, public Announcing::Link {
public:
    // What an operation is called on the wire, where that is another name: {"PlayShot", "RPCPlayShootAudio"}.
    // With another class, too: {"NetwrokEndRound", "NetworkGameBegin::RpcNetworkEndRound"}. The empty name,
    // as in {"lul", ""}, keeps it off the wire: give that to each one that is never announced, or another
    // device could run it.
    using Names = std::map<std::string, std::string, std::less<>>;

    void treeChanged() override;
    bool decides() const override { return isServer(); }
    bool ownedHere() const override { return isOwnedHere(); }
    void send(Announcing& from, const Operation& change, std::vector<Value> arguments) override;
    Object* make(const Object& original, Object* parent) override { return spawn(original, nullptr, parent); }

protected:
    virtual const std::type_info& localType() const = 0;
    virtual const Names& names() const = 0;
    void wireOperations(Wire& w) const;
    // Of the networked template that belongs to this one. Only the host knows the parent.
    static Object* spawn(const Object& original, Connection* owner, Object* parent = nullptr);
    Announcing& local() const { return *_local; }

private:
    const std::string& wireName(const std::string& operation) const;
    Ref<Announcing> _local;
};

template <class Local> class TwinOf : public Twin {
public:
    void wire(Wire& w) override { wireOperations(w); }
    static Names& ownNames() {
        static Names names;
        return names;
    }

protected:
    const std::type_info& localType() const override { return typeid(Local); }
    const Names& names() const override { return ownNames(); }
    Local& local() const { return static_cast<Local&>(Twin::local()); }
};

// Who moves an object that others see: the host, step by step, or each device by itself.
enum class Moved { byHost, everywhere };

// The twins that there are, by the type of the component that they belong to.
struct Twins {
    struct Known {
        std::string className;
        Moved moved;
    };
    static void add(const std::type_info& local, Known twin);
    static const Known* of(const Component& local);  // nothing when it has none
};

template <class Local, class Its = TwinOf<Local>> class Online {
public:
    explicit Online(const char* name, const Twin::Names& names = {}, Moved moved = Moved::byHost) {
        TwinOf<Local>::ownNames() = names;
        Registered<Its> registered(name);
        Twins::add(typeid(Local), {name, moved});
    }
};
