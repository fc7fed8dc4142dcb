#include "screens/team/TeamBattlePlayerUI.h"

#include "match/state/TeamBattleManager.h"
#include "match/state/paint.h"
#include "profile/config/Global.h"
#include "screens/team/reportTeamPage.h"
#include "screens/team/teamName.h"

using Colors = Global::ColorConfig;

namespace {
const Registered<TeamBattlePlayerUI> registered("TeamBattlePlayerUI");
constexpr int teams = std::ssize(Colors::teamBattleColors);
constexpr Color black{0, 0, 0};
}  // namespace

void TeamBattlePlayerUI::describe(Fields& f) {
    f("_playerSpine", _playerSpine)("_imgTeam", _imgTeam)("_txtTeam", _txtTeam);
    f("_typeDropdown", _typeDropdown)("_txtType", _txtType)("_objType", _objType);
    f.operation("OnTeamButtonClick", &TeamBattlePlayerUI::OnTeamButtonClick);
    f.operation("OnPlayerTypeClick", &TeamBattlePlayerUI::OnPlayerTypeClick);
    f.operation("OnPointerDown", &TeamBattlePlayerUI::OnPointerDown);
}

// ---- how it looks

void TeamBattlePlayerUI::SetData(const TeamPlayerData& place) {
    _playerSpine->SetHeadSkinData(place.suitData.avatarIndex);
    _playerSpine->SetSkinData(place.suitData.dressIndex, place.weaponID, -1);
    cacheTeamID = place.teamID;
    ChangePlayerType(static_cast<int>(place.playerType));
}

void TeamBattlePlayerUI::ChangePlayerType(int playerType) {
    _typeDropdown->setValue(playerType);
    _txtType->setKey(_typeDropdown->option());
    SetNoneState(playerType == static_cast<int>(TeamBattlePlayerType::None));
}

void TeamBattlePlayerUI::SetNoneState(bool isNone) {
    this->isNone = isNone;
    _imgTeam->object().show(!isNone);
    SetGrayState(isGray);
}

void TeamBattlePlayerUI::SetGrayState(bool isGray) {
    this->isGray = isGray;
    _playerSpine->isAllSpineColor = isGray || isNone;
    _typeDropdown->object().show(!isGray);
    _objType->show(isGray);
    UpdateTeamColor(cacheTeamID);
    updateSkinColor(cacheTeamID);
}

void TeamBattlePlayerUI::UpdateTeamColor(int teamID) {
    const Color own = colorOf(Colors::teamBattleColors, teamID);
    _imgTeam->color = paintOf(isGray ? colorOf(Colors::teamBattleGrayColors, teamID) : own);
    _txtTeam->setKey(teamName(teamID));
    for (Text* words : _typeDropdown->object().allBelow<Text>(Hidden::include)) {
        words->color = paintOf(isNone ? Colors::teamBattleNoneColor : own);
        words->outlineColor = isNone ? black : paintOf(colorOf(Colors::teamBattleOutlineColors, teamID));
    }
}

void TeamBattlePlayerUI::updateSkinColor(int teamID) {
    const Color own = colorOf(isGray ? Colors::teamBattleGrayColors : Colors::teamBattleColors, teamID);
    _playerSpine->UpdateDefaultColor(isNone ? Colors::teamBattleNoneColor : own);
}

// ---- choices

void TeamBattlePlayerUI::OnTeamButtonClick() {
    cacheTeamID = cacheTeamID >= teams - 1 ? 0 : cacheTeamID + 1;
    TeamBattleManager::GetInstance().SetPlayerTeam(uiPlayerIndex, cacheTeamID);
    SetGrayState(isGray);
    if (OnTeamChanged) OnTeamChanged();
    reportTeamPage("team_change", fmt::format("e_{}", cacheTeamID));
}

void TeamBattlePlayerUI::OnPlayerTypeClick() {
    TeamBattleManager& places = TeamBattleManager::GetInstance();
    const int type = _typeDropdown->value();
    const int from = places.SetPlayerType(uiPlayerIndex, static_cast<TeamBattlePlayerType>(type));
    ChangePlayerType(type);
    if (OnPlayerTypeChanged) OnPlayerTypeChanged(from);
    const int stored = static_cast<int>(places.uiTeamPlayerData(uiPlayerIndex).playerType);
    reportTeamPage("team_edit2", fmt::format("e_{}_{}", stored, type));
}

void TeamBattlePlayerUI::OnPointerDown() {
    reportTeamPage("team_edit", fmt::format("e_{}", _typeDropdown->value()));
}
