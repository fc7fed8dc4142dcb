#include "common/fights/UseWatch.h"

#include "engine/physics/Collider.h"
#include "match/arena/MapReset.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/NewWeaponBase.h"

#include <utility>

namespace {

constexpr int onItsWay = 75;  // steps

// A fighter is older than maps and weapons, so his parts hear of a touch before these do.
class TouchSpot : public Component {
public:
    void collisionEnter(const Collision& c) override { tell(c.otherObject()); }
    void triggerEnter(Collider& other) override { tell(other.object()); }
    void triggerStay(Collider& other) override { tell(other.object()); }
    UseWatch* watch = nullptr;

private:
    void tell(const Object& by) {
        if (watch) watch->touched(by);
    }
};
const Registered<TouchSpot> registered("TouchSpot");

}  // namespace

UseWatch::UseWatch(const PlayerRoot& fighter, const PlayerRoot& enemy)
    : _fighter(fighter), _enemy(enemy),
      _weapon(fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include)) {
    for (const Ref<Collider>& part : enemy.GetColliderList()) {
        TouchSpot& spot = part->object().add<TouchSpot>();
        spot.watch = this;
        _spots.emplace_back(&spot);
    }
}

UseWatch::~UseWatch() {
    for (const Ref<Component>& spot : _spots)
        if (spot) spot->destroy();
}

void UseWatch::touched(const Object& by) {
    count();
    const bool isHeld = by.getAbove<PlayerRoot>() == &_fighter;
    _isBySkill = !by.getAbove<MapReset>() && (!isHeld || (_weapon && _weapon->isUsingSkill()));
}

void UseWatch::count() {
    const float now = _enemy.barre->Hp, lost = std::exchange(_health, now) - now;
    if (_isBySkill && lost > 0) _taken += lost;
}

void UseWatch::step() {
    count();
    _isBySkill = true;  // until something touches him again
    const float taken = std::exchange(_taken, 0.0f);
    if (!_weapon) return;
    const bool lasts = _weapon->isUsingSkill(), isSpent = lasts || _weapon->isCooling();
    const bool begins = !std::exchange(_wasSpent, isSpent) && isSpent;
    if (begins) _uses.push_back(0);
    if (begins || lasts) _counts = onItsWay;
    if (_uses.empty() || _counts == 0) return;
    --_counts;
    _uses.back() += taken;
}
