#include "screens/wheel/TurnTablePrizes.h"

#include "profile/config/ConfigsManager.h"
#include "profile/config/TurnTableConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "screens/collections/Collection.h"
#include "screens/pass/LevelPassSubItem.h"

using Pack::Collection;
using Pack::PackItemType;

namespace {
const Registered<TurnTablePrizes> registered("TurnTablePrizes");
}

void TurnTablePrizes::created() {
    Weapon::WeaponManager::getInstance().weaponUnlockEvent.add(this, &TurnTablePrizes::fill);
    Skin::SkinManager::getInstance().skinUnlockEvent.add(this, &TurnTablePrizes::fill);
    fill();
}

void TurnTablePrizes::fill() {
    for (Object* cell : object().children()) cell->destroy();
    const auto& wheel = *ConfigsManager::getInstance().GetTurnTableConfig().GetTurnTableDataConfig(_tableID);
    for (const PackItemType kind : {PackItemType::Weapon, PackItemType::Skin}) {
        const Collection& all = Collection::of(kind);
        for (const TurnTable::TurnTableProbability& slot : wheel.turnTableProbabilities) {
            if (slot.type != all.prize()) continue;
            auto* cell = instantiate(_cell, &object())->get<LevelPassSubItem>();
            cell->InitItem(0, false, slot.type, slot.id);
            cell->SetReceivedState(all.isOwned(slot.id));
        }
    }
}
