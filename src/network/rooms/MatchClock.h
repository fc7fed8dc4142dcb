#pragma once
#include "engine/prelude.h"

#include "engine/time/Standstill.h"

// The one clock of a match on two devices. Whoever needs a break here asks the host through it, and what he
// decides happens on both.
class MatchClock : public SharedClock, public Referable {
public:
    void begin();  // the scene of the match stands
    void end();    // this device's clock is its own again
    void askFor(bool standstill) override;
    static void setStandstill(bool stands, bool isAskedHere);  // the host has decided
};
