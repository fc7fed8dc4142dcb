#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/parts/OnlyStickWaits.h"
#include "weapons/parts/Rope.h"

#include "engine/draw/Sprite.h"

// A saw for both hands. Its skill puts it away for a smaller one on each hand and a round one as a hat. That
// hurts him, too.
class SCi : public Game::OnlyStickWaits<ClassicWeapon<>> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;

protected:
    void undoSkill() override;
    void Turn(bool left) override;
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;

private:
    void placeHat();

    float _hpLose = 0.05f;                     // the part of his health that it costs
    Ref<Object> _sciSprite;                    // what is seen of the large one
    std::vector<Ref<AnchoredJoint>> _objSaws;  // the small ones: left, right
    Ref<AnchoredJoint> _hat;
    Ref<Game::Rope> _hatArm;                // holds it out from his helmet
    Vec2 _headSawRightPosition;             // of the hat, from his head, while he faces right
    const Picture* _skillSprite = nullptr;  // what he wears meanwhile
    float _handForce = 0;                   // newton that draw his right hand where he aims
    bool _hasSaws = false;
};
