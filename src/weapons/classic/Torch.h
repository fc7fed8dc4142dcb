#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/classic/TorchFlame.h"
#include "weapons/parts/Shooting.h"

// Whatever it touches, it loses a spark, which rolls about and hurts. Its skill calls all of them home,
// through whoever is between, and they hurt twice as much on their way.
class Torch : public Game::Shooting<ClassicWeapon<>> {
public:
    Torch() : Shooting(torchFlames) {}
    void describe(Fields& f) override;
    void step() override;
    void collisionEnter(const Collision& c) override;

protected:
    void startRound() override;
    void CheckSkillReady() override;
    bool canUseSkill() const override { return torchFlames.inUse() > 0; }
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;

private:
    void PlayFlame() { PlaySound(flameAudioClips); }
    void LightButton(bool lit);

    Ref<Object> torchFlamePrefab;
    int maxTorchCount = 5;
    float fireForce = 8;              // units a second at which one flies off
    float _callSpeed = 2;             // they come nearer by this part of the way each second
    bool _isLit = true;               // its button, unless it has no spark to call
    double createFlameLimitTime = 0;  // when the next one can be lost, in game time
    const Sound* flameAudioClips = nullptr;
    Game::BulletPool<TorchFlame> torchFlames;
};
