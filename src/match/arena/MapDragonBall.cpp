#include "match/arena/MapDragonBall.h"

#include "engine/draw/Particles.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/sound/SoundSource.h"
#include "engine/time/Tween.h"

namespace {
const Registered<MapDragonBall> registered("MapDragonBall");
constexpr float wayHome = 0.5f;  // seconds
}  // namespace

void MapDragonBall::describe(Fields& f) {
    f("_objDragonBallsParent", _objDragonBallsParent)("_objDragonBalls", _objDragonBalls);
    f("_objLights", _objLights)("_effect", _effect)("_movePos", _movePos)("_rotateSpeed", _rotateSpeed);
    f("_moveTime", _moveTime)("_lightTime", _lightTime)("_tiggerTime", _tiggerTime);
    f("_maxGatherTime", _maxGatherTime)("_tune", _tune);
    f("_scatterMinX", _scatterMinX)("_scatterMaxX", _scatterMaxX)("_scatterY", _scatterY);
    f.operation("RpcShowLight", &MapDragonBall::RpcShowLight);
    f.operation("RpcShowTigger", &MapDragonBall::RpcShowTigger);
    f.operation("RpcTiggerEnd", &MapDragonBall::RpcTiggerEnd);
    f.operation("RpcGatherBall", &MapDragonBall::RpcGatherBall);
}

void MapDragonBall::created() {
    _startPos = object().position();
    for (const Ref<Object>& ball : _objDragonBalls) _cacheDragonBallPosition.push_back(ball->position());
}

void MapDragonBall::step() {
    if (!decides()) return;
    switch (_ballType) {
        case MapDragonBallType::Move:
            if (!lasts(_moveTime)) return ShowLight();
            object().move(_movePos);
            return object().turn(_rotateSpeed.z);
        case MapDragonBallType::Light:
            return lasts(_lightTime) ? object().turn(_rotateSpeed.z) : ShowTigger();
        case MapDragonBallType::Tigger:
            if (!lasts(_tiggerTime)) TiggerEnd();
            return;
        case MapDragonBallType::Gather: return gather();
    }
}

// Counts this step.
bool MapDragonBall::lasts(float seconds) {
    _tempTime += Clock::step;
    return _tempTime + Clock::moment < seconds;
}

void MapDragonBall::gather() {
    _tempGatherTime += Clock::step;
    if (_tempGatherTime + Clock::moment < _maxGatherTime) return;
    _tempGatherTime = 0;
    GatherBall(_gatherIndex++);
}

// ---- the states

void MapDragonBall::ShowLight() {
    _tempTime = 0;
    _ballType = MapDragonBallType::Light;
    announce(&MapDragonBall::RpcShowLight);
}

void MapDragonBall::RpcShowLight() {
    _effect->play();
    if (_tune) _tune->play();
}

void MapDragonBall::ShowTigger() {
    _tempTime = 0;
    _ballType = MapDragonBallType::Tigger;
    announce(&MapDragonBall::RpcShowTigger);
}

void MapDragonBall::RpcShowTigger() {
    _objDragonBallsParent->hide();
    _effect->stop();
    showLights(true);
}

// The time of the blaze stays on the clock, so it never drifts as long again as it did at first.
void MapDragonBall::TiggerEnd() {
    _gatherIndex = 0;
    _ballType = MapDragonBallType::Gather;
    announce(&MapDragonBall::RpcTiggerEnd);
}

void MapDragonBall::RpcTiggerEnd() {
    showLights(false);
    if (decides()) {
        object().setPosition(_startPos);
        object().setRotation({});
        for (const Ref<Object>& ball : _objDragonBalls) {
            const int x = the<Random>().range(_scatterMinX, _scatterMaxX + 1);
            ball->setPosition(Vec3(static_cast<float>(x), _scatterY));
            ball->setRotation({});
        }
    }
    _objDragonBallsParent->show();
    for (const Ref<Object>& ball : _objDragonBalls) setLoose(*ball, true);
}

void MapDragonBall::GatherBall(int index) {
    if (static_cast<size_t>(index) == _objDragonBalls.size()) _ballType = MapDragonBallType::Move;
    announce(&MapDragonBall::RpcGatherBall, index);
}

void MapDragonBall::RpcGatherBall(int index) {
    const auto i = static_cast<size_t>(index);
    if (index < 0 || i >= _objDragonBalls.size()) return;
    _curGatherBall = _objDragonBalls[i];
    setLoose(*_curGatherBall, false);
    if (decides()) moveTo(*_curGatherBall, _cacheDragonBallPosition[i], wayHome);
}

void MapDragonBall::ResetMap() {
    _ballType = MapDragonBallType::Move;
    _tempTime = 0;
    _gatherIndex = 0;
    if (_curGatherBall) killTweens(*_curGatherBall);
    for (const Ref<Object>& ball : _objDragonBalls) setLoose(*ball, false);
    if (decides()) {
        object().setPosition(_startPos);
        object().setRotation({});
        for (size_t i = 0; i < _objDragonBalls.size(); ++i) {
            _objDragonBalls[i]->setPosition(_cacheDragonBallPosition[i]);
            _objDragonBalls[i]->setRotation({});
        }
    }
    _objDragonBallsParent->show();
    _effect->stop();
    if (_tune) _tune->stop();
    showLights(false);
    object().show();
}

// A body keeps its speed while it is out of the simulation, and would set off with it the next time.
void MapDragonBall::setLoose(Object& ball, bool loose) {
    Body& body = *ball.get<Body>();
    body.setVelocity({});
    body.setAngularVelocity(0);
    body.setSimulated(loose);
    ball.get<Collider>()->setEnabled(loose);
    ball.setParent(loose ? &object() : _objDragonBallsParent.get());
    ball.show();
}

void MapDragonBall::showLights(bool shown) {
    for (const Ref<Object>& light : _objLights) light->show(shown);
}
