#pragma once
#include "match/state/Announcing.h"

class SceneObjectPool;

// Warns for a second and then fires a burst, again and again: a pea pod. It keeps its rhythm from round to
// round. Each device fires bullets of its own.
class MapLaser : public Announcing {
public:
    void describe(Fields& f) override;
    void firstRun() override { _tempTime = _beginTime; }
    void step() override;
    void Shoot();

private:
    void wait();
    void fire();
    void RpcWarnShow() { _objWarn->show(); }
    void RpcWarnFalse() { _objWarn->hide(); }

    float _beginTime = 3;             // seconds of the first wait that are already over
    float _intervalTime = 3;          // from the end of a burst to the next one
    float _shootintervalTime = 0.3f;  // from shot to shot
    int _shootCount = 3;
    Vec2 _shootPower;    // a force, for one step
    Vec3 _bulletOffset;  // along the world's axes
    Ref<Object> _objWarn;
    Ref<SceneObjectPool> _bulletPool;

    float _tempTime = 0;
    int _tempShootCount = 0;
    bool _isShooting = false, _warnShow = false;
};
