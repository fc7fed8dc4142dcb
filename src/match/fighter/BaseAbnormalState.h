#pragma once
#include "engine/prelude.h"

// What weapons and traps can do to a fighter for a while.
enum class AbnormalType { Dizzy, Disarm, Palsy, Nihility, Lessen, BigHead };

// Puts such effects on a fighter and takes them off again. The fighter on this device and the one over the network each have
// their own kind.
class BaseAbnormalState : public Component {
public:
    virtual void EnterAbnormalState(AbnormalType /*type*/, float /*seconds*/) {}
    virtual void ExitAbnormalState(AbnormalType /*type*/) {}
};
