#pragma once
#include "match/state/Announcing.h"

namespace engine {
class Particles;
class Sound;
}  // namespace engine

// One of two doors: whoever steps in here falls out of the other one, as he is and with what he holds. Then
// both rest for a while, so that he is not sent back at once.
class MapPortal : public Announcing {
public:
    void describe(Fields& f) override;
    void enabled() override { TimeRecup = 0; }
    void step() override;
    void triggerEnter(Collider& other) override;

    int TimeRecup = 0;  // steps until it works again

private:
    void PlayPassage();

    Ref<MapPortal> AutrePortal;
    int portalCDTime = 50;  // steps that both rest
    const Sound* PowerAbility1 = nullptr;
    Ref<Particles> _effect;
};
