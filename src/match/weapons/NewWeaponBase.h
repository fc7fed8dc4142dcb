#pragma once
#include "match/weapons/WeaponObject.h"

#include "engine/sound/Sound.h"
#include "match/weapons/Wrist.h"

#include <optional>
#include <vector>

class CollisionWeapon;
class GamingPlayerManager;
class PlayerDirection;
class PlayerRoot;

namespace Game {

// What all weapons share: one hangs on its fighter's left hand and hears his stick. Pushing the stick arms
// its skill, letting go fires it; in the two-hand scheme the skill button does. The operations below are what
// the match asks of any weapon: a new round, disarming, another weapon in its place. A weapon's numbers,
// pictures and sounds stand in its template, which starts from "Prefabs/Duel/Weapons/Weapon". Most weapons
// have a skill that lasts and cools down; they derive from `TimedSkill`.
class NewWeaponBase : public WeaponObject {
public:
    void describe(Fields& f) override;
    void frame() override;

    virtual void OnInit(GamingPlayerManager* manager, int playerIndex);  // fighters count from 1 here
    // Whose layers it lies on, with all below it. The template lies on those of the first fighter.
    void SetLayer(int playerIndex);
    // ---- these run on every device
    virtual void ResetWeapon();    // a new round with the same weapon
    virtual void DestroyWeapon();  // whoever has put objects elsewhere removes them too
    virtual void GameEndResetWeapon() {}
    // Mirrors it while he aims to the left, so that it never hangs upside down. What is put elsewhere as it
    // is made stays as it is.
    virtual void Turn(bool left);
    void OnDisarm() override;
    void ExitDisarm() override;
    void SetControllerType() override;
    void arm() override;
    void TakeSkill() override {}  // the skill button was pressed; runs where the match is decided

    // For the factory: one of the above, on every device.
    void everywhere(void (NewWeaponBase::*change)()) { announce(change); }
    // In the next step the weapon would go on where the last round has left it.
    void everywhereAtOnce(void (NewWeaponBase::*change)()) { announceAtOnce(change); }

    bool isLeft() const { return _isLeft; }
    bool isArmed() const { return _isSkillReady; }
    bool isUsingSkill() const { return _isUsingSkill; }
    bool isCooling() const { return _isStateCooling; }
    bool isDisarmed() const { return !object().isShown(); }
    // What it has put beside itself, into the scene or on its fighter.
    const std::vector<Ref<Object>>& partsElsewhere() const { return _beside; }
    void SetWeaponColor(Color color, int colorIndex) override;  // paints `_painted`

    // Somebody else makes it smaller, until he takes that back. It counts beside its own size and what others
    // do; on every device.
    void shrink(const Component& by, float factor);
    void unshrink(const Component& by);

    // For films and tests: of the skills or creatures that chance picks from, it is always this one, counted
    // from 0.
    void alwaysDraw(int kind) { _alwaysDrawn = kind; }

protected:
    // Where he aims, up to a quarter long; zero when he has let go.
    Vec2 GetInputDirection() const;
    void UpdateDirection();  // in each step
    void readStick();
    virtual void CheckSkillReady();
    virtual bool IsSkillReady() const;  // armed, and let go now
    // Where his stick leads what his right hand holds. That carries him, so in the air it leads nowhere, or
    // he would never come down, nor jump high while he walks. On the floor it neither draws him up when he
    // rises nor pushes him off. Without gravity it leads everywhere.
    Vec2 rightHandsWay() const;
    void PlaySound(const Sound* sound) const;
    void PlayAnyOf(const std::vector<const Sound*>& sounds) const;
    int drawn(int byChance) const { return _alwaysDrawn.value_or(byChance); }
    void setSize(float size);  // its own; nobody sets the scale of a weapon's object directly

    // ---- aiming
    Vec2 firePlace() const { return beforeWalls(firePoint().position2()); }
    Vec2 fireAxis() const { return firePoint().right(); }
    Vec2 beforeWalls(Vec2 place) const;  // as far as one gets from his chest towards it

    // ---- the others
    PlayerRoot* fighterAt(int index) const;  // from 0; nothing for a number that is none, as a peer may send
    PlayerRoot& nearestEnemy() const;        // he himself when nobody is left

    // ---- its parts
    // Puts a part of the weapon beside it, where it neither moves nor hides with it. Its blows are the
    // fighter's, and it goes when the weapon goes.
    void putBeside(Object& part);
    // The same, but into the scene, where it is not drawn as a part of him and so not behind his enemy.
    void putInScene(Object& part);
    // Hangs a part of the weapon on a part of the fighter, like "chest/cloak", at the place that the template
    // names. It goes with the weapon too.
    void wear(Object& part, std::string_view where);

    // ---- the skill button of whoever holds this weapon; others have none
    bool hasButton() const;
    void ShowGameStartCD();
    float firstWait() const;               // seconds at the start of this round in which no skill can be used
    virtual void SetSkillInActiveState();  // it is in use
    void SetSkillCD(float seconds);        // it can be used again after that
    float _buttonFills = 0;                // seconds of that which are left, for whoever counts them down

    Ref<AnchoredJoint> _joint;  // to the left hand; weapons without one are held otherwise
    // To the right hand, for those that have one. It sits on the weapon, which both hands hold then, or on a
    // second weapon below it.
    Ref<AnchoredJoint> _rightJoint;
    Ref<Object> _second;  // that one; it is beside the weapon, and stays when he is disarmed
    Ref<Body> _rigidbody;
    Wrist _wrist;  // of the left hand
    Ref<CollisionWeapon> _collision;
    Ref<PlayerRoot> _playerRoot;
    Ref<PlayerDirection> _dirPlayer;

    Ref<Object> _firePoint;  // the muzzle: shots leave along its x axis. Without one, the weapon's own

    Vec2 _direction;  // of this step
    Vec2 _fireDir;    // the last one in this round that was not zero
    bool _isLeft = false;
    bool _isTouching = false;
    bool _isSkillReady = false;    // armed: the stick was pushed since the last use
    bool _isUsingSkill = false;    // it runs
    bool _isStateCooling = false;  // it runs, or can't be used again yet
    bool _controllerByTwoHand = false;
    float gameStartCDTime = 2;  // seconds without a skill when he has just got it
    float _resetCDTime = -1;    // the same in the rounds after that; below 0: as in the first

private:
    void hang(Object& held, const Object& hand, const Rotation& grip);
    void takeInRightHand(const Rotation& grip);
    static void hold(AnchoredJoint& joint, const Object& hand);
    void showHeld(bool shown);
    void forgetPush();
    const Object& firePoint() const { return _firePoint ? *_firePoint : object(); }
    void fitScale();

    std::vector<Ref<Object>> _beside;
    std::vector<Ref<Object>> _painted;  // the sprites and particles on these take its fighter's colour
    float _otherSpeed = 0;  // what the right hand holds follows the stick: units a second, times its push
    float _ownSize = 1;
    std::vector<std::pair<const Component*, float>> _shrunk;  // by whom, and how much
    std::optional<int> _alwaysDrawn;
    bool _wasReset = false;
};

}  // namespace Game
