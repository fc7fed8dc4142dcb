#pragma once
#include "weapons/parts/SummoningWeapon.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Collider.h"

namespace Game {

// While what it has called up rages in the room, its fighter is not there: nobody sees or touches him.
class DragonShield : public SummoningWeapon {
public:
    void describe(Fields& f) override;
    void GameEndResetWeapon() override;

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;

private:
    Ref<Sprite> _selfShield;
    Ref<Collider> _selfCollider2D;
};

}  // namespace Game
