#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/parts/DrawnSkill.h"

#include "engine/physics/Collider.h"
#include "engine/time/Curve.h"

// A staff for two hands with two skills, of which chance makes one ready: it grows and shrinks again, or
// carries its fighter through the air, where he hangs still while his stick rests.
class RuyiStick : public ClassicWeapon<Game::DrawnSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;
    void OnDisarm() override;
    void step() override;

protected:
    void startRound() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;
    void Turn(bool left) override;

private:
    enum Skill { zoom, flight };
    void grow(float factor);
    void placeUnderFeet();
    void RpcChangeFlyLeft(bool left);

    Ref<Object> _transStick;  // what is seen of the staff
    Ref<BoxCollider> _boxCollider2D;
    Ref<Body> _kindoRb;  // what carries him; a child of the fighter, so that it stays when he is disarmed
    Ref<Object> _kindoPicture;                     // with its trail; it faces left, or is mirrored
    std::vector<Ref<AnchoredJoint>> _kindoJoints;  // to his left and right foot
    std::vector<const Sound*> _skillAudioClips;    // for each skill, like the signs
    Curve zoomAnimationCurve;                      // how large it is, over the seconds of the zoom
    float _maxZoomTime = 2, _maxFlyTime = 4;       // seconds
    float _kindoMoveSpeed = 10000;  // times the length of a step: the force that moves him, in newton

    bool _isZoom = false, _isFlyLeft = true;
    float _zoomTime = 0;
    Vec2 _stickSize, _stickOffset;  // of the hit box at rest
};
