#pragma once
#include "platform/store/NvCommplatform.h"

// On a computer there is no store that asks whether the player really wants to leave, so the game asks
// itself. While a question is open, whichever it is, the key only takes that back.
class DesktopStore : public NvCommplatform {
public:
    void nvAppExit(const OnExitListner& listener) override;
};
