#pragma once
#include "match/state/Announcing.h"

#include <vector>

class PlayerRoot;

// Makes every fighter dizzy who gets into its trigger, once each time it is shown.
class MicrophoneSkill : public Announcing {
public:
    void describe(Fields& f) override { f("_dizzyTime", _dizzyTime); }
    void enabled() override { _tiggerPlayerRoots.clear(); }
    void triggerEnter(Collider& other) override;

private:
    float _dizzyTime = 1;                               // seconds
    std::vector<const PlayerRoot*> _tiggerPlayerRoots;  // who has heard it; only compared
};
