#pragma once
#include "weapons/parts/StaysLit.h"

#include "engine/draw/Particles.h"
#include "engine/physics/Collider.h"

namespace Game {

// For both hands. It consists of pieces, few at first. The skill unfolds it piece by piece to its full
// length; every third blow breaks one off again.
class BambooSpear : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void collisionEnter(const Collision& c) override;

protected:
    void OnSkillStart() override { _tempBambooCount = static_cast<float>(_curBambooCount); }
    void OnSkillStep() override;

private:
    void SetSize(float count);  // of its pieces; the last one may be out in part
    void CreateBamboo();        // one that has broken off flies away
    void fitBox(float count);

    int _minBambooCount = 3;
    float _bambooIncreaseCount = 0.036f;  // pieces that grow in a step
    float _bambooWidth = 1.09f;           // units of length that one adds
    float _reduceInterval = 1;            // seconds after a break in which blows don't count
    int _maxAttackCount = 3;              // blows that break a piece off
    std::vector<Ref<Object>> _pieces;
    Ref<BoxCollider> _boxCollider2D;  // as long as one piece in the template
    Ref<Particles> _bambooPre;        // the piece that flies away
    const Sound *_growClip = nullptr, *_breakClip = nullptr;

    Vec3 _pieceScale;  // of a whole one
    int _curBambooCount = 0;
    float _tempBambooCount = 0;  // with the part of the next one
    int _tempAttackCount = 0;
    double _tempReduceTime = 0;  // when blows count again, in game time
};

}  // namespace Game
