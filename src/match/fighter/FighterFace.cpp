#include "match/fighter/FighterFace.h"

#include "match/fighter/barre.h"
#include "match/state/GameManager.h"

namespace {
const Registered<FighterFace> registered("FighterFace");
}  // namespace

void FighterFace::describe(Fields& f) {
    f("_health", _health)("_driver", _driver)("_body", _body);
    f("_calm", _calm)("_ready", _ready)("_shock", _shock)("_hurt", _hurt)("_joy", _joy);
    f("_shockTime", _shockTime)("_hurtTime", _hurtTime)("_readyTime", _readyTime);
    f("_pupils", _pupils)("_pupilTravel", _pupilTravel)("_fullSpeed", _fullSpeed);
}

void FighterFace::firstRun() {
    _sprite = object().get<Sprite>();
    for (const Ref<Object>& pupil : _pupils) _eyes.push_back(pupil->localPosition());
}

// What comes over the network has no speed of its own, only its way.
void FighterFace::step() {
    if (!_body->isStreamed()) return;
    const Vec2 place = _body->object().position2();
    _streamedSpeed = (place - std::exchange(_place, place)) / Clock::step;
}

void FighterFace::frame() {
    choose();
    slidePupils();
}

void FighterFace::choose() {
    const float time = the<Clock>().frame();
    const bool hit = _health->Hp < _lastHealth, moves = _driver->GetDirectionX() != 0;
    _lastHealth = _health->Hp;
    _sinceHit = hit ? 0 : _sinceHit + time;
    _sinceMoved = moves ? 0 : _sinceMoved + time;
    _laughsFor -= time;
    const Picture* face = _sinceMoved < _readyTime ? _ready : _calm;
    if (const GameManager* match = GameManager::Instance(); _laughsFor > 0 || (match && match->IsGameEnd))
        face = _joy;
    else if (_sinceHit < _shockTime) face = _shock;
    else if (_sinceHit < _shockTime + _hurtTime) face = _hurt;
    _sprite->picture = face;
    for (const Ref<Object>& pupil : _pupils) pupil->show(face != _hurt);
}

void FighterFace::slidePupils() {
    // In the face's own axes, so that they also lag behind when he tumbles.
    const Vec2 velocity = _body->isStreamed() ? _streamedSpeed : _body->velocity();
    const Vec2 along(dot(velocity, object().affine().right), dot(velocity, object().affine().up));
    const Vec2 slide = _loose.swing(along * (_pupilTravel / _fullSpeed), _pupilTravel, the<Clock>().frame());
    for (size_t i = 0; i < _pupils.size(); ++i) _pupils[i]->setLocalPosition(_eyes[i] + Vec3(slide));
}
