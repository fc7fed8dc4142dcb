/*
 * Turns what happens on boards and in offers into analytics reports. The functions choose event
 * names and parameters by the kind of thing, and some add the place or the duel mode; small
 * helpers build the shared pieces. No state is kept here. Gold and ownership are read when a
 * report is made, so the moment of the call decides what it says.
 */
#include "screens/collections/PackEvents.h"

#include "engine/object/World.h"
#include "platform/analytics/BusinessTrackEvent.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/GradeUpRewardManager.h"

namespace Pack::Events {

namespace {

std::string named(PackItemType type, const char* what) {
    return std::string(type == PackItemType::Weapon ? "weapon_" : "skin_") + what;
}

const char* place() {
    return the<World>().scene() == "duel" ? "2" : "1";
}

// Ownership is asked first, so an owned thing gives e_2 however much gold there is. For the rest,
// gold equal to the price is enough: 300 against a price of 300 gives e_1, 299 gives e_0.
const char* wayTo(PackItemType type, int id) {
    const Collection& all = Collection::of(type);
    if (all.isOwned(id)) return "e_2";
    return Gold::GoldManager::getInstance().getGold() < all.price(id) ? "e_0" : "e_1";
}

// enter_type carries the number of the Buying value, from 0 for tooLittleGold to 3 for noVideo, so
// reordering that enum changes the reports. These numbers differ in meaning from those of wayTo,
// where 2 stands for owned.
void reportTry(const char* event, const char* thing, int id, Buying buying) {
    StatUtilEvent::report(event, {EventParameters::grade(),
                                  EventParameters::experience(),
                                  EventParameters::gold(),
                                  {"enter_type", EventParameters::code("e_", static_cast<int>(buying))},
                                  {thing, EventParameters::code("A_", id)}});
}

}  // namespace

void opened(Duel::DuelType duelType, PackItemType type) {
    StatUtilEvent::OnEventLevelMode(duelType, named(type, "open"), place());
}

void closed(Duel::DuelType duelType, PackItemType type) {
    StatUtilEvent::OnEventLevelMode(duelType, named(type, "close"), place());
}

void clicked(PackItemType type, int id) {
    const Duel::DuelType mode = EventParameters::duelType();
    const bool isWeapon = type == PackItemType::Weapon;
    StatUtilEvent::report(named(type, "click"), {EventParameters::levelId(mode),
                                                 EventParameters::gameMode(mode),
                                                 {isWeapon ? "weapon_num" : "avatar_id",
                                                  EventParameters::code(isWeapon ? "w_" : "S_", id)},
                                                 {"enter_type", wayTo(type, id)},
                                                 {"param1", EventParameters::code("p_", place())}});
}

void picked(PackItemType type, int id) {
    const Duel::DuelType mode = EventParameters::duelType();
    if (mode != Duel::DuelType::Rank && mode != Duel::DuelType::Level) clicked(type, id);
}

void banned(PackItemType type, int id) {
    StatUtilEvent::OnEventBan(named(type, "ban"), id, place());
}

void passOpened(PackItemType type, int id) {
    const bool isWeapon = type == PackItemType::Weapon;
    StatUtilEvent::OnLevelPassShowEvent("pass_show", isWeapon ? "3_1" : "3_2", isWeapon ? id : 0,
                                        isWeapon ? 0 : id, 0);
}

void wheelOpened(PackItemType type, int id, Place place) {
    const char* what = type == PackItemType::Weapon ? "Weapon_" : "Skin_";
    StatUtilEvent::OnTurnTableEvent(place == Place::showcase ? "sell_spinshow" : "spin_spinshow",
                                    EventParameters::code(what, id));
}

// A skin is reported for every outcome, and so is a weapon in the showcase. A weapon offered
// elsewhere is reported only when gold is involved, with isGold telling enough from too little;
// its videos report nothing here.
void tried(PackItemType type, int id, Buying buying, Place place) {
    const bool isGold = buying == Buying::forGold, isShowcase = place == Place::showcase;
    if (type == PackItemType::Skin)
        reportTry(isShowcase ? "main_heroclick" : "skin_buy", "avatar_id", id, buying);
    else if (isShowcase) reportTry("main_weaponclick", "weapon_num", id, buying);
    else if (isGold || buying == Buying::tooLittleGold) StatUtilEvent::OnEventWeaponBuy(id, isGold);
}

void won(PackItemType type, int id, Place place) {
    // Skins report nothing here. For weapons the number of the place is sent, 1, 2 or 5, so those
    // enum values must stay.
    if (type == PackItemType::Weapon)
        StatUtilEvent::OnWeaponGainEvent("weapon_gain", id, static_cast<int>(place));
}

void paid(PackItemType type, int id) {
    const bool isWeapon = type == PackItemType::Weapon;
    Game::GradeUpRewardManager::GetInstance().OnCosetFlag(
        isWeapon ? Game::FirstCostType::Weapon : Game::FirstCostType::Skin, id);
    BusinessTrackEvent& milestones = BusinessTrackEvent::instance();
    if (isWeapon) milestones.OnEventBuyWeaponByGold();
    else milestones.OnEventBuySkinByGold();
}

}  // namespace Pack::Events
