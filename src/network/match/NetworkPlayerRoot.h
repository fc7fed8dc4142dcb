#pragma once
#include "match/controls/IJoystick.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/Twin.h"
#include "network/rooms/INetworkMatch.h"

#include <deque>

// What makes a fighter one of a network match. He belongs to the player whose connection brought him. That
// player's device reads its stick and tells the host of every change; to the driver and the weapon this is
// the stick that steers them, wherever they run. Weapons that he is given come through here as well, so that
// each device hangs its copy on its copy of him.
class NetworkPlayerRoot : public TwinOf<PlayerRoot>, public INetworkFighter, public IJoystick {
public:
    void wire(Wire& w) override;
    void networkStarted() override;
    void networkStopped() override;
    void enabled() override { skipTold(); }
    void disabled() override { push({}); }  // nobody steers who isn't there
    void frame() override;
    void step() override;

    int playerIndex() const override { return _playerIndex; }
    void setPlayerIndex(int index) override { _playerIndex = index; }
    Object* make(const Object& weapon, Object* parent) override;  // his next one

    // While the line is silent nobody steers him. But the finger is still taken to be there, or his weapon
    // would use its skill.
    Vec3 GetInputDirection() const override { return Vec3(isHeard() ? _input : Vec2()); }
    bool IsTouching() const override { return _input != Vec2(); }

    using TwinOf::local;

private:
    bool isHeard() const;
    void tell();
    void skipTold();
    void push(Vec2 stick);
    void CmdUpdataInput(Vec3 pos);
    void CmdInputController(bool isTwoHand);
    void OnWeaponChange(Object* old, Object* now);
    Vec2 ownStick() const;

    Synchronised<int> _playerIndex;
    Synchronised<Ref<Object>> weapon;
    Vec2 _input;
    std::deque<Vec2> _told;   // pushes and their ends in turn: heard by the host, and not yet seen by a step
    bool _isTwoHand = false;  // what the host knows of the control scheme
};
