#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Body.h"
#include "engine/sound/Sound.h"
#include "match/controls/IJoystick.h"
#include "match/controls/IPlayerDirection.h"
#include "match/state/Announcing.h"
#include "profile/progression/DuelType.h"

#include <optional>

class AILogic;
class DestroyInTime;
class GameManager;
class PlayerRoot;

// Drives a fighter. It sits on the steering body, which is hinged to his left hand: the stick moves that body, the arm follows,
// and the arm pulls him along. Held up, the stick charges a jump; held down, a shield. Both need the ground, a moment ago at least.
// When a round is set up for the first time it also settles who steers him: which stick, or the computer.
class PlayerDirection : public Announcing, public IPlayerDirection {
public:
    void describe(Fields& f) override;
    void step() override;

    void OnInit(AILogic* aiLogic);
    bool ControllerByLeft() const;  // he listens to the left stick rather than to the right one
    const IJoystick* stick() const { return (ControllerByLeft() ? leftJoystick : rightJoystick).get(); }
    // His stick charges nothing and fires nothing; a player on another device says so in `hasButtons`.
    bool usesButtons() const;
    std::optional<bool> hasButtons;
    bool mayUseButtons() const;  // he alone plays on this device
    void ClearAbilityBarre() override;
    void ShowAbilityBarre(float part);  // the charge, 1 is full
    // Onto the layers of another fighter, so that the two cannot hit each other.
    void ChangeLayer(int newLayerIndex);
    DestroyInTime* GetDestroyInTime() const;

    float ShieldCDTime() const override { return _shieldCDTime; }
    float GetDirectionX() const override { return direction.x; }
    void SetColTime(int time) override { ColTime = time; }
    int GetColTime() const override { return ColTime; }
    bool IsDizzy() const override { return isDizzy; }
    void TakeJump() override { jump({0, 1}); }  // straight up
    virtual void TakeJump(Vec2 dir) { jump(dir); }
    void TakeShiled() override;

    // ---- the computer opponent
    void SetAIData(int level);
    void lul();              // every half second: what to do next
    void OriginalAILogic();  // draws it
    void OnAIMoving(int dir);
    void OnAIJump();

    int playerIndex = 0;
    Ref<Object> transRoot;  // the whole fighter
    Ref<Body> rb;           // the steering body
    float speed = 0;        // of the steering body, units a second; weapons slow and stop him with it
    Vec2 direction;         // where he is steered to: length 1, or zero
    Ref<IJoystick> leftJoystick, rightJoystick;

    float stunBras = 0;  // a clash of weapons numbs the arm: no steering while above 1
    bool isDizzy = false;
    Ref<Body> RelativeCorpsPoint;                        // the body that jumps
    float DirectionHaut = 0;                             // 1 while he may also pull upwards
    int ColTime = 0;                                     // steps left since he last touched the ground
    int AbilityControl = 0;                              // steps of the charge so far
    int jumpOrShieldTime = 30;                           // steps of a full one
    float jumpDistance = 0.7f, shieldDistance = -0.97f;  // how far up or down the stick must point
    int timeShield = 0;                                  // steps for which the shield still holds him
    Ref<Object> Shield;
    Ref<Sprite> AbilityBarre;  // the charge bar
    float lol = 0;             // how full it is
    const Sound* PowerJump = nullptr;
    const Sound* AudioTakeShield = nullptr;

    bool AI = false;
    int Level = 0;             // 1 to 9
    float Devx = 0, Devy = 0;  // bend the computer's direction
    float PauseCherche = 1;    // 0: he stands still
    float ability = 1;         // 0: he lets go of the stick for a step, which fires his weapon
    // How often he does what.
    int R_Cherche = 0, R_Random = 0, R_Shield = 0, R_Jump = 0, R_Ability = 0, R_Rienfaire = 0;

    bool isTeamBattleOnlyPlayer = false;  // the only human of a team battle, or a fighter of any other duel
    bool isGameOnlyOnePlayer = false;     // steered by the left stick where each fighter has his own
    Ref<GameManager> gameManager;

private:
    Vec2 wantedDirection();
    void follow();
    void charge();
    void holdByShield();
    void countGroundContact();
    void jump(Vec2 dir);
    void PlayJump();
    void TakeShiledLogic();

    float _jumpImpulse = 175;  // on the body that jumps
    Ref<AILogic> _aiLogic;
    Ref<PlayerRoot> _targetPlayerRoot;  // whom the computer goes for
    Duel::DuelType _curdDuelType = Duel::DuelType::One;
    float _shieldCDTime = 7, _shieldTempTime = 0;  // seconds
};
