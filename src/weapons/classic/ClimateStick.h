#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/parts/DrawnSkill.h"

// Makes the weather. Chance draws what comes next: bolts of lightning that fall one after the other where it
// points, a field of bubbles around it, or a wind that blows along it.
class ClimateStick : public ClassicWeapon<Game::DrawnSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;

protected:
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;

private:
    enum Skill { lightning, bubbles, wind };
    void PlaceWeather(Vec2 from, Vec2 way);  // the row of bolts or the wind, which stay there

    Ref<Object> _objLight, _objBubble, _objWind;
    std::vector<const Sound*> _skillAudios;
    double _readyAt = 0;  // in game time, after weather that a new round has cut short
};
