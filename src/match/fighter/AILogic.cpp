#include "match/fighter/AILogic.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

namespace {
const Registered<AILogic> registered("AILogic");
constexpr float sight = 100;      // units
constexpr int longestDetour = 3;  // times the first one: from wall to wall
constexpr float afloat = 10;      // seconds; only without gravity does anybody stay so long below the floor
constexpr float betweenCalls = 0.5f;                             // seconds
constexpr float headway = 0.6f, headwayOnTheWay = 1.5f;          // units
constexpr float reach = 4.5f;                                    // units, of a weapon in his hand
constexpr float patience = 2.25f;                                // seconds
constexpr float patienceInAFight = 4, patienceOnTheWay = 0.75f;  // seconds
constexpr int backingOff = 2;                                    // calls

bool isFloor(const RayHit& hit) {
    return hit && hit.object()->hasTag("sol");
}
}  // namespace

void AILogic::created() {
    _layerMask = the<Layers>().mask("map");
}

void AILogic::OnInit(PlayerRoot* playerRoot) {
    _playerRoot = playerRoot;
    _jumpTime = JUMP_TIME;
    _losePlayerJumpTime = LOSE_PLAYER_JUMP_TIME;
    isTeamBattle = GameManager::Instance()->duelType == Duel::DuelType::TeamBattle;
}

Ref<PlayerRoot> AILogic::GetEnemyTran() const {
    const GamingPlayerManager& match = *_playerRoot->gamingPlayerManager;
    // A computer in the place of the human goes for the other one.
    if (!isTeamBattle) return match.playerRoots.at(match.playerRoots.at(0) == _playerRoot ? 1 : 0);
    PlayerRoot* enemy = match.nearestTeamEnemy(_playerRoot->playerIndex);
    return enemy ? enemy : _playerRoot.get();
}

void AILogic::UpdateLogic(const Object& target) {
    if (worksHimselfFree()) return;
    if (_forceLeftMoveTime > 0) {
        _forceLeftMoveTime -= betweenCalls;
        return walk(_detours % 2 == 1 ? -1 : 1);
    }
    const auto below = [&](const Object& head) {
        return the<Physics>().ray(head.position2(), {0, -1}, sight, _layerMask);
    };
    const RayHit own = below(object());
    _isBack = !isFloor(own);
    _backFor = _isBack ? _backFor + betweenCalls : 0;
    if (_backFor >= afloat) takeDetour();
    if (_isBack) {
        walkToMiddle(own.point);
        _jumpTime -= Clock::step;
        if (_jumpTime <= 0) {
            _jumpTime = JUMP_TIME;
            jumpAction();
        }
        return countWalk();
    }
    _jumpTime = JUMP_TIME;
    const RayHit others = below(target);
    if (!isHeldUp() && isFloor(others) && canReach(target, *own.object(), *others.object())) {
        _isAtk = true;
        _detours = _way = 0;
        _isMoving = false;
        return;
    }
    _isAtk = false;
    walkToMiddle(own.point);
    if (isFloor(others)) jumpForLostTarget();
    countWalk();
}

// Who hangs on the end of a ledge may see his enemy well, and still never gets there.
bool AILogic::isHeldUp() const {
    return the<Clock>().seconds() - _movedAt > (_isFar ? patienceOnTheWay : patienceInAFight);
}

bool AILogic::backsOffInDuel(const Object& target) {
    _isFar = distance(target.position2(), object().position2()) > reach;
    if (_playerRoot->playerDirection->PauseCherche == 0) {  // he stood there because he wanted to
        _movedAt += betweenCalls;
        _inPlaceSince += betweenCalls;
    }
    _way = !isHeldUp() ? 0 : target.position().x < object().position().x ? -1 : 1;
    _triedJump = true;  // his draws have had jumps among them
    return worksHimselfFree();
}

// A steady pull only tightens what holds him: an edge that he hangs on, a weapon that is caught. So he jumps, and the next time backs
// off before he does.
bool AILogic::worksHimselfFree() {
    const double now = the<Clock>().seconds();
    const Vec2 at = _playerRoot->corpsDeAutreStick->position();
    if (GameManager::Instance()->IsGameReadying ||
        distance(at, _lastPlace) > (_isFar ? headwayOnTheWay : headway)) {
        _lastPlace = at;
        _movedAt = _inPlaceSince = now;
    }
    if (_way == 0) _inPlaceSince = now;
    if (_backsOff > 0) {
        if (--_backsOff == 0) jumpAction();
        return true;
    }
    if (now - _inPlaceSince < patience) return false;
    _inPlaceSince = now;
    _triedJump = !_triedJump;
    if (_triedJump) {
        jumpAction();
    } else {
        movingAction(-_way);
        _backsOff = backingOff;
    }
    return true;
}

// Who turns round, as he does all the time in the middle, is not held up.
void AILogic::walk(int way) {
    if (way != _way) _inPlaceSince = the<Clock>().seconds();
    _way = way;
    movingAction(way);
}

void AILogic::walkToMiddle(Vec2 from) {
    _isMoving = true;
    _movingCd = MOVING_CD;
    walk(from.x < 0 ? 1 : -1);
}

// On the same platform, or without a floor between the two.
bool AILogic::canReach(const Object& target, const Object& ownFloor, const Object& targetFloor) const {
    if (std::abs(ownFloor.position().y - targetFloor.position().y) < 2) return true;
    const Vec2 way = target.position2() - object().position2();
    return !isFloor(the<Physics>().ray(object().position2(), way, sight, _layerMask));
}

void AILogic::jumpForLostTarget() {
    if (--_losePlayerJumpTime >= 0) return;
    _losePlayerJumpTime = 2;
    jumpAction();
    if (++_ideljumpCount <= MAX_IDEL_JUMP_COUNT) return;
    _ideljumpCount = 0;
    takeDetour();
}

// To the left first. Where that was in vain, to the other side and further, or two with a long ledge between them would never meet.
void AILogic::takeDetour() {
    _backFor = 0;
    _forceLeftMoveTime = FORCE_LEFT_MOVE_TIME * static_cast<float>(std::min(++_detours, longestDetour));
}

void AILogic::countWalk() {
    if (_isMoving && --_movingCd == 0) _isMoving = false;
}
