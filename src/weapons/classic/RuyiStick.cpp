#include "weapons/classic/RuyiStick.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace {
const Registered<RuyiStick> registered("RuyiStick");
const OnlineWeapon<RuyiStick> online("NetworkRuyiStick",
                                     {{"SetSkillActive", "RpcTakeSkill"}, {"SetType", "ResetSkill"}});
constexpr float lag = 0.3f;  // units by which the picture of the bubble is behind his feet
}  // namespace

void RuyiStick::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("_transStick", _transStick)("_boxCollider2D", _boxCollider2D);
    f("_kindoRb", _kindoRb)("_kindoJoints", _kindoJoints)("_kindoPicture", _kindoPicture);
    f("_skillAudioClips", _skillAudioClips);
    f("zoomAnimationCurve", zoomAnimationCurve)("_maxZoomTime", _maxZoomTime);
    f("_maxFlyTime", _maxFlyTime)("_kindoMoveSpeed", _kindoMoveSpeed);
    f.operation("RpcChangeFlyLeft", &RuyiStick::RpcChangeFlyLeft);
}

void RuyiStick::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _stickSize = _boxCollider2D->boxSize();
    _stickOffset = _boxCollider2D->offset();
    ClassicWeapon::OnInit(manager, playerIndex);
    putBeside(_kindoRb->object());
    _kindoJoints.at(0)->setConnectedBody(_playerRoot->tranLeftPied->get<Body>());
    _kindoJoints.at(1)->setConnectedBody(_playerRoot->tranRightPied->get<Body>());
}

// Over the network the bubble stops carrying him when the round is over. It stays until the next one.
void RuyiStick::GameEndResetWeapon() {
    if (!link() || !_isUsingSkill || kind() != flight) return;
    _isUsingSkill = false;
    lastUntilEnded();
    _kindoRb->setType(BodyType::dynamic);
}

// The bubble hangs still with him until he can steer it again.
void RuyiStick::OnDisarm() {
    if (_kindoRb->object().isShown()) Game::ride(*_kindoRb, {}, 0);
    ClassicWeapon::OnDisarm();
}

// Level, as upright it would reach into the floor.
void RuyiStick::startRound() {
    ClassicWeapon::startRound();
    _rigidbody->teleport(_rigidbody->position(), isLeft() ? 180 : 0);
}

// It is too long to be swung past the floor, so he turns it in his hands: its bend stays ahead.
void RuyiStick::Turn(bool left) {
    const bool turnsRound = left != isLeft();
    ClassicWeapon::Turn(left);
    const bool isBehind = (object().right().x < 0) != left;
    if (turnsRound && isBehind) _rigidbody->teleport(_rigidbody->position(), _rigidbody->rotation() + 180);
}

void RuyiStick::step() {
    if (_isZoom) grow(zoomAnimationCurve.at(_zoomTime += Clock::step));
    ClassicWeapon::step();
}

void RuyiStick::OnSkillStart() {
    _curTime = kind() == zoom ? _maxZoomTime : _maxFlyTime;
}

void RuyiStick::OnSkillStep() {
    if (kind() == zoom) return;
    Game::ride(*_kindoRb, _direction, _kindoMoveSpeed * Clock::step);
    const bool left = _direction.x <= 0;
    if (_direction != Vec2() && left != _isFlyLeft) announce(&RuyiStick::RpcChangeFlyLeft, left);
}

void RuyiStick::RpcChangeFlyLeft(bool left) {
    _isFlyLeft = left;
    _kindoPicture->setLocalScale({left ? 1.0f : -1.0f, 1, 1});
    _kindoPicture->setLocalPosition({left ? lag : -lag, 0, 0});
}

void RuyiStick::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _isZoom = active && kind() == zoom;
    _wrist.setFree(_isZoom);  // who turned it round while it is long would vault out of the picture
    _zoomTime = 0;
    grow(1);
    const bool flies = active && kind() == flight;
    if (flies) {
        placeUnderFeet();
        RpcChangeFlyLeft(isLeft());
    }
    _kindoRb->object().show(flies);
    if (active) PlaySound(_skillAudioClips.at(static_cast<size_t>(kind())));
}

void RuyiStick::placeUnderFeet() {
    const Vec2 middle =
        (_playerRoot->tranLeftPied->position2() + _playerRoot->tranRightPied->position2()) / 2;
    _kindoRb->object().setPosition(middle);
    _kindoRb->object().setRotation({});
    _kindoRb->setType(BodyType::dynamic);
    _kindoRb->object().get<Game::SolidWhenFree>()->yield();
}

void RuyiStick::grow(float factor) {
    _boxCollider2D->setBoxSize(_stickSize * factor);
    _boxCollider2D->setOffset(_stickOffset * factor);
    _transStick->setLocalScale({factor, factor, 1});
}
