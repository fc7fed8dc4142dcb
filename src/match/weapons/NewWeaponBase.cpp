#include "match/weapons/NewWeaponBase.h"

#include "engine/draw/Particles.h"
#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/sound/Sounds.h"
#include "match/controls/Joystick.h"
#include "match/controls/TwoHandController.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/standsOn.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/state/paint.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/setSliding.h"

#include <algorithm>

using Duel::DuelType;

namespace Game {

namespace {
constexpr float offWalls = 0.3f;  // units
constexpr float rising = 0.3f;    // units a second upwards: who stands hops by up to half of it
constexpr float trembles = 0.1f;  // of a push, to either side, while he aims straight up or down
}  // namespace

void NewWeaponBase::describe(Fields& f) {
    f("_joint", _joint)("_rigidbody", _rigidbody)("_collision", _collision);
    f("_rightJoint", _rightJoint)("_otherSpeed", _otherSpeed)("_painted", _painted);
    f("_firePoint", _firePoint);
    _wrist.describe(f);
    f("gameStartCDTime", gameStartCDTime)("_resetCDTime", _resetCDTime);
    f.operation("TakeSkill", &NewWeaponBase::TakeSkill);
    f.operation("ResetWeapon", &NewWeaponBase::ResetWeapon);
    f.operation("DestroyWeapon", &NewWeaponBase::DestroyWeapon);
    f.operation("GameEndResetWeapon", &NewWeaponBase::GameEndResetWeapon);
    f.operation("Turn", &NewWeaponBase::Turn);
    f.operation("SetSkillInActiveState", &NewWeaponBase::SetSkillInActiveState);
    f.operation("SetSkillCD", &NewWeaponBase::SetSkillCD);
}

void NewWeaponBase::OnInit(GamingPlayerManager* manager, int playerIndex) {
    const size_t index = static_cast<size_t>(playerIndex - 1);
    _playerRoot = manager->playerRoots.at(index);
    _dirPlayer = _playerRoot->playerDirection;
    const Object& hand = *_playerRoot->tranHandLeft;
    const Rotation grip = object().localRotation();
    hang(object(), hand, grip);
    if (_collision) {
        _collision->PlayerBout = &_dirPlayer->object();
        if (index < manager->explosionEff.size()) _collision->collision = manager->explosionEff[index];
    }
    SetControllerType();
    if (_joint) hold(*_joint, hand);
    const bool teams = GameManager::Instance()->duelType == DuelType::TeamBattle;
    SetLayer(teams ? TeamBattleManager::GetInstance().GetPlayerLayer(playerIndex - 1) + 1 : playerIndex);
    if (_rightJoint) takeInRightHand(grip);
    _wrist.take(_joint.get(), *_playerRoot);
    ShowGameStartCD();
}

void NewWeaponBase::hang(Object& held, const Object& hand, const Rotation& grip) {
    held.setParent(&_playerRoot->object());
    held.setPosition(hand.position());
    // What is held level begins ahead of him.
    const Rotation ahead = _playerRoot->beginsOnTheRight() ? Rotation::aboutZ(180 - grip.degrees()) : grip;
    held.setRotation(hand.rotation() * ahead);
}

void NewWeaponBase::takeInRightHand(const Rotation& grip) {
    Object& right = *_playerRoot->tranHandRight;
    Object& held = _rightJoint->object();
    if (&held == &object()) {
        right.get<HingeJoint>()->setUseLimits(false);
    } else {
        _second = &held;
        const Rotation own = grip * held.localRotation();
        putBeside(held);
        hang(held, right, own);
    }
    hold(*_rightJoint, right);
}

void NewWeaponBase::hold(AnchoredJoint& joint, const Object& hand) {
    joint.setConnectedBody(hand.get<Body>());
    setSliding(joint.object(), true);
}

void NewWeaponBase::putBeside(Object& part) {
    part.setParent(&_playerRoot->object());
    for (CollisionWeapon* blows : part.allBelow<CollisionWeapon>(Hidden::include)) {
        blows->PlayerBout = &_dirPlayer->object();
        if (_collision) blows->collision = _collision->collision;
    }
    _beside.emplace_back(&part);
}

void NewWeaponBase::putInScene(Object& part) {
    putBeside(part);
    part.setParent(nullptr);
    part.setRotation({});
}

void NewWeaponBase::wear(Object& part, std::string_view where) {
    part.setParent(_playerRoot->object().find(where), Object::Keep::local);
    _beside.emplace_back(&part);
}

void NewWeaponBase::SetControllerType() {
    if (_dirPlayer) _controllerByTwoHand = _dirPlayer->usesButtons();
}

void NewWeaponBase::SetLayer(int playerIndex) {
    TeamBattleManager::MoveToLayers(object(), 0, playerIndex - 1);
}

// ---- its look

void NewWeaponBase::SetWeaponColor(Color color, int) {
    for (const Ref<Object>& part : _painted) {
        for (Sprite* sprite : part->all<Sprite>()) sprite->color = paintOf(color);
        for (Particles* particles : part->all<Particles>()) particles->startColor = paintOf(color);
    }
}

void NewWeaponBase::setSize(float size) {
    _ownSize = size;
    fitScale();
}

void NewWeaponBase::shrink(const Component& by, float factor) {
    unshrink(by);
    _shrunk.emplace_back(&by, factor);
    fitScale();
}

void NewWeaponBase::unshrink(const Component& by) {
    if (std::erase_if(_shrunk, [&by](const auto& one) { return one.first == &by; })) fitScale();
}

void NewWeaponBase::fitScale() {
    float size = _ownSize;
    for (const auto& one : _shrunk) size *= one.second;
    object().setLocalScale({size, _isLeft ? -size : size, 1});
}

// ---- rounds

void NewWeaponBase::ResetWeapon() {
    _wasReset = true;
    showHeld(false);
    _isTouching = _isSkillReady = _isUsingSkill = _isStateCooling = false;
    _fireDir = {};  // where he aimed in the last round says nothing about this one
    Turn(_playerRoot->beginsOnTheRight());
    _wrist.pointAtOnce({_isLeft ? -1.0f : 1.0f, 0});  // though he may have looked away
    showHeld(true);
    ShowGameStartCD();
}

void NewWeaponBase::DestroyWeapon() {
    for (const Ref<Object>& part : _beside)
        if (part) part->destroy();
    object().destroy();
}

void NewWeaponBase::OnDisarm() {
    object().hide();
}

void NewWeaponBase::ExitDisarm() {
    forgetPush();
    if (_dirPlayer) readStick();
    object().show();
}

void NewWeaponBase::showHeld(bool shown) {
    object().show(shown);
    if (_second) _second->show(shown);
}

// ---- the stick

Vec2 NewWeaponBase::GetInputDirection() const {
    if (_dirPlayer->isComputer()) return _dirPlayer->GetDirection() * Joystick::full;
    const IJoystick* stick = _dirPlayer->stick();
    return stick ? Vec2(stick->GetInputDirection()) : Vec2();
}

void NewWeaponBase::frame() {
    if (the<Clock>().stopped()) forgetPush();
}

// Who has let go of the stick in a break, or without his weapon, doesn't mean to fire it afterwards.
void NewWeaponBase::forgetPush() {
    if (_isSkillReady && !_controllerByTwoHand && GetInputDirection() == Vec2()) _isSkillReady = false;
}

void NewWeaponBase::readStick() {
    _direction = GetInputDirection();
    const IJoystick* stick = _dirPlayer->stick();
    _isTouching = !_dirPlayer->isComputer() && stick && stick->IsTouching();
}

void NewWeaponBase::UpdateDirection() {
    readStick();
    CheckSkillReady();
    // It keeps the last aim.
    if (_isSkillReady || _isUsingSkill || _direction != Vec2()) _wrist.pointTo(_fireDir, _isLeft);
    const bool canSwing = _dirPlayer->hasGround() && !_dirPlayer->IsDizzy() && !_dirPlayer->isNumb();
    if (canSwing) _wrist.bringAhead(_direction);
    if (_otherSpeed <= 0 || !_rightJoint) return;
    if (const Vec2 way = rightHandsWay(); way != Vec2())
        _rightJoint->body()->moveBy(way * (_otherSpeed * Clock::step));
}

Vec2 NewWeaponBase::rightHandsWay() const {
    if (the<Physics>().gravity() == Vec2()) return _direction;
    const Body& hips = *_playerRoot->corpsDeAutreStick;
    if (!_dirPlayer->hasGround() || !standsOn(hips)) return {};
    return {_direction.x, hips.velocity().y > rising ? 0 : std::max(0.0f, _direction.y)};
}

void NewWeaponBase::CheckSkillReady() {
    if (_direction != Vec2()) {
        _fireDir = _direction;
        _isSkillReady = true;
    }
    const bool isOut = _joint && !_joint->isEnabled();  // it turns round with him when he has it back
    const bool isSideways = std::abs(_fireDir.x) > trembles * _fireDir.length();
    const bool left = _fireDir.x < 0;
    // At once, or the wrist would already whirl it round when it is mirrored.
    if (isSideways && left != _isLeft && !isOut) announceAtOnce(&NewWeaponBase::Turn, left);
}

bool NewWeaponBase::IsSkillReady() const {
    return !_controllerByTwoHand && _isSkillReady && !_isTouching && _direction == Vec2();
}

// As if he had pushed his stick: to where he has aimed last, or towards his nearest enemy.
void NewWeaponBase::arm() {
    _isSkillReady = true;
    if (_fireDir != Vec2()) return;
    const Vec2 way = nearestEnemy().tranBodyUpper->position2() - _playerRoot->tranBodyUpper->position2();
    _direction = (way == Vec2() ? Vec2(1, 0) : way.normalized()) * Joystick::full;
    CheckSkillReady();
}

void NewWeaponBase::Turn(bool left) {
    _isLeft = left;
    fitScale();
    if (!_second) return;
    const Vec3 size = _second->localScale();
    _second->setLocalScale({size.x, std::copysign(size.y, left ? -1.0f : 1.0f), size.z});
}

void NewWeaponBase::PlaySound(const Sound* sound) const {
    the<Sounds>().play(sound, object().position2());
}

void NewWeaponBase::PlayAnyOf(const std::vector<const Sound*>& sounds) const {
    if (sounds.empty()) return;
    PlaySound(sounds[static_cast<size_t>(the<Random>().range(0, static_cast<int>(sounds.size())))]);
}

// ---- aiming

Vec2 NewWeaponBase::beforeWalls(Vec2 place) const {
    const Vec2 chest = _playerRoot->tranBodyUpper->position2(), way = place - chest;
    if (way == Vec2()) return place;
    const RayHit wall = the<Physics>().ray(chest, way, way.length(), the<Layers>().mask("map"));
    if (!wall || wall.collider->isTrigger()) return place;
    return chest + way.normalized() * std::max(0.0f, wall.distance - offWalls);
}

// ---- the others

PlayerRoot* NewWeaponBase::fighterAt(int index) const {
    const std::vector<Ref<PlayerRoot>>& all = _playerRoot->gamingPlayerManager->playerRoots;
    return index >= 0 && index < std::ssize(all) ? all[static_cast<size_t>(index)].get() : nullptr;
}

PlayerRoot& NewWeaponBase::nearestEnemy() const {
    return *NewWeaponManager::instance().GetNearestEnemy(_playerRoot->playerIndex);
}

// ---- the skill button

float NewWeaponBase::firstWait() const {
    return _wasReset && _resetCDTime >= 0 ? _resetCDTime : gameStartCDTime;
}

void NewWeaponBase::ShowGameStartCD() {
    if (firstWait() > 0) SetSkillCD(firstWait());
}

// A hidden one too: the player may change to it at any time.
bool NewWeaponBase::hasButton() const {
    return _dirPlayer && _dirPlayer->mayUseButtons() && ownedHere();
}

void NewWeaponBase::SetSkillInActiveState() {
    if (hasButton()) TwoHandController::GetInstance().SetSkillActiveState(false);
}

void NewWeaponBase::SetSkillCD(float seconds) {
    _buttonFills = seconds;
    if (!hasButton()) return;
    TwoHandController::GetInstance().SetSkillActiveState(true);
    TwoHandController::GetInstance().SetSkillCDTimer(seconds);
}

}  // namespace Game
