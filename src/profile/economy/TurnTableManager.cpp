#include "profile/economy/TurnTableManager.h"

#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/common/restsUntil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/TurnTableConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/Saved.h"

namespace {

using Wheel = TurnTable::TurnTableDataConfig;
using Slot = TurnTable::TurnTableProbability;
using Type = LevelPassType;

const Wheel* find(int id) {
    return ConfigsManager::getInstance().GetTurnTableConfig().GetTurnTableDataConfig(id);
}

bool isMissing(const Slot& slot) {
    return (slot.type == Type::Weapon && Weapon::WeaponManager::getInstance().isLocked(slot.id)) ||
           (slot.type == Type::Skin && !Skin::SkinManager::getInstance().checkSkinIsUnlock(slot.id));
}

int weightOf(const Slot& slot) {
    const bool isPrize = slot.type == Type::Gold || slot.type == Type::Weapon || slot.type == Type::Skin;
    return isPrize ? std::max(slot.probability, 0) : 0;
}

// By weight, among those that fit; nothing when none has any.
template <class Fits> const Slot* drawSlot(const std::vector<Slot>& slots, Fits fits) {
    int sum = 0;
    for (const Slot& slot : slots)
        if (fits(slot)) sum += weightOf(slot);
    int rest = the<Random>().range(0, sum);
    for (const Slot& slot : slots) {
        if (!fits(slot)) continue;
        if (rest < weightOf(slot)) return &slot;
        rest -= weightOf(slot);
    }
    return nullptr;
}

std::string counterOf(int wheel, bool isAds) {
    return (isAds ? "TurnTableAdsCountKey" : "TurnTableGoldCountKey") + std::to_string(wheel);
}

std::string coolDownOf(int wheel) {
    return "TurnTableAdsCDKey" + std::to_string(wheel);
}

// If a video were watched now.
int64_t endOfWholeRest(const Wheel& wheel) {
    return the<WallClock>().utc().plusSeconds(wheel.adsCD).ticks();
}

std::string firstFreeOf(int wheel) {
    return "TurnTableFirstFreeKey" + std::to_string(wheel);
}

// The way in which the wheel turns.
int drawAnimation() {
    const int r = the<Random>().range(0, 100);
    return r < 30 ? 0 : r < 50 ? 1 : r < 70 ? 2 : 3;
}

std::string nameOf(const Slot& slot) {
    const char* const kind = slot.type == Type::Weapon ? "Weapon_"
                             : slot.type == Type::Skin ? "Skin_"
                                                       : "Coin_";
    return kind + std::to_string(slot.id);
}

}  // namespace

void TurnTableManager::TurnTable(int tableID, bool isAds, Done callback, bool isFree) {
    const Wheel* const wheel = find(tableID);
    const Slot* const prize = wheel ? draw(*wheel) : nullptr;
    if (!prize) return;  // nobody pays for nothing
    if (isAds && !isFree) {
        if (wheel->isAds) _video.show("", [this, wheel, callback] { HandleAdsAccept(*wheel, callback); });
        return;
    }
    if (!isFree && !Gold::GoldManager::getInstance().minusGold(wheel->price)) return;
    ShowReward(*wheel, *prize, isFree);
    if (callback) callback();
}

// ---- spins for videos

void TurnTableManager::HandleAdsAccept(const Wheel& wheel, const Done& callback) {
    const Slot* const prize = draw(wheel);
    if (!prize) return;
    ShowReward(wheel, *prize, true);
    StoredAs<int64_t>::write(coolDownOf(wheel.turnTableID), endOfWholeRest(wheel));
    if (callback) callback();
}

int64_t TurnTableManager::GetTurnTableAdsCDTime(int turnTableID) const {
    Saved<int64_t> end(coolDownOf(turnTableID));
    const Wheel* const wheel = find(turnTableID);
    return wheel ? restsUntil(end, endOfWholeRest(*wheel)) : end;
}

// ---- the prize

const Slot* TurnTableManager::draw(const Wheel& wheel) const {
    const std::vector<Slot>& slots = wheel.turnTableProbabilities;
    const int spins = GetTurnTableTotalRewardCount(wheel.turnTableID);
    const bool bringsNew = spins > 0 && spins % spinsUntilSomethingNew == 0;
    const Slot* const slot = bringsNew ? drawSlot(slots, isMissing) : nullptr;
    return slot ? slot : drawSlot(slots, [](const Slot&) { return true; });
}

void TurnTableManager::ShowReward(const Wheel& wheel, const Slot& prize, bool isAds) {
    const int id = wheel.turnTableID, animation = drawAnimation();
    const auto place = static_cast<int>(&prize - wheel.turnTableProbabilities.data());
    screens().ShowTurnTableView(wheel, place, animation);
    analytics().OnTurnTableEvent2("spin_show", id);

    Preferences& stored = the<Preferences>();
    stored.setInt(counterOf(id, isAds), GetTurnTableRewardCount(id, isAds) + 1);
    const bool isNew = isMissing(prize);
    if (prize.type == Type::Skin) Skin::SkinManager::getInstance().unlockNewSkin(prize.id);
    if (prize.type == Type::Gold) Gold::GoldManager::getInstance().addGold(prize.id);
    if (prize.type == Type::Weapon) {
        if (isNew) analytics().OnWeaponGainEvent("weapon_gain", prize.id, 4);
        Weapon::WeaponManager::getInstance().unlock(prize.id);
    }

    const Analytics::TurnTableResult result{.chapterId = id,
                                            .shopID = nameOf(prize),
                                            .param1 = prize.type != Type::Gold && !isNew,
                                            .enterType = animation + 1,
                                            .adsCount = GetTurnTableRewardCount(id, true),
                                            .goldCount = GetTurnTableRewardCount(id, false)};
    analytics().OnTurnTableRewardEvent(isAds ? "spin_freefinish" : "spin_costfinish", result);
    if (prize.type != Type::Gold && IsTurnTableAllReward(id))
        analytics().OnTurnTableSpineFinish("spin_finish", result);
}

// ---- counters

int TurnTableManager::GetTurnTableTotalRewardCount(int tableID) const {
    return GetTurnTableRewardCount(tableID, true) + GetTurnTableRewardCount(tableID, false);
}

int TurnTableManager::GetTurnTableRewardCount(int tableID, bool isAds) const {
    return the<Preferences>().getInt(counterOf(tableID, isAds));
}

bool TurnTableManager::IsTurnTableAllReward(int turnTableID) const {
    const Wheel* const wheel = find(turnTableID);
    return wheel && std::none_of(wheel->turnTableProbabilities.begin(), wheel->turnTableProbabilities.end(),
                                 isMissing);
}

bool TurnTableManager::IsTurnTableFirstFree(int turnTableID) const {
    return !the<Preferences>().has(firstFreeOf(turnTableID));
}

void TurnTableManager::SetTurnTableFirstFree(int turnTableID) {
    the<Preferences>().setInt(firstFreeOf(turnTableID), 1);
}
