#pragma once
#include "engine/network/Message.h"

namespace engine {

class Network;
class NetworkObject;

// Carries the places of all `Streamed` from the host to the others: after each step those that have changed,
// a few times, since packets get lost, and all of them now and then. The others play them back with the delay
// that the line needs at the moment: never so late that one sees something wait, and hardly later.
class Snapshots {
public:
    explicit Snapshots(Network& network) : _network(network) {}

    // ---- on the host
    void stepIsOver(long step) { _lastStep = step; }  // and all that was called in it has run
    void send();
    void sendAll();                                  // the next ones hold everything, for somebody new
    void beforeCallTo(const NetworkObject& object);  // takes its place along if it has jumped or is hidden
    void placeAtOnce(const NetworkObject& object);   // all of it

    // ---- on the others
    void take(MessageReader& message);
    void play();
    long beforeCall() const { return _beforeCall; }  // the host's last step before the last call that came

    void forget();

private:
    template <class Due> void writeAtOnce(const NetworkObject& object, Due isDue);

    Network& _network;
    long _sent = -1, _allUntil = 0;  // steps
    long _lastStep = 0, _beforeCall = -1;
    double _newest = -1, _shown = -1;  // steps of the host
    // The fewest steps known ahead in the last second, and in this one, of which so many have passed.
    double _spare = 0, _leastSpare = 1e9;
    int _measured = 0;
    int _calm = 0;     // seconds since anything was late or lost
    double _lead = 0;  // steps by which own things are shown earlier
};

}  // namespace engine
