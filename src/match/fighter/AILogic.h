#pragma once
#include "engine/prelude.h"

#include <functional>

class PlayerRoot;

// The eyes of a computer opponent, on his head: whom he goes for and, in a team battle, whether he stands above floor and can get there.
// If not, he walks back to the middle of the arena and jumps now and then; where that walk is held up, he works himself free.
class AILogic : public Component {
public:
    void created() override;
    void OnInit(PlayerRoot* playerRoot);

    // The human; in a team battle the nearest enemy still standing, or himself when none is left.
    Ref<PlayerRoot> GetEnemyTran() const;
    void UpdateLogic(const Object& target);  // every half second
    // In its place where there are no teams. While he backs off, he draws nothing.
    bool backsOffInDuel(const Object& target);
    bool IsAtk() const { return !_isBack && _isAtk && !_isMoving; }

    std::function<void(int direction)> movingAction;  // walk, -1 to the left
    std::function<void()> jumpAction;
    bool isTeamBattle = false;

private:
    static constexpr int MOVING_CD = 20, LOSE_PLAYER_JUMP_TIME = 8, MAX_IDEL_JUMP_COUNT = 5;  // calls
    static constexpr float JUMP_TIME = 2, FORCE_LEFT_MOVE_TIME = 3;                           // seconds

    bool isHeldUp() const;
    bool worksHimselfFree();
    void walk(int way);
    void walkToMiddle(Vec2 from);
    bool canReach(const Object& target, const Object& ownFloor, const Object& targetFloor) const;
    void jumpForLostTarget();
    void countWalk();
    void takeDetour();

    Ref<PlayerRoot> _playerRoot;
    uint32_t _layerMask = 0;
    bool _isBack = false;    // not above floor
    bool _isAtk = false;     // the target can be reached
    bool _isMoving = false;  // walks to the middle
    int _movingCd = 0;
    float _jumpTime = 0;
    int _losePlayerJumpTime = 0, _ideljumpCount = 0;
    float _forceLeftMoveTime = 0;
    float _backFor = 0;  // seconds without floor below
    int _detours = 0;    // forced walks since he could last reach somebody

    int _way = 0;  // of his walk; 0 while he fights
    Vec2 _lastPlace;
    bool _isFar = false;       // in a duel, from his enemy
    double _movedAt = 0;       // in game time
    double _inPlaceSince = 0;  // with this try of his walk
    int _backsOff = 0;         // calls left
    bool _triedJump = false;   // the last time that he was held up
};
