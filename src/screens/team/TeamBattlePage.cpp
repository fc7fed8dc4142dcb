#include "screens/team/TeamBattlePage.h"

#include "engine/time/Tween.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/BusinessTrackEvent.h"
#include "profile/common/AudioManager.h"
#include "profile/config/Global.h"
#include "screens/collections/WeaponAndSkinPack.h"
#include "screens/maps/MapPickerCtrl.h"
#include "screens/team/LookAlikes.h"
#include "screens/team/TeamBattlePlayerUI.h"
#include "screens/team/reportTeamPage.h"

#include <algorithm>

namespace {

const Registered<UI::MainUI::TeamBattlePage> registered("TeamBattlePage");

constexpr float swapTime = 0.18f;  // seconds

TeamBattleManager& teams() {
    return TeamBattleManager::GetInstance();
}

int inFront(size_t side) {
    return teams().teamBattleDuelData->GetUIIndexList()[2 * side];
}

// A stored order in which a place is missing or has changed sides is given up.
void mendOrder(TeamDuelData& duelData) {
    const std::array<int, 4> order = duelData.GetUIIndexList();
    const auto holds = [&](size_t first) {
        return std::minmax({order[first], order[first + 1]}) == std::pair<int, int>(first, first + 1);
    };
    if (holds(0) && holds(2)) return;
    const int map = duelData.map;
    duelData = {};
    duelData.map = map;
}

}  // namespace

namespace UI::MainUI {

void TeamBattlePage::describe(Fields& f) {
    f("mapPickerCtrl", mapPickerCtrl)("_left", _left)("_right", _right);
    f("_teamBattlePlayerUIs", _teamBattlePlayerUIs)("_playerUIPositions", _playerUIPositions);
    f("weaponAndSkinPack", weaponAndSkinPack)("_objDressApart", _objDressApart)("_objRules", _objRules);
    f.operation("go", &TeamBattlePage::go).operation("ResetMapData", &TeamBattlePage::ResetMapData);
    f.operation("OnPlayerToggleClick", &TeamBattlePage::OnPlayerToggleClick);
    f.operation("chooseWeaponEvent", &TeamBattlePage::chooseWeaponEvent);
    f.operation("chooseSkinEvent", &TeamBattlePage::chooseSkinEvent);
    f.operation("dressApart", &TeamBattlePage::dressApart).operation("showRules", &TeamBattlePage::showRules);
}

void TeamBattlePage::created() {
    mapPickerCtrl->onChanged = [](int mapId) { teams().SelectMap(mapId); };
    int index = 0;
    for (const Ref<TeamBattlePlayerUI>& place : _teamBattlePlayerUIs) {
        place->uiPlayerIndex = index++;
        place->OnPlayerTypeChanged = [this](int from) { OnPlayerTyoeChange(from); };
        place->OnTeamChanged = [this] { UpdateSkinUIActive(); };
    }
}

void TeamBattlePage::show() {
    writeDuel();
    GameManager::Instance()->backPageType = GameManager::PageType::FUN_PATTERN_PAGE;
    object().show();
    initUI();
    if (onShowed) onShowed();
}

void TeamBattlePage::disabled() {
    if (GameManager::Instance()) writeDuel();
    BasePageCtrl::disabled();
}

void TeamBattlePage::initUI() {
    mendOrder(*teams().teamBattleDuelData);
    for (const Ref<TeamBattlePlayerUI>& place : _teamBattlePlayerUIs) showPlace(place->uiPlayerIndex);
    for (const size_t side : {0, 1}) SetPlayerStateByIndex(side, 0);
    showRules(false);
    ResetMapData();
    weaponAndSkinPack->duelType = Duel::DuelType::TeamBattle;
    weaponAndSkinPack->init(&*teams().teamBattleDuelData);
    UpdateSkinUIActive();
}

void TeamBattlePage::ResetMapData() {
    mapPickerCtrl->updateMapImage(teams().teamBattleDuelData->map);
}

// ---- the places

void TeamBattlePage::showPlace(int uiPlayerIndex) {
    _teamBattlePlayerUIs.at(static_cast<size_t>(uiPlayerIndex))
        ->SetData(teams().uiTeamPlayerData(uiPlayerIndex));
}

void TeamBattlePage::SetPlayerStateByIndex(size_t side, float seconds) {
    const std::array<int, 4> order = teams().teamBattleDuelData->GetUIIndexList();
    for (const size_t stand : {2 * side, 2 * side + 1}) {
        TeamBattlePlayerUI& place = *_teamBattlePlayerUIs.at(static_cast<size_t>(order[stand]));
        const bool isBehind = stand % 2 == 1;
        place.SetGrayState(isBehind);
        if (isBehind) place.object().setFirst();
        Rect& rect = *place.object().get<Rect>();
        if (seconds > 0) moveTo(rect, _playerUIPositions.at(stand), seconds).unscaled();
        else rect.setAnchored(_playerUIPositions.at(stand));
    }
}

void TeamBattlePage::OnPlayerToggleClick(int side) {
    teams().ChangeDuelDataPlayerIndex(side == 0);
    SetPlayerStateByIndex(side == 0 ? 0 : 1, swapTime);
    UpdateSkinUIActive();
    Audio::AudioManager::Instance().PlayAudioEffect("page");
    reportTeamPage("team_move", fmt::format("e_{}", side));
}

void TeamBattlePage::OnPlayerTyoeChange(int passiveUiPlayerIndex) {
    if (passiveUiPlayerIndex >= 0) showPlace(passiveUiPlayerIndex);
    UpdateSkinUIActive();
}

// ---- weapons and suits

void TeamBattlePage::UpdateSkinUIActive() {
    for (const size_t side : {0, 1}) {
        const Side& own = side == 0 ? _left : _right;
        const bool isHeld = teams().uiTeamPlayerData(inFront(side)).playerType != TeamBattlePlayerType::None;
        own.skinButton->show(isHeld);
        own.weaponButton->show(isHeld);
    }
    _objDressApart->show(!LookAlikes::waysApart().empty());
}

// Two open boards leave no room between them.
void TeamBattlePage::frame() {
    const bool isCovered[] = {!_left.places->ownFlag(), !_right.places->ownFlag()};
    for (const size_t side : {0, 1}) {
        Object& fitting = (side == 0 ? _left : _right).fitting->object();
        const bool isWanted = isCovered[side] && !isCovered[1 - side];
        if (isWanted == fitting.ownFlag()) continue;
        fitting.show(isWanted);
        if (isWanted) updateFitting(side);
    }
}

void TeamBattlePage::updateFitting(size_t side) {
    const TeamPlayerData& place = teams().uiTeamPlayerData(inFront(side));
    ::PlayerSpine& fitting = *(side == 0 ? _left : _right).fitting;
    if (!fitting.counts()) return;
    fitting.SetHeadSkinData(place.suitData.avatarIndex);
    fitting.SetSkinData(place.suitData.dressIndex, place.weaponID, -1);
    fitting.UpdateDefaultColor(colorOf(Global::ColorConfig::teamBattleColors, place.teamID));
}

void TeamBattlePage::chooseWeaponEvent(bool isLeft, int index) {
    const size_t side = isLeft ? 0 : 1;
    teams().SetWeaponByUIPlayerIndex(inFront(side), index);
    showPlace(inFront(side));
    updateFitting(side);
}

void TeamBattlePage::chooseSkinEvent(bool isLeft, int index) {
    const size_t side = isLeft ? 0 : 1;
    dress(inFront(side), index);
    updateFitting(side);
}

void TeamBattlePage::dressApart() {
    for (const LookAlikes::Change change : LookAlikes::waysApart()) {
        dress(change.place, change.suit);
        _teamBattlePlayerUIs.at(static_cast<size_t>(change.place))
            ->PlayerSpine()
            .PlayAnimation("cheer", false);
    }
    Audio::AudioManager::Instance().PlayAudioEffect("pop");
}

void TeamBattlePage::dress(int uiPlayerIndex, int suit) {
    teams().uiTeamPlayerData(uiPlayerIndex).suitData.SetAvatarAndDressIndex(suit);
    teams().SavePlayerData(uiPlayerIndex);
    showPlace(uiPlayerIndex);
    _objDressApart->show(!LookAlikes::waysApart().empty());
}

// ---- the way into the battle

void TeamBattlePage::go() {
    if (!counts() || !teams().CheckGameStart()) return;
    BusinessTrackEvent::instance().OnEventFirstTeamBattle();
    teams().ResetVictoryData();
    writeDuel();
    GameManager::Instance()->startDuel();
    screens().OnShow("Prefabs/UI/LoadingPage");
}

void TeamBattlePage::writeDuel() const {
    GameManager& match = *GameManager::Instance();
    match.duelType = Duel::DuelType::TeamBattle;
    match.duelData = &*teams().teamBattleDuelData;
}

}  // namespace UI::MainUI
