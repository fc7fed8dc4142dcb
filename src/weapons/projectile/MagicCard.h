#pragma once
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/StraightBullet.h"
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Sprite.h"

#include <array>

namespace Game {

// Deals cards while he aims: a blue one, then three green ones like a fan, in turns. Its skill deals a large
// yellow one. They are the same five each time. Dealing begins with the push that arms the skill, so with
// buttons only once for each press.
class MagicCard : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void step() override;

protected:
    void CheckSkillReady() override;
    void OnSkillStart() override;

private:
    std::array<StraightBullet*, 5> cards() const;
    void NormalShoot();
    void deal(StraightBullet& card, float turn = 0);
    // Seen by everybody.
    void ThrowBlueCard();
    void ThrowGreenCard() { showDealt(*_greenCard1); }
    void ThrowYellowCard() { spin(*_yellowCard); }
    void showDealt(const StraightBullet& card);
    void spin(StraightBullet& card) const;

    float _fireInterval = 0.5f;  // seconds
    float _fan = 10;             // degrees between two green ones
    float _mostSpin = 1000;      // degrees a second, either way
    Ref<StraightBullet> _blueCard, _greenCard1, _greenCard2, _greenCard3, _yellowCard;  // lie in the scene
    Ref<Sprite> _sp;
    const Sound* _dealClip = nullptr;

    Rhythm _throws;
    bool _normalFire = false;
    bool _isBlue = true;  // the next one
};

}  // namespace Game
