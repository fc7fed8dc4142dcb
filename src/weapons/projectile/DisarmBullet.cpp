#include "engine/physics/Collider.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"

namespace {

// Flies on through everybody, and whoever it touches on his body drops his weapon.
class DisarmBullet : public Component {
public:
    void describe(Fields& f) override { f("_disarmTime", _disarmTime); }
    void triggerEnter(Collider& other) override {
        if (const PlayerRoot* fighter = Game::struckFighter(other.object()))
            fighter->abnormalState->EnterAbnormalState(AbnormalType::Disarm, _disarmTime);
    }

private:
    float _disarmTime = 2;  // seconds from the last touch
};

const Registered<DisarmBullet> registered("DisarmBullet");

}  // namespace
