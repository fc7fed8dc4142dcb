#pragma once
#include "engine/object/Object.h"
#include "engine/physics/Move.h"
#include "engine/physics/Weight.h"

namespace engine {

class Body;
class Collider;
class Simulation;

// What the physics knows of one object that has a body or colliders: the library's body, and how it follows
// the object and leads it. Colliders belong to their *carrier*: the nearest object above that has a Body, or
// their own object, which then stands fixed. The components of one object share its Presence.
//
// When game code changes the object's place, the Presence waits in a list until the simulation, or somebody
// who asks, needs it; then `settle` brings the library up to date.
class Presence final : public PlaceListener, public std::enable_shared_from_this<Presence> {
public:
    static std::shared_ptr<Presence> of(Object& object);  // made on first use
    static Presence* at(const Object& object) { return static_cast<Presence*>(object.placeListener()); }
    Presence(Simulation& simulation, Object& object);
    ~Presence();

    void placeChanged() override;
    void unsettle();  // something about it has changed
    void settle();
    b2Body* ready();  // the library's body, up to date; nothing while it doesn't take part

    // ---- its components
    void setBody(Body* body);   // when the component comes or goes
    void refresh();             // takes part or not, as its components say now
    void restart(bool atRest);  // afresh, with another type
    void add(Collider& collider);
    void remove(Collider& collider);
    void weighLater() { _unweighed = true, unsettle(); }
    void pinLater() { _unpinned = true, unsettle(); }
    bool isDynamic() const;

    // ---- in the simulation
    bool leadIfMoved();   // the object goes where the library's body went, unless that is nowhere
    void wasDisturbed();  // it was carried along with an object above that was led
    void loseContacts();  // what it touches afterwards are new touches
    // At another place at once. The object follows with the next `lead`; that of a fixed body at once, too.
    void put(b2Vec2 position, float angle);

    Move& willMove();  // the coming step's
    void endMove();
    b2Vec2 speed() const;  // of something that isn't dynamic, in the last step

    Simulation& simulation;
    Object& object;
    Body* body = nullptr;
    b2Body* raw = nullptr;
    std::vector<Collider*> colliders;  // on this object, as far as they count
    std::vector<Collider*> carried;    // all that belong to its body
    Affine frame;                      // the object's place without its turn: scale and mirroring
    float damping = 0, angularDamping = 0;
    uint64_t group = 0;    // the last search for a jointed group that found it
    bool scanned = false;  // the overlap scan will look at it
    Move move;
    b2Transform passed{{0, 0}, b2Rot(0)};  // up to here its triggers know what they passed

private:
    bool isSomewhere() const;
    Presence& findCarrier() const;
    void findCarriers();  // for its colliders; after something above has changed
    void start();
    void stop();
    void attach(Collider& c);
    void detach(Collider& c);
    void followObject();
    void remember(float angle);  // how the object stands, which belongs to this angle of the body
    void jumped();
    bool lead();
    void settleWeight();
    float angleOfObject(float near) const;

    bool _unsettled = false, _unweighed = false, _unpinned = false;
    long _startedAt = 0;           // how many steps had been simulated
    Vec3 _place;                   // of the object, when it was last looked at or led
    Rotation _rotation, _upright;  // the same, and its rotation were the angle 0
    b2Vec2 _led{0, 0};             // where the object was led to
    float _ledAngle = 0;
    bool _willMove = false;
    long _movedAt = -1;  // how many steps had been simulated after that
    Pin _pin;
};

}  // namespace engine
