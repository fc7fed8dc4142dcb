#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/parts/DrawnSkill.h"
#include "weapons/parts/Rope.h"

#include "engine/physics/Collider.h"

// A yo-yo as a shield. Chance makes one of two skills ready: it grows and rolls forward with him behind it, or it flies out, bounces off
// everything and glides back to his hand.
class Bouclier : public ClassicWeapon<Game::DrawnSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void collisionEnter(const Collision& c) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    enum Skill { charge, yoyo };
    void EnterBackState();

    float _chargeTime = 1;    // seconds in which it rolls; it stays large for `_stateTime`
    float _chargeSpeed = 20;  // units a second
    float _chargeSize = 1.7f;
    float shotSpeed = 18, backSpeed = 22;  // units a second
    float _maxShotTime = 1.5f;             // seconds until it turns back
    int _maxCollsionCount = 4;             // so does this many bounces
    int _tempCollsionTime = 0;
    SurfaceMaterial _flyMaterial, _cacheMaterial;
    Ref<Game::Rope> _string;  // seen while it is out
    Vec2 YoyoPower;           // where it goes
    bool _isBacking = false;
};
