#pragma once
#include "engine/prelude.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/sound/Sound.h"
#include "match/fighter/HitEffect.h"
#include "match/state/Announcing.h"

#include <map>

class GameManager;
class PlayerRoot;
class barre;

// What a weapon does by touching: it hurts the fighter that it hits, pushes what it hits, lights the spark
// when it meets another weapon, numbs the arm that swings it, and sounds. Two count-downs keep one swing from
// hitting in every step. Bullets and other things that weapons send out carry one too.
class CollisionWeapon : public Announcing {
public:
    void describe(Fields& f) override;
    void created() override { OnInit(); }
    void enabled() override;
    void step() override;
    void collisionEnter(const Collision& c) override;

    void OnInit();
    bool IsSolidificationTigger(const Object& other) const;  // it is an enemy's body
    static ::barre* TryGetBarre(const Object& part);
    void TryDamage(const Object& part, float damage);
    // What this part of a body takes; 0 for anything else.
    static float zoneDamage(const Object& part, float damage);

    float DAMAGE = 0;  // parts of a full health bar, before the struck part's share
    // From one fighter, until it is shown anew; 0: no limit. For what stays with him and goes on striking.
    float mostDamage = 0;
    // How hard it pushes weapons, heads, limbs and torsos.
    float chocpowerWeapon = 0, chocpowerTete = 0, chocpowerMember = 0, chocpowerSmallMember = 0;
    bool notCollisionArme = false;               // passes by other weapons without a reaction
    bool AttackOnlyEnnemy = false;               // reacts to the bodies of enemies only, which are:
    bool RedObject = false, BlueObject = false;  // player 1, player 2
    int teamLayer = 0;                           // in a team battle all but this body layer

    Ref<Object> collision;                                                 // the hit spark
    PlayerRootEffectType effectType = PlayerRootEffectType::weaponEffect;  // what a clash shows
    Ref<Object> PlayerBout;  // the steering object of the fighter who swings it
    Ref<Body> CorpsDeAutreStick;
    Ref<::barre> AutreJoueur;    // is hurt when the struck part belongs to no fighter
    Ref<Body> Membre;            // its own body
    Ref<Body> rbAutreCollider;   // what it struck last
    float TimeReCollision = 30;  // steps until it pushes again
    int TimeCollision = 0;       // steps until it hurts again
    const Sound *CoupArme = nullptr, *CoupArme2 = nullptr, *CoupArme3 = nullptr;
    const Sound *CoupTolvaren1 = nullptr, *CoupTolvaren2 = nullptr, *CoupTolvaren3 = nullptr;

private:
    void hurt(const Object& struck);
    void clash(Vec2 at, float& force, float volume);
    void push(Vec2 by);
    Object* spark(PlayerRootEffectType type) const;
    // Seen and heard by everybody.
    void ShowClash(PlayerRootEffectType type, Vec2 at);
    void PlayBlow(int sound, Vec2 at, float volume);

    Ref<GameManager> gManag;
    std::map<const PlayerRoot*, float> _taken;  // from each, while there is a limit; they are only compared
};
