#include "common/fights/RiseWatch.h"

#include "engine/physics/Physics.h"
#include "match/controls/TwoHandController.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/standsOn.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/NewWeaponBase.h"

#include <algorithm>
#include <array>
#include <utility>

namespace {

const Registered<Feeler> registered("Feeler");

constexpr float farAbove = 8;     // units
constexpr float upright = 1.33f;  // units from the ground to his hips; who charges a jump crouches
constexpr float flying = 5;       // units a second upwards: who passes a ledge so fast doesn't stand on it
constexpr int whileLeaving = 10;  // steps; his feet still touch the ground when a blow begins to lift him

// Whose skill takes its bearer along: all that use `Dash`, `Ride`, or `drive`, `haul` and `ride` of Haul.h on him, and the ironing board's wave.
constexpr int hammers = 2, umbrella = 38, straw = 47;
constexpr std::array carriers{hammers, 3,     5,  15, 22, 23, 34, 36, umbrella,
                              45,      straw, 57, 66, 67, 68, 72, 80, 81};

// Each has layers of his own, or shares them with his team; -1 for the map.
int sideOf(const Object& object) {
    const auto& all = TeamBattleManager::playerLayerDic;
    const int layer = object.layer();
    const auto own = std::ranges::find_if(all, [layer](const TeamBattleManager::LayerSet& set) {
        return layer == set.body || layer == set.weapon || layer == set.bullet;
    });
    return own == all.end() ? -1 : static_cast<int>(own - all.begin());
}

bool standsFirm(const Collider& part) {
    const bool isFixed = !part.body() || part.body()->type() == BodyType::fixed;
    return isFixed && !part.isTrigger() && !part.object().hasTag("rebond");
}

}  // namespace

void Feeler::feel(const Collider& other) {
    const int side = sideOf(other.object());
    const bool isArmed = side != sideOf(object()) && !TeamBattleManager::isBodyLayer(other.object().layer());
    if (side < 0 ? !standsFirm(other) : isArmed) _lastTouch = the<Clock>().steps();
}

RiseWatch::RiseWatch(const PlayerRoot& fighter, int weapon)
    : _fighter(fighter), _weapon(weapon), _stoodAt(fighter.corpsDeAutreStick->position().y),
      _lastStood(the<Clock>().steps()) {
    for (Body* body : fighter.object().allBelow<Body>(Hidden::include)) {
        auto* feeler = body->object().get<Feeler>();
        _feelers.emplace_back(feeler ? feeler : &body->object().add<Feeler>());
    }
}

bool RiseWatch::isCarried() const {
    const auto* weapon = _fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include);
    if (!weapon || !std::ranges::count(carriers, _weapon)) return false;
    // These two still fly when their skill counts as used.
    if (_weapon == hammers || _weapon == umbrella) return weapon->isCooling();
    if (_weapon != straw) return weapon->isUsingSkill();
    // Its other skill only makes it long.
    return std::ranges::any_of(weapon->partsElsewhere(), [](const Ref<Object>& part) {
        return part && part->isShown() && part->get<Body>();
    });
}

bool RiseWatch::jumps() {
    const PlayerDirection& driver = *_fighter.playerDirection;
    const float before = std::exchange(_charge, driver.charged());
    const bool byStick = before > 0.95f && _charge < 0.05f && !driver.pointsDown();
    return byStick || (driver.usesButtons() &&
                       TwoHandController::GetInstance().jumpCDTime == TwoHandController::CDTime - 1);
}

bool RiseWatch::didItHimself() const {
    const long since = _lastStood - whileLeaving;
    return _lastCarried < since && std::ranges::none_of(_feelers, [since](const Ref<Feeler>& feeler) {
               return feeler && feeler->lastTouch() >= since;
           });
}

float RiseWatch::flungBy() {
    const Body& hips = *_fighter.corpsDeAutreStick;
    const bool touchesGround = _fighter.playerDirection->GetColTime() >= IPlayerDirection::freshTouch - 1;
    _jumps += jumps();
    if (isCarried() || _jumps > 1) _lastCarried = the<Clock>().steps();
    if (touchesGround && hips.velocity().y < flying) {
        const RayHit ground = standsOn(hips);
        _stoodAt = hips.position().y;
        if (ground) _stoodAt = std::max(_stoodAt, ground.point.y + upright);
        _lastStood = the<Clock>().steps();
        _jumps = 0;
        _isTold = false;
    }
    const float rise = hips.position().y - _stoodAt;
    const bool falls = the<Physics>().gravity() != Vec2();
    if (_isTold || (_highest == 0 && (rise < farAbove || !falls || !didItHimself()))) return 0;
    _isTold = rise < _highest;
    return _isTold ? std::exchange(_highest, 0.0f) : (_highest = rise, 0);
}
