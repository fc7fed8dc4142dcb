#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/parts/DrawnSkill.h"
#include "weapons/parts/OnlyStickWaits.h"
#include "weapons/parts/Rope.h"

#include "engine/physics/Collider.h"

// A yo-yo as a shield. Chance makes one of two skills ready: it grows and rolls forward with him behind it,
// or it flies out, bounces off everything and glides back to his hand.
class Bouclier : public Game::OnlyStickWaits<ClassicWeapon<Game::DrawnSkill>> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void OnDisarm() override;
    void collisionEnter(const Collision& c) override;

protected:
    void undoSkill() override { stiffen(false); }
    int nextKind() const override { return _keepsKind ? kind() : drawKind(); }
    void SetSkillInActiveState() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    enum Skill { charge, yoyo };
    void stiffen(bool stiff);  // it, his left arm and his chest can't turn
    void glideHome();
    void EnterBackState();

    int _chargeSteps = 50;    // in which it rolls; it stays large for `_stateTime`
    float _chargeSpeed = 20;  // units a second
    float _chargeSize = 1.7f;
    float shotSpeed = 18;       // units a second
    float backSpeed = 10;       // times the way home, each second
    float _maxShotTime = 1.5f;  // seconds until it turns back
    int _maxCollsionCount = 4;  // so does this many bounces
    int _tempCollsionTime = 0;
    const Sound* _catchClip = nullptr;  // when it is home
    SurfaceMaterial _flyMaterial;
    Ref<Game::Rope> _string;  // seen while it is out
    Ref<Object> _axle;        // where that ends
    Ref<Object> _bubble;      // seen while it rolls
    Vec2 YoyoPower;           // where it goes
    bool _isBacking = false, _isStiff = false;
    bool _keepsKind = false;  // a new round begins with the skill that was drawn last
    int _steps = 0;           // since the skill began
};
