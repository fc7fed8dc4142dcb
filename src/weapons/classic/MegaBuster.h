#pragma once
#include "weapons/classic/ClassicGun.h"

// Fills all the time, in three stages, whatever he does. Letting go sends what is in it: a drop, a splash or a wave. Then it fills from
// the beginning.
class MegaBuster : public ClassicGun {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    void startRound() override;
    void OnSkillStart() override;

private:
    void EnterGatherStage(int stage);

    std::vector<float> _gatherTimes;          // seconds after the last shot at which each stage is reached
    std::vector<Ref<Object>> _gatherEffects;  // shown at each stage
    float _gatherTime = 0;                    // since the last shot
    int _bulletIndex = 0;                     // the stage that it has reached
};
