#include "weapons/transforming/Surfboard.h"

#include "engine/physics/Collider.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/Haul.h"
#include "weapons/parts/setSolid.h"

#include <algorithm>
#include <limits>

namespace Game {

namespace {
const Registered<Surfboard> registered("Surfboard");
const OnlineWeapon<Surfboard> online("NetworkSurfboard", {{"SetSkillActive", "RPCSetSkillActive"},
                                                          {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                                          {"SetSkillCD", "RPCSetSkillCD"}});
constexpr float farBehind = 0.8f;  // units
constexpr float pictureHeight = 1.8f, leastHeight = 0.1f, leastWidth = 1.4f;
constexpr float hop = 1;                 // units above the floor from which it still reaches down there
constexpr float risePart = 1 / 3.0f;     // of the ride
constexpr Vec2 soleOfLeg{0.05f, -0.4f};  // on the lower leg
}  // namespace

void Surfboard::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_seaWaveMoveSpeed", _seaWaveMoveSpeed)("_seaWaveMoveOffestY", _seaWaveMoveOffestY);
    f("_sp", _sp)("_seaWave", _seaWave)("_side", _side)("_seaWaveJoints", _seaWaveJoints);
    f("_water", _water)("_swell", _swell)("_seaWaveEffect", _seaWaveEffect);
    f.operation("Face", &Surfboard::Face);
}

void Surfboard::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    // As a part of him: drawn before everybody, so much water would hide whom it sweeps along.
    putBeside(_seaWave->object());
    _seaWave->object().setRotation({});
    _seaWaveJoints.at(0)->setConnectedBody(_playerRoot->tranLeftPied->get<Body>());
    _seaWaveJoints.at(1)->setConnectedBody(_playerRoot->tranRightPied->get<Body>());
    _seaWaveJoints.at(2)->setConnectedBody(_playerRoot->corpsDeAutreStick);
}

void Surfboard::startRound() {
    TimedSkill::startRound();
    _collision->setEnabled(true);
}

// He may come down on somebody in a corner, whom the board would strike for as long as both stand still. So
// it hurts nobody until he steers again.
void Surfboard::OnSkillStart() {
    _collision->setEnabled(false);
    _seaWaveMovedir = _isLeft ? -1 : 1;
    const Vec2 soles =
        (_playerRoot->tranLeftPied->toWorld(soleOfLeg) + _playerRoot->tranRightPied->toWorld(soleOfLeg)) / 2;
    _seaWave->teleport(soles, 0);
    _start = soles.y;
    announce(&Surfboard::Face, _isLeft, std::max(groundBelow(soles).y, soles.y - hop));
}

void Surfboard::OnSkillStep() {
    _dirPlayer->carry();
    _seaWave->turnTo(0);
    const float rise = _stateTime * risePart;
    Vec2 wanted{_seaWaveMoveSpeed * static_cast<float>(_seaWaveMovedir), 0};
    if (sinceUse() <= rise) {
        const float left = 1 - sinceUse() / rise;  // it slows down towards the top
        const float missing = _start + _seaWaveMoveOffestY * (1 - left * left) - _seaWave->position().y;
        wanted = {0, std::clamp(missing / Clock::step, 0.0f, 2 * _seaWaveMoveOffestY / rise)};
    }
    // It never turns aside: what holds him up holds it up.
    const bool isFree = alongWalls(*_playerRoot, wanted) == wanted && !isLeftBehind() &&
                        overGround(_seaWave->position(), wanted) == wanted;
    _seaWave->setVelocity(isFree ? wanted : Vec2());
}

void Surfboard::OnDisarm() {
    TimedSkill::OnDisarm();
    _seaWave->setVelocity({});
}

// A ledge may hold him up though the wave gets through below.
bool Surfboard::isLeftBehind() const {
    const float lag = _seaWave->position().x - _playerRoot->corpsDeAutreStick->position().x;
    return lag * static_cast<float>(_seaWaveMovedir) > farBehind;
}

// ---- seen by everybody

void Surfboard::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _floor = std::numeric_limits<float>::max();  // low, until `Face` comes
    fitWater();
    _seaWave->object().show(active);
    _sp->show(!active);
    setSolid(object(), !active);
}

void Surfboard::Face(bool left, float floor) {
    _floor = floor;
    _side->setLocalScale({left ? -1.0f : 1.0f, 1, 1});
    _seaWaveEffect->object().setLocalRotation(Rotation::aboutZ(left ? 180 : 0));
}

void Surfboard::step() {
    TimedSkill::step();
    if (!_isUsingSkill && _direction != Vec2()) _collision->setEnabled(true);
    if (_seaWave->object().isShown()) fitWater();
}

void Surfboard::fitWater() {
    const float height = std::max(leastHeight, _seaWave->position().y - _floor);
    const float size = height / pictureHeight, width = (1 + size) / 2;
    _water->setLocalPosition({0, -height, 0});
    _water->setLocalScale({width, size, 1});
    _swell->setLocalScale({std::max(1.0f, leastWidth / width), 1, 1});
    _seaWaveEffect->object().setLocalPosition({0, -height / 2, 0});
    _seaWaveEffect->setBoxSize({_seaWaveEffect->boxSize().x, height});
}

}  // namespace Game
