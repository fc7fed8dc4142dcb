#pragma once
#include "engine/prelude.h"

#include "match/fighter/Struggle.h"

#include <functional>

class PlayerRoot;

// The eyes of a computer opponent, on his head: whom he goes for, whether something holds him up, and in a
// team battle whether he can get there. There he is in one of three states; only while he attacks does he
// draw what to do next.
class AILogic : public Component {
public:
    void created() override;
    void OnInit(PlayerRoot* playerRoot);

    // The human; in a team battle the nearest enemy still standing, or himself when none is left.
    Ref<PlayerRoot> GetEnemyTran() const;
    // Each of these every half second.
    bool worksHimselfFree(const Object& target);  // then he does nothing else
    void UpdateLogic(const Object& target);       // in a team battle
    bool IsAtk() const { return _state == State::attacks; }

    std::function<void(int direction)> movingAction;  // walk, -1 to the left
    std::function<void()> jumpAction;
    bool isTeamBattle = false;

private:
    enum class State {
        walks,    // to the middle of the arena: there is no floor below him, or he can't reach his enemy
        attacks,  // he can
        detours,  // to one side for some seconds, since jumping hasn't helped
    };
    static constexpr int LOSE_PLAYER_JUMP_TIME = 8, MAX_IDEL_JUMP_COUNT = 5;  // calls, jumps
    static constexpr float JUMP_TIME = 2;  // less by one step's time at each call, so a hundred calls
    static constexpr float FORCE_LEFT_MOVE_TIME = 3;  // seconds

    int wayHeWalks() const;  // -1 to the left, 0 while he stays
    bool canReach(const Object& target, const Object& ownFloor, const Object& targetFloor) const;
    bool canFightAfloat(const Object& target) const;
    void walkToMiddle(Vec2 from);
    void leaveTheGap(Vec2 below);
    void jumpForLostTarget();
    void beginDetour();
    void goOnWithDetour();

    Ref<PlayerRoot> _playerRoot;
    uint32_t _layerMask = 0;
    Struggle _struggle;

    State _state = State::walks;
    float _backFor = 0;                               // seconds without a floor below
    float _jumpTime = JUMP_TIME;                      // until he jumps there
    int _losePlayerJumpTime = LOSE_PLAYER_JUMP_TIME;  // calls until he jumps for an enemy out of reach
    int _ideljumpCount = 0;                           // such jumps in vain
    float _forceLeftMoveTime = 0;                     // seconds left of his detour
    int _detours = 0;                                 // since he could last reach somebody
};
