#pragma once
#include "weapons/parts/DrawnSkill.h"
#include "weapons/parts/Ride.h"

namespace Game {

// Turns its fighter into a huge donut that goes wherever he steers it. There are three kinds, and a sign
// shows beforehand which it will be: nobody can touch the black one, the blue one holds back whoever is near,
// and blows hurt the red one more. All else about them stands in the template.
class Donut : public DrawnSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    enum DonutType { blackSkill, blueSkill, redSkill };
    Body& rolling() const { return *_skills.at(static_cast<size_t>(kind())); }
    void restAfterBlow();

    std::vector<Ref<Body>> _skills;  // the huge ones
    std::vector<float> _skillSpeed;  // of each, in units a second
    float _percentageDamage = 1.2f;  // that he takes as the red one
    Ref<Object> _picture;            // the one in his hand

    Ride _ride;
    float _health = 0;  // his, a step ago
    int _rest = 0;      // steps for which nothing can hurt him
};

}  // namespace Game
