#include "screens/modes/FunPatternPageCtrl.h"

#include "match/controls/TwoHandController.h"
#include "match/round/AdManagerExtend.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/WeaponAndSkinPack.h"
#include "screens/maps/MapPickerCtrl.h"
#include "screens/modes/FunPatternPickerCtrl.h"
#include "screens/showcase/PlayerShowCtrl.h"

using Duel::DuelType;

namespace {

const Registered<UI::MainUI::FunPatternPageCtrl> registered("FunPatternPageCtrl");

Saved<Common::SettingSaveData>& settings() {
    return UserDataManager::GetInstance().settingSaveData;
}

}  // namespace

namespace UI::MainUI {

void FunPatternPageCtrl::describe(Fields& f) {
    f("mapPickerCtrl", mapPickerCtrl)("player1ShowCtrl", player1ShowCtrl)("player2ShowCtrl", player2ShowCtrl);
    f("funPatternPickerCtrl", funPatternPickerCtrl)("weaponAndSkinPack", weaponAndSkinPack);
    f("_objDailyTask", _objDailyTask);
    f.operation("go", &FunPatternPageCtrl::go).operation("ResetMapData", &FunPatternPageCtrl::ResetMapData);
    f.operation("chooseWeaponEvent", &FunPatternPageCtrl::chooseWeaponEvent);
    f.operation("chooseSkinEvent", &FunPatternPageCtrl::chooseSkinEvent);
}

void FunPatternPageCtrl::created() {
    using namespace std::placeholders;
    mapPickerCtrl->onChanged = std::bind(&FunPatternPageCtrl::onMapChanged, this, _1);
    funPatternPickerCtrl->onPatternChanged =
        std::bind(&FunPatternPageCtrl::onPatternChanged, this, _1, _2, _3);
    funPatternPickerCtrl->onSettingChanged = std::bind(&FunPatternPageCtrl::onSettingChanged, this, _1, _2);
    const auto keepColor = [this](PlayerShowCtrl& player, Suit Duel::FunPatternDuelData::* suit) {
        player.setSkinColorChanged([this, suit](int color) {
            (_duelData->*suit).skinIndex = color;
            settings().save();
        });
    };
    keepColor(*player1ShowCtrl, &Duel::FunPatternDuelData::player1Suit);
    keepColor(*player2ShowCtrl, &Duel::FunPatternDuelData::player2Suit);
    player2ShowCtrl->onAiLevelChanged = [this](int level) {
        _duelData->aiLevel = level;
        settings().save();
    };
}

void FunPatternPageCtrl::show() {
    OnShow(DuelType::One);
}

void FunPatternPageCtrl::OnShow(DuelType type) {
    _duelType = GameManager::Instance()->duelType = type;
    Ad::AdManagerExtend::showBetweenPages("int_main_entertainment",
                                          type == DuelType::One ? "main_solo" : "main_pk");
    _duelData = type == DuelType::One ? &settings()->funDuelData : &settings()->twoPlayerFunDuelData;
    GameManager::Instance()->backPageType = GameManager::PageType::FUN_PATTERN_PAGE;
    object().show();
    initUI();
    if (onShowed) onShowed();
}

void FunPatternPageCtrl::initUI() {
    player1ShowCtrl->show(_duelData->player1Suit, _duelData->player1Weapon);
    showOpponent();
    player2ShowCtrl->show(_duelData->player2Suit, _duelData->player2Weapon);
    funPatternPickerCtrl->Init(_duelType == DuelType::One, _duelData->isMirrorMode);
    showPools();
    initMirror();
}

// The dice on weapons, suits and maps are those of the duel that is seen, whichever record it is in.
void FunPatternPageCtrl::showPools() {
    weaponAndSkinPack->duelType = _duelType;
    weaponAndSkinPack->init(_duelData);
    mapPickerCtrl->duelType = _duelType;
    ResetMapData();
}

void FunPatternPageCtrl::showOpponent() {
    player2ShowCtrl->setPlayerType(_duelType == DuelType::One ? PlayerType::AI : PlayerType::Player2);
    player2ShowCtrl->updateAiLevel(_duelData->aiLevel);
    _objDailyTask->show(_duelType == DuelType::One);
}

void FunPatternPageCtrl::ResetMapData() {
    mapPickerCtrl->updateMapImage(_duelData->map);
}

// ---- weapons, suits and the map

void FunPatternPageCtrl::chooseWeaponEvent(bool isLeft, int index) {
    (isLeft ? _duelData->player1Weapon : _duelData->player2Weapon) = index;
    (isLeft ? player1ShowCtrl : player2ShowCtrl)->hold(index);
    updateMirror();
    settings().save();
}

void FunPatternPageCtrl::chooseSkinEvent(bool isLeft, int index) {
    Suit& suit = isLeft ? _duelData->player1Suit : _duelData->player2Suit;
    suit.SetAvatarAndDressIndex(index);
    (isLeft ? player1ShowCtrl : player2ShowCtrl)->wear(suit);
    settings().save();
}

void FunPatternPageCtrl::onMapChanged(int mapId) {
    _duelData->map = mapId;
    settings().save();
}

// ---- switches

// The record stays the one that the page was opened with.
void FunPatternPageCtrl::onPatternChanged(bool isSinglePlayer, bool isMirrorMode, bool isLeftCtrl) {
    _duelType = isSinglePlayer ? DuelType::One : DuelType::Two;
    showOpponent();
    _duelData->isMirrorMode = isMirrorMode;
    _duelData->isLeftCtrl = isLeftCtrl;
    showPools();
    initMirror();
    settings().save();
}

void FunPatternPageCtrl::onSettingChanged(bool isMirrorMode, ControllerType controllerType) {
    _duelData->isMirrorMode = isMirrorMode;
    settings()->isLeftCtrl = _duelData->isLeftCtrl = controllerType != ControllerType::RightHand;
    settings()->controllerType = controllerType;
    TwoHandController::GetInstance().ReSet();
    if (isMirrorMode) {
        _duelData->player1Weapon = _duelData->player2Weapon = 0;
        for (const auto& player : {player1ShowCtrl, player2ShowCtrl}) player->hold(0);
    }
    settings().save();
}

// Both can only get the same weapon when it is a surprise for both.
bool FunPatternPageCtrl::bothSurprised() const {
    return _duelData->player1Weapon == 0 && _duelData->player2Weapon == 0;
}

void FunPatternPageCtrl::initMirror() {
    _duelData->isMirrorMode &= bothSurprised();
    showMirror(_duelData->isMirrorMode);
}

void FunPatternPageCtrl::updateMirror() {
    if (!bothSurprised()) return initMirror();
    const FunPatternPickerCtrl& picker = *funPatternPickerCtrl;
    _duelData->isMirrorMode =
        _duelType == DuelType::One ? picker.getSinglePlayerMirror() : picker.getDoublePlayerMirror();
}

void FunPatternPageCtrl::showMirror(bool isOn) {
    if (_duelType == DuelType::One) funPatternPickerCtrl->updateSingleMirror(isOn);
    else funPatternPickerCtrl->updateDoubleMirror(isOn);
}

// ---- the way into the duel

void FunPatternPageCtrl::go() {
    writeDuel();
    GameManager::Instance()->startDuel();
    screens().OnShow("Prefabs/UI/LoadingPage");
}

void FunPatternPageCtrl::writeDuel() const {
    GameManager& match = *GameManager::Instance();
    match.duelType = _duelType;
    match.duelData = _duelData;
}

void FunPatternPageCtrl::disabled() {
    if (_duelData && GameManager::Instance()) writeDuel();
    BasePageCtrl::disabled();
}

}  // namespace UI::MainUI
