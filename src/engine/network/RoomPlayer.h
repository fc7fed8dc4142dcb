#pragma once
#include "engine/network/Networked.h"

namespace engine {

// One player in the room, on every device. He comes with the connection, stays through all scenes and goes
// with it.
class RoomPlayer : public Networked {
public:
    void wire(Wire& w) override;

    Synchronised<bool> readyToBegin;
    Synchronised<int> index;  // of his place in the room: 0 is the host

    void setReady(bool ready);  // asks the host, from the device of this player
    virtual void readyChanged(bool /*old*/, bool /*now*/) {}

private:
    void CmdChangeReadyState(bool ready);
};

}  // namespace engine
