#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

class CrushableBlock;

// Shoots at a row of blocks, one after the other, until none is left: a hole punch over a road of erasers. It
// has one projectile, which homes in on its target and hits the first block that it meets. It puts its blocks
// back for the next round.
class BlockDestroyer : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void firstRun() override { CheckAllDestroy(); }
    void step() override;
    void ResetMap() override;

    void onHit(CrushableBlock& block);  // from the projectile
    void AttackFinish();                // ends the shot that is under way
    void CheckAllDestroy();

private:
    void shoot();
    void steer();
    void RpcShowAttack();
    void CrushTarget(int index);

    std::vector<Ref<CrushableBlock>> _targets;  // in the order in which they are shot at
    float _cdtime = 0;                          // seconds from the end of a shot to the next one
    float _speed = 2;                           // the part of its way that the projectile flies in a second
    Ref<Object> _objAttack;                     // the projectile, with a `BlockDestroyerTigger`

    bool _isAllDestroy = false, _isAttack = false;
    float _curTime = 0;  // since the last shot ended
    Ref<Object> _curTarget;
    size_t _targetIndex = 0;  // of the next one
};
