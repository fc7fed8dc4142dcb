#pragma once
#include "weapons/parts/ThrownBullet.h"

// A spark that the sparkler has lost. It burns until it is called home, or lands where fighters are out.
class TorchFlame : public Game::ThrownBullet {
public:
    void describe(Fields& f) override;
    void disabled() override { OnRecycleFinish(); }  // however its way home has ended
    void step() override;                            // and has no time
    void collisionEnter(const Collision& c) override;

    void callHome() { announce(&TorchFlame::OnRecycleBegin); }

private:
    void OnRecycleBegin();  // it hurts twice as much
    void OnRecycleFinish();

    Ref<Object> _tail;  // shown on its way home
};
