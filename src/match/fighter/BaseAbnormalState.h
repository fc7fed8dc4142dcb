#pragma once
#include "match/state/Announcing.h"

// What weapons and traps can do to a fighter for a while.
enum class AbnormalType { Dizzy, Disarm, Palsy, Nihility, Lessen, BigHead };

// Puts such effects on a fighter and takes them off again.
class BaseAbnormalState : public Announcing {
public:
    virtual void EnterAbnormalState(AbnormalType /*type*/, float /*seconds*/) {}
    virtual void ExitAbnormalState(AbnormalType /*type*/) {}
};
