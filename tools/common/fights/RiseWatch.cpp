#include "common/fights/RiseWatch.h"

#include "engine/object/World.h"
#include "engine/physics/Effector.h"
#include "engine/physics/Physics.h"
#include "match/effects/PushAway.h"
#include "match/fighter/Equilibre.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/standsOn.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/NewWeaponBase.h"
#include "weapons/classic/GrappinArrow.h"
#include "weapons/effect/DoubleHammer.h"

#include <algorithm>
#include <array>
#include <utility>

namespace {

const Registered<Feeler> registered("Feeler");

constexpr float farAbove = 8;     // units
constexpr float aJump = 6;        // the same, with a raised arm: for each one that begins in the air
constexpr float off = 1;          // the ground, so that a jump begins in the air
constexpr float upright = 1.33f;  // units from the ground to his hips; who charges a jump crouches
// Units a second up or down: who passes a ledge so fast, or hits the floor, doesn't stand there.
constexpr float flying = 5;
constexpr int takingOff = 5;   // steps after a jump that his feet may still touch the ground
constexpr float thrown = 2;    // units a second from others, all in all
constexpr float knocked = 20;  // the same, aside: nobody walks so fast, and a wall turns him up
constexpr float jump = 13;     // the same, from his legs
// Of it in each step, for who doesn't fall: what gravity takes, less what his raised arm gives.
constexpr float held = 0.15f;
constexpr float leap = 1;  // units in a step: nobody flies so fast
constexpr int rush = 25;   // steps

// Whose skill takes its bearer along: all that use `Dash`, `Ride`, or `drive`, `haul` and `ride` of Haul.h on him, the ironing board's wave and
// the telescope, whose shot throws him back.
constexpr int hammers = 2, telescope = 21, umbrella = 38, straw = 47;
constexpr std::array carriers{hammers, 3,     5,  15, telescope, 22, 23, 34, 36, umbrella,
                              45,      straw, 57, 66, 67,        68, 72, 80, 81};

// Each has layers of his own, or shares them with his team; -1 for the map.
int sideOf(const Object& object) {
    const auto& all = TeamBattleManager::playerLayerDic;
    const int layer = object.layer();
    const auto own = std::ranges::find_if(all, [layer](const TeamBattleManager::LayerSet& set) {
        return layer == set.body || layer == set.weapon || layer == set.bullet;
    });
    return own == all.end() ? -1 : static_cast<int>(own - all.begin());
}

bool isPartOfBody(const Object& part, int side) {
    return part.layer() == TeamBattleManager::playerLayerDic[static_cast<size_t>(side)].body;
}

bool isDevice(const Object& part) {
    return part.hasTag("rebond") || part.get<PushAway>() || part.get<AreaEffector>();
}

}  // namespace

// A blow throws him a moment later.
bool Feeler::isFresh(long touch) {
    return touch >= the<Clock>().steps() - 3;
}

bool Feeler::mayPush(const Collider& other) const {
    const int side = sideOf(other.object());
    if (side >= 0) return side != sideOf(object()) && !isPartOfBody(other.object(), side);
    const bool isFixed = !other.body() || other.body()->type() == BodyType::fixed;
    return isDevice(other.object()) || (!other.isTrigger() && !isFixed);
}

void Feeler::feel(const Collider& other) {
    if (!mayPush(other)) return;
    _lastTouch = the<Clock>().steps();
    if (isDevice(other.object())) _lastDevice = _lastTouch;
}

void Feeler::collisionEnter(const Collision& c) {
    feel(c.other);
    _touches.push_back({&c.other, c.other.center()});
}

void Feeler::collisionExit(const Collision& c) {
    if (isTouched()) _lastTouch = the<Clock>().steps();
    std::erase_if(_touches, [&](const Touch& touch) { return !touch.other || &*touch.other == &c.other; });
}

// Trains and lifts are fixed, and move all the same.
bool Feeler::isTouched() const {
    return isFresh(_lastTouch) || std::ranges::any_of(_touches, [this](const Touch& touch) {
               return touch.other && (mayPush(*touch.other) || touch.other->center() != touch.began);
           });
}

RiseWatch::RiseWatch(const PlayerRoot& fighter, int weapon)
    : _fighter(fighter), _weapon(weapon), _place(fighter.corpsDeAutreStick->position()), _stoodAt(_place.y) {
    begin();
    for (Body* body : fighter.object().allBelow<Body>(Hidden::include)) {
        auto* feeler = body->object().get<Feeler>();
        _feelers.emplace_back(feeler ? feeler : &body->object().add<Feeler>());
    }
    for (const Object* root : the<World>().roots())
        for (GrappinArrow* hook : root->allBelow<GrappinArrow>(Hidden::include)) _hooks.emplace_back(hook);
}

// The umbrella's bearer rushes on then.
bool RiseWatch::isJustClosed(const Game::NewWeaponBase& umbrella) {
    const long now = the<Clock>().steps();
    if (umbrella.isUsingSkill()) _lastOpen = now;
    return now <= _lastOpen + rush;
}

bool RiseWatch::isCarried() {
    const auto* weapon = _fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include);
    if (!weapon || !std::ranges::count(carriers, _weapon)) return false;
    if (_weapon == hammers) return weapon->object().getBelow<Game::DoubleHammerTigger>();
    if (_weapon == umbrella && isJustClosed(*weapon)) return true;
    if (_weapon != straw) return weapon->isUsingSkill();
    // Its other skill only makes it long.
    return std::ranges::any_of(weapon->partsElsewhere(), [](const Ref<Object>& part) {
        return part && part->isShown() && part->get<Body>();
    });
}

// By a skill. Nothing of a push is lost in the joints of who is stiff; the ball of wool drags whom it spins, and the fishing rod whom it
// hooks.
bool RiseWatch::isHeld() const {
    const Body& hips = *_fighter.corpsDeAutreStick;
    const bool isStiff = hips.constraints() & Freeze::rotation,
               spins = !hips.object().get<Equilibre>()->isEnabled();
    return isStiff || spins || std::ranges::any_of(_hooks, [this](const Ref<GrappinArrow>& hook) {
               return hook && hook->object().isShown() &&
                      hook->movePlayer.get() == &_fighter.playerDirection->steeringBody();
           });
}

// The plunger on somebody's head draws its bearer along, too.
bool RiseWatch::isDrawnUp() const {
    const Body& hips = *_fighter.corpsDeAutreStick;
    return std::ranges::any_of(hips.group(), [&](const Body* part) {
        const PlayerRoot* whose = part->object().getAbove<PlayerRoot>();
        return whose && whose != &_fighter && whose->corpsDeAutreStick->velocity().y > hips.velocity().y;
    });
}

// In this step, by what touches him. Who is put elsewhere at once didn't fly there.
float RiseWatch::speedFromOthers(bool jumped) {
    const Body& hips = *_fighter.corpsDeAutreStick;
    const auto [mass, momentum] = _fighter.motion();
    const Vec2 speed = mass > 0 ? momentum / mass : Vec2(), gain = speed - std::exchange(_speed, speed);
    const Vec2 way = hips.position() - std::exchange(_place, hips.position());
    if ((isHeld() && !jumped) || (way - hips.velocity() * Clock::step).length() > leap) return thrown;
    const auto isOnDevice = [](const Ref<Feeler>& feeler) { return feeler && feeler->isOnDevice(); };
    if (std::ranges::any_of(_feelers, isOnDevice)) return thrown;
    const auto isTouched = [](const Ref<Feeler>& feeler) { return feeler && feeler->isTouched(); };
    const bool isPushed = isDrawnUp() || std::ranges::any_of(_feelers, isTouched);
    const float own = jumped ? jump : -held;
    if (!isPushed) return 0;
    return std::abs(gain.x) > knocked ? thrown : std::max(0.0f, gain.y - own);
}

bool RiseWatch::stands() const {
    const PlayerDirection& driver = *_fighter.playerDirection;
    const Vec2 speed = _fighter.corpsDeAutreStick->velocity();
    return driver.GetColTime() >= IPlayerDirection::freshTouch - 1 &&
           the<Clock>().steps() > driver.lastJump() + takingOff && std::abs(speed.y) < flying &&
           std::abs(speed.x) < knocked;
}

float RiseWatch::flungBy() {
    const long lastJump = _fighter.playerDirection->lastJump();
    const bool jumped = std::exchange(_lastJump, lastJump) != lastJump;
    if (jumped && _place.y > _stoodAt + off) _most += aJump;
    const float given = isCarried() ? thrown : speedFromOthers(jumped);
    if (_highest < _most) _given += given;
    const float rise = _place.y - _stoodAt;
    const bool isOver = rise < _highest || stands(), falls = the<Physics>().gravity() != Vec2();
    _highest = std::max(_highest, rise);
    const bool isFlung = isOver && !_isTold && _highest > _most && falls && _given < thrown;
    _isTold |= isFlung;
    const float height = isFlung ? _highest : 0;
    if (stands()) begin();
    return height;
}

void RiseWatch::begin() {
    const RayHit ground = standsOn(*_fighter.corpsDeAutreStick);
    _stoodAt = ground ? std::max(_place.y, ground.point.y + upright) : _place.y;
    _most = farAbove;
    _given = ground ? std::max(0.0f, ground.collider->velocity().y) : 0;  // a lift, a bubble
    _highest = 0;
    _isTold = false;
}
