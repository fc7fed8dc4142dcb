#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Body.h"
#include "engine/sound/Sound.h"
#include "match/controls/IPlayerDirection.h"
#include "match/fighter/ComputerStick.h"
#include "match/fighter/Pilot.h"
#include "match/state/Announcing.h"

class AILogic;
class DestroyInTime;
class PlayerRoot;

// Drives a fighter. It sits on the steering body, which is hinged to his left hand: the stick moves that
// body, the arm follows, and the arm pulls him along. Held up, the stick charges a jump; held down, a shield.
// Both need the ground, a moment ago at least. Who holds the stick is the business of `Pilot`, what a
// computer does with it that of `ComputerStick`.
class PlayerDirection : public Announcing, public IPlayerDirection {
public:
    void describe(Fields& f) override;
    void step() override;

    // ---- set up by the match
    void OnInit(AILogic* aiLogic);
    void TakeIndex(int index) { playerIndex = index; }  // from 0
    // Onto the layers of another fighter, so that the two cannot hit each other.
    void ChangeLayer(int newLayerIndex);

    // ---- who steers him
    void letSteer(IJoystick& stick);
    void letComputerSteer(int level);                       // 1 to 9; 0 does nothing but charge
    void SetAIData(int level);                              // of the computer who steers him
    void setButtons(bool has) { _pilot.hasButtons = has; }  // a player on another device
    bool isComputer() const { return _pilot.AI; }
    bool ControllerByLeft() const { return _pilot.ControllerByLeft(); }
    const IJoystick* stick() const { return _pilot.stick(); }
    bool usesButtons() const { return _pilot.usesButtons(); }
    bool mayUseButtons() const { return _pilot.mayUseButtons(); }

    // ---- what others may ask for
    void numb(float strength) { stunBras = strength; }  // his arm: no steering until that has worn off
    void daze(bool dizzy) { isDizzy = dizzy; }          // he can do nothing until he is told that it is over
    void walkAt(float pace) { speed = pace; }           // of the steering body, units a second
    void face(int side);                                // as if he were steered there; -1 left, 0 nowhere
    void carry();                                       // by a skill, his own or another's; in each step
    void TakeJump() override { jump({0, 1}); }          // straight up
    virtual void TakeJump(Vec2 dir) { jump(dir); }
    void TakeShiled() override;
    void SetColTime(int time) override { ColTime = time; }
    void ClearAbilityBarre() override;
    void ShowAbilityBarre(float part);

    // ---- how he is
    Vec2 GetDirection() const { return direction; }  // where he is steered to: length 1, or zero
    float GetDirectionX() const override { return direction.x; }
    float GetSpeed() const { return speed; }
    int GetColTime() const override { return ColTime; }
    bool IsDizzy() const { return isDizzy; }
    bool isCarried() const;
    bool isRooted() const;  // by ice, or by a skill of his own that he aims
    bool canJump() const override { return canShield() && !isRooted(); }
    bool canShield() const override;
    float numbness() const { return stunBras; }
    bool isNumb() const { return stunBras > 1; }  // he can't steer
    float charged() const;                        // of a jump or a shield, 1 is full
    float shownCharge() const { return lol; }
    bool pointsDown() const;                     // enough to charge a shield
    long lastJump() const { return _lastJump; }  // the number of that step
    float ShieldCDTime() const override { return _shieldCDTime; }
    DestroyInTime* GetDestroyInTime() const;
    Body& steeringBody() const { return *rb; }
    const ComputerStick& computer() const { return _computer; }

    // ---- the computer opponent
    void lul();  // every half second: what to do next
    void OnAIMoving(int dir);
    void OnAIJump();

protected:
    Ref<Object> transRoot;  // the whole fighter

private:
    Vec2 wantedDirection();
    void follow();
    void charge();
    void holdByShield();
    void countGroundContact();
    void jump(Vec2 dir);
    void PlayJump();
    void TakeShiledLogic();

    Pilot _pilot;
    ComputerStick _computer;
    Ref<AILogic> _aiLogic;
    Ref<PlayerRoot> _targetPlayerRoot;  // whom the computer goes for
    int playerIndex = 0;

    Ref<Body> rb;  // the steering body
    float speed = 0;
    Vec2 direction;
    float stunBras = 0;  // numbness of his arm
    bool isDizzy = false;

    Ref<Body> RelativeCorpsPoint;  // the body that jumps
    float _jumpImpulse = 175;      // on it
    long _lastJump = -100;         // the number of that step, as is the next
    long _lastCarried = -100;
    float DirectionHaut = 0;  // 1 while he may also pull upwards
    int ColTime = 0;          // steps left since he last touched the ground

    int AbilityControl = 0;    // steps of the charge so far
    Ref<Sprite> AbilityBarre;  // the charge bar
    float lol = 0;             // what it shows

    Ref<Object> Shield;
    int timeShield = 0;                            // steps for which it still holds him
    float _shieldCDTime = 7, _shieldTempTime = 0;  // seconds
    const Sound* PowerJump = nullptr;
    const Sound* AudioTakeShield = nullptr;
};
