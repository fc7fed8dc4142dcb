#include "common/fights/RiseWatch.h"

#include "engine/physics/Effector.h"
#include "engine/physics/Physics.h"
#include "match/effects/PushAway.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/standsOn.h"
#include "match/state/TeamBattleManager.h"

#include <algorithm>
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
    // A giant's kick throws him in the very step in which it lands.
    _touches.push_back({&c.other, c.other.center() - c.other.velocity() * Clock::step});
}

void Feeler::collisionExit(const Collision& c) {
    if (isTouched()) _lastTouch = the<Clock>().steps();
    std::erase_if(_touches, [&](const Touch& touch) { return !touch.other || &*touch.other == &c.other; });
}

// Trains and lifts are fixed, and others' legs are no weapon: they push him once they have moved.
bool Feeler::isTouched() const {
    return isFresh(_lastTouch) || std::ranges::any_of(_touches, [this](const Touch& touch) {
               return touch.other && (mayPush(*touch.other) || touch.other->center() != touch.began);
           });
}

RiseWatch::RiseWatch(const PlayerRoot& fighter)
    : _fighter(fighter), _place(fighter.corpsDeAutreStick->position()), _stoodAt(_place.y) {
    begin();
    for (Body* body : fighter.object().allBelow<Body>(Hidden::include)) {
        auto* feeler = body->object().get<Feeler>();
        _feelers.emplace_back(feeler ? feeler : &body->object().add<Feeler>());
    }
}

// Nothing of a push is lost in his joints then.
bool RiseWatch::isStiff() const {
    return _fighter.corpsDeAutreStick->constraints() & Freeze::rotation;
}

// The plunger on somebody's head draws its bearer along, too.
bool RiseWatch::isDrawnUp() const {
    const Body& hips = *_fighter.corpsDeAutreStick;
    return std::ranges::any_of(hips.group(), [&](const Body* part) {
        const PlayerRoot* whose = part->object().getAbove<PlayerRoot>();
        return whose && whose != &_fighter && whose->corpsDeAutreStick->velocity().y > hips.velocity().y;
    });
}

bool RiseWatch::isPushed() const {
    const auto isTouched = [](const Ref<Feeler>& feeler) { return feeler && feeler->isTouched(); };
    return isDrawnUp() || std::ranges::any_of(_feelers, isTouched);
}

// In this step, by what touches him. Who is put elsewhere at once didn't fly there.
float RiseWatch::speedFromOthers(bool jumped) {
    const Body& hips = *_fighter.corpsDeAutreStick;
    const auto [mass, momentum] = _fighter.motion();
    const Vec2 speed = mass > 0 ? momentum / mass : Vec2(), gain = speed - std::exchange(_speed, speed);
    const Vec2 way = hips.position() - std::exchange(_place, hips.position());
    const bool isCarried = _fighter.playerDirection->isCarried();  // by a skill
    const bool isPut = (way - hips.velocity() * Clock::step).length() > leap;
    if (isCarried || isPut || (isStiff() && !jumped)) return thrown;
    const auto isOnDevice = [](const Ref<Feeler>& feeler) { return feeler && feeler->isOnDevice(); };
    if (std::ranges::any_of(_feelers, isOnDevice)) return thrown;
    const float own = jumped ? jump : -held;
    if (!isPushed()) return 0;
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
    const float given = speedFromOthers(jumped), gravity = the<Physics>().gravity().length();
    const bool falls = gravity > 0;
    if (_highest < _most) {
        _given += given;
        if (falls && _speed.y > given) _most += given * _speed.y / gravity;  // so much higher it takes him
    }
    const float rise = _place.y - _stoodAt;
    const bool isOver = rise < _highest || stands();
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
    _given = isPushed() ? std::max(0.0f, _speed.y) : 0;  // he rises with what he stands on: a lift, a bubble
    _highest = 0;
    _isTold = false;
}
