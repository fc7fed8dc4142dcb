#include "profile/economy/WeaponManagerHost.h"

#include "neighbours/Neighbours.h"
#include "profile/economy/WeaponManager.h"

namespace {

const Registered<WeaponManagerHost> registered("WeaponManagerHost");

struct Started {
    bool isInited = false;
};

}  // namespace

// Scenes that can be opened alone have one too; it counts once a run.
void WeaponManagerHost::created() {
    if (std::exchange(the<Started>().isInited, true)) return;
    object().survive();
    Weapon::WeaponManager::getInstance();
    analytics().OnEventSceondLaunch();
}
