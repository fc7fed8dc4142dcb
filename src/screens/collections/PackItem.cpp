#include "screens/collections/PackItem.h"

#include "engine/base/Texts.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "screens/collections/PackEvents.h"
#include "screens/collections/ThingPicture.h"
#include "screens/framework/Effect.h"

namespace {

const Registered<Pack::PackItem> registered("PackItem");

std::string costOf(const Pack::Collection& all, Pack::PackItemType type, int id) {
    switch (all.source(id)) {
        case UnlockItemSource::GOLD:
            return formatText(type == Pack::PackItemType::Weapon ? "{0}" : "x{0}", all.price(id));
        case UnlockItemSource::VIDEO:
        case UnlockItemSource::GOLDORVIDEO:
            return formatText("<color=#FED336>{0}</color>/{1}", all.videos(id) - all.videosLeft(id),
                              all.videos(id));
        default: return {};
    }
}

}  // namespace

namespace Pack {

void PackItem::describe(Fields& f) {
    f("_toggle", _toggle)("icon", icon)("_lockedIcon", _lockedIcon)("_surprise", _surprise)("boards", boards);
    f("_lockedBoard", _lockedBoard)("_surpriseBoard", _surpriseBoard);
    f("_pips", _pips)("_frame", _frame)("_check", _check);
    f("_lock", _lock)("lockIMG", lockIMG)("locks", locks)("txtCost", txtCost);
    f("_objRandom", _objRandom)("_objBanRandom", _objBanRandom);
    f.operation("btnUnlock", &PackItem::btnUnlock);
    f.operation("OnRandomButtonClick", &PackItem::OnRandomButtonClick);
}

void PackItem::created() {
    _toggle->changed.add(this, &PackItem::OnToggleSelect);
}

void PackItem::refresh(PackItemType packItemType, int index, bool isChoice, PackItemEvent& e) {
    _type = packItemType;
    _index = index;
    _isChoice = isChoice;
    _event = &e;
    _unlock = all().isOwned(index);
    icon->picture = _lockedIcon->picture = index == 0 ? _surprise : all().picture(index);
    icon->object().show(_unlock);
    for (const Ref<Image>& board : boards)
        board->color = !_unlock ? _lockedBoard : index == 0 ? _surpriseBoard : all().color(index);
    _pips->object().get<Rect>()->setWidth(static_cast<float>(all().quality(index)) *
                                          _pips->picture->size().x);
    _pips->object().show(_unlock && index != 0);
    _toggle->setEnabled(_unlock && isChoice);
    mark(_unlock && (!isChoice || _toggle->isOn()));
    showLock();
}

void PackItem::refreshLock() {
    txtCost->set(costOf(all(), _type, _index));
}

void PackItem::showLock() {
    _lock->show(!_unlock);
    if (_unlock) return;
    lockIMG->picture = locks.at(static_cast<size_t>(all().source(_index)));
    refreshLock();
    txtCost->object().show(!txtCost->shown().empty());
}

void PackItem::mark(bool isPicked) {
    _frame->show(isPicked && _isChoice);
    _check->show(isPicked);
}

void PackItem::SetRandomState(int pool, bool isEdited) {
    _pool = pool;
    _canRandom = pool >= 0 && all().isInPool(pool, _index);
    const bool canSwitch = pool >= 0 && _unlock && _index != 0;
    _objRandom->show(canSwitch && isEdited);
    _objBanRandom->show(canSwitch && !_canRandom);
}

void PackItem::OnToggleSelect(bool on) {
    mark(on);
    if (on) Events::picked(_type, _index);
    if (_event) _event->raise(_index, on, false);
}

void PackItem::btnUnlock() {
    UI::Common::Effect::rebound(&object(), [this] {
        if (_event) _event->raise(_index, false, true);
        Events::clicked(_type, _index);
    });
}

void PackItem::OnRandomButtonClick() {
    if (!all().setInPool(_pool, _index, !_canRandom)) return;
    SetRandomState(_pool, true);
    if (!_canRandom) Events::banned(_type, _index);
}

}  // namespace Pack
