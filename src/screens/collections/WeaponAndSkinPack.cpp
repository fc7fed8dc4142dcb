#include "screens/collections/WeaponAndSkinPack.h"

#include "engine/store/Language.h"
#include "engine/store/Preferences.h"
#include "engine/time/ClipPlayer.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "screens/collections/SkinPackView.h"
#include "screens/collections/WeaponPackView.h"

using Skin::SkinManager;
using Weapon::WeaponManager;

namespace {

const Registered<Pack::WeaponAndSkinPack> registered("WeaponAndSkinPack");

constexpr const char* FIRST_SHOW_WEAPON = "FIRST_SHOW_WEAPON";
// Where the boards wait outside of the page.
constexpr Vec2 closedAt[] = {{-281, 0}, {280, 0}};

}  // namespace

namespace Pack {

void WeaponAndSkinPack::describe(Fields& f) {
    f("duelType", duelType)("boardAnimates", boardAnimates)("pickers", pickers);
    f("weaponPacks", weaponPacks)("skinPacks", skinPacks)("_leftTitle", _leftTitle)("_rightTitle",
                                                                                    _rightTitle);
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

void WeaponAndSkinPack::created() {
    for (size_t side = 0; side < 2; ++side) {
        weaponPacks.at(side)->packChooseEvent.add(
            this, [this](bool isLeft, int index) { chooseWeaponEvent(isLeft, index); });
        skinPacks.at(side)->packChooseEvent.add(
            this, [this](bool isLeft, int index) { chooseSkinEvent(isLeft, index); });
    }
    // Nobody chooses for the opponent of a ranked series.
    if (duelType == Duel::DuelType::Rank)
        for (const PickerShowType type : {PickerShowType::Weapon, PickerShowType::Skin})
            picker(1, type).object().hide();
    the<Language>().changed.add(this, &WeaponAndSkinPack::showTitles);
    WeaponManager::getInstance().weaponUnlockEvent.add(this, &WeaponAndSkinPack::showNewMarks);
    SkinManager::getInstance().skinUnlockEvent.add(this, &WeaponAndSkinPack::showNewMarks);
}

void WeaponAndSkinPack::enabled() {
    showNewMarks();
}

// The page is left: the next time its boards slide in from outside.
void WeaponAndSkinPack::disabled() {
    for (size_t side = 0; side < 2; ++side) {
        if (_types[side] != PickerShowType::None) close(side);
        if (!boardAnimates.at(side)) continue;
        Object& board = boardAnimates[side]->object();
        board.get<Rect>()->setAnchored(closedAt[side]);
        if (Object* content = board.child(0)) content->hide();
    }
}

void WeaponAndSkinPack::init(Duel::IDuelData* duelData) {
    for (size_t side = 0; side < 2; ++side)
        for (const PickerShowType type : {PickerShowType::Weapon, PickerShowType::Skin}) {
            PackView& board = view(side, type);
            board.duelType = duelType;
            board.isLeft = side == 0;
            board.init(duelData);
        }
}

PackView& WeaponAndSkinPack::view(size_t side, PickerShowType type) const {
    if (type == PickerShowType::Weapon) return *weaponPacks.at(side);
    return *skinPacks.at(side);
}

Toggle& WeaponAndSkinPack::picker(size_t side, PickerShowType type) const {
    return *pickers.at(side * 2 + (type == PickerShowType::Skin));
}

// A tab that is on lets fingers through: only the board's cross closes it.
void WeaponAndSkinPack::switchTo(size_t side, PickerShowType type) {
    const Toggle& tab = picker(side, type);
    if (tab.isOn() && _types[side] != type) open(side, type);
    if (Image* face = tab.object().get<Image>()) face->touchable = !tab.isOn();
    CheckHideUI();
    if (type == PickerShowType::Weapon) WeaponManager::getInstance().ClearForceRandomWeapon();
}

void WeaponAndSkinPack::open(size_t side, PickerShowType type) {
    const bool isWeapon = type == PickerShowType::Weapon;
    if (_types[side] == PickerShowType::None)
        slide(side, side == 0 ? "WAS Board Show Left" : "WAS Board Show Right");
    view(side, isWeapon ? PickerShowType::Skin : PickerShowType::Weapon).object().hide();
    view(side, type).show();
    _types[side] = type;
    showTitles();

    Preferences& preferences = the<Preferences>();
    if (isWeapon && !preferences.has(FIRST_SHOW_WEAPON)) {
        preferences.setInt(FIRST_SHOW_WEAPON, 1);
        view(side, type).DoScrollerTween();
    }
    if (side != 0) return;
    if (isWeapon) WeaponManager::getInstance().newGoldWeapon = false;
    else SkinManager::getInstance().newHeroSkin = false;
    showNewMarks();
}

void WeaponAndSkinPack::close(size_t side) {
    slide(side, side == 0 ? "WAS Board Close Left" : "WAS Board Close Right");
    _types[side] = PickerShowType::None;
    for (const PickerShowType type : {PickerShowType::Skin, PickerShowType::Weapon})
        picker(side, type).setOn(false);
    CheckHideUI();
}

void WeaponAndSkinPack::slide(size_t side, const char* clip) {
    if (boardAnimates.at(side)->counts()) boardAnimates[side]->play(clip);
}

void WeaponAndSkinPack::CheckHideUI() {
    const bool isLeftOpen = _types[0] != PickerShowType::None,
               isRightOpen = _types[1] != PickerShowType::None;
    if (_objLeftPlayer) _objLeftPlayer->show(!isLeftOpen);
    if (_objRightPlayer) _objRightPlayer->show(!isRightOpen);
    const bool isNetwork = duelType == Duel::DuelType::NetworkTwo;
    const bool isCovered =
        (isLeftOpen && (_objLeftPlayer || isNetwork)) || (isRightOpen && (_objRightPlayer || isNetwork));
    for (const Ref<Object>& around : {_objMatch, _objMap})
        if (around) around->show(!isCovered);
}

void WeaponAndSkinPack::showTitles() {
    const auto show = [](const Ref<Text>& title, PickerShowType type) {
        const char* key = type == PickerShowType::Weapon ? "UI/Weapon" : "UI/Skin";
        if (title && type != PickerShowType::None) title->set("----" + the<Language>().text(key) + "----");
    };
    show(_leftTitle, _types[0]);
    show(_rightTitle, _types[1]);
}

void WeaponAndSkinPack::showNewMarks() {
    if (_newWeapon) _newWeapon->show(WeaponManager::getInstance().newGoldWeapon);
    if (_newSkin) _newSkin->show(SkinManager::getInstance().newHeroSkin);
}

}  // namespace Pack
