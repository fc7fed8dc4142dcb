#include "match/arena/MapLaser.h"

#include "engine/physics/Body.h"
#include "match/arena/SceneObjectPool.h"

namespace {
const Registered<MapLaser> registered("MapLaser");
constexpr float warning = 1;  // seconds
}  // namespace

void MapLaser::describe(Fields& f) {
    f("_beginTime", _beginTime)("_intervalTime", _intervalTime)("_objWarn", _objWarn);
    f("_shootintervalTime", _shootintervalTime)("_shootCount", _shootCount)("_shootPower", _shootPower);
    f("_bulletOffset", _bulletOffset)("_bulletPool", _bulletPool);
    f.operation("RpcWarnShow", &MapLaser::RpcWarnShow).operation("RpcWarnFalse", &MapLaser::RpcWarnFalse);
    f.operation("Shoot", &MapLaser::Shoot);
}

void MapLaser::step() {
    if (!decides()) return;
    _tempTime += Clock::step;
    if (_isShooting) fire();
    else wait();
}

void MapLaser::wait() {
    const double left = _intervalTime - _tempTime - Clock::moment;
    if (left <= 0) {
        _warnShow = false;
        _isShooting = true;
        _tempTime = _shootintervalTime;
        announce(&MapLaser::RpcWarnFalse);
    } else if (left <= warning && !_warnShow) {
        _warnShow = true;
        announce(&MapLaser::RpcWarnShow);
    }
}

void MapLaser::fire() {
    if (_tempTime + Clock::moment < _shootintervalTime) return;
    _tempTime = 0;
    announce(&MapLaser::Shoot);
    if (++_tempShootCount < _shootCount) return;
    _tempShootCount = 0;
    _isShooting = false;
}

void MapLaser::Shoot() {
    Object& bullet = _bulletPool->GetPooledObject();
    bullet.setPosition(object().position() + _bulletOffset);
    bullet.setRotation(object().rotation());
    bullet.show();
    bullet.get<Body>()->addForce(_shootPower);
}
