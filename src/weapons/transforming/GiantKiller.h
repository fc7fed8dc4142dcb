#pragma once
#include "weapons/parts/Dash.h"
#include "weapons/parts/TimedSkill.h"

namespace Game {

// One for each hand, and a hook on a thread. The first use shoots the hook; when it has bitten into a wall or
// a floor, the next one whirls the fighter there, right through everybody and everything. After a few flights
// it has to rest. What sticks nowhere, or is left there too long, comes back and costs nothing.
class GiantKiller : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void GameEndResetWeapon() override;

    void SetFly();  // the hook has bitten

protected:
    void undoSkill() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnUsedAgain() override;
    void OnSkillTimeOver() override;
    void OnSkillReady() override;
    void SetSkillActive(bool active) override;

private:
    enum class GiantKillerState { shoot, stuck, fly, flyThroughWalls };
    bool Fly();  // answers whether he is there
    void Finish(float rest);
    // Seen by everybody.
    void SetStateTime(int left);
    void SetFlying(bool flies);

    float _coolTime = 4;                     // seconds after the last flight
    float _stuckTime = 5;                    // seconds that the hook waits for him
    float _arrowSpeed = 20, _flySpeed = 20;  // units a second
    float _near = 2;                         // units from the hook where he lets go
    std::vector<Ref<Object>> _skills;        // one for each flight that is left
    Ref<Object> _skillsParent;               // over his head
    Ref<Body> _arrow;                        // the hook
    Ref<Object> _line;                       // from his hand to it
    Ref<Object> _effect;                     // round him while he flies
    const Sound* _artRush = nullptr;

    GiantKillerState _state = GiantKillerState::shoot;
    int _stateTime = 0;  // flights left
    Dash _dash;
    Vec2 _shot;     // the way that the hook took
    Vec2 _landing;  // near it, where he has room
};

// The hook.
class GiantKillerArrow : public Component {
public:
    void describe(Fields& f) override { f("_parent", _parent)("_clip", _clip); }
    void collisionEnter(const Collision& c) override;

private:
    Ref<GiantKiller> _parent;
    const Sound* _clip = nullptr;
};

}  // namespace Game
