#include "match/fighter/PlayerDirection.h"

#include "engine/physics/Physics.h"
#include "engine/sound/Sounds.h"
#include "match/controls/TwoHandController.h"
#include "match/effects/DestroyInTime.h"
#include "match/fighter/AILogic.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/brace.h"
#include "match/fighter/standsOn.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

namespace {
const Registered<PlayerDirection> registered("PlayerDirection");

// Of the stick's direction, whose length is 1: above the one a jump is charged, below the other a shield.
constexpr float jumpDistance = 0.7f, shieldDistance = -0.97f;
constexpr int jumpOrShieldTime = 30;  // steps of a charge until it goes off
constexpr int overcharged = 44;       // steps; it goes off as soon as a computer points up on the ground

// The charge is shown as a part of so many steps. A jump that goes off has filled the bar, a shield two
// thirds of it.
constexpr float jumpBar = 41, shieldBar = 61;
constexpr float fullCharge = jumpOrShieldTime / jumpBar;
constexpr float shortestBar = 0.4f;  // of its length: a shorter one would look like a score of 0

constexpr int shieldHold = 10;         // steps
constexpr float numbnessFades = 1.4f;  // times, each step
}  // namespace

void PlayerDirection::describe(Fields& f) {
    f("transRoot", transRoot)("rb", rb)("speed", speed);
    f("leftJoystick", _pilot.leftJoystick)("rightJoystick", _pilot.rightJoystick);
    f("RelativeCorpsPoint", RelativeCorpsPoint)("Shield", Shield);
    f("AbilityBarre", AbilityBarre)("_jumpImpulse", _jumpImpulse);
    f("PowerJump", PowerJump)("AudioTakeShield", AudioTakeShield);
    f.operation("lul", &PlayerDirection::lul).operation("PlayJump", &PlayerDirection::PlayJump);
    f.operation("TakeShiledLogic", &PlayerDirection::TakeShiledLogic);
}

void PlayerDirection::OnInit(AILogic* aiLogic) {
    _aiLogic = aiLogic;
    _computer = {};
    _pilot.settle(playerIndex);
    const GameManager& match = *GameManager::Instance();
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    const bool isTeamBattle = match.duelType == Duel::DuelType::TeamBattle;
    if (_pilot.AI) SetAIData(isTeamBattle ? teams.GetRandomAILeve(playerIndex) : match.AiLevel);
    else if (!link() && _pilot.isAlone()) TwoHandController::GetInstance().playerDirection = this;
    if (!isTeamBattle || playerIndex == 0) return;
    const int layers = teams.GetPlayerLayer(playerIndex);
    if (layers != playerIndex) ChangeLayer(layers);
}

void PlayerDirection::ChangeLayer(int newLayerIndex) {
    TeamBattleManager::MoveToLayers(*transRoot, playerIndex, newLayerIndex);
}

void PlayerDirection::step() {
    if (!_pilot.isSettled()) return;  // no match has taken him in yet
    if (link()) follow();
    if (!decides()) return;
    stunBras /= numbnessFades;
    direction = _computer.bent(wantedDirection());
    if (direction.y > 0) direction.y *= DirectionHaut;
    if (_shieldTempTime >= 0) _shieldTempTime -= Clock::step;
    if (isDizzy) return;
    if (!usesButtons()) charge();
    else if (link()) ClearAbilityBarre();
    else TwoHandController::GetInstance().TwoHandFixedUpdata(*this);
    holdByShield();
    if (!link()) countGroundContact();
    if (isNumb()) return;
    rb->moveBy(direction * (_computer.walks() ? speed * Clock::step : 0));
    _computer.steered();
}

// In a network match on every device: both players' buttons come back alike, also while he is dizzy.
void PlayerDirection::follow() {
    countGroundContact();
    if (!ownedHere()) return;
    // He is seen to turn before the host has moved him.
    if (!decides()) direction = wantedDirection().normalized();
    if (usesButtons()) TwoHandController::GetInstance().TwoHandFixedUpdata(*this);
}

Vec2 PlayerDirection::wantedDirection() {
    if (_pilot.AI) {
        _targetPlayerRoot = _aiLogic->GetEnemyTran();
        return Vec2((_targetPlayerRoot->tranBodyUpper->position() - object().position()).normalized());
    }
    const IJoystick* pushed = stick();
    return pushed ? Vec2(pushed->GetInputDirection()) : Vec2();
}

bool PlayerDirection::isRooted() const {
    return speed <= 0 || Game::isBraced(*transRoot->get<PlayerRoot>());
}

bool PlayerDirection::canShield() const {
    return !isDizzy && !transRoot->get<PlayerRoot>()->hasVanished();
}

bool PlayerDirection::pointsDown() const {
    return direction.y < shieldDistance;
}

void PlayerDirection::charge() {
    const bool up = direction.y > jumpDistance && canJump(), down = pointsDown() && canShield();
    if (!hasGround() || (!up && !down)) return ClearAbilityBarre();
    ShowAbilityBarre(static_cast<float>(AbilityControl + 1) / (up ? jumpBar : shieldBar));
    if (++AbilityControl < jumpOrShieldTime) return;
    ClearAbilityBarre();
    if (up) TakeJump(direction);
    else if (Shield && _shieldTempTime <= 0) TakeShiled();
}

void PlayerDirection::ClearAbilityBarre() {
    AbilityControl = 0;
    ShowAbilityBarre(0);
}

void PlayerDirection::ShowAbilityBarre(float part) {
    lol = part;
    if (!AbilityBarre) return;
    const float full = std::min(1.0f, part / fullCharge);
    AbilityBarre->size.x = shortestBar + (1 - shortestBar) * full;
    AbilityBarre->color.a = full;
    AbilityBarre->object().show(part > 0);
}

void PlayerDirection::holdByShield() {
    if (timeShield <= 0) return;
    if (--timeShield != 1) RelativeCorpsPoint->setVelocity({});
}

void PlayerDirection::countGroundContact() {
    DirectionHaut = ColTime > 0 ? 1 : 0;
    if (ColTime > 0) --ColTime;
}

// Each jump adds the height that it has from standing. With its full speed on top of what lifts him already
// (his raised arm, a weapon that he props on the floor) it would take him twice as high.
void PlayerDirection::jump(Vec2 dir) {
    const auto [mass, momentum] = transRoot->get<PlayerRoot>()->motion();
    const RayHit ground = standsOn(*RelativeCorpsPoint);
    const float lift = ground ? mass * ground.collider->velocity().y : 0;
    const float rising = the<Physics>().gravity() == Vec2() ? 0 : std::max(0.0f, momentum.y - lift);
    const Vec2 push = dir * _jumpImpulse;
    RelativeCorpsPoint->addImpulse({push.x, std::hypot(push.y, rising) - rising});
    _lastJump = the<Clock>().steps();
    announce(&PlayerDirection::PlayJump);
}

void PlayerDirection::PlayJump() {
    the<Sounds>().play(PowerJump, object().position2());
}

void PlayerDirection::TakeShiled() {
    announce(&PlayerDirection::TakeShiledLogic);
}

void PlayerDirection::TakeShiledLogic() {
    if (Shield) {
        Shield->setPosition(RelativeCorpsPoint->object().position());
        Shield->show();
    }
    timeShield = shieldHold;
    _shieldTempTime = _shieldCDTime;
    the<Sounds>().play(AudioTakeShield, object().position2());
}

DestroyInTime* PlayerDirection::GetDestroyInTime() const {
    return Shield->get<DestroyInTime>();
}

float PlayerDirection::charged() const {
    return static_cast<float>(AbilityControl) / static_cast<float>(jumpOrShieldTime);
}

void PlayerDirection::face(int side) {
    direction = {static_cast<float>(side), 0};
}

void PlayerDirection::carry() {
    _lastCarried = the<Clock>().steps();
}

bool PlayerDirection::isCarried() const {
    return _lastCarried >= the<Clock>().steps() - 1;
}

void PlayerDirection::letSteer(IJoystick& stick) {
    _pilot.take(stick);
    _computer = {};
    cancelCalls("lul");
}

void PlayerDirection::letComputerSteer(int level) {
    _pilot.AI = true;
    if (level > 0) SetAIData(level);
    else cancelCalls("lul");
}

void PlayerDirection::SetAIData(int level) {
    _computer.SetAIData(level);
    _aiLogic->movingAction = [this](int dir) { OnAIMoving(dir); };
    _aiLogic->jumpAction = [this] { OnAIJump(); };
    cancelCalls("lul");
    callEvery("lul", Struggle::betweenCalls, Struggle::betweenCalls);
}

void PlayerDirection::OnAIMoving(int dir) {
    _computer.hold({static_cast<float>(dir) * ComputerStick::aside, 0});
}

void PlayerDirection::OnAIJump() {
    _computer.hold({0, ComputerStick::upright});
    // Not on top of a jump that has just gone off.
    if (the<Clock>().steps() >= _lastJump + jumpOrShieldTime) AbilityControl = overcharged;
}

void PlayerDirection::lul() {
    if (_targetPlayerRoot) {
        const Object& head = *_targetPlayerRoot->tranHead;
        if (_aiLogic->worksHimselfFree(head)) return;
        if (_aiLogic->isTeamBattle) _aiLogic->UpdateLogic(head);
    }
    if (!_aiLogic->isTeamBattle || _aiLogic->IsAtk()) _computer.OriginalAILogic();
}
