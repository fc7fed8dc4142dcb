#include "match/fighter/CollisionWeapon.h"

#include "engine/sound/Sounds.h"
#include "match/effects/RepeatedEffect.h"
#include "match/effects/isHeld.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

namespace {
const Registered<CollisionWeapon> registered("CollisionWeapon");
constexpr int soundsOfAKind = 3;
constexpr float mostKnock = 5;  // units a second, for what nobody holds

// Steps that it rests after a blow.
constexpr int untilItHurts = 5, untilItPushes = 10;
// Units a second. What only rests against somebody trembles, and so touches him anew all the time. Its middle
// tells that best: its tip trembles as fast as many blows are.
constexpr float slowestBlow = 2;

// Of `DAMAGE` limbs take a half; torso and head divide it by this.
constexpr float limbShare = 0.5f, torsoSpares = 1.5f, headSpares = 1.2f;

// Forces in newton, before the weapon's own factors. Each touch adds something to that of the swing, so a
// slow one pushes too.
constexpr float forceOfSpeed = 10, hardestSwing = 200;  // the first for each unit a second
constexpr float clashAdds = 30, hardestClash = 80;
constexpr float torsoAdds = 125, headAdds = 150, limbAdds = 30, hardestOnLimb = 40;
constexpr float takenAlong = 1.5f;  // the whole fighter by a struck limb: so much of its push
constexpr float numbing = 0.5f;     // of the swing's force, for the arm behind a clash

float blow(float force, float adds) {
    return (force + adds) / 3;
}

// The push of a clash is meant for the arm behind a weapon. What flies or lies about would be flung out of
// the room by it.
float pushOn(const Body* weapon, float push) {
    if (!weapon || isHeld(*weapon)) return push;
    return std::min(push, weapon->mass() * mostKnock / Clock::step);
}

// A touch is heard softly, a full swing in full.
float loudness(float force) {
    constexpr float touch = 0.25f, swing = 120;
    return mix(touch, 1.0f, std::min(1.0f, force / swing));
}
}  // namespace

void CollisionWeapon::describe(Fields& f) {
    f("DAMAGE", DAMAGE)("mostDamage", mostDamage);
    f("chocpowerWeapon", chocpowerWeapon)("chocpowerTete", chocpowerTete);
    f("chocpowerMember", chocpowerMember)("chocpowerSmallMember", chocpowerSmallMember);
    f("notCollisionArme", notCollisionArme)("AttackOnlyEnnemy", AttackOnlyEnnemy);
    f("RedObject", RedObject)("BlueObject", BlueObject)("teamLayer", teamLayer);
    f("collision", collision)("PlayerBout", PlayerBout)("effectType", effectType);
    f("CorpsDeAutreStick", CorpsDeAutreStick)("AutreJoueur", AutreJoueur);
    f("CoupArme", CoupArme)("CoupArme2", CoupArme2)("CoupArme3", CoupArme3);
    f("CoupTolvaren1", CoupTolvaren1)("CoupTolvaren2", CoupTolvaren2)("CoupTolvaren3", CoupTolvaren3);
    f.operation("ShowClash", &CollisionWeapon::ShowClash).operation("PlayBlow", &CollisionWeapon::PlayBlow);
}

void CollisionWeapon::enabled() {
    OnInit();
    TimeReCollision = -1;
    TimeCollision = -1;
    _taken.clear();
}

void CollisionWeapon::OnInit() {
    Membre = object().get<Body>();
    if (!gManag) gManag = GameManager::Instance();
}

void CollisionWeapon::step() {
    TimeReCollision -= 1;
    TimeCollision -= 1;
}

bool CollisionWeapon::IsSolidificationTigger(const Object& other) const {
    const int layer = other.layer();
    if (gManag->duelType == Duel::DuelType::TeamBattle)
        return layer != teamLayer && TeamBattleManager::isBodyLayer(layer);
    const auto& bodies = TeamBattleManager::playerLayerList;
    return (layer == bodies[0] && RedObject) || (layer == bodies[1] && BlueObject);
}

// Body parts are direct children of their fighter.
barre* CollisionWeapon::TryGetBarre(const Object& part) {
    const PlayerRoot* fighter = part.parent() ? part.parent()->get<PlayerRoot>() : nullptr;
    return fighter ? fighter->barre.get() : nullptr;
}

void CollisionWeapon::TryDamage(const Object& part, float damage) {
    if (::barre* health = TryGetBarre(part)) health->TakeDamage(damage);
    else if (AutreJoueur) AutreJoueur->TakeDamage(DAMAGE / torsoSpares);
}

void CollisionWeapon::collisionEnter(const Collision& c) {
    if (!decides()) return;
    Object& struck = c.otherObject();
    const bool weapon = struck.hasTag("arme");
    if ((notCollisionArme && weapon) || (AttackOnlyEnnemy && !IsSolidificationTigger(struck))) return;
    const float speed = Membre->velocity().length();
    const bool rests = isHeld(*Membre) && c.relativeVelocity.length() < slowestBlow;
    if (!gManag->isNotHurtSetting && TimeCollision < 0 && !rests) hurt(struck);
    if (TimeReCollision >= 0) return;

    const bool torso = struck.hasTag("pointfaible"), limb = struck.hasTag("membre"),
               head = struck.hasTag("tete");
    const Vec2 own = object().position2();
    float force = std::min(speed * forceOfSpeed, hardestSwing);
    const float volume = loudness(force);
    for (const Vec2& point : c.points) {
        if (!weapon && !torso && !limb && !head) break;
        rbAutreCollider = c.otherBody();
        if (weapon) {
            clash(point, force, volume);
            continue;
        }
        if (!link() || &point == &c.points.front())  // to another device one sound is enough
            announce(&CollisionWeapon::PlayBlow, soundsOfAKind + the<Random>().range(0, soundsOfAKind), point,
                     volume);
        if (torso) {
            force = blow(force, torsoAdds);
            push((point - own) * force * chocpowerSmallMember);
        } else if (head) {
            force = blow(force, headAdds);
            push((point - own) * force * chocpowerTete);
        } else {
            force = std::min(blow(force, limbAdds), hardestOnLimb);
            const Vec2 by = (point - own) * force * chocpowerMember;
            push(by);
            // Between two devices a struck limb doesn't take the whole fighter along.
            const PlayerRoot* fighter = struck.getAbove<PlayerRoot>();
            if (!gManag->TwoPlayerSurvival && !link() && fighter && fighter->corpsDeAutreStick)
                fighter->corpsDeAutreStick->addForce(by * takenAlong);
        }
    }
    TimeReCollision = untilItPushes;
    if (!rests) TimeCollision = untilItHurts;
}

float CollisionWeapon::zoneDamage(const Object& part, float damage) {
    if (part.hasTag("pointfaible")) return damage / torsoSpares;
    if (part.hasTag("membre")) return damage * limbShare;
    if (part.hasTag("tete")) return damage / headSpares;
    return 0;
}

void CollisionWeapon::hurt(const Object& struck) {
    const PlayerRoot* fighter = struck.getAbove<PlayerRoot>();
    if (fighter && fighter->isShielded()) return;
    float damage = zoneDamage(struck, DAMAGE);
    if (mostDamage > 0) {
        float& taken = _taken[fighter];
        damage = std::min(damage, mostDamage - taken);
        taken += damage;
    }
    if (damage > 0) TryDamage(struck, damage);
}

void CollisionWeapon::clash(Vec2 at, float& force, float volume) {
    if (PlayerDirection* driver = PlayerBout ? PlayerBout->get<PlayerDirection>() : nullptr)
        driver->numb(force * numbing);
    force = std::min(force + clashAdds, hardestClash);
    const Object* shown = spark(effectType);
    // Between two devices every clash starts it anew.
    const bool isFree = shown && (link() || !shown->isShown());
    if (isFree) announce(&CollisionWeapon::ShowClash, effectType, at);
    push((at - object().position2()).normalized() * pushOn(rbAutreCollider.get(), force * chocpowerWeapon));
    announce(&CollisionWeapon::PlayBlow, the<Random>().range(0, soundsOfAKind), at, volume);
}

// Plain sparks on one device are the scene's; all else is borrowed from who swings it.
Object* CollisionWeapon::spark(PlayerRootEffectType type) const {
    const PlayerRoot* fighter = PlayerBout ? PlayerBout->getAbove<PlayerRoot>() : nullptr;
    const bool isPlain = collision && !link() && type == PlayerRootEffectType::weaponEffect;
    return fighter && !isPlain ? hitEffectOf(*fighter, type) : collision.get();
}

void CollisionWeapon::ShowClash(PlayerRootEffectType type, Vec2 at) {
    if (Object* shown = spark(type)) showAnew(*shown, at);
}

// First those of weapons, then those of bodies.
void CollisionWeapon::PlayBlow(int sound, Vec2 at, float volume) {
    const Sound* const sounds[] = {CoupArme,      CoupArme2,     CoupArme3,
                                   CoupTolvaren1, CoupTolvaren2, CoupTolvaren3};
    if (sound >= 0 && sound < 2 * soundsOfAKind) the<Sounds>().play(sounds[sound], at, volume);
}

void CollisionWeapon::push(Vec2 by) {
    if (rbAutreCollider) rbAutreCollider->addForce(by);
}
