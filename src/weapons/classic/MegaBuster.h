#pragma once
#include "weapons/classic/ClassicGun.h"

// One stage of filling.
struct MegaBusterBulletData {
    float gatherTime = 0;       // seconds
    float startGatherTime = 0;  // of the pause after it
    // While it fills, with its sound, and in that pause. The first stage has neither.
    Ref<Object> gatherEffect, gatherFinishEffect;
    Ref<Object> attackEffect;  // of its shot
    void describe(Fields& f);
};

// Fills all the time, in three stages, whatever he does. Letting go sends what is in it: a drop, a splash or
// a wave. Then it fills from the beginning.
class MegaBuster : public ClassicGun {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    void startRound() override;
    void OnSkillStart() override;
    void PlayShot(int kind) override;

private:
    void EnterGatherStage(int stage) { showStage(stage, true); }
    void GatherFinish(int stage) { showStage(stage, false); }
    void showStage(int stage, bool fills);
    void showTank();

    std::vector<MegaBusterBulletData> _megaBusterBulletData;
    Ref<Object> _spriteMega, _water;  // shakes when it is full; is as high as it is full
    float _gatherTime = 0;            // seconds of this filling or pause
    int _stage = 0;                   // that fills, or is full
    bool _isGather = true;
};
