#include "common/fights/RiseWatch.h"

#include "engine/physics/Physics.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/NewWeaponBase.h"

#include <algorithm>

namespace {

const Registered<Feeler> registered("Feeler");
constexpr float farAbove = 8;     // units; a jump gets him 4.4
constexpr int whileLeaving = 10;  // steps; his feet still touch the ground when a blow begins to lift him

int fighterOfLayer(int layer) {
    const auto& all = TeamBattleManager::playerLayerDic;
    const auto own = std::ranges::find_if(all, [layer](const TeamBattleManager::LayerSet& set) {
        return layer == set.body || layer == set.weapon || layer == set.bullet;
    });
    return own == all.end() ? -1 : static_cast<int>(own - all.begin());
}

}  // namespace

void Feeler::feel(const Collider& other) {
    const Object& it = other.object();
    const int whose = fighterOfLayer(it.layer());
    const bool isFirm = !other.isTrigger() && !it.hasTag("rebond") &&
                        (!other.body() || other.body()->type() == BodyType::fixed);
    const bool couldThrow =
        whose < 0 ? !isFirm
                  : whose != fighterOfLayer(object().layer()) && !TeamBattleManager::isBodyLayer(it.layer());
    if (couldThrow) _lastTouch = the<Clock>().steps();
}

RiseWatch::RiseWatch(const PlayerRoot& fighter)
    : _fighter(fighter), _stoodAt(fighter.corpsDeAutreStick->position().y), _lastStood(the<Clock>().steps()) {
    for (Body* body : fighter.object().allBelow<Body>(Hidden::include)) {
        auto* feeler = body->object().get<Feeler>();
        _feelers.emplace_back(feeler ? feeler : &body->object().add<Feeler>());
    }
}

bool RiseWatch::isCarried() const {
    return false;
}

bool RiseWatch::didItHimself() const {
    const long since = _lastStood - whileLeaving;
    return _lastCarried < since && std::ranges::none_of(_feelers, [since](const Ref<Feeler>& feeler) {
               return feeler && feeler->lastTouch() >= since;
           });
}

float RiseWatch::flungBy() {
    const float height = _fighter.corpsDeAutreStick->position().y;
    const long now = the<Clock>().steps();
    if (isCarried()) _lastCarried = now;
    if (_fighter.playerDirection->GetColTime() >= IPlayerDirection::freshTouch - 1) {
        _stoodAt = height;
        _lastStood = now;
        _isTold = false;
    }
    const float rise = height - _stoodAt;
    if (_isTold) return 0;
    if (_highest == 0 && (rise < farAbove || the<Physics>().gravity() == Vec2() || !didItHimself())) return 0;
    _isTold = rise < _highest;  // he falls
    return _isTold ? std::exchange(_highest, 0.0f) : (_highest = rise, 0);
}
