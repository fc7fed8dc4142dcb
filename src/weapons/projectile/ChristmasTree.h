#pragma once
#include "weapons/parts/DrawnSkill.h"
#include "weapons/parts/ThrownBullet.h"

// For both hands, with three skills: it swells and hits harder, throws a flower that makes people drop their
// weapons, or a fruit that bursts.
class ChristmasTree : public Game::DrawnSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;

protected:
    void OnSkillStart() override;
    void OnSkillTimeOver() override;
    int nextKind() const override { return _ChristmasTreeType; }
    void SetSkillActive(bool active) override;
    bool keepsSign() const override { return true; }

private:
    enum ChristmasTreeType { Green, Yellow, Red };

    int _ChristmasTreeType = Green;           // of the next skill; a new round keeps it
    float _greenTime = 3, _throwTime = 0.5f;  // seconds
    float _nomalDamage = 0.05f, _greenDamage = 0.1f, _greenScale = 1.6f;
    float _shootPower = 12;                             // units a second
    Ref<Game::ThrownBullet> _yellowBullet, _redBullet;  // lie in the scene
};
