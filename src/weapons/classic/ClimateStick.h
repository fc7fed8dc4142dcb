#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/parts/DelayedStrike.h"
#include "weapons/parts/DrawnSkill.h"
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"

// Makes the weather. Chance draws what comes next: bolts of lightning that fall one after the other where it points, a field of bubbles
// around it, or a wind that blows along it.
class ClimateStick : public Game::Shooting<ClassicWeapon<Game::DrawnSkill>> {
public:
    ClimateStick() : Shooting(_climateLights) {}
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    enum Skill { lightning, bubbles, wind };
    void strike();
    void PlaceWind(Vec2 from, Vec2 way);

    Ref<Object> _objBubble, _objWind;
    std::vector<const Sound*> _skillAudios;
    Ref<Object> _climateLight;     // the template of a bolt
    int _lights = 5;               // so many fall,
    float _between = 0.2f;         // so many seconds one after the other,
    float _apart = 2, _first = 2;  // so many units apart, beginning so far away

    Game::BulletPool<Game::DelayedStrike> _climateLights;
    Game::Rhythm _strikes;
    int _fallen = 0;
    Vec2 _from;        // where he called them
    float _along = 1;  // and to which side
    float _reach = 0;  // units to the first wall
};
