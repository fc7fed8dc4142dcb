/*
 * Shows one weapon or suit in a board's cell and sends presses on it back to the board. refresh
 * must come first, since it stores the type, index and event that the other methods use; it is
 * called again when the thing is unlocked. Picks and lock presses go through the shared event,
 * while the button for the pool changes it through Collection and redraws the cell's marks.
 */
#include "screens/collections/PackItem.h"

#include "engine/base/Texts.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "match/effects/ThingPicture.h"
#include "screens/collections/PackEvents.h"
#include "screens/framework/SafeButton.h"

namespace {

const Registered<Pack::PackItem> registered("PackItem");

// Where a thing comes from that gold doesn't buy, in a word.
const char* wayOf(UnlockItemSource source) {
    switch (source) {
        case UnlockItemSource::VIDEO: return "Way/Video";
        case UnlockItemSource::TURNTABLE_ONE: return "Way/Wheel";
        case UnlockItemSource::REDRRM_CODE: return "Label/Code";
        default: return "Way/Pass";
    }
}

}  // namespace

namespace Pack {

void PackItem::describe(Fields& f) {
    f("_toggle", _toggle)("icon", icon)("_lockedIcon", _lockedIcon)("_surprise", _surprise)("boards", boards);
    f("_lockedGround", _lockedGround)("_surpriseBoard", _surpriseBoard);
    f("_pips", _pips)("_frame", _frame)("_check", _check)("_objDiscord", _objDiscord);
    f("_lock", _lock)("lockIMG", lockIMG)("locks", locks)("txtCost", txtCost);
    f("goldRoot", goldRoot)("txtVideoTimes", txtVideoTimes);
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
    for (const Ref<Image>& board : boards) board->color = index == 0 ? _surpriseBoard : all().color(index);
    // The picture is tiled, so its width times the quality gives one pip for each step: quality 3
    // with a picture 20 wide makes 60.
    _pips->object().get<Rect>()->setWidth(static_cast<float>(all().quality(index)) *
                                          _pips->picture->size().x);
    _pips->object().show(index != 0);
    _toggle->setEnabled(_unlock && isChoice);
    mark(_unlock && (!isChoice || _toggle->isOn()));
    _objDiscord->show(!all().credit(index).empty());
    showLock();
}

// Videos make some things cheaper.
void PackItem::refreshLock() {
    using enum UnlockItemSource;
    const UnlockItemSource source = all().source(_index);
    const bool isSold = source == GOLD || source == GOLDORVIDEO;
    goldRoot->show(isSold);
    if (isSold) txtCost->set(formatText(_type == PackItemType::Weapon ? "{0}" : "x{0}", all().price(_index)));
    else txtCost->setKey(wayOf(source));

    // at throws when the list has no entry for the source, so a new source needs a picture at its
    // own number.
    lockIMG->picture = locks.at(static_cast<size_t>(source));
    lockIMG->object().parent()->show(source != GOLD);
    // With 5 videos needed and 3 left this shows 2/5. A thing that gold buys too shows the count
    // only once a video was watched.
    const int videos = all().videos(_index), watched = videos - all().videosLeft(_index);
    txtVideoTimes->object().show(source == VIDEO || (source == GOLDORVIDEO && watched > 0));
    txtVideoTimes->set(formatText("<color=#FED336>{0}</color>/{1}", watched, videos));
}

void PackItem::showLock() {
    _lock->show(!_unlock);
    _lockedGround->show(!_unlock);
    if (!_unlock) refreshLock();
}

void PackItem::mark(bool isPicked) {
    _frame->show(isPicked && _isChoice);
    _check->show(isPicked);
}

void PackItem::SetRandomState(int pool, bool isEdited) {
    _pool = pool;
    _canRandom = pool >= 0 && all().isInPool(pool, _index);
    // The surprise itself and locked things can't be switched. The mark for being out of the pool
    // shows even while the pool isn't edited; the switch doesn't.
    const bool canSwitch = pool >= 0 && _unlock && _index != 0;
    _objRandom->show(canSwitch && isEdited);
    _objBanRandom->show(canSwitch && !_canRandom);
}

void PackItem::OnToggleSelect(bool on) {
    mark(on);
    if (on) Events::picked(_type, _index);
    // created already listens to the toggle, so a change can come before refresh has set the
    // event.
    if (_event) _event->raise(_index, on, false);
}

void PackItem::btnUnlock() {
    SafeButton& guard = *object().get<SafeButton>();
    if (!guard.canTouch()) return;
    guard.touch();
    _event->raise(_index, false, true);
    Events::clicked(_type, _index);
}

void PackItem::OnRandomButtonClick() {
    // setInPool can refuse, and then nothing is redrawn or reported. After SetRandomState
    // _canRandom holds the new state, so a ban is reported only when the thing went out.
    if (!all().setInPool(_pool, _index, !_canRandom)) return;
    SetRandomState(_pool, true);
    if (!_canRandom) Events::banned(_type, _index);
}

}  // namespace Pack
