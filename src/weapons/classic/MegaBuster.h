#pragma once
#include "weapons/classic/ClassicGun.h"

// One stage of filling.
struct MegaBusterBulletData {
    float gatherTime = 0;       // seconds
    float startGatherTime = 0;  // of the pause after it
    Ref<Object> gatherEffect,
        gatherFinishEffect;    // while it fills, and in that pause; the first stage has neither
    Ref<Object> attackEffect;  // of its shot
    void describe(Fields& f);
};

// Fills all the time, in three stages, whatever he does. Letting go sends what is in it: a drop, a splash or a wave. Then it fills from
// the beginning.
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

    std::vector<MegaBusterBulletData> _megaBusterBulletData;
    float _gatherTime = 0;  // seconds of this filling or pause
    int _stage = 0;         // that fills, or is full
    bool _isGather = true;
};
