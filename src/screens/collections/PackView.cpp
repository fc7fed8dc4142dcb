/*
 * Builds and runs a board of cells, from its first showing to picks, unlocks and pool edits. show
 * creates the cells once, then picks what the record holds. The cells raise _packItemEvent, which
 * selected turns into a pick for packChooseEvent or a way to unlock the thing. itemUnlocked and
 * itemVideo bring single cells up to date, and tell writes the text at the foot. duelType must be
 * set before the first show, because it decides which things get cells.
 */
#include "screens/collections/PackView.h"

#include "engine/store/Language.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "match/state/TeamBattleManager.h"
#include "neighbours/Neighbours.h"
#include "profile/config/LevelPassType.h"
#include "profile/economy/RedDot.h"
#include "screens/collections/PackEvents.h"
#include "screens/community/DiscordNameItem.h"
#include "screens/framework/ScrollHint.h"
#include "screens/framework/UIHandler.h"

namespace Pack {

void PackView::describe(Fields& f) {
    f("container", container)("_packItem", _packItem)("toggleGroup", toggleGroup);
    f("_hint", _hint)("_poolSwitch", _poolSwitch)("_txtName", _txtName)("_txtDesc", _txtDesc);
    f("packChooseEvent", packChooseEvent)("_discordNameItem", _discordNameItem);
    f.operation("EditPool", &PackView::editPool);
}

void PackView::created() {
    _packItemEvent.add(this, &PackView::selected);
    // Names and descriptions are set as finished text, so they are written anew when the language
    // changes.
    the<Language>().changed.add(this, &PackView::tell);
}

void PackView::enabled() {
    redDot().boardOpened();
}

void PackView::disabled() {
    redDot().boardClosed();
    if (_poolSwitch) _poolSwitch->setOn(false);
}

void PackView::show() {
    object().show();
    _lookedAt.reset();
    // The cells are made once; later unlocks reach them through itemUnlocked.
    if (_items.empty()) createItems();
    RefreshRandom();
    sync();
    tell();
}

void PackView::sync() {
    // The record is checked before stored is called, since a board may read it there without
    // asking.
    if (isChoice() && _duelData && stored() >= 0) selectItem(stored());
}

void PackView::selectItem(int index) {
    if (PackItem* item = getPackItem(index)) item->toggle().setOn(true);
}

PackItem* PackView::getPackItem(int index) const {
    for (const Ref<PackItem>& item : _items)
        if (item && item->index() == index) return item;
    return nullptr;
}

// ---- the cells

void PackView::createItems() {
    if (isChoice()) createItem(0);
    for (const int id : all().owned(isWifi())) createItem(id);
    for (const int id : all().locked(isWifi())) createItem(id);
}

void PackView::createItem(int index) {
    auto& item = *instantiate(_packItem.get(), container)->get<PackItem>();
    if (isChoice()) item.toggle().setGroup(toggleGroup);
    item.refresh(type(), index, isChoice(), _packItemEvent);
    item.touched.add(this, &PackView::lookAt);
    _items.emplace_back(&item);
}

void PackView::RefreshRandom() {
    const bool isEdited = _poolSwitch->isOn();
    _poolSwitch->object().show(pool() >= 0);
    for (const Ref<PackItem>& item : _items)
        if (item) item->SetRandomState(pool(), isEdited);
}

void PackView::itemUnlocked(int index) {
    PackItem* item = getPackItem(index);
    // A board that hasn't been shown has no cells yet; createItems will read the ownership then.
    if (!item) return;
    item->refresh(type(), index, isChoice(), _packItemEvent);
    moveToOwned(*item);
    RefreshRandom();
    tell();
}

// Behind the surprise and the owned ones that players see before it.
void PackView::moveToOwned(PackItem& item) {
    const Collection::Ids owned = all().owned(isWifi());
    // With owned things 3, 7 and 9, thing 7 is found at 1, and the surprise before it makes that
    // 2. The cell is taken out of _items before it is put back, so the place counts among the
    // others.
    const auto place =
        std::find(owned.begin(), owned.end(), item.index()) - owned.begin() + (isChoice() ? 1 : 0);
    std::erase_if(_items, [&](const Ref<PackItem>& one) { return one == &item; });
    _items.insert(_items.begin() + std::min<std::ptrdiff_t>(place, std::ssize(_items)), &item);
    item.object().setIndex(static_cast<int>(place));
}

void PackView::itemVideo(int index) {
    if (PackItem* item = getPackItem(index)) item->refreshLock();
}

void PackView::selected(int index, bool isOn, bool isLock) {
    if (isLock) {
        if (!all().isOwned(index)) openLocked(index);
        return;
    }
    // Only turning on counts, since a toggle that goes off raises the event too. _picked must be
    // set before showCredit, which reads it.
    if (!isOn) return;
    _picked = index;
    lookAt(index);
    showCredit();
    packChooseEvent(isLeft, index);
}

void PackView::showCredit() {
    if (!_discordNameItem) return;
    const std::string credit = all().credit(_picked);
    if (credit.empty()) return _discordNameItem->OnHide();
    _discordNameItem->object().setParent(&getPackItem(_picked)->object(), Object::Keep::local);
    _discordNameItem->OnShow(credit);
}

void PackView::openLocked(int index) {
    const UnlockItemSource source = all().source(index);
    if (source == UnlockItemSource::LEVEL_PASS || source == UnlockItemSource::ADVANCED_LEVEL_PASS) {
        screens().OpenLevelPassView(all().prize(), index, {});
        return Events::passOpened(type(), index);
    }
    // A new weapon is tried at once; the fighter keeps the suit he wears.
    UIHandler::showUnlockDialog(type(), index, [board = Ref<PackView>(this)](int accepted) {
        // The board may be gone by the time the dialog is accepted, so the Ref is asked first.
        if (board && board->type() == PackItemType::Weapon && board->isChoice()) board->selectItem(accepted);
    });
}

int PackView::teamPlace() const {
    const TeamDuelData& page = *TeamBattleManager::GetInstance().teamBattleDuelData;
    return isLeft ? page.skinPlayer1UIIndex : page.skinPlayer2UIIndex;
}

void PackView::editPool(bool) {
    // The argument isn't used; RefreshRandom and tell read the switch itself.
    RefreshRandom();
    tell();
}

void PackView::lookAt(int index) {
    _lookedAt = index;
    tell();
}

void PackView::tell() {
    // Editing comes first, then the thing last touched or else the pick, which is the surprise
    // until something is picked.
    if (_poolSwitch->isOn()) {
        _txtName->setKey("UI/Random");
        _txtDesc->setKey("UI/PoolEdit");
    } else if (_lookedAt || isChoice()) {
        _txtName->set(all().name(_lookedAt.value_or(_picked)));
        _txtDesc->set(all().description(_lookedAt.value_or(_picked)));
    } else {
        // Without a choice there is no cell for the surprise, so _items counts owned and locked
        // things together: 12 owned and 28 locked give 12 / 40.
        const size_t owned = all().owned(isWifi()).size();
        _txtName->setKey("Label/Owned");
        _txtDesc->set(formatText("{0} / {1}", static_cast<int>(owned), static_cast<int>(_items.size())));
    }
}

// ---- how much there is

void PackView::DoScrollerTween() {
    _hint->play();
}

}  // namespace Pack
