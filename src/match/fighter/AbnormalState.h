#pragma once
#include "match/fighter/BaseAbnormalState.h"

#include "engine/draw/Drawn.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

#include <array>
#include <vector>

class PlayerRoot;

// The status effects of a fighter: each begins at once and ends by itself, or when who caused it takes it
// back. A second one of a kind begins the time anew, but nobody shrinks or swells twice. None lasts into the
// next round.
class AbnormalState : public BaseAbnormalState {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;

    void EnterAbnormalState(AbnormalType type, float seconds) override;
    void ExitAbnormalState(AbnormalType type) override;
    void EndAll();  // at once and on this device only: each sets its round up by itself
    bool isActive(AbnormalType type) const;

private:
    static constexpr double never = -1;

    // Seen by everybody.
    void Begin(AbnormalType type, float seconds);
    void End(AbnormalType type);
    void begin(AbnormalType type, float seconds);
    void end(AbnormalType type);
    void showStars(bool shown);
    void setThere(bool there);
    void scaleBody(float by);
    void growHead();
    void setHeadSize(float size);

    Ref<PlayerRoot> _playerRoot;
    Ref<Object> _dizzyEffect, _curDizzyEffect;  // the template, and the one that was made from it
    Ref<Object> _objDisarm;                     // shown while he is disarmed
    std::array<double, 6> _until{never, never, never, never, never, never};  // in game time, by type
    float _headSize = 1;
    // All that he is made of. What he gets later, like a weapon, does not vanish with him.
    std::vector<Ref<Drawn>> _bodySprites;
    std::vector<Ref<Collider>> _bodyColliders;
    std::vector<Ref<Body>> _bodyRigbodys;
};
