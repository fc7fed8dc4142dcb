#pragma once
#include "engine/prelude.h"

#include <vector>

// A component whose rules run in one place while everybody sees what they change: weapons, arena objects,
// fighters. The rules call `announce` for each change that players see or hear, and don't ask what kind of
// match it is. On one device the change runs at once. In a network match only the host decides, and every
// device, the host's too, runs the change when the message arrives: after the present step, so what it sets
// still has its old value in the next statement. Every change is described as an operation; its arguments
// must be types that fields can have. What the rules add to the scene for everybody, a bullet or a map, comes
// from `make`.
class Announcing : public Component {
public:
    // The networked side of an object. It sets itself here before the object is initialised.
    class Link {
    public:
        virtual ~Link() = default;
        virtual bool decides() const = 0;    // this device is the host
        virtual bool ownedHere() const = 0;  // the player of this device steers it
        virtual void send(Announcing& from, const Operation& change, std::vector<Value> arguments) = 0;
        virtual Object* make(const Object& original, Object* parent) {
            return instantiate(&original, parent);
        }
        virtual void changed() {}  // a value that others show as well, like health
    };
    void setLink(Link* link) { _link = link; }
    // Rules ask for it only where the game is another one between two devices, and say there what differs.
    Link* link() const { return _link; }

    // False on a device that only shows what the host decides: there steps and contacts of the rules return
    // at once.
    bool decides() const { return !_link || _link->decides(); }
    bool ownedHere() const { return !_link || _link->ownedHere(); }
    // A copy of a template, at the place that the template names. Only where the match is decided.
    Object* make(const Object* original, Object* parent = nullptr) const {
        return _link ? _link->make(*original, parent) : instantiate(original, parent);
    }

protected:
    void changed() {
        if (_link) _link->changed();
    }
    template <class C, class... Taken>
    void announce(void (C::*change)(Taken...), std::type_identity_t<Taken>... values) {
        const Operation& described = descriptionOf(idOf(change));
        if (!_link) return (static_cast<C*>(this)->*change)(values...);
        if (_link->decides()) _link->send(*this, described, {FieldOf<std::decay_t<Taken>>::write(values)...});
    }
    // The same, but the host doesn't wait for his own message: what follows in this step counts on the
    // change. The message comes all the same, so there the change must bear a second run.
    template <class C, class... Taken>
    void announceAtOnce(void (C::*change)(Taken...), std::type_identity_t<Taken>... values) {
        announce(change, values...);
        if (_link && _link->decides()) (static_cast<C*>(this)->*change)(values...);
    }

private:
    // Throws without one, also on one device: or it would be missed only in network matches.
    const Operation& descriptionOf(const MethodId& change) const;

    Link* _link = nullptr;
};
