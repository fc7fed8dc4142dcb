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
constexpr float reach = 4.5f;     // units, of a weapon in his hand
constexpr float atRest = 0.5f;    // units a second
constexpr int longestDetour = 3;  // times the first one: from wall to wall
constexpr float nearMiddle = 10;  // units
constexpr float afloat = 10;      // seconds; only without gravity does anybody stay so long below the floor

bool isFloor(const RayHit& hit) {
    return hit && hit.object()->hasTag("sol");
}
}  // namespace

void AILogic::created() {
    _layerMask = the<Layers>().mask("map");
}

void AILogic::OnInit(PlayerRoot* playerRoot) {
    _playerRoot = playerRoot;
    isTeamBattle = GameManager::Instance()->duelType == Duel::DuelType::TeamBattle;
}

Ref<PlayerRoot> AILogic::GetEnemyTran() const {
    const GamingPlayerManager& match = *_playerRoot->gamingPlayerManager;
    // A computer in the place of the human goes for the other one.
    if (!isTeamBattle) return match.playerRoots.at(match.playerRoots.at(0) == _playerRoot ? 1 : 0);
    PlayerRoot* enemy = match.nearestTeamEnemy(_playerRoot->playerIndex);
    return enemy ? enemy : _playerRoot.get();
}

bool AILogic::worksHimselfFree(const Object& target) {
    const GameManager& match = *GameManager::Instance();
    if (match.IsGameReadying || match.IsGameEnd) _struggle.forget();
    const bool fights = distance(target.position2(), object().position2()) < reach;
    switch (_struggle.next(_playerRoot->corpsDeAutreStick->position(), wayHeWalks(), fights)) {
        case Struggle::Act::ownPlan: return false;
        case Struggle::Act::pressOn: movingAction(_struggle.way()); break;
        case Struggle::Act::backOff: movingAction(-_struggle.way()); break;
        case Struggle::Act::jump: jumpAction(); break;
    }
    return true;
}

int AILogic::wayHeWalks() const {
    const PlayerDirection& driver = *_playerRoot->playerDirection;
    const bool canWalk = driver.computer().walks() && !driver.IsDizzy() && !driver.isRooted();
    if (!canWalk) return 0;
    const float x = driver.GetDirectionX();
    if (std::abs(x) >= 0.5f) return x < 0 ? -1 : 1;
    // His enemy is right above or below him. Where he gets no closer, a way to the side may help.
    const bool wantsThere = driver.computer().bend() == Vec2();
    const bool isHeld = _playerRoot->corpsDeAutreStick->velocity().length() < atRest;
    if (!wantsThere || !isHeld) return 0;
    return _struggle.way() != 0 ? _struggle.way() : 1;
}

void AILogic::UpdateLogic(const Object& target) {
    if (_state == State::detours) return goOnWithDetour();
    const auto below = [&](const Object& head) {
        return the<Physics>().ray(head.position2(), {0, -1}, sight, _layerMask);
    };
    const RayHit own = below(object()), others = below(target);
    const bool isOverGap = !isFloor(own);
    if (isOverGap && !canFightAfloat(target)) return leaveTheGap(own.point);
    _backFor = 0;
    if (isOverGap) {
        _state = State::attacks;
        return;
    }
    _jumpTime = JUMP_TIME;
    if (isFloor(others) && canReach(target, *own.object(), *others.object())) {
        _state = State::attacks;
        _detours = 0;
        return;
    }
    walkToMiddle(own.point);
    if (isFloor(others)) jumpForLostTarget();
}

// On the same platform, or without a floor between the two.
bool AILogic::canReach(const Object& target, const Object& ownFloor, const Object& targetFloor) const {
    if (std::abs(ownFloor.position().y - targetFloor.position().y) < 2) return true;
    const Vec2 way = target.position2() - object().position2();
    return !isFloor(the<Physics>().ray(object().position2(), way, sight, _layerMask));
}

// Where nothing falls, two over a gap in the middle would else only pass each other by, or one hang below the
// other for good. Further down, three units below the ledges, they would fly out.
bool AILogic::canFightAfloat(const Object& target) const {
    if (the<Physics>().gravity() != Vec2()) return false;
    const float lowest = _playerRoot->object().position().y;
    return std::abs(object().position().x) < nearMiddle &&
           std::min(object().position().y, target.position().y) > lowest;
}

void AILogic::walkToMiddle(Vec2 from) {
    _state = State::walks;
    movingAction(from.x < 0 ? 1 : -1);
}

void AILogic::leaveTheGap(Vec2 below) {
    walkToMiddle(below);
    _jumpTime -= Clock::step;
    if (_jumpTime <= 0) {
        _jumpTime = JUMP_TIME;
        jumpAction();
    }
    _backFor += Struggle::betweenCalls;
    if (_backFor >= afloat) beginDetour();
}

void AILogic::jumpForLostTarget() {
    if (--_losePlayerJumpTime >= 0) return;
    _losePlayerJumpTime = 2;
    jumpAction();
    if (++_ideljumpCount > MAX_IDEL_JUMP_COUNT) beginDetour();
}

// To the left first. Where that was in vain, to the other side and further, or two with a long ledge between
// them would never meet.
void AILogic::beginDetour() {
    _state = State::detours;
    _ideljumpCount = 0;
    _backFor = 0;
    _forceLeftMoveTime = FORCE_LEFT_MOVE_TIME * static_cast<float>(std::min(++_detours, longestDetour));
}

void AILogic::goOnWithDetour() {
    movingAction(_detours % 2 == 1 ? -1 : 1);
    _forceLeftMoveTime -= Struggle::betweenCalls;
    if (_forceLeftMoveTime <= 0) _state = State::walks;
}
