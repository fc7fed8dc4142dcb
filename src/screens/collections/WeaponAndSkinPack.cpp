/*
 * Runs the two boards of weapons and suits that slide over a mode's page, one for each side.
 * `init` hands the mode and the page's record to the four views, and what is chosen in them comes
 * back through `packChooseEvent` and goes on to the page's two events. A tab leads to `switchTo`,
 * which may open its board, and the cross leads to `close`, which turns both tabs of that side
 * off. They share `_open`, which holds the type shown on each side or nothing; the sliding, the
 * titles and what is hidden around the boards follow from it.
 */
#include "screens/collections/WeaponAndSkinPack.h"

#include "engine/store/Language.h"
#include "engine/store/Preferences.h"
#include "engine/time/ClipPlayer.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "match/state/INetworkDuel.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "screens/collections/PackEvents.h"
#include "screens/collections/SkinPackView.h"
#include "screens/collections/WeaponPackView.h"

using Skin::SkinManager;
using Weapon::WeaponManager;

namespace {

const Registered<Pack::WeaponAndSkinPack> registered("WeaponAndSkinPack");

constexpr Pack::PackItemType both[] = {Pack::PackItemType::Skin, Pack::PackItemType::Weapon};
constexpr const char* FIRST_SHOW_WEAPON = "FIRST_SHOW_WEAPON";
// Where the boards wait outside of the page.
constexpr Vec2 closedAt[] = {{-281, 0}, {280, 0}};

}  // namespace

namespace Pack {

void WeaponAndSkinPack::describe(Fields& f) {
    f("duelType", duelType)("boardAnimates", boardAnimates)("pickers", pickers);
    f("weaponPacks", weaponPacks)("skinPacks", skinPacks)("_leftTitle", _leftTitle);
    f("_rightTitle", _rightTitle);
    f("_objLeftPlayer", _objLeftPlayer)("_objRightPlayer", _objRightPlayer)("_objMatch", _objMatch);
    f("_objMap", _objMap)("_newWeapon", _newWeapon)("_newSkin", _newSkin);
    f("chooseWeaponEvent", chooseWeaponEvent)("chooseSkinEvent", chooseSkinEvent);
    f.operation("OnLeftWeaponClick", &WeaponAndSkinPack::OnLeftWeaponClick);
    f.operation("OnLeftSkinClick", &WeaponAndSkinPack::OnLeftSkinClick);
    f.operation("OnRightWeaponClick", &WeaponAndSkinPack::OnRightWeaponClick);
    f.operation("OnRightSkinClick", &WeaponAndSkinPack::OnRightSkinClick);
    f.operation("OnLeftCloseButtonClick", &WeaponAndSkinPack::OnLeftCloseButtonClick);
    f.operation("OnRightCloseButtonClick", &WeaponAndSkinPack::OnRightCloseButtonClick);
}

// Both sides raise the same two events, so the page tells them apart by `isLeft`. The last three
// listeners redraw what can change while the page stands: the titles with the language, the marks
// with an unlock.
void WeaponAndSkinPack::created() {
    for (size_t side = 0; side < 2; ++side) {
        weaponPacks.at(side)->packChooseEvent.add(
            this, [this](bool isLeft, int index) { chooseWeaponEvent(isLeft, index); });
        skinPacks.at(side)->packChooseEvent.add(
            this, [this](bool isLeft, int index) { chooseSkinEvent(isLeft, index); });
    }
    the<Language>().changed.add(this, &WeaponAndSkinPack::showTitles);
    WeaponManager::getInstance().weaponUnlockEvent.add(this, &WeaponAndSkinPack::showNewMarks);
    SkinManager::getInstance().skinUnlockEvent.add(this, &WeaponAndSkinPack::showNewMarks);
}

void WeaponAndSkinPack::enabled() {
    showNewMarks();
}

// The page is left: the next time its boards slide in from outside.
void WeaponAndSkinPack::disabled() {
    // `close` tells that the board was left and resets the tabs, but its clip has no time to play
    // out on a page that goes away. So the board is put straight at its outer place, the left one
    // at x -281 and the right one at 280.
    for (size_t side = 0; side < 2; ++side) {
        if (!boardAnimates.at(side)) continue;
        if (_open[side]) close(side);
        Object& board = boardAnimates[side]->object();
        board.get<Rect>()->setAnchored(closedAt[side]);
        board.child(0)->hide();
    }
}

void WeaponAndSkinPack::init(Duel::IDuelData* duelData) {
    // Nobody chooses for the opponents of ranked play and chapters.
    const bool isAlone = duelType == Duel::DuelType::Rank || duelType == Duel::DuelType::Level;
    for (const PackItemType type : both) picker(1, type).object().show(!isAlone);
    for (size_t side = 0; side < 2; ++side)
        for (const PackItemType type : both) {
            // The mode and the side go in before `init`, because a view answers from them which
            // pool it draws on and whose stored choice it shows.
            PackView& board = view(side, type);
            board.duelType = duelType;
            board.isLeft = side == 0;
            board.init(duelData);
        }
}

PackView& WeaponAndSkinPack::view(size_t side, PackItemType type) const {
    if (type == PackItemType::Weapon) return *weaponPacks.at(side);
    return *skinPacks.at(side);
}

// The tabs lie in one list, two for each side with weapons first: the right side's suits are 1 * 2
// + 1 = 3. The order of `pickers` in the template has to keep to this.
Toggle& WeaponAndSkinPack::picker(size_t side, PackItemType type) const {
    return *pickers.at(side * 2 + (type == PackItemType::Skin));
}

void WeaponAndSkinPack::OnLeftWeaponClick() {
    switchTo(0, PackItemType::Weapon);
}
void WeaponAndSkinPack::OnLeftSkinClick() {
    switchTo(0, PackItemType::Skin);
}
void WeaponAndSkinPack::OnRightWeaponClick() {
    switchTo(1, PackItemType::Weapon);
}
void WeaponAndSkinPack::OnRightSkinClick() {
    switchTo(1, PackItemType::Skin);
}
void WeaponAndSkinPack::OnLeftCloseButtonClick() {
    close(0);
}
void WeaponAndSkinPack::OnRightCloseButtonClick() {
    close(1);
}

// Runs when a tab is switched on and when it is switched off; only the first can open a board. The
// comparison with `_open` keeps a board that already shows this type from being opened and
// reported again.
void WeaponAndSkinPack::switchTo(size_t side, PackItemType type) {
    Toggle& tab = picker(side, type);
    // Once the player has reported ready in a network duel, the right side's tab is put back to
    // off, and the lines below then treat it as one that was never switched on.
    if (side == 1 && tab.isOn() && the<NetworkDuels>().isPlayerReady()) tab.setOn(false);
    if (tab.isOn() && _open[side] != type) open(side, type);
    // One that is on lets fingers through: only the board's cross closes it.
    tab.object().get<Image>()->touchable = !tab.isOn();
    CheckHideUI();
    if (type == PackItemType::Weapon) WeaponManager::getInstance().ClearForceRandomWeapon();
}

void WeaponAndSkinPack::open(size_t side, PackItemType type) {
    const bool isWeapon = type == PackItemType::Weapon;
    // The type shown until now decides the rest: with none the board slides in, with the other one
    // it is in place already and only the views change. Going from weapons to suits thus plays no
    // clip, but reports suits as opened and weapons as closed.
    const std::optional<PackItemType> before = std::exchange(_open[side], type);
    if (!before) slide(side, side == 0 ? "WAS Board Show Left" : "WAS Board Show Right");
    view(side, isWeapon ? PackItemType::Skin : PackItemType::Weapon).object().hide();
    view(side, type).show();
    Events::opened(duelType, type);
    if (before) Events::closed(duelType, *before);
    showTitles();

    Preferences& preferences = the<Preferences>();
    // The scrolling runs once for each stored profile of preferences, on whichever side weapons
    // are opened first. The key is written before it starts, so later openings skip it.
    if (isWeapon && !preferences.has(FIRST_SHOW_WEAPON)) {
        preferences.setInt(FIRST_SHOW_WEAPON, 1);
        view(side, type).DoScrollerTween();
    }
    // The marks sit on the left tabs, so only opening a left board counts as having seen what is
    // new.
    if (side != 0) return;
    if (isWeapon) WeaponManager::getInstance().newGoldWeapon = false;
    else SkinManager::getInstance().newHeroSkin = false;
    showNewMarks();
}

void WeaponAndSkinPack::close(size_t side) {
    if (!_open[side]) return;
    slide(side, side == 0 ? "WAS Board Close Left" : "WAS Board Close Right");
    // The exchange hands the old type to the event and empties the side in one step. It has to
    // come before `CheckHideUI`, which would otherwise still find the board open and keep the
    // fighter hidden.
    Events::closed(duelType, *std::exchange(_open[side], {}));
    for (const PackItemType type : both) picker(side, type).setOn(false);
    CheckHideUI();
}

void WeaponAndSkinPack::slide(size_t side, const char* clip) {
    if (boardAnimates.at(side)->counts()) boardAnimates[side]->play(clip);
}

// Works everything out anew from `_open`, so it can be called after any change. A fighter depends
// on his own side only, while the start and the map return when neither side covers them.
void WeaponAndSkinPack::CheckHideUI() {
    const std::array fighters{_objLeftPlayer, _objRightPlayer};
    bool isCovered = false;
    for (size_t side = 0; side < 2; ++side) {
        if (fighters[side]) fighters[side]->show(!_open[side]);
        // An open board counts as covering if the page has bound a fighter on that side; in
        // `NetworkTwo` it counts even without one.
        isCovered |= _open[side] && (fighters[side] || duelType == Duel::DuelType::NetworkTwo);
    }
    for (const Ref<Object>& around : {_objMatch, _objMap})
        if (around) around->show(!isCovered);
}

void WeaponAndSkinPack::showTitles() {
    const std::array titles{_leftTitle, _rightTitle};
    for (size_t side = 0; side < 2; ++side) {
        // A closed side keeps its old text, which `open` replaces when it is needed next.
        if (!titles[side] || !_open[side]) continue;
        const char* key = _open[side] == PackItemType::Weapon ? "UI/Weapon" : "UI/Skin";
        titles[side]->set("----" + the<Language>().text(key) + "----");
    }
}

void WeaponAndSkinPack::showNewMarks() {
    if (_newWeapon) _newWeapon->show(WeaponManager::getInstance().newGoldWeapon);
    if (_newSkin) _newSkin->show(SkinManager::getInstance().newHeroSkin);
}

}  // namespace Pack
