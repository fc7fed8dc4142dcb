#pragma once
#include "engine/network/Networked.h"
#include "engine/prelude.h"

// Shows and hides its object everywhere as the host does: a pencil that has come down, a bomb that is thrown.
class NetworkActive : public Networked {
public:
    void wire(Wire& w) override { w.call("RpcSetActive", &NetworkActive::RpcSetActive); }
    void enabled() override { tell(); }
    void disabled() override { tell(); }

private:
    void tell();
    void RpcSetActive(bool active);
};
