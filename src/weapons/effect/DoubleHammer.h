#pragma once
#include "weapons/parts/StaysLit.h"

#include <vector>

class PlayerRoot;

namespace Game {

// A hammer for each hand. They dash off and drag their fighter along, and shortly afterwards, if he wants,
// once more. Whom they meet on the way is dizzy, while another little hammer knocks on his head.
class DoubleHammer : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void step() override;

protected:
    void CheckSkillReady() override;
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;

private:
    void Fly();
    void CloseWindow();

    float _skillActiveTime = 3;          // seconds after the first dash in which the second one must come
    float _skillPower = 100;             // units a second
    int _maxSkillCount = 2;              // dashes
    float _maxFlyTime = 0.5f;            // seconds of one
    std::vector<Ref<Body>> _rigHammers;  // both
    Ref<Object> _objHammerTigger;        // around them, while they dash
    std::vector<Ref<Object>> _objHammerEffect;

    int _skillCount = 0;
    bool _isSkilling = false, _isFly = false;
    float _tempSkillActiveTime = 0, _tempFlyTime = 0;
};

// Sits on what surrounds the hammers while they dash.
class DoubleHammerTigger : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void triggerEnter(Collider& other) override;
    void stopWhomItHasMet() const;  // or he would fly on out of the picture

private:
    float _dizzyTime = 0.5f;                      // seconds
    std::vector<Ref<Object>> _doubleHammerTween;  // the little hammers, one for each dash in turn
    const Sound* _skillAudioClip = nullptr;
    std::vector<Ref<const PlayerRoot>> _playerRoots;  // whom this dash has met
    size_t _hammerIndex = 1;
};

}  // namespace Game
