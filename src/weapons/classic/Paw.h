#pragma once
#include "weapons/classic/TintedWeapon.h"

#include <vector>

// One stage of growing paws.
struct PawData {
    float upgradeTime = 0;  // seconds until the next one
    float damage = 0;       // of a blow
    float impactForce = 1;  // how much harder it pushes than the stage before
    void describe(Fields& f);
};

// One on each hand. They grow while he fights. Their skill pulls him along where he aims, and at its end he
// may aim anew; a stage that has begun begins again after it.
class Paw : public TintedWeapon {
public:
    void describe(Fields& f) override;
    void step() override;
    void OnDisarm() override;
    void ExitDisarm() override;
    void collisionEnter(const Collision& c) override;

protected:
    void startRound() override;
    void SetReadyEffectActive(bool active) override;
    void SetSkillActive(bool active) override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;

private:
    void UpdatePawData(int stage);
    void PlayAttack();

    std::vector<PawData> _pawDatas;
    std::vector<Ref<Object>> _transPaws;  // what is seen of them
    int _curPawIndex = 0;
    float _upgradeTime = 0;  // seconds since this stage began
    float _impactForce = 1;  // of all stages so far

    float speed = 28;             // of the dash: units a second, times twice the push of his stick
    float _aimTime = 0.58f;       // seconds at its end in which he can aim anew
    Vec2 Powerhit;                // where it goes
    float _attackEffectTime = 0;  // seconds until the next hit is heard
    std::vector<const Sound*> _attackAudioClips;
    Ref<Object> _attackEffect;
    Ref<Object> _otherReady, _otherTrail;  // on the right one
};
