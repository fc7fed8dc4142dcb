#include "weapons/transforming/Surfboard.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<Surfboard> registered("Surfboard");
const OnlineWeapon<Surfboard> online("NetworkSurfboard", {{"SetSkillActive", "RPCSetSkillActive"},
                                                          {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                                          {"SetSkillCD", "RPCSetSkillCD"}});
constexpr int startSteps = 10;           // until it must have its speed
constexpr float stuckBelow = 0.3f;       // this part of it
constexpr float farBehind = 0.8f;        // units
constexpr float risePart = 1 / 3.0f;     // of the ride
constexpr Vec2 soleOfLeg{0.05f, -0.4f};  // on the lower leg
}  // namespace

void Surfboard::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_seaWaveMoveSpeed", _seaWaveMoveSpeed)("_seaWaveMoveOffestY", _seaWaveMoveOffestY);
    f("_sp", _sp)("_seaWave", _seaWave)("_side", _side)("_seaWaveJoints", _seaWaveJoints);
    f.operation("Face", &Surfboard::Face);
}

void Surfboard::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putBeside(_seaWave->object());
    _seaWave->object().setRotation({});
    _seaWave->object().setLayer(the<Layers>().number("passing"));  // only walls stop it
    _seaWaveJoints.at(0)->setConnectedBody(_playerRoot->tranLeftPied->get<Body>());
    _seaWaveJoints.at(1)->setConnectedBody(_playerRoot->tranRightPied->get<Body>());
    _seaWaveJoints.at(2)->setConnectedBody(_playerRoot->corpsDeAutreStick);
}

void Surfboard::OnSkillStart() {
    _seaWaveMovedir = _isLeft ? -1 : 1;
    _runs = 0;
    const Vec2 soles =
        (_playerRoot->tranLeftPied->toWorld(soleOfLeg) + _playerRoot->tranRightPied->toWorld(soleOfLeg)) / 2;
    _seaWave->teleport(soles, 0);
    announce(&Surfboard::Face, _isLeft);
}

void Surfboard::OnSkillStep() {
    _seaWave->turnTo(0);
    const float rise = _stateTime * risePart;
    if (_curTime > _stateTime - rise) return _seaWave->setVelocity({0, _seaWaveMoveOffestY / rise});
    const float speed = _seaWaveMoveSpeed * static_cast<float>(_seaWaveMovedir);
    if (++_runs > startSteps && (_seaWave->velocity().x / speed < stuckBelow || isLeftBehind())) {
        _runs = 0;
        _seaWaveMovedir = -_seaWaveMovedir;
        return announce(&Surfboard::Face, _seaWaveMovedir < 0);
    }
    _seaWave->setVelocity({speed, 0});
}

// A ledge may hold him up though the wave gets through below.
bool Surfboard::isLeftBehind() const {
    return std::abs(_playerRoot->corpsDeAutreStick->position().x - _seaWave->position().x) > farBehind;
}

// ---- seen by everybody

void Surfboard::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _seaWave->object().show(active);
    _sp->show(!active);
    for (Collider* board : object().all<Collider>()) board->setTrigger(active);
}

void Surfboard::Face(bool left) {
    _side->setLocalScale({left ? -1.0f : 1.0f, 1, 1});
}

}  // namespace Game
