#pragma once
#include "match/fighter/barre.h"
#include "network/match/Twin.h"

// Keeps a fighter's health the same on all devices. The host alone takes it away and ends the round.
class NetworkBarre : public TwinOf<barre> {
public:
    void wire(Wire& w) override;
    void changed() override;

private:
    void take();

    Synchronised<float> Hp = 1;
};
